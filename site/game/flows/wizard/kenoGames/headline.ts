/*
 * Fills the prize place of the keno headline with fixed texts.
 */
import { texts } from 'site/nls/i18n';

export const kenoHeadline = () => ({ prize: { label: texts.wagerWizard.createYour, amount: texts.ePlayslip } });
