/*
 * Sets up the network watch as the module loads: the manager becomes the `network` gate keeper,
 * and browser events or a bus message switch its mode.
 */
import { loadAfterStart } from 'site/core/bootstrap/loadAfterStart';
import { BaseRouter } from 'site/core/routers/BaseRouter';
import { gateKeepers } from 'site/core/routers/gateKeepers';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { NetworkConnectionManager } from './utils/NetworkConnectionManager';

const loadScreen = () => import('./views/NetworkConnectionView');
/**
 * Can be passed on without their object, as they name the manager instead of using `this`.
 */
const { _switchOnNoNetworkConnectionMode, _switchOffNoNetworkConnectionMode } = NetworkConnectionManager;

gateKeepers.network = NetworkConnectionManager;
window.addEventListener('offline', _switchOnNoNetworkConnectionMode);
window.addEventListener('online', _switchOffNoNetworkConnectionMode);
MessageBus.subscribe(
  MessageBus.EVENTS.NETWORK_NO_CONNECTION_MODE_ON,
  NetworkConnectionManager,
  _switchOnNoNetworkConnectionMode,
);
// Fetched ahead, since the import can't reach the server once the network is gone.
void loadAfterStart(loadScreen);

export class NetworkConnectionRouter extends BaseRouter {
  override routes() {
    return { networkConnection: 'showNetworkStatus' };
  }

  showNetworkStatus() {
    return this.show(loadScreen);
  }
}
