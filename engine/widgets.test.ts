/*
 * Checks how a scrolling panel, a button and the setting store behave through their public
 * members. The panel tests share one panel, built afresh on the stage before each test and removed
 * after it; they let time pass by stepping `frames` and play the user's part through `pointer`.
 * The other two tests set up what they need by themselves.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { Button } from './Button';
import { frames } from './frames';
import { pointer } from './pointer';
import { ScrollPanel } from './ScrollPanel';
import { Sprite } from './Sprite';
import { stage } from './Stage';
import { storage } from './storage';

describe('a panel that scrolls', () => {
  let panel: ScrollPanel;
  let group: Sprite;
  const pass = (count: number): void => { for (let i = 0; i < count; i++) frames.step(16); };
  const scrolled = (): number => panel.vScrollBar!.value;

  beforeEach(() => {
    panel = stage.addChild(new ScrollPanel()).size(100, 100);
    panel.vScrollBarSkin = '';
    panel.mouseEnabled = true;
    group = panel.addChild(new Sprite());
    group.addChild(new Sprite()).size(50, 5000);
    pass(1);
  });
  afterEach(() => stage.removeChildren(true));

  test('has room for what grows deep inside it, and takes room back', () => {
    // 5000 of content less the 100 that the panel shows leaves 4900 to scroll.
    expect(panel.vScrollBar!.max).toBe(4900);
    // It begins where the first child ends, so the content now reaches 5300 and the range 5200. It
    // joins the group and not the panel, which has to notice growth two levels down.
    const more = group.addChild(new Sprite()).pos(0, 5000).size(50, 300);
    pass(1);
    expect(panel.vScrollBar!.max).toBe(5200);
    more.visible = false;
    pass(1);
    expect(panel.vScrollBar!.max).toBe(4900);
  });

  test.each([
    { finger: 'rests before it is lifted', restFrames: 30, glides: false },
    { finger: 'is lifted while it moves', restFrames: 0, glides: true },
  ])('stays or glides on when the finger $finger', ({ restFrames, glides }) => {
    pointer.down(50, 90, 5);
    for (let y = 80; y >= 20; y -= 20) {
      pass(1);
      pointer.move(50, y, 5);
    }
    pass(restFrames);
    // Read after the drag and before the lift, so that only movement in the ten frames after the
    // lift counts as gliding.
    const before = scrolled();
    pointer.up(50, 20, 5);
    pass(10);
    expect(scrolled() > before).toBe(glides);
  });

  test('follows a touchpad as far as the fingers go', () => {
    // 25 turns of 4 make 100 together, which must come to one `wheelStep`; small shares may round,
    // hence the comparison by closeness.
    for (let i = 0; i < 25; i++) pointer.wheel(50, 50, 4);
    expect(scrolled()).toBeCloseTo(panel.vScrollBar!.wheelStep);
  });
});

test('a button that works again is as grey and as deaf as it was before', () => {
  const button = new Button();
  button.gray = true;
  button.mouseEnabled = false;
  button.disabled = true;
  button.disabled = false;
  expect([button.looksGray, button.mouseEnabled]).toEqual([true, false]);
  // The keys are assigned in this order, so the button's own settings change first and `disabled`
  // must then override them.
  Object.assign(button, { gray: false, mouseEnabled: true, disabled: true });
  expect([button.looksGray, button.mouseEnabled]).toEqual([true, false]);
});

test('a setting that a full page cannot keep counts until the page is closed', () => {
  const kept = new Map([['sound', 'on']]);
  let isFull = true;
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem(key: string, value: string) {
      if (isFull) throw new Error('full');
      kept.set(key, value);
    },
  });
  storage.set('sound', 'off');
  expect([storage.get('sound'), kept.get('sound')]).toEqual(['off', 'on']);
  isFull = false;
  storage.set('sound', 'low');
  expect([storage.get('sound'), kept.get('sound')]).toEqual(['low', 'low']);
  vi.unstubAllGlobals();
});
