/*
 * Lists the first prize of the stage being fought: the dungeon row's id gives the stage, and the
 * stage its row in the prize table.
 */
import { type DuplicateRow, stageOf } from '#game/dungeon/dungeonTables';
import { DungeonTraceView } from '#game/dungeon/ui/onMap';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { takecityprize } from '../prizes';

export class AttackCityTraceView extends DungeonTraceView {
  protected override rewardsOf({ id }: DuplicateRow): readonly Reward[] {
    return rewardsOf(takecityprize.row(stageOf(id))?.firstprize ?? '');
  }
}
