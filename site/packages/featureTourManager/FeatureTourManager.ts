import { MobileConfig } from 'site/config/MobileConfig';
import { $, type Elements, type Fields } from 'site/core/framework';
import { cleanHtml } from 'site/core/utils/common/cleanHtml';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { PopupViewManager } from 'site/core/utils/managers/PopupViewManager';
import { persistent } from 'site/core/utils/storage/storage';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import FeatureTourManagerTmpl from './templates/FeatureTourManagerTmpl.html';
import './featureTour.css';

/** Points at one element of a page, or of the popup that `popupName` finds. All selectors. */
interface Tip extends Fields {
  url?: string;
  popupName?: string;
  selector: string;
  /** Where to look for it, instead of in what has just come into view. */
  target?: string;
  title?: string;
  body?: string;
  buttonCaption?: string;
  /** Milliseconds. */
  delay?: number;
}

const SHOWN_TIPS = `${MobileConfig.appName}-DisplayedTips`;
const DELAY = 700;
/** In pixels. */
const SPOT = 50;
const DISTANCE = SPOT + 20;
const LEAST_ARROW_OFFSET = 48;
/** From the tip's side to its arrow. */
const ARROW_INSET = 36;
const MIDDLE = 10;

let latestCheck = {};
let waiting: ReturnType<typeof setTimeout> | undefined;

/** Shows new players around: one tip at a time, each once for as long as the app is installed. */
export const FeatureTourManager = {
  async checkForFeatureTours($shown: Elements) {
    if (!MobileConfig.enableFeatureTour) return;
    latestCheck = {};
    const check = latestCheck;
    clearTimeout(waiting);
    $('#featureTour').remove();
    try {
      const { featureTourContent } = MobileConfig.cms.endPoints;
      const tips = await ExternalContentManagerFactory.getContent(featureTourContent, false, { quiet: true });
      if (check === latestCheck) showNextTip($shown, tips.toJSON() as Tip[]);
    } catch (error) {
      console.warn('[FeatureTourManager] no tips', error);
    }
  },
};

function showNextTip($shown: Elements, [tip, ...others]: Tip[]) {
  if (!tip) return;
  const find = () => (tip.target ? $(tip.target) : $shown).find(tip.selector)[0];
  if (!isInPlace(tip) || readShown().includes(keyOf(tip)) || !find()) return showNextTip($shown, others);
  waiting = setTimeout(() => {
    const target = find();
    if (!target || !isInPlace(tip)) return showNextTip($shown, others);
    persistent.set(SHOWN_TIPS, [...readShown(), keyOf(tip)]);
    show(tip, target, () => showNextTip($shown, others));
  }, tip.delay ?? DELAY);
}

const isInPlace = ({ url, popupName }: Tip) =>
  (NavigationUtils.getCurrentRoute() === url && !PopupViewManager.isPopupOpen()) ||
  Boolean(popupName && $(popupName).length);

const readShown = () => persistent.get<string[]>(SHOWN_TIPS) ?? [];
const keyOf = ({ url, popupName, selector }: Tip) => `${url || popupName}-${selector}`;

function show({ title, body, buttonCaption }: Tip, target: HTMLElement, closed: () => void) {
  const { left, top, width, height } = target.getBoundingClientRect();
  const tour = $(
    FeatureTourManagerTmpl({
      title: cleanHtml(title),
      body: cleanHtml(body),
      buttonCaption: cleanHtml(buttonCaption),
      spot: SPOT,
      ...placeFor(left + width / 2, top + height / 2),
    }),
  ).appendTo(document.body);
  // A dialog, so that it lies over popups too and nothing else can be reached meanwhile.
  const dialog = tour[0] as HTMLDialogElement;
  dialog.showModal();
  tour.on('click', '[data-qz-selector=featureTourClose]', () => dialog.close());
  tour.on('close', () => {
    tour.remove();
    closed();
  });
}

/** The tip stands where there is more room, its arrow towards the target. */
function placeFor(x: number, y: number) {
  const { innerWidth, innerHeight } = window;
  const [side, across] = x > innerWidth / 2 + MIDDLE ? ['right', innerWidth - x] : ['left', x];
  const [edge, along] = y > innerHeight / 2 + MIDDLE ? ['bottom', innerHeight - y] : ['top', y];
  const arrow = Math.max(across, LEAST_ARROW_OFFSET);
  return {
    x,
    y,
    classes: `${side === 'right' ? 'show-left' : 'show-right'} ${edge === 'bottom' ? 'show-top' : 'show-bottom'}`,
    tipPlace: `${side}: min(${arrow - ARROW_INSET}px, 100% - 18rem); ${edge}: ${along + DISTANCE}px`,
    arrowPlace: `${side}: ${arrow}px; ${edge}: ${along + DISTANCE}px`,
  };
}
