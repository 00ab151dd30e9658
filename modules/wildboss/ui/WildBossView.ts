import type { BossRow } from '#game/actors/actorTables';
import { type BossEntry, BossHallBase } from '#game/boss/ui/BossHallBase';
import { ALIVE, AWAY, type Fate } from '#game/boss/ui/fate';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';
import type { SceneName } from '#game/ui/scenery';
import { STARS, wildBossModule } from '../WildBossModule';
import { WildBossStringTable as T } from '../WildBossStringTable';

/** Guides of a new player, and the layer that they speak of. */
const guided: Readonly<Record<number, number | undefined>> = { 20: 1, 22: 1, 23: 1, 25: 2, 26: 2, 28: 2, 27: 3, 29: 3 };

/** The first tab of the boss hall: layers, and a boss for each of their maps. */
export class WildBossView extends BossHallBase {
  protected readonly family = wildBossModule;

  protected override placesOf(): readonly SceneName[] {
    return ['bambooMoon', 'terraces', 'beastGrove', 'cliff', 'mine', 'desertGate', 'frostLake', 'volcano'];
  }
  protected override onLayer(bosses: readonly BossRow[]): void { this.family.toRequestBossNum(bosses.map(({ refreshmap = 0 }) => refreshmap)); }

  /** The open ones, and the next goal. */
  protected override layersShown(): number[] {
    const layers = super.layersShown();
    return layers.slice(0, Math.max(1, layers.indexOf(this.family.top) + 2));
  }

  protected override firstLayer(): number { return guided[Logics.guideLogic.currGuide?.id ?? 0] ?? super.firstLayer(); }

  /** From the first rebirth on, once the first boss has been met in the story: who stands for the place of the recommended one. */
  protected override advised(): BossRow | undefined {
    const { autoTaskLogic, commonLogic } = Logics;
    const best = this.family.recommendBossinfo;
    if (!best || !autoTaskLogic.isFinishedTask() || commonLogic.reincarnationLevel < STARS) return undefined;
    return this.bossesOf(this.family.layerOf(best)).find(({ number }) => number === best.number);
  }

  protected override nameOf(layer: number, { bubbledesc }: BossRow): string {
    return bubbledesc ?? StringUtils.format(T.layer, layer);
  }

  /** The last one whose map lets him in. */
  protected override firstBoss(bosses: readonly BossEntry[]): number { return Math.max(0, bosses.findLastIndex(({ row }) => !this.family.refusal(row))); }

  /** Where several live on one map, the first stands for it. */
  protected override bossesOf(layer: number): readonly BossRow[] {
    const places = new Set<number>();
    return super.bossesOf(layer).filter(({ number = 1 }) => !places.has(number) && places.add(number));
  }

  /** What he asks for counts before how many there are. */
  protected override fateOf(row: BossRow): Fate {
    const refusal = this.family.refusal(row);
    if (refusal) return { text: refusal, color: AWAY };
    const living = this.family.bossNum[row.refreshmap ?? 0];
    return { text: living === undefined ? '' : StringUtils.format(T.living, living), color: living ? ALIVE : AWAY };
  }
}
