import { CommonCommands } from '../CommonCommands';
import { BaseAnalyticsPlugin, type Values } from './BaseAnalyticsPlugin';

/** The web analytics library, which takes the commands as they are. */
export class GAnalyticsPlugin extends BaseAnalyticsPlugin {
  constructor(
    private readonly library: (...command: unknown[]) => unknown,
    settings: Values,
  ) {
    super(CommonCommands, settings);
  }

  protected override executeCommand(step: unknown[]) {
    this.library(...step);
  }
}
