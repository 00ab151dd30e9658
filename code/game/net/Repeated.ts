import { AwaitedAnswer } from './AwaitedAnswer';

/**
 * Asks the server again and again, each time after its answer, until there is nothing more to ask or the wanted number is reached.
 *
 *     private readonly raising = new Repeated((tell) => this.star.raise(this.position, tell), () => this.fill());
 *     this.onClick(this.__btnAuto, () => this.raising.run());
 *     this.listen(ItemEvents.SLOT_RAISED, () => this.raising.came());
 */
export class Repeated {
  private left = 0;
  private asked = 0;
  private readonly answer = new AwaitedAnswer(() => this.stop());

  /** `next` asks once; false when there is nothing to ask. Only the first askings, `telling` many, tell the player why. `ended` hears when it is over. */
  constructor(private readonly next: (tell: boolean) => boolean, private readonly ended: () => void = () => {}, private readonly telling = 1) {}

  get isRunning(): boolean {
    return this.left > 0;
  }

  /** Begins, unless it runs: what is pressed twice is asked once. */
  run(times = Infinity): void {
    if (this.isRunning) return;
    this.left = times;
    this.asked = 0;
    this.ask();
  }

  /** The answer is there, and stored. */
  came(): void {
    if (!this.answer.came()) return;
    this.left -= 1;
    if (this.isRunning) this.ask();
    else this.ended();
  }

  stop(): void {
    this.answer.came();
    if (!this.isRunning) return;
    this.left = 0;
    this.ended();
  }

  private ask(): void {
    this.answer.ask();
    this.asked += 1;
    if (!this.next(this.asked <= this.telling)) this.stop();
  }
}
