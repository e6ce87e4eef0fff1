/**
 * Builds the avatars from a table of shapes, each a white path on a coloured square of 48 units.
 * The lower-case name makes the file, so "Star" is found at star.svg, and both addresses of an
 * avatar share that beginning.
 */
const FOLDER = 'content/dam/interactive/roziruro/images/groupplay/avatars';

const SHAPES: Record<string, [colour: string, path: string]> = {
  Star: ['#2346c7', 'm24 9 4.5 10 10.5 1-8 7.5 2.5 10.5-9.5-5.5-9.5 5.5 2.5-10.5-8-7.5 10.5-1z'],
  Diamond: ['#0b7d56', 'm24 9 13 15-13 15-13-15z'],
  Crown: ['#c2480a', 'm11 33-1-17 8 7 6-11 6 11 8-7-1 17z'],
  Flash: ['#6d3bd1', 'm27 8-13 18h8l-2 14 14-19h-9z'],
};

/** The web site names a rendition of each; a group keeps the path before that. */
export const avatars = Object.entries(SHAPES).map(([name, [colour, path]]) => ({
  name,
  path: `${FOLDER}/${name.toLowerCase()}.svg`,
  imagePath: `${FOLDER}/${name.toLowerCase()}.svg/jcr:content/renditions/original`,
  svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><path fill="${colour}" d="M0 0h48v48H0z"/><path fill="#fff" d="${path}"/></svg>`,
}));
