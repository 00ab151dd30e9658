/*
 * Gathers the player's privileges from four sources and keeps the sums of what monsters dropped
 * today. Combinations, single activations, the temples' flags and the two masks each have a
 * handler that turns its news into ids and gives them to `hold`, which adds the new ones,
 * publishes the list in `commonLogic` and dispatches `privilegesChanged`. Drop sums go round
 * `hold` but dispatch the same event, so windows need to listen to one only. No handler takes an
 * id away again. Login asks for the privileges, a new day for the drops and the award.
 */
import { CoreEName } from '#core/EName';
import { listOf, numbersFrom } from '#engine/counts';
import { DAY_AWARD } from '#game/activity/activityKinds';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { privileges } from '#game/items/activationTables';
import { tellNeed } from '#game/items/needs';
import { ownedAmount } from '#game/items/owned';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import type { privilegeInfo } from '#game/net/privilegeInfo';
import { KINDS } from './contents';
import { type Days, isNow, offeredDays } from '#game/items/privilegeDays';
import { awakeningCap, BEASTS_BY_ITSELF, CULTIVATION, EARLY_LORDS, idsOf, KnbKind, knbCap, masks, PLACES, SILVER, SPIRIT_PRIVILEGES } from './drops';

/** A kind that is offered now, counted from 1. */
interface OpenTab extends Days {
  index: number;
}

/** KNB that monsters drop: the type of the first one's banner. */
const KNB_DROPS = { type: 101, banner: 2 } as const;
/**
 * Banner types 1 and 2 belong to these; those of KNB follow as 3 to 5, being `KNB_DROPS.banner`
 * plus an index of 1 to 3.
 */
const banners: Readonly<Record<number, number>> = { [SILVER.id]: 1, [CULTIVATION.id]: 2 };

/** The list of privileges or the day's drops have changed. */
export const privilegesChanged = CoreEName.getNext();

/** All privileges that the player holds, wherever they come from; others ask `commonLogic.valdPrivilege`. */
export class ValdprivilegeModule extends ModuleBase {
  /** In the order in which they came. */
  readonly activePrivilege: number[] = [];
  /** Those that the window lists. */
  readonly ziyuanPricilege: number[] = [];
  /** Dropped today. */
  daodaoyuanbao = 0;
  daodaoyinding = 0;
  daodaoxiuwei = 0;
  /** KNB of each place's awakening. */
  private readonly awakenings: number[] = listOf(PLACES, () => 0);
  /** What the first answer tells was held before. */
  private knowsMasks = false;

  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber.VALDPRIVILEGEALL, 'valdprivilege.ValdpriAllDialog');
    DialogUtils.register(GameFunNumber.VALDORPRIVILEGE, 'valdprivilege.ValdprivilegeDialog');
  }

  protected override registerEvent(): void {
    // Its token is used once.
    tellNeed(this, (type) => {
      const given = privileges.rows().find(({ needitem, equipposition }) => needitem === type && !equipposition);
      // Tells how many tokens are still needed: 1 − 0 = 1 without privilege and token, 1 − 1 = 0
      // with a token unused, and never below 0 for who holds both. An item that belongs to no such
      // privilege gives undefined.
      return given && Math.max(0, Number(!Logics.commonLogic.valdPrivilege.includes(given.id)) - ownedAmount(type));
    });
    this.listen(ModuleEvent.godEquipActivationInfo, this.onCombinations);
    this.listen(ModuleEvent.valdtequaninfo, this.onActivated);
    this.listen(ModuleEvent.ysBossPrivilegeChange, this.onSpirits);
    this.listen(ModuleEvent.onqueryprivilegeinfo, this.onMasks);
    this.listen(ModuleEvent.onquerydaodaotodaydrop, this.onDrops);
    this.listen(ModuleEvent.valdYbnum, this.onKnb);
    this.listen(ModuleEvent.actinfostring, this.onDayAward);
    // After one of these tokens is used the masks are asked for again, so the privilege is held at
    // once and not only after the next login. Ids without a row or a token drop out through the
    // empty list.
    this.askAfterUse(masks.flatMap(([, , id]) => privileges.row(id)?.needitem ?? []), () => Game.commander.msgAction.toQueryPrivilege());
  }

  override loginOk(): void {
    Game.commander.msgAction.toQueryPrivilege();
    // The temples' flags are read straight from `commonLogic`, so they need no question of their
    // own.
    this.onSpirits();
    Game.commander.godEquipActivation.toQuery();
  }

  /**
   * A place that gets no new answer would otherwise carry yesterday's sum into the new day.
   */
  override midNight(): void { this.awakenings.fill(0); }

  protected override newDay(): void { this.askAll(); }

  /** What monsters have dropped today. */
  askDrops(): void {
    const { godEquipActivation, msgAction } = Game.commander;
    godEquipActivation.toqueryYb(KnbKind.drops, 1);
    // Each place is asked for by itself, as an answer carries the sum of a single place; `onKnb`
    // puts it where it belongs.
    for (let place = 1; place <= PLACES; place++) godEquipActivation.toqueryYb(KnbKind.awakening, place);
    msgAction.toQueryDaoDaoTodayDrop();
  }

  private askAll(): void {
    this.askDrops();
    Game.commander.msgAction.toQueryCommonActInfo(DAY_AWARD.action, DAY_AWARD.activity);
  }

  /** KNB that awakened gear has brought today. */
  get shenzhuangyuanbao(): number { return this.awakenings.reduce((sum, knb) => sum + knb, 0); }

  /** The kinds of privileges that are offered today, with the time of each. */
  tabResultOpen(): OpenTab[] {
    return numbersFrom(1, KINDS).flatMap((index) => {
      // The first privilege of a kind speaks for the whole kind: kind 12 is looked up as 1000 +
      // 120 + 1 = 1121.
      const days = offeredDays(1000 + 10 * index + 1);
      return days && isNow(days) ? [{ index, ...days }] : [];
    });
  }

  /**
   * Caps of KNB from monsters do not add up, the highest counts: 1011 and 1012 together give 200.
   * Those of awakenings do: 2011, 2012 and 2021 give 15.
   */
  maxyuanbao(): number { return knbCap(this.activePrivilege); }
  juexingmax(): number { return awakeningCap(this.activePrivilege); }
  hasYbPrivilege(): boolean { return this.maxyuanbao() + this.juexingmax() > 0; }
  hasYindPrivilege(): boolean { return this.activePrivilege.includes(SILVER.id); }
  hasXWPrivilege(): boolean { return this.activePrivilege.includes(CULTIVATION.id); }

  // ---- what the server tells

  private onCombinations({ tittleInfoArr }: privilegeInfo): void {
    // Type 101 with tag 5, which has bits 0 and 2 set, becomes 1011 and 1013.
    this.hold(tittleInfoArr.flatMap(({ type, tag }) => idsOf(type, tag)));
  }

  private onActivated(type: number, _flag: number, index: number): void {
    if (index < 1 || index > 3) return;
    const id = 10 * type + index;
    // Must be asked before `hold`, which puts the id into the list; afterwards nothing would look
    // new and no banner would open.
    const isNew = !this.activePrivilege.includes(id);
    this.hold([id]);
    Common.evtMgr.dispatch(ModuleEvent.onValdPrivilegeChange);
    if (isNew && type === KNB_DROPS.type) openShared('ComPrivilegeActiveDialog', { type: KNB_DROPS.banner + index });
  }

  private onSpirits(): void {
    const { opBossPrivilege } = Logics.commonLogic;
    const held = SPIRIT_PRIVILEGES.filter((_id, i) => opBossPrivilege[i]);
    // Listed here by hand, because `hold` adds to `ziyuanPricilege` only ids that round to 1000,
    // and these lie above 3000.
    this.ziyuanPricilege.push(...held.filter((id) => !this.ziyuanPricilege.includes(id)));
    this.hold(held);
  }

  private onMasks({ param1, param5 }: ActionAnswer): void {
    // Bit 7 of the first mask, value 128, stands for `SILVER.id`, for example. What is new is
    // measured by `ziyuanPricilege`, so a repeated answer brings nothing fresh.
    const fresh = masks.filter(([mask, bit, id]) => (mask === 1 ? param1 : param5) & (1 << bit) && !this.ziyuanPricilege.includes(id)).map(([, , id]) => id);
    this.ziyuanPricilege.push(...fresh);
    this.hold(fresh);
    const { commonLogic } = Logics;
    // These flags are set from the first answer on, unlike the banners below, which wait for
    // `knowsMasks`.
    if (fresh.includes(EARLY_LORDS)) {
      commonLogic.legendaryPrivilege1 = true;
      Common.evtMgr.dispatch(ModuleEvent.legendbossprivilege1change);
    }
    if (fresh.includes(BEASTS_BY_ITSELF)) commonLogic.autoShengShouDianPrivilege = true;
    if (this.knowsMasks) {
      for (const id of fresh) {
        if (banners[id]) openShared('ComPrivilegeActiveDialog', { type: banners[id] });
        if (commonLogic.shengDianPrivilegeIDs.includes(id)) Common.evtMgr.dispatch(ModuleEvent.shengshouTQchange, id);
      }
    }
    // Set after the loop, so that the first answer passes without banners and each later one
    // announces what it adds.
    this.knowsMasks = true;
  }

  private onDrops({ param1, param2, param3 }: ActionAnswer): void {
    [this.daodaoyuanbao, this.daodaoyinding, this.daodaoxiuwei] = [param1, param2, param3];
    Common.evtMgr.dispatch(privilegesChanged);
  }

  private onKnb(kind: number, place: number, knb: number): void {
    // Place 1 is kept at index 0. An unknown kind or a place out of range changes no sum.
    if (kind === KnbKind.drops) this.daodaoyuanbao = knb;
    else if (kind === KnbKind.awakening && place >= 1 && place <= PLACES) this.awakenings[place - 1] = knb;
    Common.evtMgr.dispatch(privilegesChanged);
  }

  /** "head|activity|value|taken". */
  private onDayAward(text: string): void {
    // "x|7|0|1" gives activity 7 and taken 1. A last part that is absent or no number counts as 0,
    // not taken.
    const [, activity, , taken] = text.split('|').map(Number);
    if (activity !== DAY_AWARD.activity) return;
    Logics.funnyActLogic.maskArr = taken || 0;
    Logics.funnyActLogic.updateNotify(GameFunNumber.VALDORPRIVILEGE);
    Common.evtMgr.dispatch(ModuleEvent.dayawardchange);
  }

  private hold(ids: readonly number[]): void {
    const fresh = ids.filter((id) => !this.activePrivilege.includes(id));
    // Nothing new means no event, so repeated answers do not make the windows draw again.
    if (!fresh.length) return;
    this.activePrivilege.push(...fresh);
    this.ziyuanPricilege.push(...fresh.filter((id) => Math.round(id / 1000) === 1 && !this.ziyuanPricilege.includes(id)));
    // Others get a copy: what is pushed here later does not alter an array that they have kept.
    Logics.commonLogic.valdPrivilege = [...this.activePrivilege];
    Common.evtMgr.dispatch(privilegesChanged);
  }
}

export const valdprivilegeModule = new ValdprivilegeModule();
