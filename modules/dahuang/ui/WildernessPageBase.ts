import type { BossRow } from '#game/actors/actorTables';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import { conditionRows } from '#game/data/conditions';
import { mapTable } from '#game/map/mapTables';
import { DaHuangStringTable as T } from '../DaHuangStringTable';

/** The bosses of a land in the wilderness, map by map. */
export abstract class WildernessPageBase extends BossHallBase {
  protected override nameOf(map: number): string { return mapTable.row(map)?.name ?? ''; }
  protected override noteOf(_map: number, { unlockid = 0 }: BossRow, lock: string | undefined): string { return lock ? (conditionRows.row(unlockid)?.desc ?? lock) : ''; }
  /** Whoever leaves him nothing is not waited for. */
  protected override statusOf(row: BossRow): string {
    const { family } = this;
    return family.isAlive(row) || family.form.barren?.(row) ? (family.form.needs?.(row) ?? T.back) : family.awayFor(row);
  }
}
