import type { BossRow } from '#game/actors/actorTables';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import type { Fate } from '#game/boss/ui/fate';
import { StringTable } from '#game/data/StringTable';
import { StringUtils } from '#game/utils/StringUtils';
import { dragonNeeds } from '#game/boss/temples';
import { YuanShenBossStringTable as T } from '#game/boss/YuanShenBossStringTable';
import type { SceneName } from '#game/ui/scenery';
import { yuanShenDragonModule } from '../YuanShenDragonModule';

/** The dragons one by one, and who felled each last. */
export class YuanShenDragonView extends BossHallBase {
  protected readonly family = yuanShenDragonModule;

  protected override placesOf(): readonly SceneName[] { return ['dragonCave', 'deepSea', 'cloudSea', 'volcano']; }
  /** Those whom he may fight, and the next one. */
  protected override layersShown(): number[] { return super.layersShown().slice(0, this.family.openLayers.length + 1); }
  protected override nameOf(place: number): string { return StringUtils.format(T.dragon, place); }
  /** The time until one returns has a line of its own: its price can be read when he may pay it. */
  protected override fateOf(row: BossRow): Fate {
    const fate = super.fateOf(row);
    return !this.family.isAlive(row) ? fate : { ...fate, text: `${fate.text} · ${StringUtils.format(T.needs, dragonNeeds(row))}` };
  }
  protected override aboutOf(row: BossRow): string {
    const killer = this.family.killerOf(row);
    return killer ? StringUtils.format(StringTable.lastKilledBy, killer) : super.aboutOf(row);
  }
}
