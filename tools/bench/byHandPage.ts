import { Page } from '#engine/dom/Page';
import { frames } from '#engine/frames';
import { quickest } from './quickest';

// Runs on a page of its own.

/** Something that the game shows and takes away again. */
export interface Shown {
  open(): void;
  /** What stands on the page for it. */
  element(): Element;
  /** Left out where the next one takes its place. */
  close?(): void;
}

/** Rounds until the game has used everything once. */
const WARM = 5;

/** Reading a size makes the browser lay out what was changed. */
const layOut = (page: Page): number => page.element.getBoundingClientRect().height;

/** Milliseconds in which the game shows all of them, one after the other, and in which the same visible elements are put on the page as text. */
export async function byHand(all: readonly Shown[], rounds: number): Promise<{ game: number; hand: number; elements: number }> {
  const page = Page.open();
  const host = document.createElement('div');
  host.style.cssText = 'position:absolute;inset:0;overflow:hidden';
  // Beside the game's own, so that the same style sheet counts.
  page.element.querySelector('#ui')!.append(host);
  const written: Written[] = [];
  const times: Record<'game' | 'hand', number[]> = { game: [], hand: [] };

  const game = (round: number): void => {
    let ms = 0;
    for (const shown of all) {
      const start = performance.now();
      shown.open();
      frames.step(16);
      layOut(page);
      ms += performance.now() - start;
      if (round === WARM) written.push(write(shown.element()));
      if (!shown.close) continue;
      shown.close();
      frames.step(16);
      layOut(page);
    }
    if (round >= WARM) times.game.push(ms);
  };
  const hand = (): void => {
    let ms = 0;
    written.forEach(({ html, canvases }, i) => {
      const start = performance.now();
      host.innerHTML = html;
      host.querySelectorAll('canvas').forEach((canvas, n) => canvas.replaceWith(canvases[n]));
      layOut(page);
      ms += performance.now() - start;
      if (!all[i].close) return;
      host.textContent = '';
      layOut(page);
    });
    times.hand.push(ms);
  };
  for (let round = 0; round < rounds + WARM; round++) {
    game(round);
    await new Promise((done) => setTimeout(done));
    if (round >= WARM) hand();
    await new Promise((done) => setTimeout(done));
  }
  return { game: quickest(times.game), hand: quickest(times.hand), elements: written.reduce((sum, { count }) => sum + count, 0) };
}

interface Written {
  html: string;
  /** Drawn once and for all, as the game keeps its own. */
  canvases: HTMLCanvasElement[];
  count: number;
}

function write(shown: Element): Written {
  const copy = shown.cloneNode(true) as Element;
  const sources = shown.querySelectorAll('canvas');
  copy.querySelectorAll('canvas').forEach((canvas, i) => {
    const { width, height } = sources[i];
    Object.assign(canvas, { width, height });
    if (width && height) canvas.getContext('2d')!.drawImage(sources[i], 0, 0);
  });
  return { html: copy.outerHTML, canvases: [...copy.querySelectorAll('canvas')], count: copy.querySelectorAll('*').length };
}
