import type { BossRow } from '#game/actors/actorTables';
import { FightStringTable } from '#game/boss/FightStringTable';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import type { SceneName } from '#game/ui/scenery';
import { artifactBossModule } from '../ArtifactBossModule';

export class ArtifactBossDialog extends BossHallBase {
  protected readonly family = artifactBossModule;

  protected override placesOf(): readonly SceneName[] { return ['heavenGate', 'altar', 'starHall', 'thunder', 'swordTomb']; }
  protected override nameOf(layer: number, row: BossRow): string { return layer === 1 ? FightStringTable.START : super.nameOf(layer - 1, row); }
}
