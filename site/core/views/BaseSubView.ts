import { CommonBaseView } from './CommonBaseView';

/** Under what is drawn inside another view; `addPart` of that view lets it hear the bus and ends it. */
export class BaseSubView extends CommonBaseView {}
