/*
 * Checks `showHowToPlay` with and without a document, by collecting the popup requests from the
 * message bus and building the popup from the one that arrives.
 */
import type { PopupRequest } from 'site/core/utils/managers/PopupRequest';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { useStandIn } from 'standin/testing';
import { expect, test, vi } from 'vitest';
import { HowToPlayCarouselPopup } from '../views/HowToPlayCarouselPopup';
import { showHowToPlay } from './gameGuides';

const standIn = useStandIn();

test('the steps of a game come from its document; without one the player is told', async () => {
  const alert = vi.spyOn(GlobalMessageNotifier, 'showAlert').mockReturnValue(undefined);
  const requests: PopupRequest[] = [];
  MessageBus.subscribe(MessageBus.EVENTS.OPEN_POPUP, {}, (request: PopupRequest) => void requests.push(request));
  // No answer is set for this document yet, so the reading fails and must end in one alert and no
  // popup.
  await showHowToPlay('keno', 'Keno');
  expect(alert).toHaveBeenCalledOnce();
  expect(requests).toEqual([]);

  const content = [1, 2, 3].map((step) => ({ img: '', title: `Step ${step}`, body: '<b>Mark</b>' }));
  standIn.answer('HowToPlay/keno.json', [{ active: true, content }]);
  await showHowToPlay('keno', 'Keno');
  const popup = new HowToPlayCarouselPopup();
  popup.createEl(requests[0]?.createElPopupSelector, requests[0]?.createElTemplateParams);
  expect(popup.$('h2').text()).toBe('How To Play Keno');
  // The headings' texts run together: "1 Step 1", "2 Step 2" and "3 Step 3" without a space
  // between them.
  expect(popup.$('h3').text()).toBe('1 Step 12 Step 23 Step 3');
  // The tags show up as text, which proves that the body is escaped.
  expect(popup.$('p').first().text()).toBe('<b>Mark</b>');
});
