import { CoreEName } from '#core/EName';
import { goal, type Goal, Occasion, waitingFirst } from '#game/activity/Occasion';
import type { Table } from '#game/data/table';
import { Common } from '#game/Common';
import { resultStands } from '#game/dungeon/leaveIn';
import type { Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { ownRole } from '#game/looks/Showcase';
import { DialogUtils } from '#game/module/DialogUtils';
import { type Hub, hub, type HubPage } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import type { ScreenName } from '#game/module/ScreenName';
import { openShared } from '#game/module/screens';
import type { Ranking } from '#game/rank/RankList';
import { StringUtils } from '#game/utils/StringUtils';
import { FightMap } from './FightMap';

/** A grade, and the scores that belong to it. */
interface Grade {
  id: number;
  name: string;
  lev1: number;
  lev2: number;
  /** Its picture; left out, the arena tells it by its number. */
  iconname?: string;
  /** What reaching it brings, once. */
  award?: string;
}

/** The highest grade that a score reaches. */
export const gradeOf = <G extends Grade>(grades: Table<G>, score: number): G | undefined =>
  grades.rows().findLast(({ lev1 }) => score >= lev1) ?? grades.rows()[0];

/** How much of its grade a score has filled, and where the next one begins; nothing above the highest. */
export function progressOf(grades: Table<Grade>, score: number): { share: number; next: number | undefined } {
  const grade = gradeOf(grades, score);
  if (!grade) return { share: 0, next: undefined };
  const { id, lev1, lev2 } = grade;
  return { share: Math.min(1, Math.max(0, (score - lev1) / Math.max(1, lev2 - lev1))), next: id === grades.rows().at(-1)!.id ? undefined : lev2 + 1 };
}

/** Bit n: prize n was taken, the lowest 0. */
export const isTaken = (mask: number, bit: number): boolean => Math.floor(mask / 2 ** bit) % 2 === 1;

export const ArenaEName = {
  /** Scores, counts, prizes or the queue of an arena have changed. */
  refresh: CoreEName.getNext<[fun: number]>(),
};

/** What a place at the end of a season brings: a medal for the first three, a text for others. */
export interface PlacePrize {
  place: number;
  words: string;
  items: readonly Reward[];
}

interface ArenaForm {
  fun: number;
  /** Opens the window with its prizes and rankings. */
  prizes: number;
  map: number;
  /** Pictures of its grades, by their number. */
  gradePictures?: string;
  /** Its fights have a clock of their own. */
  hasClock?: boolean;
  ranking: Ranking;
  placePrizes(): readonly PlacePrize[];
  /** Prizes of a kind that only this arena has. */
  further?: { name: string; desc: string; goals(): readonly Goal[] };
  /** Pages behind those. */
  pages?: readonly HubPage[];
}

const DAILY = 1;
const GRADES = 2;
const FURTHER = 3;
/** A claim may bring so many things. */
const CELLS = 2;
/** After a fight the screen changes back first. */
const REOPEN_MS = 500;

/** An arena with grades: the queue, the stay on its map, the prizes. What is asked and answered differs, and so do the rules. */
export abstract class ArenaModule extends ModuleBase {
  abstract readonly grades: Table<Grade>;
  abstract readonly score: number;
  /** Lines of its window: what is left of the day, how long the season lasts, how it goes there. */
  abstract readonly leftText: string;
  abstract readonly seasonText: string;
  abstract readonly rules: string;
  /** Stands in the queue's window. */
  abstract readonly queueText: string;
  /** While the player waits, he does nothing else. */
  readonly queueCovers: boolean = false;

  /** Since when the player waits, YYYYMMDDhhmmss; 0: he does not. */
  matchingStartTime = 0;
  readonly daily: Occasion;
  readonly gradePrizes: Occasion;
  override readonly occasions: readonly Occasion[];
  readonly prizes: Hub;
  readonly fight: FightMap;

  constructor(readonly form: ArenaForm) {
    super();
    const { prizes, map, ranking, placePrizes, further, pages = [] } = form;
    const made = (id: number, name: string, desc: string, goals: () => readonly Goal[]): Occasion =>
      new Occasion({
        fun: prizes, id: 10 * prizes + id, name, desc, figure: ownRole, order: waitingFirst,
        lines: () => goals().map((one) => goal({ ...one, cells: CELLS })),
      });
    this.daily = made(DAILY, 'Mỗi Ngày', 'Mỗi ngày đấu đủ số trận thì nhận thưởng.', () => this.dailyGoals());
    this.gradePrizes = made(GRADES, 'Thăng Hạng', 'Lên tới hạng nào thì nhận thưởng của hạng ấy.', () => this.gradeGoals());
    this.occasions = [this.daily, this.gradePrizes, ...(further ? [made(FURTHER, further.name, further.desc, () => further.goals())] : [])];
    this.prizes = hub(prizes, [
      ...this.occasions.map((occasion): HubPage => ({ name: occasion.name, page: 'activity.OccasionView', data: occasion, dot: () => hasPrize(occasion) })),
      { name: 'Xếp Hạng', page: 'common.RankView', data: ranking },
      { name: 'Thưởng Hạng', page: 'common.PlacePrizesView', data: { all: placePrizes } },
      ...pages,
    ]);
    this.fight = new FightMap({
      map,
      leave: () => this.toExit(),
      hasClock: form.hasClock,
      come: () => {
        this.matchingStartTime = 0;
        this.begin();
      },
      seen: () => this.showBoth(),
      gone: () => {
        this.end();
        this.soon(this.reopen, REOPEN_MS);
      },
    });
  }

  private reopen(): void {
    if (this.fight.isIn) return;
    // Who has left early reads first how that counts.
    if (resultStands()) return this.soon(this.reopen, REOPEN_MS);
    DialogUtils.show(this.form.fun);
    this.back();
  }

  protected abstract dailyGoals(): readonly Goal[];
  protected abstract isGradeTaken(id: number): boolean;
  protected abstract takeGrade(id: number): void;
  /** Why no fight is to be had now. */
  abstract matchRefusal(): string | undefined;
  /** Looks for somebody to fight, or tells why not. */
  abstract match(): void;
  protected abstract toCancelMatch(): void;
  protected abstract toExit(): void;
  protected begin(): void {}
  /** The player sees where he is, and whom he meets. */
  protected showBoth(): void {}
  protected end(): void {}
  /** Its window stands in front of the player again: what he is told now stands before that. */
  protected back(): void {}

  protected override registerUI(): void {
    this.prizes.register(this.prizeWindow);
  }

  protected abstract readonly prizeWindow: ScreenName;

  override onMapChanged(): void { this.fight.follow(); }

  get isMatching(): boolean { return this.matchingStartTime > 0; }
  get grade(): Grade | undefined { return gradeOf(this.grades, this.score); }
  get gradePicture(): string {
    const { id = 1, iconname } = this.grade ?? {};
    return iconname ? `arena/${iconname}.png` : StringUtils.format(this.form.gradePictures ?? 'arena/img_grade_%1.png', id);
  }
  get hasPrize(): boolean { return this.occasions.some(hasPrize); }

  /** The server has told since when the player waits: his window opens, goes on or closes. */
  protected onQueue(startTime: number): void {
    const wasMatching = this.isMatching;
    // In a fight nobody waits for one, whatever is still told of the queue.
    this.matchingStartTime = this.fight.isIn ? 0 : startTime;
    if (this.isMatching && !wasMatching) openShared('ArenaQueueDialog', this);
    this.changed();
  }

  /** The queue's window was closed: the player waits no more, unless the fight has begun. */
  leaveQueue(): void {
    if (!this.isMatching || this.fight.isIn) return;
    this.matchingStartTime = 0;
    this.toCancelMatch();
    this.changed();
  }

  /** Its own state is another one: goals, dots and windows follow. */
  protected changed(): void {
    for (const occasion of this.occasions) occasion.dataChanged();
    this.dots?.dataChanged();
    Common.evtMgr.dispatch(ArenaEName.refresh, this.form.fun);
  }

  private gradeGoals(): Goal[] {
    const reached = this.grade?.id ?? 0;
    return this.grades
      .rows()
      .flatMap(({ id, name, award }) =>
        award ? [{ words: name, have: Number(reached >= id), need: 1, prize: award, isTaken: this.isGradeTaken(id), take: () => this.takeGrade(id) }] : [],
      );
  }
}

const hasPrize = (occasion: Occasion): boolean => occasion.follow().canGainCount > 0 && Logics.distributeLogic.isFunctionOpen(occasion.fun);
