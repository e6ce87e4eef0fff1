/*
 * Keeps a player's mobile number and opt-in together in player.optIn, and judges addresses by
 * fixed rules on the typed text. For an opt-in by message, one path hands out the player's id as
 * the text to send, and the pretend phone's path looks for that id at the end of what arrives.
 */
import { refuse } from '../refuse';
import { playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

const STREET_KINDS: Record<string, string> = { ST: 'STREET', AVE: 'AVENUE', RD: 'ROAD' };
const APARTMENT_HOUSE = '500';
const APARTMENTS = 20;

/** Where the player is, and where the player lives. */
export const location: AddRoutes = (app, world) => {
  app.get('/api/v1/geo-compliance/self/mobile-phone', (context) =>
    context.json(playerOf(context, world).optIn.mobilePhone),
  );
  app.put('/api/v1/geo-compliance/self/mobile-phone', async (context) => {
    const player = playerOf(context, world);
    const { mobileNumber } = await context.req.json();
    // The player's own entry is left out, so sending the same number again is no conflict.
    const isTaken = world.players.some(
      (other) => other !== player && other.optIn.mobilePhone.mobileNumber === mobileNumber,
    );
    // An empty number skips the conflict, so several players can be without one.
    if (mobileNumber && isTaken) refuse(409, 'GMS_MOBILE_NUMBER_NOT_UNIQUE');
    player.optIn.mobilePhone = { mobileNumber };
    return context.json({ mobileNumber });
  });

  app.get('/api/v1/geo-compliance/self/opt-in', (context) => context.json(playerOf(context, world).optIn));
  app.on(['POST', 'DELETE'], '/api/v1/geo-compliance/self/opt-in', (context) => {
    const { optIn } = playerOf(context, world);
    optIn.status = context.req.method === 'POST' ? 'OPTED_IN' : 'OPTED_OUT';
    return context.json(optIn);
  });
  app.get('/api/v1/geo-compliance/self/opt-in-sms', (context) =>
    context.json({ content: String(playerOf(context, world).id) }),
  );

  // Where the pretend phone's messages arrive. One that ends with a player's number opts that player in.
  app.post('/stand-in/sms', async (context) => {
    const { text } = await context.req.json();
    // The space before the id keeps a short id from matching the end of a longer one: a text
    // ending in " 112" finds player 112, not player 12.
    const player = world.players.find(({ id }) => text.endsWith(` ${id}`));
    // Replaces the whole opt-in. The number is built from the id, so it differs between players:
    // id 42 gives 1555420.
    if (player) player.optIn = { status: 'OPT_IN_CONFIRMED', mobilePhone: { mobileNumber: `1555${player.id}0` } };
    return context.body(null, 204);
  });

  app.get('/api/v2/draw-games/device-auth', (context) => {
    playerOf(context, world);
    return context.json({});
  });
  app.post('/api/v1/player-location/register', (context) => context.body(null, 204));

  // The register spells streets out in capitals, and knows no house number above 9999.
  app.get('/api/v1/kyc/address', (context) => {
    const { address = '', city = '', state = '', postalcode = '' } = context.req.query();
    // Needs one to four digits, a space and a street. "12 Oak ave." gives 12 and "OAK AVE.";
    // without a match both stay undefined and the lookup answers with an error.
    const [, number, typed] = /^(\d{1,4})\s+(.+)$/.exec(address.toUpperCase()) ?? [];
    if (!number || !typed) return context.json({ lookup: { Error: { Desc: 'Address not found', Number: '13' } } });
    // Only the first whole word that is an abbreviation is spelled out, and a dot after it goes
    // too: "OAK AVE." becomes "OAK AVENUE", while "STATE" is left alone.
    const street = typed.replace(/\b(ST|AVE|RD)\b\.?/, (_all, short) => STREET_KINDS[short] ?? short);
    // The postal code is cut to five characters and extended by the house number, so 12345 and
    // house 12 give 12345-0012. A correction is reported only if the street was changed above.
    const known = {
      Address1: `${number} ${street}`,
      City: city.toUpperCase(),
      State: state,
      CountyName: 'MILLBROOK',
      Zip: `${postalcode.slice(0, 5)}-${number.padStart(4, '0')}`,
      DPV: number === APARTMENT_HOUSE ? judgeApartment(street) : '1',
      Corrections: street === typed ? [] : [{ Code: 'STREET_SUFFIX' }],
    };
    return context.json({ lookup: { Addresses: [known] } });
  });
};

/**
 * Reads the apartment from the digits that end the street: "MAIN STREET APT 7" gives '1',
 * apartment 21 gives '3', and no digits at the end give '4'.
 */
function judgeApartment(street: string) {
  const apartment = /\d+$/.exec(street)?.[0];
  if (!apartment) return '4';
  return Number(apartment) <= APARTMENTS ? '1' : '3';
}
