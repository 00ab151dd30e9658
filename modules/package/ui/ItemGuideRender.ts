/*
 * Draws one way of getting an item as a picture button and, on a press, takes the player there.
 * Drawing empties the button and asks for the picture by the way's id; the button is filled once
 * the texture is handed over. A press leads through _goto to go, which turns away ways that cannot
 * be followed now, then tries a hunt, fitting mall goods and last a window by function number. Its
 * result decides whether _goto closes the guide.
 */
import { Common } from '#game/Common';
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { DialogUtils } from '#game/module/DialogUtils';
import type { HubOpening } from '#game/module/hub';
import { followSource, isHunt, isSourceOfToday, type Source } from '#game/module/sources';
import { goodsForWhoLacks, mallShopOf } from '#game/shop/UnrushInfo';
import type { Picture } from '#engine/Picture';
import { ItemGuideRenderUI } from '#layouts/itemguide/ItemGuideRenderUI';

/**
 * Compared with the way's id, not with the function number in its jointype.
 */
const RECHARGE = 8;

interface GuideWay {
  way: Source;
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
    // Until its picture has come, the cell shows none, not that of the way before.
    this.__btn.skin = '';
    this.setIconSkin(this.dataSource.way.id);
  }

  /**
   * At 72 by 216 the height exceeds 144, so three states are set; at 72 by 144 it is still one.
   */
  override updateIconTxture(texture: Picture): void {
    // Some pictures hold a button's three states, one below the other.
    this.__btn.stateNum = texture.height > 2 * texture.width ? 3 : 1;
    this.__btn.skin = texture.url;
  }

  private _goto(): void {
    const { way, typeId } = this.dataSource;
    if (way.id === RECHARGE) Logics.commonLogic.toOpenRechargeDialog();
    else if (go(way, typeId)) Common.dlgMgr.getDialogByName('package', 'ItemGuideDialog')?.close();
  }
}

/** Opens a way; false where nothing happened and the player may choose another. */
function go(way: Source, typeId: number): boolean {
  const tell = (text: string): void => Logics.messageLogic.showSystemTips(text);
  if (!way.jointype) {
    tell(StringTable.OPENDIALOG_WHEN_FUNCTION_UNDEVELOPED);
    return false;
  }
  // Asked before the hunt, so that a hunt too is followed only while it counts as a source.
  if (!isSourceOfToday(way)) {
    tell(StringTable.ACTIVITY_NOT_OPEN);
    return false;
  }
  if (isHunt(way)) {
    followSource(way);
    return true;
  }
  // The first number is the function, the rest its parameters: "12|3" gives fun 12 and [3], a
  // plain 12 gives no parameters.
  const [fun, ...parameters] = String(way.jointype).split('|').map(Number);
  const open = (parameter: unknown): void => void DialogUtils.show(fun, parameter);
  const isMall = fun === Fun.SHOP && Logics.distributeLogic.isFunctionOpen(fun);
  // Comes before the parameters: goods found for the item open at once, whatever tab the way
  // names.
  const wanted = isMall ? goodsForWhoLacks(typeId) : undefined;
  if (wanted) {
    Logics.shopLogic.open(wanted);
    return true;
  }
  if (parameters.length > 1) open(parameters);
  else if (parameters.length === 1) {
    // The parameter is an offset from YBSHOP, 0 being YBSHOP itself. Only the shop has its tab
    // checked; the window is still given the bare offset.
    const tab = Fun.YBSHOP + parameters[0];
    if (fun === Fun.SHOP && !Logics.distributeLogic.isFunctionOpen(tab))
      tell(functionTable.row(tab)?.error || StringTable.OPENDIALOG_WHEN_FUNCTION_UNDEVELOPED);
    else open(parameters[0]);
  } else if (fun === Fun.EQUIP_SYNTHESIS) open(typeId);
  else if (fun === Fun.MOZUNDIVINATION) {
    if (Logics.itemLogic.mozunDivinationIsOpenTime()) open(0);
    else tell(StringTable.ACTIVITY_NOT_OPEN);
  } else if (isMall) open({ page: Fun.YBSHOP + mallShopOf(typeId), data: typeId } satisfies HubOpening);
  else if (fun === Fun.SPECIALGIFTBAG || fun === Fun.SHANHAISHOP) open(undefined);
  else if (fun === Fun.BWTREASURE) {
    if (DialogUtils.xunHunActIsOpen(fun)) open(0);
    else tell(StringTable.activityNotOpen);
  } else if (Logics.distributeLogic.isFunctionOpen(fun, 'tell')) open(0);
  else return false;
  return true;
}
