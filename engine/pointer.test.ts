/*
 * Drives the shared pointer with made-up presses, moves and times, without a page, and checks
 * which nodes on the shared stage hear of them. The tests mostly follow one path: nodes are put on
 * the stage, their listeners write into a log, presses are given in stage pixels, and the log is
 * compared as a whole, so its order counts too. Stage and pointer outlive a test, so what one
 * leaves behind has to be cleared before the next. Where time matters it is handed over with the
 * click or moved on by stepping the frames.
 */
import { afterEach, expect, test } from 'vitest';
import { Button } from './Button';
import { CheckBox } from './CheckBox';
import { Dialog } from './Dialog';
import { Events } from './Events';
import { frames } from './frames';
import { pictures } from './pictures';
import { pointer } from './pointer';
import { RichText } from './RichText';
import { Sprite } from './Sprite';
import { stage } from './Stage';
import { turnBySwipe } from './swipe';
import { TextInput } from './TextInput';

// The size has to be listed before a button is made: nothing fetches pictures here, and one of 0 x
// 0 could not be hit.
pictures.know({ 'a/btn.png': { w: 100, h: 90, states: 3 } });

/**
 * Id 0 is the mouse, any other a finger. Without atMs the pointer takes the real clock, so tests
 * about quick presses give their own times.
 */
function click(x: number, y: number, id = 0, atMs?: number): void {
  pointer.down(x, y, id);
  pointer.up(x, y, id, undefined, atMs);
}

afterEach(() => {
  pointer.leave();
  stage.offAll();
  stage.removeChildren(true);
  // What was pressed last is nobody's any more.
  click(1000, 700);
  // Letting go forgets a finger but not the mouse, so the click above has set up its touch anew.
  pointer.leave();
});

// The stage gets its listener while the click is still under way from the button, and must not
// hear that same click. The second one falls on the bare stage.
test('a press that opens a panel is not heard by the listener that closes it', () => {
  const log: string[] = [];
  const button = stage.addChild(new Button('a/btn.png'));
  button.on(Events.click, null, () => {
    log.push('open');
    stage.on(Events.click, null, () => log.push('close'));
  });
  click(5, 5);
  expect(log).toEqual(['open']);
  click(500, 500);
  expect(log).toEqual(['open', 'close']);
});

test('over and out come in pairs, once for a panel with children, also when it goes away under the pointer', () => {
  const log: string[] = [];
  const panel = stage.addChild(new Sprite()).size(200, 200);
  const button = panel.addChild(new Button('a/btn.png'));
  panel.on(Events.mouseOver, null, () => log.push('over'));
  panel.on(Events.mouseOut, null, () => log.push('out'));
  pointer.move(150, 150);
  pointer.move(5, 5);
  expect([button.state, log]).toEqual([1, ['over']]);
  panel.visible = false;
  // No move follows the hiding: the pointer itself looks again once LOOK_MS, 50, has gone by, and
  // finds the panel and its button gone.
  frames.step(100);
  expect([button.state, log]).toEqual([0, ['over', 'out']]);
});

// The clicks are 100 ms apart, well below DOUBLE_CLICK_MS. The first two stay clicks; once the
// stage, above the button, listens for double clicks, the third becomes one instead of a click.
test('quick clicks all count, unless somebody waits for a double click', () => {
  const log: string[] = [];
  const button = stage.addChild(new Button('a/btn.png'));
  button.on(Events.click, null, () => log.push('click'));
  click(5, 5, 0, 1000);
  click(5, 5, 0, 1100);
  stage.on(Events.doubleClick, null, () => log.push('double'));
  click(5, 5, 0, 1200);
  expect(log).toEqual(['click', 'click', 'double']);
});

test.each([
  { closes: 'at once', effect: null },
  { closes: 'while it still flies away', effect: () => {} },
])('presses that go on where the first has closed a window reach neither what lay behind it nor the window: it closes $closes', ({ effect }) => {
  const log: string[] = [];
  stage.addChild(new Button('a/btn.png')).on(Events.click, null, () => log.push('behind'));
  const dialog = new Dialog();
  dialog.isPopupCenter = false;
  dialog.closeEffect = effect;
  dialog.size(100, 90).addChild(new Button('a/btn.png')).on(Events.click, null, () => {
    log.push('buy');
    dialog.close();
  });
  dialog.popup();
  // Each swallowed press prolongs the run: the one at 1800 is 800 ms after the first, but only 350
  // after the last, which is below RUN_MS, 500.
  for (const atMs of [1000, 1100, 1450, 1800]) click(5, 5, 0, atMs);
  expect(log).toEqual(['buy']);
  dialog.removeSelf();
  // Only 100 ms later, yet 57 pixels from the first press. Beyond RESTS, 8, a press is a new one,
  // so the button behind hears it.
  click(60, 20, 0, 1900);
  expect(log).toEqual(['buy', 'behind']);
  frames.step(500);
});

test('quick presses in one place close one window after the other', () => {
  const dialogs = [new Dialog(), new Dialog()];
  for (const dialog of dialogs) {
    dialog.isPopupCenter = false;
    const button = dialog.size(100, 90).addChild(new Button('a/btn.png'));
    // Without this the second press, 200 ms after the first, would be taken for one more on the
    // closed window and swallowed.
    button.closesWindow = true;
    button.on(Events.click, null, () => dialog.close());
    dialog.popup();
  }
  click(5, 5, 0, 3000);
  click(5, 5, 0, 3200);
  expect(dialogs.map(({ isPopup }) => isPopup)).toEqual([false, false]);
  frames.step(500);
});

test('a press counts for the button on which it began, whatever comes over it or moves it meanwhile', () => {
  const log: string[] = [];
  const button = stage.addChild(new Button('a/btn.png'));
  button.on(Events.click, null, () => log.push('button'));
  const cover = new Sprite().size(500, 500);
  cover.on(Events.click, null, () => log.push('cover'));
  // The pointer stays where it went down unless told otherwise; what happens in between concerns
  // the nodes.
  const press = (meanwhile: () => unknown, to = 5): void => {
    pointer.down(5, 5);
    meanwhile();
    pointer.up(to, 5);
  };
  press(() => stage.addChild(cover));
  cover.removeSelf();
  // The way is measured from where the pointer went down, not from the button, so a button that
  // jumps away still gets its click.
  press(() => button.pos(300, 300));
  button.pos(0, 0);
  expect(log).toEqual(['button', 'button']);
  // Slid off, greyed out or gone, it is not meant any more.
  press(() => undefined, 200);
  press(() => { button.disabled = true; });
  button.disabled = false;
  press(() => { button.visible = false; });
  button.visible = true;
  // Still visible and enabled, but no longer on the stage, which is asked first.
  press(() => button.removeSelf());
  expect(log).toHaveLength(2);
});

test('two fingers press on their own', () => {
  const log: string[] = [];
  const left = stage.addChild(new Button('a/btn.png'));
  const right = stage.addChild(new Button('a/btn.png')).pos(200, 0);
  left.on(Events.click, null, () => log.push('left'));
  right.on(Events.click, null, () => log.push('right'));
  pointer.down(5, 5, 1);
  click(205, 5, 2);
  // The second finger's touch ends with its click, so the right button is back at 0 while the left
  // one is still held.
  expect([left.state, right.state]).toEqual([2, 0]);
  pointer.up(5, 5, 1);
  expect(log).toEqual(['right', 'left']);
});

test('a field is settled before the button that reads it is clicked', () => {
  const log: string[] = [];
  const input = stage.addChild(new TextInput()).size(100, 30).pos(0, 100) as TextInput;
  input.restrict = '0-9';
  // The letters are refused, so 1234 is typed and cut to 99. The button reads it at mouseDown
  // already, and the field loses its focus just before that.
  input.on(Events.blur, null, () => { input.text = Math.min(99, Number(input.text)); });
  stage.addChild(new Button('a/btn.png')).on(Events.mouseDown, null, () => log.push(input.text));
  click(5, 105);
  expect(input.focus).toBe(true);
  input.typed('1b2a34');
  click(5, 5);
  expect(log).toEqual(['99']);
});

test('a tick by the player is told, one by code is not', () => {
  const log: unknown[] = [];
  const box = stage.addChild(new CheckBox('a/btn.png'));
  box.on(Events.change, null, (ticked: boolean) => log.push(ticked));
  // Were this told as well, the log would begin with true.
  box.selected = true;
  click(5, 5);
  expect([box.selected, log]).toEqual([false, [false]]);
});

test('a link is pressed where it stands, and through a text that lets the pointer through', () => {
  const log: unknown[] = [];
  const text = stage.addChild(new RichText());
  text.innerHTML = 'Bấm <a href=\'event:shop|3\'>vào đây</a> nhé';
  text.mouseThrough = true;
  text.on(Events.link, null, (link: string) => log.push(link));
  click(5, 10);
  click(60, 10);
  expect(log).toEqual(['event:shop|3']);
});

test.each([60, 30])('a finger on a line %i high means the line or a button on it, not the tab above', (height) => {
  const log: string[] = [];
  const named = (name: string, node: Sprite): Sprite => node.on(Events.click, null, () => log.push(name));
  named('tab', stage.addChild(new Button('a/btn.png')).size(120, 30).pos(0, 100));
  const line = named('line', stage.addChild(new Sprite()).size(300, height).pos(0, 130));
  named('button', line.addChild(new Button('a/btn.png')).size(20, 20).pos(270, 5));
  // The first point is 17 pixels from the tab's middle, within a finger's reach of 20, but the
  // line under it keeps the finger to itself. The second is 18 from the small button's middle and
  // finds it; its click then passes up to the line, hence the last entry.
  for (const [x, y] of [[60, 132], [262, 145]] as const) click(x, y, 1);
  expect(log).toEqual(['line', 'button', 'line']);
});

test('a finger hits small buttons from beside them, the nearest of two; the mouse does not', () => {
  const log: string[] = [];
  [['left', 100], ['right', 140]].forEach(([name, x]) => {
    const button = stage.addChild(new Button('a/btn.png'));
    button.size(20, 20).pos(Number(x), 100);
    button.on(Events.click, null, () => log.push(String(name)));
  });
  // The middles are at 110, 110 and 150, 110. The first two points are 19 from the left one, the
  // third 19 from the right one, and the last two are 21 from the nearest: out of reach. None lies
  // on a button, so the mouse hits nothing.
  const points = [[110, 129], [129, 110], [131, 110], [110, 131], [171, 110]] as const;
  for (const [x, y] of points) click(x, y, 1);
  for (const [x, y] of points) click(x, y);
  expect(log).toEqual(['left', 'left', 'right']);
  // A finger that drags the world passes them.
  pointer.down(300, 300, 1);
  // A press here would have meant the left button, but this finger went down on the bare stage.
  pointer.move(110, 129, 1);
  expect(stage.children.some((button) => pointer.isOver(button))).toBe(false);
  pointer.leave(1);
});

test.each([
  { name: 'to the left: the next page', to: [240, 110], turned: ['next'] },
  { name: 'to the right: the one before', to: [360, 90], turned: ['back'] },
  { name: 'downward: none', to: [260, 200], turned: ['cell'] },
  { name: 'only a little: what it pressed', to: [290, 100], turned: ['cell'] },
  { name: 'that is a mouse: none', to: [200, 100], id: 0, turned: ['cell'] },
])('a finger drawn over pages, $name', ({ to: [x, y], id = 1, turned }) => {
  // The page buttons stand at 600, outside the area drawn over, so only the swipe can click them.
  // A turned page must also leave the cell without a click.
  const log: string[] = [];
  const named = <Node extends Sprite>(name: string, node: Node): Node => node.on(Events.click, null, () => log.push(name));
  const over = stage.addChild(new Sprite()).size(400, 300);
  named('cell', over.addChild(new Button('a/btn.png')).size(400, 300));
  const [back, next] = ['back', 'next'].map((name) => named(name, stage.addChild(new Button('a/btn.png')).pos(600, 0)));
  const end = turnBySwipe(over, back, next);
  pointer.down(300, 100, id);
  // The stroke comes in two halves, as a real one comes in parts: to 240, 110 it passes 270, 105.
  // The short one of 10 pixels exceeds RESTS, but ends on the cell it pressed and so still clicks
  // it.
  for (const part of [0.5, 1]) pointer.move(300 + part * (x - 300), 100 + part * (y - 100), id);
  pointer.up(x, y, id);
  end();
  expect(log).toEqual(turned);
});
