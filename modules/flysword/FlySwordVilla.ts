import { Followed } from '#game/data/Followed';
import { dungeon } from '#game/dungeon/dungeon';
import { fightChecks, goFight } from '#game/dungeon/goFight';
import { villaMaps } from '#game/map/mapTables';
import { StringUtils } from '#game/utils/StringUtils';
import type { FlySwordProxy } from './FlySwordProxy';
import { openMaps, VILLA } from './villa';

const NOT_YET = '%3: đã hạ %1/%2 BOSS, đủ số thì đường kế tiếp mới mở';

/** The swords' villa: maps behind one another, a boss on each. */
export class FlySwordVilla {
  readonly fights = dungeon(VILLA, { asks: [() => this.toQueryKillNum()], trace: 'flysword.VillaTraceView', won: { then: 'again' } });
  private readonly followed = new Followed<'maps'>();
  private fallen: readonly number[] = [];
  private powers: readonly number[] = [];

  constructor(private readonly proxy: FlySwordProxy) {}

  /** Bosses that fell on each map. */
  get BossKillNum(): readonly number[] {
    this.followed.read('maps');
    return this.fallen;
  }

  get open(): number { return openMaps(this.BossKillNum); }

  /** How strong one should be for a map, by its place from 0 on. */
  landPower(place: number): number {
    this.followed.read('maps');
    return this.powers[place] ?? 0;
  }

  /** Why a map cannot be entered: the road to it opens on the map before. */
  lockOf(place: number): string | undefined {
    const { open } = this;
    return place < open
      ? undefined
      : StringUtils.format(NOT_YET, this.BossKillNum[open - 1] ?? 0, villaMaps.row(open)?.killnum ?? 0, this.fights.row(open)?.name ?? '');
  }

  toQueryKillNum(): void {
    this.proxy.toQueryKillNum();
  }

  enterMap(place: number): void {
    goFight([() => this.lockOf(place), fightChecks.alive, fightChecks.mayFly], () => this.proxy.enterMap(place));
  }

  onQueryMonsterInfo(text: string): void {
    this.powers = text.split(',').map((power) => Number(power) || 0);
    this.followed.changed('maps');
  }

  onQueryKillNum(kills: readonly number[]): void {
    this.fallen = kills;
    this.followed.changed('maps');
  }
}
