import { registry } from '#engine/registry';
import { reportError } from '#engine/reportError';
import type { RewardBossModule } from '#modules/rewardboss/RewardBossModule';
import type { TemporalMineLogic } from '#modules/temporalmine/TemporalMineLogic';
import type { WorldBossModule } from '#modules/worldboss/WorldBossModule';
import type { ZhuanshengBossModule } from '#modules/zhuanshengboss/ZhuanshengBossModule';
import { Common } from './Common';
import { LogicBase } from './LogicBase';
import type { logicList } from './logicList';
import type { WorldEventValues } from './WorldEvent';

type LogicMembers = { -readonly [K in keyof typeof logicList]: InstanceType<(typeof logicList)[K]> };

/** These come with the scripts of their features. */
interface LateLogics {
  bossRewardLogic?: RewardBossModule;
  temporalmineLogic?: TemporalMineLogic;
  worldbossLogic?: WorldBossModule;
  zhuanshengbossLogic?: ZhuanshengBossModule;
}

export type LogicName = keyof LogicMembers | keyof LateLogics;

const listening: LogicBase[] = [];

const operations = {
  /** Creates every logic of the list, once, at start. */
  loadint(list: Readonly<Record<string, new () => object>>): void {
    listening.length = 0;
    for (const name of Object.keys(list)) {
      const logic = new list[name]();
      (Logics as unknown as Record<string, object>)[name] = logic;
      if (logic instanceof LogicBase) listening.push(logic);
    }
  },

  /** Delivers one world event to the logics and loaded modules that want it. One that fails does not stop the others. */
  execute<Mask extends keyof WorldEventValues>(mask: Mask, ...args: WorldEventValues[Mask]): void {
    for (const logic of listening) {
      if (!(logic.interesting & mask)) continue;
      try {
        logic.execute(mask, args);
      } catch (error) {
        reportError(`a logic failed at world event ${mask}`, error, logic);
      }
    }
    Common.moduleMgr?.execute(mask, args);
  },
};

/**
 * The one object of each domain of the game: `Logics.mapLogic`, `Logics.itemLogic` and so on.
 * Filled once at start from `logicList`, so read it inside methods, never at a module's top level.
 */
export const Logics = registry(operations as typeof operations & LogicMembers & LateLogics);
