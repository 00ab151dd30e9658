/*
 * Runs the settings, the life watch, the stored client texts and the confirm lists against a fake
 * clock, and compares the commands gathered in asked with what should have been sent. Before each
 * test the story logic is replaced by a stub that notes its calls in world, and a login is played.
 * Steps within a test build on each other, so their order matters.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { CoreEvent } from '#core/CoreEvent';
import { PerformanceParam } from '#core/PerformanceParam';
import { Image } from '#engine/Image';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { asked } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemPosition } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { ActionAnswer } from '#game/net/ActionAnswer';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { setLogic } from '#game/net/testClient';
import { testScreens } from '#game/ui/testScreens';
import { TimeUtils } from '#game/utils/TimeUtils';
import { WorldEvent } from '#game/WorldEvent';

/**
 * Field order as saveSetting joins it: music, fight sound, quality, shadow, the seven hide flags
 * in the order of hiders, whisper level, friends switch.
 */
const DEFAULT = '1-1-0-1-0-0-0-0-0-0-0-50-0';
const { LowQulity, NormalQulity } = PerformanceParam;
const POTION = 960000601;
let world: Record<string, boolean>;

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2026-05-06T10:00:00Z') });
  testScreens();
  world = {};
  // Only hideManager gets a second argument, the player's own choice; for the others it falls back
  // to the first.
  const note = (name: string) => (hide: boolean, friendsToo = hide): void => void Object.assign(world, { [name]: hide, [`${name}, friends too`]: friendsToo });
  setLogic(
    'storyLogic',
    Object.fromEntries(
      ['hideManager', 'hideMonterManager', 'hideSameXianmeng', 'hideCountery', 'hideOtherPet', 'hideOtherXianmeng'].map((name) => [name, note(name)]),
    ),
  );
  // Getters over Date.now let server time follow the fake clock, and configurable lets a later
  // test put another time zone in place.
  for (const [name, get] of [
    ['serverTime', () => Date.now()],
    ['serverTimeZone', () => 0],
  ] as const)
    Object.defineProperty(Common.timMgr, name, { get, configurable: true });
  // Login registers the listener for quality changes; until then onQuality ignores them.
  Logics.systemSetLogic.execute(WorldEvent.loginOk, []);
});
afterEach(() => void vi.useRealTimers());

const saved = (): unknown[] => asked.filter(([name, type]) => name === 'saveClientText' && type === 1).map(([, , text]) => text);

test('a choice works at once, is saved once, and is the same in another browser', () => {
  const { systemSetLogic } = Logics;
  systemSetLogic.hideManager(true);
  // Gives the same text as lastSaved, so nothing is sent: three calls, two saves.
  systemSetLogic.hideManager(true);
  systemSetLogic.hideManager(false);
  expect([saved(), world.hideManager]).toEqual([['1-1-0-1-0-1-0-0-0-0-0-50-0', DEFAULT], false]);
  systemSetLogic.updateSystemSetting('0-1-2-0-1-1-1-0-0-0-0-60-1');
  const { needGameSound, viewQuality, needShowShadow, needHideSkillEff, needHideOtherPet, showFriendsLev, showFriendsMess } = systemSetLogic;
  expect([needGameSound, viewQuality, needShowShadow, needHideSkillEff, needHideOtherPet, showFriendsLev, showFriendsMess]).toEqual([
    false,
    2,
    false,
    true,
    false,
    60,
    true,
  ]);
  // Reading a stored text applies each value with save off, so the count stays at two.
  expect([world.hideManager, world.hideMonterManager, saved().length]).toEqual([true, true, 2]);
});

// Unreadable pieces leave their setting alone. In the last row quality 7 lies outside 1 to 3 and
// stays 0, and a level that is no number becomes 50, while the switch behind it is still read.
test.each([
  ['', DEFAULT],
  ['abc-x--?-', DEFAULT],
  ['0-0', '0-0-0-1-0-0-0-0-0-0-0-50-0'],
  ['1-1-7-1-0-0-0-0-0-0-0-nhiều-1', '1-1-0-1-0-0-0-0-0-0-0-50-1'],
])('of a stored text "%s" only what makes sense counts, and nothing is written back', (text, now) => {
  Logics.systemSetLogic.updateSystemSetting(text);
  expect(saved()).toEqual([]);
  Logics.systemSetLogic.saveSetting();
  expect(saved()).toEqual([now]);
});

test('a slow device hides all but whom one fights and what he asks for; when it runs well again everything is as he had chosen', () => {
  const { systemSetLogic } = Logics;
  const quality = (value: number): void => void Common.evtMgr.dispatch(CoreEvent.gamequality, value);
  const hidden = (): boolean[] => [systemSetLogic.needHidePeople, systemSetLogic.needHideSkillEff, systemSetLogic.needHideMonster];
  quality(LowQulity);
  expect([hidden(), systemSetLogic.leftOut]).toEqual([[true, true, false], expect.stringContaining('người lạ')]);
  // The slowness alone hides people here, so the second argument, what the player chose, is false.
  expect([world.hideManager, world['hideManager, friends too']]).toEqual([true, false]);
  quality(NormalQulity);
  systemSetLogic.hideMonterManager(true);
  quality(LowQulity);
  expect([hidden(), world.hideManager]).toEqual([[true, true, true], true]);
  // Showing people also takes them out of the spared set. The next low report is no change of
  // state, so onQuality returns early and does not hide them again.
  systemSetLogic.hideManager(false);
  quality(LowQulity);
  expect(hidden()).toEqual([false, true, true]);
  quality(NormalQulity);
  expect([hidden(), world.hideOtherPet, saved().at(-1)]).toEqual([[false, false, true], false, '1-1-0-1-0-0-1-0-0-0-0-50-0']);
});

test('life that runs out reddens the screen; below 80 % a potion is drunk, and the next one when that has rested, also after a refusal', () => {
  const { systemSetLogic, itemLogic, commonLogic } = Logics;
  // With 1000 as the maximum, red begins below 150, the notice about missing potions below 400 and
  // refilling below 800.
  Object.defineProperty(commonLogic, 'playerMaxLife', { value: 1000 });
  const heard = vi.spyOn(Common.soundMgr, 'playSound').mockImplementation(() => {});
  const isRed = (): boolean => Game.dlgSprite.children.some((child) => child instanceof Image && child.skin.includes('blood'));
  const refills = (): number => asked.filter(([name]) => name === 'queryBankRelife').length;
  const live = (life: number): void => {
    Game.player.serverlife = life;
    systemSetLogic.onSelfCurLifeChange();
  };
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(() => {});
  vi.spyOn(Logics.autoFightLogic, 'autoFighting', 'get').mockReturnValue(true);
  live(140);
  live(130);
  expect(told).toHaveBeenCalledTimes(1);
  expect([isRed(), heard.mock.calls, refills()]).toEqual([true, [['heartbeat']], 0]);
  // Exactly 0.15 is no longer in danger, since the comparison is strict.
  live(150);
  expect(isRed()).toBe(false);
  // Without a potion in the pack canRefill refuses, which is why no refill was asked for so far.
  itemLogic.itemPack.put(Object.assign(Item.fromTypeId(POTION), { id: 1, amount: 5, position: ItemPosition.ITEMPOSITION_NORMALPACK }));
  live(800);
  live(790);
  // The question asked at 790 is still unanswered, so this one sends nothing.
  live(780);
  expect(refills()).toBe(1);
  // Taken at this very second, with 10 seconds of rest: potion and refill are both due 10,000 ms
  // from now.
  systemSetLogic.onBloodCD(Object.assign(new ActionAnswer(), { param1: 20260506100000, param2: 10 }));
  live(700);
  expect([refills(), systemSetLogic.getBloodCD() - Date.now()]).toEqual([1, 10_000]);
  vi.setSystemTime(Date.now() + 10_000);
  live(600);
  expect(refills()).toBe(2);
  // An answer without a rest time counts as a refusal and blocks asking for REFUSED_MS, not for
  // POTION_MS.
  systemSetLogic.onBloodCD(new ActionAnswer());
  expect(refills()).toBe(2);
  // It came too early: he must not go without one for as long as a potion works.
  vi.setSystemTime(Date.now() + 1000);
  live(500);
  expect(refills()).toBe(3);
});

test('questions are asked again after five, also when he was away then', () => {
  const { confirmLogic } = Logics;
  // In minutes, matching the +07:00 below. The clock then reads 17:00 on the 6th, so day is the
  // number of that date.
  Object.defineProperty(Common.timMgr, 'serverTimeZone', { value: 7 * 60 });
  const day = Math.floor(TimeUtils.getBetweenDays(Date.now(), 0));
  const comes = (list: string, from: number): string[] => {
    confirmLogic.updateStr(list);
    confirmLogic.updateDay(String(from));
    return confirmLogic.confirmArr;
  };
  // A list from the same day survives; one from the day before is emptied, and the emptied list is
  // saved.
  expect([comes('13000-', day), comes('13000-', day - 1), asked.at(-1)]).toEqual([['13000'], [], ['saveClientText', 5, '']]);
  const daysAt = (...hours: string[]): unknown[] => hours.map((hour) => {
    vi.setSystemTime(new Date(`2026-05-${hour}+07:00`));
    confirmLogic.updateDay('');
    return Number(asked.at(-1)![2]) - day;
  });
  // The day turns at 05:00, not at midnight: 04:59 on the 7th still belongs to the 6th.
  expect(daysAt('06T04:59', '06T05:00', '06T23:30', '07T04:59', '07T05:00')).toEqual([-1, 0, 0, 0, 1]);
});

test('a text that was never kept may have no answer: after a while it is what the player has set; while a map loads, and without a line, it is still awaited', () => {
  const { mainScreenLogic, sysClientControlLogic: texts } = Logics;
  const kind = ClientControlActionEnum.TYPE_OPENEDFUNCTIONS;
  const told = vi.spyOn(mainScreenLogic, 'updateNewGameFunNumber');
  const saves = (): number => asked.filter(([name, type]) => name === 'saveClientText' && type === kind).length;
  const line = { connected: true, paused: true };
  // Game.server is this same object, so later changes to line take effect at once.
  Object.assign(Game, { server: line });
  texts.load(kind);
  // Longer than two rounds of PATIENCE_MS: giveUp runs, finds the map loading and waits again.
  pass(20_000);
  Object.assign(line, { connected: false, paused: false });
  pass(20_000);
  // The kind is still loading, so the text is only held back.
  texts.save(kind, '5');
  expect([saves(), told.mock.calls]).toEqual([0, []]);
  line.connected = true;
  pass(20_000);
  // giveUp first delivers the held text, which ends the loading, and then saves it; the other way
  // round it would be held again.
  expect([saves(), told.mock.calls]).toEqual([1, [['5']]]);
});

test('animations are skipped for good, one save for each change', () => {
  const { confirmLogic } = Logics;
  confirmLogic.updateSkipAnimStr('11-12-13');
  confirmLogic.deleteSkipAnimTag(12);
  confirmLogic.deleteSkipAnimTag(12);
  confirmLogic.addSkipAnimTag('14');
  confirmLogic.addSkipAnimTag(14);
  // Removing 12 twice, or adding 14 as text and as number, saves once each. Tags are compared
  // whole: 1 is not found in 11.
  expect([asked.filter(([name]) => name === 'saveSkipAnim').map(([, text]) => text), confirmLogic.hasSkipAnimTag(1)]).toEqual([['11-13', '11-13-14'], false]);
});
