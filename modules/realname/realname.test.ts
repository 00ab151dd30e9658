/*
 * Tests the two identity screens on a bare stage, without a server. The first test puts a large
 * sprite and a hot key beneath the cover and counts which presses still reach them. The second
 * replaces the calls of the player's `realName` logic and follows what the notice shows and what
 * the form hands over.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { pointer } from '#engine/pointer';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { RealNameKind } from '#game/player/RealName';
import { testScreens } from '#game/ui/testScreens';
import { RealNameView } from './ui/RealNameView';
import { RealNameView1 } from './ui/RealNameView1';

const KEY = 90;
afterAll(() => { vi.restoreAllMocks(); });

test('past the cover nobody presses anything, nor by a key, until it goes, however large the screen becomes; a notice covers nothing', () => {
  testScreens();
  const below = Game.uiSprite.addChild(new Sprite());
  below.size(2000, 2000);
  const pressed = vi.fn();
  below.on(Events.click, null, pressed);
  const keys = vi.fn();
  Common.hotKeyMgr.register(KEY, null, keys);
  // Returns how many clicks and key presses got through for this one press; the counters are
  // cleared first, so earlier presses do not add up.
  const press = (x = 5, y = 5): unknown[] => {
    pressed.mockClear();
    keys.mockClear();
    pointer.down(x, y);
    pointer.up(x, y);
    for (const type of [Events.keyDown, Events.keyUp]) stage.event(type, { keyCode: KEY });
    return [pressed.mock.calls.length, keys.mock.calls.length];
  };
  // `type` is set before the view joins the stage, because `onEnable` reads it to choose between
  // cover and notice.
  const show = (type: number): RealNameView1 => Game.uiTopSprite.addChild(Object.assign(new RealNameView1(), { type }));
  const seen = [press()];
  const cover = show(RealNameKind.cover);
  seen.push([...press(), cover.__btn.visible]);
  const { width, height } = stage;
  stage.size(width + 400, height + 300);
  // This point lies outside the old screen, 10 from the new edges, so only a cover that was
  // painted again on resize catches it.
  seen.push(press(width + 390, height + 290));
  stage.size(width, height);
  cover.destroy();
  const notice = show(RealNameKind.notice);
  // One click and one key get through again, which also shows that destroying the cover gave the
  // hot keys back.
  seen.push([...press(), notice.__btn.visible]);
  notice.destroy();
  expect(seen).toEqual([[1, 1], [0, 0, false], [0, 0], [1, 1, true]]);
});

test('the notice leads to the page first, then does what it says; the form sends what he has typed, without blanks round it', () => {
  testScreens({ itemtype: {} });
  const { realName } = Logics.playerLogic;
  const next = { text: 'Xác minh xong thì tải lại', label: 'Tải lại', press: vi.fn() };
  // The first click gets no next step and changes nothing, the second gets one and shows its text
  // and label, and the third presses it without opening the page again: two calls of `open`, one
  // of `press`.
  const open = vi.spyOn(realName, 'openChannelPage').mockReturnValueOnce(undefined).mockReturnValue(next);
  const notice = Game.uiTopSprite.addChild(Object.assign(new RealNameView1(), { type: RealNameKind.notice }));
  for (let i = 0; i < 3; i++) notice.__btn.event(Events.click);
  expect([open.mock.calls.length, notice.__btn.label, notice.__text.innerHTML, next.press.mock.calls.length]).toEqual([2, next.label, next.text, 1]);
  notice.destroy();
  const sent = vi.spyOn(realName, 'submit').mockResolvedValue();
  const form = Game.tipsSprite.addChild(new RealNameView());
  form.__inputName.text = ' Lê Thị Mai ';
  form.__inputNo.text = '012345678901 ';
  form.__btn.event(Events.click);
  // Only the blanks at the ends go; those between the words of the name stay.
  expect(sent.mock.calls).toEqual([['Lê Thị Mai', '012345678901']]);
  form.destroy();
});
