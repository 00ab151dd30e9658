/*
 * Fits the trial's floors into the common dungeon screens: the trace view learns a floor's prizes
 * and boss, and the fail view counts down to leaving.
 */
import type { DungeonResult } from '#game/dungeon/dungeon';
import { type DuplicateRow, stageOf } from '#game/dungeon/dungeonTables';
import { DuplicateStringTable } from '#game/dungeon/DuplicateStringTable';
import { leaveIn } from '#game/dungeon/leaveIn';
import { DungeonTraceView } from '#game/dungeon/ui/onMap';
import type { Reward } from '#game/items/rewards';
import { ExpTestFailViewUI } from '#layouts/exptest/ExpTestFailViewUI';
import { floorPrizes } from './floorPrizes';

export class ExpTestTraceView extends DungeonTraceView {
  /**
   * The dungeon's id is first turned into its floor, since prizes are listed by floor. An unknown
   * floor gives an empty list.
   */
  protected override rewardsOf({ id }: DuplicateRow): readonly Reward[] { return floorPrizes(stageOf(id)); }
  protected override bossOf({ monstertype1 = 0 }: DuplicateRow): number { return monstertype1; }
}

/** The button leaves. Whoever lets the time pass stays a moment longer, to look round. */
export class ExpTestFailView extends ExpTestFailViewUI<DungeonResult> {
  override _isLock = true;

  protected override onEnable(): void {
    super.onEnable();
    // The view must be opened with its data: without it this line throws.
    const { seconds, go } = this.data!;
    leaveIn(this, seconds, {
      button: this.__btnConfirm,
      label: this.__labTime,
      text: DuplicateStringTable.CLOSE_MODEL,
      // Once isOver is true, go is not called.
      then: (isOver) => void (isOver || go()),
    });
  }
}
