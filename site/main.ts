/*
 * Starts the app. The two bare imports stand first because modules are evaluated in import order,
 * so their effects are in place before the bootstrap code loads.
 */
import './core/olderWebViews';
import './core/mobileapp';
import { initialize } from './core/bootstrap/app';
import { followNewBuilds } from './core/utils/common/newBuild';
import { GlobalMessageNotifier } from './core/utils/messages/GlobalMessageNotifier';
import { texts } from './nls/firstTexts';

// The callback reads its text from the small first table, which spares the start from loading the
// others.
followNewBuilds(() => GlobalMessageNotifier.askToConfirm(texts.newBuild));
initialize();
