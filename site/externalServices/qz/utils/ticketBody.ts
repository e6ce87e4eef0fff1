/**
 * The XML in which the platform keeps what a ticket holds. Some elements come with a prefix, as "balance:reveal", and
 * some without: it says nothing, so it is left out. What can't be read is an empty ticket.
 */
export function parseTicketBody(xml: string | undefined): Document {
  const plain = (xml ?? '').replace(/(<\/?)[^\s:>/]+:/g, '$1');
  const parsed = new DOMParser().parseFromString(plain, 'text/xml');
  return parsed.querySelector('parsererror') ? document.implementation.createDocument(null, 'ticket') : parsed;
}

export const textOf = (ticket: Document, element: string) =>
  ticket.getElementsByTagName(element)[0]?.textContent?.trim() ?? '';

export const boardsOf = (ticket: Document) => [...ticket.getElementsByTagName('board-data')];
