/** A route of the club; its steps may come from outside. */
export const clubRoute = (...steps: (string | number)[]) =>
  `#player/tolvernclub/${steps.map(encodeURIComponent).join('/')}`;

export const CLUB_HOME = clubRoute('home');

export const specialHome = (promoID: string | number) => clubRoute('a3specialPromotion', promoID);

/** Glimmerfold has a basket for each drawing; Brassmoor has one. */
export const basketRoute = (drawNumber?: string | number) =>
  drawNumber === undefined ? clubRoute('scan', 'brm', 'confirm') : clubRoute('scan', 'glf', 'confirm', drawNumber);
