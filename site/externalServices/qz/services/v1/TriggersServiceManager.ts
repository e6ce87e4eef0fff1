/*
 * Reads, creates, changes and switches the player's triggers, each of which joins a rule with the
 * actions it sets off. The list is gathered over all pages by readAllPages; the other calls go
 * through callService with one TriggerModel. Switching needs just an id, so a bare model is made
 * for it, and the result's model carries the new state.
 */
import { recordWith } from 'site/core/utils/http/expectations';
import type { QueryValue } from 'site/core/utils/http/requests';
import {
  TriggerModel,
  TriggersCollection,
  type TriggerType,
  TYPES,
} from 'site/externalServices/qz/models/TriggerModel';
import type { WagerRecord } from 'site/externalServices/qz/models/Wager';
import { callService } from 'site/externalServices/qz/services/callService';
import { readAllPages } from 'site/externalServices/qz/services/readAllPages';

const TRIGGERS = 'ERROR.OVK.Triggers';

interface TriggerFilters {
  states?: string;
  types?: string;
  dateFrom?: number;
  dateTo?: number;
  sortBy?: string;
  sortAscending?: boolean;
  page?: number;
  size?: number;
}

export const TriggersServiceManager = {
  TYPES,

  /** Those of all pages. */
  getTriggers(filters: TriggerFilters = {}) {
    // The platform's names have hyphens, so the filters are mapped one by one; a new filter has to
    // be added here as well as in TriggerFilters.
    const query: Record<string, QueryValue> = {
      states: filters.states,
      types: filters.types,
      'date-from': filters.dateFrom,
      'date-to': filters.dateTo,
      'sort-by': filters.sortBy,
      'sort-ascending': filters.sortAscending,
      page: filters.page,
      size: filters.size,
    };
    return readAllPages(TriggersCollection, `${TRIGGERS}.GetTriggers`, { query });
  },

  getTrigger: (id: string | number) => callService(new TriggerModel({ id }), 'read', `${TRIGGERS}.GetTrigger`),

  // Takes the wager as a plain record, so a model has to be turned into one with toJSON() first. A
  // reply without an id doesn't meet what is expected.
  createTrigger: (name: string, definition: string, type: TriggerType, wager: WagerRecord) =>
    callService(
      new TriggerModel({ rule: { name, definition }, actions: [{ type, wager }] }),
      'create',
      `${TRIGGERS}.CreateTrigger`,
      { expects: recordWith('id') },
    ),

  // The trigger isn't lost by this delete: it is answered with the state DISABLED, and
  // enableTrigger brings it back by the same id.
  disableTrigger: (id: string | number) =>
    callService(new TriggerModel({ id }), 'delete', `${TRIGGERS}.DisableTrigger`),

  // The empty body replaces the model's own data, which would be no more than the id.
  enableTrigger: (id: string | number) =>
    callService(new TriggerModel({ id }), 'update', `${TRIGGERS}.EnableTrigger`, { body: {} }),

  // Sent to the address of the collection and not to one made from the trigger's id.
  updateTrigger: (trigger: TriggerModel) =>
    callService(trigger, 'update', `${TRIGGERS}.UpdateTrigger`, { url: new TriggersCollection().url() }),
};
