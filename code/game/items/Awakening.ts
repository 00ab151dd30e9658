import { listOf } from '#engine/counts';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import type { RowOf } from '#game/data/table';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ComboDays, ComboFlag } from '#game/net/commands/GodEquipActivationAction';
import { openShared } from '#game/module/screens';
import { RemindKind } from '#game/remind/RemindData';
import { can, costs, type Refusal, shortOf } from '#game/shop/costs';
import { activationMaterials, privileges, realmAwakenings, realmMaterials } from './activationTables';
import { askedFor, type GrowthStep, growthSteps } from './growthSteps';
import { mainAttribute } from './equipLines';
import type { Item } from './Item';
import { ItemEvents } from './ItemEvents';

interface AwakeningRow {
  id: number;
  needitem?: number;
  neednum?: number;
  /** What the place is called, where the row says it. */
  equippositionname?: string;
}

/** What the dialog of an awakening is opened with: the worn piece and the row that comes next. */
export interface AwakeningData<Row = AwakeningRow> {
  item: Item;
  info: Row;
}

const { placeAwakenedToTop: atTop, wearInPlaceFirst: notWorn } = StringTable;

/**
 * Awakenings of one line of gear: a material belongs to a place and a step, and what is awakened stays with the place. A reminder
 * leads from the material to the dialog that all lines share.
 */
export abstract class Awakening<Row extends AwakeningRow> extends LogicBase {
  constructor(private readonly materials: () => ReadonlyMap<number, Row>) {
    super();
    Common.evtMgr.listen(ItemEvents.ITEM_COUNT_CHANGE, this, this.remind);
  }

  /** The first row that asks for each material. */
  get getItemIdInfo(): Readonly<Record<number, Row | undefined>> {
    const rows = this.materials();
    if (rows !== this.read) {
      this.read = rows;
      this.byMaterial = Object.fromEntries(rows);
    }
    return this.byMaterial;
  }
  private read: ReadonlyMap<number, Row> | undefined;
  private byMaterial: Record<number, Row> = {};

  /** How many steps are done in a place. */
  abstract getTypeActLev(position: number): number;
  /** The row that a place can reach next; nothing at the top. */
  abstract nextRow(position: number): Row | undefined;
  /** Where a row belongs. */
  abstract placeOf(row: Row): number;
  /** What a row adds to the piece that is worn: a value, and a share of the piece's own in 1/10000. */
  abstract gainOf(row: Row): { type: number; value: number; share: number };
  /** Asks for the awakening of a row. */
  abstract toActivtion(rowId: number): void;

  /** Why a place cannot be awakened now. */
  refusal(position: number): Refusal | undefined {
    if (!Logics.itemLogic.itemEquip.has(position)) return notWorn;
    const next = this.nextRow(position);
    return next ? shortOf(costs(next)) : atTop;
  }

  checkIsUp(piece: Item | undefined, tell = false): boolean {
    return piece !== undefined && can(this.refusal(piece.equipposition), tell);
  }

  /** Whether a place still has a use for a material. */
  isWanted(material: Item): boolean {
    const row = this.getItemIdInfo[material.itemTypeId];
    return row !== undefined && this.nextRow(this.placeOf(row)) !== undefined;
  }

  /** Opens the dialog for a worn piece, or for the place that a material belongs to. Tells why not. */
  isOpenDialog(item: Item): void {
    const data = this.dataFor(item);
    if (data) openShared('RealmEquipActivationDialog', data);
    else can(this.refusal(this.positionOf(item)), 'tell');
  }

  /** What comes next for a worn piece, or for what is worn where a material belongs; nothing where that is not possible. */
  dataFor(item: Item): AwakeningData<Row> | undefined {
    const position = this.positionOf(item);
    const [piece, info] = [Logics.itemLogic.itemEquip.get(position), this.nextRow(position)];
    return piece && info && { item: piece, info };
  }

  private positionOf({ equipposition, itemTypeId }: Item): number {
    const row = this.getItemIdInfo[itemTypeId];
    return equipposition || (row ? this.placeOf(row) : 0);
  }

  /** A place has been awakened. */
  protected done(position: number, row: Row | undefined): void {
    const item = Logics.itemLogic.itemEquip.get(position);
    item?.dataChanged();
    Common.evtMgr.dispatch(ItemEvents.EQUIP_UPDATE, position);
    if (item && row) openShared('ActivationFinishView', { item, info: row } satisfies AwakeningData);
  }

  /** Enough of a material has come. */
  private remind(item: Item): void {
    const row = this.getItemIdInfo[item.itemTypeId];
    const position = row && this.placeOf(row);
    if (!position || !can(this.refusal(position))) return;
    Logics.notifyLogic.showRemind({
      remindType: RemindKind.awakening, mainID: GameFunNumber.PROFILE_BASE + position, params: item, priority: 1,
      callback: () => this.isOpenDialog(item),
      isDue: () => can(this.refusal(position)),
    });
  }
}

/** The line that a material awakens. */
export function awakeningWith(material: number): Awakening<AwakeningRow> | undefined {
  const { gEquipActLogic, reamlEquipActivationLogic } = Logics;
  return [gEquipActLogic, reamlEquipActivationLogic].find(({ getItemIdInfo }) => getItemIdInfo[material]);
}

/** Of another player the value that his place has gathered is told with it. */
type OtherFlag = ComboFlag & { attr?: number };

const TOP = 4;
/** Below are privileges. */
const FIRST_KIND = 200;
/** Stones that are used by themselves: the player is reminded of each. */
const [FIRST_STONE, LAST_STONE] = [980_000_971, 980_000_977];

/** Of body gear: four levels for each place, which the server keeps by the kind of the place, with the privileges. */
export class BodyAwakening extends Awakening<RowOf<typeof privileges>> {
  /** By kind: how many levels are done, a bit each. Kinds below 200 are privileges. */
  activationInfo: Readonly<Record<number, ComboFlag | undefined>> = {};
  /** By kind: what the place has gathered over the days. */
  activationInfoAttr: Readonly<Record<number, ComboDays | undefined>> = {};
  private readonly followed = new Followed<'levels'>();
  private kinds: Readonly<Record<number, number>> = {};
  /** What they were read from. */
  private kindsRead: unknown;

  constructor() {
    super(activationMaterials);
    const bus = Common.evtMgr;
    bus.listen(ItemEvents.ITEM_COUNT_CHANGE, this, this.offerStone);
    bus.listen(ModuleEvent.queryGodEquipActivation, this, (byType) => this.store({ activationInfo: byType }));
    bus.listen(ModuleEvent.updateGodEquipActivation, this, this.onUpdate);
    bus.listen(ModuleEvent.queryGodEquipAttr, this, (byType) => this.store({ activationInfoAttr: byType }));
    bus.listen(ModuleEvent.updateTypeGodEquipAttr, this, (entry) =>
      this.store({ activationInfoAttr: { ...this.activationInfoAttr, [entry.comboType]: entry } }),
    );
  }

  override loginOk(): void {
    Game.commander.godEquipActivation.toQuery();
    Game.commander.godEquipActivation.toQueryAttr();
  }

  /** The kind of each place. */
  get getPositionType(): Readonly<Record<number, number>> {
    const rows = this.getItemIdInfo;
    if (rows !== this.kindsRead) {
      this.kindsRead = rows;
      this.kinds = Object.fromEntries(Object.values(rows).map((row) => [row!.equipposition, Math.floor(row!.id / 10)]));
    }
    return this.kinds;
  }

  getTypeActLev(position: number): number {
    this.followed.read('levels');
    return this.getActLev(this.getActivationInfo(position));
  }

  /** How another player's place is awakened: a screen hands it over with the piece, or it is known of him and he wears the piece there. */
  recordOf({ param0, position, equipposition, ownerid }: Item): OtherFlag | undefined {
    const known = position === equipposition ? Logics.profileLogic.getequipOhterPlayerequipPart(ownerid) : undefined;
    return (param0 as OtherFlag | undefined) ?? this.getActivationInfo(equipposition, true, known);
  }

  /** The same for a record of another player. */
  getActLev(record: unknown): number {
    const flag = Number((record as ComboFlag | undefined)?.flag) || 0;
    return listOf(TOP, (i) => this.isOver(flag, i + 1)).filter(Boolean).length;
  }

  isOver(flag: number, level: number): boolean {
    return Boolean(flag & (1 << (level - 1)));
  }

  isActivation(position: number, level: number): boolean {
    return this.isOver(this.getActivationInfo(position)?.flag ?? 0, level);
  }

  /** The record of a place: the own one, or that of another player whose gear is known. */
  getActivationInfo(position: number, isOther = false, other?: { godEquipActivation: Readonly<Record<number, OtherFlag | undefined>> }): OtherFlag | undefined {
    return (isOther ? other?.godEquipActivation : this.activationInfo)?.[this.getPositionType[position]];
  }

  /** The row of a place's present level; before the first, that one. */
  getEquipPositionInfo(position: number): RowOf<typeof privileges> | undefined {
    return this.rowOf(position, Math.max(1, this.getTypeActLev(position)));
  }

  override nextRow(position: number): RowOf<typeof privileges> | undefined {
    return this.rowOf(position, this.getTypeActLev(position) + 1);
  }

  override placeOf({ equipposition = 0 }: RowOf<typeof privileges>): number {
    return equipposition;
  }

  override gainOf({ attrtype2 = 0, attrvalue2 = 0, param1 = 0 }: RowOf<typeof privileges>): ReturnType<Awakening<never>['gainOf']> {
    return { type: attrtype2, value: attrvalue2, share: param1 };
  }

  override toActivtion(rowId: number): void {
    Game.commander.godEquipActivation.toActivtion(Math.floor(rowId / 10), rowId % 10, 0);
  }

  private rowOf(position: number, level: number): RowOf<typeof privileges> | undefined {
    return level <= TOP ? privileges.row(10 * this.getPositionType[position] + level) : undefined;
  }

  private onUpdate(entry: ComboFlag): void {
    const [before, level] = [this.activationInfo[entry.comboType], this.getActLev(entry)];
    this.store({ activationInfo: { ...this.activationInfo, [entry.comboType]: entry } });
    // What is only told again is no news.
    if (entry.comboType < FIRST_KIND || (before && this.getActLev(before) === level)) return;
    const row = privileges.row(10 * entry.comboType + level);
    if (row) this.done(this.placeOf(row), row);
  }

  private offerStone(item: Item): void {
    const { itemTypeId: type } = item;
    const isThere = (): boolean => Logics.itemLogic.itemPack.has(item.id);
    if (type < FIRST_STONE || type > LAST_STONE || item.isEquipActivation() || !isThere()) return;
    Logics.notifyLogic.showRemind({
      remindType: RemindKind.awakening, mainID: GameFunNumber.PROFILE_BASE + item.equipposition, params: item, priority: 1,
      callback: () => Logics.itemLogic.useItem(item, Game.player.id), isDue: isThere,
    });
  }

  private store(values: Partial<Pick<BodyAwakening, 'activationInfo' | 'activationInfoAttr'>>): void {
    Object.assign(this, values);
    this.followed.changed('levels');
  }
}

/** Of realm gear: one for each place, which is part of the place's growth. */
export class RealmAwakening extends Awakening<RowOf<typeof realmAwakenings>> {
  constructor() {
    super(realmMaterials);
    Common.evtMgr.listen(
      ItemEvents.SLOT_RAISED,
      this,
      (step: GrowthStep, position) => step === growthSteps.realmAwakening && this.done(position, realmAwakenings.row(position)),
    );
  }

  getTypeActLev(position: number): number {
    return Math.min(1, Logics.partLogic.getEquipPart(position)?.param1 ?? 0);
  }

  /** The same for a piece of another player, by what it carries. */
  getActLev(record: unknown): number {
    return record ? 1 : 0;
  }

  getEquipPositionInfo(position: number): RowOf<typeof realmAwakenings> | undefined {
    return realmAwakenings.row(position);
  }

  override nextRow(position: number): RowOf<typeof realmAwakenings> | undefined {
    return this.getTypeActLev(position) ? undefined : realmAwakenings.row(position);
  }

  override placeOf({ id }: RowOf<typeof realmAwakenings>): number {
    return id;
  }

  override gainOf({ id, atk = 0, def = 0, life = 0, addbaseper = 0 }: RowOf<typeof realmAwakenings>): ReturnType<Awakening<never>['gainOf']> {
    return { type: mainAttribute(id), value: atk + def + life, share: addbaseper };
  }

  override toActivtion(position: number): void {
    const { act } = growthSteps.realmAwakening;
    Logics.forgeLogic.expects(growthSteps.realmAwakening, position);
    Game.commander.item.sendMsgEquip11Params(act, ...askedFor(growthSteps.realmAwakening, position));
  }
}
