/** Partly hidden forms of wager, transaction and order identifiers. */
export * as CloakTools from './identifiers';
