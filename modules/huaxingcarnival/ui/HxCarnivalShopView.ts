import { carnivalTurns } from '#game/activity/carnival';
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
/** This one shows what belongs to the carnival's turn. */
const OF_TURN = 288;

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

  /** "kind-look-…-item": the item tells name and power. */
  private showLook(): void {
    const { id, fun, model } = this.data;
    const [kind, look, ...more] = ((id === OF_TURN ? carnivalTurns.row(Logics.commonLogic.hxkh_turn)?.model4 : model) ?? '').split('-');
    const item = Item.fromTypeId(Number(more.at(-1)) || 0);
    const power = fun === GameFunNumber.HXCARNIVAL && look ? (item.typeData?.combateff ?? 0) : 0;
    this.__name.text = item.name ?? '';
    showPower(this.__fightPower, power, this.__imgFightPower);
    this.showcase?.keep(look ? { code: Number(kind), id: look } : undefined);
  }
}
