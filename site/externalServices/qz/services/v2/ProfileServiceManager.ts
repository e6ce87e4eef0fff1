import { recordWith } from 'site/core/utils/http/expectations';
import { type PlayerProfile, PlayerProfileModel } from 'site/externalServices/qz/models/PlayerProfileModel';
import { callService } from 'site/externalServices/qz/services/callService';

export const ProfileServiceManager = {
  getPlayerProfile: (quiet?: boolean) =>
    callService(new PlayerProfileModel(), 'read', 'ERROR.OVK.Player.Profile.GetProfile', {
      expects: recordWith('userName', 'registrationLevel'),
      quiet,
    }),

  /** Sends the changed fields alone. */
  updatePlayerProfile: (changes: Partial<PlayerProfile>) =>
    callService(new PlayerProfileModel(changes), 'update', 'ERROR.OVK.Player.Profile.UpdateProfile'),
};
