import { assign } from '#engine/assign';
import { DAY_AWARD, GainKind } from '#game/activity/activityKinds';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import { heldAmount } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { ActivitiesInfoPanelUI } from '#layouts/activity/ActivitiesInfoPanelUI';
import { fillBanner, showTimeLeft } from './banner';

/** Activities whose banner counts an item that the player holds. */
const COUNTS_ITEM = [289, 290];
/** Where how far the player is ends: before the picture. */
const WORDS_END = 675;
/** The second button stands above the first; beside it where something else has that place. */
const BESIDE = { right: 170, y: 68 };
/** On the dark pictures of the treasure days. */
const RED_BUTTON = { skin: 'commonuncompress/btn_ggaj_red_s.png', labelColors: '#ffffdd,#ffffdd,#ffffdd' };

/** The banner with up to two buttons that lead elsewhere, and for the privileges the award of the day. */
export class ActivitiesInfoPanel extends ActivitiesInfoPanelUI {
  data!: CommonActivityMainData;

  protected override onEnable(): void {
    super.onEnable();
    const leads = leadsOf(this.data);
    this.hear(this.data, 'commonMaindataChanged', this.follow);
    this.listen(ModuleEvent.dayawardchange, this.updateButtons);
    this.onClick(this.__btnDay, this.takeDayAward);
    this.__btnHasBuy.disabled = true;
    this.onClick(this.__txtdesc, () => Logics.commonLogic.toOpenRechargeDialog());
    [this.__btn1, this.__btn2].forEach((button, i) => {
      const lead = leads[i];
      button.visible = lead !== undefined;
      if (!lead) return;
      button.label = lead.label;
      this.onClick(button, lead.follow);
    });
    if (COUNTS_ITEM.includes(this.data.id) || this.isPrivilege) assign(this.__btn2, BESIDE);
    this.__txtinfo.width = WORDS_END - this.__txtinfo.x;
    if (this.data.fun === GameFunNumber.LSZLACT) assign(this.__btn1, RED_BUTTON);
    this.every(1000, () => showTimeLeft(this));
    this.updateButtons();
    this.follow();
  }

  private get isPrivilege(): boolean { return this.data.fun === GameFunNumber.VALDORPRIVILEGE; }

  /** It tells balances, items and recharges too, which no answer of the activity comes with. */
  private follow(): void {
    this.keepDrawn(this.refreshInfo);
  }

  private showLevel(): void {
    const level = this.data.content.banner?.level?.(this.data);
    this.__boxLevel.visible = level !== undefined;
    if (!level) return;
    const { words, value, target } = level;
    this.__labLevel.text = words;
    this.__barLevel.value = Math.min(1, value / (target || 1));
    this.__labLevelValue.text = target ? `${value} / ${target}` : 'max';
    if (!target) this.__barLevel.value = 1;
  }

  private refreshInfo(): void {
    const { data } = this;
    this.showLevel();
    fillBanner(this);
    this.__labCustom.visible = COUNTS_ITEM.includes(data.id);
    if (!this.__labCustom.visible) return;
    // These are the same words.
    this.__txtinfo.text = '';
    const item = Number(data.param);
    this.__labCustom.innerHTML = StringUtils.format(data.infomodel, `<img src='res/gui/item/item-${item}.png' width='20' height='20'/>${heldAmount(item)}`);
  }

  private updateButtons(): void {
    const { isPrivilege } = this;
    const { maskArr } = Logics.funnyActLogic;
    this.__btnHasBuy.visible = isPrivilege && maskArr > 0;
    this.__btnDay.visible = this.__imgDailyWarning.visible = isPrivilege && maskArr === 0;
  }

  private takeDayAward(): void {
    const { action, activity, row } = DAY_AWARD;
    if (Logics.funnyActLogic.maskArr === 0) once(() => Game.commander.msgAction.toGain(action, activity, row, GainKind.gain, 1));
  }
}

/** "button|function,parameter|words-button|…": where the buttons lead. */
function leadsOf({ param1 }: CommonActivityMainData): { label: string; follow(): void }[] {
  if (!param1.includes('button')) return [];
  return param1.split('-').map((lead) => {
    const [, target = '', label = ''] = lead.split('|');
    const [fun, parameter] = target.split(',');
    return {
      label,
      follow() {
        if (!Logics.distributeLogic.isFunctionOpen(Number(fun))) return;
        if (parameter === undefined) DialogUtils.show(Number(fun));
        else DialogUtils.show(Number(fun), Number(parameter));
      },
    };
  });
}
