import type { BossRow } from '#game/actors/actorTables';
import { type BossEntry, BossHallBase } from './BossHallBase';
import { ALIVE, AWAY, type Fate, UNWANTED } from './fate';
import { conditionRows } from '#game/data/conditions';
import { mapTable } from '#game/map/mapTables';
import { DaHuangStringTable as T } from '#game/boss/DaHuangStringTable';
import type { SceneName } from '#game/ui/scenery';

/** The bosses of a land in the wilderness, map by map. */
export abstract class WildernessPageBase extends BossHallBase {
  protected override placesOf(): readonly SceneName[] { return ['desertGate', 'cliff', 'thunder']; }
  protected override nameOf(map: number): string { return mapTable.row(map)?.name ?? ''; }
  protected override noteOf(_map: number, { unlockid = 0 }: BossRow, lock: string | undefined): string {
    return lock ? (conditionRows.row(unlockid)?.desc ?? lock) : '';
  }

  /** It opens at the land's first map, and there at the greatest who lives. */
  protected override firstLayer(): number { return this.layersShown()[0]; }
  protected override firstBoss(bosses: readonly BossEntry[]): number { return Math.max(0, bosses.findLastIndex(({ row }) => this.family.isAlive(row))); }

  /** A map is entered at its first boss, whoever is in view. */
  protected override enter(row: BossRow): void { super.enter(this.bossesOf(this.family.layerOf(row))[0]); }

  /** A boss that leaves the player nothing is not waited for. */
  protected override fateOf(row: BossRow): Fate {
    const { family } = this;
    if (family.leavesNothing(row)) return { text: T.noDrop, color: UNWANTED };
    return family.isAlive(row) ? { text: T.back, color: ALIVE } : { text: family.awayFor(row), color: AWAY };
  }
}
