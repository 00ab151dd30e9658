/*
 * Holds what the server last told of the pass and of the day's tasks, and turns it into two
 * occasions: one for levels and gifts, one for daily work. A press sends a request through the
 * proxy and changes nothing here; the answer comes back to `onPass` or `onTasks`, which replaces
 * its part of the state whole and then tells the occasions. Their windows, lines and words are
 * functions, so they read the state of the moment they are called.
 */
import { NOT_REACHED } from '#game/activity/CommonActivityRewardData';
import { Occasion, waitingFirst } from '#game/activity/Occasion';
import { type PassState, passWords, showWon } from '#game/activity/passLevels';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { once } from '#game/net/once';
import { can, shortOf } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { battlePass, PASS_EXP, PASS_PRICE, passLevels, passTasks, UNIT, unitsLeft } from './pass';
import { type TaskDone, ZhanLingData } from './ZhanLingData';
import { ZhanLingProxy } from './ZhanLingProxy';

const { ZHANLING: fun, HUOYUE } = F;
const TOP = 'Chiến Lệnh đã đạt bậc cao nhất';

/** The EXP pass: what is done each day brings its EXP, and its levels bring gifts. */
export class ZhanLingModule extends ModuleBase {
  readonly proxy = new ZhanLingProxy(this);
  zhanLingData = new ZhanLingData();
  private done: Readonly<Record<number, TaskDone | undefined>> = {};
  /**
   * False until the first `onPass`; till then `zhanLingData` holds just its zeros.
   */
  private isKnown = false;

  override readonly occasions = [
    new Occasion({
      fun,
      name: 'Chiến Lệnh EXP',
      desc: 'Xong việc mỗi ngày là có EXP. Mỗi bậc một phần quà, mua Chiến Lệnh thì có hai.',
      infotype: 1,
      param1: `button|${HUOYUE}|Tăng Bậc`,
      window: () => this.window,
      banner: {
        level: () => {
          const { zhanLingLev, zhanLingExperience } = this.zhanLingData;
          // Both numbers count from the beginning of the pass, not from the current level. At the
          // top there is no next row, so the target is 0.
          return { words: `Bậc ${zhanLingLev}`, value: zhanLingExperience, target: battlePass.row(zhanLingLev + 1)?.exp ?? 0 };
        },
      },
      ...passWords({
        words: 'Chiến Lệnh đạt bậc %1', levels: passLevels, state: () => this.state, price: () => PASS_PRICE,
        take: (level, track) => this.proxy.toTake(level, track), takeAll: () => this.proxy.toTakeAll(),
        // The EXP alone decides: once no unit is missing to the top, the step is refused with
        // `TOP`.
        steps: () => [
          { label: 'Mua EXP', isQuiet: true, refusal: unitsLeft(this.zhanLingData.zhanLingExperience) ? undefined : TOP, send: () => this.openExp() },
        ],
      }),
    }),
    new Occasion({
      fun,
      id: fun + 1,
      name: 'Việc Hôm Nay',
      desc: 'Mỗi việc làm đủ là có EXP Chiến Lệnh, qua nửa đêm lại từ đầu.',
      infotype: 1,
      window: () => this.window,
      order: waitingFirst,
      lines: () =>
        passTasks.rows().map(({ id, name, every, times, exp }) => {
          // A task the server has not named counts as 0 done and 0 taken.
          const { completedTimes = 0, hasLingQuTimes = 0 } = this.done[id] ?? {};
          // Done 3 times and taken once leaves 2, so a task of 10 EXP shows 20. With nothing
          // waiting, the line shows the EXP of one time and is refused.
          const waiting = completedTimes - hasLingQuTimes;
          // One press takes all that waits.
          const items = [{ item: PASS_EXP, num: exp * Math.max(1, waiting) }];
          return {
            words: StringUtils.format(name, every),
            value: completedTimes,
            target: times,
            parts: [
              { items, isGone: hasLingQuTimes >= times, refusal: waiting > 0 ? undefined : NOT_REACHED, send: () => this.proxy.toTask(id) },
            ],
          };
        }),
    }),
  ];

  get zhanlingLength(): number { return battlePass.rows().length; }

  /**
   * Undefined before the first answer, so that zeros are not read as a real opening and end.
   */
  private get window(): { startTime: number; endTime: number } | undefined {
    const { openTime: startTime, endTime } = this.zhanLingData;
    return this.isKnown ? { startTime, endTime } : undefined;
  }

  private get state(): PassState {
    const { zhanLingLev: value, hasBuyHighLevZhanLing: isBought, zhanLingLowCode, zhanLingHighCode } = this.zhanLingData;
    // The free code comes first, in the same order as `gifts` in `passLevels`; `value` is a level,
    // as `need` is there.
    return { value, isBought, taken: [zhanLingLowCode, zhanLingHighCode] };
  }

  protected override registerUI(): void {
    DialogUtils.register(fun, 'zhanling.ZhanLingDialog');
  }

  protected override newDay(): void { this.proxy.toQuery(); }

  /** Asks how much EXP the player wants to buy; no more than the top takes. */
  private openExp(): void {
    // The price of a single unit: who cannot pay even that is told so and gets no shop.
    const price = [{ item: ItemResource.SPECIAL_EMONEY, num: UNIT.price }];
    if (!can(shortOf(price), 'tell')) return;
    Logics.shopLogic.open({
      itemTypeId: PASS_EXP, num: UNIT.exp, price, left: unitsLeft(this.zhanLingData.zhanLingExperience), send: (count) => this.tobuyExp(count),
    });
  }

  /**
   * `count` is in units, not EXP: 3 asks for 300 EXP at a price of 600.
   */
  tobuyExp(count: number): void {
    once(() => this.proxy.toBuy(count));
  }

  // ---- what the server tells

  onPass(values: readonly string[]): void {
    // Taken out before the data is replaced; `state` builds a new object, so the old codes survive
    // for the comparison below.
    const { state, isKnown, zhanLingData: { openTime } } = this;
    this.zhanLingData = ZhanLingData.fromArray(values);
    this.isKnown = true;
    // Gifts are shown as won only against an earlier answer for the same opening. Without this,
    // the first answer would present gifts taken long ago as new.
    if (isKnown && openTime === this.zhanLingData.openTime) showWon(passLevels(), state.taken, this.state.taken);
    this.changed();
  }

  /** "task-done-taken" each. */
  onTasks(entries: readonly string[]): void {
    // "3-2-1" becomes task 3, done twice, taken once. The record is built anew, so tasks missing
    // from the answer fall back to 0, and of two entries for one task the later counts.
    this.done = Object.fromEntries(
      entries.map((entry) => entry.split('-').map(Number)).map(([id, completedTimes, hasLingQuTimes]) => [id, { completedTimes, hasLingQuTimes }]),
    );
    this.changed();
  }

  private changed(): void {
    for (const occasion of this.occasions) occasion.dataChanged();
  }
}

export const module = new ZhanLingModule();
