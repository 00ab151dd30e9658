/*
 * Opens and closes dialogs through the shared `popupManager` and `stage` and checks which hooks
 * run, in what order, and where the mask lies. `Logged` keeps the callbacks that end its effects,
 * so a test decides when an opening or closing is over, even twice or too late. The later tests
 * use plain dialogs and sprites to ask what a press reaches, with `frames.step` letting time pass.
 */
import { afterEach, expect, test } from 'vitest';
import { Dialog } from './Dialog';
import { Events } from './Events';
import { frames } from './frames';
import { popupManager } from './PopupManager';
import { Sprite } from './Sprite';
import { stage } from './Stage';

// Manager and stage outlive a test, so a dialog left open would turn up in the next test's
// `stage.children`.
afterEach(() => {
  for (const dialog of popupManager.dialogs) popupManager.close(dialog, undefined, true);
  stage.removeChildren(true);
});

class Logged extends Dialog<string> {
  log: string[] = [];
  ends: Array<() => void> = [];
  /**
   * One end is pushed for each effect begun, openings and closings alike: after `show`, `close`,
   * `show` the list holds the first opening at 0, its closing at 1 and the second opening at 2.
   */
  override popupEffect = (_dialog: Dialog, end: () => void): void => { this.ends.push(end); };
  /**
   * Must stand below `popupEffect`, because field initialisers run in order and this one would
   * otherwise copy the null of the base class.
   */
  override closeEffect = this.popupEffect;
  protected override onEnable(): void { super.onEnable(); this.log.push(`on ${this.data}`); }
  /**
   * Logs before the base method, which reports to the popup manager, so that 'off' comes ahead of
   * whatever that sets off.
   */
  protected override onDisable(): void { this.log.push('off'); super.onDisable(); }
  override onOpened(): void { this.log.push('opened'); }
  override onClosed(): void { this.log.push('closed'); }
  /**
   * `data` is set first because `onEnable` already reads it for the log.
   */
  show(data: string): this { this.data = data; this.popup(); return this; }
}

test('an effect that ends twice opens once, and a closed opening does not end', () => {
  const dialog = new Logged().show('a');
  dialog.ends[0]();
  dialog.ends[0]();
  expect(dialog.log).toEqual(['on a', 'opened']);
  dialog.close();
  // The closing effect still runs here: the dialog counts as closed although it stands on the
  // stage until `ends[1]`.
  expect(dialog.isPopup).toBe(false);
  expect(dialog.onStage).toBe(true);
  dialog.ends[1]();
  dialog.ends[1]();
  expect(dialog.log).toEqual(['on a', 'opened', 'off', 'closed']);

  dialog.show('b').close();
  // The late end of an opening that `close` has overtaken; it must not log 'opened'. `slice(4)`
  // below skips the entries of the first round.
  dialog.ends[2]();
  dialog.ends[3]();
  expect(dialog.log.slice(4)).toEqual(['on b', 'off', 'closed']);
});

test('opened again while closing, it fills itself anew and outlives the old end', () => {
  const dialog = new Logged();
  dialog.autoDestroyAtClosed = true;
  dialog.show('a').close();
  dialog.show('b');
  // Ends the closing of 'a', which `show('b')` has overtaken. If it still counted,
  // `autoDestroyAtClosed` would destroy the dialog now showing 'b'.
  dialog.ends[1]();
  dialog.ends[2]();
  expect(dialog.destroyed).toBe(false);
  expect(dialog.log).toEqual(['on a', 'off', 'on b', 'opened']);
  expect(dialog.isPopup).toBe(true);
  dialog.on(Events.hidden, dialog, () => dialog.log.push('hidden'));
  // Leaves without `close`, so the manager learns of it through `onDisable` and must still drop
  // the dialog from its list.
  dialog.removeSelf();
  expect([dialog.destroyed, dialog.log.at(-1)]).toEqual([true, 'hidden']);
  expect(popupManager.dialogs).toEqual([]);
});

test('the mask lies right below the topmost modal dialog and covers the page', () => {
  const low = new Dialog();
  const high = new Dialog();
  const open = new Dialog();
  // Not modal, so the mask stays below `high` although this dialog lies on top.
  open.isModal = false;
  for (const dialog of [low, high, open]) dialog.popup();
  expect(stage.children).toEqual([low, popupManager.mask, high, open]);
  high.close();
  expect(stage.children).toEqual([popupManager.mask, low, open]);
  // Opening a dialog that is already open brings it to the top, and the mask follows to right
  // below it.
  low.popup();
  expect(stage.children).toEqual([open, popupManager.mask, low]);
  const { width, height } = stage;
  stage.size(width + 300, height + 200);
  expect([popupManager.mask.width, popupManager.mask.height]).toEqual([width + 300, height + 200]);
  // Later tests share the stage, so its size is put back.
  stage.size(width, height);
  low.close();
  expect(stage.children).toEqual([open]);
});

test('the game turns dark as the window grows, and stays so from one window to the next', () => {
  const { mask } = popupManager;
  const grows = (scale: number): number => {
    dialog.scale = scale;
    frames.step(500);
    return mask.alpha;
  };
  frames.step(500);
  const dialog = new Logged();
  dialog.popupEffect = (_dialog, end) => { dialog.scale = 0; dialog.ends.push(end); };
  dialog.show('a');
  // The entries are evaluated from left to right, so the first is the mask before any growth.
  // After that its alpha follows the scale and stops at 1, even for 1.1.
  expect([mask.alpha, grows(0), grows(0.5), grows(1.1)]).toEqual([0, 0, 0.5, 1]);
  dialog.removeSelf();
  // No frame passes between the two windows, so the mask is still fully dark while the new one
  // starts at scale 0.
  dialog.show('b');
  expect([dialog.scaleX, mask.alpha]).toEqual([0, 1]);
  dialog.removeSelf();
});

test('for a moment what lies behind a closed dialog is not meant', () => {
  const dialog = new Dialog();
  dialog.size(200, 100).pos(50, 50);
  dialog.isPopupCenter = false;
  dialog.popup();
  dialog.close();
  // The dialog covered x from 50 to 250 and y from 50 to 150: the first point lies inside, the
  // second to the left of it.
  expect([popupManager.stoodAt(60, 60), popupManager.stoodAt(10, 60)]).toEqual([true, false]);
  frames.step(500);
  expect(popupManager.stoodAt(60, 60)).toBe(false);
});

test('what asks for presses is reached through the mask, all else behind it is not', () => {
  const [card, ground] = [new Sprite(), new Sprite()].map((node) => stage.addChild(node).size(100, 100));
  card.pos(300, 0);
  for (const node of [card, ground]) node.mouseEnabled = true;
  const { mask } = popupManager;
  mask.reaches.add(card);
  new Dialog().popup();
  expect([stage.hitTest(350, 50), stage.hitTest(50, 50)]).toEqual([card, mask]);
  // Buttons of a card take presses, its ground need not.
  const isReached = [true, false].map((takes) => {
    card.mouseEnabled = takes;
    return [card, ground].map((node) => popupManager.canReach(node));
  });
  expect(isReached).toEqual([[true, false], [true, false]]);
  // The mask is shared as well, and a card left in `reaches` would stay there for later tests.
  mask.reaches.delete(card);
});

test('of several that ask for presses each is reached where it stands, whatever the scale of their layer', () => {
  const layer = stage.addChild(new Sprite());
  layer.scale = 0.5;
  const cards = [0, 400].map((x) => layer.addChild(new Sprite()).size(100, 100).pos(x, 0));
  const { reaches } = popupManager.mask;
  for (const card of cards) {
    card.mouseEnabled = true;
    reaches.add(card);
  }
  new Dialog().popup();
  // At half scale the cards cover x from 0 to 50 and from 200 to 250 on the stage, so 25 and 225
  // are their middles. A hit on the mask would give -1.
  expect([25, 225].map((x) => cards.indexOf(stage.hitTest(x, 25)!))).toEqual([0, 1]);
  for (const card of cards) reaches.delete(card);
});
