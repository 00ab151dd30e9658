/*
 * Sends the player's two pill requests and hands the server's answer to a query on to the module
 * as three numbers. A request names its action, and the raise also carries the element.
 */
import { FeatureHandler } from '#game/net/FeatureHandler';
import type { LegendPillModule } from './LegendPillModule';

/** An answer under `tell` brings an element, its star and the pills eaten. */
export const LegendPillAction = { tell: 13_001, upStar: 13_002 } as const;

export class LegendPillProxy extends FeatureHandler {
  protected readonly answers = {};
  override readonly actions = {
    [LegendPillAction.tell]: ({ param1, param2, param3 }: Record<'param1' | 'param2' | 'param3', number>) => this.module.onPill(param1, param2, param3),
  };

  constructor(private readonly module: LegendPillModule) {
    super();
  }

  query(): void { this.act(LegendPillAction.tell); }
  toUpStar(element: number): void { this.act(LegendPillAction.upStar, element); }
}
