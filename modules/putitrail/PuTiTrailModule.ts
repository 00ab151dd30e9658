/*
 * Keeps the state of the trial: tries left, scores, red dot, ranking and prizes. Nothing is stored
 * here, as tries and scores are read from the trail dungeon whenever asked. A new day queries the
 * dungeon; when its progress event arrives, the dots are told and duplicatechange is sent on to
 * listeners.
 */
import { CoreEName } from '#core/EName';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { dungeon, DungeonEName } from '#game/dungeon/dungeon';
import { fightChecks } from '#game/dungeon/goFight';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { Dots } from '#game/module/Dots';
import { hub } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import type { Ranking } from '#game/rank/RankList';
import { StringsCommonUtils } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { PuTiTrailStringTable as T } from './PuTiTrailStringTable';
import { TRAIL, TRAIL_RANKING, TRAIL_TRIES, trailAwards } from './trail';

export const PuTiTrailEName = {
  /** Tries or the best score have changed. */
  duplicatechange: CoreEName.getNext(),
};

const HUNDRED_MILLION = 1e8;
/**
 * Used by both the win text and the ranking, so that a score reads the same in each.
 */
export const scoreText = (score: number): string => StringsCommonUtils.damageToReferedMeasurement(score, HUNDRED_MILLION, 1);

/** The trial under the bodhi tree: three minutes, and what one has struck is one's score. */
export class PuTiTrailModule extends ModuleBase {
  /**
   * The texts and refusals are functions, so they read the last score and the tries left at the
   * moment of asking, not at construction.
   */
  readonly trail = dungeon(TRAIL, {
    asks: ['toQueryDuplicate'],
    won: { text: () => StringUtils.format(T.ended, scoreText(this.last)) },
    refusal: () => (this.left ? undefined : T.noTries),
  });
  override readonly dots = new Dots(F.PUTITRAIL, { tries: () => this.left > 0 }, PuTiTrailEName.duplicatechange);
  readonly rankId = TRAIL_RANKING;
  readonly ranking: Ranking = {
    type: TRAIL_RANKING,
    crossKind: 2,
    size: 4,
    most: 20,
    hasFree: true,
    hidesServers: true,
    desc: (score) => StringUtils.format(T.score, scoreText(score)),
    prizes: (place) => this.prizeOf(place),
    note: () => T.note,
  };
  /**
   * Has to stand below ranking: fields are set in order, and this one takes its value at once.
   */
  readonly awards = hub(F.PUTITRAIL, [{ name: 'Quà Xếp Hạng', page: 'common.RankView', data: this.ranking }]);

  protected override registerUI(): void {
    this.trail.register();
  }

  protected override registerEvent(): void {
    this.listen(DungeonEName.progress, (type) => {
      // Progress of other dungeons arrives by the same event and must not wake this trial's
      // listeners.
      if (type !== TRAIL) return;
      this.dots.dataChanged();
      Common.evtMgr.dispatch(PuTiTrailEName.duplicatechange);
    });
  }

  protected override newDay(): void { this.trail.query(); }

  get awardInfo() { return trailAwards.rows(); }
  /**
   * Held at zero, so a count of used tries above the limit does not turn negative.
   */
  get left(): number { return Math.max(0, TRAIL_TRIES - this.trail.used); }
  /** The day's best score, and that of the last try. */
  get best(): number { return this.trail.counts[1] ?? 0; }
  /**
   * Reads 0 as long as the dungeon has no such count.
   */
  get last(): number { return this.trail.counts[2] ?? 0; }

  /** Places behind the last one that has a prize get none. */
  prizeOf(place: number): Reward[] {
    // Both ends of a range belong to it: a row from 4 to 10 covers place 10 but not 11. The first
    // matching row wins.
    return rewardsOf(this.awardInfo.find(({ rank1, rank2 }) => rank1 <= place && place <= rank2)?.award ?? '');
  }

  toFight(): void { this.trail.fight(1, [fightChecks.alive, fightChecks.mayFly]); }
}

export const trailModule = new PuTiTrailModule();
