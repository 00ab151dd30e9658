/*
 * Fills the shared boss hall with the temples: the module supplies the bosses, and the overrides
 * here supply scenery, names and notes.
 */
import type { BossRow } from '#game/actors/actorTables';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import { ALIVE } from '#game/boss/ui/fate';
import { StringTable } from '#game/data/StringTable';
import { mapTable } from '#game/map/mapTables';
import { StringUtils } from '#game/utils/StringUtils';
import type { SceneName } from '#game/ui/scenery';
import { opensOn, yuanShenBossModule } from '../YuanShenBossModule';

/** The temples that are open, and the next one. */
export class YuanShenBossView extends BossHallBase {
  protected readonly family = yuanShenBossModule;

  protected override placesOf(): readonly SceneName[] { return ['moonPalace', 'altar', 'arena', 'swordPeak', 'beastGrove']; }
  /**
   * A row without a map falls back to id 0, and a map that the table lacks gives an empty name
   * instead of an error.
   */
  protected override nameOf(_layer: number, { refreshmap = 0 }: BossRow): string { return mapTable.row(refreshmap)?.name ?? ''; }
  protected override readonly metColor = ALIVE;
  /**
   * The day is worked out at each call from the server's current age, since the temples listed
   * depend on it.
   */
  protected override noteOf(_layer: number, row: BossRow): string { return StringUtils.format(StringTable.opensOnDay, opensOn(row)); }
}
