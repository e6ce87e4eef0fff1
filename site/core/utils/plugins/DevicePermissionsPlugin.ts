import { mobileapp } from 'site/core/mobileapp';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { texts } from 'site/nls/firstTexts';
import { phonePlugin } from './phone';

/** Asks Android for permissions, given as names with commas between them. */
export const DevicePermissionsPlugin = {
  /** Fails when they are refused; where nobody has to be asked, they count as granted. */
  async requestPermissions(names: string) {
    const permissions = phonePlugin('permissions');
    if (!permissions || !names) return;
    mobileapp.loader?.('show');
    const granted = await new Promise<boolean>((resolve) =>
      permissions.request(
        names.split(','),
        ({ hasPermission }) => resolve(hasPermission),
        () => resolve(false),
      ),
    );
    mobileapp.loader?.('hide');
    if (!granted) throw new ErrorForPlayer(String(texts[names as keyof typeof texts] ?? texts.pleaseGrantPermissions));
  },

  async checkPermissions(names: string) {
    const permissions = phonePlugin('permissions');
    if (!permissions) return 'NO_PLUGIN';
    for (const name of names.split(',')) {
      const { hasPermission } = await new Promise<{ hasPermission: boolean }>((resolve, reject) =>
        permissions.check(name, resolve, reject),
      );
      if (!hasPermission) return 'PERMISSION_DENIED';
    }
    return 'PERMISSION_GRANTED';
  },
};
