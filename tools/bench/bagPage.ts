import { EventManager } from '#core/EventManager';
import { TimerManager } from '#core/TimerManager';
import { Page } from '#engine/dom/Page';
import { frames } from '#engine/frames';
import { pictures } from '#engine/pictures';
import { popupManager } from '#engine/PopupManager';
import { Common } from '#game/Common';
import { RenderData } from '#game/data/RenderData';
import { DialogBase } from '#game/ui/DialogBase';
import { DialogFrame } from '#game/ui/DialogFrame';
import { ItemIconRender } from '#game/ui/ItemIconRender';
import { ItemList } from '#game/ui/ItemList';
import '#layouts/sharedPictures';
import { copyOf } from './copyOf';

// Runs on a page of its own: a full bag opened by the game, and the same elements written by hand.

const CELLS = 200;

class Bag extends DialogBase {
  private readonly frame = this.addChild(new DialogFrame());
  private readonly list = this.addChild(new ItemList());

  constructor() {
    super();
    this._isneedEffect = false;
    this.autoDestroyAtClosed = true;
    this.size(700, 720);
    this.frame.size(700, 720);
    this.frame.title = 'Ba Lô';
    this.list.pos(30, 50).size(640, 600);
    Object.assign(this.list, { spaceX: 10, spaceY: 10, vScrollBarSkin: 'common/vs_ggqp_ht1.png', itemRender: ItemIconRender.request });
  }

  protected override onEnable(): void {
    super.onEnable();
    this.list.array = Array.from({ length: CELLS }, (_, i) => {
      const record = RenderData.request();
      record.id = iconOf(i);
      record.amount = 2 + i;
      record.data = { color: i % 8 };
      return record;
    });
  }

  protected override onDisable(): void {
    this.list.release();
    super.onDisable();
  }
}

const iconOf = (i: number): number => 100601000 + (i % 40);

/** Reading a size makes the browser lay out what was changed. */
const layOut = (element: Element): number => element.getBoundingClientRect().height;

/** Milliseconds of the middle opening, for the game and by hand, measured in turns. */
export async function measure(rounds: number): Promise<{ game: number; hand: number; elements: number }> {
  Common.evtMgr = EventManager.Inst();
  Common.timMgr = TimerManager.Inst();
  pictures.format = (url) => `/${url}`;
  // The icons have been seen before.
  for (let i = 0; i < CELLS; i++) pictures.know({ [`gui/item/${iconOf(i)}.png`]: { w: 64, h: 64 } });
  const page = Page.open();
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
    const bag = new Bag();
    bag.popup();
    frames.step(16);
    layOut(page.element);
    times.game.push(performance.now() - start);
    const shown = layer.firstElementChild!;
    html = shown.innerHTML;
    // Drawn once and for all, as the game keeps its own.
    drawn ??= [...shown.querySelectorAll('canvas')].map(copyOf);
    elements = shown.querySelectorAll('*').length;
    popupManager.close(bag, undefined, true);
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
