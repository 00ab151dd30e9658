import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { CommonButton } from '#game/ui/button/CommonButton';
import { ViewBase } from '#game/ui/ViewBase';
import { functionTable } from './functionTable';
import { MoreIcon, waits } from './MoreIcon';
import { NotifyBubbleType } from './NotifyBubbleType';
import { NotifyData } from './NotifyData';

/**
 * A part of the main screen that holds icons. Functions register and get their icon's record; the host lays the icons out
 * a moment after any of them has come or gone, and makes a button the first time one is shown.
 */
export abstract class IconHostBase extends ViewBase {
  /** Buttons by function. */
  readonly btns: Record<number, CommonButton> = {};
  protected readonly records: NotifyData[] = [];
  /** Stands for all that have no place. */
  protected readonly more: MoreIcon;
  private readonly groups = new Map<number, NotifyData[]>();
  private task = -1;

  /** `moreId`: the function whose small icon stands for those without a place; large ones have a picture of their own. */
  constructor(private readonly field: number, protected layOutAfterMs: number, moreId = -field) {
    super();
    this.more = new MoreIcon(field, moreId);
    this.mouseThrough = true;
    this.size(0, 0);
  }

  registerCommonButton(funId: number): NotifyData {
    const record = new NotifyData(funId);
    const row = functionTable.row(funId);
    assign(record, { type: this.field, distribute: row ?? null, owner: row?.owner ?? 0, iscollection: isCollection(funId) });
    this.records.push(record);
    if (record.owner && !record.iscollection) {
      const group = this.groups.get(record.owner);
      if (group) group.push(record);
      else this.groups.set(record.owner, [record]);
      record.on(Events.change, this, this.followMembers, [record.owner]);
    }
    record.on(Events.change, this, () => this.more.mark());
    record.on(NotifyData.VISIBLE, this, this.updateCommonButton);
    this.updateCommonButton();
    return record;
  }

  /** The records gathered under a collection's icon. */
  getOwnerList(funId: number): readonly NotifyData[] | undefined {
    return funId === this.more.record.funID ? this.more.rest : this.groups.get(funId);
  }

  /** The icon behind which a function's own is found now; nothing while it has a place. */
  holderOf(record: NotifyData): number | undefined {
    if (this.more.rest.includes(record)) return this.more.record.funID;
    return this.isGathered(record) ? record.owner : undefined;
  }

  /** Lies in a collection's panel. One that would lie there alone has its place in the open. */
  protected isGathered({ owner, iscollection }: NotifyData): boolean {
    return !iscollection && (this.groups.get(owner)?.filter(isIconSeen).length ?? 0) > 1;
  }

  /** Lays the icons out anew, once for all that changes meanwhile. */
  updateCommonButton(): void {
    if (this.task >= 0) return;
    this.task = Common.timMgr.setTimeout(this, () => {
      this.task = -1;
      this.records.sort(byPlace);
      for (const record of this.records) record.isOpen = isToBeSeen(record.funID);
      this.layOut();
      // Bubbles that point at an icon follow it.
      Common.evtMgr.dispatch(ModuleEvent.DUSTRIBUTE_ICONPOS);
    }, this.layOutAfterMs);
  }

  /** Places the icons; the records are in order. */
  protected abstract layOut(): void;

  protected override onDestroy(): void {
    Common.timMgr.clearTask(this.task);
    super.onDestroy();
  }

  /** The records that pass and are not gathered, to be placed; the buttons of all others go. */
  protected keep(passes: (record: NotifyData) => boolean): NotifyData[] {
    const kept = this.records.filter((record) => passes(record) && !this.isGathered(record) && (record.isShow || !record.iscollection));
    for (const record of this.records) if (!kept.includes(record)) this.btns[record.funID]?.removeSelf();
    return kept;
  }

  /** So many of them as have places, and behind them the icon of the others, if there are any. */
  protected withMore(shown: readonly NotifyData[], places: number): NotifyData[] {
    const { more } = this;
    const placed = more.choose(shown, places);
    for (const { funID } of more.rest.length ? more.rest : [more.record]) this.btns[funID]?.removeSelf();
    return more.rest.length ? [...placed, more.record] : placed;
  }

  /** A small icon bears no name; a tip tells it. In a collection's panel it has room for its name. */
  protected makeSmall(record: NotifyData): void {
    record.isSmallTexture = this.holderOf(record) === undefined;
    record.tips ||= record.distribute?.name ?? '';
  }

  /** Shows an icon's button at its place, or takes it away. */
  protected place(record: NotifyData, x: number, y: number): void {
    const { funID, position } = record;
    if (position.x !== x || position.y !== y) record.position = { x, y };
    if (!record.isShow) return void this.btns[funID]?.removeSelf();
    const button = (this.btns[funID] ??= new CommonButton(record));
    if (button.parent === this) button.refresh();
    else this.addChild(button);
  }

  /** A collection's icon shows while several of its functions do, and has a dot while one of them has. */
  private followMembers(owner: number): void {
    const icon = Logics.mainScreenLogic.registerIcon(owner);
    const shown = this.groups.get(owner)!.filter(isIconSeen);
    if (!icon) return;
    icon.isShow = shown.length > 1;
    icon.bubble = shown.some(waits) ? NotifyBubbleType.Notice : NotifyBubbleType.None;
  }
}

/** A feature's script may be there, with its icon, before this function of it opens. */
export const isIconSeen = ({ isShow, isOpen, distribute }: NotifyData): boolean => isShow && (isOpen || !distribute);

function isCollection(funId: number): boolean {
  return functionTable.rows().some(({ owner }) => owner === funId);
}

/** Open, or soon: then it shows in grey. */
function isToBeSeen(funId: number): boolean {
  return Logics.distributeLogic.isFunctionOpen(funId) || Logics.distributeLogic.isFunctionShowNotOpen(funId);
}

function byPlace(a: NotifyData, b: NotifyData): number {
  return a.row - b.row || a.col - b.col || a.funID - b.funID;
}
