/*
 * Shows the seven gifts as a row of cards with the chosen one in full below, and counts down to
 * the end. The list holds one entry per table row up to the last day, and its selected index is
 * the sole record of the choice. fill draws the chosen day from that, while the cards ask the
 * module for themselves whether they wait or are taken.
 */
import { Common } from '#game/Common';
import { Item } from '#game/items/Item';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { isBetterPiece, showRewards } from '#game/ui/cell/showRewards';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { SevenDayLuxGiftRenderUI } from '#layouts/sevendayluxgiftui/SevenDayLuxGiftRenderUI';
import { SevenDayLuxGiftViewUI } from '#layouts/sevendayluxgiftui/SevenDayLuxGiftViewUI';
import { giftOf, type GiftRow, giftRows, LAST_DAY } from '../gifts';
import { module } from '../SevenDayLuxGiftModule';
import { SevenDayLuxGiftStringTable as T } from '../SevenDayLuxGiftStringTable';

const { format } = StringUtils;
/** The days whose gifts stand out: a gold thread runs round them. */
const BEST: readonly number[] = [2, 7];

interface Day {
  id: number;
  data: Pick<GiftRow, 'showitem' | 'items'>;
}

/** The gifts of the first seven days. Begins at the first that waits. */
export class SevenDayLuxGiftView extends SevenDayLuxGiftViewUI {
  private readonly days = this.__list.of(SevenDayLuxGiftRender, 'selectable');

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.days.release());
    // Set before chooseAnew below, so that the first choice already finds a handler.
    this.days.selectHandler = () => this.keepDrawn(this.fill);
    this.days.array = giftRows.rows().filter(({ id }) => id <= LAST_DAY).map((data) => ({ id: data.id, data }));
    const waiting = this.days.array.findIndex(({ id }) => module.checkCanGain(id));
    // Without a waiting gift it begins at today's card, at most the last: day 9 gives min(9, 7) -
    // 1 = 6. This counts on the rows standing in the order of their days.
    this.days.chooseAnew(waiting >= 0 ? waiting : Math.min(Common.timMgr.openServerDay, LAST_DAY) - 1);
    this.onClick(this.__btn, () => module.toGetAward(this.day?.id ?? 0));
    this.keepDrawn(this.fill);
    this.every(1000, () => {
      const left = Logics.commonLogic.sevenDayLuxActEndTime - Common.timMgr.serverTime;
      this.__time.text = left > 0 ? format(T.left, TimeUtils.timeSecTostring(Math.floor(left / 1000))) : '';
    });
  }

  /**
   * Undefined where the selected index has no entry, which fill and the button both allow for.
   */
  private get day(): Day | undefined {
    return this.days.array[this.days.selectedIndex];
  }

  private fill(): void {
    const { day } = this;
    // Comes before the early return, so the cards are renewed even if no day is chosen.
    this.days.refresh();
    if (!day) return;
    const { id, data } = day;
    const [canGain, hasGain] = [module.checkCanGain(id), module.checkHasGain(id)];
    this.__title.text = `Quà Ngày ${id}`;
    showRewards(this.__listAward, giftOf(data));
    // A gift that can neither be had nor was taken belongs to a day still to come, and only then
    // is that day named.
    this.__desc.text = canGain || hasGain ? '' : format(T.logInOnDay, id);
    this.__btn.visible = this.__bubble.visible = canGain;
    this.__over.visible = hasGain;
  }
}

export class SevenDayLuxGiftRender extends SevenDayLuxGiftRenderUI<Day> {
  override draw(): void {
    super.draw();
    const { id, data } = this.dataSource;
    // The card pictures the first item of its own text, while the page below lists the whole gift
    // from giftOf.
    const [first] = rewardsOf(data.showitem);
    this.__imgbg.visible = BEST.includes(id);
    this.__imgday.skin = `sevendayluxgift/img_title_${id}.png`;
    // Compares the very objects: the list's entries are the ones its cards draw, so no ids are
    // needed. A card without an owner is never marked.
    this.__imgselect.visible = (this.owner as { selectedItem?: Day } | null)?.selectedItem === this.dataSource;
    this.__warn.visible = module.checkCanGain(id);
    this.__imghasget.visible = module.checkHasGain(id);
    const item = first && Item.fromTypeId(first.item);
    // A card whose text gives no item keeps the rest of its drawing and skips the picture.
    if (item) this.__item.showItem(item, { isShowUpTag: isBetterPiece(item), notClickTips: true });
  }
}
