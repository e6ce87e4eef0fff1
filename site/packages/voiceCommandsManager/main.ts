import { BaseRouter } from 'site/core/routers/BaseRouter';

export class VoiceCommandsManagerViewRouter extends BaseRouter {
  override routes() {
    return { voiceCommandsManagerView: 'showVoiceCommands' };
  }

  showVoiceCommands() {
    return this.show(() => import('./views/VoiceCommandsManagerView'));
  }
}
