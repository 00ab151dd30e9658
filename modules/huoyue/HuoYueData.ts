import { Logics } from '#game/Logics';
import { CHALLENGES, challengesCount, type DailyRow } from './activities';

/** An activity of the day, and how often it was done. */
export class HuoYueData {
  completedTimes = 0;

  constructor(readonly row: DailyRow) {}

  get id(): number { return this.row.id; }
  get isChallenge(): boolean { return this.id === CHALLENGES; }
  get times(): number { return this.isChallenge ? Logics.commonLogic.sjslTimes : this.row.times; }
  get left(): number { return Math.max(0, this.isChallenge ? this.times : this.times - this.completedTimes); }
  /** Whether the player gains activeness by it. */
  get counts(): boolean { return !this.isChallenge || challengesCount(Logics.commonLogic.gmlev, (kind) => Logics.vipCardLogic.hasCard(kind)); }
  /** 1 done, 0 not yet. */
  get state(): number { return this.left > 0 ? 0 : 1; }
  get points(): number { return this.counts ? this.row.exp * Math.min(this.row.times, this.completedTimes) : 0; }
}
