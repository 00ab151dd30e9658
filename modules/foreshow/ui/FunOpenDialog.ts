/*
 * Lists the previews by status and rank, and builds the list anew when a function opens or the
 * module sends `funinfo`. Each rebuild releases the old rows before it requests new `RenderData`,
 * and closing releases the last ones.
 */
import { assign } from '#engine/assign';
import { ModuleEvent } from '#game/ModuleEvent';
import { RenderData } from '#game/ui/RenderData';
import { FunOpenDialogUI } from '#layouts/foreshow/FunOpenDialogUI';
import { FunOpenEName } from '../FunOpenEName';
import { funOpenModule } from '../FunOpenModule';
import { FunOpenRender } from './FunOpenRender';

/** What opens next, and the awards of what has opened: first those to take, last those taken. */
export class FunOpenDialog extends FunOpenDialogUI {
  private readonly entries = this.__list.of(FunOpenRender);

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.distribute_open, this.fill);
    this.listen(FunOpenEName.funinfo, this.fill);
    this.whileShown(() => this.__list.release());
    this.fill();
  }

  private fill(): void {
    if (!this.isPopup) return;
    const order = new Map(funOpenModule.openrewardArr.map((entry) => [entry, funOpenModule.getDailyAwardStatus(entry)]));
    // Rank decides only between equal statuses: an entry to take with rank 5 stands before a
    // closed one with rank 1. A missing rank counts as 0.
    const listed = [...order.keys()].sort((a, b) => order.get(a)! - order.get(b)! || (a.rank ?? 0) - (b.rank ?? 0));
    this.__list.release();
    this.entries.array = listed.map((data) => assign(RenderData.request(), { id: data.id, data }));
  }
}
