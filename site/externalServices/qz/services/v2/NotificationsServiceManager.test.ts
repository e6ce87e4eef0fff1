/*
 * Checks the order, reading and deletion of messages, the stripping of mail bodies, and the switch
 * for all notices. The tests about messages and notices sign in first, call the services and then
 * look at the last request in `standIn.sent`; the stripping test needs neither.
 */
import { NotificationModel } from 'site/externalServices/qz/models/NotificationsCollection';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { useStandIn } from 'standin/testing';
import { expect, test } from 'vitest';

const standIn = useStandIn();

test('messages come newest first, and stay in their list when they are read or deleted', async () => {
  await standIn.signIn();
  const { model: messages } = await services.getNotifications();
  const dates: number[] = messages.pluck('date');
  // Sorting works in place, so a copy is sorted; otherwise the list would be compared with itself
  // and the check would always pass.
  expect(dates).toEqual([...dates].sort((a, b) => b - a));
  const newest = messages.at(0);
  await services.setAsRead(newest);
  // The flag must be sent twice, on the message and inside its `parameters`.
  expect(standIn.sent.at(-1)).toMatchObject({ method: 'PUT', body: { read: true, parameters: { read: true } } });
  await services.deleteNotification(newest);
  // The list already held still has its old length, and only a new read shows one message fewer.
  expect(messages).toHaveLength(dates.length);
  expect((await services.getNotifications()).model).toHaveLength(dates.length - 1);
});

test('a mail keeps its words, tables and links, and loses its looks, pictures and scripts', () => {
  // The second style block is in capitals to check that tags are matched whatever their case.
  const body = `<title>Mail</title><style>a { }</style><p style="color: red">You <b>won</b></p><STYLE>b { }</STYLE>
    <table width="600"><td valign="top" align="left"><a href="https://lottery.example">See</a><img src="x"></td></table>
    <script>alert(1)</script>`;
  const stripped = new NotificationModel({ body }).getStrippedBody();
  expect(stripped).toContain('<p>You <b>won</b></p>');
  expect(stripped).toContain('<td><a href="https://lottery.example">See</a></td>');
  expect(stripped).not.toMatch(/style|Mail|img|script|width/i);
  // A body that arrives with its tags escaped must come out as real markup.
  expect(new NotificationModel({ body: '&lt;p&gt;Hello&lt;/p&gt;' }).getStrippedBody()).toBe('<p>Hello</p>');
});

test('switching all notices leaves those on own tickets as they are, and SMS out', async () => {
  await standIn.signIn();
  await services.updateNotificationPreferences(true);
  const sent: { id: string; channels: Record<string, { enabled: boolean }> }[] = standIn.sent.at(-1)?.body;
  // Gives pairs of channel and state in the order sent, or an empty list if the id wasn't sent.
  const enabled = (id: string) =>
    Object.entries(sent.find((each) => each.id === id)?.channels ?? {}).map(([key, channel]) => [key, channel.enabled]);
  expect(enabled('PB_INFO')).toEqual([
    ['PLAYER_PORTAL', true],
    ['PUSH_CLIENT', true],
    ['EMAIL', true],
  ]);
  // Four channels here against three above: this notice keeps the one that the others lose.
  expect(enabled('SCANSTORE_NON_WIN')).toHaveLength(4);
});
