import { ActivitiesStringTable } from '#game/activity/ActivitiesStringTable';
import { actHub } from '#game/activity/actHub';
import { claim } from '#game/activity/claim';
import type { Line } from '#game/activity/contentTypes';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { showLook } from '#game/ui/buttonLooks';
import { showRewards } from '#game/ui/cell/showRewards';
import { StringUtils } from '#game/utils/StringUtils';
import { BodhiActPanelUI } from '#layouts/bodhiactdlg/BodhiActPanelUI';
import { BodhiActRenderUI } from '#layouts/bodhiactdlg/BodhiActRenderUI';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

const { ROW } = ActivitiesStringTable;
/** One row of things stands in the middle of the room for two. */
const ITEMS = { two: 170, one: 206 };

/** Awakening items for real money, for a time. */
export class BodhiActDialog extends ActHubDialogUI {
  override readonly hub = actHub('PUTIJUEXINGBUY');
}

/** A pack; its record is a line, with its place on the page. */
export class BodhiActRender extends BodhiActRenderUI<Line & { picture: number }> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => {
      const { money, ...part } = this.dataSource.parts[0];
      // One free cell is enough. The order is called after what awakens.
      claim({ ...part, money: money && { ...money, label: itemTypes.row(part.items[1]?.item)?.name ?? money.label }, cells: 1 });
    });
  }

  override draw(): void {
    super.draw();
    const { words, note = '', picture, parts: [part] } = this.dataSource;
    this.__imgbg.skin = `bodhiactdlg/img_ptjx_nrd${picture}.png`;
    this.__name.innerHTML = words;
    this.__left.text = note;
    this.__items.y = part.items.length > 2 ? ITEMS.two : ITEMS.one;
    // What awakens is no gear, and betters it all the same.
    showRewards(this.__items, part.items, 0, (item) => Logics.itemLogic.checkIsBatter(item));
    const isGone = part.isGone === true;
    this.__btn.visible = !isGone;
    this.__imgOver.visible = isGone;
    showLook(this.__btn, part.money ? 'jade' : 'gold');
    this.__btn.label = part.money ? StringUtils.format(ROW.money, part.money.amount) : ROW.claim;
  }
}

/** All packs at once. */
export class BodhiActPanel extends BodhiActPanelUI {
  private readonly packs = this.__tabList.of(BodhiActRender);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.packs.release());
  }

  override updateAll(): void {
    this.keepDrawn(() => { this.packs.array = this.data.rewards().map((row) => ({ ...row.line(), words: row.name, picture: row.id % 10 })); });
  }
}
