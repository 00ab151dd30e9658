/*
 * Carries the talk between the world boss module and the server over a single command,
 * MSG_WORLDBOSS. Requests leave through query with an act number; answers are sorted by act,
 * decoded by their record and handed to the module, which keeps the state.
 */
import { bossLife } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { restText } from '#game/net/record';
import type { WorldBossModule } from './WorldBossModule';
import { WorldBossAct, worldBossFigures, worldBossResult, worldBossState } from './WorldBossRecords';

export class WorldBossProxy extends FeatureHandler {
  /**
   * The handlers look up module, and its event, only when an answer arrives. The module creates
   * this proxy before its event, so neither may be read while the table is built.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_WORLDBOSS]: byAct({
      [WorldBossAct.state]: gives(worldBossState, ({ state, endsAt }) => this.module.updateBossState(state, endsAt)),
      [WorldBossAct.result]: gives(worldBossResult, ({ damage, rank }) => this.module.updateBossResult(damage, rank)),
      [WorldBossAct.bosses]: gives(restText, (text) => this.module.updateAllBossState(text)),
      [WorldBossAct.figures]: gives(worldBossFigures, ({ points, taken }) => this.module.event.setPoints(points, taken)),
      [WorldBossAct.life]: gives(bossLife, ({ monsterId, life, maxLife }) => this.module.updateBlood({ type: monsterId, life, maxLife })),
    }),
  };

  constructor(private readonly module: WorldBossModule) {
    super();
  }

  query(act: number): void { this.ask(Commands.MSG_WORLDBOSS, act); }
}
