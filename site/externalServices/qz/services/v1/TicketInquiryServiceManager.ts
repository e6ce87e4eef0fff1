/*
 * Asks the platform what a paper ticket has won and gives the answer as a TicketInquiryModel.
 * Configuration picks the way: a local server, the platform directly, or its gateway. The last two
 * build a text from path, key, headers and body, and the phone's plugin signs and posts it in
 * place of the model's usual request. Whatever changes in the request has to change in that text
 * too, since the platform compares the two.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { directSigningKey, gatewaySigningKey, scratchInquiryApiKey, ticketInquiryApiKey } from 'site/config/secrets';
import { data } from 'site/core/utils/http/expectations';
import { type SignedRequest, SignedRequestPlugin } from 'site/core/utils/plugins/SignedRequestPlugin';
import { TicketInquiryModel } from 'site/externalServices/qz/models/TicketInquiryModel';
import {
  callService,
  failingWith,
  type ServiceOptions,
  type ServiceResult,
} from 'site/externalServices/qz/services/callService';
import { texts } from 'site/nls/i18n';

const GET_TICKET = 'ERROR.OVK.getTicket';
/**
 * Passed along for draw-game tickets and the local server. Scratch tickets asked through the
 * gateway go without it, so the reason of a refusal can reach the player.
 */
const unableToProcess = failingWith(texts.BarcodeScanner.UNABLE_TO_PROCESS);

const JSON_TYPE = 'application/json';
/** Where requests arrive behind the platform's gateway: they are signed for that address. */
const GATEWAY = '/b2c-ovk-securegateway/api/v1';

/** Tells what paper tickets have won. */
export const TicketInquiryServiceManager = {
  /** Not in a browser, which can't sign the inquiry. */
  canInquire: () => SignedRequestPlugin.isAvailable() || Boolean(MobileConfig.mockTicketInquiry),

  /** By the serial number of a draw-game ticket. */
  searchWagerTicket(serialNumber: string) {
    // The local server goes first, so it wins over enableDBG when both are configured.
    if (asksLocalServer()) return askLocalServer(serialNumber);
    if (MobileConfig.ticketSecurity.enableDBG) {
      return askDirectly({
        url: `${MobileConfig.drawGamesServiceHost}/draw-games/tickets`,
        signedPath: '/api/v2/draw-games/tickets',
        apiKey: ticketInquiryApiKey,
        body: [{ serialNumber: String(serialNumber) }],
      });
    }
    return askGateway('draw-games/tickets/inquire', { ticketSerialNumber: String(serialNumber) }, unableToProcess);
  },

  /** By the barcode of a scratch ticket; its PIN, under the latex, is asked for where the platform is asked directly. */
  async searchInstantTicket(barcode: string, pin = ''): Promise<ServiceResult<TicketInquiryModel>> {
    if (asksLocalServer()) return askLocalServer(barcode);
    // The sample stands in just where nothing can be signed. On a phone with the plugin the real
    // inquiry goes out even while mockTicketInquiry is on.
    if (MobileConfig.mockTicketInquiry && !SignedRequestPlugin.isAvailable()) return sampleWinner();
    if (!MobileConfig.ticketSecurity.enableInstantTickets) {
      // The gateway gets the barcode alone; the PIN is left out on this way.
      return askGateway('instant-games/tickets/inquire', { barcode: String(barcode) });
    }
    const result = await askDirectly({
      url: `${MobileConfig.serviceHost}v1/instant-games/tickets`,
      signedPath: '/api/v1/instant-games/tickets',
      apiKey: scratchInquiryApiKey,
      body: { barcode: String(barcode), pin },
    });
    // The result is read from ticketStatus, whichever way was taken, so a direct answer's
    // winStatus is copied there. Without a winStatus the model stays as it came.
    const winStatus = result.model.get('winStatus');
    if (winStatus) result.model.set('ticketStatus', winStatus);
    return result;
  },
};

function askGateway(path: string, body: object, failure?: ServiceOptions) {
  // Made once and used twice, in the headers and in the signed text. A second call could fall in a
  // later millisecond, and the two would no longer agree.
  const requestId = newRequestId();
  const signedHeaders = ['x-originator-id:0', `x-request-id:${requestId}`, 'x-session-id:1'];
  // The address asked and the address signed differ: 'draw-games/tickets/inquire' is sent to the
  // draw-games host but signed as '/b2c-ovk-securegateway/api/v1/draw-games/tickets/inquire'.
  const request = {
    url: `${MobileConfig.drawGamesServiceHost}/${path}`,
    body,
    headers: gatewayHeaders(requestId),
    signingKey: gatewaySigningKey,
    textToSign: textToSign(`${GATEWAY}/${path}`, ticketInquiryApiKey, body, signedHeaders),
  };
  return askSigned(request, failure);
}

/**
 * url and signedPath are separate because one can't be derived from the other: draw-game tickets
 * are signed for a path under /api/v2, whatever version the host's address carries.
 */
interface DirectInquiry {
  url: string;
  signedPath: string;
  apiKey: string;
  body: object;
}

const askDirectly = ({ url, signedPath, apiKey, body }: DirectInquiry) =>
  askSigned({
    url,
    body,
    headers: { 'X-OVK-Api-key': apiKey, 'Content-Type': JSON_TYPE },
    signingKey: directSigningKey,
    textToSign: textToSign(signedPath, apiKey, body),
  });

function askSigned(request: SignedRequest, failure?: ServiceOptions) {
  const ticket = new TicketInquiryModel();
  // The delegate must be set before callService, which starts the request. The body that is posted
  // is the one in the request, the same object from which the signed text was made.
  ticket.syncDelegate = () => SignedRequestPlugin.post(request);
  return callService(ticket, 'create', GET_TICKET, failure);
}

const newRequestId = () => `1,${Date.now()}`;

/**
 * The originator, request and session values repeat those in the signed lines of askGateway, so
 * both places have to change together.
 */
const gatewayHeaders = (requestId: string) => ({
  'X-Originator-Id': '0',
  'X-Request-Id': requestId,
  'X-Session-Id': '1',
  'X-OVK-Api-key': ticketInquiryApiKey,
  Accept: JSON_TYPE,
  'Content-Type': JSON_TYPE,
});

/** The platform rebuilds this text from the request, letter by letter. */
const textToSign = (path: string, apiKey: string, body: object, moreHeaders: string[] = []) =>
  [
    'POST',
    path,
    '',
    `content-type:${JSON_TYPE}`,
    `x-ovk-api-key:${apiKey}`,
    ...moreHeaders,
    '',
    JSON.stringify(body),
  ].join('\n');

// Without a phone

const asksLocalServer = () => MobileConfig.mockTicketInquiry && MobileConfig.mockTicketInquiryType === 'LOCAL_SERVER';

/** Unsigned, and the same for both kinds of ticket. */
const askLocalServer = (ticketSerialNumber: string) =>
  callService(new TicketInquiryModel(), 'create', GET_TICKET, {
    url: `${MobileConfig.mockTicketInquiryHost}/draw-games/tickets/inquire`,
    body: { ticketSerialNumber: String(ticketSerialNumber) },
    headers: { ...gatewayHeaders(newRequestId()), 'Content-Type': `${JSON_TYPE}; charset=utf-8` },
    expects: data,
    ...unableToProcess,
  });

function sampleWinner(): ServiceResult<TicketInquiryModel> {
  const merchandiseDescription = 'A four-wheel-drive pickup truck';
  const model = new TicketInquiryModel({
    ticketStatus: 'CLAIM_AT_LOTTERY',
    winStatus: 'CLAIM_AT_LOTTERY',
    resultCode: 'ACCEPTED',
    rejectReason: 'OK_CLAIM_AT_LOTTERY',
    prizeValueAmount: 9_500_000,
    prizeTypes: ['MERCHANDISE'],
    prizes: [{ type: 'MERCHANDISE', description: merchandiseDescription, gameName: 'UNKNOWN', valueAmount: -1 }],
    merchandiseDescription,
    barcode: null,
    gameId: null,
    packId: null,
    ticketId: null,
    pin: null,
    virn: null,
    wonCashAmount: null,
    wonAmountOther: null,
    prizePaidDate: null,
    redeemByDate: null,
  });
  // Has the shape of a callService result, so callers needn't tell the sample from an answer. The
  // body is the model's own attributes object, not a copy.
  return { model, body: model.attributes, options: {} };
}
