/*
 * Names a boss map in the tracker and opens its window on a press. Text and press both ask
 * recommendedMap, each at its own moment, so a press goes by the recommendation of that moment
 * even if the text is older.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { TaskStringtable } from '#game/task/TaskStringtable';
import type { TaskLine } from '#game/task/trackerLines';
import { StringUtils } from '#game/utils/StringUtils';
import { MainAutoFightTaskRenderUI } from '#layouts/task/MainAutoFightTaskRenderUI';
import { fitLine } from './TaskLineRender';

/** Where bosses are best fought now: on the gods' continent first, else in the field. */
export function recommendedMap(): { name: string; functionId: number } | undefined {
  const { godIslandBossRecommend, godIslandBossMapRecommend, wildBossMapRecommend } = Logics.commonLogic;
  // The flag alone decides: with it set and no map row, the name is empty and a press still has
  // its functionId.
  if (godIslandBossRecommend) return { name: godIslandBossMapRecommend?.name ?? '', functionId: GameFunNumber.GODISLAND };
  return wildBossMapRecommend && { name: wildBossMapRecommend.name, functionId: GameFunNumber.WILDBOSS };
}

/** Leads to the boss map that suits the player. */
export class MainAutoFightTaskRender extends MainAutoFightTaskRenderUI<TaskLine> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, () => {
      const map = recommendedMap();
      if (map) DialogUtils.show(map.functionId);
    });
  }

  override draw(): void {
    super.draw();
    this.keepDrawn(this.showMap);
  }

  private showMap(): void {
    const map = recommendedMap();
    // Without a map the former words stay, and fitLine still runs.
    if (map) this.__taskcontent.innerHTML = StringUtils.format(TaskStringtable.fightAt, map.name);
    fitLine(this);
  }
}
