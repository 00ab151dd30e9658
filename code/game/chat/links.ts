import { SystemConst } from '#game/data/SystemConst';
import { itemTypeRow } from '#game/items/itemTables';
import { ItemUtils } from '#game/items/ItemUtils';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { mapTable } from '#game/map/mapTables';
import { StringUtils } from '#game/utils/StringUtils';
import { ChatStringTable } from './ChatStringTable';

/** A link as it travels: "[[kind,value,value]]". A pressed one is told as "event:kind,value,value". */
const LINK = /\[\[(\w+(?:,[^[\]<>'"]*)?)\]\]/;

const PLACE_COLOR = '#6bff1b';
const LINK_COLOR = '#fc9010';

interface Look {
  words: string;
  color: string;
}

/**
 * What a link says. The words come from where it leads, never from who wrote it: nobody can send others astray. Nothing for
 * one that leads nowhere.
 */
function lookOf(fields: readonly string[]): Look | null {
  const [kind, name = '', id = '', text = ''] = fields;
  if (kind === 'item') {
    const row = itemTypeRow(ItemUtils.Decoder(text).itemTypeId);
    return row?.name ? { words: `[${row.name}]`, color: SystemConst.SYSTEM_COLORS_STRING[row.color ?? 0] } : null;
  }
  if (kind === 'fly') {
    const place = placeOf(fields);
    return place && { words: placeName(place.map, place.column, place.row), color: PLACE_COLOR };
  }
  const { LINKS } = ChatStringTable;
  const words = kind === 'dlg' ? functionTable.row(id)?.name : kind === 'player' ? name : Object.hasOwn(LINKS, kind) && LINKS[kind];
  return words ? { words: `[${words}]`, color: LINK_COLOR } : null;
}

/** A text of the chat as rich text: its links, and what `plain` makes of the words between them. */
export function withLinks(text: string, plain: (words: string) => string): string {
  const pieces = text.split(LINK);
  return pieces.map((piece, i) => (i % 2 ? linkMarkup(piece) : piece && plain(piece))).join('');
}

export function hasLink(text: string): boolean {
  return LINK.test(text);
}

function linkMarkup(target: string): string {
  const fields = target.split(',');
  const look = lookOf(fields);
  return look ? `<a href='event:${target}'><font color='${look.color}'><u>${look.words}</u></font></a>` : '';
}

/**
 * A player's link travels behind his words and belongs where he left its name; who took the name out wants no link. Links
 * that have no name in the input stay where they are.
 */
export function placeLink(text: string): string {
  const at = text.lastIndexOf('[[');
  const [before, target, after] = at < 0 ? [] : text.slice(at).split(LINK);
  if (target === undefined || before || after) return text;
  const words = text.slice(0, at);
  const name = nameInInput(target.split(','));
  if (!name) return text;
  const place = words.indexOf(name);
  return place < 0 ? words : words.slice(0, place) + text.slice(at) + words.slice(place + name.length);
}

function nameInInput(fields: readonly string[]): string | undefined {
  const [kind] = fields;
  const words = lookOf(fields)?.words;
  if (kind === 'fly') return words;
  return words && ChatStringTable.inTag[kind] && inputTag(kind, words.slice(1, -1));
}

/** A link's name in the input. */
export function inputTag(kind: string, name: string): string {
  return `[${ChatStringTable.inTag[kind] ?? kind},${name}]`;
}

/** The link of an item and the like. Its name must hold no blank. */
export function getLinkString(kind: string, id: number, name: string, text = '', number = 0): string {
  return `[[${[kind, id, name.replace(/[\s,[\]<>'"]+/g, '_'), text, number].join(',')}]]`;
}

interface ChatPlace {
  map: number;
  column: number;
  row: number;
  /** A function that must be open to go there; 0 none. */
  needs: number;
}

/** Where a link of the kind "fly" leads; nothing for one that leads nowhere. */
export function placeOf(fields: readonly string[]): ChatPlace | null {
  const numbers = fields.map(Number);
  const [, , ...rest] = numbers;
  const [map, column, row, needs = 0] = fields.length <= 4 ? [rest[0], Math.floor(rest[1] / 1000), rest[1] % 1000] : rest.slice(1);
  return [map, column, row, needs].every((number) => Number.isInteger(number) && number >= 0) && mapTable.row(map) ? { map, column, row, needs } : null;
}

/** "Côn Lôn Sơn(184.62)" */
function placeName(map: number, column: number, row: number): string {
  return (mapTable.row(map)?.name ?? '') + StringUtils.format(ChatStringTable.flyPlace, column, row);
}

/** Where the player stands, for the input: its name and its link. */
export function ownPlace(): { name: string; link: string } {
  const { mapId } = Logics.mapLogic;
  const { nodeX = 0, nodeY = 0 } = Logics.walkLogic.player ?? {};
  const name = placeName(mapId, nodeX, nodeY);
  return { name, link: StringUtils.format(ChatStringTable.flyTag, name, mapId, 1000 * nodeX + nodeY) };
}
