/** A route of the club; its steps may come from outside. */
export const clubRoute = (...steps: (string | number)[]) =>
  `#player/tolvernclub/${steps.map(encodeURIComponent).join('/')}`;

export const CLUB_HOME = clubRoute('home');

export const specialHome = (promoID: string | number) => clubRoute('a3specialPromotion', promoID);
