/*
 * Creates players, confirms their addresses, records their choices and turns an account into a
 * financial one. Registration and upgrade share the same helpers: checkPerson for the required
 * fields, isTaken for the name and takePerson for storing personal data. Both finish their checks
 * before they write, so a refused request leaves the player list and the player unchanged.
 * Registration also puts a mail into world.mails, and the number in it is what activation takes.
 */
import { createPlayer, type Player } from '../data/players';
import { refuse } from '../refuse';
import { issueTokens, playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

/**
 * An empty text counts as missing, just like an absent field.
 */
const REQUIRED = ['firstName', 'lastName', 'dateOfBirth'];
/**
 * The upgrade answers this one number with a conflict, whoever sends it.
 */
const TAKEN_TAX_NUMBER = '111111111';

/** The answer to the security question is kept, and never given out again. An address that was confirmed stays so. */
function takePerson(player: Player, { passwordHints: [hint] = [], ...person }: Player['personalInfo']) {
  // Has to be read before the assignment below, which may replace it.
  const { emails } = player.personalInfo;
  const isSameAddress = person.emails?.PERSONAL?.address === emails?.PERSONAL?.address;
  // The last source wins: with an unchanged address the old emails go back over the sent ones and
  // keep their verified mark. Otherwise the last argument is false, which Object.assign ignores.
  Object.assign(player.personalInfo, person, isSameAddress && { emails });
  // Without a hint the earlier question and answer stay in force.
  if (!hint) return;
  player.securityAnswer = hint.securityAnswer?.answer ?? player.securityAnswer;
  // Only the first hint is used. An id sent with the question overrides 31.
  player.personalInfo.passwordHints = [
    { securityQuestion: { id: 31, ...hint.securityQuestion }, securityAnswer: null },
  ];
}

export const registration: AddRoutes = (app, world) => {
  // Case is ignored, and a player without a user name never counts as a match.
  const isTaken = (name = '') =>
    world.players.some(({ profile }) => profile.userName?.toLowerCase() === name.toLowerCase());

  const checkPerson = (personalInfo: Record<string, unknown>) => {
    // Gathers all the gaps before refusing, so the client can mark every field at once: a missing
    // lastName gives the path personalInfo.lastName.
    const missing = REQUIRED.filter((name) => !personalInfo[name]);
    const fieldErrors = missing.map((name) => ({
      code: 'INVALID_NULL',
      field: name,
      fieldPath: `personalInfo.${name}`,
    }));
    if (missing.length) refuse(400, 'INPUT_VALIDATION_FAILED', { fieldErrors });
  };

  app.get('/api/v1/players/get-key-availability', (context) =>
    context.json({ available: !isTaken(context.req.query('value')) }),
  );

  app.post('/api/v2/players', async (context) => {
    const { password, personalInfo, profile } = await context.req.json();
    checkPerson(personalInfo);
    const email = personalInfo.emails.PERSONAL.address;
    if (isTaken(email)) refuse(409, 'EMAIL_ALREADY_REGISTERED');
    const { firstName, lastName } = personalInfo;
    // With three players the next number is 100703. It stays unique as long as players are only
    // added to the list.
    const draft = { id: 100_700 + world.players.length, firstName, lastName, email, password };
    const player = createPlayer({ ...draft, emailVerified: false, firstLoginDone: false }, world.startedAt);
    takePerson(player, personalInfo);
    // Of the sent profile, registration takes over only this field.
    player.profile.acceptsPromotionalSms = profile.acceptsPromotionalSms;
    world.players.push(player);
    const text = `Confirm your address: https://kvlottery.example/verifyregisteredemail?id=${player.id}`;
    world.mails.unshift({ to: email, text });
    return context.json({ id: player.id });
  });

  // The link in the player's mail carries a token; here the player's number stands for it.
  app.post('/api/v1/players/activate-account/:token', (context) => {
    const player = world.players.find(({ id }) => String(id) === context.req.param('token'));
    // An unknown number and a player without a personal address get the same refusal.
    const email = player?.personalInfo.emails?.PERSONAL ?? refuse(400, 'TOKEN_INVALID');
    if (email.verified) refuse(400, 'TOKEN_ALREADY_ACTIVATED');
    email.verified = true;
    return context.body(null, 204);
  });

  app.put('/api/v1/players/kvs/notifications-preferences', async (context) => {
    const name = context.req.query('username');
    const player = world.players.find(({ profile }) => profile.userName === name);
    // This route identifies the player by name and password instead of a token, and gives the same
    // answer whichever of the two is wrong.
    if (!player || context.req.header('Authorization') !== `Password ${player.password}`)
      return refuse(401, 'NOT_AUTHORIZED');
    const chosen: Player['notificationPreferences'] = await context.req.json();
    // Records the request doesn't mention survive: with 1 and 2 stored, sending 2 and 3 leaves 2,
    // 3, 1.
    const others = player.notificationPreferences.filter(({ id }) => !chosen.some((record) => record.id === id));
    player.notificationPreferences = [...chosen, ...others];
    return context.body(null, 204);
  });

  app.put('/api/v2/players/self/upgrade', async (context) => {
    const player = playerOf(context, world);
    const { personalInfo, nonpublicPersonalInfo, profile, password, consents = [] } = await context.req.json();
    // The date of birth arrives in the nonpublic part, but checkPerson looks for it among the
    // personal data.
    const person = { ...personalInfo, dateOfBirth: nonpublicPersonalInfo.dateOfBirth };
    checkPerson(person);
    // Keeping one's own name has to pass, since isTaken would find the player's own record.
    if (profile.userName !== player.profile.userName && isTaken(profile.userName))
      refuse(409, 'EMAIL_ALREADY_REGISTERED');
    if (nonpublicPersonalInfo.socialSecurityNumber === TAKEN_TAX_NUMBER) refuse(409, 'SSN_ALREADY_REGISTERED');
    takePerson(player, person);
    const answers: Player['answers'] = consents.map((answer: object) => ({ ...answer, updateDate: world.clock.now() }));
    // A new answer replaces the old one with the same id; the others stay in front.
    player.answers = [...player.answers.filter(({ id }) => !answers.some((answer) => answer.id === id)), ...answers];
    Object.assign(player.profile, profile);
    player.account.type = 'FINANCIAL';
    player.password = password ?? player.password;
    return context.json({ id: player.id });
  });
  app.get('/api/v2/players/self/integration-token/PLAYER_UPGRADE', (context) => {
    // The default covers an empty list: the token is then undefined and drops out of the JSON.
    const [{ token } = {}] = issueTokens(world, playerOf(context, world).id, 'oneTime');
    return context.json({ token });
  });

  app.get('/api/v2/players/self/data/accuracy', (context) =>
    context.json({ dataAccuracyStatus: playerOf(context, world).dataAccuracy }),
  );
  app.put('/api/v2/players/self/data/accuracy', async (context) => {
    const player = playerOf(context, world);
    player.dataAccuracy = (await context.req.json()).newDataAccuracyStatus;
    return context.json({ dataAccuracyStatus: player.dataAccuracy });
  });
};
