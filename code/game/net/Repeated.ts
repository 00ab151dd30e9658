import { AwaitedAnswer } from './AwaitedAnswer';

/**
 * Asks the server again and again, each time after its answer, until there is nothing more to ask or the wanted number is reached.
 *
 *     private readonly raising = new Repeated((isFirst) => this.star.raise(this.position, isFirst), () => this.fill());
 *     this.onClick(this.__btnAuto, () => this.raising.run());
 *     this.listen(ItemEvents.SLOT_RAISED, () => this.raising.came());
 */
export class Repeated {
  private left = 0;
  private readonly answer = new AwaitedAnswer(() => this.stop());

  /** `next` asks once; false when there is nothing to ask. Only the first asking tells the player why. `ended` hears when it is over. */
  constructor(private readonly next: (isFirst: boolean) => boolean, private readonly ended: () => void = () => {}) {}

  get isRunning(): boolean {
    return this.left > 0;
  }

  /** Begins, unless it runs: what is pressed twice is asked once. */
  run(times = Infinity): void {
    if (this.isRunning) return;
    this.left = times;
    this.ask(true);
  }

  /** The answer is there, and stored. */
  came(): void {
    if (!this.answer.came()) return;
    this.left -= 1;
    if (this.isRunning) this.ask(false);
    else this.ended();
  }

  stop(): void {
    this.answer.came();
    if (!this.isRunning) return;
    this.left = 0;
    this.ended();
  }

  private ask(isFirst: boolean): void {
    this.answer.ask();
    if (!this.next(isFirst)) this.stop();
  }
}
