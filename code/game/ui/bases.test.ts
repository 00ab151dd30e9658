/*
 * Checks the common parts of the interface on a real stage: where dialogs and tips stand, how
 * cells and images take their icons, how lists handle presses and drags, and how the dark behind a
 * view covers the page. Tests put sprites on the stage, move the pointer by hand and let time pass
 * with run, then compare positions or recorded calls. Clock, stage and Game are shared by all
 * tests, so the stage size and the interface layer are reset before each, and dialogs are closed
 * after each.
 */
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import { pictures } from '#engine/pictures';
import { pointer } from '#engine/pointer';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import '#engine/world/UIScene3D';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { darken } from './darken';
import { DialogBase } from './DialogBase';
import { ItemIconRender } from './ItemIconRender';
import { ItemList } from './ItemList';
import { RenderBase } from './RenderBase';
import { RenderData } from './RenderData';
import { showIcon } from './showIcon';
import { testScreens } from './testScreens';
import { TipsBase } from './TipsBase';
import { toggleBeside } from './toggleBeside';

beforeAll(() => {
  vi.useFakeTimers({ toFake: ['performance', 'Date'] });
  testScreens();
});
afterAll(() => void vi.useRealTimers());
beforeEach(() => {
  stage.size(1920, 1080);
  // Nothing of another test lies under the pointer.
  Game.uiSprite.removeChildren();
});
afterEach(() => {
  // Closing may take a few frames, which have to pass before the next test opens anything.
  Common.dlgMgr.closeAll();
  run(50);
});

/**
 * Time passes in steps of 25 ms, so run(25) is a single step.
 */
const run = (ms: number) => pass(ms, 25);

/**
 * Without the opening effect the dialog is at its place as soon as open returns. The odd height of
 * 601 is there to make centring fall on half a pixel.
 */
class Still extends DialogBase<string> {
  constructor() {
    super();
    this._isneedEffect = false;
    this.size(600, 601);
  }
}
class Main extends Still {}
/**
 * Stands beside Main instead of replacing it. Each of the two has to know the other as its sister,
 * which is why both references are set on opening.
 */
class Second extends Still {
  override _sisterPosition = 1;
  override _closeOther = false;
  override get needCloseSister(): boolean { return false; }

  protected override onEnable(): void {
    super.onEnable();
    const main = Common.dlgMgr.getDialog(Main);
    this.sister = main;
    if (main) main.sister = this;
  }
}

describe('dialogs', () => {
  test('what is to open beside a page stays away once the player has left that', () => {
    let arrive = (): void => {};
    // The screen's class is handed over only when arrive is called, so a test can let the player
    // leave between asking for it and getting it.
    Common.moduleMgr.getScreen = (_feature, _name, use) => { arrive = () => use(Second as never); };
    const main = Common.dlgMgr.open(Main);
    const page = new Sprite();
    // Three ways to go on: staying, taking the page out of the dialog, and closing the dialog with
    // the page still in it. Only the first may end with the second dialog open.
    const opens = [() => {}, () => page.removeSelf(), () => main.close()].map((leave) => {
      main.addChild(page);
      toggleBeside(page, 'common', 'GearStoreDialog');
      leave();
      arrive();
      const beside = Common.dlgMgr.getDialog(Second);
      const isOpen = beside?.isPopup ?? false;
      // Destroyed, so that the next case cannot find the dialog of this one.
      beside?.destroy();
      return isOpen;
    });
    expect(opens).toEqual([true, false, false]);
  });

  test('a page finds its place among the figures of the window as it opens for the first time, and they stand before it', () => {
    // Filled while the window is being enabled, since the place must be right already then and not
    // a frame later.
    const found: unknown[] = [];
    class Figures extends Still {
      override _need3D = true;
      readonly page = new Sprite().pos(7, 36);

      protected override onEnable(): void {
        super.onEnable();
        // As on a small screen.
        this.scale = 0.5;
        this.addChild(this.page);
        // The page stands at 7, 36 in the window, so its point 100, 200 is 107, 236 there. The
        // window's scale of 0.5 applies to page and figures alike and has to cancel out.
        found.push(this._scene3D!.globalToLocal(this.page.localToGlobal({ x: 100, y: 200 })));
      }
    }
    const dialog = Common.dlgMgr.open(Figures);
    expect([found, dialog.children.at(-1)]).toEqual([[{ x: 107, y: 236 }], dialog._scene3D]);
  });

  test('stand in the middle in whole pixels; one larger than the screen reaches out above', () => {
    // (1920 - 600) / 2 is 660, and (1080 - 601) / 2 is 239.5, rounded down to 239.
    expect(Common.dlgMgr.open(Still)).toMatchObject({ x: 660, y: 239 });
    Common.dlgMgr.closeAll();
    // (600 - 601) / 2 is -0.5, which rounds down to -1 and is not held at 0. Game is shared, so
    // the height is put back afterwards.
    Game.scaleHeight = 600;
    expect(Common.dlgMgr.open(Still).y).toBe(-1);
    Game.scaleHeight = 1080;
  });

  test('a second dialog stands beside the main one, and the main one alone when it has gone', () => {
    const main = Common.dlgMgr.open(Main);
    const second = Common.dlgMgr.open(Second);
    // Two widths of 600 make 1200, and (1920 - 1200) / 2 leaves 360 at the left; the second begins
    // where the first ends, at 960.
    expect([main.x, second.x]).toEqual([360, 960]);
    second.close();
    expect([main.isPopup, main.x]).toEqual([true, 660]);
    Common.dlgMgr.open(Second);
    main.close();
    expect(second.isPopup).toBe(false);
    // Moved away by hand, so that 660 can only come from being placed anew on opening, now without
    // a second dialog.
    main.pos(0, 0);
    expect(Common.dlgMgr.open(Main).x).toBe(660);
  });

  test('fly out of the button of their function and end at their place, also while no frames are drawn', () => {
    const button = Game.uiSprite.addChild(new Sprite());
    button.size(40, 20).pos(100, 50);
    // The flight looks its button up by this name, which ends in the dialog's _flyfunID.
    Common.hotSpotManager.registerHotspot('distribute_open77', button);
    class Flying extends DialogBase {
      override _flyfunID = 77;
      opened = 0;
      constructor() { super(); this.size(400, 300); }
      override onOpened(): void { super.onOpened(); this.opened += 1; }
    }
    const dialog = Common.dlgMgr.open(Flying);
    // The flight begins in the middle of the button, 100 + 20 and 50 + 10, at scale 0, before any
    // frame has run.
    expect([dialog.x, dialog.y, dialog.scaleX]).toEqual([120, 60, 0]);
    // What comes into the window during its flight finds its place there.
    const [page, figures] = [dialog.addChild(new Sprite()).pos(7, 36), dialog.addChild(new Sprite()).pos(2, 0)];
    // The window's scale is 0, which cannot be undone on the way back from stage coordinates, so
    // the point must be found within the window: 100 + 7 - 2 is 105 and 200 + 36 - 0 is 236.
    expect(figures.pointFrom(page, { x: 100, y: 200 })).toEqual({ x: 105, y: 236 });
    run(100);
    // The dialog counts as opened at the end of the flight, once, and not when it starts.
    expect(dialog.opened).toBe(0);
    run(300);
    expect([dialog.x, dialog.y, dialog.scaleX, dialog.opened]).toEqual([760, 390, 1, 1]);
    dialog.close();
    run(400);
    // Flying back must not leave the dialog small or at the button: its place and scale are whole
    // again once it is off the stage.
    expect([dialog.onStage, dialog.x, dialog.y, dialog.scaleX]).toEqual([false, 760, 390, 1]);
    button.destroy();
  });

  test('are dragged by their head only, and not by what stands on it; some not at all', () => {
    let dialog: Still = Common.dlgMgr.open(class extends Still { override _dragEnable = false; });
    // Presses at a point of the dialog and moves by 30, 10. The release is far away and must not
    // move the dialog further.
    const drag = (x: number, y: number): void => {
      pointer.down(dialog.x + x, dialog.y + y);
      pointer.move(dialog.x + x + 30, dialog.y + y + 10);
      pointer.up(0, 0);
    };
    drag(200, 20);
    expect([dialog.x, dialog.y]).toEqual([660, 239]);
    dialog = Common.dlgMgr.open(Still);
    const button = dialog.addChild(new Sprite());
    // The click listener makes the button take the press, so 20, 20 is in the head but on the
    // button, while 200, 60 is below the head. Only 200, 20 drags, from 660, 239 to 690, 249.
    button.size(50, 40).on('click', null, () => undefined);
    drag(20, 20);
    drag(200, 60);
    expect([dialog.x, dialog.y]).toEqual([660, 239]);
    drag(200, 20);
    expect([dialog.x, dialog.y]).toEqual([690, 249]);
  });
});

describe('tips', () => {
  class Tip extends TipsBase {
    constructor() { super(); this.size(300, 200); }
    override needShow(_target: Sprite | null, content: unknown): boolean { return content !== 'no'; }
  }

  // The target is 64 by 64 and the tip 300 by 200. Beside it: 400 + 64 is 464, and 500 + 32 - 100
  // is 432; at the foot 1080 - 200 - 10 is 870. In a row the tip is centred across with a gap of
  // 4: 10 + 64 + 4 is 78 below, 1000 - 200 - 4 is 796 above. At the right edge 5 stay free: 1920 -
  // 300 - 5 is 1615.
  test.each([
    { name: 'right of the target, centred on it', x: 400, y: 500, at: [464, 432] },
    { name: 'left of it at the right edge', x: 1700, y: 500, at: [1400, 432] },
    { name: 'never above the screen', x: 400, y: 10, at: [464, 0] },
    { name: 'never closer than 10 to the foot', x: 400, y: 1040, at: [464, 870] },
    { name: 'below a target in a row', x: 1800, y: 10, inRow: true, at: [1615, 78] },
    { name: 'above one in the lower half', x: 400, y: 1000, inRow: true, at: [282, 796] },
  ])('stand $name', ({ x, y, inRow, at }) => {
    const target = Object.assign(Game.uiSprite.addChild(new Sprite()).pos(x, y).size(64, 64), { inRow });
    const tip = new Tip();
    tip.show(target, false, 'yes');
    run(25);
    expect([tip.x, tip.y]).toEqual(at);
    tip.destroy();
    target.destroy();
  });

  test('a refused tip keeps what it showed; a clicked one does not follow the pointer', () => {
    const tip = new Tip();
    tip._needMouseTrick = true;
    tip.show(null, true, 'yes');
    // The tip is set to follow the pointer, but having been opened by a click overrides that.
    expect([tip.needMouseTrick, tip._content]).toEqual([false, 'yes']);
    tip.show(null, false, 'no');
    // The refused call passed false for the click; neither that nor its content may replace what
    // is shown.
    expect([tip._isclick, tip._content]).toEqual([true, 'yes']);
    tip.destroy();
  });
});

test('a cell draws once a frame while it is shown; it and any image take an icon that comes late unless they show another by then', () => {
  class Cell extends RenderBase {
    drawn = 0;
    icon = '';
    override draw(): void { super.draw(); this.drawn += 1; }
    override updateIconTxture({ url }: { url: string }): void { this.icon = url; }
  }
  const loaded = new Map<number, string>();
  // Loans by icon id: asking for a texture adds one, even if it is not there yet, and giving it
  // back takes one away.
  const users = new Map<number, number>();
  const count = (id: number, more: number): unknown => users.set(id, (users.get(id) ?? 0) + more);
  Object.assign(Common, { cacheMgr: {
    getIconTexture(id: number) { count(id, 1); return loaded.has(id) ? pictures.get(loaded.get(id)!) : null; },
    clearIconTexture(id: number) { count(id, -1); },
  } });
  const arrive = (id: number): void => {
    loaded.set(id, `${id}.png`);
    Common.evtMgr.dispatch('item_texture_load_complete', { rid: id, type: 'item' }, pictures.get(`${id}.png`));
  };

  const cell = new Cell();
  cell.dataSource = RenderData.request();
  // Off the stage a refresh draws nothing. Once the cell is on it, appearing and refresh(3)
  // together still make one drawing.
  cell.refresh();
  run(25);
  expect(cell.drawn).toBe(0);
  stage.addChild(cell);
  cell.refresh(3);
  run(25);
  expect(cell.drawn).toBe(1);

  cell.setIconSkin(7);
  cell.setIconSkin(8);
  // 7 was asked for first but the cell has since turned to 8, so its arrival is ignored.
  arrive(7);
  expect(cell.icon).toBe('');
  arrive(8);
  expect(cell.icon).toBe('8.png');
  cell.destroy();
  const image = stage.addChild(new Image());
  for (const id of [9, 10]) showIcon(image, 'item', id);
  // The later icon arrives first; 9 comes after it and must not push it out.
  const shown = [10, 9].map((id) => {
    arrive(id);
    return image.skin;
  });
  expect(shown).toEqual(['10.png', '10.png']);
  image.destroy();
  // The ids are 7, 8, 9 and 10. Each loan has been returned, whether its icon was replaced before
  // it came or was shown until the end.
  expect([...users.values()]).toEqual([0, 0, 0, 0]);
});

test('a cell that may be dragged is offered to the list under the pointer, and no click comes of it', () => {
  const told: string[] = [];
  const bag = (name: string, x: number): ItemList => {
    const list = Game.uiSprite.addChild(new ItemList());
    list.pos(x, 0);
    // A click would be recorded as chosen, so its absence from the record shows that dragging
    // selects nothing.
    Object.assign(list, { itemRender: ItemIconRender, selectEnable: true, selectHandler: () => told.push(`${name} chosen`) });
    Object.assign(list, {
      // A list refuses cells of its own, so a drag that ends where it began is no drop.
      acceptDrag: (source: RenderBase) => source.owner !== list,
      acceptDrop: (source: RenderBase, target: RenderBase) => void told.push(`${name} takes ${source.dataSource.id} at ${target.dataSource.position}`),
      releaseDrag: () => void told.push(`${name} let go`),
    });
    list.array = [1, 2].map((id) => Object.assign(new RenderData(), { id, position: id, allowDragDrop: true }));
    return list;
  };
  const [left, right] = [bag('left', 0), bag('right', 400)];
  const drag = (x: number, y: number): void => {
    pointer.down(20, 20);
    pointer.move(40, 30);
    pointer.move(x, y);
    pointer.up(x, y);
  };
  drag(420, 90);
  drag(20, 90);
  drag(900, 900);
  // The first drag ends on the second cell of the right list. The second ends on the left list
  // itself and records nothing, neither a drop nor a release. The third ends over no list and is
  // told to the list it came from.
  expect(told).toEqual(['right takes 1 at 2', 'left let go']);
  left.destroy();
  right.destroy();
});

test('a press is for the item that was there when it began, whatever the list has put in its place', () => {
  const list = stage.addChild(new ItemList()).pos(0, 0);
  list.itemRender = ItemIconRender;
  const used: unknown[] = [];
  for (const event of [Events.click, Events.rightClick]) list.on(event, null, () => used.push(event));
  let first = 1;
  const show = (): void => {
    // Each call makes new objects, and id is 5 for both cells; only data.id tells one item from
    // another.
    list.array = [first, 9].map((id) => Object.assign(new RenderData(), { id: 5, data: { id } }));
  };
  // A left and then a right press, each with a change of the list between down and up.
  const press = (meanwhile: () => void): void => {
    pointer.down(10, 10);
    meanwhile();
    pointer.up(10, 10);
    pointer.rightDown(10, 10);
    meanwhile();
    pointer.rightUp(10, 10);
  };
  show();
  press(() => {
    first++;
    show();
  });
  expect(used).toEqual([]);
  // The objects are replaced again but stand for the same items, so both presses count this time.
  press(show);
  expect(used).toEqual([Events.click, Events.rightClick]);
});

test('what is dark behind a view reaches to the edges of the page, also once that has grown, and no press goes past it', () => {
  const view = Game.uiSprite.addChild(new Sprite());
  const dark = darken(view);
  // The second size is wider than the first, and the same dark sprite has to follow it. The hit
  // test takes the last pixel of the page, and the order check keeps the dark behind its view.
  const reaches = [[1920, 1080], [2900, 1080]].map(([width, height]) => {
    stage.size(width, height);
    const end = dark.localToGlobal({ x: dark.width, y: dark.height });
    return (
      end.x >= width &&
      end.y >= height &&
      stage.hitTest(width - 1, height - 1) === dark &&
      Game.uiSprite.getChildIndex(dark) < Game.uiSprite.getChildIndex(view)
    );
  });
  expect(reaches).toEqual([true, true]);
  dark.destroy();
  // Whoever has gone hears of no page any more.
  stage.size(1920, 1080);
  view.destroy();
});
