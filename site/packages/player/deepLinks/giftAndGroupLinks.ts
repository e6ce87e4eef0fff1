/*
 * Hands gift codes and group invitations from links to their own packages, which are loaded only
 * when such a link arrives.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { invalidLink, valuesOf } from './readLink';

const loadGifts = () => import('site/packages/player/yondles/utils/receiveGift');

export async function receivedGift(url: string) {
  const code = valuesOf(url)['gift-code'];
  // A link without a code does nothing, where a bad group link throws.
  if (code) await (await loadGifts()).receiveByLink(code);
}

export async function cancelReceivedGift(url: string) {
  const code = valuesOf(url)['gift-rejection-code'];
  if (code) await (await loadGifts()).rejectGift(code);
}

export async function groupInvitationEvent(url: string) {
  // The token may be missing and is then passed on as undefined; the group id may not.
  const { groupId, token } = valuesOf(url);
  // Dots alone would change the path that they are put into.
  if (!MobileConfig.allowGroupPlay || !groupId || [groupId, token].some((each) => /^\.+$/.test(each ?? '')))
    throw invalidLink();
  const { receiveInvitation } = await import('site/packages/player/groupPlay/utils/receiveInvitation');
  await receiveInvitation(groupId, token);
}
