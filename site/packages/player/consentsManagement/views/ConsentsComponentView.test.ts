import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { useStandIn } from 'standin/testing';
import { afterEach, expect, test, vi } from 'vitest';
import { ConsentsComponentView } from './ConsentsComponentView';

const standIn = useStandIn();
/**
 * The bodies of the PUT requests sent so far, which are the answers given to consents.
 */
const stored = () => standIn.sent.filter(({ method }) => method === 'PUT').map(({ body }) => body);

afterEach(() => {
  document.body.replaceChildren();
  vi.restoreAllMocks();
});

async function draw(updateConsents: boolean) {
  await standIn.signIn();
  const onUpdateConsent = vi.fn();
  const list = new ConsentsComponentView({ updateConsents, onUpdateConsent });
  await list.getPlayerConsents();
  document.body.append(list.render().el);
  // Looked up anew at each call, since the list redraws itself after an update.
  const toggle = (id: string) => list.$(`[data-qz-id=${id}]`)[0] as HTMLInputElement;
  // `onUpdateConsent` is called last, after the redraw, so waiting for it makes the checks that
  // follow steady.
  const settled = (times: number) => vi.waitFor(() => expect(onUpdateConsent).toHaveBeenCalledTimes(times));
  return { list, toggle, onUpdateConsent, settled };
}

test('a switch is stored at once, and put back when that fails', async () => {
  const { list, toggle, onUpdateConsent, settled } = await draw(true);
  toggle('12').click();
  await settled(1);
  expect(stored()).toMatchObject([{ id: '12', enabled: true }]);
  expect(list.$('[data-consent=12]').text()).toContain('Consent approved');

  await standIn.refuse({ kind: 'error', status: 400 });
  toggle('11').click();
  await settled(2);
  // The click turned the switch off; the refused withdrawal brings it back on.
  expect(toggle('11').checked).toBe(true);
  // The first call has no failure text and so means success.
  expect(onUpdateConsent.mock.calls).toEqual([[undefined], [expect.stringContaining('please try again')]]);
});

test('new terms of an approved consent are accepted, while collected switches stay unsent and as they are', async () => {
  const outdated = { language: 'en_US', version: '1', requiresConsent: true, nextVersion: '2' };
  standIn.answer('self/consents', [
    { ...outdated, id: '11', enabled: true },
    { ...outdated, id: '12', enabled: false },
  ]);
  const { list, toggle, settled } = await draw(false);
  standIn.answer('self/consents');
  const publish = vi.spyOn(MessageBus, 'publish');
  // Both consents are outdated, but just the approved one is offered the update.
  expect(list.$('[data-qz-selector=updateConsent]')).toHaveLength(1);
  toggle('12').click();
  list.$('[data-qz-selector=updateConsentInfo]').trigger('click');
  // The popup isn't opened; its confirmation is called straight from the published request.
  const [, request] = publish.mock.lastCall as [string, { successCallback(): void }];
  request.successCallback();
  await settled(1);
  expect(stored()).toMatchObject([{ id: '11', enabled: true, version: '2' }]);
  expect(list.$('[data-qz-selector=updateConsent]')).toHaveLength(0);
  // Consent 12 was never sent, yet the collected answers carry the change.
  expect(list.serializeConsents()).toMatchObject([{ id: '11' }, { id: '12', enabled: true }]);
});
