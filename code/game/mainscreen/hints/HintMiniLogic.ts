import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { num, table, text } from '#game/data/table';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { toggleShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { hasReminders, remindersChanged, showReminders } from '../placeReminder';
import { HintView } from './HintView';

/** What a function's hint says. Those without a row have none. */
const hintTexts = table('liftset', { id: num, name: text, gives: text });

/** Hints that belong to no function. */
const ALWAYS: readonly number[] = [15001, 15002];

/** These bring things, not strength. */
const presents: readonly number[] = [
  Fun.FORESHOW,
  Fun.SEVENDAYGIFT1,
  Fun.SEVENDAYGIFT2,
  Fun.PROMOTETARGETGROWTH,
  Fun.PROMOTETARGETRECHARGE,
  Fun.SECONDRECHARGE,
  Fun.RESOLVE_EQUIP,
];

/** What brings most strength for what a player has by then, the best first. */
export const helpsMost: readonly number[] = [Fun.WAIGUAN, Fun.FORGE_BLESS, Fun.NEWHUAXING, Fun.FABAO_VALDOR, Fun.EXPLICIT_RIDE, Fun.SKILL_BASE, Fun.FORGE_GEM];

/** Something that the player can improve now, or could. */
export interface HintMiniInfo {
  /** The function that told of it. */
  id: number;
  /** 1 while there is something to do. */
  count: number;
  /** Page of its dialog. */
  page?: number;
  /** Runs instead of opening the dialog. */
  targetFun?: (() => void) | null;
  desc: string;
  /** What the player has of it. */
  gives?: string;
  /** The function of its row. */
  fun: number;
}

const reminders: HintMiniInfo = { id: 0, count: 1, desc: 'Xem lời nhắc', fun: 0, targetFun: showReminders };

/** Growth hints: features tell where the player can improve something, and one button leads to all of it. */
export class HintMiniLogic extends LogicBase {
  private readonly hints = new Map<number, HintMiniInfo>();
  private isPlaced = false;
  private view: HintView | null = null;

  override loginOk(): void {
    if (this._isLoginOk) return;
    // The button was not there yet for what has been told before.
    this.refreshSoon();
    const { evtMgr } = Common;
    evtMgr.listen(ModuleEvent.hintDialogPositionChange, this, this.onPlaced);
    evtMgr.listen(remindersChanged, this, this.refreshSoon);
    // What was told while its function was closed counts from its opening on.
    evtMgr.listen(ModuleEvent.distribute_open, this, this.refreshSoon);
  }

  constructor() {
    super();
    // Features that are quick tell before the login is complete.
    Common.evtMgr.listen(ModuleEvent.updateHintInfo, this, this.onHint);
  }

  /** What is listed: the reminders that wait for a calmer moment, then hints by function. */
  getData(): HintMiniInfo[] {
    const hints = this.due().filter(({ fun }) => fun !== Fun.SECONDRECHARGE);
    return hasReminders() && Logics.distributeLogic.isFunctionOpen(Fun.HINTMINI) ? [reminders, ...hints] : hints;
  }

  /** The one that helps most. */
  getInfo(): HintMiniInfo | undefined {
    const due = this.due();
    return due.find(({ fun }) => fun === Fun.PROFILE_LEVEL) ?? due[0];
  }

  /** What the player could do now to grow stronger, in words: what helps most comes first. */
  get strengthens(): string[] {
    const ways = this.due().filter(({ fun }) => !presents.includes(fun));
    const best = helpsMost.flatMap((id) => ways.find(({ fun }) => fun === id) ?? []);
    return [...new Set([...best, ...ways])].map(({ desc }) => desc);
  }

  onHintTrigger({ id, targetFun }: HintMiniInfo, page = -1): void {
    if (targetFun) targetFun();
    else DialogUtils.show(id, page >= 0 ? page : null);
  }

  /** Shows the best hint beside its button; phones have no room for that. */
  updateHintView(): void {
    if (stage.onMobile || !this.isPlaced) return;
    if (this.view?.parent || !this.getInfo()) return;
    this.view ??= new HintView();
    Logics.mainScreenLogic.addViewClean(this.view);
    Logics.mainScreenLogic.setUIIndex(this.view, 0);
  }

  hideHintView(): void {
    this.isPlaced = false;
    this.removeView();
  }

  /** The button needs no light of its own while the hint stands beside it. */
  get hintViewIsPopup(): boolean {
    return !this.isPlaced || this.view?.parent != null;
  }

  /** Opens the list of all hints, or closes it. */
  switchDialog(): void {
    toggleShared('HintDialog', null);
  }

  private due(): HintMiniInfo[] {
    const { distributeLogic } = Logics;
    if (!distributeLogic.isFunctionOpen(Fun.HINTMINI)) return [];
    return [...this.hints.values()]
      .filter(({ id, count }) => count > 0 && (ALWAYS.includes(id) || distributeLogic.isFunctionOpen(id)))
      .sort((a, b) => a.id - b.id);
  }

  private onHint(id: number, isOn: boolean, page?: number, targetFun?: (() => void) | null): void {
    let hint = this.hints.get(id);
    const count = Number(Boolean(isOn));
    if (!hint) {
      const row = hintTexts.row(id);
      if (!row) return;
      this.hints.set(id, (hint = { id, count: 0, desc: row.name, gives: row.gives, fun: row.id }));
    }
    if (page !== undefined) hint.page = page;
    if (targetFun) hint.targetFun = targetFun;
    if (hint.count === count) return;
    hint.count = count;
    this.refreshSoon();
  }

  /** At the login hundreds of features tell: they are shown once for all. */
  private refreshSoon(): void {
    frames.callLater(this, this.refresh);
  }

  private refresh(): void {
    const hasHints = this.getData().length > 0;
    if (!hasHints) Common.dlgMgr.getDialogByName('common', 'HintDialog')?.close();
    Common.evtMgr.dispatch(ModuleEvent.showmainupbtn, hasHints);
    Common.evtMgr.dispatch(ModuleEvent.hintInfoChange);
    this.updateHintView();
  }

  private onPlaced(): void {
    this.isPlaced = true;
    this.updateHintView();
  }

  private removeView(): void {
    this.view?.removeSelf();
  }
}
