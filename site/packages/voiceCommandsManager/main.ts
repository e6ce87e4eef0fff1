/*
 * Maps one route to the voice command page, loaded on demand.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class VoiceCommandsManagerViewRouter extends BaseRouter {
  override pages() {
    return {
      voiceCommandsManagerView: () => import('./views/VoiceCommandsManagerView'),
    };
  }
}
