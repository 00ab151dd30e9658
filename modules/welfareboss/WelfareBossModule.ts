/*
 * Decides for each recharge boss whether he is open, refused, to be fought or to be swept, and
 * what he brings. A boss is known by his place, the index shared by bossTiers, the dungeons made
 * from it and the prize table. The server's answer about the prizes is kept in two fields and
 * announced with refreshBossUI, on which the view draws itself again.
 */
import { CoreEName } from '#core/EName';
import { FestivalContent } from '#game/activity/festivals';
import { bossTiers } from '#game/activity/rechargeBosses';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { dungeon } from '#game/dungeon/dungeon';
import { fightChecks } from '#game/dungeon/goFight';
import { Game } from '#game/Game';
import { SWEEPS } from '#game/items/activationTables';
import { ItemResource } from '#game/items/ItemResource';
import type { Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import type { Refusal } from '#game/shop/costs';
import { RechargeGiftTabStringTable as T } from './RechargeGiftTabStringTable';
import { prizesFor } from './tiers';

export const WelfareBossGiftEName = {
  /** The server has told what the bosses bring. */
  refreshBossUI: CoreEName.getNext(),
};

/** Three bosses that a day's recharge opens, each once a day. */
export class WelfareBossModule extends ModuleBase {
  /**
   * The refusal is a callback, so it is worked out from the recharge and counts of the moment, not
   * from those at loading.
   */
  readonly bosses = bossTiers.map(({ type }, i) => dungeon(type, {
    asks: ['toQueryDuplicate', 'toQueryExpDuplicateMax', () => Game.commander.duplicate.trialhallToQueryQuickFight(type)], refusal: () => this.refusalOf(i),
  }));
  /**
   * Both are 0 until the server answers, and prizesFor() drops rewards without an item or a
   * number, so until then the experience and the thing are missing from the prizes.
   */
  awardNum1 = 0;
  awardItem2 = 0;

  protected override registerUI(): void {
    for (const boss of this.bosses) boss.register();
  }

  protected override registerEvent(): void {
    // Both fields are set before the event goes out, since its listeners read the prizes from
    // them.
    this.listen(ModuleEvent.welfareboss, (award, item) => {
      this.awardNum1 = award;
      this.awardItem2 = item;
      Common.evtMgr.dispatch(WelfareBossGiftEName.refreshBossUI);
    });
    // The experience grows with whoever gets it.
    for (const risen of [ModuleEvent.player_attribute_level_change, ModuleEvent.onReincarnationLevUp]) this.listen(risen, () => this.soon(this.askWorth));
  }

  private askWorth(): void {
    Game.commander.duplicate.toQueryWelfareBoss();
  }

  protected override newDay(): void {
    this.askWorth();
    const { duplicate } = Game.commander;
    // In the order agreed with servers, where each boss by itself asks for all of his own.
    for (const { type } of this.bosses) {
      duplicate.toQueryDuplicate(type);
      duplicate.toQueryExpDuplicateMax(type);
    }
    // A loop of its own keeps the order: bosses a, b, c are asked as a, a, b, b, c, c and only
    // then a, b, c.
    for (const { type } of this.bosses) duplicate.trialhallToQueryQuickFight(type);
  }

  // ---- by the boss's place, from 0

  prizes(place: number): Reward[] { return prizesFor(place, this.awardNum1, this.awardItem2, ItemResource.SPECIAL_EXP, ItemResource.SPECIAL_EMONEY2); }
  /**
   * Reaching the tier exactly is enough.
   */
  isOpen(place: number): boolean { return Logics.rechargeLogic.dailyRechargeRMB >= bossTiers[place].recharge; }
  /**
   * Sweeping needs the SWEEPS entry in the activation info and at least one earlier win over this
   * boss.
   */
  canSweep(place: number): boolean { return Logics.gEquipActLogic.activationInfo[SWEEPS] !== undefined && this.bosses[place].cleared > 0; }

  /**
   * The first reason that applies wins: the event is over, the recharge is too small, today's turn
   * is used. Undefined means that he may be met.
   */
  refusalOf(place: number): Refusal | undefined {
    const { type } = bossTiers[place];
    const { duplicateFightTimes, duplicateSweepTimes } = Logics.commonduplicateLogic;
    if (!Logics.funnyActLogic.running(F.RECHARGE).some(({ contenttype }) => contenttype === FestivalContent.bosses)) return T.over;
    if (!this.isOpen(place)) return T.notYet;
    // Fights and sweeps are counted apart, and canSweep() picks the count that matters. Zero or a
    // missing entry leaves the boss free.
    return (this.canSweep(place) ? duplicateSweepTimes : duplicateFightTimes)[type] ? T.done : undefined;
  }

  /** Fights a boss, or lets him fall again without a fight. */
  meet(place: number): void {
    // The sweep asks refusalOf() here and does nothing when refused; the dungeon that fights was
    // given the same refusal when it was made.
    if (!this.canSweep(place)) this.bosses[place].fight(1, [fightChecks.alive, fightChecks.mayFly]);
    else if (!this.refusalOf(place)) Logics.commonduplicateLogic.toQuickfight(bossTiers[place].type, 1);
  }
}

export const welfareBossModule = new WelfareBossModule();
