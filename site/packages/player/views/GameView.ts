import { BaseView } from 'site/core/views/BaseView';

/** An empty page area under the header as it stands. */
export class GameView extends BaseView {}
