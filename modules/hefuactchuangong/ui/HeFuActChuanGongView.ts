/*
 * Shows both kinds of transfer side by side and leads the player to a partner. `fill` draws
 * counts, prizes and marks from `module`, while `showWay` sets the labels of the buttons by where
 * the player stands. A press opens the list of partners for that kind if he is in the square, and
 * otherwise asks to be taken there.
 */
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import type { Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { showLook } from '#game/ui/buttonLooks';
import { showRewards } from '#game/ui/cell/showRewards';
import { StringUtils } from '#game/utils/StringUtils';
import { HeFuActChuanGongViewUI } from '#layouts/hefuactchuangong/HeFuActChuanGongViewUI';
import { names, page } from '../HeFuActChuanGongStringTable';
import { module } from '../HeFuActChuanGongModule';
import { CENTER, Kind, MOST } from '../transfer';

const { format } = StringUtils;
const PLACE_MS = 1000;

/** Both kinds of transfers: how many are left, what each brings alone and together, and the way to a partner. */
export class HeFuActChuanGongView extends HeFuActChuanGongViewUI {
  /**
   * Initialisers run right after the base constructor, so the named parts of the layout must exist
   * by then.
   */
  private readonly kinds = [
    { kind: Kind.exp, name: this.__name1, left: this.__left1, alone: this.__alone1, together: this.__together1, go: this.__btn1, dot: this.__dot1 },
    { kind: Kind.cultivation, name: this.__name2, left: this.__left2, alone: this.__alone2, together: this.__together2, go: this.__btn2, dot: this.__dot2 },
  ];

  protected override onEnable(): void {
    super.onEnable();
    for (const { kind, go } of this.kinds) this.onClick(go, () => this.press(kind));
    // The player may walk in or out while the page is open, so the labels are looked at again
    // every second.
    this.every(PLACE_MS, this.showWay);
  }

  override updateAll(): void {
    this.keepDrawn(this.fill);
  }

  private get isThere(): boolean { return module.checkPlayerInArea(Game.player.id); }

  private press(kind: number): void {
    // The place is asked for anew at the press, so a label up to a second old cannot lead the
    // wrong way.
    if (this.isThere) Common.dlgMgr.openByName('hefuactchuangong', 'HeFuActChuanGongListDialog', kind);
    else Logics.mapLogic.requestTransfer(MapIdConst.MAINCITY_MAPID, CENTER.column, CENTER.row);
  }

  private showWay(): void {
    const { isThere } = this;
    for (const { go } of this.kinds) go.label = isThere ? page.choose : page.go;
  }

  private fill(): void {
    // Both lead to the same place: the first that is still to be had today is the one to press.
    const next = this.kinds.find(({ kind }) => module.refusal(kind) === undefined);
    // With experience refused and cultivation free, `next` is cultivation: its button is gold and
    // has the dot, the other is quiet. With both free both have dots, but experience alone is
    // gold; with both refused neither has either.
    for (const { kind, name, left, alone, together, go, dot } of this.kinds) {
      name.text = names[kind];
      left.innerHTML = format(page.left, module.leftOf(kind), MOST);
      showFirst(alone, module.getAwardByType(kind));
      showFirst(together, module.getAwardByType(kind, true));
      dot.visible = module.refusal(kind) === undefined;
      showLook(go, kind === next?.kind ? 'gold' : 'quiet');
    }
    this.__help.text = format(page.help, Logics.commonLogic.chuangong_num);
    showRewards(this.__listAward, module.getAwardByType(Kind.help));
    this.showWay();
  }
}

/**
 * Takes the first prize of the list; when the list is empty the cell is left as it was.
 */
function showFirst(cell: ItemIconRender, [prize]: readonly Reward[]): void {
  if (prize) cell.showItem(Item.fromTypeId(prize.item, prize.num));
}
