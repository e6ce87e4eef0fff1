/*
 * Gathers the plug-ins' default exports, so a new file needs no registration.
 */
import type { PhonePart } from './phone';

export const parts = Object.values(import.meta.glob<PhonePart>('./plugins/*.ts', { eager: true, import: 'default' }));
