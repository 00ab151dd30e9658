/*
 * Keeps the state of the seven daily gifts, takes them for the player and opens their page
 * unasked. Each new day sends a query; the answer arrives in onTaken, which stores the mask of
 * taken gifts and the end time in commonLogic, where the checks read them. The same answer wakes
 * whatever was worked out from those checks, and may lead to open, which looks once more before it
 * shows the page.
 */
import { assign } from '#engine/assign';
import { bitOf } from '#game/activity/words';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { openUnasked } from '#game/module/openUnasked';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { once } from '#game/net/once';
import { can } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import { GiftAct, giftOf, giftRows, LAST_DAY } from './gifts';
import { SevenDayLuxGiftStringTable as T } from './SevenDayLuxGiftStringTable';

const OPENS_AFTER_MS = 500;
const today = (): number => Common.timMgr.openServerDay;

/** A gift for each of a server's first seven days. Its page opens by itself while that of today waits. */
export class SevenDayLuxGiftModule extends ModuleBase {
  /**
   * Set by a query and used up by the next answer, so that an answer which follows the taking of a
   * gift does not open the page.
   */
  private mayOpen = false;
  /** The player has seen this day's gift: a lost line does not open it again. */
  private shownDay = 0;
  private readonly told = new Followed<'taken'>();

  override readonly dots = new Dots(GameFunNumber.SEVENDAYLUXGIFT, { days: () => giftRows.ids().filter((day) => day <= LAST_DAY && this.checkCanGain(day)) });

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.onQuerySevenDayLuxGift, this.onTaken);
  }

  protected override newDay(): void { this.query(); }

  isInActTime(): boolean { return today() >= 1 && today() <= LAST_DAY; }
  checkHasGain(day: number): boolean {
    // Tells `told` that the mask is being read, so that whoever works something out from this
    // check hears of the next answer.
    this.told.read('taken');
    // Days count from 1 and bits from 0: day 1 is bit 0, day 7 is bit 6.
    return bitOf(Logics.commonLogic.sevenDayLuxActMask, day - 1) === 1;
  }

  /**
   * There is no upper limit here: on day 9 an untaken gift of day 5 still counts as one to be had.
   */
  checkCanGain(day: number): boolean { return !this.checkHasGain(day) && day <= today(); }

  toGetAward(day: number): void {
    const row = giftRows.row(day);
    const refusal = this.checkHasGain(day) ? T.taken : day > today() ? StringUtils.format(T.logInOnDay, day) : undefined;
    // The conditions stop at the first that fails, so the bag is checked for room only when
    // nothing else stands in the way. A day without a row sends nothing.
    if (row && can(refusal, 'tell') && Logics.itemLogic.checkPackageCount(giftOf(row).length, 'tell'))
      once(() => Game.commander.msgAction.sevenDayLuxGiftMsg(GiftAct.take, day));
  }

  private get waitsToday(): boolean { return this.isInActTime() && this.checkCanGain(today()); }

  private query(): void {
    this.mayOpen = true;
    Game.commander.msgAction.sevenDayLuxGiftMsg(GiftAct.query);
  }

  private onTaken({ param2, param3 }: ActionAnswer): void {
    // The end is given as a date, and the added day moves it past that date, so that the last day
    // still counts in full.
    assign(Logics.commonLogic, { sevenDayLuxActMask: param2, sevenDayLuxActEndTime: TimeUtils.millSecondByTimeString(param3, 'YYMMDD') + DAY_MS });
    // After midnight the same answer tells of one gift more.
    this.told.changed('taken');
    if (!this.mayOpen) return;
    // Only now it is known whether today's gift still waits.
    this.mayOpen = false;
    if (this.waitsToday) Logics.progressLogic.afterFirstSteps(() => this.soon(this.open, OPENS_AFTER_MS));
  }

  private open(): void {
    openUnasked('fulihall', 'FuLiHallDialog', () => {
      // Time has passed since the answer, so both questions are asked again: the gift may have
      // been taken meanwhile, or the page shown already today.
      if (this.shownDay === today() || !this.waitsToday) return;
      this.shownDay = today();
      DialogUtils.show(GameFunNumber.SEVENDAYLUXGIFT);
    });
  }
}

export const module = new SevenDayLuxGiftModule();
