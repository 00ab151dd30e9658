/*
 * Shows the goods of an exchange beside the look that the event is about. On enabling, it makes
 * the showcase and arranges for it to be cleared; each update shows the list and keeps showLook
 * drawn. That method takes the look and its item from the event's data and the shared turn: the
 * item gives the name and power, the look goes to the showcase.
 */
import { shownLook } from '#game/activity/carnival';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Item } from '#game/items/Item';
import { Showcase } from '#game/looks/Showcase';
import { Logics } from '#game/Logics';
import { showPower } from '#game/looks/ui/lookParts';
import { ListBeside } from '#game/ui/ListBeside';
import { hxCarnivalShopViewUI } from '#layouts/huaxingcarnival/hxCarnivalShopViewUI';

const FIGURE = { x: 150, y: 290, size: 1.1 };
/** Wide beasts stand in it whole. */
const ROOM = { width: 276, height: 320 };

/** The exchange of an event, beside the look that is its subject. */
export class HxCarnivalShopView extends hxCarnivalShopViewUI {
  private readonly goods = new ListBeside(this, { x: 312, y: 0, width: 678, height: 580 });
  private showcase: Showcase | undefined;

  protected override onEnable(): void {
    this.showcase = Showcase.on(this, this.scene3D, FIGURE);
    this.showcase.room = ROOM;
    this.whileShown(() => this.showcase?.clear());
    this.__fightPower.align = 'center';
    super.onEnable();
  }

  override updateAll(): void {
    this.goods.show();
    this.keepDrawn(this.showLook);
  }

  private showLook(): void {
    const { look, item: typeId } = shownLook(this.data, Logics.commonLogic.hxkh_turn);
    const item = Item.fromTypeId(typeId);
    // Power is told only for the carnival itself and only when there is a look. Otherwise it is 0,
    // as it is for an item without a combateff.
    const power = this.data.fun === GameFunNumber.HXCARNIVAL && look ? (item.typeData?.combateff ?? 0) : 0;
    this.__name.text = item.name ?? '';
    showPower(this.__fightPower, power, this.__imgFightPower);
    // The showcase exists only once onEnable has run, so a draw before that skips the figure.
    this.showcase?.keep(look);
  }
}
