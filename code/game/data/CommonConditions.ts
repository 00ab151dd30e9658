import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { digits, StringsCommonUtils } from '#game/utils/StringsCommonUtils';
import { CommonBoard } from './CommonBoard';
import { conditionKinds, conditionRows, powerOfKind, type ConditionRow } from './conditions';
import { type Follower, workOut } from './Followed';

/** Condition kinds that compare a player's combat power. */
const OWN_POWER = 11;
const LINE_POWER = 18;
/** Those that count worn pieces. */
const WORN = [2, 40, 43, 47, 48];

/** Its words and the progress, the words underlined, the same in yellow once it is met, the progress alone, the words alone. */
const forms = ['all', 'underlined', 'calling', 'progress', 'words'] as const;

/** How a condition is told. */
interface ConditionWords {
  form?: (typeof forms)[number];
  size?: number;
  /** Underlined words of combat power name how much it is. */
  targetInName?: boolean;
  /** It is told as met, however far the player is now. */
  isMet?: boolean;
  /** What was done today counts. */
  today?: boolean;
  /** The figure shown once its award was claimed. */
  award?: boolean;
}

/** The unlock conditions: how far the player is, what is asked for, and how that reads. */
export class CommonConditions extends CommonBoard {
  // What conditions ask of the player besides published values.
  get level(): number { return Game.player?.level ?? 0; }
  /** While the game loads, what he had last: nothing that was met long ago is asked of him again. */
  get fightPower(): number { return Game.player ? (Logics.playerLogic.shownPower ?? Game.player.fightPower) : 0; }
  get bati(): number { return Game.player?.bati ?? 0; }
  /** In hundredths of K Xu. */
  get rechargedToday(): number { return Logics.rechargeLogic.dailyRecharge2; }
  get worn(): readonly Item[] { return workOut(this.gear, () => Logics.itemLogic.itemEquip.all); }

  /** Putting on a whole set is told once. */
  private readonly gear: Follower = { dataChanged: () => frames.callLater(this, this.tellWorn) };

  /** What a condition asks for. `award`: the figure shown once its award was claimed. */
  getVLFinishNum(row: ConditionRow | null | undefined, award = false): number {
    return (row && conditionKinds[row.type]?.target(row, this, award)) || 0;
  }

  /** How far the player is with it. */
  getVLCompeleteNum(id: number, today = false): number {
    const row = conditionRows.row(id);
    if (!row) return 0;
    this.followed.read(`kind ${row.type}`);
    return conditionKinds[row.type]?.progress(this, row, today) || 0;
  }

  /** Who works with what a kind of conditions counts, without a condition, hears of its changes too. */
  followKind(kind: number): void {
    this.followed.read(`kind ${kind}`);
  }

  isCompeletVL(id: number, today = false): boolean {
    const row = conditionRows.row(id);
    return row !== undefined && this.getVLCompeleteNum(id, today) >= this.getVLFinishNum(row);
  }

  isCompelet(id: number): boolean {
    return this.isCompeletVL(id);
  }

  isCompeletHH(id: number, today = false): boolean {
    return this.isCompeletVL(id, today);
  }

  /** `conditionText`, the form by its place among `forms`. */
  getCompeleteDesc(id: number, form = 0, size = 16, targetInName = false, forceMet = false, today = false, award = false): string {
    return this.conditionText(id, { form: forms[form], size, targetInName, isMet: forceMet, today, award });
  }

  /** A condition as rich text. */
  conditionText(id: number, { form = 'all', size = 16, targetInName, isMet, today, award }: ConditionWords = {}): string {
    const row = conditionRows.row(id);
    if (!row) return '';
    const target = this.getVLFinishNum(row, award);
    const progress = isMet ? target : this.getVLCompeleteNum(id, today);
    const met = progress >= target;
    const colour = met ? '#6bff1b' : '#ff0000';
    // The player's own power is known to him: the target says enough.
    const targetAlone = row.type === OWN_POWER && row.param1 === 2 && !row.isfightcon;
    const desc = targetInName && (row.type === OWN_POWER || row.type === LINE_POWER) ? `${row.desc}${digits(target)}` : row.desc;
    const short = (value: number) => StringsCommonUtils.digitToReferedMeasurement(value, 1e5, 1);
    switch (form) {
      case 'underlined':
        return `<font style = 'font-size: ${size};text-decoration:underline;color:${colour};'>${desc}</font>`;
      case 'calling':
        return `<font style = 'font-size:  ${size};text-decoration:underline;color:${met ? '#ffff00' : '#ff0000'};'>${desc}</font>`;
      case 'progress':
        return `<font style = 'fontSize: ${size};color:${colour}'>${targetAlone ? short(target) : `(${short(progress)}/${short(target)})`}</font>`;
      case 'words':
        return `<font style = 'font-size: ${size};color:${colour};'>${row.desc}</font>`;
      default: {
        const figures = targetAlone ? digits(target) : `${row.isfightcon ? '<br/>' : ''}(${digits(progress)}/${digits(target)})`;
        return `${row.desc}<font style = 'font-size: ${size};color:${colour}'>${figures}</font>`;
      }
    }
  }

  /** The same where it is a goal of the player's: once it is reached it counts no further. */
  getGoalDesc(id: number, size = 16): string {
    return this.conditionText(id, { size, isMet: this.isCompeletVL(id) });
  }

  /** 1 all treasures, 2 the player, 3 to 6 a look with what is worn over it. */
  getConditionFightPower(kind: number): number {
    if (kind === 1) return this.fabaoAllAttr?.fightPower ?? 0;
    if (kind === 2) return this.fightPower;
    return kind >= 3 && kind <= 6 ? this.getWaiGuanFightPowerWithHXByType(kind - 2) : 0;
  }

  /** The power of one line; 0 while its total is not there. */
  getConditionFightPower2(kind: number): number {
    return powerOfKind[kind]?.() ?? 0;
  }

  /** A look's grade with its gear: 1 mount, 2 weapon, 3 wing, 4 fashion. */
  getWaiGuanFightPowerByType(kind: number): number {
    const gear = this.waiguanEquipInfo[kind - 1];
    return (this.waiGuanUpInfo[kind - 1]?.fightPower ?? 0) + (gear ? gear.equip.fightPower + gear.godEquip.fightPower : 0);
  }

  getWaiGuanFightPowerWithHXByType(kind: number): number {
    return this.getWaiGuanFightPowerByType(kind) + this.getHXFightPowerByType(kind);
  }

  /** All owned transformation looks of a kind. */
  getHXFightPowerByType(kind: number): number {
    let power = 0;
    for (const [look, { fightPower }] of Object.entries(this.hXAttributeInfo)) if (Math.floor(Number(look) / 100) === kind) power += fightPower;
    return power;
  }

  /** The step of a golden body: ten levels make one. */
  getStep(body: number): number {
    const bodies = this.jinShenInfo;
    if (!bodies) return 0;
    return Math.floor(([0, bodies.qLevel, bodies.bLevel, bodies.zLevel, bodies.xLevel][body] ?? 0) / 10);
  }

  setTodayBossKillNum(kind: number, count: number): void {
    this._todayBossKillNum = { ...this._todayBossKillNum, [kind]: count };
  }

  setTodayAwardJubaodingNum(cauldron: number, count: number): void {
    this.todayAwardJubaoding = { ...this.todayAwardJubaoding, [cauldron]: count };
  }

  private tellWorn(): void {
    for (const kind of WORN) Common.evtMgr.dispatch(ModuleEvent.commonConditionChange, kind);
  }

  /** The power that the season has brought in the mountain-sea areas. */
  mountainSeaGain(): number {
    const role = Game.player;
    return role ? Math.max(role.getShanHai() - this.shanhaiProBaseFightPower, 0) : 0;
  }

  /** The rebirth level: ten stars each. */
  getReinLevel(): number {
    return Math.floor(this.reincarnationLevel / 10);
  }
}
