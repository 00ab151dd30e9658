/*
 * Sends the three requests of the red packets and passes state answers on to the module, which
 * does all the storing.
 */
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { PacketAction } from './packets';
import type { YbRedPacketModulet } from './YbRedPacketModule';

export class YbRedPacketProxy extends FeatureHandler {
  protected readonly answers = {};
  /**
   * The arrow function looks up this.module only when an answer arrives, by which time the
   * constructor has set it.
   */
  override readonly actions = { [PacketAction.state]: (answer: ActionAnswer) => this.module.onQueryInfo(answer) };

  constructor(private readonly module: YbRedPacketModulet) {
    super();
  }

  query(): void { this.act(PacketAction.state); }
  recycle(): void { this.act(PacketAction.recycle); }
  toQueryLucky(): void { this.act(PacketAction.lucky); }
}
