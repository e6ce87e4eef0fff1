import { callAddress } from 'site/externalServices/qz/services/callService';

/** What the lottery's web site says of the app's newest version. */
export interface UpdateVersion {
  version: string;
  appUrl: string;
  action: string;
}

export const UpdateVersionServiceManager = {
  getUpdateVersion: (address: string) =>
    callAddress<UpdateVersion>(address, 'read', 'ERROR.UpdateVersion', {
      anonymous: true,
      quiet: true,
      translate: () => 'Error fetching update version file',
    }),
};
