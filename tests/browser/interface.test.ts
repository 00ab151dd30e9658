/*
 * Tests drive the interface parts in a real browser and compare what the nodes hold with what the
 * page shows or what their listeners heard. A single page serves the whole run: it is opened once,
 * and between tests only the stage is emptied, so globals, routes and listeners that a test leaves
 * there stay for the next ones. Functions given to `evaluate` cannot see the variables around them
 * here, so values go in as arguments and come back as plain data. Drawing happens when a test asks
 * for it, and several tests look at the page before and after that moment.
 */
import type { CDPSession, Page as BrowserPage } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { openSourcePage, PATIENCE_MS } from '../../tools/browser';
import type * as Parts from './interfaceParts';

// The interface on a page of its own, from the sources. Code in `evaluate` runs on that page.
declare const parts: typeof Parts;

let page: BrowserPage;
let close: () => Promise<void>;
/**
 * DevTools session of the same page, for input that is sent here as raw events: unfinished
 * compositions of an input method, and touches with their moves.
 */
let tools: CDPSession;

beforeAll(async () => {
  ({ page, close } = await openSourcePage('tests/browser/interfaceParts.ts', { width: 800, height: 600 }));
  tools = await page.context().newCDPSession(page);
});

// `close` is unset if the page could not be opened. The failure of `beforeAll` is then reported
// without a second one from here.
afterAll(() => close?.());

beforeEach(() => page.evaluate(() => parts.stage.removeChildren(true)));

// Goes through 36 combinations of weight, size and text, and gathers the misses, so that one run
// names every style that is off.
test('texts are drawn as wide as they were measured', async () => {
  const off = await page.evaluate(() => {
    const wrong: string[] = [];
    for (const weight of [400, 600, 700, 800]) {
      for (const size of [14, 17, 28]) {
        for (const text of ['Nguyễn Ẵ Ở Thuộc tính AVATAR', 'WAVE 1.284.600 63,4% first office', 'Đường Tăng – “Kiếm” Ỷ Thiên…']) {
          const node = parts.stage.addChild(new parts.Text(text));
          Object.assign(node, { weight, fontSize: size });
          // `drawnWidth` draws before it measures, so weight and size are on the page by then.
          // Half a pixel either way is let pass.
          const drawn = parts.drawnWidth(node);
          if (Math.abs(drawn - node.width) > 0.5) wrong.push(`${text} ${size}/${weight}: ${node.width} measured, ${drawn} drawn`);
        }
      }
    }
    return wrong;
  });
  expect(off).toEqual([]);
});

test('elements stand in the order of the tree, however it changes', async () => {
  const wrong = await page.evaluate(() => {
    // Some wait on the page while they are away.
    class Guest extends parts.Text { override get comesBack(): boolean { return true; } }
    // Every third number, from 0 on, becomes a `Guest`, so both kinds are mixed in the same boxes.
    const make = (i: number): InstanceType<typeof parts.Text> => new (i % 3 ? parts.Text : Guest)(String(i));
    const nodes = Array.from({ length: 30 }, (_, i) => make(i));
    const boxes = [parts.stage.addChild(new parts.Sprite()), parts.stage.addChild(new parts.Sprite())];
    let seed = 7;
    // The same seed gives the same changes in each run, so a failing round can be repeated. The
    // products stay below 2^53 and are therefore exact. The first call makes 7 * 48271 = 337897,
    // and 337897 % 4 = 1.
    const random = (below: number): number => (seed = (seed * 48271) % 2147483647) % below;
    for (let round = 0; round < 400; round++) {
      // One to four changes come before each drawing, since the loop also runs for step 0. The
      // renderer thus has to cope with several moves of one node between two pictures.
      for (let step = random(4); step >= 0; step--) {
        const which = random(nodes.length);
        const node = nodes[which];
        // 0, 1 and 2 remove, toggle or replace the node. The other four of seven values put it
        // into a box, from wherever it was: nowhere, the other box or another place in the same
        // one. The index goes up to 13 whatever the box holds, so `addChildAt` also gets indices
        // past the end.
        const change = random(7);
        if (change === 0) node.removeSelf();
        else if (change === 1) node.visible = !node.visible;
        else if (change === 2) {
          node.destroy();
          // The new node takes the number of the destroyed one. Texts stay unique, without which
          // two swapped elements could look alike.
          nodes[which] = make(which);
        }
        else boxes[random(2)].addChildAt(node, random(14));
      }
      parts.draw();
      const shown = boxes.map((box) => box.children.filter((child) => child.visible).map((child) => (child as InstanceType<typeof parts.Text>).text).join());
      const drawn = boxes.map((box) => parts.drawnTexts(box).join());
      // The bar between the boxes also reveals a node that was drawn in the wrong one. The first
      // difference ends the test, as later rounds would only carry it on.
      if (shown.join('|') !== drawn.join('|')) return `round ${round}: ${shown.join('|')} drawn as ${drawn.join('|')}`;
    }
    return '';
  });
  expect(wrong).toBe('');
});

test('what takes the place of another is seen in the same picture in which that one goes', async () => {
  const seen = await page.evaluate(() => {
    const cell = parts.stage.addChild(new parts.Sprite()).addChild(new parts.Sprite());
    cell.addChild(new parts.Text('Sói Xám'));
    parts.draw();
    // Taken before the cell is destroyed, while the cell still has a parent to ask.
    const list = cell.parent!;
    cell.destroy(true);
    list.addChild(new parts.Sprite()).addChild(new parts.Text('Cự Quy'));
    // `drawnTexts` does not draw. It reads the page as the last picture left it, where the old
    // text must still stand although its node is destroyed.
    const before = parts.drawnTexts(list);
    parts.draw();
    return [before, parts.drawnTexts(list)];
  });
  expect(seen).toEqual([['Sói Xám'], ['Cự Quy']]);
});

test('words have a ground while its picture is on its way, and as long as they are seen', async () => {
  let send!: () => void;
  // Holds back the answer for the picture until `send` is called, so the state in between can be
  // looked at for as long as needed.
  const sent = new Promise<void>((resolve) => { send = resolve; });
  const body = Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==', 'base64');
  await page.route('**/late.png', (route) => sent.then(() => route.fulfill({ contentType: 'image/png', body })));
  const grounds = () => page.evaluate(() => {
    parts.draw();
    return parts.grounds(parts.stage.children[0]);
  });
  await page.evaluate(() => {
    // The picture's size and ground are known before the file arrives. #102030 is what the page
    // reports as rgb(16, 32, 48).
    parts.pictures.know({ 'late.png': { w: 40, h: 40, slice: '10,10,10,10', ground: '#102030' } });
    const window = parts.stage.addChild(new parts.Sprite());
    // One image has the picture's own size, the other is five times as wide and high and needs the
    // slices.
    for (const size of [40, 200]) window.addChild(new parts.Image()).size(size, size).skin = 'late.png';
  });
  expect(await grounds()).toEqual(['rgb(16, 32, 48)', 'rgb(16, 32, 48)']);
  send();
  // Each try draws anew, because the arrived picture takes the place of the ground only with a
  // drawing. A transparent ground shows that the colour does not stay behind the picture.
  await expect.poll(grounds, { timeout: PATIENCE_MS }).toEqual(['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0)']);
  // It has closed, and is still seen until the next picture.
  const canvases = await page.evaluate(() => {
    // The first count comes after `destroy` and before the drawing. If `destroy` itself took the
    // canvas off the page, the difference would be 0 instead of 1.
    parts.stage.children[0].destroy(true);
    const before = document.querySelectorAll('canvas').length;
    parts.draw();
    return before - document.querySelectorAll('canvas').length;
  });
  expect(canvases).toBe(1);
});

test('Vietnamese is typed with an input method, and settled before the click that leaves the field', async () => {
  await page.evaluate(() => {
    const input = parts.stage.addChild(new parts.TextInput()).size(200, 40);
    const button = parts.stage.addChild(new parts.Sprite()).size(200, 40).pos(0, 100);
    const heard: string[] = [];
    Object.assign(globalThis, { heard });
    input.on('enter', null, () => heard.push('enter'));
    input.on('blur', null, () => heard.push(`blur ${input.text}`));
    button.on('click', null, () => heard.push(`click ${input.text}`));
  });
  await page.mouse.click(20, 20);
  // Who writes for minutes without touching anything else is not away.
  const isHeard = async (write: () => Promise<unknown>): Promise<boolean> => {
    // -1 is a mark below any time that is accepted afterwards: only if writing itself sets
    // `pressedAtMs` anew does the check succeed.
    await page.evaluate(() => { parts.stage.pressedAtMs = -1; });
    await write();
    return page.evaluate(() => parts.stage.pressedAtMs >= 0);
  };
  expect(await isHeard(() => page.keyboard.type('Nguy'))).toBe(true);
  expect(await isHeard(() => tools.send('Input.imeSetComposition', { text: 'ê', selectionStart: 1, selectionEnd: 1 }))).toBe(true);
  // Replaces the composition "ê" instead of adding to it: "Nguy" and "ễn" make "Nguyễn". It is
  // never confirmed here, so the click on the button has to settle it.
  await tools.send('Input.imeSetComposition', { text: 'ễn', selectionStart: 2, selectionEnd: 2 });
  await page.mouse.click(20, 120);
  // The order matters as much as the text: a click handler that reads the field must already find
  // the whole word. No "enter" may be heard either.
  expect(await page.evaluate('heard')).toEqual(['blur Nguyễn', 'click Nguyễn']);
});

test('above an on-screen keyboard each field can be seen, and the first press beside one counts', async () => {
  await page.evaluate(() => {
    const [name, price] = [450, 540].map((y) => parts.stage.addChild(new parts.TextInput()).size(200, 40).pos(0, y));
    const button = parts.stage.addChild(new parts.Sprite()).size(200, 40).pos(300, 450);
    const heard: string[] = [];
    Object.assign(globalThis, { heard, keyboard: 0 });
    name.on('blur', null, () => heard.push('blur'));
    price.on('blur', null, () => heard.push('blur'));
    button.on('click', null, () => heard.push('click'));
    // An own property hides the browser's getter and lets `keyboard` stand for the height that is
    // covered. It must be configurable, or the `delete` at the end could not bring the real one
    // back.
    Object.defineProperty(visualViewport, 'height', { configurable: true, get: () => 600 - (globalThis as unknown as { keyboard: number }).keyboard });
  });
  const fieldEnd = (): Promise<number> => page.evaluate(() => document.activeElement!.getBoundingClientRect().bottom);
  const tap = async (x: number, y: number): Promise<void> => {
    await tools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] });
    await tools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  };
  await tap(20, 560);
  await page.evaluate(() => {
    Object.assign(globalThis, { keyboard: 300 });
    // Changing the number alone tells nobody, so the event is sent by hand.
    visualViewport!.dispatchEvent(new Event('resize'));
  });
  // The keyboard stays for the one above.
  await tap(20, await fieldEnd() - 110);
  // Asked anew, since the page may have shifted for the other field. The tap before this aimed 110
  // above the end of the lower field: unshifted, 580 - 110 = 470, the middle of the upper one,
  // which reaches from 450 to 490.
  const end = await fieldEnd();
  // The button stands level with the upper field, so 20 above that field's end is the button's
  // middle. One blur comes from each field, and the click must follow from this same tap.
  await tap(320, end - 20);
  expect([end < 300, await page.evaluate('heard')]).toEqual([true, ['blur', 'blur', 'click']]);
  await page.evaluate('delete visualViewport.height');
});

test('a field that gets the keys while it is hidden takes them as it appears; who types before a window with one field writes there', async () => {
  await page.evaluate(() => {
    const line = parts.stage.addChild(new parts.Sprite());
    line.visible = false;
    const input = line.addChild(new parts.TextInput()).size(200, 40) as InstanceType<typeof parts.TextInput>;
    // Asked for while the parent is hidden. The wish has to last until the line appears 50 ms
    // later.
    input.focus = true;
    setTimeout(() => { line.visible = true; }, 50);
  });
  await expect.poll(() => page.evaluate(() => document.activeElement?.tagName), { timeout: PATIENCE_MS }).toBe('INPUT');
  await page.keyboard.type('Lan');
  const written = (): Promise<string> => page.evaluate(() => parts.TextInput.focused!.text);
  expect(await written()).toBe('Lan');
  await page.evaluate(() => {
    (parts.TextInput.focused as InstanceType<typeof parts.TextInput>).focus = false;
    const dialog = new parts.Dialog();
    dialog.size(400, 200);
    const [name, amount, notice] = [0, 60, 120].map(
      (y) => dialog.addChild(new parts.TextInput()).size(200, 40).pos(0, y) as InstanceType<typeof parts.TextInput>,
    );
    // Letters are dropped in a field of digits, so the "Mai" expected below cannot stand in this
    // one.
    amount.restrict = '0-9';
    name.restrict = 'A-Za-z';
    // Is only read for now.
    notice.mouseEnabled = false;
    dialog.popup();
  });
  // Nothing was clicked since the window opened: the first key has to find the field and must not
  // be lost on the way.
  await page.keyboard.type('Mai');
  expect(await written()).toBe('Mai');
  await page.evaluate(() => { for (const child of [...parts.stage.children]) child.destroy(); });
});

/**
 * Puts a digits-only field in the upper left corner and clicks into it, as a player would. The
 * click matters: it is what readies the old number to be replaced.
 */
async function enterNumberField(value: string): Promise<void> {
  await page.evaluate((text) => {
    const input = parts.stage.addChild(new parts.TextInput(text)).size(200, 40);
    (input as InstanceType<typeof parts.TextInput>).restrict = '0-9';
  }, value);
  await page.mouse.click(20, 20);
}

test('a number that is typed takes the place of the one that stood there', async () => {
  await enterNumberField('50');
  await page.keyboard.type('30');
  expect(await page.evaluate(() => parts.TextInput.focused!.text)).toBe('30');
});

test('a digits-only field drops what is typed in its middle and keeps the caret', async () => {
  await enterNumberField('1234');
  // Ends the state in which typing would replace the whole number. With the next key the caret
  // stands behind the 1.
  await page.keyboard.press('Home');
  await page.keyboard.press('ArrowRight');
  await page.keyboard.type('x9y');
  // "x" and "y" vanish and 9 goes in behind the 1: 19234 with the caret at 2. Writing the filtered
  // text back must not throw the caret to the end.
  expect(await page.evaluate(() => [parts.TextInput.focused!.text, (document.activeElement as HTMLInputElement).selectionStart])).toEqual(['19234', 2]);
});

test('a list scrolls by wheel and by finger, and a finger that scrolled does not choose', async () => {
  await page.evaluate(() => {
    const list = parts.stage.addChild(new parts.List<string>());
    Object.assign(globalThis, { list, chosen: [] });
    // The list hands each row its entry through `dataSource`. Rows are 40 high, so five of the
    // hundred fit into the list.
    list.itemRender = class extends parts.Text {
      set dataSource(text: string) { this.text = text; }
      constructor() {
        super();
        this.size(200, 40);
        this.mouseEnabled = true;
      }
    };
    list.repeatX = 1;
    list.vScrollBarSkin = '';
    list.size(200, 200);
    list.selectEnable = true;
    list.selectHandler = (index: number) => (globalThis as unknown as { chosen: number[] }).chosen.push(index);
    list.array = Array.from({ length: 100 }, (_, i) => `Dòng ${i}`);
  });
  const top = (): Promise<unknown> => page.evaluate('list.scrollBar.value');
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number): Promise<unknown> =>
    tools.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 50, y }] });
  await page.mouse.move(50, 100);
  await page.mouse.wheel(0, 100);
  await page.waitForFunction('list.scrollBar.value > 0');
  const wheeled = await top() as number;
  await touch('touchStart', 180);
  for (let y = 170; y >= 50; y -= 20) await touch('touchMove', y);
  await touch('touchEnd');
  // The finger moves 130 in all, from 180 to 50. Only 80 are demanded, which leaves room for the
  // way it takes until a press counts as scrolling.
  expect(await top()).toBeGreaterThan(wheeled + 80);
  expect(await page.evaluate('chosen')).toEqual([]);
  // The list must stand still at a known row before the tap. With row 10 on top, a touch at 50
  // falls into the second row, from 40 to 80, and chooses 11.
  await page.evaluate('list.scrollBar.stopScroll(); list.scrollTo(10)');
  await touch('touchStart', 50);
  await touch('touchEnd');
  expect(await page.evaluate('chosen')).toEqual([11]);
});

test('a step back closes what is open before it leaves the page, and again after the next touch', async () => {
  const before = page.url();
  const back = (): Promise<number> => page.evaluate(async () => {
    // Listens before it steps back, or the event could pass unheard.
    const moved = new Promise((done) => { addEventListener('popstate', done, { once: true }); });
    history.back();
    await moved;
    return (globalThis as unknown as { windows: number }).windows;
  });
  await page.evaluate(() => {
    const open = Object.assign(globalThis, { windows: 2 });
    // Says whether something was open, and counts down even if nothing was: 2, 1, 0, then -1. The
    // negative numbers prove that the handler was asked in vain too.
    parts.onBackStep(() => open.windows-- > 0);
  });
  await page.mouse.click(5, 5);
  // With the last one the page stands where it began: from there the browser leaves it.
  expect([await back(), await back(), await back()]).toEqual([1, 0, -1]);
  await page.waitForFunction('history.state === null');
  // After the third step the page is back at its first entry. Without this touch there would be no
  // step left to take inside the page.
  await page.mouse.click(5, 5);
  expect([await back(), page.url()]).toEqual([-2, before]);
});

test('pictures that nobody could have for a minute come all the same', async () => {
  const asked: Record<string, number> = { icon: 0, frame: 0 };
  const came = new Set<string>();
  await page.route('**/late/*', async (route) => {
    const [, name] = /late\/(\w+)/.exec(route.request().url())!;
    asked[name] += 1;
    // At 0, 3, 9, 21 and 45 seconds in vain.
    if (asked[name] <= 5) return route.abort();
    came.add(name);
    return route.fulfill({ contentType: 'image/svg+xml', body: '<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"/>' });
  });
  await page.evaluate(() => {
    const later = setTimeout;
    // Makes waits a hundred times shorter, 3 seconds becoming 30 ms. It calls the kept original,
    // as it would otherwise call itself. It stays in place as long as the page does, so tests
    // added below this one would run with short waits too.
    globalThis.setTimeout = ((call: () => void, ms = 0, ...values: []) => later(call, ms / 100, ...values)) as typeof setTimeout;
    // One picture is drawn as it is, the other with a size grid. Both have to be asked for again
    // after failing.
    for (const [skin, sizeGrid] of [['late/icon.png', ''], ['late/frame.png', '2,2,2,2']]) {
      parts.stage.addChild(Object.assign(new parts.Image(), { skin, sizeGrid })).size(40, 40);
    }
    parts.draw();
  });
  await expect.poll(() => [...came].sort(), { timeout: PATIENCE_MS }).toEqual(['frame', 'icon']);
});
