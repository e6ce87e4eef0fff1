/**
 * Draws banners as SVG text. A table holds two colours and two texts for each name, and one
 * template turns them into a picture, so banners differ in nothing else. Independently of that, a
 * game's number is turned into a hue from 0 to 359.
 */
interface Banner {
  /**
   * The gradient runs from this colour at the top left to the other at the bottom right.
   */
  from: string;
  to: string;
  title: string;
  line: string;
}

/**
 * The texts go into the SVG as they are, so a character such as & or < has to be written here in
 * its escaped form.
 */
const BANNERS: Record<string, Banner> = {
  powerball: { from: '#c81e3a', to: '#7f1c38', title: 'POWERBALL', line: 'Three draws a week' },
  mega: { from: '#1b4db3', to: '#173980', title: 'MEGA MILLIONS', line: 'Tuesdays and Fridays' },
  scratch: { from: '#e8590c', to: '#8a2f14', title: 'NEW SCRATCH-OFFS', line: 'From $1 to $20' },
  blinkwin: { from: '#6b21a8', to: '#401a70', title: 'SHOP CHALLENGE', line: 'Thirty days of Blinkwin' },
  bubblix: { from: '#c2247a', to: '#7c1f58', title: 'POP HOUR', line: 'Fridays from 5 to 7 pm' },
  responsibly: { from: '#0b7d56', to: '#0d5548', title: 'KEEP IT A GAME', line: 'Set a limit before you play' },
  members: { from: '#2346c7', to: '#16297a', title: 'KEEP THAT TICKET', line: 'Members always get a second chance' },
  brassmoor: { from: '#b4690e', to: '#60401b', title: 'BRASSMOOR', line: 'A drawing every week' },
  glimmerfold: { from: '#7c4be0', to: '#401a70', title: 'GLIMMERFOLD', line: 'Win up to $25,000' },
  nettlecrest: { from: '#12946a', to: '#0d5548', title: 'NETTLECREST', line: 'Collect the symbols' },
  sweepstakes: { from: '#d92d6b', to: '#7c1f58', title: 'SWEEPSTAKES', line: 'Watch your inbox' },
  special: { from: '#0b7285', to: '#0d4f65', title: 'WINTER LIGHTS', line: 'Four cabin weekends to win' },
  club: { from: '#2346c7', to: '#16297a', title: 'TOLVERN CLUB', line: 'Points for every ticket' },
};

/** Stands in for the web site's artwork; the right half stays free for what the app writes over it. */
export function bannerPicture(name: string): string {
  // An unknown name gets the club's banner. That entry must therefore stay in the table: the cast
  // keeps the compiler from noticing its absence.
  const { from, to, title, line } = BANNERS[name] ?? (BANNERS.club as Banner);
  // SVG text doesn't wrap, so a long title or line runs on into the right half.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 720 260" font-family="Figtree, system-ui, sans-serif" fill="#fff">
<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>
<path fill="url(#g)" d="M0 0h720v260H0z"/>
<g fill-opacity=".08"><circle cx="640" cy="40" r="130"/><circle cx="540" cy="250" r="90"/><circle cx="60" cy="250" r="70"/></g>
<text x="40" y="122" font-size="42" font-weight="800" font-style="italic">${title}</text>
<text x="40" y="164" font-size="24">${line}</text>
</svg>`;
}

/** The colour of an e-instant game, in its picture and in play. */
export const hueOf = (id: number) => (id * 67) % 360;
