import { assign } from '#engine/assign';
import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { FightPowerConst } from '#game/data/FightPowerConst';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { levels } from './levels';
import { Game } from '#game/Game';
import { ItemLogic } from '#game/items/ItemLogic';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { roleRecord } from '#game/net/LoginRecords';
import type { XByteArray } from '#game/net/XByteArray';
import { StatusType } from '#game/status/StatusType';
import { PropertyUtils } from '#game/utils/PropertyUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { PlayerAttrib as Key, roleNumbers } from './PlayerAttrib';
import { PlayerBaseAttribute } from './PlayerBaseAttribute';
import { ShanhaiBaseAttirbute } from './ShanhaiBaseAttirbute';

const { PROPERTY_ATK, PROPERTY_PHYDEF, PROPERTY_LIFE, PROPERTY_FIGHTPOWER, TEMP_ATK_PER, TEMP_PHYDEF_PER, TEMP_LIFE_PER } = PropertyEnum;

export interface AttributeChange {
  key: number;
  value: number;
}

/** Storages two and three start with this many cells. */
const EXTRA_STORAGE_CELLS = 28;
/** Gains below this share of the role's life are not shown as healing. */
const LEAST_HEAL = 0.01;

/** Columns of body gear with the percentage that raises them. */
const gearBonuses = [
  ['atk', TEMP_ATK_PER, PROPERTY_ATK],
  ['def', TEMP_PHYDEF_PER, PROPERTY_PHYDEF],
  ['life', TEMP_LIFE_PER, PROPERTY_LIFE],
] as const;

/**
 * What changes of a role while it plays, as it is before the server tells. Each is a member of the role, and whatever reads
 * it hears of its next change: screens (`keepDrawn`), red dots, totals.
 */
const changing = {
  playerName: '',
  /** Modulo 10 it is the profession. */
  profession: 0,
  level: 0,
  exp: 0,
  shieldlife: 0,
  money: 0,
  money2: 0,
  moneySaved: 0,
  /** KNB. */
  baseemoney: 0,
  /** Silver. */
  emoney2: 0,
  payAmount: 0,
  userLifeBank: 0,
  /** Merit, given in the guild. */
  gangCon: 0,
  /** Shells. */
  tongbao: 0,
  blackDiamond: 0,
  onLineTime: 0,
  adult: 0,
  boughtPackCells: 0,
  boughtStorageCells: 0,
  /** The publisher's levels of the account. */
  playerSuperPlayLevel: 0,
  platformLevel: 0,
  reincarnat: 0,
  vit: 0,
  pkValue: 0,
  /** From 1. */
  pkMode: 1,
  nAnger: 0,
};
type Changing = typeof changing;

const Role = BaseAttribute as unknown as new (needFightPower: boolean) => BaseAttribute & Changing;

/** What a list of changes sets without further ado. */
const fields = {
  [Key.ATTRIB_LIFE]: 'serverlife',
  [Key.ATTRIB_SHIELDLIFE]: 'shieldlife',
  [Key.ATTRIB_EXP]: 'exp',
  [Key.ATTRIB_LEV]: 'level',
  [Key.ATTRIB_MONEY]: 'money',
  [Key.ATTRIB_MONEY2]: 'money2',
  [Key.ATTRIB_EMONEY]: 'baseemoney',
  [Key.ATTRIB_EMONEY2]: 'emoney2',
  [Key.ATTRIB_MONEYSAVED]: 'moneySaved',
  [Key.ATTRIB_USERLIFEBANK]: 'userLifeBank',
  [Key.ATTRIB_ADULT]: 'adult',
  [Key.ATTRIB_ONLINETIME]: 'onLineTime',
  [Key.ATTRIB_JUNGONG]: 'gangCon',
  [Key.ATTRIB_PK_VALUE]: 'pkValue',
  [Key.ATTRIB_NANGER]: 'nAnger',
  [Key.ATTRIB_PACKAGECOUNT]: 'boughtPackCells',
  [Key.ATTRIB_STORAGECOUNT]: 'boughtStorageCells',
  [Key.ATTRIB_REINCARNAT]: 'reincarnat',
  [Key.ATTRIB_VIT]: 'vit',
  [Key.ATTRIB_TONGBAO]: 'tongbao',
  [Key.ATTRIB_PAYAMOUNT]: 'payAmount',
  [Key.USERATTRIB_BLACKDIAMOND]: 'blackDiamond',
  [Key.ATTRIB_PLATFORM]: 'qeloDY',
} as const;
const fieldOfKey: Readonly<Record<number, (typeof fields)[keyof typeof fields] | undefined>> = fields;

/** Totals of the role that are followed, with the kind of unlock conditions that compares them. */
const totals = [['fightPower', 9], ['bati', 17], ['life', 0]] as const;

/** What one record takes over from another: a copy for comparing, not the whole role. */
const copied = [
  'id', 'playerName', 'money', 'money2', 'moneySaved', 'baseemoney', 'emoney2', 'profession', 'level', 'exp', 'serverlife', 'shieldlife',
  'onLineTime', 'adult', 'boughtPackCells', 'boughtStorageCells', 'vit', 'pkValue', 'rechargeEMoney', 'qeloDY', 'nAnger', 'gangCon', 'tongbao',
  'blackDiamond',
] as const satisfies readonly (keyof Player)[];

/** The player's role: who it is, what it has, and everything that it is made strong by. */
export class Player extends Role {
  id = 0;
  /** The most life that the server has told of so far. */
  mostLifeTold = 0;
  rechargeEMoney = 0;
  sociologyGong = 0;
  boughtStorage2Cells = 0;
  boughtStorage3Cells = 0;
  private createDate = 0;
  nIp = 0;
  posX = 0;
  posY = 0;

  private readonly values = { ...changing, serverlife: 0 };

  static {
    for (const name of Object.keys(changing) as (keyof Changing)[]) {
      Object.defineProperty(this.prototype, name, {
        get(this: Player) { return this.read(name); },
        set(this: Player, value: never) { this.store(name, value); },
      });
    }
  }

  /** Present life, as the server last told it. */
  get serverlife(): number { return this.read('serverlife'); }
  set serverlife(value: number) {
    this.mostLifeTold = Math.max(this.mostLifeTold, value);
    this.store('serverlife', value);
  }

  // What the last notice of combat power showed; kept on that copy.
  lastFightPower = 0;
  lastAtk = 0;
  lastDef = 0;
  lastLife = 0;

  playerBaseAttribute = new PlayerBaseAttribute();
  ShanhaiBaseAttirbute = new ShanhaiBaseAttirbute();

  private before: Player | undefined;
  private platformWord = 0;
  private expLevel = 0;
  private expBelow = 0;
  private told: Record<(typeof totals)[number][0], number> = { fightPower: 0, bati: 0, life: 0 };
  /** Functions whose totals have changed since the last frame. */
  private readonly changedLines = new Set<number | undefined>();

  constructor() {
    super(false);
  }

  /**
   * The player's own role from the login's record. After a reconnect it takes over everything that its lines have
   * summed up so far, as they do not start again.
   */
  static fromBytes(body: XByteArray): Player {
    const { createDate, reserved: _, qeloDY, ...values } = roleRecord.read(body);
    const player = new Player();
    assign(player, values);
    player.qeloDY = qeloDY;
    player.createDate = createDate;
    player.follow(Game.player);
    return player;
  }

  /** The role as it was before the last changes: gains and losses are measured against it. */
  get oldPlayer(): Player {
    return (this.before ??= new Player());
  }

  // ---- Readings

  /** When the role was created; 0 while unknown. The server tells its zone only after the login, so it is worked out anew. */
  get createTimeStamp(): number {
    return TimeUtils.millSecondByTimeString(this.createDate, String(this.createDate).length === 8 ? 'YYMMDDhh' : 'YYMMDDhhmm');
  }

  get packageCount(): number {
    return ItemLogic.PACKAGE_INITIAL_ITEMS + this.boughtPackCells;
  }

  get storageCount(): number {
    return ItemLogic.STORAGE_INITIAL_ITEMS + this.boughtStorageCells;
  }

  get storage2Count(): number {
    return EXTRA_STORAGE_CELLS + this.boughtStorage2Cells;
  }

  get storage3Count(): number {
    return EXTRA_STORAGE_CELLS + this.boughtStorage3Cells;
  }

  /** The publisher's word about the account: 1000 x super level + level. */
  get qeloDY(): number {
    return this.platformWord;
  }

  set qeloDY(word: number) {
    this.platformWord = word;
    const known = Math.max(0, word);
    this.playerSuperPlayLevel = Math.floor(known / 1000);
    this.platformLevel = known % 1000;
  }

  get vipLevel(): number {
    return Logics.statusLogic.getStatus(this.id, StatusType.vip)?.value ?? 0;
  }

  /** All experience ever gained. */
  get totalExp(): number {
    if (this.level < this.expLevel) this.expLevel = this.expBelow = 0;
    // As far as there are levels, whatever the server says.
    const end = Math.min(this.level, (levels.ids().at(-1) ?? -1) + 1);
    for (; this.expLevel < end; this.expLevel++) this.expBelow += levels.row(this.expLevel)?.exp ?? 0;
    return this.expBelow + this.exp;
  }

  /** Staff. No player can give himself a name with brackets. */
  isPMorGM(): boolean {
    return this.playerName.startsWith('[PM]');
  }

  /** Rules that ask for it hear of its changes, once for all that a frame brings. */
  override get fightPower(): number {
    roleNumbers.read('fightPower');
    return super.fightPower;
  }

  /** The most life that its own strength gives it; where it stands there may be more (`playerMaxLife`). */
  override get life(): number {
    roleNumbers.read('life');
    return super.life;
  }

  /** Combat power inside the mountain-sea areas. */
  getShanHai(): number {
    return this.inMountainSea(this.fightPower, this.ShanhaiBaseAttirbute.fightPower + (Logics.commonLogic.shanhaiProAttr?.fightPower ?? 0));
  }

  /** Maximum life inside the mountain-sea areas. */
  getShanHaiLife(): number {
    return this.inMountainSea(this.life, this.ShanhaiBaseAttirbute.life + (Logics.commonLogic.shanhaiProAttr?.life ?? 0));
  }

  // ---- Changes

  private read<Name extends keyof Player['values']>(name: Name): Player['values'][Name] {
    roleNumbers.read(name);
    return this.values[name];
  }

  private store<Name extends keyof Player['values']>(name: Name, value: Player['values'][Name]): void {
    if (value === this.values[name]) return;
    this.values[name] = value;
    // Copies of the role tell nobody.
    if (this === Game.player) roleNumbers.changed(name);
  }

  /** Applies a list of changes in order. Keys that the record does not hold are passed over. */
  updateFromArray(changes: readonly AttributeChange[]): void {
    for (const { key, value } of changes) {
      const field = fieldOfKey[key];
      if (!field) continue;
      const gain = value - this[field];
      this[field] = value;
      if (key === Key.ATTRIB_LIFE && gain > 0 && gain >= this.life * LEAST_HEAL) Logics.playerLogic.recoverBlood(gain);
      else if (key === Key.ATTRIB_EXP) Logics.mainScreenLogic.showExpFly();
      else if (key === Key.ATTRIB_PK_VALUE) this.showPkValue(value);
    }
  }

  /** Takes over identity, money and counters of another record. */
  update(other: Player): void {
    for (const field of copied) (this as Record<string, unknown>)[field] = other[field];
    if (this.reincarnat !== other.reincarnat) {
      this.reincarnat = other.reincarnat;
      this.dataChanged();
    }
  }

  // ---- What makes the role strong

  override calcAttribute(): void {
    const lines = this.playerBaseAttribute;
    this.addTotal(lines);

    let power = 0;
    for (const item of Logics.itemLogic.itemEquip.all) {
      if (!item.isEquipNormal()) continue;
      for (const [column, percentType, type] of gearBonuses) {
        const bonus = (item.typeData[column] ?? 0) * lines.getAttribute(percentType) * 0.0001;
        if (!bonus) continue;
        power += weigh(Math.floor(bonus), type);
        this.addValue(type, PropertyUtils.getUInt(bonus));
      }
    }
    power = Math.floor(power);

    const percents = [
      [lines.attackpre, PROPERTY_ATK],
      [lines.defPre, PROPERTY_PHYDEF],
      [lines.lifePre, PROPERTY_LIFE],
    ] as const;
    for (const [list, type] of percents) {
      // All percentages apply to the same value, not to one another.
      const value = this.getAttribute(type);
      for (const percent of list) {
        const gain = Math.floor(value * percent * 0.0001);
        power += Math.floor(weigh(gain, type));
        this.addValue(type, gain);
      }
    }
    this.addValue(PROPERTY_FIGHTPOWER, power);
  }

  /** Becomes the role that the lines hand their totals to, in place of an earlier record. */
  private follow(before: Player | undefined): void {
    if (before) {
      before.playerBaseAttribute.offAllCaller(before);
      before.ShanhaiBaseAttirbute.offAllCaller(before);
      this.playerBaseAttribute = before.playerBaseAttribute;
      this.ShanhaiBaseAttirbute = before.ShanhaiBaseAttirbute;
      this.before = before.before;
      this.told = before.told;
    }
    this.playerBaseAttribute.on('AttribDirty', this, this.onLinesChanged);
    this.ShanhaiBaseAttirbute.on('AttribDirty', this, this.onMountainSeaChanged);
    this.on('AttribDirty', this, this.onOwnChange);
    if (before) return;
    for (const total of BaseAttribute.joined) {
      const { joins, id, part } = total.joining!;
      (joins === 'role' ? this.playerBaseAttribute : this.ShanhaiBaseAttirbute).attributeChange(id, total, part);
    }
  }

  private onLinesChanged(funID?: number): void {
    this.changedLines.add(funID);
    this.dataChanged(funID);
  }

  private onMountainSeaChanged(): void {
    this.playerBaseAttribute.attributeChange(GameFunNumber.SHANHAIISLAND, this.ShanhaiBaseAttirbute);
  }

  // However many changes a frame brings, the role is summed up once, at its end.
  private onOwnChange(): void {
    frames.callLater(this, this.tellPower);
  }

  private tellPower(): void {
    const changed = [...this.changedLines];
    this.changedLines.clear();
    for (const funID of changed) Common.evtMgr.dispatch(ModuleEvent.player_property_change, funID);
    for (const [total, condition] of totals) {
      if (this[total] === this.told[total]) continue;
      this.told[total] = this[total];
      roleNumbers.changed(total);
      if (condition) Common.evtMgr.dispatch(ModuleEvent.commonConditionChange, condition);
    }
    Logics.playerLogic.updateCombatPower();
  }

  private showPkValue(value: number): void {
    const plate = Logics.storyLogic.player?.actor2dName;
    if (plate) plate.pkValue = value;
  }

  private inMountainSea(own: number, there: number): number {
    const { shanhaiZhuanPre, shanhaiProPre, shanhaiZengFuPre } = Logics.commonLogic;
    return Math.floor((own * (1 + shanhaiZhuanPre / 10_000)) / 1000 + there * (1 + (shanhaiProPre + shanhaiZengFuPre) / 10_000));
  }
}

function weigh(amount: number, type: number): number {
  return (FightPowerConst.getAttrByType(amount, type) * FightPowerConst.getFactor(type)) / 10_000;
}
