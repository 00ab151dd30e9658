import { popupManager } from '#engine/PopupManager';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { AwaitedAnswer } from './AwaitedAnswer';

/**
 * Asks the server again and again, each time after its answer, until there is nothing more to ask or the wanted number is
 * reached. It is about one thing, a place or a look: when the player turns to another one, it ends. So it does when he no longer
 * sees the page on which he has begun it.
 *
 *     private readonly raising = new Repeated(this, () => this.slots.position, (tell) => this.star.raise(this.slots.position, tell));
 *     this.onClick(this.__btnAuto, () => this.raising.run());
 *     this.listen(ItemEvents.SLOT_RAISED, () => this.raising.came());
 */
export class Repeated {
  private left = 0;
  private asked = 0;
  /** What the run is about. */
  private subject: unknown;
  private readonly answer = new AwaitedAnswer(() => this.stop());

  /** `next` asks once; false when there is nothing to ask. Only the first askings, `telling` many, tell the player why. `ended` hears when it is over. */
  constructor(
    private readonly page: Sprite,
    private readonly about: () => unknown,
    private readonly next: (tell: boolean) => boolean,
    private readonly ended: () => void = () => {},
    private readonly telling = 1,
  ) {}

  get isRunning(): boolean {
    return this.left > 0 && popupManager.canReach(this.page) && this.about() === this.subject;
  }

  /** Begins, unless it runs: what is pressed twice is asked once. */
  run(times = Infinity): void {
    if (this.isRunning) return;
    this.end();
    this.left = times;
    this.asked = 0;
    this.subject = this.about();
    Common.timMgr.frameLoop(this, this.watch);
    this.ask();
  }

  /** The answer is there, and stored. */
  came(): void {
    if (!this.isRunning || !this.answer.came()) return;
    this.left -= 1;
    if (this.left > 0) this.ask();
    else this.finish();
  }

  stop(): void {
    if (this.isRunning) this.finish();
    else this.end();
  }

  private finish(): void {
    this.end();
    this.ended();
  }

  private ask(): void {
    this.answer.ask();
    this.asked += 1;
    if (!this.next(this.asked <= this.telling)) this.stop();
  }

  private watch(): void {
    // Behind another window the page still tells how things stand.
    if (this.page.onStage && !popupManager.canReach(this.page)) this.finish();
    else if (!this.isRunning) this.end();
  }

  private end(): void {
    this.answer.came();
    this.left = 0;
    Common.timMgr.clear(this, this.watch);
  }
}
