/*
 * Runs the managers of dialogs, layout, guide, tips, keys, drags, views and flying icons together
 * on one stage, with faked time. Input goes in through pointer and stage.event, pass() moves the
 * clock on, and the results are read from positions, from what is on the stage and from lists that
 * listeners fill. The managers hang on Common and the layers on Game for the whole run, so the
 * tests share them. Before a test the dialogs are closed and the stage gets its size back; what
 * else a test registers, mocks or adds it has to take back itself, or the next one meets it.
 */
import { afterAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { Session } from '#core/Session';
import { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { pointer } from '#engine/pointer';
import { popupManager } from '#engine/PopupManager';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Text } from '#engine/Text';
import { TextInput } from '#engine/TextInput';
import { GameWorld } from '#game/actors/GameWorld';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { ItemFlyProxy } from '#game/items/ItemFlyProxy';
import { creatContainer } from '#game/main/layers';
import { ProgressView } from '#game/main/ProgressView';
import { covers } from '#game/mainscreen/screenSpace';
import { darken } from '#game/ui/darken';
import { DialogBase } from '#game/ui/DialogBase';
import { ItemList } from '#game/ui/ItemList';
import { RenderBase } from '#game/ui/RenderBase';
import { TipsBase } from '#game/ui/TipsBase';
import { ViewBase } from '#game/ui/ViewBase';
import { CenterScreenIconManager } from './CenterScreenIconManager';
import { DialogManager } from './DialogManager';
import { DragDropManager } from './DragDropManager';
import { GuideArrow } from './GuideArrow';
import { HotkeyManager } from './HotkeyManager';
import { HotspotManager } from './HotspotManager';
import { LayerManager } from './LayerManager';
import { LayoutManager, screenRectangle } from './LayoutManager';
import { HOVER_ONLY, LateTip, type TipClass, TipsManager } from './TipsManager';
import { ViewManager } from './ViewManager';

// The clock is faked before the managers are built, so nothing they set going at their start runs
// on real time.
vi.useFakeTimers();
testGame();
// At this size the interface scale is 1, so positions in the interface and on the stage are the
// same numbers in the tests that do not resize.
stage.size(1920, 1080);
Common.layoutMgr = new LayoutManager();
Common.layerMgr = new LayerManager();
Common.hotSpotManager = new HotspotManager();
Common.hotKeyMgr = new HotkeyManager();
Common.dlgMgr = new DialogManager();
creatContainer();
GameWorld.open();
Common.dlgMgr.init();
Common.tipsManager = new TipsManager();
// init() takes Game.tipsSprite as its container and starts to listen for opening dialogs, so the
// layers and the event manager have to be there by now.
Common.tipsManager.init();

afterAll(() => void vi.useRealTimers());

// Needed because the tests share one dialog manager and some of them leave the stage at another
// size, such as 3840 by 2160.
beforeEach(() => {
  Common.dlgMgr.closeAll();
  stage.size(1920, 1080);
});

/**
 * At 400 by 300 it is small enough to leave room at its sides. Centred on a width of 1920 it
 * stands at x = (1920 - 400) / 2 = 760.
 */
class Window extends DialogBase {
  constructor() {
    super();
    this.size(400, 300);
  }
}

describe('dialogs', () => {
  class Shop extends Window {}
  // It outlasts the opening of a Shop, but its own opening still closes one: staying and closing
  // others are separate rules.
  class Prompt extends Window {
    override _staying = true;
  }
  // It leaves the others open and is content to lie below a Prompt, even when it is opened after
  // it.
  class Offer extends Window {
    override _closeOther = false;
    override _toTop = false;
  }

  test('an opening closes the others but those that stay; one below the staying ones stays there', () => {
    const { dlgMgr } = Common;
    const shop = dlgMgr.open(Shop, 1);
    const prompt = dlgMgr.open(Prompt);
    expect([shop.onStage, prompt.onStage]).toEqual([false, true]);
    const offer = dlgMgr.open(Offer);
    // The list runs from back to front, so the Offer, though opened last, comes first.
    expect(popupManager.dialogs).toEqual([offer, prompt]);
    dlgMgr.open(Offer);
    expect(popupManager.dialogs).toEqual([offer, prompt]);
    dlgMgr.open(Shop);
    // The Shop has closed the Offer, spared the Prompt and gone before it.
    expect(popupManager.dialogs).toEqual([prompt, shop]);
    // Five openings of three classes have made three dialogs: one is kept for a class and used
    // again.
    expect(dlgMgr.numChildren).toBe(3);
  });

  test('the one in which somebody writes stays before what opens meanwhile, until he is done', () => {
    const { dlgMgr } = Common;
    const shop = dlgMgr.open(Shop);
    const field = shop.addChild(new TextInput('Chào'));
    field.focus = true;
    // Nobody really presses here, so the time of the last press is set by hand to the present
    // moment.
    stage.pressedAtMs = frames.time;
    const prompt = dlgMgr.open(Prompt);
    // Without the focused field the Prompt would have closed the Shop, as the test before shows;
    // now it opens behind it.
    expect(popupManager.dialogs).toEqual([prompt, shop]);
    // Nor does the dark ground of a result cover it.
    class Result extends Prompt {
      /**
       * The dark ground is made while the dialog is being enabled, so it comes in during the
       * opening, when the order of the layer could still be upset.
       */
      protected override onEnable(): void {
        super.onEnable();
        const dark = darken(this);
        this.whileShown(() => dark.destroy());
      }
    }
    dlgMgr.open(Result);
    // The last child is drawn in front, so this finds the Shop above the Result as well as above
    // its dark ground.
    expect(shop.parent!.children.at(-1)).toBe(shop);
    dlgMgr.close(Result);
    pass(1000);
    dlgMgr.closeAll();
    // Even closeAll() has spared the window that is being written in, and has left the field its
    // focus.
    expect([popupManager.dialogs, field.focus]).toEqual([[shop], true]);
    // He has sent it: what opens now is the answer.
    field.isEntered = true;
    const answer = dlgMgr.open(Prompt);
    expect([popupManager.dialogs, field.focus]).toEqual([[answer], false]);
    // The Shop is kept and opened again by the tests below, so the field must not stay in it.
    field.destroy();
  });

  test('a kept dialog shows none of its old data; toggling closes whatever the data; a new opening ends a closing', () => {
    const { dlgMgr } = Common;
    const shop = dlgMgr.toggleOpenDialog(Shop, 'sword');
    // A second toggle after 150 ms counts as part of the same double press and does nothing. The
    // one after another 400 ms, at 550, is taken as a wish to close.
    pass(150);
    // Somebody presses everything twice.
    dlgMgr.toggleOpenDialog(Shop, 'sword');
    expect(shop.isPopup).toBe(true);
    pass(400);
    expect(dlgMgr.toggleOpenDialog(Shop, 'shield')).toBe(shop);
    // Closing takes time: the dialog no longer counts as open but still stands on the stage. The
    // next opening comes in just this state.
    expect([shop.isPopup, shop.onStage]).toEqual([false, true]);
    // Opened without data, it must not go on showing 'sword' or 'shield'.
    expect(dlgMgr.open(Shop).data).toBeUndefined();
    // Long enough for the closing to have run out. Had the new opening not ended it, the dialog
    // would be gone by now.
    pass(1000);
    expect(shop.isPopup).toBe(true);
    // Destroyed behind the manager's back, so the manager has to notice by itself that what it
    // keeps is dead.
    shop.destroy();
    expect(dlgMgr.getDialog(Shop)).toBeNull();
  });

  test('of two pages the one in front is seen; a press on the button of the other brings it back, and closing leads back too', () => {
    class Page extends Window {
      override _closeOther = false;
      override _isneedEffect = false;
      constructor() {
        super();
        this.size(1010, 622);
      }
    }
    // A class has one dialog, so a second page needs a class of its own, even an empty one.
    class Passes extends Page {}
    class Question extends Window {
      override _closeOther = false;
    }
    const { dlgMgr } = Common;
    const [daily, passes, question] = [dlgMgr.open(Page), dlgMgr.open(Passes), dlgMgr.open(Question)];
    // A page that lies behind another stays open but is made invisible, so both flags have to be
    // asked.
    const seen = (): boolean[] => [daily, passes].map(({ isPopup, visible }) => isPopup && visible);
    // Passes hides the daily page, but the small Question on top hides nothing.
    expect([...seen(), question.visible]).toEqual([false, true, true]);
    // The page is open but hidden, so the toggle brings it to the front instead of closing it.
    dlgMgr.toggleOpenDialog(Page);
    expect(seen()).toEqual([true, false]);
    // Without this wait the next toggle would pass for the second half of a double press.
    pass(400);
    dlgMgr.toggleOpenDialog(Page);
    expect(seen()).toEqual([false, true]);
    dlgMgr.open(Page);
    passes.close();
    daily.close();
    // A closed page must get its visibility back, or it would open unseen the next time.
    expect([passes.visible, daily.visible]).toEqual([true, true]);
    class Season extends Page {}
    class Mall extends Page {}
    const pages = [Page, Passes, Season, Mall].map((cls) => dlgMgr.open(cls));
    // Of four pages opened one after another the last two stay open; the older ones are closed,
    // not just hidden.
    expect(pages.map(({ isPopup }) => isPopup)).toEqual([false, false, true, true]);
  });

  test('what one tells of another waits until it is closed', () => {
    class News extends Offer {
      override _isInTurn = true;
    }
    const { dlgMgr } = Common;
    // The three openings share one dialog. It shows 1, while 2 and 3 wait for their turn.
    const news = [1, 2, 3].map((told) => dlgMgr.open(News, told))[0];
    const seen = [news.data];
    for (let i = 0; i < 3; i++) {
      dlgMgr.close(News);
      pass(1000);
      // Gives the data while the dialog is open and false when it is not. The closings bring up 2,
      // then 3, and after the third nothing is left, hence the false at the end.
      seen.push(dlgMgr.getDialog(News)!.isPopup && news.data);
    }
    expect(seen).toEqual([1, 2, 3, false]);
  });

  test('the escape key closes the topmost dialog, but none that needs an answer; others hear it when there is none', () => {
    class Question extends Offer {
      override _toTop = true;
      override get canEscape(): boolean { return false; }
    }
    const { dlgMgr } = Common;
    // The key is let go again as well, because a key that stays down counts once.
    const press = (): void => { for (const type of [Events.keyDown, Events.keyUp]) stage.event(type, { keyCode: 27 }); };
    const shop = dlgMgr.open(Shop);
    const question = dlgMgr.open(Question);
    press();
    // The Question on top swallows the key: the Shop below it must not be closed in its stead.
    expect([shop.isPopup, question.isPopup]).toEqual([true, true]);
    question.close();
    const clearTarget = vi.fn();
    Common.hotKeyMgr.register(27, null, clearTarget);
    press();
    // The dialog comes before the registered handler, so this press closes the Shop and the
    // handler hears nothing. The next press finds no dialog and reaches it.
    expect([shop.isPopup, clearTarget.mock.calls.length]).toEqual([false, 0]);
    press();
    expect(clearTarget).toHaveBeenCalledOnce();
    // The hotkey manager is shared, so a handler left here would go on hearing the escape key in
    // later tests.
    Common.hotKeyMgr.unregister(27, null, clearTarget);
  });

  test('sisters stand as one group, and a resize centres what is open', () => {
    const [main, second] = [new Window(), new Window()];
    Object.assign(second, { _closeOther: false, _sisterPosition: 1, _sisterOffsetY: 20 });
    main.showDialog();
    second.showDialog();
    main.sister = second;
    second.sister = main;
    pass(400);
    main.center();
    // Together they are 800 wide, so the group begins at (1920 - 800) / 2 = 560 and the second
    // follows at 560 + 400 = 960. The offset of 20 moves the second down against the first.
    expect([main.x, second.x, second.y - main.y]).toEqual([560, 960, 20]);
    stage.size(2880, 1620);
    // 2880 / 1.5 is again 1920 in units of the interface, so the place stays 560 although the page
    // has grown.
    expect([Common.GLOBAL_UI_SCALE, Game.scaleWidth, main.x]).toEqual([1.5, 1920, 560]);
    // With tabs at its side there is just no room: both become a little smaller, and nothing covers the tabs.
    const tabs = main.addChild(new Sprite()).pos(400, 0).size(120, 500);
    main.beside.push(tabs);
    second.width = 1480;
    main.center();
    // With its tabs the first needs 400 + 120 = 520, the second 1480, together 2000. 1920 / 2000
    // gives the scale of 0.96, and the second begins at 520 * 0.96 = 499.2, rounded to 499.
    expect([main.scaleX, main.x, second.x]).toEqual([0.96, 0, 499]);
    // Makes the second say that its sister need not close with it, so that the first is left alone
    // to be looked at.
    vi.spyOn(second, 'needCloseSister', 'get').mockReturnValue(false);
    second.close();
    pass(700);
    // Alone it has room again: full size, and centred by its own width of 400 without the tabs,
    // (1920 - 400) / 2 = 760.
    expect([main.scaleX, main.x]).toEqual([1, 760]);
  });
});

test.each([
  { page: [1920, 1080], scale: 1, camera: 1, view: [1920, 1080] },
  { page: [1366, 768], scale: 0.86, camera: 1, view: [1366, 768] },
  { page: [768, 768], scale: 0.75, camera: 1, view: [1024, 768] },
  { page: [3840, 2160], scale: 2, camera: 1.5, view: [3840, 2160] },
])('a page of $page shows the interface at $scale', ({ page: [width, height], scale, camera, view }) => {
  // The corner is registered while it is on no layer, and is added after the resize. It must stand
  // right for the new size all the same.
  const corner = new Sprite().size(100, 40);
  Common.layoutMgr.register(corner, { x: -8, y: -20 }, 'abs', 'rb', 'rb');
  stage.size(width, height);
  expect([Common.GLOBAL_UI_SCALE, Common.GLOBAL_CAMERA_SCALE, Game.viewWidth, Game.viewHeight]).toEqual([scale, camera, ...view]);
  Game.uiSprite.addChild(corner);
  // This is the right bottom corner of the view itself, the point that is anchored to the right
  // bottom of the screen.
  const at = corner.localToGlobal({ x: 100, y: 40 });
  // The offsets grow with the interface, and the result is in pixels of the page: at scale 2 the
  // corner lies at 3840 - 16 = 3824 and 2160 - 40 = 2120.
  expect([Math.round(at.x), Math.round(at.y)]).toEqual([Math.round(width - 8 * scale), Math.round(height - 20 * scale)]);
  corner.destroy();
});

test('anchors: an edge with the centre means the middle of that edge, and references may lie on another layer', () => {
  const [view, button] = [new Sprite().size(100, 40), new Sprite().size(60, 60)];
  Game.uiSprite.addChild(view);
  Common.layoutMgr.arrangeOnce(view, { y: 8 }, 'abs', 'c', 't');
  // (1920 - 100) / 2 = 910: 'c' against 't' centres across and keeps to the top edge.
  expect([view.x, view.y]).toEqual([910, 8]);
  stage.size(3840, 2160);
  Game.redSprite.addChild(button).pos(1000, 500);
  Common.layoutMgr.arrangeOnce(view, null, 'abs', 'lt', 'rb', button);
  // The right bottom of the button lies at 1060, 560 on a layer that is not scaled. The view's
  // layer is scaled by 2, so its left top has to be at 530, 280 to meet that point.
  expect([view.x, view.y]).toEqual([530, 280]);
  view.destroy();
});

test('a view that is destroyed as soon as it is hidden is not kept', () => {
  const view = new Sprite();
  // The view dies in the midst of its own removal, while the hiding is still being told. Whoever
  // puts it down as shown has to cope with a view that is destroyed by then.
  view.once(Events.hidden, null, () => view.destroy());
  Common.layoutMgr.register(Game.uiSprite.addChild(view));
  const shown = Common.layoutMgr['shown'];
  expect(shown.has(view)).toBe(true);
  view.removeSelf();
  expect(shown.has(view)).toBe(false);
});

test('guide spots: ids are shared, the newest that exists counts; the pointer passes over what was pressed', () => {
  const { hotSpotManager } = Common;
  const [older, newer] = [new Sprite().size(10, 10), new Sprite().size(10, 10)];
  for (const button of [older, newer]) hotSpotManager.registerHotspot('dialog_close_btn', Game.uiSprite.addChild(button));
  // Both hold the same id at once. The later one wins, but the earlier is not overwritten: it
  // takes over when the later is destroyed.
  expect(hotSpotManager.getHotSpotTargetById('dialog_close_btn')?.target).toBe(newer);
  newer.destroy();
  expect(hotSpotManager.getHotSpotTargetById('dialog_close_btn')?.target).toBe(older);

  const told: unknown[] = [];
  const auto = vi.fn();
  // The list serves as the caller as well, which ties the listener to this test.
  Common.evtMgr.listen('currguide_id', told, (id: unknown) => void told.push(id));
  hotSpotManager.registerHotspot('late', Game.uiSprite.addChild(new Sprite()), '', 2, told, { ask: () => null });
  hotSpotManager.registerHotspot('dialog_close_btn', older, 'Đóng', 2, told, { autoCallback: auto, autoCallbackTime: 600 });
  hotSpotManager.pointerToSpot(['late', 'dialog_close_btn']);
  // 'late' stands first among the ids asked for, yet the pointer has gone on to the second and has
  // told of that one alone.
  expect(told).toEqual(['dialog_close_btn']);
  pass(1000);
  // The callback was due after 600 ms and has come once within the 1000.
  expect(auto).toHaveBeenCalledTimes(1);
  older.event(Events.click);
  pass(500);
  // The click has used the spot up. As no other id is left to point at, null is told.
  expect(told).toEqual(['dialog_close_btn', null]);

  // What lies behind a window cannot be pressed, so nothing points there.
  hotSpotManager.registerHotspot('dialog_close_btn', older);
  const dialog = Common.dlgMgr.open(Window);
  // The state of a target is not followed at once, so the changes here get some time to be
  // noticed.
  pass(500);
  expect(hotSpotManager.currentSpot).toBe(null);
  dialog.close();
  pass(1000);
  expect(hotSpotManager.currentSpot?.target).toBe(older);
  // Nor at what lies in a panel that is folded away.
  Game.uiSprite.visible = false;
  pass(500);
  expect(hotSpotManager.currentSpot).toBe(null);
  Game.uiSprite.visible = true;
  pass(500);
  expect(hotSpotManager.currentSpot?.target).toBe(older);
  // Nor at what a list has scrolled away.
  Game.uiSprite.clipRect = { x: 0, y: 20, width: 100, height: 100 };
  // The clip begins at y = 20 and the button ends at 10, so it lies wholly outside, though it is
  // visible and on the stage.
  pass(500);
  expect(hotSpotManager.currentSpot).toBe(null);
  Game.uiSprite.clipRect = null;
  // Called without ids it stops the pointing, which would otherwise run on into the next tests.
  hotSpotManager.pointerToSpot();
});

describe('tips', () => {
  class Hint extends TipsBase {
    constructor() {
      super();
      this.size(50, 20);
    }
    /**
     * Hiding calls back into the manager: close() takes the tip off, and this leads to close()
     * again through deleteTips(). That ends well because close() forgets the tip before it removes
     * it.
     */
    protected override onDisable(): void {
      super.onDisable();
      Common.tipsManager.deleteTips('Hint');
    }
  }
  // Reads the content from the tips that really lie in the container, not from the manager's own
  // records.
  const shown = (): string[] => Common.tipsManager.container.children.map((tip) => String((tip as unknown as { _content: unknown })._content));

  test('a tip rests with the pointer, is pinned by a click and goes with its target', () => {
    // The cells cover x from 100 to 140 and from 300 to 340, so the pointer is in the first at
    // 110, in the second at 310 and in neither at 500.
    const [cell, other] = [100, 300].map((x) => Game.uiSprite.addChild(new Sprite()).size(40, 40).pos(x, 100));
    Common.tipsManager.register(cell, Hint, 'sword');
    // Empty text shows no tip, so moving here has to take the old tip away without bringing a new
    // one.
    Common.tipsManager.register(other, Hint, '');
    pointer.move(110, 110);
    expect(shown()).toEqual(['sword']);
    // The pack moves up: the cell under the pointer holds something else.
    Common.tipsManager.register(cell, Hint, 'bow');
    expect(shown()).toEqual(['bow']);
    Common.tipsManager.register(cell, Hint, 'sword');
    // Leaving the cell closes the tip that merely hovers.
    pointer.move(310, 110);
    expect(shown()).toEqual([]);
    // Now the tip hovers first, and the click closes it and shows it again as pinned. A pinned tip
    // is not closed by leaving its target, so it outlasts the move to 500.
    pointer.move(110, 110);
    pointer.down(110, 110);
    pointer.up(110, 110);
    pointer.move(500, 500);
    expect(shown()).toEqual(['sword']);
    Common.tipsManager.update(cell, 'shield');
    expect(shown()).toEqual(['shield']);
    // A window that opens takes it away.
    Common.evtMgr.dispatch(ModuleEvent.opendlg, null as never);
    expect(shown()).toEqual([]);
    Common.tipsManager.directShow(Hint, cell, 'shield');
    // Taking the target off the stage hides it, and a hidden target closes its tips, pinned ones
    // too.
    cell.removeSelf();
    expect(shown()).toEqual([]);
    other.destroy();
  });

  test('what comes under a resting pointer is told of when it moves', () => {
    // Puts the resting place at 110, 110 before the card is there. The card then comes under the
    // pointer at the very same coordinates, which is how the manager knows that the player has not
    // moved.
    pointer.move(110, 110);
    const card = Game.uiSprite.addChild(new Sprite()).size(40, 40).pos(100, 100);
    Common.tipsManager.register(card, Hint, 'gift');
    pass(1000);
    expect(shown()).toEqual([]);
    // One pixel is enough: the move shows the tip of what was put down as lying under the pointer.
    pointer.move(111, 110);
    expect(shown()).toEqual(['gift']);
    card.destroy();
  });

  test('a finger that rests reads the tip and has pressed nothing; one that presses or scrolls sees none', () => {
    const cell = Game.uiSprite.addChild(new Sprite()).size(40, 40).pos(100, 100);
    const pressed = vi.fn();
    cell.on(Events.click, null, pressed);
    Common.tipsManager.register(cell, Hint, 'pill', HOVER_ONLY);
    // Puts a finger down at y = 110, moves it to the given height, lets it rest and notes what is
    // shown before and after it is lifted. The presses are counted over all calls.
    const finger = (restMs: number, to: number): string[] => {
      pointer.down(110, 110, 1);
      pointer.move(110, to, 1);
      pass(restMs);
      const seen = shown();
      pointer.up(110, to, 1);
      return [...seen, `${shown().length} left`, `${pressed.mock.calls.length} pressed`];
    };
    // 100 ms are less than the 400 of a hold: no tip, and the lifting counts as a press.
    expect(finger(100, 110)).toEqual(['0 left', '1 pressed']);
    // After 600 ms the tip is there and the click has been cancelled, so the count stays at 1.
    expect(finger(600, 110)).toEqual(['pill', '0 left', '1 pressed']);
    // The finger has moved 15, more than the 8 it may tremble, so the hold is given up although it
    // is still within the cell. Whether this counts as a press is left open.
    expect(finger(600, 125).slice(0, 1)).toEqual(['0 left']);
    // A mouse that has pressed sees what comes of it.
    for (const x of [300, 110]) pointer.move(x, 110);
    expect(shown()).toEqual(['pill']);
    // A target registered as HOVER_ONLY is not pinned by a click; the click closes the tip
    // instead.
    pointer.down(111, 110);
    pointer.up(111, 110);
    expect(shown()).toEqual([]);
    cell.destroy();
  });

  test('a tip whose script is still on its way comes if the pointer still rests there, and says what lies there by then', async () => {
    const answers: ((answer: TipClass | Error) => void)[] = [];
    // A load adds one function to the list, so the length of the list tells how often the script
    // has been asked for.
    const late = new LateTip(() => new Promise((done, fail) => { answers.push((answer) => (answer instanceof Error ? fail(answer) : done(answer))); }));
    const arrive = async (answer: TipClass | Error): Promise<void> => {
      answers.at(-1)!(answer);
      // fetch() is called before the answer has been worked off, so it still returns the running
      // promise and starts no new load. Waiting on it lets the manager, which asked earlier, act
      // first.
      await late.fetch().catch(() => undefined);
    };
    const cell = Game.uiSprite.addChild(new Sprite()).size(40, 40).pos(100, 100);
    Common.tipsManager.register(cell, late, 'sword');
    pointer.move(110, 110);
    // The failure clears the promise, so the next time the pointer comes in, the script is loaded
    // again.
    await arrive(new Error('no line'));
    pointer.move(500, 500);
    pointer.move(110, 110);
    // Leaving drops the wish and coming back makes a new one, but both use the load that is
    // already running.
    pointer.move(500, 500);
    pointer.move(110, 110);
    // The same kind with new content: the waiting wish takes over 'bow', though it was made for
    // 'sword'.
    Common.tipsManager.register(cell, late, 'bow');
    expect(shown()).toEqual([]);
    await arrive(Hint);
    // One tip in spite of two wishes, as the first is no longer the awaited one. Two loads: the
    // one that failed and the one that came.
    expect([shown(), answers.length]).toEqual([['bow'], 2]);
    cell.destroy();
  });
});

test('keys: held ones count once, rest until all who need the keyboard are done, and one switch-on too many is harmless', () => {
  const keys = new HotkeyManager();
  const trace = vi.fn();
  Game.trace = trace;
  const pressed = vi.fn();
  keys.register(77, null, pressed);
  const key = (type: string) => stage.event(type, { keyCode: 77 });
  key(Events.keyDown);
  key(Events.keyDown);
  key(Events.keyUp);
  keys.disableAll();
  // Pressed while the keys are off, it neither counts nor is taken for held. So the next press
  // after enableAll() counts without the key being let go.
  key(Events.keyDown);
  keys.enableAll();
  key(Events.keyDown);
  expect(pressed).toHaveBeenCalledTimes(2);
  // Two have switched the keys off, so it takes two to switch them on: after the first the count
  // stays at 2, after the second it goes to 3.
  for (let i = 0; i < 2; i++) keys.disableAll();
  const presses = [0, 1].map(() => {
    keys.enableAll();
    // The key is let go first, or the press would pass for one that is still held from the round
    // before.
    key(Events.keyUp);
    key(Events.keyDown);
    return pressed.mock.calls.length;
  });
  expect(presses).toEqual([2, 3]);
  // The third call has no disableAll() to match. It is reported, and that is all that comes of it.
  keys.enableAll();
  expect(trace).toHaveBeenCalledWith('hot key enableTag<0,this is error');
});

test('who writes presses no shortcut, and who gives up a key leaves it to the others', () => {
  const keys = new HotkeyManager();
  const [pack, map] = [vi.fn(), vi.fn()];
  for (const handler of [pack, map]) keys.register(77, null, handler);
  const field = Game.uiSprite.addChild(new TextInput());
  const press = (): number[] => {
    for (const type of [Events.keyDown, Events.keyUp]) stage.event(type, { keyCode: 77 });
    return [pack, map].map(({ mock }) => mock.calls.length);
  };
  field.focus = true;
  const seen = [press()];
  field.focus = false;
  seen.push(press());
  keys.unregister(77, null, map);
  // The first press goes to the field, the second reaches both handlers, and the third reaches the
  // pack alone, since the map has given up the key.
  expect([...seen, press()]).toEqual([[0, 0], [1, 1], [2, 1]]);
  field.destroy();
});

describe('drags', () => {
  const drags = new DragDropManager();
  const heard: string[] = [];
  const cell = (name: string, x: number): RenderBase => {
    const made = Game.uiSprite.addChild(new RenderBase());
    made.size(40, 40).pos(x, 200);
    made.mouseEnabled = true;
    for (const event of ['dragStart', 'dragEnter', 'dragExit', 'dragDrop', 'dragRelease', 'dragComplete'])
      made.on(event, heard, () => heard.push(`${name} ${event}`));
    return made;
  };
  // The bag covers x from 600 to 640 and the slot from 700 to 740: 710 is over the slot, 900 over
  // nothing.
  const [bag, slot] = [cell('bag', 600), cell('slot', 700)];

  test.each([
    { name: 'over a cell that accepts', accepts: true, to: 710, end: ['slot dragEnter', 'slot dragDrop', 'bag dragComplete'] },
    { name: 'over a cell that refuses', accepts: false, to: 710, end: ['slot dragEnter', 'bag dragComplete'] },
    { name: 'over nothing', accepts: true, to: 900, end: ['bag dragRelease', 'bag dragComplete'] },
  ])('released $name', ({ accepts, to, end }) => {
    // The listeners are set once and write into the same list in all these tests.
    heard.length = 0;
    const acceptDrop = vi.fn();
    slot.owner = { acceptDrag: () => accepts, acceptDrop };
    drags.startDrag(bag, bag);
    expect(drags.isLockedFun()).toBe(false);
    pointer.move(to, 210);
    pointer.up(to, 210);
    // The bag hears dragComplete however the drag ends. A refusing slot is still told that
    // something has entered, but gets no dragDrop.
    expect(heard).toEqual(['bag dragStart', ...end]);
    expect(acceptDrop).toHaveBeenCalledTimes(end.includes('slot dragDrop') ? 1 : 0);
  });

  test('in a list that scrolls a finger drags items to the side alone', () => {
    const list = Game.uiSprite.addChild(new ItemList<{ allowDragDrop: boolean }>());
    Object.assign(list, {
      itemRender: () => Object.assign(new RenderBase().size(40, 40), { mouseEnabled: true }),
      vScrollBarSkin: '',
      array: Array.from({ length: 20 }, () => ({ allowDragDrop: true })),
    });
    // Twenty cells of 40 make 800 in a height of 200, so there is something to scroll.
    list.size(40, 200).pos(1000, 200);
    pass(50);
    Common.dragDropManager = drags;
    const pressed = vi.fn();
    list.on(Events.click, list, pressed);
    // Moves in two steps, half the way and then the whole, as a finger does. What it has started
    // is read before it is lifted.
    const finger = (across: number, down: number): unknown[] => {
      pointer.down(1010, 300, 1);
      for (const part of [0.5, 1]) pointer.move(1010 + part * across, 300 + part * down, 1);
      const seen = [drags.isDragging, list.vScrollBar!.value > 0];
      pointer.up(1010 + across, 300 + down, 1);
      return seen;
    };
    // More to the side than up: the item is dragged and the list stays where it is.
    expect(finger(60, -20)).toEqual([true, false]);
    // Let go over its own cell, that is not pressed.
    expect([finger(20, 0), pressed.mock.calls.length]).toEqual([[true, false], 0]);
    expect(finger(10, -60)).toEqual([false, true]);
    // 4 across is too little for a drag, so it is a press. The true comes from the scrolling
    // before, which has left the bar off zero.
    expect([finger(4, 0), pressed.mock.calls.length]).toEqual([[false, true], 1]);
    list.destroy();
  });

  test('a finger alone moves and drops what it drags; nothing is dropped when a call takes its touch away', () => {
    const acceptDrop = vi.fn();
    slot.owner = { acceptDrag: () => true, acceptDrop };
    pointer.down(610, 210, 1);
    // The last argument ties the drag to touch 1. The second finger, lifted at 900 just after,
    // must not end it.
    drags.startDrag(bag, bag, null, 610, 210, 0, 0, 1);
    pointer.move(710, 210, 1);
    pointer.down(900, 210, 2);
    pointer.up(900, 210, 2);
    expect([drags.isDragging, acceptDrop.mock.calls.length]).toEqual([true, 0]);
    pointer.leave(1);
    // A new touch comes down on a slot that would accept. The drag has gone with its own finger,
    // so lifting this one drops nothing.
    pointer.down(710, 210, 3);
    pointer.up(710, 210, 3);
    expect([drags.isDragging, acceptDrop.mock.calls.length]).toEqual([false, 0]);
  });

  test('nothing is dropped when the cell has come to show something else meanwhile', () => {
    const acceptDrop = vi.fn();
    slot.owner = { acceptDrag: () => true, acceptDrop };
    const dropped = [5, 6].map((id) => {
      // The drag begins with an item of id 5, and the object is exchanged while it lasts. In the
      // first round the new one has the same id and is dropped, so it is the id that counts, not
      // the object.
      bag.dataSource = { id: 5 } as never;
      drags.startDrag(bag, bag);
      pointer.move(710, 210);
      bag.dataSource = { id } as never;
      pointer.up(710, 210);
      return acceptDrop.mock.calls.length;
    });
    // The count runs over both rounds: the first drops once, the second with id 6 adds nothing.
    expect([dropped, drags.isDragging]).toEqual([[1, 1], false]);
  });

  test('the escape key takes the drag back and does nothing else, however long it is held', () => {
    Common.dragDropManager = drags;
    const shortcut = vi.fn();
    new HotkeyManager().register(27, null, shortcut);
    drags.startDrag(bag, bag);
    pointer.move(710, 210);
    // Forgets the start and the entering, so that the list holds what the escape key alone brings
    // about.
    heard.length = 0;
    // The second event is the key still held. By then the drag is over, but the shortcut must not
    // hear it even so.
    for (const repeat of [false, true]) stage.event(Events.keyDown, { keyCode: 27, repeat });
    expect([heard, drags.isDragging, shortcut.mock.calls]).toEqual([['slot dragExit', 'bag dragComplete'], false, []]);
  });
});

test('while the next map loads, windows and the main screen can be used, the world cannot', () => {
  const pressed: string[] = [];
  // Not modal, or the window itself would keep the presses from the main screen and the test would
  // say nothing of the cover.
  const shop = Common.dlgMgr.open(class Shop extends Window { override isModal = false; });
  pass(400);
  for (const [name, parent] of [['window', shop], ['main screen', Game.uiSprite], ['world', Game.mapSprite]] as const) {
    const button = parent.addChild(new Button()).size(50, 50);
    // Moved aside because the button of the main screen lies at the corner, up to 50, 50, and
    // would take the press.
    if (name === 'world') button.pos(100, 5);
    button.on(Events.click, null, () => pressed.push(name));
  }
  const cover = new ProgressView();
  const session = Session.request();
  cover.show(session, null, null);
  for (const [x, y] of [[shop.x + 5, shop.y + 5], [5, 5], [105, 10]]) {
    pointer.down(x, y);
    pointer.up(x, y);
  }
  expect(pressed).toEqual(['window', 'main screen']);
  // A load that is given up takes the cover away.
  session.destroy();
  expect(cover.onStage).toBe(false);
  cover.destroy();
  Game.uiSprite.removeChildren(true);
  Game.mapSprite.removeChildren(true);
});

test('views of the exclusive kind replace one another; a class that is no view is a mistake', () => {
  class Trace extends ViewBase {
    override viewType = 1;
    override autoDestroyAtClosed = true;
  }
  class OtherTrace extends Trace {}
  // Stands in for the main screen, which showView() relies on to put the view on the stage.
  Logics.mainScreenLogic.addViewClean = (view) => void Game.uiSprite.addChild(view);
  const views = new ViewManager();
  const first = views.showView(Trace);
  // A view that is already shown is given back at once and is not added again.
  expect(views.showView(Trace)).toBe(first);
  views.showView(OtherTrace);
  // The second class is a key of its own but has the same exclusive kind, so the first view is
  // removed. As it destroys itself at closing, it is forgotten too.
  expect([first.destroyed, views.hasShow(Trace), views.hasShow(OtherTrace)]).toEqual([true, false, true]);
  // The check comes before the view is entered in the map, so the mistake leaves nothing behind.
  expect(() => views.showView(Sprite as never)).toThrow('view must extends ViewBase!');
  views.removeView(OtherTrace);
  // One that is kept comes back.
  class Panel extends ViewBase {}
  const panel = views.showView(Panel);
  views.removeView(Panel);
  // Evaluated from left to right: removed but kept, then shown again as the same object, then on
  // the screen.
  expect([views.hasShow(Panel), views.showView(Panel) === panel, views.hasShow(Panel)]).toEqual([false, true, true]);
  views.removeView(Panel);
});

test.each([
  { who: 'looks on', pressedAfterMs: -Infinity, presses: [3] },
  { who: 'has just pressed something', pressedAfterMs: 2000, presses: [5] },
  { who: 'has left the pressing to himself', pressedAfterMs: -Infinity, isHeld: true, presses: [] },
  { who: 'goes away', pressedAfterMs: -Infinity, isGone: true, presses: [] },
])('the guide presses once for the player, when he has had his time: who $who', ({ pressedAfterMs, isHeld = false, isGone = false, presses }) => {
  const { hotSpotManager } = Common;
  const button = Game.uiSprite.addChild(new Sprite().size(10, 10));
  const begun = frames.time;
  const pressed: number[] = [];
  // Whole seconds since the beginning, which leaves room for the length of a frame.
  const caller = { press: () => void pressed.push(Math.floor((frames.time - begun) / 1000)) };
  const held = vi.spyOn(Logics.driverLogic, 'isHeld').mockImplementation((what) => isHeld && what === 'press');
  hotSpotManager.registerHotspot('task', button, '', 2, caller, { autoCallback: caller.press, autoCallbackTime: 3000 });
  hotSpotManager.pointerToSpot('task');
  // The wait of 3000 ms counts from the last press: one at 2000 puts the guide's own press off to
  // the fifth second, and minus infinity stands for no press.
  stage.pressedAtMs = begun + pressedAfterMs;
  // Still short of the 3000, so who goes away now does so before the guide would have pressed.
  pass(2500);
  if (isGone) hotSpotManager.pointerToSpot();
  // Goes far beyond the time that is due, so a second press would show as well.
  pass(10_000);
  hotSpotManager.pointerToSpot();
  button.destroy();
  held.mockRestore();
  stage.pressedAtMs = -Infinity;
  expect(pressed).toEqual(presses);
});

test.each([
  { rot: 0, arrow: 'left', words: 'left' },
  { rot: 90, arrow: 'above', words: 'above' },
  { rot: 180, arrow: 'right', words: 'right' },
  { rot: -90, arrow: 'below', words: 'below' },
])('the arrow that points by $rot stands $arrow of its target, and the words behind it', ({ rot, arrow, words }) => {
  const { hotSpotManager } = Common;
  hotSpotManager.gameInit();
  const button = Game.uiSprite.addChild(new Sprite().size(100, 40).pos(900, 500));
  hotSpotManager.registerHotspot('here', button, 'Ấn vào đây', 2, null, { rot });
  hotSpotManager.pointerToSpot('here');
  const guide = Game.guideSprite.children.find((view) => view instanceof GuideArrow)!;
  // Tells on which side of the button's middle, 950, 520, a point lies, by the larger of its two
  // distances. 850, 520 is 100 to the left and 0 down, hence 'left'.
  const sideOf = (x: number, y: number): string => {
    const [right, down] = [x - 950, y - 520];
    return Math.abs(right) > Math.abs(down) ? (right > 0 ? 'right' : 'left') : down > 0 ? 'below' : 'above';
  };
  const { __arrow: sign, __plate: plate } = guide;
  const far = (x: number, y: number): number => Math.hypot(x - 950, y - 520);
  const middle = [plate.x + plate.width / 2, plate.y + plate.height / 2] as const;
  hotSpotManager.pointerToSpot();
  button.destroy();
  // The last value holds the order: target, arrow, words. The words must not come between the
  // arrow and what it points at.
  expect([sideOf(sign.x, sign.y), sideOf(...middle), far(...middle) > far(sign.x, sign.y)]).toEqual([arrow, words, true]);
});

test('at the foot of the screen the guide\'s words rather cover other buttons than the one that is meant', () => {
  const window = Common.dlgMgr.open(Window);
  // Once the window stands.
  pass(1000);
  // The place is chosen on the stage and turned into the window's coordinates, because the foot of
  // the screen matters here and not that of the window.
  const foot = window.globalToLocal({ x: 900, y: Game.scaleHeight - 70 });
  const place = (x: number, y: number, width: number): Button => window.addChild(new Button()).size(width, 60).pos(foot.x + x, foot.y + y) as Button;
  // Above and on both sides they lie one over the other.
  for (let layer = 0; layer < 3; layer++) {
    // Three rows above the target, from 500 to 1360 across, so there is no free place near it on
    // that side.
    for (let row = 1; row < 4; row++) place(-400, -60 * row, 860);
    for (const x of [-400, 60]) place(x, 0, 400);
  }
  const target = place(0, 0, 60);
  const { hotSpotManager } = Common;
  hotSpotManager.gameInit();
  hotSpotManager.registerHotspot('last', target, 'Nhấn vào đây');
  hotSpotManager.pointerToSpot('last');
  const { __plate: words } = Game.guideSprite.children.find((view) => view instanceof GuideArrow)!;
  // The target covers 900 to 960 across and begins 70 above the foot. The words are clear of it if
  // they end above it, begin to its right or end to its left; below there is hardly room.
  const isFree = words.y + words.height <= Game.scaleHeight - 70 || words.x >= 960 || words.x + words.width <= 900;
  // Everything is put back before the check, so that a failure here does not disturb the tests
  // that follow.
  hotSpotManager.pointerToSpot();
  Common.dlgMgr.closeAll();
  expect(isFree).toBe(true);
});

test('who has come to another map finds closed what was open when he left, and open what he has opened on the way', () => {
  // It must not close others itself, or the first window would be gone without the call that is
  // tested.
  class Other extends Window { override _closeOther = false; }
  const before = Common.dlgMgr.open(Window);
  // The steps of 20 ms put the two openings clearly before and after the moment of leaving.
  pass(20);
  const leftAtMs = frames.time;
  pass(20);
  const onTheWay = Common.dlgMgr.open(Other);
  // With a time given, what was opened after it is spared.
  Common.dlgMgr.closeAll(leftAtMs);
  const isOpen = [before, onTheWay].map((dialog) => popupManager.isOpen(dialog));
  Common.dlgMgr.closeAll();
  expect(isOpen).toEqual([false, true]);
});

test('gained icons fly one after another and have arrived after a second and a half, whatever happens', () => {
  const icons = new CenterScreenIconManager();
  const arrived: number[] = [];
  const gain = (item: number): void => {
    icons.creatNewCenterIcon3D(
      600,
      new Sprite().size(64, 64),
      {
        flyType: 1,
        spot: { target: Game.uiSprite },
        complete: (id: number) => void arrived.push(id),
        param: [item],
        tween: (_icon, _x, _y, _caller, done) => {
          // Items 2 and 3 never report the end of their flight. They have to arrive all the same,
          // so that a flight that got stuck does not hold back the gain.
          if (item === 1 || item === 4) done();
        },
      },
      true,
    );
  };
  [1, 2, 3].forEach(gain);
  pass(700);
  // Item 1 reports its end as soon as its flight begins, so after 700 ms none has set out on it
  // yet.
  expect(arrived).toEqual([]);
  pass(150);
  expect(arrived).toEqual([1]);
  pass(700);
  // Sorted because the order in which 2 and 3 arrive is not asked for.
  expect(arrived.sort()).toEqual([1, 2, 3]);
  // What is gained later flies, too.
  gain(4);
  pass(900);
  expect(arrived).toContain(4);
});

test('in a window the guide\'s words cover no other button', () => {
  const window = Common.dlgMgr.open(Window);
  const [other, target] = [60, 240].map((x) => window.addChild(new Button()).size(120, 40).pos(x, 240) as Button);
  const { hotSpotManager } = Common;
  hotSpotManager.gameInit();
  hotSpotManager.registerHotspot('melt', target, 'Luyện hóa');
  hotSpotManager.pointerToSpot('melt');
  // Once the window stands.
  pass(1000);
  const { __plate: words } = Game.guideSprite.children.find((view) => view instanceof GuideArrow)!;
  // The upper edge of the row in which both buttons stand. Words that end above it cover neither
  // of them.
  const foot = other.localToGlobal({ x: 0, y: 0 }).y;
  expect(words.y + words.height).toBeLessThan(foot);
  // Nothing is pointed at where the button has just been folded away.
  target.visible = false;
  pass(20);
  const pointer = words.parent!;
  // Noted before the button is shown again, as the arrow comes back with it.
  const folded = pointer.visible;
  target.visible = true;
  pass(20);
  expect([folded, pointer.visible]).toEqual([false, true]);
  hotSpotManager.pointerToSpot();
});

test.each([
  { where: 'left of the button', texts: [[-260, 0]], isTold: true },
  { where: 'all around it', texts: [[-260, 0], [-60, -90], [-60, 90], [140, 0]], isTold: false },
])('what is written $where stays readable: the guide\'s words find another place, or leave the telling to its arrow', ({ texts, isTold }) => {
  const window = Common.dlgMgr.open(Window);
  // Once the window stands.
  pass(1000);
  // The button's left top is to lie at 900, 500 on the stage, with the texts placed around it from
  // there.
  const corner = window.globalToLocal({ x: 900, y: 500 });
  const target = window.addChild(new Button()).size(120, 40).pos(corner.x, corner.y) as Button;
  const written = texts.map(([x, y]) => {
    const text = window.addChild(new Text('Lực chiến đạt 10.000 (8.200/10.000)'));
    return text.pos(corner.x + x, corner.y + y + 8);
  });
  const { hotSpotManager } = Common;
  hotSpotManager.gameInit();
  hotSpotManager.registerHotspot('reward', target, 'Nhận thưởng');
  hotSpotManager.pointerToSpot('reward');
  const { __plate: words } = Game.guideSprite.children.find((view) => view instanceof GuideArrow)!;
  // Words that are not shown cover nothing, whatever their rectangle says.
  const covered = written.filter((text) => words.visible && covers(screenRectangle(text, 1), words));
  const isSeen = words.visible;
  hotSpotManager.pointerToSpot();
  Common.dlgMgr.closeAll();
  // With a text on one side the words are shown elsewhere. With texts on all four sides they are
  // left out, and in neither case is a text covered.
  expect([isSeen, covered]).toEqual([isTold, []]);
});

test('no gained thing flies across a window, also when that opens a moment later, nor across the icons that another one holds, nor a dark screen', () => {
  Common.centerScreenIconManager = new CenterScreenIconManager();
  Object.assign(Game, { loginOK: true });
  Game.jsons.itemtype = { 5: { id: 5, name: 'Nhẫn', type: 1 } } as never;
  let arrive: (() => void) | undefined;
  // Plays the loading of an icon: at once, or kept in arrive until the test lets it come. isSlow
  // is declared further down, which is fine because it is read when the function is called.
  const whenIcon = (_id: number, _type: string, _ms: number, then: () => void): void => { if (isSlow) arrive = then; else then(); };
  Common.cacheMgr = { whenIcon, getIconTexture: () => null, clearIconTexture() {} } as never;
  let isSlow = false;
  const made = vi.spyOn(Common.centerScreenIconManager, 'creatNewCenterIcon3D');
  const flights = new ItemFlyProxy(1);
  for (let i = 0; i < 2; i++) flights.updateItem(5, 1);
  const icons = made.mock.results.map(({ value }) => value as Sprite);
  // Noted now, while the two are still flying, because the window destroys them.
  const before = icons.map(({ destroyed }) => destroyed);
  isSlow = true;
  flights.updateItem(5, 1);
  const window = Common.dlgMgr.open(Window);
  // The icon was asked for on a free screen and comes when the window is already open. So the
  // screen has to be looked at again on arrival.
  arrive!();
  isSlow = false;
  flights.updateItem(5, 1);
  // Takes the window out of the way, so that in the loop the mocked states alone can hold the
  // icons back.
  window.destroy();
  for (const covered of [vi.spyOn(Logics.mainScreenLogic, 'isCollectionOpen', 'get'), vi.spyOn(Logics.systemSetLogic, 'isHangUp', 'get')]) {
    covered.mockReturnValue(true);
    flights.updateItem(5, 1);
    covered.mockRestore();
  }
  Common.cacheMgr = undefined as never;
  // Six gains, two icons: the first two were made and then ended by the window, and the other four
  // made none.
  expect([before, icons.map(({ destroyed }) => destroyed), made.mock.calls.length]).toEqual([[false, false], [true, true], 2]);
});

test('the icon of a new skill comes all the way to its key', () => {
  const key = Game.uiSprite.addChild(new Sprite()).size(64, 64).pos(1000, 900);
  const icon = new CenterScreenIconManager().creatNewCenterIcon3D(
    600,
    new Sprite().size(64, 64),
    { flyType: 1, spot: { target: key }, force: { x: 0, y: 0 } },
    true,
  );
  let farthest = 0;
  // Looks every 50 ms and keeps the last height at which the icon still existed, since it is
  // destroyed on reaching the key.
  for (let ms = 0; ms < 2000; ms += 50) {
    pass(50);
    if (!icon.destroyed) farthest = icon.y;
  }
  // A picture before the end.
  expect([farthest > 600, icon.destroyed]).toEqual([true, true]);
  key.destroy();
});
