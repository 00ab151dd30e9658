/*
 * Asks how far the player has come on the continents, and hands the answer to the module as one
 * number and a list of privileges.
 */
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { GodIslandAction } from '#game/boss/continents';
import type { GodIslandModule } from './GodIslandModule';

export class GodIslandProxy extends FeatureHandler {
  protected readonly answers = {};
  override readonly actions = {
    // Unused places hold 0 and are dropped: 1014, 0, 0, 0, 0 becomes [1014].
    [GodIslandAction.state]: ({ param1, param2, param3, param4, param5, param6 }: ActionAnswer) =>
      this.module.onState(param1, [param2, param3, param4, param5, param6].filter(Boolean)),
  };

  constructor(private readonly module: GodIslandModule) {
    super();
  }

  query(): void { this.act(GodIslandAction.state); }
}
