import { Common } from '#game/Common';

/** The publisher's answer is waited for no longer. */
const PATIENCE_MS = 1000;

/** Asks the publisher about a name or a text. Whichever comes first decides, once: the answer, or the end of patience. */
export class TextVerdict {
  /** The task that ends the wait for the present question; -1 when it is decided. */
  private waiting = -1;

  /** `decide` gets the answer, or nothing when none came in time. A question that is not decided yet is forgotten. */
  ask(question: (answered: (answer: string) => void) => void, decide: (answer?: string) => void): void {
    const { timMgr } = Common;
    timMgr.clearTask(this.waiting);
    const decided = (answer?: string): void => {
      if (this.waiting !== task) return;
      timMgr.clearTask(task);
      this.waiting = -1;
      decide(answer);
    };
    const task = timMgr.setTimeout(this, () => decided(), PATIENCE_MS);
    this.waiting = task;
    question(decided);
  }
}
