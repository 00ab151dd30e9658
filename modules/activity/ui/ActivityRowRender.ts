import { ActivitiesStringTable } from '#game/activity/ActivitiesStringTable';
import type { CommonActivityRewardData } from '#game/activity/CommonActivityRewardData';
import { showRewards } from '#game/ui/cell/showRewards';
import { StringsCommonUtils } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ActivityRowRenderUI } from '#layouts/activity/ActivityRowRenderUI';

const { ROW } = ActivitiesStringTable;
const GROUNDS = { usual: 'common/img_ggdk_row.png', ready: 'common/img_ggdk_row2.png' };
/** Gold is what can be had now. */
const BUTTONS = {
  ready: { skin: 'commonuncompress/btn_ggaj_yellow_m.png', labelColors: '#753500,#753500,#753500' },
  later: { skin: 'commonuncompress/btn_ggaj_dark_m.png', labelColors: '#fff4de,#ffffff,#fff4de' },
};

/** One thing to be had: its words, how far the player is, what it brings, and the button. What is taken steps back. */
export class ActivityRowRender extends ActivityRowRenderUI<CommonActivityRewardData> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => this.dataSource.claim());
  }

  override draw(): void {
    super.draw();
    const row = this.dataSource;
    const isGone = row.checkHasGain();
    const isWaiting = row.checkCanGain();
    this.__labDesc.innerHTML = row.desc || row.name;
    showRewards(this.__listAward, row.items.flatMap(({ item, amount }) => (item ? [{ item, num: amount }] : [])));
    this.showProgress(row);
    this.__bg.skin = isWaiting ? GROUNDS.ready : GROUNDS.usual;
    this.__imgHasGain.visible = isGone;
    this.__btn.visible = !isGone;
    Object.assign(this.__btn, BUTTONS[isWaiting ? 'ready' : 'later'], { label: buttonText(row) });
    this.__imgwarning.visible = isWaiting;
    for (const part of [this.__labDesc, this.__listAward, this.__progress, this.__progressTrack, this.__labProgress]) part.alpha = isGone ? 0.6 : 1;
  }

  /** How much of the target is reached; of what is bought, how often it can still be had. */
  private showProgress(row: CommonActivityRewardData): void {
    const { price, money } = row.offer();
    const target = Number(row.condition) || 0;
    const isTarget = !price && !money && target > 0;
    this.__progress.visible = this.__progressTrack.visible = isTarget;
    this.__labProgress.align = isTarget ? 'center' : 'left';
    if (isTarget) {
      const reached = Math.min(target, Math.max(0, target - row.getLeft()));
      this.__progress.value = reached / target;
      this.__labProgress.text = `${StringsCommonUtils.getSplitedText(reached)} / ${StringsCommonUtils.getSplitedText(target)}`;
    } else this.__labProgress.text = row.num > 0 ? StringUtils.format(ROW.limit, row.hasNum, row.num) : '';
  }
}

function buttonText(row: CommonActivityRewardData): string {
  const { price, money, gate } = row.offer();
  if (money) return StringUtils.format(ROW.money, money.amount);
  const now = gate && !gate.isMet ? (gate.fullPrice ?? price) : price;
  if (now) return StringUtils.format(ROW.buy, StringsCommonUtils.getSplitedText(now[0]?.num ?? 0));
  return row.checkAcheive() ? ROW.claim : ROW.notYet;
}
