/*
 * Carries the lords' messages both ways under one command, told apart by their act. What comes in
 * is read with the record of its act and passed to the module, which keeps the state; what goes
 * out names a lord by his id, except on leaving.
 */
import { bossLife } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import type { LegendaryLordModule } from './LegendaryLordModule';
import { LordAct, lordPrize, lordStates } from './lords';

export class LegendaryLordProxy extends FeatureHandler {
  /**
   * The arrows look up `module` when an answer comes, not while this field is being set.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_LEGENDARYLORD]: byAct({
      [LordAct.state]: gives(lordStates, (states) => this.module.onStates(states)),
      [LordAct.life]: gives(bossLife, (told) => this.module.onLife(told)),
      [LordAct.prize]: gives(lordPrize, ({ text }) => this.module.onPrize(text)),
    }),
  };

  constructor(private readonly module: LegendaryLordModule) {
    super();
  }

  toQueryInfo(lord: number): void { this.ask(Commands.MSG_LEGENDARYLORD, LordAct.state, lord); }
  toQueryBossHP(lord: number): void { this.ask(Commands.MSG_LEGENDARYLORD, LordAct.life, lord); }
  enterMap(lord: number): void { this.ask(Commands.MSG_LEGENDARYLORD, LordAct.enter, lord); }
  leaveMap(): void { this.ask(Commands.MSG_LEGENDARYLORD, LordAct.leave); }
}
