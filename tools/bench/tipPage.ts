import { Page } from '#engine/dom/Page';
import { frames } from '#engine/frames';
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
import { fetchBook } from '#game/ui/tips/item/shelf';
import '#layouts/sharedPictures';
import { hostTables, tipSamples } from '../../layouts/page/tipSamples';
import { gearType } from '../../sandbox/tables/itemtype.gear';
import { copyOf } from './copyOf';

// Runs on a page of its own: a tip for each item of a full page of the bag, and the same elements written by hand.

/** Rounds that do not count. */
const WARM = 5;

/** Reading a size makes the browser lay out what was changed. */
const layOut = (element: Element): number => element.getBoundingClientRect().height;

/** Milliseconds of the middle round over all items, for the game and by hand, measured in turns. */
export async function measure(rounds: number): Promise<{ game: number; hand: number; elements: number }> {
  const page = Page.open();
  startGame({});
  Object.assign(Game, { jsons: hostTables(), player: new Player() });
  Logics.loadint(logicList);
  pictures.format = (url) => `/${url}`;
  await fetchBook();
  const items = [...tipSamples(), Item.fromTypeId(gearType(ItemPosition.ITEMPOSITION_CLOTH, 12))];
  // Their icons have been seen before.
  for (const { typeData } of items) pictures.know({ [`gui/item/${typeData.rid}.png`]: { w: 64, h: 64 } });
  const times: Record<'game' | 'hand', number[]> = { game: [], hand: [] };
  const layer = page.element.querySelector('#ui')!;
  const host = document.createElement('div');
  host.style.cssText = 'position:absolute;inset:0;overflow:hidden';
  layer.append(host);
  const tip = new ItemTips();
  const written: { html: string; canvases: HTMLCanvasElement[] }[] = [];
  let elements = 0;

  const game = (): void => {
    let ms = 0;
    items.forEach((item, i) => {
      const start = performance.now();
      tip._content = item;
      stage.addChild(tip);
      frames.step(16);
      layOut(page.element);
      ms += performance.now() - start;
      const shown = (tip.rendered as { element: Element }).element;
      // By then the tip has been used for all of them.
      if (times.game.length === WARM - 1) {
        written[i] = { html: shown.outerHTML, canvases: [...shown.querySelectorAll('canvas')].map(copyOf) };
        elements += shown.querySelectorAll('*').length;
      }
      tip.removeSelf();
      frames.step(16);
    });
    times.game.push(ms);
  };
  const hand = (): void => {
    let ms = 0;
    for (const { html, canvases } of written) {
      const start = performance.now();
      host.innerHTML = html;
      host.querySelectorAll('canvas').forEach((canvas, i) => canvas.replaceWith(canvases[i]));
      layOut(host);
      ms += performance.now() - start;
      host.textContent = '';
    }
    times.hand.push(ms);
  };
  for (let round = 0; round < rounds + WARM; round++) {
    game();
    await new Promise((done) => setTimeout(done));
    if (written.length) hand();
    await new Promise((done) => setTimeout(done));
  }
  const middle = (list: number[]): number => list.slice(-rounds).sort((a, b) => a - b)[rounds >> 1];
  return { game: middle(times.game), hand: middle(times.hand), elements };
}
