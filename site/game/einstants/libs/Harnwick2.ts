/*
 * Loading this module publishes the version 2 controller; it exports nothing.
 */
import { publishController } from './shared/namespaces';
import { HarnwickVersion2 } from './version2/HarnwickVersion2';

publishController(HarnwickVersion2);
