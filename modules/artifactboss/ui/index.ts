import type { BossRow } from '#game/actors/actorTables';
import { FightStringTable } from '#game/boss/FightStringTable';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import { StringUtils } from '#game/utils/StringUtils';
import type { SceneName } from '#sandbox/art/look/scenes/index';
import { artifactBossModule } from '../ArtifactBossModule';

export class ArtifactBossDialog extends BossHallBase {
  protected readonly family = artifactBossModule;

  protected override placesOf(): readonly SceneName[] { return ['heavenGate', 'altar', 'starHall', 'thunder', 'swordTomb']; }
  protected override nameOf(layer: number, row: BossRow): string { return layer === 1 ? FightStringTable.START : super.nameOf(layer - 1, row); }

  /** Where he may go: how many wait there. */
  protected override noteOf(layer: number, _row: BossRow, lock: string | undefined): string {
    const bosses = this.bossesOf(layer);
    return lock ?? StringUtils.format(FightStringTable.LIVING, bosses.filter((row) => this.family.isAlive(row)).length, bosses.length);
  }
}
