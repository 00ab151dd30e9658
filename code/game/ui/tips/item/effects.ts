import { table, text } from '#game/data/table';
import type { Item } from '#game/items/Item';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { isGoldenBody, wornWith } from '#game/ui/cell/marks';
import { Logics } from '#game/Logics';
import { awakeningOf, isRealmAwakened } from './parts/awakened';
import { getNumHasJueXing } from './parts/slots';

/** Item types whose tips shine, by type id. */
export const shining = table('itemtipseffect', { effectname: text });

export interface TipLight {
  name: string;
  /** Behind the column at the side instead of the whole tip. */
  atSide?: boolean;
  /** The height in pixels that the effect is made for. */
  made?: number;
  wide?: number;
  /** How far it stands from the middle, in units of the scene. */
  y?: number;
}

const awakenings = ['u_shengrenjuexing_tips_jin', 'u_shengrenjuexing_tips_hong', 'u_shengrenjuexing_tips_fen'];
const bodhiSteps = ['u_putizhuangbei_tips3', 'u_putizhuangbei_tips1', 'u_putizhuangbei_tips2'];
/** Behind revelation attributes, and the skill of a snake piece. */
const SPECIAL: TipLight = { name: 'u_tips_shuxingjihuo' };
const HIGH_TIP = 700;

/** How the table's effects fit; first match wins. */
const fits: readonly ({ when(item: Item): boolean } & Omit<TipLight, 'name'>)[] = [
  { when: (item) => item.isEquipActivation(), wide: 1.26, made: 490.7 },
  { when: (item) => item.isRealmEquipActivation(), made: 650, y: -0.06 },
  { when: (item) => item.isIceSnowEquip(), made: 640, y: -0.22 },
  { when: (item) => item.isFireEquip(), made: 900 },
  { when: (item) => item.isSnakeEquip(), made: 845, y: -0.32 },
  { when: (item) => item.isBloodKR(), wide: 1.41, made: 664, y: 0.03 },
  { when: (item) => item.isFengShenEquip(), y: -0.12 },
  { when: () => true, made: 700 },
];

/** Special spirits shine more in a high tip, and where they are worn; the last two have one light only. */
function isGreat(item: Item, height: number): boolean {
  const { equipposition: place } = item;
  if (!item.isSpeYuanShen() || place === P.ITEMPOSITION_YUANSHENEQUIP4_SPE || place === P.ITEMPOSITION_YUANSHENEQUIP5_SPE) return false;
  return height > HIGH_TIP || Logics.itemLogic.itemEquip.get(place) === item;
}

/** The lights behind an item's tip. Gear tells of its awakening only where there is room at the side (`isRoomy`). */
export function lightsOf(item: Item, height: number, isRoomy: boolean): TipLight[] {
  const name = shining.row(item.itemTypeId)?.effectname;
  if (name) {
    const { when: _, ...fit } = fits.find(({ when }) => when(item))!;
    const great = isGreat(item, height);
    return [{ name: great ? `${name}_da` : name, ...fit, ...(great && { made: 900 }) }, ...(item.isSnakeEquip() && item.skill ? [SPECIAL] : [])];
  }
  if (item.isPutiEquip()) {
    const tier = Math.floor((getNumHasJueXing(item) + (item.param0 ? 1 : 0)) / 2);
    return bodhiSteps[tier - 1] ? [{ name: bodhiSteps[tier - 1] }] : [];
  }
  if (item.isPlayerEquip() && isRoomy && !isGoldenBody(item)) {
    const level = awakeningOf(item)?.level ?? 0;
    const hasRevelation = Boolean(wornWith(item)[Logics.itemLogic.normaltoshenqiequip[item.equipposition]]);
    return [...(hasRevelation ? [SPECIAL] : []), ...(level ? [{ name: awakenings[Math.min(level, awakenings.length) - 1], atSide: true, y: 0.11 }] : [])];
  }
  return item.isRealmEquip() && isRoomy && isRealmAwakened(item) ? [{ name: 'ui_hyzb_tips', atSide: true, y: 0.11 }] : [];
}
