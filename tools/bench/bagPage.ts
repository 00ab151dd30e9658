import { frames } from '#engine/frames';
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
import { copyOf } from './copyOf';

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

/** Reading a size makes the browser lay out what was changed. */
const layOut = (element: Element): number => element.getBoundingClientRect().height;

/** Milliseconds of the middle opening, for the game and by hand, measured in turns. */
export async function measure(rounds: number): Promise<{ game: number; hand: number; elements: number }> {
  pictures.format = (url) => `/${url}`;
  const page = Page.open();
  fillPack();
  await new Promise((done) => setTimeout(done, 200));
  const times: Record<'game' | 'hand', number[]> = { game: [], hand: [] };
  const host = document.createElement('div');
  host.style.cssText = 'position:absolute;inset:0;overflow:hidden';
  // Beside the game's own, so that the same style sheet counts.
  const layer = page.element.querySelector('#ui')!;
  layer.append(host);
  let html = '';
  let drawn: HTMLCanvasElement[] | undefined;
  let elements = 0;

  const game = (): void => {
    const start = performance.now();
    const bag = new PackageDialog();
    bag._isneedEffect = false;
    bag.popup();
    frames.step(16);
    layOut(page.element);
    times.game.push(performance.now() - start);
    const shown = [...layer.querySelectorAll('*')].find((element) => element.textContent?.includes('Ba Lô') && element.childElementCount > 3)!;
    html = shown.innerHTML;
    // Drawn once and for all, as the game keeps its own.
    drawn ??= [...shown.querySelectorAll('canvas')].map(copyOf);
    elements = shown.querySelectorAll('*').length;
    popupManager.close(bag, undefined, true);
    bag.destroy();
    frames.step(16);
  };
  const hand = (): void => {
    const start = performance.now();
    host.innerHTML = html;
    host.querySelectorAll('canvas').forEach((canvas, i) => canvas.replaceWith(drawn![i]));
    layOut(host);
    times.hand.push(performance.now() - start);
    host.textContent = '';
  };
  for (let round = 0; round < rounds + 10; round++) {
    game();
    await new Promise((done) => setTimeout(done));
    hand();
    await new Promise((done) => setTimeout(done));
  }
  const middle = (list: number[]): number => list.slice(10).sort((a, b) => a - b)[rounds >> 1];
  return { game: middle(times.game), hand: middle(times.hand), elements };
}
