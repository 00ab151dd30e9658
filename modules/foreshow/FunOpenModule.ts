import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { maybeNum, maybeText, num, table, type RowOf } from '#game/data/table';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import { FunOpenEName } from './FunOpenEName';
import { FunOpenProxy } from './FunOpenProxy';
import { isSet, set } from './FunOpenRecords';

/** A function that opens with a task. */
const FINISHED_TASK = 6;

/** Functions that are told of before they open, and what their opening brings. */
export const previews = table('openreward', {
  /** From 1; its place in the mask of taken awards. */
  id: num,
  /** The function. Entries without one are not listed. */
  disid: maybeNum,
  /** Order among those that are equally far. */
  rank: maybeNum,
  icon: maybeText,
  /** An item type and how many, "*" between them. */
  award1: maybeText,
  desc1: maybeText,
});
export type Preview = RowOf<typeof previews>;

/** How far an entry is; the lower ones stand first. */
export const PreviewStatus = { toTake: 0, closed: 1, taken: 2 } as const;

/** Tells which functions open next and which have opened, and pays a small award for each. */
export class FunOpenModule extends ModuleBase {
  readonly proxy = new FunOpenProxy(this);

  /** The entry that the icon stands for. */
  currOpenreward: Preview | undefined;
  awardMask: number[] = [];
  /** Have just opened; the first is the one that is told of. */
  readonly fresh: Preview[] = [];
  private readonly told = new Set<number>();
  private readonly card = new SingleView('foreshow', 'NewFunOpenView', (view) => Logics.mainScreenLogic.addViewClean(view));

  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber.FORESHOW, 'foreshow.FunOpenDialog');
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.distribute_open, this._funOpen);
    for (const reason of [
      ModuleEvent.player_moxiulevel_change,
      ModuleEvent.realmchange,
      ModuleEvent.player_attribute_level_change,
      ModuleEvent.openFunDataChange,
    ])
      this.listen(reason, () => this.soon(this.check));
  }

  override loginOk(): void {
    this._notifyData = Logics.mainScreenLogic.registerIcon(GameFunNumber.FORESHOW);
    if (Logics.distributeLogic.isFunctionOpen(GameFunNumber.FORESHOW)) this.proxy.query();
  }

  /** Of functions that are still to be made nothing is told. */
  get openrewardArr(): readonly Preview[] {
    return previews.rows().filter(({ disid }) => disid && Common.moduleMgr.featuresOf(disid).length > 0);
  }

  // ---- awards

  hasAward(entry: number): boolean {
    return isSet(this.awardMask, entry);
  }

  _isConditionOk({ disid }: Preview): boolean {
    return Boolean(disid) && Logics.distributeLogic.isFunctionOpen(disid!);
  }

  getDailyAwardStatus(entry: Preview): number {
    if (this.hasAward(entry.id)) return PreviewStatus.taken;
    return this._isConditionOk(entry) ? PreviewStatus.toTake : PreviewStatus.closed;
  }

  /** Asks for an entry's award, if the pack has room for it. Tells why not. */
  claim(entry: Preview): void {
    const { itemLogic, messageLogic } = Logics;
    if (!this._isConditionOk(entry)) messageLogic.showSystemTips(Logics.distributeLogic.refusalOf(entry.disid ?? 0) ?? '');
    else if (!this.hasAward(entry.id) && itemLogic.checkPackageCount(1, 'tell')) once(() => this.proxy.toAward(entry.id));
  }

  onInfo(words: readonly number[]): void {
    this.awardMask = [...words];
    this.check();
  }

  onAward(_act: number, entry: number): void {
    set(this.awardMask, entry);
    this.check();
    Common.evtMgr.dispatch(FunOpenEName.zuanshiTip, entry);
  }

  // ---- the icon

  /** There is still something to take. */
  checkNotify(): boolean {
    return this.openrewardArr.some((entry) => this.getDailyAwardStatus(entry) === PreviewStatus.toTake);
  }

  private check(): void {
    this._isShowMainView();
    this.getHasNotAwardPage();
    Common.evtMgr.dispatch(FunOpenEName.funinfo);
  }

  /** The icon shows while something is still to open, or to take. */
  _isShowMainView(): void {
    const listed = this.openrewardArr;
    this.currOpenreward = listed.find((entry) => !this._isConditionOk(entry)) ?? (this.checkNotify() ? listed.at(-1) : undefined);
    if (this._notifyData) {
      this._notifyData.isShow = this.currOpenreward !== undefined;
      this._notifyData.bottomtext = this.openingText(this.currOpenreward);
    }
    Common.evtMgr.dispatch(ModuleEvent.sendFunOpenInfo, this.currOpenreward);
  }

  /** Below the icon, where no task's name has room. */
  private openingText(entry: Preview | undefined): string {
    if (entry && this._isConditionOk(entry)) return 'Nhận quà';
    const { error = '', opentype } = functionTable.row(entry?.disid ?? 0) ?? {};
    return opentype === FINISHED_TASK ? 'Theo cốt truyện' : error;
  }

  private getHasNotAwardPage(): void {
    const left = this.openrewardArr.filter((entry) => !this.hasAward(entry.id));
    const toTake = left.find((entry) => this._isConditionOk(entry));
    this.markIcon(toTake !== undefined);
    Common.evtMgr.dispatch(ModuleEvent.sendMainTaskFunOpenInfo, toTake ?? left[0]);
  }

  // ---- what has just opened

  /** After a function's own show a card in the corner tells of the award that goes with it. */
  private _funOpen(funId: number): void {
    if (funId === GameFunNumber.FORESHOW) this.proxy.query();
    this.soon(this.check);
    const entry = this.openrewardArr.find(({ disid }) => disid === funId);
    if (!entry || this.told.has(funId) || !Number(functionTable.row(funId)?.isdirect) || !this._isConditionOk(entry)) return;
    this.told.add(funId);
    Logics.distributeLogic.afterOpenings(() => {
      this.fresh.push(entry);
      if (this.fresh.length === 1) this.card.show();
    });
  }

  /** The one to tell of: awards may have been taken elsewhere meanwhile. */
  get newest(): Preview | undefined {
    while (this.fresh[0] && this.hasAward(this.fresh[0].id)) this.fresh.shift();
    return this.fresh[0];
  }

  /** The player has seen it. */
  passNewest(): void {
    this.fresh.shift();
  }
}

export const funOpenModule = new FunOpenModule();
