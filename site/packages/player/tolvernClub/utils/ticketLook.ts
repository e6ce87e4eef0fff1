import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { parseBody } from 'site/core/utils/http/requests';
import type { SecondChanceGame } from 'site/externalServices/qz/models/SecondChanceModels';
import { webAddress } from './content';

/** How a game wants its tickets shown in Brassmoor's basket: `image`, `color`, `message` and two classes. */
export function promoDataOf(game: SecondChanceGame | undefined): Fields {
  const parsed = parseBody(game?.promoDynamicData ?? '');
  const data: Fields = parsed && typeof parsed === 'object' ? parsed : {};
  const folder = String(data.image).includes('/') ? '' : '/content/dam/portal/images/brmpromo';
  return { ...data, image: webAddress(data.image, MobileConfig.cms.baseUrl + folder) };
}

/** Gives a ticket the colour in its `data-color`, if that is one, with white text only where it can be read. */
export function paintTicket(ticket: HTMLElement) {
  ticket.style.setProperty('background-color', ticket.dataset.color ?? '');
  const color = ticket.style.backgroundColor;
  if (color) ticket.classList.add('customBackground', isDark(color) ? 'is-dark' : 'is-light');
}

/** The browser knows every way to write a colour: one pixel of it on white tells what the player sees. */
function isDark(color: string) {
  const canvas = document.createElement('canvas').getContext('2d');
  if (!canvas) return false;
  for (const layer of ['white', color]) {
    canvas.fillStyle = layer;
    canvas.fillRect(0, 0, 1, 1);
  }
  const [red = 1, green = 1, blue = 1] = [...canvas.getImageData(0, 0, 1, 1).data].map((part) => (part / 255) ** 2.2);
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue < 0.19;
}
