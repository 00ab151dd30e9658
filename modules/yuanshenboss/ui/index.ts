import type { BossRow } from '#game/actors/actorTables';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import { mapTable } from '#game/map/mapTables';
import type { SceneName } from '#sandbox/art/look/scenes/index';
import { yuanShenBossModule } from '../YuanShenBossModule';

/** The temples that are open, and the next one. */
export class YuanShenBossView extends BossHallBase {
  protected readonly family = yuanShenBossModule;

  protected override placesOf(): readonly SceneName[] { return ['moonPalace', 'altar', 'arena', 'swordPeak', 'beastGrove']; }
  protected override nameOf(_layer: number, { refreshmap = 0 }: BossRow): string { return mapTable.row(refreshmap)?.name ?? ''; }
}
