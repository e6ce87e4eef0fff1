import type { PopupRequest } from 'site/core/utils/managers/PopupRequest';

/**
 * The popups that have a topic of their own: topic to what completes its requests. Their modules are features, so they
 * load when first needed.
 */
export const popupsByTopic: Record<string, (request: PopupRequest) => PopupRequest> = {};
