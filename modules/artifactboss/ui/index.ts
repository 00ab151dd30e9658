/*
 * The page of the rare bosses within the common boss hall, which does the drawing. It supplies the
 * module to ask, the scenery, the names of the layers and the line on living bosses.
 */
import type { BossRow } from '#game/actors/actorTables';
import { FightStringTable } from '#game/boss/FightStringTable';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import type { SceneName } from '#game/ui/scenery';
import { StringUtils } from '#game/utils/StringUtils';
import { artifactBossModule } from '../ArtifactBossModule';

export class ArtifactBossDialog extends BossHallBase {
  protected readonly family = artifactBossModule;

  protected override placesOf(): readonly SceneName[] { return ['heavenGate', 'altar', 'starHall', 'thunder', 'swordTomb']; }
  /**
   * Layer 1 has a name of its own, so the others move down by one: layer 3 gets the name the hall
   * gives to layer 2.
   */
  protected override nameOf(layer: number, row: BossRow): string { return layer === 1 ? FightStringTable.START : super.nameOf(layer - 1, row); }

  /** How many of the chosen layer live. */
  protected override stateLine(): string {
    const rows = this.bosses.array.map(({ row }) => row);
    // With three bosses listed and one of them fallen, the line is given 2 and 3.
    return StringUtils.format(FightStringTable.LIVING, rows.filter((row) => this.family.isAlive(row)).length, rows.length);
  }
}
