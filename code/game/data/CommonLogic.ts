import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { StringsCommonUtils } from '#game/utils/StringsCommonUtils';
import { frames } from '#engine/frames';
import type { BaseAttribute } from './BaseAttribute';
import { conditionKinds, conditionRows, powerOfKind, type ConditionRow } from './conditions';
import { ItemPosition } from './ItemPosition';
import { published, type PublishedName, type PublishedValues } from './published';

/** Condition kinds that compare a player's combat power. */
const OWN_POWER = 11;
const LINE_POWER = 18;

/** Every published value is a member; setting it tells those who wait for it. */
const Board = class extends LogicBase {} as unknown as new () => LogicBase & PublishedValues;

/**
 * The board on which features leave values for one another, the counters that the server keeps for all of them, and the
 * unlock conditions that ask for both.
 */
export class CommonLogic extends Board {
  /** The server's counters by type. */
  readonly commonData: Record<number, number> = {};

  private readonly values = startValues();
  private lastSingle = '';

  constructor() {
    super();
    const bus = Common.evtMgr;
    for (const name of names) {
      const { from } = published[name];
      if (from) bus.listen(from, this, (value: unknown) => this.publish(name, value as never));
    }
    bus.listen(ModuleEvent.ATTRIBUTEMAP, this, this.onAttributeMap);
    bus.listen(ModuleEvent.setBossRefreshTime, this, this.onBossRefreshTime);
  }

  /** The realm level under the name that older screens read. */
  get moxiuLev(): number {
    return this.realmlevel;
  }

  set moxiuLev(level: number) {
    this.realmlevel = level;
  }

  /** The one way to change a published value: tells its listeners unless nothing changed. */
  publish<K extends PublishedName>(name: K, value: PublishedValues[K]): void {
    // A list or map may have been changed in place before it is handed over again.
    if (value === this.values[name] && typeof value !== 'object') return;
    this.values[name] = value;
    const { raises, kinds } = published[name];
    for (const notification of raises ?? []) Common.evtMgr.dispatch(notification, value);
    for (const kind of kinds ?? []) Common.evtMgr.dispatch(ModuleEvent.commonConditionChange, kind);
  }

  read<K extends PublishedName>(name: K): PublishedValues[K] {
    return this.values[name] as PublishedValues[K];
  }

  // ---- The server's counters

  /** Takes "1-" with all counters, "type|value " each, or "2-" with one that has changed. */
  onQueryAllData(text: string): void {
    const tag = Number(text.slice(0, text.indexOf('-')));
    const body = text.slice(text.indexOf('-') + 1);
    if (tag === 1) {
      // Every entry ends with a blank; what follows the last one is no entry.
      for (const entry of body.split(' ').slice(0, -1)) this.store(entry);
      Common.evtMgr.dispatch('commondata_init');
    } else if (tag === 2) {
      const type = this.store(body);
      if (body !== this.lastSingle) Common.evtMgr.dispatch('commondata_change', type);
      this.lastSingle = body;
    }
    this.refreshSpiritBeasts();
    Common.evtMgr.dispatch('conditionchanged-rein');
    Common.evtMgr.dispatch(ModuleEvent.moxiuwarning);
    Common.evtMgr.dispatch(ModuleEvent.commonConditionChange, 10);
  }

  getDataByType(type: number): number {
    return this.commonData[type] ?? 0;
  }

  // ---- Unlock conditions

  /** What a condition asks for. `award`: the figure shown once its award was claimed. */
  getVLFinishNum(row: ConditionRow | null | undefined, award = false): number {
    return (row && conditionKinds[row.type]?.target(row, award)) || 0;
  }

  /** How far the player is with it. */
  getVLCompeleteNum(id: number, today = false): number {
    const row = conditionRows.row(id);
    return (row && conditionKinds[row.type]?.progress(row, today)) || 0;
  }

  isCompeletVL(id: number, today = false): boolean {
    const row = conditionRows.row(id);
    return row !== undefined && this.getVLCompeleteNum(id, today) >= this.getVLFinishNum(row);
  }

  isCompelet(id: number): boolean {
    return this.isCompeletVL(id);
  }

  isCompeletHH(id: number): boolean {
    return this.isCompeletVL(id);
  }

  /**
   * A condition as rich text: 0 description and progress, 1 underlined description, 2 the same in yellow when met,
   * 3 the progress alone, 4 the description alone.
   */
  getCompeleteDesc(id: number, form = 0, size = 16, targetInName = false, forceMet = false, today = false, award = false): string {
    const row = conditionRows.row(id);
    if (!row) return '';
    const target = this.getVLFinishNum(row, award);
    const progress = forceMet ? target : this.getVLCompeleteNum(id, today);
    const met = progress >= target;
    const colour = met ? '#6bff1b' : '#ff0000';
    // The player's own power is known to him: the target says enough.
    const targetAlone = row.type === OWN_POWER && row.param1 === 2 && !row.isfightcon;
    const desc = targetInName && (row.type === OWN_POWER || row.type === LINE_POWER) ? `${row.desc}${target}` : row.desc;
    const short = (value: number) => StringsCommonUtils.digitToReferedMeasurement(value, 1e5, 1);
    switch (form) {
      case 1:
        return `<font style = 'font-size: ${size};text-decoration:underline;color:${colour};'>${desc}</font>`;
      case 2:
        return `<font style = 'font-size:  ${size};text-decoration:underline;color:${met ? '#ffff00' : '#ff0000'};'>${desc}</font>`;
      case 3:
        return `<font style = 'fontSize: ${size};color:${colour}'>${targetAlone ? short(target) : `(${short(progress)}/${short(target)})`}</font>`;
      case 4:
        return `<font style = 'font-size: ${size};color:${colour};'>${row.desc}</font>`;
      default: {
        const figures = targetAlone ? target : `${row.isfightcon ? '<br/>' : ''}(${progress}/${target})`;
        return `${row.desc}<font style = 'font-size: ${size};color:${colour}'>${figures}</font>`;
      }
    }
  }

  /** 1 all treasures, 2 the player, 3 to 6 a look with what is worn over it. */
  getConditionFightPower(kind: number): number {
    if (kind === 1) return this.fabaoAllAttr?.fightPower ?? 0;
    if (kind === 2) return Game.player?.fightPower ?? 0;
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
    return this.getWaiGuanFightPowerByType(kind) + (this.hXAttributeInfo[kind - 1]?.fightPower ?? 0);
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

  /** The power that the season has brought in the mountain-sea areas. */
  mountainSeaGain(): number {
    const role = Game.player;
    return role ? Math.max(role.getShanHai() - this.shanhaiProBaseFightPower, 0) : 0;
  }

  /** The rebirth level: ten stars each. */
  getReinLevel(): number {
    return Math.floor(this.reincarnationLevel / 10);
  }

  private store(entry: string): number {
    const [type, value] = entry.split('|').map(Number);
    if (Number.isFinite(type) && Number.isFinite(value)) this.commonData[type] = value;
    return type;
  }

  /** Spirit beasts grow with the counters; pieces in the pack are summed when somebody looks at them. */
  private refreshSpiritBeasts(): void {
    const { itemEquip } = Logics.itemLogic;
    for (let position = ItemPosition.ITEMPOSITION_LINGSHOUEQUIPB; position <= ItemPosition.ITEMPOSITION_LINGSHOUEQUIPE; position++) {
      itemEquip.get(position)?.dataChanged();
    }
  }

  private onAttributeMap(members: Record<number, BaseAttribute>): void {
    Object.assign(this.attributeMap, members);
    // A login brings hundreds of these.
    frames.callLater(this, this.tellLinePowers);
  }

  private tellLinePowers(): void {
    Common.evtMgr.dispatch(ModuleEvent.commonConditionChange, LINE_POWER);
  }

  private onBossRefreshTime(bossId: number, time: number): void {
    this.killBossTime = { ...this.killBossTime, [bossId]: time };
  }
}

const names = Object.keys(published) as PublishedName[];

function startValues(): Record<PublishedName, unknown> {
  return Object.fromEntries(names.map((name) => [name, published[name].start()])) as Record<PublishedName, unknown>;
}

for (const name of names) {
  Object.defineProperty(Board.prototype, name, {
    get(this: CommonLogic) {
      return this.read(name);
    },
    set(this: CommonLogic, value: never) {
      this.publish(name, value);
    },
  });
}
