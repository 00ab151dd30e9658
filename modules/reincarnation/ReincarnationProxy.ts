/*
 * Sends the rebirth requests and hands answers back to the owning module: state to `onQuery`, a
 * lit star to `onUpRein`. A purchase has no handler here, so its caller must ask for the new
 * counts.
 */
import { FeatureHandler } from '#game/net/FeatureHandler';
import { RebirthAction } from './pellets';
import type { ReincarnationModule } from './ReincarnationModule';

export class ReincarnationProxy extends FeatureHandler {
  protected readonly answers = {};
  override readonly actions = {
    // Here `param1` is the cultivation and `param2` the star.
    [RebirthAction.state]: ({ param1, param2 }: Record<'param1' | 'param2', number>) => this.module.onQuery(param1, param2),
    [RebirthAction.light]: ({ param1 }: Record<'param1', number>) => this.module.onUpRein(param1),
  };

  constructor(private readonly module: ReincarnationModule) {
    super();
  }

  toQuery(): void { this.act(RebirthAction.state); }
  toUpLev(): void { this.act(RebirthAction.light); }
  buy(place: number): void { this.act(RebirthAction.buy, place); }
}
