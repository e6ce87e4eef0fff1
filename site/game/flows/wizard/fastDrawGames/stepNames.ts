/*
 * Names the numbers step and the amount step, in that order.
 */
import { texts } from 'site/nls/i18n';

export const fastDrawSteps = () => [texts.wagerWizard.playOptions, texts.drawOptions];
