/*
 * Checks the settings pages and panels against the real settings logics, with screens set up by
 * testScreens. The panels are driven through their boxes, and the results are read from the logics
 * or from the boxes themselves.
 */
import { expect, test, vi } from 'vitest';
import type { CheckBox } from '#engine/CheckBox';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { hiding, picturePage, soundPage } from './switches';
import { HookSetPanel, SysHideView } from './ui';
import { EcoTipsView } from './ui/EcoTipsView';

/**
 * Sets the mark and sends the change by hand, since the panels act on the event.
 */
const tick = (box: CheckBox, isOn: boolean): void => {
  box.selected = isOn;
  box.event(Events.change, isOn);
};

// Each part starts half done, with one sound off or only the players hidden. The first press
// therefore completes the set, and the second takes all of it back.
test('one button hides or plays all that is left, and takes it back when nothing is', () => {
  testScreens();
  const { systemSetLogic } = Logics;
  const press = ({ isAll, setAll }: typeof soundPage): void => setAll(!isAll());
  systemSetLogic.soundEffManager(false);
  const heard = [0, 1].map(() => (press(soundPage), [systemSetLogic.needGameSound, systemSetLogic.needFightSound]));
  expect(heard).toEqual([[true, true], [false, false]]);
  systemSetLogic.hideManager(true);
  const hidden = [0, 1].map(() => (press(picturePage), [systemSetLogic.needHidePeople, systemSetLogic.needHideMonster]));
  expect(hidden).toEqual([[true, true], [false, false]]);
});

// The two waits make 601 seconds, just past the ten minutes. The lock counter is still 1 right
// after the press that wakes the client, and it is back at 0 when the next round looks.
test('the client rests once nobody has been there for ten minutes, until he presses something, be it a key', () => {
  vi.useFakeTimers();
  testScreens();
  let locks = 0;
  Object.assign(Common, { world: { pictureMs: 0 }, hotKeyMgr: { disableAll: () => { locks += 1; }, enableAll: () => { locks -= 1; } } });
  Common.moduleMgr.getScreen = ((_feature, _name, use) => use(EcoTipsView)) as typeof Common.moduleMgr.getScreen;
  Game.player.level = 150;
  const { systemSetLogic } = Logics;
  systemSetLogic.idle.start();
  const rests = (): unknown[] => [Common.world.pictureMs > 0, systemSetLogic.isHangUp, locks];
  for (const press of [Events.mouseDown, Events.keyDown]) {
    // Starts the idle time of this round from now.
    stage.pressedAtMs = frames.time;
    const seen = [599_000, 2000].map((ms) => (pass(ms, 500), rests()));
    stage.event(press, {});
    // The key that has woken him is no shortcut; the next one is.
    expect([...seen, rests()]).toEqual([[false, false, 0], [true, true, 1], [false, false, 1]]);
  }
  vi.useRealTimers();
});

// The places follow the order of hiding. The first tick sets others, skill effects, own guild,
// same server and pets, but neither monsters nor other guilds. Clearing the second box then
// changes the skill effects alone.
test('who hides all others hides what comes with them, and still sees monsters', () => {
  testScreens();
  const view = Game.uiSprite.addChild(new SysHideView());
  tick(view.__cb1, true);
  expect(hiding.map(({ get }) => get())).toEqual([1, 1, 0, 1, 1, 1, 0]);
  tick(view.__cb2, false);
  expect(hiding.map(({ get }) => get())).toEqual([1, 0, 0, 1, 1, 1, 0]);
});

// Without the card a tick on the whole screen is taken back. With it, that tick also turns on
// picking up nearby, and clearing the nearby box clears both.
test('who holds the card picks up from the whole screen, and who picks up nothing does not do that either', () => {
  testScreens();
  const { hookSet } = Logics.hookLogic;
  const card = vi.spyOn(Logics.vipCardLogic, 'mayPickAll', 'get');
  const { __cbAutoPick: near, __cbPickFull: all } = Game.uiSprite.addChild(new HookSetPanel());
  const seen = ([[near, false, false], [all, true, false], [all, true, true], [near, false, true]] as const).map(([box, isOn, hasCard]) => {
    card.mockReturnValue(hasCard);
    tick(box, isOn);
    return [hookSet.autoPickUpMask, hookSet.pickInFullScreen, near.selected, all.selected];
  });
  expect(seen).toEqual([[0, false, false, false], [0, false, false, false], [1, true, true, true], [0, false, false, false]]);
});

// Only the monster box may change, as only that setting was altered while the panel was away.
test('a panel that comes back shows what was set elsewhere meanwhile', () => {
  testScreens();
  const view = Game.uiSprite.addChild(new SysHideView());
  view.removeSelf();
  Logics.systemSetLogic.hideMonterManager(true);
  Game.uiSprite.addChild(view);
  expect([view.__cb2, view.__cb3].map(({ selected }) => selected)).toEqual([false, true]);
});
