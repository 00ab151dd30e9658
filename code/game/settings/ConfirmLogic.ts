import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';

/** The hour of the server's day at which all questions are asked again. */
const FORGET_HOUR = 5;
const { TYPE_SHOWWINDOWS, TYPE_SHOWWINDOWSDAY, TYPE_SKIPANIM } = ClientControlActionEnum;

/** Which questions the player does not want to be asked again today, and whose animations he skips. */
export class ConfirmLogic extends LogicBase {
  /** Keys each followed by "-", as the server keeps them. */
  buf = '';
  /** Switched off for this run only, by kind of resource: 1 ordinary, 2 KNB. */
  private readonly accepted = new Set<string>();
  /** Ids of functions joined by "-". */
  private skipAnimBuff = '';

  /** The keys as texts. What stands after the last "-" is no key. */
  get confirmArr(): string[] {
    return this.buf.split('-').filter(Boolean);
  }

  override loginOk(): void {
    // The day comes after the list that it is about.
    for (const type of [TYPE_SHOWWINDOWS, TYPE_SHOWWINDOWSDAY, TYPE_SKIPANIM]) Logics.sysClientControlLogic.query(type);
  }

  override timeHoursChange(): void {
    super.timeHoursChange();
    if (TimeUtils.timesToZone().hour === FORGET_HOUR) this.updateDay('');
  }

  /** On which day the player was here last: a list of another day is over. */
  updateDay(text: string): void {
    const { serverTime, serverTimeZone } = Common.timMgr;
    const today = String(Math.floor((serverTime + serverTimeZone * 60_000 - FORGET_HOUR * 3_600_000) / DAY_MS));
    if (text === today) return;
    const { sysClientControlLogic } = Logics;
    sysClientControlLogic.save(TYPE_SHOWWINDOWSDAY, today);
    if (!this.buf) return;
    this.buf = '';
    sysClientControlLogic.save(TYPE_SHOWWINDOWS, '');
  }

  /** Remembers a key for this run; the one who asked saves the text. */
  saveConfirmArr(key: number | string): void {
    if (!this.confirmArr.includes(String(key))) this.buf += `${key}-`;
  }

  save(type: number, resType = 1): void {
    this.accepted.add(`${resType}.${type}`);
  }

  needShowConfirm(type: number, resType = 1): boolean {
    return !this.accepted.has(`${resType}.${type}`);
  }

  /** The server's text has come. */
  updateStr(text: string): void {
    this.buf = text ?? '';
    if (text !== undefined) Common.evtMgr.dispatch(ModuleEvent.onquerybloodbox, this.confirmArr);
  }

  // ---- Animations

  updateSkipAnimStr(text: string): void {
    this.skipAnimBuff = text ?? '';
  }

  private get skipped(): string[] {
    return this.skipAnimBuff.split('-').filter(Boolean);
  }

  hasSkipAnimTag(functionId: number | string): boolean {
    return this.skipped.includes(String(functionId));
  }

  addSkipAnimTag(functionId: number | string): void {
    if (!this.hasSkipAnimTag(functionId)) this.saveSkipped([...this.skipped, String(functionId)]);
  }

  deleteSkipAnimTag(functionId: number | string): void {
    if (this.hasSkipAnimTag(functionId)) this.saveSkipped(this.skipped.filter((id) => id !== String(functionId)));
  }

  private saveSkipped(ids: readonly string[]): void {
    this.skipAnimBuff = ids.join('-');
    Game.commander.utilCommon.saveSkipAnim(this.skipAnimBuff);
  }
}
