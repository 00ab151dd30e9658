import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, tells } from '#game/net/FeatureHandler';
import { int64 } from '#game/net/record';
import { ShanHaiLingJieNotify } from './ShanHaiLingJieNotify';

/** Acts of MSG_SHANHAILINGJIE; the first brings the tries used today. */
export const RegionAct = { tries: 1, enter: 2, leave: 3 } as const;

/** The region bosses of the mountain-sea continent. */
export class ShanHaiLingJie extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_SHANHAILINGJIE]: byAct({ [RegionAct.tries]: tells(int64, ShanHaiLingJieNotify.TIMESREFRESH) }),
  };

  query(): void { this.ask(Commands.MSG_SHANHAILINGJIE, RegionAct.tries); }
  /** To a region, by its first boss. */
  toEnter(boss: number): void { this.ask(Commands.MSG_SHANHAILINGJIE, RegionAct.enter, boss); }
  toLeavemap(): void { this.ask(Commands.MSG_SHANHAILINGJIE, RegionAct.leave); }
}
