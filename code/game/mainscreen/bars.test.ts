/*
 * Checks the pictures for life and realm, the keys of the skill slots, and the text and movement
 * of the experience bar. Each test starts with a fresh level table. The bar's tests hand ExpBar
 * plain objects instead of views, change the player through gain, and move time on with
 * frames.step.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { HotkeyManager } from '#game/managers/HotkeyManager';
import { ExpBar, type ExpBarOptions } from './ExpBar';
import { expProgress } from './expProgress';
import { HotKeyBinder } from './HotKeyBinder';
import { lifePicture } from './lifePicture';
import { realmRingEnd } from './realmRing';

// Level 5 has no row, which makes it the top level for expProgress.
beforeEach(() => void testGame({ levupexp: { 1: { id: 1, exp: 1000 }, 2: { id: 2, exp: 2000 }, 3: { id: 3, exp: 4000 }, 4: { id: 4, exp: 1_000_000 } } }));

test('life and realm choose their pictures', () => {
  // No life at all has a picture of its own, the least bit already shows the next, and life above
  // the maximum stays at the last.
  expect([0, 1, 20, 95, 96, 300].map((life) => lifePicture(life, 100).match(/\d/)?.[0])).toEqual(['0', '1', '1', '6', '7', '7']);
  // A realm's three levels, each before and after its task.
  expect([4, 5, 6].map((level) => [realmRingEnd(level, false), realmRingEnd(level, true)])).toEqual([[270, 30], [30, 150], [150, 269.9]]);
});

test('each slot casts by its key, and leaves it to others when it is empty', () => {
  const cast: number[] = [];
  Logics.battleLogic.playSkill = (skill: number) => void cast.push(skill);
  const binder = new HotKeyBinder();
  Common.hotKeyMgr = new HotkeyManager();
  // A key's place in this string is its slot; the fifth is the space bar. For these characters the
  // character code equals the key code.
  const keys = [...'QWET DF1234567'];
  const pressAll = (): number[] => {
    cast.length = 0;
    for (const key of keys) for (const type of [Events.keyDown, Events.keyUp]) stage.event(type, { type, keyCode: key.charCodeAt(0) });
    return [...cast];
  };
  keys.forEach((_, slot) => binder.bind(slot, 101 + slot));
  const all = pressAll();
  // Even slots get 0, which means empty, and odd ones skill 1, so seven of the fourteen keys cast.
  keys.forEach((_, slot) => binder.bind(slot, slot % 2));
  expect([all, pressAll()]).toEqual([keys.map((_, slot) => 101 + slot), [1, 1, 1, 1, 1, 1, 1]]);
});

test.each([
  { level: 3, exp: 999, text: '999/4.000', share: 999 / 4000 },
  { level: 4, exp: 1242, text: '1.242/100 vạn', share: 0.001242 },
  { level: 4, exp: 999_999, text: '99,9 vạn/100 vạn', share: 0.999999 },
  { level: 5, exp: 1200, text: '1.200/1.200', share: 1 },
  { level: 5, exp: 0, text: '', share: 1 },
])('experience $exp at level $level', ({ level, exp, text, share }) => {
  expect(expProgress(level, exp)).toMatchObject({ text, share });
});

describe('the experience bar', () => {
  const bar = { value: 0 };
  const text = { text: '' };

  function gain(amount: number, level: number, exp: number): void {
    const { player } = Game;
    // The old state is taken before the new values are set; afterwards the level and experience
    // before the gain would be lost.
    player.oldPlayer.update(player);
    Object.assign(player, { level, exp });
    shown.add(amount);
  }
  let shown: ExpBar;
  function start(options?: ExpBarOptions): void {
    Object.assign(Game.player, { level: 1, exp: 0 });
    shown = new ExpBar(bar, text, options);
    shown.draw();
  }

  test('runs from gain to gain, faster while more wait; the text is ahead', () => {
    start({ hurries: true });
    gain(500, 1, 500);
    gain(100, 1, 600);
    gain(100, 1, 700);
    expect([text.text, bar.value]).toEqual(['700/1.000', 0]);
    // A whole level takes 2000 ms, so half a level takes 1000, and 500 ms bring the bar to 0.25.
    frames.step(500);
    expect(bar.value).toBeCloseTo(0.25);
    frames.step(500);
    // 200 ms for a tenth of the level, halved by the two that wait.
    frames.step(50);
    expect(bar.value).toBeCloseTo(0.55);
    frames.step(50);
    frames.step(100);
    // Nothing waits behind the last gain, so its tenth takes the full 200 ms.
    expect(bar.value).toBeCloseTo(0.65);
    frames.step(100);
    expect([shown.isPlaying, bar.value]).toEqual([false, 0.7]);
  });

  test('fills up and begins the new level, also over two levels', () => {
    start();
    // 1000 and 2000 complete two levels, and 2000 of 4000 remain. The bar fills only once for
    // both, then runs to 0.5.
    gain(5000, 3, 2000);
    frames.step(2000);
    expect([shown.isPlaying, bar.value]).toEqual([true, 0]);
    frames.step(500);
    expect(bar.value).toBeCloseTo(0.25);
    frames.step(500);
    expect([shown.isPlaying, bar.value]).toEqual([false, 0.5]);
  });

  test('stands still at the top level and goes on with the next gain after being stopped', () => {
    start();
    gain(1e7, 5, 7);
    expect([shown.isPlaying, bar.value, text.text]).toEqual([false, 1, '7/7']);
    start();
    gain(500, 1, 500);
    shown.stop();
    gain(100, 1, 600);
    frames.step(200);
    // The stopped gain counts as done: the next one runs from 0.5 and needs 200 ms for its tenth.
    expect(bar.value).toBe(0.6);
  });
});
