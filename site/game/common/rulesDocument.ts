import { deployment } from 'site/config/deployment';

/** Where the lottery publishes the official rules of its games. */
export const rulesDocument = (name: string) =>
  `${deployment.webSiteHost}/content/dam/portal/pdfs/draw-game-rules/${name}.pdf`;
