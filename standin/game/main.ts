/*
 * Registers the game class on window.game, keeping entries already there.
 */
import type {} from 'site/game/einstants/libs/shared/namespaces';
import { ThreeAlike } from './ThreeAlike';

window.game = { ...window.game, threeAlike: { lib: { Main: ThreeAlike } } };
