import { Common } from '#game/Common';
import { Distribute2DViewUI } from '#layouts/distribute/Distribute2DViewUI';
import { FUNNAME } from './DistributeStringTable';
import { OpeningFlight } from './OpeningFlight';

/** The flat show of a function that has opened. */
export class Distribute2DView extends Distribute2DViewUI {
  /** To be set before it is added. */
  functionId = 0;
  private readonly flight = new OpeningFlight(this, () => this.removeSelf());

  protected override onEnable(): void {
    super.onEnable();
    Common.layoutMgr.register(this);
    this.__desc.skin = FUNNAME[this.functionId] ?? '';
    this.flight.start(this.functionId);
  }

  protected override onDisable(): void {
    super.onDisable();
    this.flight.stop();
    Common.layoutMgr.unregister(this);
  }
}
