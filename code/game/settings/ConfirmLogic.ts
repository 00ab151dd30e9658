import { notBuilt } from '#core/notBuilt';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { TimeUtils } from '#game/utils/TimeUtils';
import { WorldEvent } from '#game/WorldEvent';

/** The hour of the server's day at which all questions are asked again. */
const FORGET_HOUR = 5;

/** Which questions the player does not want to be asked again today. */
export class ConfirmLogic extends LogicBase {
  override interesting = WorldEvent.loginOk + WorldEvent.timeHoursChange;

  /** Keys each followed by "-", as the server keeps them. */
  buf = '';
  /** Switched off for this run only, by kind of resource: 1 ordinary, 2 KNB. */
  private readonly accepted = new Set<string>();

  /** The keys as texts. What stands after the last "-" is no key. */
  get confirmArr(): string[] {
    return this.buf.split('-').filter(Boolean);
  }

  override loginOk(): void {
    super.loginOk();
    Logics.sysClientControlLogic.query(ClientControlActionEnum.TYPE_SHOWWINDOWS);
  }

  override timeHoursChange(): void {
    super.timeHoursChange();
    if (TimeUtils.timesToZone().hour !== FORGET_HOUR || !this.buf) return;
    this.buf = '';
    Logics.sysClientControlLogic.save(ClientControlActionEnum.TYPE_SHOWWINDOWS, '');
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
  }

  updateSkipAnimStr(_text: string): void {
    notBuilt('confirmLogic.updateSkipAnimStr');
  }
}
