/*
 * Sends the requests of the pass and hands the answers to the module. Taking gifts and buying EXP
 * are answered as the query is, so those answers reach `onPass` too, and just task requests need a
 * handler of their own.
 */
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { PassAction } from './pass';
import type { ZhanLingModule } from './ZhanLingModule';

export class ZhanLingProxy extends FeatureHandler {
  protected readonly answers = {};
  override readonly actions = {
    [PassAction.query]: ({ strArr }: ActionAnswer) => this.module.onPass(strArr),
    [PassAction.task]: ({ strArr }: ActionAnswer) => this.module.onTasks(strArr),
  };

  constructor(private readonly module: ZhanLingModule) {
    super();
  }

  toQuery(): void { this.act(PassAction.query); }
  toTake(level: number, track: number): void { this.act(PassAction.take, level, track); }
  toTakeAll(): void { this.act(PassAction.takeAll); }
  /**
   * Counted in units of `UNIT.exp`.
   */
  toBuy(count: number): void { this.act(PassAction.buy, count); }
  toTask(task: number): void { this.act(PassAction.task, task); }
}
