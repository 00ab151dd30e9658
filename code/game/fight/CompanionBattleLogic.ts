/*
 * Drives companions that strike alongside the player's role during auto-fight. The start and end
 * events of auto-fight both lead to a restart, which stops the running timer and, if the role
 * still fights by itself, strikes at once and then at a steady interval. Each strike casts the
 * companion's own skill through the magic logic, provided that the nearby foe is also the one last
 * aimed at. The subclasses supply the skill, the aim and the influences on the pace.
 */
import { frames } from '#engine/frames';
import type { AccompaniedRole } from '#game/actors/AccompaniedRole';
import type { PlayerBase } from '#game/actors/PlayerBase';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { treasureSkills } from '#game/looks/treasures';
import { Point2DUtils } from '#game/map/Point2DUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { StatusType } from '#game/status/StatusType';
import type { StatusChangedInfo } from '#game/WorldEvent';
import { foeAtHand } from './playback/companionTarget';

const HASTE = 5004;
const HASTE_ROWS = 14_000;

const STRIKE_MS = 2000;
const WAIT_MS = 500;
/** Shares of the pace are given in so many parts. */
const WHOLE = 10_000;

/** A companion that strikes whom the own role fights, at its own pace, while that fights by itself. */
abstract class CompanionBattleLogic extends LogicBase {
  protected abstract readonly part: 'demonsoul' | 'godAnim' | 'bloodKR';
  protected abstract readonly skill: number;
  /** Whom the role has aimed at last: it strikes nobody else. */
  protected abstract readonly aim: PlayerBase | null;
  /** A status may change its pace. */
  protected readonly hasPace: boolean = true;
  /**
   * Holds either the strike interval or the wait for a companion to appear; -1 means neither is
   * pending.
   */
  private timer = -1;

  /**
   * Subclass fields are not yet set while this runs, so it only registers handlers and reads none
   * of them.
   */
  constructor() {
    super();
    Common.evtMgr.listen(ModuleEvent.auto_fight_star, this, this.follow);
    Common.evtMgr.listen(ModuleEvent.auto_fight_end, this, this.follow);
  }

  /**
   * A status param of 5000 makes this 2000 * 1.5 = 3000 ms; a negative sum shortens the interval.
   */
  protected get intervalMs(): number { return STRIKE_MS * (1 + this.slower / WHOLE); }
  protected get slower(): number { return this.hasPace ? (Logics.statusLogic.getStatus(Game.player.id, StatusType.companionPace)?.param ?? 0) : 0; }
  /** Its pace from now on, 0 while it rests. */
  protected onPace(_ms: number): void {}

  /** Strikes now, and goes on. */
  attack(): void {
    if (!(Logics.storyLogic.player as AccompaniedRole | null)?.[this.part]) {
      // It is still on its way.
      this.rest();
      this.timer = Common.timMgr.setTimeout(this, this.follow, WAIT_MS);
      return;
    }
    // The timer must exist before the strike: a strike may leave a retry for the next frame, and
    // rest() clears that only when a timer is set.
    if (this.timer === -1) this.start();
    this.strike();
  }

  override onStatusChanged({ roleID, changedIDs }: StatusChangedInfo): void {
    if (!this.hasPace || roleID !== Game.player?.id || !changedIDs.includes(StatusType.companionPace)) return;
    // A running interval keeps its old length, so a new pace takes effect only through a new
    // timer.
    this.rest();
    this.start();
  }

  private follow(): void {
    this.rest();
    if (Logics.autoFightLogic.autoFighting) this.attack();
  }

  private start(): void {
    const ms = this.intervalMs;
    this.timer = Common.timMgr.setInterval(this, this.strike, ms);
    this.onPace(ms);
  }

  private rest(): void {
    if (this.timer === -1) return;
    Common.timMgr.clearTask(this.timer);
    frames.clear(this, this.strike);
    this.timer = -1;
    this.onPace(0);
  }

  private strike(): void {
    const { magicLogic, skillLogic, storyLogic } = Logics;
    const role = storyLogic.player;
    // A skill not yet learned has no row, which leaves the target empty too and ends the strike
    // below.
    const row = skillLogic.skillsLearned[this.skill]?.oskill;
    const target = row && foeAtHand();
    if (!role || !target || target !== this.aim || !Point2DUtils.isInRangeNode(role.nodeX, role.nodeY, target.nodeX, target.nodeY, row.distance ?? 0)) return;
    if (magicLogic.isInCD(this.skill, false)) {
      // Tries again next frame instead of losing a whole interval to a cooldown that is nearly
      // over.
      frames.once(1, this, this.strike);
    } else magicLogic.useMagic(role.id, row.id, target, target.nodeX, target.nodeY);
  }
}

/** The magic weapon. */
export class GodAnimalBattleLogic extends CompanionBattleLogic {
  protected readonly part = 'demonsoul';
  protected readonly skill = 5000;
  protected get aim(): PlayerBase | null { return Logics.magicLogic.demonSoulTarget; }

  protected override get slower(): number {
    const level = Logics.commonLogic.getFabaoSkillLev(HASTE);
    // Level 3 reads row 14003; a param1 of 2000 there, with no status, gives -2000 and so 1600 ms.
    // Level 0 or a missing row subtracts nothing.
    return super.slower - ((level > 0 && treasureSkills.row(HASTE_ROWS + level)?.param1) || 0);
  }
  protected override onPace(ms: number): void { Logics.commonLogic.fabaoAttackCD = ms; }
}

/** The rare beast. */
export class KerunBattleLogic extends CompanionBattleLogic {
  protected readonly part = 'godAnim';
  protected readonly skill = 2900;
  protected get aim(): PlayerBase | null { return Logics.magicLogic.kerunTarget; }
}

export class BloodKRBattleLogic extends CompanionBattleLogic {
  protected readonly part = 'bloodKR';
  protected readonly skill = 5901;
  /**
   * Keeps the interval at 2000 ms and makes status changes leave the timer alone.
   */
  protected override readonly hasPace = false;
  protected get aim(): PlayerBase | null { return Logics.magicLogic.bloodKRTarget; }
}
