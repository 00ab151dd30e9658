import type { BossRow } from '#game/actors/actorTables';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import { mapTable } from '#game/map/mapTables';
import { yuanShenBossModule } from '../YuanShenBossModule';

/** The temples that are open, and the next one. */
export class YuanShenBossView extends BossHallBase {
  protected readonly family = yuanShenBossModule;

  protected override nameOf(_layer: number, { refreshmap = 0 }: BossRow): string { return mapTable.row(refreshmap)?.name ?? ''; }
}
