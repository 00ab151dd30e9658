import { Common } from '#game/Common';
import { DistributeManyViewUI } from '#layouts/distribute/DistributeManyViewUI';
import { functionTable } from './functionTable';
import { OpeningFlight } from './OpeningFlight';

/** So many names find room. */
const MOST = 24;

/** The show of many functions that have opened at once. */
export class DistributeManyView extends DistributeManyViewUI {
  /** To be set before it is added. */
  functions: readonly number[] = [];
  private readonly flight = new OpeningFlight(this, () => this.removeSelf());

  protected override onEnable(): void {
    super.onEnable();
    Common.layoutMgr.register(this);
    const names = [...new Set(this.functions.flatMap((id) => functionTable.row(id)?.name ?? []))];
    this.__title.text = `${names.length} tính năng mới`;
    this.__names.text = names.slice(0, MOST).join(', ') + (names.length > MOST ? ` và ${names.length - MOST} tính năng khác` : '');
    this.flight.start(0);
  }

  protected override onDisable(): void {
    super.onDisable();
    this.flight.stop();
    Common.layoutMgr.unregister(this);
  }
}
