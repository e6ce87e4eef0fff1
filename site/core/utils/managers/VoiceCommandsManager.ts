import { getAllUrlParams } from 'site/core/utils/common/addresses';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { isIOSPlatform } from 'site/core/utils/common/platform';
import { phonePlugin } from 'site/core/utils/plugins/phone';

export interface VoiceCommand {
  id: string;
  title: string;
  suggestedInvocationPhrase: string;
  /** A route, or an address that holds one of the command words and the game: "quickbuy?game=cash5". */
  url: string;
}

type CommandWord = 'quickbuy' | 'favorites' | 'replayLast' | 'jackpot';

const gameOf = (url: string) => getAllUrlParams(url).game;

/** The first word found in an address decides. Features add what only they can do. */
const actions: Record<CommandWord, ((url: string) => unknown) | undefined> = {
  quickbuy: undefined,
  favorites: (url) => NavigationUtils.redirect(`#game/${gameOf(url)}/wizard/1/favorites`),
  replayLast: (url) => NavigationUtils.redirect(`#game/${gameOf(url)}/wizard/1/recentPlay`),
  jackpot: undefined,
};

/** Voice shortcuts of iPhones: recording them, and doing what they ask for. */
export const VoiceCommandsManager = {
  /** Lets the player record the command. */
  addCommand: (command: VoiceCommand) =>
    callPhone((phone, done, failed) => phone.present(toShortcut(command), done, failed)),

  /** Lets the phone suggest the command. */
  addShortcut: (command: VoiceCommand) =>
    callPhone((phone, done, failed) => phone.donate(toShortcut(command), done, failed)),

  removeShortcut: (ids: string[]) => callPhone((phone, done, failed) => phone.remove(ids, done, failed)),
  removeAllShortcuts: () => callPhone((phone, done, failed) => phone.removeAll(done, failed)),

  find: (commands: VoiceCommand[], id: string) => commands.find((command) => command.id === id),

  addAction(word: CommandWord, action: (url: string) => unknown) {
    actions[word] = action;
  },

  /** Does what the shortcut asks for that brought the player here, if one did. */
  getActivatedShortcut() {
    if (!isIOSPlatform()) return;
    phonePlugin('siriShortcuts')?.getActivated(
      (shortcut) => follow(shortcut?.userInfo?.url),
      (error) => console.warn('[VoiceCommandsManager] no shortcut', error),
    );
  },
};

function follow(url: string | undefined) {
  if (!url) return;
  const word = (Object.keys(actions) as CommandWord[]).find((each) => url.includes(each));
  if (word) actions[word]?.(url);
  else NavigationUtils.redirect(url);
}

type Phone = NonNullable<ReturnType<typeof phonePlugin<'siriShortcuts'>>>;

function callPhone(call: (phone: Phone, done: () => void, failed: (error: unknown) => void) => void) {
  return new Promise<void>((resolve, reject) => {
    const phone = isIOSPlatform() ? phonePlugin('siriShortcuts') : undefined;
    if (phone) call(phone, resolve, reject);
    else reject(new Error('THIS_PLATFORM_IS_NOT_SUPPORTED'));
  });
}

const toShortcut = ({ id, title, suggestedInvocationPhrase, url }: VoiceCommand) => ({
  persistentIdentifier: id,
  title,
  suggestedInvocationPhrase,
  userInfo: { url },
});
