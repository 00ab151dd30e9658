/*
 * Shows the latest great drop and closes itself after a countdown. The module stores the drop in
 * lastDrop before it opens this view, and the view reads it from there. If another drop comes
 * while it is shown, the module sends an event instead of opening it again, and the same view is
 * filled anew.
 */
import { stage } from '#engine/Stage';
import { monstertype } from '#game/actors/actorTables';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { placeReminder } from '#game/mainscreen/placeReminder';
import { isTall } from '#game/mainscreen/screenSpace';
import { mapTable } from '#game/map/mapTables';
import { StringUtils } from '#game/utils/StringUtils';
import { BigDropTipViewUI } from '#layouts/wildboss/BigDropTipViewUI';
import { WildBossEName, wildBossModule as module } from '../WildBossModule';
import { WildBossStringTable as T } from '../WildBossStringTable';

const STAYS_S = 100;
const SMALL = 0.85;

/** Somebody has won something great from a boss of the field. */
export class BigDropTipView extends BigDropTipViewUI {
  constructor() {
    super();
    placeReminder(this, -1);
  }

  protected override onEnable(): void {
    super.onEnable();
    Game.isTipsShow = true;
    // The flag lives on Game and outlasts the view, so it has to be taken back however the view
    // goes away.
    this.whileShown(() => (Game.isTipsShow = false));
    if (stage.onMobile || !isTall()) this.scaleX = this.scaleY = SMALL;
    this.onClick(this.__closeBtn, () => this.removeSelf());
    // Ticked means no more tips: the module still stores later drops but no longer opens the view.
    this.onClick(this.__checkTips, () => (module.isShowBigDropTipView = !this.__checkTips.selected));
    this.listen(WildBossEName.drop, this.fill);
    this.fill();
  }

  private fill(): void {
    const { lastDrop } = module;
    if (!lastDrop) return;
    const [map, monster] = [mapTable.row(lastDrop.mapId), monstertype.row(lastDrop.monsterType)];
    const item = Item.fromTypeId(lastDrop.item);
    this.__labWho.text = StringUtils.format(T.dropOf, lastDrop.name);
    // If either table lacks its row the line is emptied, so that the place of an earlier drop does
    // not stay.
    this.__labWhere.text = map && monster ? StringUtils.format(T.dropAt, map.name, monster.name) : '';
    this.__item.showItem(item);
    this.__labItem.text = item.name;
    this.countSeen(STAYS_S, (left) => {
      this.__labTime.text = StringUtils.format(T.closes, left);
      if (!left) this.removeSelf();
    });
  }
}
