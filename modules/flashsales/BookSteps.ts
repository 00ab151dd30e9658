/*
 * Gives skill books away in steps, each reached by a task or by a condition. The server holds what
 * was taken as a bit mask: ask requests it, onAnswer stores it and renews the occasion, and
 * window, banner and lines are derived from it. Taking a step sends the claim and asks again, so
 * the display follows the server's answer.
 */
import { goal, Occasion, waitingFirst } from '#game/activity/Occasion';
import type { Line } from '#game/activity/contentTypes';
import { conditionRows } from '#game/data/conditions';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { itemTypes } from '#game/items/itemTables';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { report } from '#game/main/report';
import { DialogUtils } from '#game/module/DialogUtils';
import { StringUtils } from '#game/utils/StringUtils';
import type { FlashSale } from './FlashSale';
import { bookSteps, BookTask, stepOf } from './packs';

const Act = { query: 1, take: 2 } as const;

/** Skill books for nothing, in six steps; each leads to where it is done, once that is open. */
export class BookSteps implements FlashSale {
  /** Nothing before the first answer. */
  private taken: number | undefined;

  readonly occasions = [
    new Occasion({
      fun: GameFunNumber.GIVESKILLBOOK,
      name: 'Tặng Sách Kỹ Năng',
      infotype: 1,
      infomodel: '%1/6',
      desc: () =>
        StringUtils.format(
          'Nhận miễn phí %1',
          [...new Set(bookSteps.rows().flatMap(({ rewards }) => rewardsOf(rewards).map(({ item }) => itemTypes.row(item)?.name ?? '')))].join(', '),
        ),
      // Closed while the mask is unknown, so nothing shows that might be taken already, and closed
      // again after the last step.
      window: () => (this.taken === undefined || bookSteps.rows().every((row) => this.has(row)) ? undefined : { startTime: 0, endTime: Infinity }),
      banner: { values: () => bookSteps.rows().filter((row) => this.has(row)).length },
      order: waitingFirst,
      lines: () => bookSteps.rows().map((row) => this.line(row)),
    }),
  ];

  ask(): void {
    Game.commander.msgAction.GiveskillbookGetaward(Act.query, 0);
  }

  onAnswer(taken: number): void {
    this.taken = taken;
    this.occasions[0].dataChanged();
  }

  private has(row: { id: number }): boolean {
    // Step 3 is tested with 1 << 2, which is 4. Before an answer the mask counts as 0, so no step
    // is taken.
    return ((this.taken ?? 0) & (1 << (stepOf(row) - 1))) !== 0;
  }

  private take(row: { id: number }): void {
    Game.commander.msgAction.GiveskillbookGetaward(Act.take, stepOf(row));
    // Must follow the claim: the answer to this query is what marks the step as taken.
    this.ask();
    report('skillBook', row.id, Game.player.onLineTime);
  }

  private line(row: ReturnType<typeof bookSteps.rows>[number]): Line {
    const { rewards, type, vlaue = 0, req, describe } = row;
    // A row without a type never passes here, even with the default goal of 0. A level task with
    // vlaue 30 fails at level 29 and passes at 30.
    const hasWorked = Boolean(type) && progressOf(type) >= vlaue;
    // The check for req comes first, so the condition is looked up only for rows that name one.
    const meetsCondition = Boolean(req) && Logics.commonLogic.isCompeletVL(req!);
    // One of them does.
    const isDone = hasWorked || meetsCondition;
    return goal({
      words: `<font color='${isDone || this.has(row) ? '#6bff1b' : '#ff3d3d'}'><u>${describe}</u></font>`,
      have: isDone ? 1 : 0,
      need: 1,
      prize: rewards,
      isTaken: this.has(row),
      leads: wayTo(req ? conditionRows.row(req)?.function || row.function : row.function),
      take: () => this.take(row),
    });
  }
}

function progressOf(type: number | undefined): number {
  // Recharge is measured by the day's amount, level by the player's current one.
  if (type === BookTask.recharged) return Logics.rechargeLogic.dailyRechargeRMB2;
  return type === BookTask.level ? Game.player.level : 0;
}

/** "function|parameter": where it can be worked on now. */
function wayTo(target = ''): (() => void) | undefined {
  // The part after "|" is optional: "12|3" passes 3, "12" passes null.
  const [fun, parameter] = target.split('|');
  if (!Logics.distributeLogic.isFunctionOpen(Number(fun))) return undefined;
  return () => DialogUtils.show(Number(fun), parameter === undefined ? null : Number(parameter));
}
