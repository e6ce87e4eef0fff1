/*
 * Loading this module publishes the version 1 controller; it exports nothing.
 */
import { publishController } from './shared/namespaces';
import { HarnwickVersion1 } from './version1/HarnwickVersion1';

publishController(HarnwickVersion1);
