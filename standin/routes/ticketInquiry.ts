/*
 * Answers what a ticket has won to callers that send the expected key in a header. The guard built
 * by asks runs ahead of each handler, which then takes a serial number or barcode from the body
 * and passes it to the draw or scratch inquiry. No player is involved.
 */
import type { Context, Next } from 'hono';
import { refuse } from '../refuse';
import { settings } from '../settings';
import { inquire, inquireScratch } from '../tickets';
import type { AddRoutes } from './AddRoutes';

/** Tells what paper tickets have won; the app has a key for it. */
export const ticketInquiry: AddRoutes = (app, world) => {
  const asks = (key: string) => async (context: Context, next: Next) => {
    // The guard depends on refuse not returning; otherwise next would run for a wrong key, too.
    if (context.req.header('X-OVK-Api-key') !== settings[key]) refuse(403, 'API_KEY_INVALID');
    await next();
  };
  const [forAll, forScratch] = [asks('APP_TICKET_INQUIRY_API_KEY'), asks('APP_SCRATCH_INQUIRY_API_KEY')];

  // Unsigned inquiries ask here for scratch tickets, too.
  app.post('/api/v1/draw-games/tickets/inquire', forAll, async (context) => {
    const { ticketSerialNumber } = await context.req.json();
    // The length decides the kind: 28 characters mean a scratch ticket, any other length a draw
    // ticket.
    return context.json(
      String(ticketSerialNumber).length === 28
        ? inquireScratch(world, ticketSerialNumber)
        : inquire(world, ticketSerialNumber),
    );
  });
  app.post('/api/v1/instant-games/tickets/inquire', forAll, async (context) =>
    context.json(inquireScratch(world, (await context.req.json()).barcode)),
  );

  app.post('/api/v1/draw-games/tickets', forAll, async (context) => {
    const [ticket] = await context.req.json();
    return context.json(inquire(world, ticket?.serialNumber));
  });
  app.post('/api/v1/instant-games/tickets', forScratch, async (context) => {
    // This route leaves the ticket's status out of its reply, while the other scratch route passes
    // it on.
    const { ticketStatus: _status, ...reply } = inquireScratch(world, (await context.req.json()).barcode);
    return context.json(reply);
  });
};
