/*
 * Asks whether the guild shall merge, and shows the merge prize both as a window and as a page.
 * Both kinds of screen read their state from guild.merging: the merge dialog refills itself on
 * refresh, the prize screens on XianmengMergePrizeChange. The prize screens share one class body
 * laid over two layouts, and a countdown runs beside it each second. Clicks pass the request on to
 * guild.merging and change nothing on the screen themselves.
 */
import type { Button } from '#engine/Button';
import type { EngineViewBase } from '#engine/EngineViewBase';
import type { Sprite } from '#engine/Sprite';
import { ActivitiesStringTable } from '#game/activity/ActivitiesStringTable';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { confirm } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { centerItems } from '#game/ui/centerItems';
import { showRewards } from '#game/ui/cell/showRewards';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { ItemList } from '#game/ui/ItemList';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { XianmengMergeGangDialogUI } from '#layouts/xianmengui/XianmengMergeGangDialogUI';
import { XianmengMergePrizeDialogUI } from '#layouts/xianmengui/XianmengMergePrizeDialogUI';
import { XianmengMergePrizeViewUI } from '#layouts/xianmengui/XianmengMergePrizeViewUI';
import { XianmengEName } from '../XianmengEName';
import { xianMengModule as guild } from '../XianMengModule';
import { XianmengStringTable as T } from '../XianmengStringTable';

const { merging } = guild;
const { format } = StringUtils;

export class XianmengMergeGangDialog extends XianmengMergeGangDialogUI {
  override _closeOther = false;
  override _dragEnable = false;

  protected override onEnable(): void {
    super.onEnable();
    this.listen(XianmengEName.refresh, this.fill);
    // Both names are read at the click, so the question tells what is known by then. Merging and
    // closing wait in the callback for the answer.
    this.onClick(this.__okBtn, () => confirm(format(T.mergeQuestion, this.own, this.best), () => {
      merging.setMergeGang();
      this.close();
    }));
    this.fill();
  }

  private get own(): string { return guild.myMemberInfo?.name ?? ''; }
  /** Guilds are told of one by one. */
  private get best(): string { return guild.xianMengList.find(({ id }) => id === merging.highestFight)?.name ?? ''; }

  /**
   * Runs on opening and again on each refresh, as the best guild's name may arrive later. While
   * highestFight matches no entry of xianMengList, best is empty and the button stays disabled.
   */
  private fill(): void {
    this.__txtBest.text = this.best;
    this.__txtOwn.text = `—— ${this.own}`;
    this.__okBtn.disabled = !this.best;
  }
}

type PrizeScreen = EngineViewBase & { __list: ItemList; __btn: Button } & Record<'__txtTime' | '__txtBest', HTMLDivCustom> &
  Record<'__btnTips' | '__imgGet' | '__tisp' | '__imgHasGet', Sprite>;

/** The prize, as a window and as a page. */
function prizeScreen(Layout: abstract new () => PrizeScreen) {
  // Abstract, because its base is whichever layout is handed in; the two exported classes below
  // each supply one.
  abstract class MergePrize extends Layout {
    protected override onAwake(): void {
      super.onAwake();
      Common.tipsManager.register(this.__btnTips, CommonTips, T.BESTXIANMENGDESC);
    }

    protected override onEnable(): void {
      super.onEnable();
      this.listen(ModuleEvent.XianmengMergePrizeChange, this.fill);
      this.onClick(this.__btn, () => {
        // The page has the same button, so the window need not be open here; the optional call
        // covers that.
        Common.dlgMgr.getDialogByName('xianmeng', 'XianmengMergePrizeDialog')?.close();
        DialogUtils.show(GameFunNumber.XIANMENG);
      });
      this.onClick(this.__list, () => merging.toAwardMergePrize());
      this.onClick(this.__imgGet, () => merging.toAwardMergePrize());
      showRewards(this.__list, merging.prize);
      // Comes after showRewards, so that the list is centred with its items in it.
      centerItems(this.__list, this.width / 2);
      this.every(1000, this.showTime);
      this.fill();
    }

    /**
     * The mark for a prize already taken needs mergePrize to be exactly 1, while the claim picture
     * and __tisp follow canClaim together.
     */
    private fill(): void {
      this.__txtBest.text = merging.bestXianmengName || T.NO_WINNER;
      this.__imgHasGet.visible = merging.mergePrize === 1;
      this.__imgGet.visible = this.__tisp.visible = merging.canClaim;
    }

    /**
     * The time left is in milliseconds, so 90000 goes to timeSecTostring as 90. At zero or below
     * the text is emptied and end is called.
     */
    private showTime(end: () => void): void {
      const left = merging.mergeGangActTime() - Common.timMgr.serverTime;
      this.__txtTime.text = left > 0 ? format(ActivitiesStringTable.timeLeft, TimeUtils.timeSecTostring(left / 1000)) : '';
      if (left <= 0) end();
    }
  }
  return MergePrize;
}

export class XianmengMergePrizeView extends prizeScreen(XianmengMergePrizeViewUI) {}

export class XianmengMergePrizeDialog extends prizeScreen(XianmengMergePrizeDialogUI) {
  _closeOther = false;
  _dragEnable = false;
}
