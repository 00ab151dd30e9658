/*
 * Shows packs of privileges for sale: the dialog chooses the tabs, the panel lists the packs of
 * one tab, and each entry draws its pack and claims it when the button is pressed. Whether a pack
 * is gone comes from `checkHasGain()` throughout; the place where the list begins, the button and
 * the mark of a sold pack all follow it.
 */
import { actHub } from '#game/activity/actHub';
import type { CommonActivityRewardData } from '#game/activity/CommonActivityRewardData';
import { StringTable } from '#game/data/StringTable';
import { Item } from '#game/items/Item';
import { isBetterPiece, showCentered } from '#game/ui/cell/showRewards';
import { StringUtils } from '#game/utils/StringUtils';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';
import { ValdprivilegePanelUI } from '#layouts/valdprivilege/ValdprivilegePanelUI';
import { ValdPrivilegeRenderUI } from '#layouts/valdprivilege/ValdPrivilegeRenderUI';
import { arePacks, packsOf } from '../contents';
import { valdprivilegeModule } from '../ValdprivilegeModule';

/** Packs of privileges: a tab for each kind that is offered today. */
export class ValdprivilegeDialog extends ActHubDialogUI {
  override readonly hub = actHub('VALDORPRIVILEGE', {
    tabs(running) {
      // Kinds become activity ids here, because the running activities are known by those.
      // Activities outside the range of packs pass the filter untouched.
      const offered = valdprivilegeModule.tabResultOpen().map(({ index }) => packsOf(index));
      return running.filter(({ id }) => !arePacks(id) || offered.includes(id));
    },
  });
}

/** The middle of a pack. */
const MIDDLE = 153;

export class ValdprivilegePanel extends ValdprivilegePanelUI {
  private readonly packs = this.__list.of<CommonActivityRewardData>(ValdPrivilegeRender);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.packs.release());
  }

  override updateAll(): void {
    // The list gets an array of its own, apart from the one that the activity hands out.
    this.packs.array = [...this.data.rewards()];
    this.packs.scrollTo(firstInView(this.packs.array.map((row) => row.checkHasGain())));
  }
}

/** Begins where something is left to buy; of each pack it hears whether it is gone. */
export function firstInView(packs: readonly boolean[]): number {
  // Packs bought as yes, yes, no begin at index 2. With all four gone it is 4 − 2 = 2, so the last
  // two are in view; one pack or none gives 0.
  const next = packs.indexOf(false);
  return next < 0 ? Math.max(0, packs.length - 2) : next;
}

/** Frame and colour of the name, for two packs each; all further ones have the last. */
const looks = [
  ['valdprivilege/img_vltq_lbdk1.png', '#FF6600'],
  ['valdprivilege/img_vltq_lbdk2.png', '#FFff00'],
  ['valdprivilege/img_vltq_lbdk3.png', '#fa417e'],
] as const;

class ValdPrivilegeRender extends ValdPrivilegeRenderUI<CommonActivityRewardData> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn2, () => this.dataSource.claim());
  }

  override draw(): void {
    super.draw();
    const row = this.dataSource;
    const { index, stamp, condition } = row;
    const [best, ...others] = row.getItems();
    // What he has from elsewhere is not for sale either.
    const isLeft = !row.checkHasGain();
    // Packs 1 and 2 have the first look, 3 and 4 the second; pack 7 would come to 4, which is held
    // down to 3, the last. The index has to begin at 1, as 0 would find no look.
    const [frame, colour] = looks[Math.min(Math.ceil(index / 2), looks.length) - 1];
    this.__disconut.visible = Number(stamp) > 0;
    // The picture's name is made of the stamp, so without one the old picture stays, hidden by the
    // line before.
    if (Number(stamp)) this.__disconut.skin = `valdprivilege/img_ggjb_z${stamp}.png`;
    this.__bgskin.skin = frame;
    this.__lblNum.color = colour;
    this.__lblNum.text = Item.fromTypeId(best?.item ?? 0).name;
    this.__btn2.visible = isLeft;
    this.__btn2.label = StringUtils.format(StringTable.buyFor, Number(condition) || 0);
    this.__over.visible = !isLeft;
    this.__warning.visible = row.checkCanGain();
    const thing = best && Item.fromTypeId(best.item, best.num);
    // A pack without items has no best thing, and then no tag is asked for either.
    this.__best.showItem(thing, { isShowUpTag: thing !== undefined && isBetterPiece(thing) });
    showCentered(this.__list, others, MIDDLE);
  }
}
