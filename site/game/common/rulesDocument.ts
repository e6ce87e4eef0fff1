import { deployment } from 'site/config/deployment';

/** Where the lottery publishes the official rules of its games. */
export const rulesDocument = (name: string, folder = 'draw-game-rules') =>
  `${deployment.webSiteHost}/content/dam/portal/pdfs/${folder}/${name}.pdf`;
