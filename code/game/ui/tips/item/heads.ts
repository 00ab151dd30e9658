import { realms } from '#game/actors/actorTables';
import { StringTable } from '#game/data/StringTable';
import { SystemConst } from '#game/data/SystemConst';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { inRanges } from '#game/items/itemFamilies';
import { virtualItems } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { grownLevel } from '#game/ui/cell/marks';
import { TimeUtils } from '#game/utils/TimeUtils';
import { Common } from '#game/Common';
import { activationPower } from './parts/awakened';
import { bodhiPower } from './parts/slots';
import { pillKindOf } from './pills';
import { powerOf } from './power';
import { coloured, digits, type Showing, tone } from './said';
import type { HeadSaid } from './TipHead';

const DOT = ' · ';
const gemRange = [ItemConst.GEM_START, ItemConst.GEM_END];
const USABLE = 2;

/** The name in the colour of its quality; the rainbow quality goes letter by letter. */
export function itemName({ name, shownColor: color }: Item): string {
  if (color !== SystemConst.COLOUR_TYPE) return coloured(name, SystemConst.SYSTEM_COLORS_STRING[color] ?? tone.text);
  const colours = SystemConst.SYSTEM_COLOUR_STRING;
  return [...name].map((letter, i) => (letter === ' ' ? '&nbsp;' : coloured(letter, colours[i % colours.length]))).join('');
}

/** What the role must have reached; red as long as it has not. */
export function demands(item: Item): string {
  const { reqlevel = 0, realm: named = 0, zsrank = 0 } = item.typeData;
  // The armory's pieces name a rebirth where others name a realm.
  const [realm, rebirth] = item.isWuKuEquip() ? [0, named] : [named, zsrank];
  const { commonLogic } = Logics;
  const list: [text: string, isMet: boolean][] = [];
  if (reqlevel > 1) list.push([`Cần cấp ${reqlevel}`, Game.player.level >= reqlevel]);
  if (realm > 0) list.push([realms.row(realm)?.realmname ?? `Cảnh giới ${realm}`, commonLogic.realmlevel >= realm]);
  if (rebirth > 0) list.push([`${rebirth} Chuyển`, commonLogic.getReinLevel() >= rebirth]);
  return list.map(([text, isMet]) => (isMet ? text : coloured(text, tone.bad))).join(DOT);
}

/** Bound, and for how long it lasts. */
function terms(item: Item): string[] {
  const left = item.time - Common.timMgr.serverTime;
  return [
    ...(item.flag & 2 ? ['Khóa'] : []),
    ...(item.time > 0 ? [left > 0 ? `Còn ${TimeUtils.timeMSTostring2(left)}` : coloured('Đã hết hạn', tone.bad)] : []),
  ];
}

const isWorn = (item: Item): boolean => Logics.itemLogic.itemEquip.get(item.position) === item;

const placeName = ({ equipposition, typeData }: Item): string => typeData.equippositionname || StringTable.EQUIP_POSITION_NAME[equipposition] || '';

function piece(item: Item, { rival }: Showing): HeadSaid {
  const power = powerOf(item);
  const isOn = isWorn(item);
  const level = grownLevel(item);
  return {
    type: [...(level > 0 ? [`+${level}`] : []), placeName(item), ...(item.rank > 0 ? [`Bậc ${item.rank}`] : []), ...terms(item)].filter(Boolean).join(DOT),
    condition: [...(isOn ? [coloured('Đang mặc', tone.jade)] : []), demands(item)].filter(Boolean).join(DOT),
    power: power || undefined,
    gain: rival && rival !== item ? power - powerOf(rival) : 0,
  };
}

/** Its place on the body, or what it is good for. */
export function kindOf(item: Item): string {
  if (item.isEquip) return placeName(item);
  if (item.isOptionalGift()) return 'Quà tự chọn';
  if (inRanges(gemRange, item.itemTypeId)) return 'Bảo thạch';
  if (virtualItems.row(item.itemTypeId)) return 'Tài nguyên';
  return item.sort & USABLE ? 'Dùng được' : 'Nguyên liệu';
}

/** How many of a kind of pill were eaten, and how many may be. */
function eaten(item: Item): string {
  const kind = pillKindOf(item);
  if (!kind) return '';
  const most = kind.most?.(item);
  return `Đã dùng ${digits(kind.eaten(item) || 0)}${most ? `/${digits(most)}` : ''}`;
}

/** What the awakening that an item brings is worth. */
function awakeningPower(item: Item): number | undefined {
  if (item.isEquipActivation()) return activationPower(item);
  return item.isPutiEquipActItem() ? bodhiPower(item) : undefined;
}

function thing(item: Item): HeadSaid {
  const held = Logics.itemLogic.checkItemCountInPackage(item.itemTypeId);
  return {
    type: [kindOf(item), ...terms(item)].filter(Boolean).join(DOT),
    condition: [held ? `Đang có ${digits(held)}` : '', eaten(item), demands(item)].filter(Boolean).join(DOT),
    power: item.typeData.combateff || awakeningPower(item) || undefined,
  };
}

/** What the head of an item's tip says. */
export const headOf = (item: Item, tip: Showing, isThing = false): HeadSaid => (item.equipposition > 0 && !isThing ? piece(item, tip) : thing(item));
