/*
 * Lists the missed kinds with their prizes and offers each one, or all at once, simply or for KNB.
 * The page redraws itself when the module reports an answer; each row reads its state from the
 * module and sends its wishes back there. The holiday dialog wraps the same page.
 */
import { Common } from '#game/Common';
import { showRewards } from '#game/ui/cell/showRewards';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { FindResourceRenderUI } from '#layouts/findresource/FindResourceRenderUI';
import { FindResourceViewUI } from '#layouts/findresource/FindResourceViewUI';
import { LaborFindResourceDialogUI } from '#layouts/findresource/LaborFindResourceDialogUI';
import { FindResourceEName, findResourceModule as module, Way } from '../FindResourceModule';
import { AWAY, type MissedRow } from '../missed';
import { FindResourceStringTable as T } from '../FindResourceStringTable';

/** What was left undone: for nothing or a ticket, or for KNB and twice as much. */
export class FindResourceView extends FindResourceViewUI {
  private readonly rows = this.__list.of(FindResourceRender);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.rows.release());
    this.onClick(this.__btnAll, () => module.getAll(Way.normal));
    this.onClick(this.__btnAllPaid, () => module.getAll(Way.paid));
    this.listen(FindResourceEName.refreshView, this.fill);
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    // The time away is left out, as it has a view and a request of its own.
    const rows = module.rows().filter(({ id }) => id !== AWAY);
    this.rows.array = rows;
    this.__labNone.visible = !rows.length;
    this.__ground.visible = this.__btnAll.visible = this.__btnAllPaid.visible = rows.length > 0;
    // Can be disabled although rows are shown, namely when all that is left takes tickets.
    this.__btnAll.disabled = !module.allOf(Way.normal).length;
    // A kind whose tickets do not suffice for all its times is not part of this: with 3 dreams
    // missed and 2 tickets held, none of them is taken.
    this.__btnAllPaid.disabled = !module.allOf(Way.paid).length;
    this.__btnAllPaid.label = StringUtils.format(T.allDouble, digits(module.priceOfAll()));
  }
}

/**
 * One row of the list; `draw` runs anew for the row it is given, so it sets every part both ways.
 */
export class FindResourceRender extends FindResourceRenderUI<MissedRow> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnFree, () => this.take(Way.normal));
    this.onClick(this.__btnPaid, () => this.take(Way.paid));
  }

  override draw(): void {
    super.draw();
    const row = this.dataSource;
    const { uncompleteTimes } = module.infoOf(row);
    // The row stays in the list after the last time is taken, because times already had back count
    // too; it then shows as done, without buttons.
    const isOver = uncompleteTimes === 0;
    this.__labName.text = row.name ?? '';
    this.__labLeft.text = StringUtils.format(T.left, uncompleteTimes);
    showRewards(this.__listAward, module.prizeOf(row, Way.normal));
    this.__btnFree.visible = !isOver;
    this.__btnFree.label = row.needitem ? StringUtils.format(T.ticket, 1) : T.free;
    // Without a price there is no paid way, and the module would refuse it.
    this.__btnPaid.visible = !isOver && row.yb !== undefined && row.yb > 0;
    this.__btnPaid.label = row.needitem ? StringUtils.format(T.doubleTicket, 1, row.yb ?? 0) : StringUtils.format(T.double, row.yb ?? 0);
    // The marks count a missing ticket as its price in KNB, so one may show while the ticket is
    // still to be bought.
    this.__tisp1.visible = module.isInReach(row, Way.normal);
    this.__tisp2.visible = module.isInReach(row, Way.paid);
    this.__imgOver.visible = isOver;
  }

  /** What costs something is asked for by amount, where there are several. */
  private take(way: number): void {
    const row = this.dataSource;
    const { uncompleteTimes } = module.infoOf(row);
    const isFree = way === Way.normal && !row.needitem;
    // A free kind is taken whole and a single time needs no choice; only the rest goes through the
    // dialog.
    if (isFree || uncompleteTimes === 1) module.take(row, way, uncompleteTimes);
    else Common.dlgMgr.openByName('findresource', 'FindResourceBuyDialog', { row, way });
  }
}

/** The same page on holidays, from an icon of its own. */
export class LaborFindResourceDialog extends LaborFindResourceDialogUI {
  protected override onEnable(): void {
    super.onEnable();
    const page = new FindResourceView();
    // At index 1 the page lies above the dialog's first child and below the others.
    this.addChildAt(page.pos(7, 36), 1);
    // The page is made anew each time the dialog is enabled, so the old one has to go with it.
    this.whileShown(() => page.destroy());
  }
}
