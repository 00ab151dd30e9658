/*
 * Keeps what the server tells of each help and shows it as one occasion under RECHARGE. toQuery
 * asks for the helps one by one, and each answer goes through onInfo into actTypeInfo, from which
 * the occasion's lines are made. A prize is claimed the other way, from the take of a line through
 * getSumDayAward to the server. Changes of the occasion also set the shared mrscBubble.
 */
import { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import type { Line } from '#game/activity/contentTypes';
import { goal, Occasion } from '#game/activity/Occasion';
import { bitOf } from '#game/activity/words';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { moneyOffer } from '#game/recharge/moneyOffer';
import { StringUtils } from '#game/utils/StringUtils';
import { type Help, helpDays, helpOffers, helpPrices, helpPrize, helps } from './helps';

const Act = { query: 1, award: 2 } as const;
const { format } = StringUtils;

const MeiRiShouChongStringTable = {
  day: "<font style = 'color:#fff9c9'>Tích nạp: <font style = 'color:#6bff1b'>%1 ngày</font></font>",
  buy: '%1K Xu Mua Ngay', help: '%1K Xu Trợ Lực', today: 'Hôm nay đã Trợ Lực: %1K Xu',
};
const T = MeiRiShouChongStringTable;

/** What the server tells of a help. */
interface HelpInfo {
  /**
   * What a line holds against its day: with 5 here, the prize for day 5 is reached and that for
   * day 7 is not.
   */
  signDays: number;
  dragonType: number;
  /**
   * Bit day - 1 is set once the prize of that day is taken: 5, binary 101, stands for days 1 and
   * 3.
   */
  mask: number;
  todayMask: number;
}

/** Gifts for thirty days on which one has recharged, whichever they are. */
export class MeiRiShouChongModule extends ModuleBase {
  actTypeInfo: Partial<Record<number, HelpInfo>> = {};

  override readonly occasions = [
    new Occasion({
      fun: F.RECHARGE,
      id: F.MEIRISHOUCHONG,
      name: 'Trợ Lực Ngày',
      desc: 'Ngày nào nạp đủ mốc là thêm một ngày, không cần liên tiếp.',
      infotype: 2,
      infomodel: T.today,
      // While the function is closed there is no window at all; once open, it has no end.
      window: () => (Logics.distributeLogic.isFunctionOpen(F.MEIRISHOUCHONG) ? { startTime: 0, endTime: Infinity } : undefined),
      banner: { values: () => Logics.rechargeLogic.dailyRechargeRMB },
      tabs: helps.map((help) => format(T.help, helpPrices[help])),
      // The days of all helps form one list, and the tab set in line sorts them under their help.
      lines: () => helps.flatMap((help) => helpDays.ids().map((day) => this.line(help, day))),
      // The label stands after the spread, so it replaces one that moneyOffer may bring.
      steps: () => helpOffers().map((sold) => ({ ...moneyOffer(sold), label: format(T.buy, sold.price) })),
    }),
  ];

  protected override registerUI(): void {
    // Where the function is still closed, the check with 'tell' ends it and no dialog opens.
    // Otherwise the recharge dialog is opened, with this occasion named as its page.
    DialogUtils.registerFunc(F.MEIRISHOUCHONG, this, ([, toggle]) => {
      if (Logics.distributeLogic.isFunctionOpen(F.MEIRISHOUCHONG, 'tell')) DialogUtils.openDialogBySystmeId(F.RECHARGE, F.MEIRISHOUCHONG, toggle);
    });
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.meirishouchongmsginfo, this.onInfo);
    // Others learn of its dot, too.
    this.occasions[0].on(CommonActivityMainData.CHANGED, this, () => { Logics.commonLogic.mrscBubble = this.occasions[0].canGainCount > 0; });
  }

  /**
   * The day's change is not reckoned here; the state of each help is asked for anew.
   */
  protected override newDay(): void { this.toQuery(); }

  toQuery(): void {
    // One request for each help; param2 of an answer tells which one it belongs to.
    for (const help of helps) Game.commander.msgAction.meiRiShouChong_Msg(Act.query, help);
  }

  getSumDayAward(help: number, day: number): void {
    Game.commander.msgAction.meiRiShouChong_Msg(Act.award, help, day);
  }

  private onInfo({ param2: help, param3: signDays, param4: dragonType, param5: mask, param6: todayMask }: ActionAnswer): void {
    // Only the help that was answered is replaced; what is known of the others stays.
    this.actTypeInfo = { ...this.actTypeInfo, [help]: { signDays, dragonType, mask, todayMask } };
    // Has to follow the assignment, as the lines are made from actTypeInfo.
    this.occasions[0].dataChanged();
  }

  private line(help: Help, day: number): Line {
    // Until a help has been answered it counts as zeros: no day reached and no prize taken.
    const { signDays = 0, dragonType = 0, mask = 0 } = this.actTypeInfo[help] ?? {};
    return {
      ...goal({
        words: format(T.day, day),
        have: signDays,
        need: day,
        prize: helpPrize(help, day, dragonType),
        isTaken: bitOf(mask, day - 1) === 1,
        cells: 1,
        // The request carries the day itself, counted from 1, not the bit that marks it in the
        // mask.
        take: () => this.getSumDayAward(help, day),
      }),
      tab: help - 1,
    };
  }
}
