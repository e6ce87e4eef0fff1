/*
 * Lets a player replace a forgotten password or change a known one. The first route gives the
 * security questions, the second checks the answer and puts a mail with the player's number into
 * world.mails, and the third accepts that number with the new password. The first two share the
 * player's wrongAnswers count. Checks without a return rely on refuse not coming back.
 */
import { refuse } from '../refuse';
import { ownerOf, playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

/**
 * The third wrong answer still gets a 400 with attemptsLeft 0; requests after it get the 403.
 */
const ATTEMPTS = 3;
/**
 * Eight to twenty characters with at least one small letter, one capital and one digit; besides
 * these only the underscore and the listed signs may occur.
 */
const FORMAT = /^(?=.*[a-z])(?=.*[A-Z])(?=.*\d)[\w!#$%^&*]{8,20}$/;

export const passwords: AddRoutes = (app, world) => {
  const findByMail = (address?: string) =>
    world.players.find(({ personalInfo }) => personalInfo.emails?.PERSONAL?.address === address?.toLowerCase()) ??
    refuse(404, 'PLAYER_NOT_FOUND');

  app.get('/api/v2/players/security', (context) => {
    const player = findByMail(context.req.query('name'));
    if (player.wrongAnswers >= ATTEMPTS) refuse(403, 'PLAYER_LOCKED');
    return context.json(player.personalInfo.passwordHints?.map(({ securityQuestion }) => securityQuestion));
  });

  app.put('/api/v2/players/forgotten-password', async (context) => {
    const { emailAddress, securityAnswer } = await context.req.json();
    const player = findByMail(emailAddress);
    if (player.wrongAnswers >= ATTEMPTS) refuse(403, 'PLAYER_LOCKED');
    // Case doesn't matter, and a missing answer counts as a wrong one.
    if (securityAnswer.answer?.toLowerCase() !== player.securityAnswer.toLowerCase()) {
      player.wrongAnswers++;
      const attemptsLeft = ATTEMPTS - player.wrongAnswers;
      refuse(400, 'Security hint answer incorrect', { invalidAttempts: player.wrongAnswers, attemptsLeft });
    }
    // A right answer clears the count, so only wrong answers in a row lead to the lock.
    player.wrongAnswers = 0;
    const text = `Set a new password: https://kvlottery.example/resetPassword?id=${player.id}`;
    world.mails.unshift({ to: emailAddress, text });
    return context.body(null, 204);
  });

  // The link in the player's mail carries the token; here the player's number stands for it.
  app.put('/api/v2/players/reset-password', async (context) => {
    const { oneTimeToken, newPassword } = await context.req.json();
    const id = ownerOf(world, 'oneTime', oneTimeToken) ?? oneTimeToken;
    const player = world.players.find((each) => String(each.id) === id) ?? refuse(400, 'UNABLE_TO_CHANGE_PASSWORD');
    if (!FORMAT.test(newPassword)) refuse(400, 'INVALID_PASSWORD_FORMAT');
    // A player with a refusal set may choose the same password again; the change then clears the
    // refusal.
    if (newPassword === player.password && !player.refusal) refuse(400, 'PASSWORD_OLD_EQUAL_TO_NEW');
    player.password = newPassword;
    player.refusal = undefined;
    return context.body(null, 204);
  });

  app.put('/api/v2/players/self/password', async (context) => {
    const player = playerOf(context, world);
    const { oldPassword, newPassword } = await context.req.json();
    if (oldPassword !== player.password) refuse(400, 'OLD_PASSWORD_DOES_NOT_MATCH');
    if (newPassword === oldPassword) refuse(400, 'OLD_AND_NEW_PASSWORDS_ARE_THE_SAME');
    if (!FORMAT.test(newPassword)) refuse(400, 'INVALID_PASSWORD_FORMAT');
    player.password = newPassword;
    return context.body(null, 204);
  });
};
