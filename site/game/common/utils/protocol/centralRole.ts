/*
 * Carries a cart to a reader with the phone as the central side: scan, reserve, connect, write,
 * then wait for the acknowledgement. The steps run through the transfer's `actionHandler`, which
 * repeats them after a `RadioFailure` and lets other errors end the hand-over. The scan's growing
 * list of readers feeds the reservation, whose id is the one to connect to.
 */
import { connect, type Link, NoReaderService, scan } from 'site/core/utils/bluetooth/central';
import {
  type Acknowledgement,
  getCartIdWithChecksumToWrite,
  readAcknowledgement,
} from 'site/core/utils/bluetooth/frames';
import { successIn } from 'site/core/utils/bluetooth/TestRecord';
import { expected, RadioFailure, within } from 'site/core/utils/bluetooth/waiting';
import { isIOSPlatform } from 'site/core/utils/common/platform';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { texts } from 'site/nls/i18n';
import { UNCONFIRMED } from './processResultCode';
import type { LockMode } from './reserveDongle';
import type { Transfer } from './Transfer';

const SCAN_TIME = 2000;
const ACKNOWLEDGEMENT_TIME = 3000;

/** The phone finds a reader, has it reserved, and writes the cart to it. */
export async function handOverAsCentral(transfer: Transfer, checksum: string): Promise<Acknowledgement> {
  const { scanning, lockMode } = await transfer.actionHandler('SCAN', () => doScan(transfer));
  // The scan goes on meanwhile: a reader that is found later may be the free one.
  const reservation = await transfer.reserve(scanning.found, lockMode).finally(scanning.stop);
  let link: Link | undefined;
  try {
    link = await transfer.actionHandler('CONNECT', () => doConnect(transfer, reservation.id));
    // Awaited here so that the link stays open until the answer is in or its time is up.
    return await doWrite(transfer, link, checksum);
  } finally {
    transfer.say(texts.bleMessages.disconnecting);
    // The link closes before the reader is released to others. Nobody waits for it here;
    // `purchase` does so after a failure.
    transfer.windingUp = Promise.resolve(link?.close()).then(reservation.release);
  }
}

async function doScan(transfer: Transfer) {
  transfer.say(texts.bleMessages.scanning);
  const scanning = scan();
  let lockMode: LockMode = 'NOWAIT';
  const first = await within(SCAN_TIME, scanning.firstFound).catch(async (error) => {
    await scanning.stop();
    throw error;
  });
  if (!first) {
    await scanning.stop();
    // A `RadioFailure` makes `actionHandler` scan again. Five empty scans of 2000 ms use up the
    // limit and end in `GivenUp`.
    if (!scanning.found.length) throw new RadioFailure('Scanning', 'no reader in reach');
    // One has come at the last moment, and no other will follow.
    lockMode = 'WAIT';
  }
  return { scanning, lockMode };
}

async function doConnect(transfer: Transfer, id: string) {
  transfer.say(texts.bleMessages.connecting);
  const link = await connect(id, { characteristic: 'last', withNotice: isIOSPlatform() }).catch((error) => {
    // An `ErrorForPlayer` isn't tried again, as a reader without the service won't gain it by
    // another connection.
    throw error instanceof NoReaderService ? new ErrorForPlayer(texts.bluetoothDeviceFoundNotService) : error;
  });
  transfer.note({ connectedTime: Date.now() });
  return link;
}

async function doWrite(transfer: Transfer, link: Link, checksum: string): Promise<Acknowledgement> {
  // Created once for all tries, so a late answer to an earlier write still counts.
  const { arrival, arrive } = expected<Acknowledgement>();
  const notified = (bytes: Uint8Array) => {
    const acknowledgement = readAcknowledgement(bytes, checksum);
    if (acknowledgement) arrive(acknowledgement);
  };
  await transfer.actionHandler('WRITE', () => {
    transfer.say(texts.bleMessages.writing);
    // Noted before the write, because even one that fails may have reached the terminal.
    transfer.lastContact = Date.now();
    // Listening comes first, or a quick answer could be missed.
    link.listen(notified);
    // The terminal's answer proves the write, whatever the radio says of it.
    return Promise.race([arrival, link.write(getCartIdWithChecksumToWrite(transfer.cartId, checksum))]);
  });
  transfer.note({ cartReadTime: Date.now() });
  transfer.say(texts.bleMessages.reading);
  const acknowledgement = await within(ACKNOWLEDGEMENT_TIME, arrival);
  if (acknowledgement) transfer.note(successIn('CENTRAL'));
  // Returned, not thrown: the cart counts as handed over, and `processResultCode` deals with the
  // silence.
  return acknowledgement ?? { code: UNCONFIRMED };
}
