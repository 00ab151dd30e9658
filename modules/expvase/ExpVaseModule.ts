/*
 * Keeps the state of the experience bottle and decides when it may be emptied. Kills, cards and a
 * new day each lead to a query; its answer replaces expBottleInfo, then the dots are recounted and
 * the view is told. Dots, the levelling hint and the claim itself share one check, refusal, so
 * they cannot disagree.
 */
import { CoreEName } from '#core/EName';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { confirm } from '#game/module/screens';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { once } from '#game/net/once';
import { levels } from '#game/player/levels';
import { can, type Refusal, shortOf } from '#game/shop/costs';
import { bringsExp } from '#game/task/levelWays';
import { StringUtils } from '#game/utils/StringUtils';
import { Claim, DOUBLE_PRICE, FULL } from './bottle';
import { ExpVaseStringTable as T } from './ExpVaseStringTable';

export const ExpVaseEName = { ExpBottleInfoChange: CoreEName.getNext() };

/** A bottle that fills with kills, and is emptied for experience. */
export class ExpVaseModule extends ModuleBase {
  /** What is left of the day's claims, and the kills in the bottle. */
  expBottleInfo = { sum: 0, killNum: 0, max: 0 };

  /**
   * The dot for double also needs the price in hand, so it can be dark while the plain one is lit.
   */
  override readonly dots = new Dots(GameFunNumber.EXPVASE, { full: () => can(this.refusal(Claim.plain)), double: () => can(this.refusal(Claim.double)) });

  protected override registerEvent(): void {
    this.listen(ModuleEvent.onExpBottleQuery, this.onInfo);
    // Cards bring further times.
    this.listen(ModuleEvent.vip_change, this.toQueryInfo);
    this.askAfterKills(this.fill);
    // Counts as a source of experience only while a plain claim is possible, and as 0 otherwise.
    bringsExp(GameFunNumber.EXPVASE, () => (can(this.refusal(Claim.plain)) ? this.getExp() : 0));
  }

  protected override newDay(): void { this.toQueryInfo(); }
  toQueryInfo(): void { Game.commander.msgAction.toQueryExpBottle(1); }

  /** A full bottle takes no more kills. */
  private fill(): void {
    if (this.expBottleInfo.killNum < FULL) this.toQueryInfo();
  }

  getExp(): number { return levels.row(Game.player.level)?.standardexp ?? 0; }

  /** Why it cannot be emptied now. */
  refusal(kind: number): Refusal | undefined {
    // The day's claims are checked before the kills: with none left, the player is not sent to
    // hunt. With 7 kills, the text asks for 10 - 7 = 3 more. Until the first answer sum is 0, so
    // everything is refused.
    const { killNum, sum } = this.expBottleInfo;
    if (sum < 1) return T.none;
    if (killNum < FULL) return StringUtils.format(T.needs, FULL - killNum);
    return kind === Claim.double ? shortOf([{ item: ItemResource.SPECIAL_EMONEY, num: DOUBLE_PRICE }]) : undefined;
  }

  claim(kind: number): void {
    if (!can(this.refusal(kind), 'tell')) return;
    // A claim changes nothing here by itself; the query sent after it brings the new numbers.
    const ask = (): void => once(() => {
      Game.commander.msgAction.toAwardExp(2, kind);
      this.toQueryInfo();
    });
    // The plain claim asks the player first, the double one is sent straight away.
    if (kind === Claim.plain) confirm(T.sure, ask);
    else ask();
  }

  private onInfo({ param2, param3, param4 }: ActionAnswer): void {
    // The new numbers must stand before dots and listeners are called, as both read them from
    // here.
    this.expBottleInfo = { sum: param2, killNum: param3, max: param4 };
    this.dots.dataChanged();
    Common.evtMgr.dispatch(ExpVaseEName.ExpBottleInfoChange);
  }
}

export const expVaseModule = new ExpVaseModule();
