import placeholder from '../images/einstant-game-placeholder.svg?no-inline';
import EinstantPictureTmpl from '../templates/EinstantPictureTmpl.html';
import { EinstantImageURLResourceResolver } from '../utils/EinstantImageURLResourceResolver';

const { getGameImage } = EinstantImageURLResourceResolver;

/** The picture of a game, or of a ticket's game, beside its name. `watchPictures` brings the placeholder. */
export const gamePicture = (game: Parameters<typeof getGameImage>[0]): string =>
  EinstantPictureTmpl({ address: getGameImage(game) || placeholder, placeholder });
