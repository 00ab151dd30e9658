import { attributeName } from '#game/data/attributeNames';
import { listOf } from '#engine/counts';
import { StringTable } from '#game/data/StringTable';
import { activationMaterials, levelsUpTo, privileges, realmAwakenings, realmMaterials, sumOf } from '#game/items/activationTables';
import { mainAttribute } from '#game/items/equipLines';
import { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { ItemPosition as P } from '#game/items/ItemPosition';
import type { RowOf } from '#game/data/table';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MessageUtils } from '#game/utils/MessageUtils';
import { worth } from '../power';
import { amountOf, attributeLine, basics, coloured, digits, type Line, lit, type Part, percent, plus, tone, unlessEmpty, valueOf } from '../said';

const TOP = 4;
/** How many levels ahead of the present one an awakening item shows. */
const AHEAD = 2;
const levelNames = ['Sơ Tỉnh', 'Linh Tỉnh', 'Thần Tỉnh', 'Thánh Tỉnh'];
const slotName = (position: number): string => StringTable.EQUIP_POSITION_NAME[position] ?? '';

// ---- Body gear: four levels for each place

type Awakening = RowOf<typeof privileges>;

const isOnBody = ({ position }: Item): boolean => position < P.ITEMPOSITION_DEPUTYBODYEQUIPB || position > P.ITEMPOSITION_DEPUTYBODYEQUIPE;
/** The level that a screen shows a piece with. */
const shownRow = ({ param0 }: Item): Awakening | undefined => ((param0 as Awakening | undefined)?.id ? (param0 as Awakening) : undefined);

interface State {
  /** Ten times the kind is the level 0 of its rows. */
  kind: number;
  level: number;
}

/** How far a piece is awakened, or will be by an awakening item; nothing where that is not to be told. */
export function awakeningOf(item: Item): State | undefined {
  const logic = Logics.gEquipActLogic;
  const material = activationMaterials().get(item.itemTypeId);
  if (material) return { kind: Math.floor(material.id / 10), level: Math.min(TOP, logic.getTypeActLev(material.equipposition ?? 0) + AHEAD) };
  if (!isOnBody(item)) return undefined;
  const kind = logic.getPositionType[item.equipposition] ?? 0;
  if (item.isOthers) {
    const record = logic.recordOf(item);
    return record && { kind, level: logic.getActLev(record) };
  }
  const row = shownRow(item);
  if (row) return { kind: Math.floor(row.id / 10), level: row.id % 10 };
  // Another piece of the same type has no part in what the place has grown.
  const level = Logics.itemLogic.itemEquip.get(item.equipposition) === item ? logic.getTypeActLev(item.equipposition) : 0;
  return level > 0 ? { kind, level } : undefined;
}

/** What all levels so far have brought the player. */
const gained: Part = (item) => {
  const state = awakeningOf(item);
  const rows = state && levelsUpTo(state.kind, state.level);
  const type = rows?.[0]?.attrtype2;
  if (!state || !type) return undefined;
  const record = item.isOthers
    ? Logics.gEquipActLogic.recordOf(item)?.attr
    : item.isEquipActivation() || shownRow(item) ? undefined : Logics.gEquipActLogic.activationInfoAttr[state.kind]?.sum;
  const value = sumOf(rows, 'attrvalue2');
  // Of a place that is not awakened yet, an item only promises it.
  const isPromised = item.isEquipActivation() && !Logics.gEquipActLogic.getTypeActLev(rows[0].equipposition ?? 0);
  const colour = isPromised ? tone.off : tone.awake;
  const line: Line = [coloured(attributeName(type), colour), coloured(amountOf(type, value), colour)];
  return { title: 'Thức tỉnh', lines: [line, ...(record ? [[`${attributeName(type)} tích lũy`, plus(record)] as const] : [])] };
};

const gainedShare: Part = (item) => {
  const state = awakeningOf(item);
  const share = state ? sumOf(levelsUpTo(state.kind, state.level), 'param1') : 0;
  return share ? { lines: [[`Thuộc tính ${slotName(item.equipposition)}`, `+${percent(share)}`]] } : undefined;
};

/** What one level does, in its own colours. An awakening item also says what it still takes. */
const level = (wanted: number, tones: readonly [share: string, more: string] = [tone.awake, tone.awake]): Part => (item) => {
  const state = awakeningOf(item);
  const row = state && state.level >= wanted ? privileges.row(10 * state.kind + wanted) : undefined;
  if (!row) return undefined;
  const isMaterial = item.isEquipActivation();
  const now = isMaterial ? Logics.gEquipActLogic.getTypeActLev(row.equipposition ?? 0) : state!.level;
  const isActive = now >= wanted;
  const [colour, second] = isActive ? tones : [tone.off, tone.off];
  const lines: Line[] = [[coloured(`Thuộc tính ${slotName(row.equipposition ?? 0)}`, colour), coloured(`+${percent(row.param1 ?? 0)}`, colour)]];
  if (row.attrtype && row.attrvalue) lines.push([coloured(attributeName(row.attrtype), second), coloured(amountOf(row.attrtype, row.attrvalue), second)]);
  return { title: levelNames[wanted - 1], mark: isMaterial ? demand(row, now, wanted) : lit(isActive ? 'Đã kích hoạt' : 'Chưa kích hoạt', isActive), lines };
};

function demand({ needitem = 0, neednum = 0 }: Awakening, now: number, wanted: number): string {
  if (now >= wanted) return lit('Đã kích hoạt', true);
  if (wanted - now > 1) return '';
  const held = Logics.itemLogic.checkItemCountInPackage(needitem);
  return held < neednum ? coloured(`Còn thiếu ${digits(neednum - held)}`, tone.bad) : lit('Có thể kích hoạt', true);
}

const reached: Part = (item) => {
  const state = awakeningOf(item);
  return (
    state && {
      title: 'Cấp thức tỉnh',
      mark: `${state.level}/${TOP}`,
      words: levelNames.map((name, i) => coloured(name, i < state.level ? tone.reached : tone.off)),
    }
  );
};

/** All places of the body that have come as far. */
const awakenedBody: Part = (item) => {
  const state = awakeningOf(item);
  if (!state?.level) return undefined;
  const logic = Logics.gEquipActLogic;
  const theirs = item.isOthers ? Logics.profileLogic.getequipOhterPlayerequipPart(item.ownerid) : undefined;
  const places = listOf(ItemConst.PLAYER_EQUIP_NUM, (i) => P.ITEMPOSITION_WRISTBANDS + i);
  // What is awakened stays with the place, whether something is worn there or not.
  const done = places.map(
    (place) => (item.isOthers ? logic.getActLev(logic.getActivationInfo(place, true, theirs)) : logic.getTypeActLev(place)) >= state.level,
  );
  const count = done.filter(Boolean).length;
  return { title: `Bộ ${levelNames[state.level - 1]}`, mark: `${count}/${places.length}`, words: places.map((place, i) => lit(slotName(place), done[i])) };
};

/** Combat power of an awakening, with the piece that is worn in its place. */
export function awakeningPower(position: number, type: number, flat: number, ofPiece: number, ofRole: number): number {
  const piece = Logics.itemLogic.itemEquip.get(position);
  const own = piece ? Math.floor((valueOf(piece.typeData, type) * ofPiece) / 10_000) : 0;
  const role = Math.floor(((Game.player?.playerBaseAttribute.getAttribute(type) ?? 0) * ofRole) / 10_000);
  return basics.includes(type) ? Math.floor(worth(type, flat + own + role) + 9e-8) : 0;
}

/** What all levels so far are worth, or the one that an item brings. */
export function activationPower(item: Item): number | undefined {
  const state = awakeningOf(item);
  if (!state) return undefined;
  const levels = levelsUpTo(state.kind, state.level);
  const rows = item.isEquipActivation() || shownRow(item) ? levels.slice(-1) : levels;
  return rows.reduce(
    (power, { equipposition = 0, attrvalue = 0, attrvalue2 = 0, param1 = 0 }) =>
      power + awakeningPower(equipposition, mainAttribute(equipposition), attrvalue2, param1, attrvalue),
    0,
  );
}

const activation: Part = (item) => {
  const power = activationPower(item);
  return power ? { title: 'Lực chiến thức tỉnh', power } : undefined;
};

// ---- Realm gear: one awakening for each place

interface RealmState {
  row: RowOf<typeof realmAwakenings>;
  times: number;
}

function realmOf(item: Item): RealmState | undefined {
  const shown = realmMaterials().get(item.itemTypeId) ?? (item.isOthers ? undefined : (item.param0 as RealmState['row'] | undefined));
  const row = realmAwakenings.row(shown?.id ?? item.equipposition);
  return row && { row, times: shown ? 1 : item.bless };
}

/** Whether a realm piece is awakened, or shown as if it were. */
export const isRealmAwakened = (item: Item): boolean => item.bless > 0 || Boolean(item.param0);
const placeName = (position: number): string => realmAwakenings.row(position)?.equippositionname ?? slotName(position);
const flatOf = ({ row, times }: RealmState): number => times * ((row.atk ?? 0) + (row.def ?? 0) + (row.life ?? 0));

const realmFlat: Part = (item) => {
  const state = realmOf(item);
  return state && { title: 'Thức tỉnh', lines: [attributeLine(mainAttribute(state.row.id), flatOf(state))] };
};

const realmShare: Part = (item) => {
  const state = realmOf(item);
  return state?.row.addbaseper
    ? { lines: [[`Thuộc tính ${placeName(state.row.id)}`, coloured(`+${percent(state.row.addbaseper)}`, tone.percent)]] }
    : undefined;
};

export function realmPower(item: Item): number | undefined {
  const state = realmOf(item);
  if (!state) return undefined;
  const piece = item.equipposition ? item : Logics.itemLogic.itemEquip.get(state.row.id);
  const raised = (piece?.calcBaseFromProperty() ?? 0) * (1 + (state.times * (state.row.addbaseper ?? 0)) / 10_000);
  return Math.floor(worth(mainAttribute(state.row.id), flatOf(state)) + raised);
}

/** The awakened pieces among those of the same page. */
const realmPage: Part = (item, tip) => {
  const state = realmOf(item);
  if (!state) return undefined;
  const first = state.row.id - ((state.row.id - P.ITEMPOSITION_REALMEQUIPB1) % 12);
  const gear = tip.gearOf(item);
  const places = listOf(12, (i) => first + i);
  const done = places.filter((place) => gear.get(place)?.bless);
  return { title: 'Trang bị đã thức tỉnh', mark: `${done.length}/12`, words: places.map((place) => lit(placeName(place), done.includes(place))) };
};

/** The second of the pieces that "=" separates tells what the awakening does. */
const realmText: Part = (item) => {
  const desc = item.equipposition ? Item.fromTypeId(realmOf(item)?.row.needitem ?? 0).desc : item.desc;
  return unlessEmpty({ text: MessageUtils.formatString(desc.split('=')[1]) });
};

/** What awakening adds to body gear and realm gear. */
export const awakenedParts = {
  TPartActivationProperty1: gained,
  TPartActivationProperty2: gainedShare,
  TPartActivationProperty3: level(1),
  TPartActivationProperty4: level(2, [tone.awake, tone.warm]),
  TPartActivationProperty5: level(3),
  TPartActivationProperty7: level(4, [tone.top, tone.top]),
  TPartActivationProperty6: reached,
  TPartActivationTaoZhuang: awakenedBody,
  TPartActivationImg: activation,
  TPartRealmActivationProperty1: realmFlat,
  TPartRealmActivationProperty3: realmShare,
  TPartRealmAwakeTaoZhuang: realmPage,
  TPartItemDescRealmAwake: realmText,
  TPartRealmActivationImg: (item) => { const power = realmPower(item); return power ? { title: 'Lực chiến thức tỉnh', power } : undefined; },
} satisfies Record<string, Part>;
