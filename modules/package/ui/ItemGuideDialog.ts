import { assign } from '#engine/assign';
import type { Dialog } from '#engine/Dialog';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { sourcesOf } from '#game/module/sources';
import { ModuleEvent } from '#game/ModuleEvent';
import { SisterEvent } from '#game/ui/SisterEvent';
import { MessageUtils } from '#game/utils/MessageUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ItemGuideDialogUI } from '#layouts/itemguide/ItemGuideDialogUI';
import { ItemGuideRender } from './ItemGuideRender';

const STAYS_S = 5;
const IN_A_ROW = 5;
/** How wide one of them is. */
const WAY = 72;

/** Where an item, given as its type, can be had. It goes by itself, or with the next press anywhere. */
export class ItemGuideDialog extends ItemGuideDialogUI<number | undefined> {
  override _closeOther = false;
  private readonly ways = this.__list.of(ItemGuideRender);

  protected override onEnable(): void {
    super.onEnable();
    this.fill();
    this.hear(stage, Events.click, () => { if (this._onOpened) this.close(); });
    // What sells may have been on its way still.
    this.listen(ModuleEvent.opendlg, (dialog) => {
      if (dialog !== this.maskPartner) return;
      this.center();
      // With its flight it takes its own place once more.
      this.hear(dialog, SisterEvent.SisterOpened, this.center);
      this.showDialog();
    });
  }

  /** Where something is being bought: the guide stands beside that, and leaves it within reach. */
  override get maskPartner(): Dialog | null {
    const shop = Common.dlgMgr.getDialogByName('common', 'ShopBuyDialog');
    return shop?.isPopup ? shop : null;
  }

  override center(): void {
    super.center();
    const shop = this.maskPartner;
    if (!shop) return;
    const [own, its] = [this, shop].map(({ width, lastingScale }) => Math.ceil(width * lastingScale));
    this.x = Math.min(this.x + Math.ceil((own + its) / 2), Game.scaleWidth - own);
    // On a phone that makes room.
    shop.x = Math.max(0, Math.min(shop.x, this.x - its));
  }

  reOpen(): void {
    this.fill();
  }

  private fill(): void {
    const typeId = Number(this.data) || 0;
    const item = Item.fromTypeId(typeId);
    this.__icon.showItem(item);
    this.__txtName.innerHTML = Logics.itemLogic.colorString(item.name, item.color);
    const { ways } = this;
    ways.array = sourcesOf(typeId).map((way) => ({ way, typeId }));
    // Of some only their own words tell where they come from.
    this.__txtNone.visible = !ways.length;
    this.__txtNone.innerHTML = MessageUtils.formatString(item.desc);
    // A press anywhere closes it: all of them are in view, however many.
    const inRow = Math.min(IN_A_ROW, ways.length);
    const scale = inRow / ways.length || 1;
    const row = inRow * (WAY + ways.spaceX) - ways.spaceX;
    assign(ways, { x: Math.round((this.width - row) / 2), repeatX: ways.length, scaleX: scale, scaleY: scale });
    this.countSeen(STAYS_S, (left) => {
      this.__txtTime.text = StringUtils.format(StringTable.AUTO_CLOSE_IN_SECONDS, left);
      if (!left) this.close();
    });
  }
}
