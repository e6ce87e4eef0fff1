import { holdSecondTaps } from 'site/core/bootstrap/secondTaps';
import * as dialogs from './dialogs';
import * as launch from './launch';
import * as toApp from './toApp';
import './page.css';

// The page runs whatever it is told to load, beside the player's tokens. `frameElement` is there only under a parent
// of the page's own origin: for any other site that frames it, the page does nothing.
if (window.frameElement || window.xWalkParameters) start();

function start() {
  // The app and the games call these by name.
  const { play: _play, ...questions } = dialogs;
  Object.assign(window, questions, launch, toApp);
  // What a game's script throws is its own affair.
  window.onerror = () => true;
  // A second tap on "Play" must not reach "Confirm".
  holdSecondTaps();
  for (const [key, value] of Object.entries(window.storageData ?? {})) localStorage.setItem(key, value);

  if (window.xWalkParameters) {
    window.addEventListener('message', launch.receiveMessageFromHarnwick);
    void launch.receiveMessage(window.xWalkParameters);
  } else {
    window.addEventListener('message', launch.receiveMessage);
    window.parent.postMessage({ harnwick2Init: true }, '/');
  }
}
