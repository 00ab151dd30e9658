import { CoreEName } from '#core/EName';
import { Common } from '#game/Common';
import { type ConditionRow, conditionRows } from '#game/data/conditions';
import { Game } from '#game/Game';
import type { Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import type { ScreenName } from '#game/module/ScreenName';
import type { Refusal } from '#game/shop/costs';
import { clearedIn, type DuplicateRow, duplicates, prizesOf, stageOf, stepId } from './dungeonTables';
import { goFight } from './goFight';

/** What the button and the clock of a result do. */
export type AfterResult = 'leave' | 'next' | 'again' | 'stay';

interface ResultForm {
  /** "feature.Screen"; left out, the stock window. It is opened with a `DungeonResult`. */
  view?: ScreenName;
  seconds?: number;
  then?: AfterResult;
  /** Only the button goes on, as into any stage that is not for him yet: who does not press it is taken out. */
  clockLeaves?: boolean;
  /** A line of the stock window, by the number of the step. */
  text?(id: number): string;
}

/** How one type of dungeons differs from the others. */
export interface DungeonForm {
  /** "feature.Screen", a `DungeonTraceView`: the panel on its maps. Left out, the stock one. */
  trace?: ScreenName;
  /** How the server is asked how far the player is, also by a request of the feature's own. Left out, nobody asks: the server tells it by itself. */
  asks?: readonly ('toQueryDuplicate' | 'toQueryExpDuplicateMax' | 'toQueryDuplicateCheckPointNum' | (() => void))[];
  /** "own": its panel has the way out, there is no button beside it. */
  exit?: 'own';
  /** The function whose feature shows teams and asks who is invited; left out, the stock windows do. */
  team?: number;
  /** Stages are won with one to three stars. */
  isRated?: boolean;
  /** Why a stage cannot be entered. It is asked before the next one and before another try too: who may not go on is led out. */
  refusal?(stage: number): Refusal | undefined;
  won?: ResultForm;
  lost?: ResultForm;
  /** The function whose window stands open when the player has left a won stage, if the next one is for him. */
  reopens?: number;
  /** "feature.Screen": shows what a sweep has brought; left out, the stock window does. */
  swept?: ScreenName;
  /** Where the next monsters of a step stand, if not where its row says. */
  position?(row: DuplicateRow): { x: number; y: number };
  /** The server's six amounts of what is won on the way. */
  resource?(...amounts: number[]): void;
}

/** How a run has ended. */
export interface DungeonResult {
  id: number;
  rewards: readonly Reward[];
  usedSeconds: number;
  /** How many fights it stands for. */
  times: number;
  seconds: number;
  then: AfterResult;
  clockLeaves?: boolean;
  /** The line of the stock window. What it tells may be on its way: the server is asked after each run. */
  text?(): string;
  /** Does what `then` says. `isOver`: the time was, nobody has pressed it. */
  go(isOver?: boolean): void;
}

export const DungeonEName = {
  /** The run has begun, gone on or ended. */
  run: CoreEName.getNext(),
  /** The server has told how far the player is in a type. */
  progress: CoreEName.getNext<[type: number]>(),
};

/**
 * One type of dungeons: a ladder of stages, and how far the player is.
 *
 *     readonly stages = dungeon(20, { won: { seconds: 3, then: 'next' } });
 *     this.stages.register();  this.stages.query();  this.stages.enter(this.stages.next);
 */
export class Dungeon {
  /** What the server tells of each stage, mostly its stars. */
  readonly values = new Map<number, number>();
  /** The highest stage won. */
  cleared = 0;
  /** What the server tells besides: first how often the player has swept or fought today, then what a type has of its own. */
  counts: readonly number[] = [];

  constructor(readonly type: number, readonly form: DungeonForm) {}

  /** From now on its panel, its results and the way out follow by themselves, also in a run that is on already. */
  register(): void { Logics.commonduplicateLogic.describe(this); }

  /** How many stages there are. */
  get count(): number {
    let last = 0;
    while (this.row(last + 1)) last += 1;
    return last;
  }

  get used(): number { return this.counts[0] ?? 0; }

  /** The stage after the last one won, or the last one of all. */
  get next(): number {
    return Math.min(this.cleared + 1, this.count);
  }

  id(stage: number): number { return stepId(this.type, stage); }
  stageOf(id: number): number { return stageOf(id); }
  row(stage: number): DuplicateRow | undefined { return duplicates.row(this.id(stage)); }

  /** What the first win of a stage brings, as far as its row says. */
  prizes(stage: number): Reward[] { return prizesOf(this.row(stage)); }

  /** Whether the player meets the condition of a stage; many have none. */
  isMet(stage: number): boolean {
    const { openparam1 } = this.row(stage) ?? {};
    return !openparam1 || Logics.commonLogic.isCompeletVL(openparam1);
  }

  /**
   * Whether a stage is for the player, and if not, what he lacks: the condition without which nobody enters, else the first of those that tell
   * how far he should be. Its colours, its words and what calls him there go by this.
   */
  unmet(stage: number): ConditionRow | undefined {
    const { openparam1 = 0, debuffparam1 = 0, levelAdvice = 0 } = this.row(stage) ?? {};
    return [openparam1, debuffparam1, levelAdvice].map((id) => conditionRows.row(id)).find((row) => row && !Logics.commonLogic.isCompeletVL(row.id));
  }

  enter(stage: number): void { Game.commander.duplicate.toEnter(this.type, stage); }

  /** Goes there as far as nothing speaks against it: what the checks say first, then the rules of the type. */
  fight(stage: number, checks: Parameters<typeof goFight>[0] = []): boolean {
    return goFight([...checks, () => this.form.refusal?.(stage)], () => this.enter(stage));
  }

  /** Asks anew how far the player is. After each run and each sweep that happens by itself. */
  query(): void {
    for (const question of this.form.asks ?? []) {
      if (typeof question === 'function') question();
      else Game.commander.duplicate[question](this.type);
    }
  }

  /** The server's answer: a value for each stage, or the highest one won by its number or its step's id; and counts. */
  onProgress([first, ...counts]: readonly unknown[]): void {
    if (Array.isArray(first)) {
      this.values.clear();
      for (const [stage, value] of first as [number, number][]) this.values.set(stage, value);
    }
    if (first !== undefined) this.cleared = clearedIn(first);
    if (counts.length) this.counts = counts.map((count) => Number(count) || 0);
    Logics.commonLogic.diffInfo = { ...Logics.commonLogic.diffInfo, [this.type]: this.cleared };
    Common.evtMgr.dispatch(DungeonEName.progress, this.type);
  }
}

/** Describes a type of dungeons. Its feature registers it in `registerUI`. */
export function dungeon(type: number, form: DungeonForm = {}): Dungeon {
  return new Dungeon(type, form);
}
