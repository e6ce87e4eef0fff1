/*
 * Publishes JBackendCommService as `window.korvel.lib.Pruvel` and keeps entries already there.
 */
import { JBackendCommService } from './backend/JBackendCommService';

window.korvel = { ...window.korvel, lib: { ...window.korvel?.lib, Pruvel: JBackendCommService } };
