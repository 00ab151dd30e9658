/*
 * Draws one pen of the corral and offers what the player may do with it. An empty pen shows a
 * button, a filled one the beast, its owner and what it earns. The button and the menu's replace
 * entry both end in choose, which tells why a beast cannot be placed or opens the list of beasts.
 */
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { iconOf } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import type { PackAction } from '#game/items/packActions';
import type { CellMenu } from '#game/ui/CellMenu';
import { showIcon } from '#game/ui/showIcon';
import { XianMengCorralRenderUI } from '#layouts/xianmengcorral/XianMengCorralRenderUI';
import { xmCorralModule as corral } from '../XmCorralModule';
import type { CorralPen } from '../XmCorralRecords';
import { XmCorralStringTable as T } from '../XmCorralStringTable';

/** A pen, and the menu of the window. */
export interface CorralPlace {
  /**
   * The pen's position, counted from 1, which is sent on when a beast is chosen.
   */
  number: number;
  pen: CorralPen | undefined;
  menu: CellMenu;
  /** The beast stands there itself, and needs no picture. */
  isSeen?: boolean;
}

export class XianMengCorralRender extends XianMengCorralRenderUI<CorralPlace> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, this.choose);
    this.onClick(this.__item, () => this.dataSource.menu.open(this.__item, () => this.actions()));
  }

  override draw(): void {
    super.draw();
    const { pen, isSeen } = this.dataSource;
    const item = pen && Item.fromTypeId(pen.itemTypeId);
    // An owner who is not in the guild's member list, or a pen without one, gives an empty name.
    const owner = pen?.playerId === Game.player.id ? T.mine : (Logics.commonLogic.xianmengMember[pen?.playerId ?? 0]?.name ?? '');
    this.__item.visible = pen !== undefined;
    // Its tip would cover the menu.
    this.__item.showItem(item, { notClickTips: this.actions().length > 0 });
    this.__imgBeast.visible = item !== undefined && !isSeen;
    showIcon(this.__imgBeast, 'item', item ? iconOf(item.itemTypeId) : 0);
    this.__txtName.text = owner;
    this.__txtPoints.text = item ? `+${corral.computePoint(item)}${T.perMinute}` : '';
    this.__btn.visible = !pen;
    this.__tisp.visible = !pen && corral.callsFor(pen);
  }

  /** The own beast can be changed or taken back, that of another one driven out by a stronger one. */
  private actions(): PackAction[] {
    const { pen } = this.dataSource;
    if (!pen) return [];
    // Shared by the own pen and that of another; both demand that checkMyEquip finds a fitting
    // beast.
    const replace = { name: T.replace, run: () => this.choose() };
    if (pen.playerId === Game.player.id) return [...(corral.checkMyEquip(pen) ? [replace] : []), { name: T.withdraw, run: () => corral.proxy.toRemove() }];
    // Whoever already has a beast in a pen cannot drive out another one.
    return !corral.corralEquip && corral.checkMyEquip(pen) ? [replace] : [];
  }

  private choose(): void {
    const { number, pen } = this.dataSource;
    // The first reason that applies is the one told. A beast already placed bars only empty pens,
    // since the own pen may still get another beast.
    if (corral.corralEquip && !pen) Logics.messageLogic.showSystemTips(T.oneKerunEach);
    else if (!corral.checkMyEquip(pen)) Logics.messageLogic.showSystemTips(T.noKerun);
    else if (!corral.isOpen) Logics.messageLogic.showSystemTips(T.penHours);
    else Common.dlgMgr.openByName('xianmengcorral', 'XmCorralListDialog', { number, pen });
  }
}
