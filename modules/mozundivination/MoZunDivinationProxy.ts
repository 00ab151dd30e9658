import { numbers } from '#game/data/numbers';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { FeatureHandler } from '#game/net/FeatureHandler';
import type { MoZunDivinationModule } from './MoZunDivinationModule';

/** Asks for so many draws; the answer tells how many there were in all, and what was won, by the places among the prizes: "20|3|7". */
export const DRAW = numbers.runes.action;

export class MoZunDivinationProxy extends FeatureHandler {
  protected readonly answers = {};
  override readonly actions = { [DRAW]: ({ strArr }: ActionAnswer) => this.module.onDrawn(...(strArr.map(Number) as [number, ...number[]])) };

  constructor(private readonly module: MoZunDivinationModule) {
    super();
  }

  draw(count: number): void { this.act(DRAW, count); }
}
