import './core/olderWebViews';
import './core/mobileapp';
import { initialize } from './core/bootstrap/app';

initialize();
