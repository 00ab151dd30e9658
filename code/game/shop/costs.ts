import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';

const ROSE = 960000001;
/** What shells are called where players learn how to get more. */
const SHELL = 980000215;

/** What goods of the mall cost, by cost type: a currency or an item. */
export const costItems: Readonly<Record<number, number | undefined>> = {
  1: ItemResource.SPECIAL_EMONEY,
  2: ItemResource.SPECIAL_EMONEY2,
  3: ItemResource.SPECIAL_JUNGONG,
  4: ROSE,
  6: SHELL,
};

/** Where the role's record holds each currency. */
const purses: Readonly<Record<number, 'baseemoney' | 'emoney2' | 'gangCon' | 'tongbao' | 'blackDiamond' | undefined>> = {
  [ItemResource.SPECIAL_EMONEY]: 'baseemoney',
  [ItemResource.SPECIAL_EMONEY2]: 'emoney2',
  [ItemResource.SPECIAL_JUNGONG]: 'gangCon',
  [ItemResource.SPECIAL_TONGBAO]: 'tongbao',
  [SHELL]: 'tongbao',
  [ItemResource.SPECIAL_BLACKDIAMOND]: 'blackDiamond',
};

/** How much the player has of a currency, or of an item in the pack. */
export function heldAmount(typeId: number): number {
  const purse = purses[typeId];
  return purse ? (Game.player?.[purse] ?? 0) : Logics.itemLogic.checkItemCountInPackage(typeId);
}

/** An amount is written green when it is enough, and red else. */
export const heldColor = (held: number, needed: number): string => (held >= needed ? '#6bff1b' : '#ff3d3d');

/** The small picture of a currency or an item that things are paid with. */
export function coinPicture(typeId: number | undefined): string {
  return typeId ? `res/gui/miniitem/miniitem-${typeId}.png` : '';
}
