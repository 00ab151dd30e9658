import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { CommonButton } from '#game/ui/button/CommonButton';
import { ViewBase } from '#game/ui/ViewBase';
import { functionTable } from './functionTable';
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
  private readonly groups = new Map<number, NotifyData[]>();
  private task = -1;

  constructor(private readonly field: number, protected layOutAfterMs: number) {
    super();
    this.mouseThrough = true;
    this.size(0, 0);
  }

  registerCommonButton(funId: number): NotifyData {
    const record = new NotifyData(funId);
    const row = functionTable.row(funId);
    Object.assign(record, { type: this.field, distribute: row ?? null, owner: row?.owner ?? 0, iscollection: isCollection(funId) });
    this.records.push(record);
    if (isGathered(record)) {
      const group = this.groups.get(record.owner);
      if (group) group.push(record);
      else this.groups.set(record.owner, [record]);
      record.on('change', this, this.followMembers, [record.owner]);
    }
    record.on(NotifyData.VISIBLE, this, this.updateCommonButton);
    this.updateCommonButton();
    return record;
  }

  /** The records gathered under a collection's icon. */
  getOwnerList(funId: number): readonly NotifyData[] | undefined {
    return this.groups.get(funId);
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
    const kept = this.records.filter((record) => passes(record) && !isGathered(record));
    for (const record of this.records) if (!kept.includes(record)) this.btns[record.funID]?.removeSelf();
    return kept;
  }

  /** A small icon bears no name; a tip tells it. */
  protected makeSmall(record: NotifyData): void {
    record.isSmallTexture = true;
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

  /** A collection's icon shows while one of its functions does, and has a dot while one of them has. */
  private followMembers(owner: number): void {
    const icon = Logics.mainScreenLogic.registerIcon(owner);
    const shown = this.groups.get(owner)!.filter(({ isShow }) => isShow);
    if (!icon) return;
    icon.isShow = shown.length > 0;
    icon.bubble = shown.some(({ bubble }) => bubble === NotifyBubbleType.Notice) ? NotifyBubbleType.Notice : NotifyBubbleType.None;
  }
}

export function isGathered({ owner, iscollection }: NotifyData): boolean {
  return owner > 0 && !iscollection;
}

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
