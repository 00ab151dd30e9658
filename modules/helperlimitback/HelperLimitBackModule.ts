/*
 * Offers the rebate for having bought the assistant and keeps its state in step with the server. A
 * query at login brings smallhelperinfo, whose two values say whether it was bought and whether
 * the rebate was taken; tell then refreshes the occasion and the open window. Nothing is marked as
 * taken here before the server has said so.
 */
import { CoreEName } from '#core/EName';
import { claim } from '#game/activity/claim';
import { goal, Occasion } from '#game/activity/Occasion';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { AWARD, END_DAY, REBATE } from './rebate';

const { HELPERLIMITBACK: FUN } = GameFunNumber;

export const HelperLimitBackEName = { updateInfo: CoreEName.getNext() };

/** In a server's first days, whoever has bought the assistant gets something back, once. */
export class HelperLimitBackModule extends ModuleBase {
  readonly endDay = END_DAY;
  /** Above 0 once the assistant was bought, and once the rebate was taken. */
  endDate = 0;
  otherGetDate = 0;

  override readonly occasions = [new Occasion({
    fun: FUN, name: 'Hoàn Trả Trợ Thủ',
    // From the fourth day on there is no window at all.
    window: () => (Common.timMgr.openServerDay > END_DAY ? undefined : { startTime: 0, endTime: this.endsMs }),
    lines: () => [this.line],
  })];

  protected override registerUI(): void { DialogUtils.register(FUN, 'helperlimitback.HelperLimitBackDialog'); }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.smallhelperinfo, ({ param3, param5 }) => {
      this.endDate = param3;
      this.otherGetDate = param5;
      this.tell();
    });
  }

  override loginOk(): void { Game.commander.msgAction.toQueryHelperInfo(); }
  /**
   * The day changes without a message about the assistant, so the window is worked out anew here.
   */
  override midNight(): void { this.tell(); }

  /** The end of its last day. */
  get endsMs(): number { return Common.timMgr.getTargetTime(this.endDay + 1 - Common.timMgr.openServerDay); }

  toAward(): void { claim(this.line.parts[0]); }

  /**
   * Built anew at each reading, so it follows the two values without being updated itself.
   */
  private get line() {
    return goal({
      words: 'Kích hoạt Trợ Thủ', have: Number(this.endDate > 0), need: 1, prize: [REBATE], isTaken: this.otherGetDate > 0, take: () => {
        Game.commander.msgAction.sendNumbers(AWARD, []);
        // The query after the request brings back the value that marks the rebate as taken.
        Game.commander.msgAction.toQueryHelperInfo();
      },
    });
  }

  private tell(): void {
    this.occasions[0].dataChanged();
    Common.evtMgr.dispatch(HelperLimitBackEName.updateInfo);
  }
}

export const helperLimitBackModule = new HelperLimitBackModule();
