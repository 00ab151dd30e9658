import { Page } from '#engine/dom/Page';
import { pictures } from '#engine/pictures';
import { stage } from '#engine/Stage';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemPosition } from '#game/items/ItemPosition';
import { logicList } from '#game/logicList';
import { Logics } from '#game/Logics';
import { startGame } from '#game/main/start';
import { Player } from '#game/player/Player';
import { ItemTips } from '#game/ui/tips/item/ItemTips';
import '#layouts/sharedPictures';
import { hostTables, tipSamples } from '../../layouts/page/tipSamples';
import { gearType } from '../../sandbox/tables/itemtype.gear';
import { byHand } from './byHandPage';

// Runs on a page of its own: a tip for each item of a full page of the bag, and the same elements written by hand.

export async function measure(rounds: number): Promise<{ game: number; hand: number; elements: number }> {
  Page.open();
  startGame({});
  Object.assign(Game, { jsons: hostTables(), player: new Player() });
  Logics.loadint(logicList);
  pictures.format = (url) => `/${url}`;
  const items = [...tipSamples(), Item.fromTypeId(gearType(ItemPosition.ITEMPOSITION_CLOTH, 12))];
  // Their icons have been seen before.
  for (const { typeData } of items) pictures.know({ [`gui/item/${typeData.rid}.png`]: { w: 64, h: 64 } });
  const tip = new ItemTips();
  return byHand(items.map((item) => ({
    open() {
      // The pointer goes from cell to cell.
      tip.removeSelf();
      tip._content = item;
      stage.addChild(tip);
    },
    element: () => (tip.rendered as { element: Element }).element,
  })), rounds);
}
