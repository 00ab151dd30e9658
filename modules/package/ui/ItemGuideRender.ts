import { Common } from '#game/Common';
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { maybeText, num, table } from '#game/data/table';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { DialogUtils } from '#game/module/DialogUtils';
import type { Picture } from '#engine/Picture';
import { ItemGuideRenderUI } from '#layouts/itemguide/ItemGuideRenderUI';

/** Ways to items: the function that leads there with its parameters, and the days of the server on which it is open. */
const ways = table('consumerguideresource', { id: num, jointype: maybeText, openday: maybeText });
const RECHARGE = 8;

export interface GuideWay {
  way: number;
  /** The item that is looked for. */
  typeId: number;
}

/** One way to an item: a press opens it. */
export class ItemGuideRender extends ItemGuideRenderUI<GuideWay> {
  override _type = 'guideicon';

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, this._goto);
  }

  override draw(): void {
    super.draw();
    const { way } = this.dataSource;
    if (ways.row(way)) this.setIconSkin(way);
  }

  override updateIconTxture(texture: Picture): void {
    // Some pictures hold a button's three states, one below the other.
    this.__btn.stateNum = texture.height > 2 * texture.width ? 3 : 1;
    this.__btn.skin = texture.url;
  }

  private _goto(): void {
    const { way, typeId } = this.dataSource;
    if (way === RECHARGE) Logics.commonLogic.toOpenRechargeDialog();
    else if (go(way, typeId)) Common.dlgMgr.getDialogByName('package', 'ItemGuideDialog')?.close();
  }
}

/** Opens a way; false where nothing happened and the player may choose another. */
function go(way: number, typeId: number): boolean {
  const row = ways.row(way);
  const tell = (text: string): void => Logics.messageLogic.showSystemTips(text);
  if (!row?.jointype) {
    tell(StringTable.OPENDIALOG_WHEN_FUNCTION_UNDEVELOPED);
    return false;
  }
  if (!isOpenOn(Common.timMgr.openServerDay, row.openday ?? '')) {
    tell(StringTable.ACTIVITY_NOT_OPEN);
    return false;
  }
  const [fun, ...parameters] = String(row.jointype).split('|').map(Number);
  const open = (parameter: unknown): void => void DialogUtils.openDialogBySystmeId(fun, parameter, false);
  if (parameters.length > 1) open(parameters);
  else if (parameters.length === 1) {
    const tab = Fun.YBSHOP + parameters[0];
    if (fun === Fun.SHOP && !Logics.distributeLogic.isFunctionOpen(tab)) tell(functionTable.row(tab)?.error || StringTable.OPENDIALOG_WHEN_FUNCTION_UNDEVELOPED);
    else open(parameters[0]);
  } else if (fun === Fun.EQUIP_SYNTHESIS) open(typeId);
  else if (fun === Fun.MOZUNDIVINATION) {
    if (Logics.itemLogic.mozunDivinationIsOpenTime()) open(0);
    else tell(StringTable.ACTIVITY_NOT_OPEN);
  } else if (fun === Fun.SPECIALGIFTBAG || fun === Fun.SHANHAISHOP) open(undefined);
  else if (fun === Fun.BWTREASURE) {
    if (DialogUtils.xunHunActIsOpen(fun)) open(0);
    else tell(StringTable.OTHERSTRING[5]);
  } else if (Logics.distributeLogic.isFunctionOpen(fun, true)) open(0);
  else return false;
  return true;
}

/** "3-10": after the third day up to the tenth. "1-7|15-30": up to the seventh, and after the fifteenth. */
export function isOpenOn(day: number, range: string): boolean {
  if (!range) return true;
  const [[from, to], second] = range.split('|').map((part) => part.split('-').map(Number));
  return second ? day <= to || day > second[0] : day > from && day <= to;
}
