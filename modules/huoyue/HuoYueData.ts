import { Logics } from '#game/Logics';
import type { DailyRow } from './activities';

/** Boss challenges: how many are left is known by their own feature. */
const CHALLENGES = 20;

/** An activity of the day, and how often it was done. */
export class HuoYueData {
  completedTimes = 0;

  constructor(readonly row: DailyRow) {}

  get id(): number { return this.row.id; }
  get isChallenge(): boolean { return this.id === CHALLENGES; }
  get times(): number { return this.isChallenge ? Logics.commonLogic.sjslTimes : this.row.times; }
  get left(): number { return Math.max(0, this.times - this.completedTimes); }
  /** 1 done, 0 not yet. */
  get state(): number { return this.left > 0 ? 0 : 1; }
  get points(): number { return this.isChallenge ? 0 : this.row.exp * Math.min(this.row.times, this.completedTimes); }
}
