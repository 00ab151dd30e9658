import { ItemResource } from '#game/items/ItemResource';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';

/** Where the currencies of the role stand. */
const purses: Readonly<Record<number, 'emoney2' | 'baseemoney' | 'tongbao' | 'gangCon'>> = {
  [ItemResource.SPECIAL_EMONEY2]: 'emoney2',
  [ItemResource.SPECIAL_EMONEY]: 'baseemoney',
  [ItemResource.SPECIAL_TONGBAO]: 'tongbao',
  [ItemResource.SPECIAL_JUNGONG]: 'gangCon',
};

/** How much the player has of an item or a currency. */
export function heldAmount(typeId: number): number {
  const purse = purses[typeId];
  return purse ? Number(Game.player?.[purse]) || 0 : Logics.itemLogic.checkItemCountInPackage(typeId);
}
