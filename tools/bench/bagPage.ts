import { pictures } from '#engine/pictures';
import { popupManager } from '#engine/PopupManager';
import { Page } from '#engine/dom/Page';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import '#layouts/sharedPictures';
import { PackageDialog } from '#modules/package/ui/PackageDialog';
import { rows as things } from '#sandbox/tables/itemtype';
import { rows as gear } from '#sandbox/tables/itemtype.gear';
import { byHand } from './byHandPage';

// Runs on a page of its own: a full pack opened by the game, and the same elements written by hand.

const ITEMS = 405;
const types = [...Object.keys(gear), ...Object.keys(things)].map(Number);

function fillPack(): void {
  testScreens({ itemtype: { ...things, ...gear }, virtualitem: {} });
  // It is drawn whether a window opens or not.
  Common.world!.pictureMs = Infinity;
  Object.assign(Game.player, { level: 300, boughtPackCells: 315 });
  for (let i = 0; i < ITEMS; i++) {
    const item = Object.assign(Item.fromTypeId(types[(i * 7) % types.length]), { id: i + 1, position: 1 });
    item.amount = item.isEquip ? 1 : 2 + i;
    Logics.itemLogic.itemPack.put(item);
    // The icons have been seen before.
    pictures.know({ [`gui/item/${item.typeData.rid}.png`]: { w: 64, h: 64 } });
  }
}

/** `anew`: the window is made each time. */
export async function measure(rounds: number, anew = false): Promise<{ game: number; hand: number; elements: number }> {
  pictures.format = (url) => `/${url}`;
  Page.open();
  fillPack();
  await new Promise((done) => setTimeout(done, 200));
  const bag = (): PackageDialog => Common.dlgMgr.getDialog(PackageDialog, true);
  return byHand([{
    open() {
      bag()._isneedEffect = false;
      Common.dlgMgr.open(PackageDialog);
    },
    element: () => (bag().rendered as { element: Element }).element,
    close() {
      popupManager.close(bag(), undefined, true);
      if (anew) bag().destroy();
    },
  }], rounds);
}
