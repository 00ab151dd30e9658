/*
 * Shows the temple's layers in the common boss hall, with scenery, names and dots of its own. The
 * hall gets its bosses from swordArmorBossModule, and NORMAL_LAYERS decides where the ruins begin.
 */
import type { BossRow } from '#game/actors/actorTables';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import { StringUtils } from '#game/utils/StringUtils';
import type { SceneName } from '#game/ui/scenery';
import { NORMAL_LAYERS, swordArmorBossModule } from '../SwordArmorBossModule';
import { SwordArmorBossStingTable as T } from '../SwordArmorBossStingTable';

export class SwordArmorBossView extends BossHallBase {
  protected readonly family = swordArmorBossModule;

  protected override placesOf(layer: number): readonly SceneName[] {
    return layer > NORMAL_LAYERS ? ['soulRiver', 'darkForge', 'deepSea'] : ['swordTomb', 'armoury', 'swordPeak'];
  }
  /**
   * The ruins count from one again: layer 15 becomes "Quy Khư 1".
   */
  protected override nameOf(layer: number, row: BossRow): string {
    return layer > NORMAL_LAYERS ? StringUtils.format(T.ruins, layer - NORMAL_LAYERS) : super.nameOf(layer, row);
  }

  /** All open ones where he can beat somebody; called he is to the two highest. */
  protected override waitingLayers(): readonly number[] {
    // A single boss who is alive and beatable is enough for a layer. Each open layer must have its
    // rows in layers, as the lookup is not checked.
    const { layers, openLayers } = this.family;
    return openLayers.filter((layer) => layers.get(layer)!.some((row) => this.family.isAlive(row) && this.family.canBeat(row)));
  }
}
