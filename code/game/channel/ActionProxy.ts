import type { ActionAnswer } from '#game/net/ActionAnswer';
import { FeatureHandler } from '#game/net/FeatureHandler';

/** The requests of a feature that needs one action id and some numbers; `take` gets the numbers of each answer. */
export class ActionProxy extends FeatureHandler {
  protected override readonly answers = {};
  override readonly actions: Readonly<Record<number, (answer: ActionAnswer) => void>>;

  constructor(private readonly action: number, take: (...values: number[]) => void) {
    super();
    this.actions = { [action]: ({ param1, param2, param3, param4, param5, param6 }) => take(param1, param2, param3, param4, param5, param6) };
  }

  toAsk(...values: number[]): void {
    this.act(this.action, ...values);
  }
}
