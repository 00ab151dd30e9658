import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { EProperty } from '#game/data/attributes';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { FightPowerConst } from '#game/data/FightPowerConst';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { PropertyUtils } from '#game/utils/PropertyUtils';
import { activationMaterials, putiMaterials, realmMaterials } from './activationTables';
import { allAttributes, lineAt, mainAttribute, positionTests, type PositionTest } from './equipLines';
import { gearOf, type KnownGear, ownGear } from './gearOf';
import { itemFamilies, inRanges, type FamilyTest } from './itemFamilies';
import { ItemPosition } from './ItemPosition';
import { addPiece, divineWeaponCasting, holyBeastRow, spiritBeastPower, valdorValue } from './itemSums';
import { itemTypeRow, type ItemTypeRow, optionalGifts } from './itemTables';
import { RandomProperty } from './RandomProperty';

/** An item as the server's messages bring it. */
export interface ItemRecord extends Partial<Numbered<'attribtype'>>, Partial<Numbered<'attribvalue'>> {
  itemId: number;
  type: number;
  ownerId: number;
  flag: number;
  amount: number;
  position: number;
  /** Milliseconds; 0 for never. */
  time: number;
  equipLock: number;
  param1?: string;
  param2?: string;
  param3?: string;
  param4?: string;
  param5?: string;
}

type Numbered<Stem extends string> = { [K in `${Stem}${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8}`]: number };

type Tests = Record<PositionTest | FamilyTest, () => boolean>;
type Pairs = Numbered<'attribtype'> & Numbered<'attribvalue'> & Numbered<'uParam'>;

/**
 * What every item answers without a line of its own here: one test for each equipment line and item family of their
 * tables, and numbered values that most items never have.
 */
const TestedItem = class extends BaseAttribute {} as unknown as new () => BaseAttribute & Tests & Pairs;

const NO_ROW: ItemTypeRow = Object.freeze({});
const PAIRS = [1, 2, 3, 4, 5, 6, 7, 8] as const;

/** Places in which equipment lies but is not worn. */
const notWorn = new Set<number>([
  0,
  ItemPosition.ITEMPOSITION_NORMALPACK,
  ItemPosition.ITEMPOSITION_STORAGE,
  ItemPosition.ITEMPOSITION_XIANMENG_DEPOTEQUIP,
  ItemPosition.ITEMPOSITION_XIANMENG_DEPOTITEM,
  ItemPosition.ITEMPOSITION_XIANMENG_EXCHANGE,
]);

/**
 * One item: a stack in a pack, a worn piece, a reward in a list, or what a chat link shows. As a total it holds what
 * the piece gives when it is worn.
 *
 * An equipment type id is 100000000 + 100000 x position + 1000 x colour + rank.
 */
export class Item extends TestedItem {
  id = 0;
  ownerid = 0;
  amount = 0;
  /** The container or the place where it is worn: an `ItemPosition`. */
  position = 0;
  /** Bit 2: bound. */
  flag = 0;
  /** When it expires, in milliseconds; 0 for never. */
  time = 0;
  equipLockTime = 0;
  equipSuitFlag = 0;
  /** The two growth levels of the place that the piece belongs to, copied here from the part record. */
  bless = 0;
  bless2 = 0;
  tianjieLev = 0;
  soulCasting = 0;
  title = '';
  gems: Record<number, GemInfo> = {};
  /** Enchant progress by slot, and which slots are at their maximum. */
  shenqiPro: Record<number, number> = {};
  shenqiProisMax: Record<number, number> = {};
  /** A record that a screen shows with the item. Set it on a display copy, never on a worn piece. */
  param0: unknown = undefined;
  param1 = 0;
  param2 = 0;
  randompropertyList: RandomProperty[] = [];
  customRandomStr: string[] = [];
  /** Combat power that carries no attribute. */
  fixedPower = 0;
  typeData: ItemTypeRow = NO_ROW;

  private typeId = 0;
  private ownColor = -1;

  /** An item to show. A type that has no row gives an item without a name. */
  static fromTypeId(typeId: number, amount = 0): Item {
    const item = new Item();
    item.itemTypeId = typeId;
    item.amount = amount;
    return item;
  }

  static fromAction(record: ItemRecord): Item {
    const item = new Item();
    item.id = record.itemId;
    item.itemTypeId = record.type;
    item.ownerid = record.ownerId;
    item.flag = record.flag;
    item.amount = record.amount;
    item.position = record.position;
    item.time = record.time;
    item.equipLockTime = record.equipLock;
    for (const i of [1, 2, 3, 4, 5] as const) {
      const property = RandomProperty.fromString(record[`param${i}`] ?? '');
      if (property) item.randompropertyList.push(property);
    }
    for (const i of PAIRS) {
      if (!record[`attribtype${i}`]) continue;
      item[`attribtype${i}`] = record[`attribtype${i}`]!;
      item[`attribvalue${i}`] = record[`attribvalue${i}`] ?? 0;
    }
    return item;
  }

  /** An item from the text that a chat link carries: numbers with a blank between them. */
  static fromBuf(text: string): Item {
    const numbers = text.split(' ').map((piece) => Number(piece) || 0);
    let at = 0;
    const next = () => numbers[at++] ?? 0;
    const item = new Item();
    item.id = next();
    item.ownerid = next();
    item.itemTypeId = next();
    item.amount = next();
    item.position = next();
    item.flag = next();
    item.time = next() * 1000;
    item.randompropertyList = RandomProperty.listFromIds(numbers.slice(at, (at += 7)).join(' '));
    // Up to three numbers may follow, none of them zero; the third is the suit flag.
    if (numbers[at]) at += 1;
    if (numbers[at]) at += 1;
    if (numbers[at]) item.equipSuitFlag = next();
    for (const i of PAIRS) {
      item[`attribtype${i}`] = next();
      item[`attribvalue${i}`] = next();
    }
    return item;
  }

  /** Takes over what a newer record of the same stack says. The owner, gems and what screens attached stay. */
  copy(other: Item): void {
    this.id = other.id;
    this.itemTypeId = other.itemTypeId;
    this.amount = other.amount;
    this.position = other.position;
    this.flag = other.flag;
    this.bless = other.bless;
    this.bless2 = other.bless2;
    this.tianjieLev = other.tianjieLev;
    this.time = other.time;
    this.equipLockTime = other.equipLockTime;
    this.param1 = other.param1;
    this.randompropertyList = [...other.randompropertyList];
    this.customRandomStr = other.customRandomStr;
    for (const i of PAIRS) {
      this[`attribtype${i}`] = other[`attribtype${i}`];
      this[`attribvalue${i}`] = other[`attribvalue${i}`];
    }
    this.dataChanged();
  }

  // ---- The type

  get itemTypeId(): number {
    return this.typeId;
  }

  set itemTypeId(typeId: number) {
    this.typeId = typeId;
    this.typeData = itemTypeRow(typeId) ?? NO_ROW;
  }

  get name(): string {
    return this.typeData.name ?? '';
  }

  /** Whether somebody else has it. */
  get isOthers(): boolean {
    return this.ownerid !== 0 && this.ownerid !== Game.player?.id;
  }

  /** All that its owner wears. */
  get gear(): KnownGear {
    return this.isOthers ? gearOf(this.ownerid, this) : ownGear;
  }

  /** The quality: that of the type, unless the item was given one of its own. */
  get color(): number {
    return this.ownColor >= 0 ? this.ownColor : (this.typeData.color ?? 0);
  }

  set color(value: number) {
    this.ownColor = value;
  }

  /** Mountain-sea pieces show the quality that their place has grown to. */
  get shownColor(): number {
    return this.isShanHaiEquip() ? this.bless : this.color;
  }

  get rank(): number {
    return this.typeData.rank ?? 0;
  }

  /** Where it is worn; 0 for what cannot be worn. */
  get equipposition(): number {
    return this.typeData.equipposition ?? 0;
  }

  get equipsetid1(): number {
    return this.typeData.equipsetid1 ?? 0;
  }

  get isEquip(): boolean {
    return this.equipposition > 0;
  }

  get sort(): number {
    return this.typeData.sort ?? 0;
  }

  get typeFlag(): number {
    return this.typeData.flag ?? 0;
  }

  get clientSort(): number {
    return this.typeData.sort1 ?? 0;
  }

  get duration(): number {
    return this.typeData.duration ?? 0;
  }

  get desc(): string {
    return this.typeData.desc ?? '';
  }

  get skill(): string {
    return this.typeData.skill ?? '';
  }

  get rid3d(): number {
    return this.typeData.rid3d ?? 0;
  }

  get isEquipLock(): boolean {
    return this.equipLockTime > 0;
  }

  checkHasOutTime(): boolean {
    return this.time !== 0 && this.time < Common.timMgr.serverTime;
  }

  /** Whether it lies outside the packs. For "is it worn" ask the worn equipment: special storages count as worn here. */
  hasEquiped(): boolean {
    return !notWorn.has(this.position);
  }

  // ---- Families that are told by more than a range

  /** The twelve pieces on the body. */
  isEquipNormal(): boolean {
    return this.isPlayerEquip();
  }

  /** Gear of any line that can be worn. */
  isUserEquip(): boolean {
    return lineAt(this.equipposition) !== undefined;
  }

  /** Gear of a line that has a total of its own. */
  isSelfSystem(): boolean {
    return lineAt(this.equipposition)?.fn !== undefined;
  }

  isResolveEquip(): boolean {
    return Boolean(this.typeData.resolveid);
  }

  isOptionalGift(): boolean {
    return optionalGifts.row(this.typeId) !== undefined;
  }

  isEquipActivation(): boolean {
    return activationMaterials().has(this.typeId);
  }

  isRealmEquipActivation(): boolean {
    return realmMaterials().has(this.typeId);
  }

  isPutiEquipActItem(): boolean {
    return putiMaterials().has(this.typeId);
  }

  isWaiGuanComPellet(): boolean {
    return Logics.commonLogic.waiguanComPellet.includes(this.typeId);
  }

  isWaiGuanGodPellet(): boolean {
    return Logics.commonLogic.waiguanGodPellet.includes(this.typeId);
  }

  // ---- What it gives

  /** The type's value of the attribute that its place is there for. */
  getPropertyBase(): number {
    return this.baseOf(mainAttribute(this.equipposition));
  }

  /** The type's values of all attributes of its place, in their order; empty for what cannot be worn. */
  getPropertyBaseall(): number[] {
    return allAttributes(this.equipposition).map((type) => this.baseOf(type));
  }

  /** Adds the special attributes of the type. */
  getSpeAttr(): void {
    const row = this.typeData;
    if (row.attrtype) this.addValue(row.attrtype, row.attrnum ?? 0);
    if (row.attrtype2) this.addValue(row.attrtype2, row.attrnum2 ?? 0);
    if (row.attrtype3) this.addValue(row.attrtype3, row.attrnum3 ?? 0);
  }

  /** Combat power of the type's base values, to compare one piece with another. */
  calcBaseFromProperty(): number {
    let power = 0;
    for (const type of [PropertyEnum.PROPERTY_ATK, PropertyEnum.PROPERTY_PHYDEF, PropertyEnum.PROPERTY_LIFE]) {
      power += PropertyUtils.getUInt(FightPowerConst.getAttrByType(this.baseOf(type), type) * FightPowerConst.getFactor(type), 10_000);
    }
    return power;
  }

  /** Gems set in the piece: attack, defence and life that they give. */
  getGemAttribute(): Record<number, number> {
    const sum: Record<number, number> = { [PropertyEnum.PROPERTY_ATK]: 0, [PropertyEnum.PROPERTY_PHYDEF]: 0, [PropertyEnum.PROPERTY_LIFE]: 0 };
    for (const [place, { oGem, level }] of Object.entries(this.gems)) {
      if (!oGem) continue;
      // A page's own gem has one row, which counts for each of its levels.
      const times = Number(place) % 100 === 1 ? level : 1;
      for (const type of Object.keys(sum)) sum[Number(type)] += times * (Number(oGem[EProperty[Number(type)]]) || 0);
    }
    return sum;
  }

  getGemsLevel(): number {
    return Object.values(this.gems).reduce((sum, gem) => sum + (gem.oGem ? gem.level : 0), 0);
  }

  getHolyBeastCurJsonId(position: number, kind: number): number {
    return holyBeastRow(position, kind, this.gear);
  }

  /** Grade 1 to 3 of a special mini rare-beast piece; the six of a page go up in pairs. */
  getMiniKerunEquipABC(): number {
    return Math.floor(((this.equipposition - ItemPosition.ITEMPOSITION_MINIKERUN2_SPE1) % 6) / 2) + 1;
  }

  /** Combat power that the percentages of a spirit beast bring the role. */
  showLingShouFight(): number {
    return spiritBeastPower(this);
  }

  /** What the growth level of a Valdor piece adds to its main attribute. */
  getValdorProperty(): number {
    return valdorValue(this);
  }

  /** The dragon-casting level that all divine weapons have reached. */
  getGodWeaponDragonSkillLev(): number {
    return divineWeaponCasting();
  }

  /** A piece in the pack is summed like a worn one, so that the two can be compared. */
  override calcAttribute(): void {
    if (!this.isEquip) return;
    addPiece(this, this.typeData, this.gear);
  }

  private baseOf(type: number): number {
    return Number(this.typeData[EProperty[type] as 'atk']) || 0;
  }
}

export interface GemInfo {
  /** Its row of the gem table, or nothing for an empty place. */
  oGem?: Readonly<Record<string, unknown>> | null;
  level: number;
}

for (const i of PAIRS) assign(TestedItem.prototype, { [`attribtype${i}`]: 0, [`attribvalue${i}`]: 0, [`uParam${i}`]: 0 });
for (const [name, ranges] of Object.entries(positionTests)) {
  TestedItem.prototype[name as PositionTest] = function (this: Item) {
    return inRanges(ranges, this.equipposition);
  };
}
for (const [name, ranges] of Object.entries(itemFamilies)) {
  TestedItem.prototype[name as FamilyTest] = function (this: Item) {
    return inRanges(ranges, this.itemTypeId);
  };
}
