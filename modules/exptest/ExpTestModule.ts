/*
 * Holds how far the player is in the trial for experience and decides whether a floor can be
 * fought, a sweep made or the bead raised. Each such question is answered with a refusal, or
 * undefined if nothing is in the way, and the presses ask it before a command is sent. Results
 * come back as events: the bead through `onForge`, floors and sweeps through the dungeon's
 * progress. Both lead to `changed`, which passes the progress on, has the dots looked at again and
 * tells the screens.
 */
import { CoreEName } from '#core/EName';
import { Common } from '#game/Common';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { missedIsWorth } from '#game/data/missedWorth';
import { dungeon, DungeonEName } from '#game/dungeon/dungeon';
import { fightChecks } from '#game/dungeon/goFight';
import { Game } from '#game/Game';
import { ItemEvents } from '#game/items/ItemEvents';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { hub } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { EquipForgeAction } from '#game/net/commands/EquipForgeAction';
import type { ForgeAction } from '#game/net/ItemRecords';
import { once } from '#game/net/once';
import { bringsExp } from '#game/task/levelWays';
import { can, costs, type Refusal, shortOf } from '#game/shop/costs';
import { ExpTabStringTable as T } from './ExpTabStringTable';
import { BEAD_REALM, beadLevels, beads, DOUBLE_COST, MISSED, sweepsPerDay, sweepWorth, TRIAL, trialFloors } from './trial';

/** How a sweep is asked for. */
export const Sweep = { single: 1, double: 2 } as const;
const RAISE_BEAD = 2;

export const ExpTestEName = {
  /** Floors, sweeps or the bead have changed. */
  refreshUI: CoreEName.getNext(),
};

class ExpAttribute extends BaseAttribute {
  constructor() {
    super(true, { joins: 'role', id: F.EXPTEST });
  }

  /**
   * The module builds this object as one of its own fields, when `expTestModule` isn't assigned
   * yet. So it may be read here, but not in the constructor.
   */
  override calcAttribute(): void {
    const { atk, phydef: def, life } = beads.row(expTestModule.beadtype) ?? {};
    this.addPropertyByObject({ atk, def, life });
  }
}

/** The trial for experience: floors that are won once and bring their share with each sweep, and the bead that makes more of them. */
export class ExpTestModule extends ModuleBase {
  protected override readonly icon = F.BIGOLDPAGODA;
  readonly floors = dungeon(TRIAL, {
    asks: ['toQueryExpDuplicateMax', 'toQueryDuplicateCheckPointNum'],
    trace: 'exptest.ExpTestTraceView',
    lost: { view: 'exptest.ExpTestFailView' },
    // `refusalOf` reads `this.floors`, which is assigned once `dungeon` has returned, so it can be
    // asked later but not during that call.
    refusal: (floor) => this.refusalOf(floor),
    reopens: F.EXPTEST,
  });
  readonly hub = hub(F.BIGOLDPAGODA, (lent) => [{ fun: F.EXPTEST, name: 'Luyện Mộng', page: 'exptest.ExpTestView' }, ...lent]);
  override readonly dots = new Dots(F.EXPTEST, {
    bead: () => can(this.beadRefusal()),
    fight: () => this.canWin(this.next),
    sweep: () => this.hassweepnum > 0,
  }, ExpTestEName.refreshUI);
  readonly expAttribute = new ExpAttribute();
  /** 0 none, 1 the bead, 2 the best one; and its level. */
  beadtype = 0;
  beadnum = 0;

  protected override registerUI(): void {
    this.hub.register('exptest.ExpTestsDialog');
    this.floors.register();
  }

  protected override registerEvent(): void {
    this.listen(ItemEvents.ITEM_OTHER_ITEM, this.onForge);
    // Progress is told for other types of dungeons too, and those leave the trial as it is.
    this.listen(DungeonEName.progress, (type) => {
      if (type === TRIAL) this.changed();
    });
    // What can still be gained now: the first wins within reach, and the sweeps left at their
    // present worth. Floors that are yet to be won don't raise the sweeps in this sum.
    bringsExp(F.EXPTEST, () => this.winnable() + this.hassweepnum * sweepWorth(this.floors.cleared, this.beadnum));
    missedIsWorth(MISSED, () => sweepWorth(Logics.commonLogic.exptestPro, 0));
  }

  /**
   * Nothing is reset here: bead and sweeps are asked for again, and the numbers change when the
   * answers arrive.
   */
  protected override newDay(): void {
    Game.commander.item.queryBeadInfo();
    this.floors.query();
  }

  // ---- questions

  /** The floor that is fought next: behind the last one there is none. */
  get next(): number { return this.floors.cleared + 1; }
  /** Sweeps that are left today. */
  get hassweepnum(): number { return Math.max(0, sweepsPerDay(this.floors.cleared, this.beadtype) - this.floors.used); }
  get hasBeads(): boolean { return Logics.commonLogic.realmlevel >= BEAD_REALM; }

  /**
   * A floor without a row counts as asking for realm 0 and passes. That is why `canWin` looks for
   * the row itself.
   */
  isRealmEnough(floor: number): boolean { return Logics.commonLogic.realmlevel >= (trialFloors.row(floor)?.entercondition ?? 0); }
  isStrongFor(floor: number): boolean { return Game.player.fightPower >= (trialFloors.row(floor)?.softcondition ?? 0) && !this.floors.unmet(floor); }
  /**
   * False behind the last floor, which also ends the loop in `winnable`.
   */
  canWin(floor: number): boolean { return trialFloors.row(floor) !== undefined && this.isRealmEnough(floor) && this.isStrongFor(floor); }

  /** The experience of all floors that he is strong enough for. */
  private winnable(): number {
    // Stops at the first floor that is too hard, as floors are won in turn: if 4 is next and 6 is
    // too hard, floors 4 and 5 count, whatever 7 asks for.
    let sum = 0;
    for (let floor = this.next; this.canWin(floor); floor++) sum += trialFloors.row(floor)!.itemnum1;
    return sum;
  }

  /** Why a floor cannot be fought. */
  refusalOf(floor: number): Refusal | undefined {
    // The realm comes first, so a floor that is both too high and not yet its turn is refused for
    // the realm. Floors already won get `notYet` as well, since they are not the next one.
    if (!this.isRealmEnough(floor)) return T.realmTooLow;
    return floor === this.next ? fightChecks.room(1)() : T.notYet;
  }

  sweepRefusal(kind: number): Refusal | undefined {
    // Without sweeps the text tells two cases apart: today's are used up, or no floor was won that
    // could be swept. The price is looked at after that, and for the double sweep alone.
    if (!this.hassweepnum) return this.floors.cleared ? T.noSweep : T.nothingWon;
    return kind === Sweep.double ? shortOf([{ item: ItemResource.SPECIAL_EMONEY, num: DOUBLE_COST }]) : undefined;
  }

  /** Why the bead cannot be raised. */
  beadRefusal(): Refusal | undefined {
    // The row of the level to come holds the price, so a bead of level 2 is checked against row 3.
    // At the highest level there is no such row, and that refuses too.
    const row = beadLevels.row(this.beadnum + 1);
    if (!this.beadtype || !this.hasBeads || !row || Logics.commonLogic.realmlevel < row.needrealm) return T.cannotRaise;
    return shortOf(costs(row)) && T.cannotRaise;
  }

  // ---- presses

  toFight(floor: number): void { this.floors.fight(floor, [fightChecks.alive]); }

  /** Tells whether it was asked for. */
  toSweep(kind: number): boolean {
    // True means that the command was handed on, not that it was granted: `hassweepnum` changes
    // when the progress comes back.
    if (!can(this.sweepRefusal(kind), 'tell') || !Logics.itemLogic.checkPackageCount(1, 'tell')) return false;
    once(() => Game.commander.duplicate.toQuickExpfight(TRIAL, this.floors.cleared, 1, kind));
    return true;
  }

  upBead(): void {
    if (can(this.beadRefusal(), 'tell')) once(() => Game.commander.item.upBead(RAISE_BEAD));
  }

  // ---- what the server tells

  private onForge({ act, data0, data1 }: ForgeAction): void {
    if (act !== EquipForgeAction.EquiprorgeAction_QueryExpTewelry) return;
    this.beadtype = data0;
    this.beadnum = data1;
    // The flags build on each other: type 1 sets the first, type 2 sets both.
    Logics.commonLogic.expjwery = data0 > 0;
    Logics.commonLogic.bestexpjwery = data0 > 1;
    // Comes after `beadtype` is set, as the attributes are worked out from it.
    this.expAttribute.dataChanged();
    this.changed();
  }

  private changed(): void {
    // Written before the event goes out, so whoever reads it on `refreshUI` finds the new
    // progress.
    Logics.commonLogic.exptestPro = this.floors.cleared;
    this.dots.dataChanged();
    Common.evtMgr.dispatch(ExpTestEName.refreshUI);
  }
}

export const expTestModule: ExpTestModule = new ExpTestModule();
