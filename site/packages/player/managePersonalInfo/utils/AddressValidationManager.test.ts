/*
 * Checks when the register's raw reply is handed to the popup for testers, and that fields of no
 * interest are cut from it. A subscriber takes the place of the popup: it renders the template
 * into `popup` and cancels at once, which lets `validate` finish.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { $ } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { persistent } from 'site/core/utils/storage/storage';
import { texts } from 'site/nls/i18n';
import { useStandIn } from 'standin/testing';
import { beforeAll, expect, test } from 'vitest';
import AddressValidationPopupTmpl from '../templates/AddressValidationPopupTmpl.html';
import { AddressValidationManager } from './AddressValidationManager';

const standIn = useStandIn();

const known = { Address1: '12 ELM STREET', City: 'MILLBROOK', State: 'KV', Zip: '41077', DPV: '1' };

let popup = '';

beforeAll(() => {
  MessageBus.subscribe(MessageBus.EVENTS.OPEN_POPUP, undefined, ({ data, cancelCallback }) => {
    popup = AddressValidationPopupTmpl({ ...data, texts });
    // `validate` waits for an answer from the popup, so without this the test would never get past
    // its `await`.
    cancelCallback();
  });
});

test.each([
  { debugMode: false, wanted: true, shown: false },
  { debugMode: true, wanted: undefined, shown: true },
  { debugMode: true, wanted: false, shown: false },
])("the register's reply is shown: $shown (debug mode: $debugMode, wanted: $wanted)", async (each) => {
  MobileConfig.debugMode = each.debugMode;
  // Storage outlasts a case. With `wanted` undefined the setting has to be absent, which counts as
  // consent in debug mode.
  persistent.remove('mockShowAddressValidationApiResponse');
  if (each.wanted !== undefined) persistent.set('mockShowAddressValidationApiResponse', each.wanted);
  standIn.answer('/kyc/address', { lookup: { Addresses: [{ ...known, CarrierRoute: 'C001' }] } });
  // "12 Elm St" differs from "12 ELM STREET" even with case ignored, so there is no exact match
  // and the popup opens.
  const entered = { street: '12 Elm St', city: 'Millbrook', state: 'KV', zipcode5: '41077' };
  await AddressValidationManager.validate('claims', entered);

  // Without a `pre` the text is empty, and 'null' is parsed in its place.
  const reply = JSON.parse($(popup).find('pre').text() || 'null');
  expect(reply).toEqual(each.shown ? { lookup: { Addresses: [known] } } : null);
});
