import { MINUTE } from 'site/config/durations';
import { isRecent } from 'site/core/utils/common/isRecent';
import type { SecondChanceDrawsCollection } from 'site/externalServices/qz/models/SecondChanceModels';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';

const LIFETIME = 10 * MINUTE;

/** The platform is asked for Brassmoor's in small letters. */
export const openDrawsQuery = {
  GLF: { query: { 'group-name': 'GLF', state: 'OPEN' } },
  BRM: { query: { 'group-name': 'BRM', state: 'open' } },
};

let stored: { draws: SecondChanceDrawsCollection; readAt: number } | undefined;

/** Glimmerfold's drawings that still take entries; the platform's answer serves for ten minutes. */
export async function getGLFDraws() {
  if (!stored || !isRecent(stored.readAt, LIFETIME)) {
    stored = { draws: await services.getAllSecondChanceDraws(openDrawsQuery.GLF), readAt: Date.now() };
  }
  return stored.draws.getDrawsWithEntryDeadlineNotPassed(Date.now());
}
