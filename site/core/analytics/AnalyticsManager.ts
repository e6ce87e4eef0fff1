import { hasNetworkAccess } from 'site/core/utils/common/network';
import { persistent } from 'site/core/utils/storage/storage';
import type { AnalyticsPlugin, Values } from './plugins/BaseAnalyticsPlugin';

type Command = [name: string, values?: Values];

interface QueuedCommand {
  cmd: Command;
  timestamp: number;
}

const QUEUE = 'analyticsmanager-cmds';

/** What the phone's store holds may be damaged, and no screen must fail of it. */
function readQueue(): QueuedCommand[] {
  const stored = persistent.get<unknown>(QUEUE);
  return Array.isArray(stored) ? stored.filter((queued) => Array.isArray(queued?.cmd)) : [];
}

/** Hands what screens report to every analytics service, and keeps it while there is no network. */
export class AnalyticsManager {
  private plugins: Promise<AnalyticsPlugin[]> | undefined;

  constructor(private readonly loadPlugins: () => Promise<AnalyticsPlugin[]>) {}

  execute(name: string, values?: Values) {
    const command: Command = values ? [name, values] : [name];
    const queue = readQueue();
    if (!hasNetworkAccess()) {
      persistent.set(QUEUE, [...queue, { cmd: command, timestamp: Date.now() }]);
      return;
    }
    if (queue.length) persistent.remove(QUEUE);
    for (const { cmd } of queue) void this.send(cmd);
    void this.send(command);
  }

  /** All wait for the same services, and so go out in their order. */
  private async send([name, values]: Command) {
    this.plugins ??= this.loadPlugins().catch((error) => {
      console.warn('[AnalyticsManager] no services', error);
      this.plugins = undefined;
      return [];
    });
    for (const plugin of await this.plugins) {
      try {
        plugin.execute(name, values);
      } catch (error) {
        console.warn(`[AnalyticsManager] ${name} not sent`, error);
      }
    }
  }
}
