import type { BossRow } from '#game/actors/actorTables';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import { StringUtils } from '#game/utils/StringUtils';
import type { SceneName } from '#game/ui/scenery';
import { krBossModule } from '../KRBossModule';
import { KRBossStringTable as T } from '../KRBossStringTable';

/** The last tab of the boss hall. */
export class KRBossView extends BossHallBase {
  protected readonly family = krBossModule;

  protected override placesOf(): readonly SceneName[] { return ['beastGrove', 'waterfall', 'volcano']; }
  protected override nameOf(_layer: number, { bubbledesc }: BossRow): string {
    return StringUtils.format(T.layer, bubbledesc);
  }

  /** His own, as long as he has a try or a ticket. */
  protected override waitingLayers(): readonly number[] { return this.family.left > 0 || this.family.mostTickets > 0 ? [this.family.top] : []; }
}
