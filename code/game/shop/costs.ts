import { ItemResource } from '#game/items/ItemResource';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';

interface Cost {
  /** Names the coin's picture and the guide to more of it. */
  resource: number;
  balance(): number;
}

const ROSE = 960000001;
const TONGBAO = 980000215;

/** What goods of the mall cost, by cost type. */
export const costs: Readonly<Record<number, Cost>> = {
  1: { resource: ItemResource.SPECIAL_EMONEY, balance: () => Game.player.baseemoney },
  2: { resource: ItemResource.SPECIAL_EMONEY2, balance: () => Game.player.emoney2 },
  3: { resource: ItemResource.SPECIAL_JUNGONG, balance: () => Game.player.gangCon },
  4: { resource: ROSE, balance: () => Logics.itemLogic.checkItemCountInPackage(ROSE) },
  6: { resource: TONGBAO, balance: () => Game.player.tongbao },
};

/** The small picture of a currency or an item that things are paid with. */
export function coinPicture(resource: number): string {
  return `res/gui/miniitem/miniitem-${resource}.png`;
}
