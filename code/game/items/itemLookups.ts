import { skinunreal } from '#game/actors/actorTables';
import { maybeNum, maybeText, num, type RowOf, table, text } from '#game/data/table';
import { ItemPosition as P } from './ItemPosition';

/** Stars of looks, by 100 x look + star. */
export const lookStars = table('skinunrealstar', {
  id: num,
  item1: maybeNum, num1: maybeNum,
  attrtype1: maybeNum,
  attrvalue1: maybeNum,
  attrtype2: maybeNum,
  attrvalue2: maybeNum,
  attrtype3: maybeNum,
  attrvalue3: maybeNum,
  attrtype4: maybeNum,
  attrvalue4: maybeNum,
  /** Percent of attack, defence and life. */
  allattrdd: maybeNum,
  skill1: maybeNum, skill2: maybeNum, skill3: maybeNum, skill4: maybeNum, skill5: maybeNum,
});
/** What little beasts earn in the guild's corral in a minute, by the places where they are worn. */
export const corralPoints = table('gangcorralpoints', {
  id: num,
  pos: text,
  foundation: maybeNum,
  rankpoint: maybeNum,
  specialpoint: maybeNum,
  figures: maybeText,
});
const echoes = table('profequipforging', { id: num, neednum: maybeNum, needitem: maybeNum });

/** What many features ask of an item type or a place, read from the tables once. */
export interface ItemLookups {
  /** The look that an item raises, by item type. */
  skinType: Record<number, number>;
  /** The look that an item shows, by item type. */
  showSkinType: Record<number, RowOf<typeof skinunreal>>;
  /** The guild's gear points that a place counts for, by position. */
  gangCorral: Record<number, number>;
}

export function readLookups(): ItemLookups {
  const found: ItemLookups = { skinType: {}, showSkinType: {}, gangCorral: {} };
  for (const { id, item1 } of lookStars.rows()) if (item1) found.skinType[item1] ??= Math.floor(id / 100);
  for (const row of skinunreal.rows()) if (row.showitem) found.showSkinType[row.showitem] ??= row;
  for (const { id, pos } of corralPoints.rows()) for (const position of pos.split('|').filter(Boolean)) found.gangCorral[Number(position)] = id;
  return found;
}

/** The kind of forging that echoes from piece to piece; its rows are 1000 x kind + level. */
const ECHO_TYPE = 5;
const [BODY, CHARM] = [950000001, 950000002];
const echoItems: Readonly<Record<number, number>> = {
  [P.ITEMPOSITION_HELMET]: 950000010, [P.ITEMPOSITION_GLOVES]: 950000019,
  [P.ITEMPOSITION_WRISTBANDS]: BODY,
  [P.ITEMPOSITION_BELT]: BODY,
  [P.ITEMPOSITION_SHOES]: BODY,
  [P.ITEMPOSITION_CLOTH]: BODY,
  [P.ITEMPOSITION_WEAPON]: BODY,
  [P.ITEMPOSITION_RING]: BODY,
  [P.ITEMPOSITION_NECKLACE]: CHARM, [P.ITEMPOSITION_TROUSERS]: CHARM, [P.ITEMPOSITION_WEKJIN]: CHARM, [P.ITEMPOSITION_BRACELET]: CHARM,
};

/** What echo forging of a place needs at a level. */
export function echoConsumeItem(position: number, level: number): { item: number; needNum: number } | undefined {
  const row = echoes.row(1000 * ECHO_TYPE + level);
  const item = echoItems[position];
  return row && item ? { item, needNum: (item === BODY ? row.needitem : row.neednum) ?? 0 } : undefined;
}

/** The place that heaven-tribulation gear belongs to: twenty in turn, by the last two digits of its id. */
export function tianjieEquipPosition(id: number): number {
  return P.ITEMPOSITION_HELMET + (((id % 100) + 19) % 20);
}
