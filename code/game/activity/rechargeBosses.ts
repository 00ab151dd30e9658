/*
 * Registers an event content whose three boss tiers open with the day's recharge. Its `ask` sends
 * nothing: whether a tier is open is worked out from the recharge, dungeon and activation state
 * kept in `Logics`, and three module events tell the record that this may have changed.
 */
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { SWEEPS } from '#game/items/activationTables';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { can } from '#game/shop/costs';
import { content } from './contentTypes';
import { FestivalContent } from './festivals';

/** Bosses that a day's recharge opens. Each has its type of dungeons and the recharge that it asks for. */
export const bossTiers = [{ type: 15, recharge: 10 }, { type: 16, recharge: 30 }, { type: 17, recharge: 100 }];

content<{ checkIndex(tier: number, isTips?: boolean): boolean; checkIndexFight(tier: number): boolean }>(FestivalContent.bosses, {
  state: (record) => ({
    checkIndex(tier, isTips = false) {
      // Tiers count from 1, so tier 2 needs 30; a number outside 1 to 3 falls back to the last
      // tier, which needs 100.
      const { recharge } = bossTiers[tier - 1] ?? bossTiers[2];
      return can(Logics.rechargeLogic.dailyRechargeRMB < recharge ? StringTable.NEEDRECHARGE : undefined, isTips) && record.checkIndexFight(tier);
    },
    checkIndexFight(tier) {
      const { type } = bossTiers[tier - 1] ?? bossTiers[2];
      const { duplicateFightTimes, duplicateSweepTimes } = Logics.commonduplicateLogic;
      // Sweeps count only once they are activated and this dungeon type has a difficulty entry
      // above 0; otherwise fights do.
      const sweeps = Logics.gEquipActLogic.activationInfo[SWEEPS] !== undefined && (Logics.commonLogic.diffInfo[type] ?? 0) > 0;
      // A missing count is taken as zero, so the tier stays open until a first one is recorded.
      return !((sweeps ? duplicateSweepTimes : duplicateFightTimes)[type] ?? 0);
    },
  }),
  panel: 'welfareboss.RechargeBossView',
  ask() {},
  hears(_take, record) {
    for (const name of [ModuleEvent.shengjieChallenge_OnFightTimesQuery, ModuleEvent.duplicateSweep, ModuleEvent.trialhall_quickfight])
      Common.evtMgr.listen(name as never, record, record.dataChanged);
  },
  // Gives 1 however many tiers are open, and 0 when none is.
  more: (record) => Number([1, 2, 3].some((tier) => record.checkIndex(tier))),
});
