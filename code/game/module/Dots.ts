import type { EName } from '#core/EName';
import { reportError } from '#engine/reportError';
import { Common } from '#game/Common';
import { Followed, type Follower, workOut } from '#game/data/Followed';
import { Logics } from '#game/Logics';

/** Whether something waits, or the places, rows or looks where it does. */
type Waits = boolean | readonly number[];

/**
 * The red dots of one function, each by its name. Whatever a check reads of packs, balances, worn gear, published values,
 * conditions and open functions it follows by itself; of all else (an answer that the feature has stored, a timer) it is told
 * by `dataChanged`. All that changes within 100 ms is counted in one pass; a closed function has no dots.
 *
 *     override readonly dots = new Dots(GameFunNumber.PUTI, {
 *       star: () => can(this.starRefusal()),
 *       awake: () => positions.filter((position) => can(this.awakeRefusal(position))),
 *     }, PutiEName.dots);
 */
export class Dots<Name extends string = string> implements Follower {
  private answers: Partial<Record<Name, Waits>> = {};
  /** Other dots tell of these. */
  private readonly followed = new Followed<Name>();

  /** `told` is raised after a pass that has changed an answer; pages listen to it. */
  constructor(readonly funId: number, private readonly checks: Readonly<Record<Name, () => Waits>>, private readonly told?: EName<[]>) {}

  /** From now on the dots are counted. The feature's module does it for its member `dots`. */
  start(): void {
    Logics.dotLogic.add(this);
  }

  /** Something that the checks read in the feature itself has changed. */
  dataChanged(): void {
    Logics.dotLogic.recount(this);
  }

  /** Whether something waits there: at all, or at one place. */
  has(name: Name, place?: number): boolean {
    this.followed.read(name);
    const waits = this.answers[name] ?? false;
    if (typeof waits === 'boolean') return waits;
    return place === undefined ? waits.length > 0 : waits.includes(place);
  }

  get any(): boolean {
    return (Object.keys(this.checks) as Name[]).some((name) => this.has(name));
  }

  /** Whether the function's growth hint shows. */
  get hint(): boolean {
    return this.any;
  }

  /** Asks every check anew; tells whether an answer is another one. */
  count(): boolean {
    const before = this.answers;
    this.answers = {};
    workOut(this, () => {
      if (Logics.distributeLogic.isFunctionOpen(this.funId)) for (const name of Object.keys(this.checks) as Name[]) this.answers[name] = this.ask(name);
    });
    const changed = (Object.keys(this.checks) as Name[]).filter((name) => String(before[name] ?? false) !== String(this.answers[name] ?? false));
    for (const name of changed) this.followed.changed(name);
    return changed.length > 0;
  }

  tell(): void {
    if (this.told) Common.evtMgr.dispatch(this.told);
  }

  /** One broken check costs no other its dot. */
  private ask(name: Name): Waits {
    try {
      return this.checks[name]();
    } catch (error) {
      reportError(`the red dot "${name}" of function ${this.funId} failed`, error);
      return false;
    }
  }
}
