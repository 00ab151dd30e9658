/*
 * Drives the main screen's status bar and the small views around it through game logic, events and
 * presses, then reads back what they show or call. A fresh bar stands on the stage for each test,
 * over small made-up tables and a player with id 7. Most tests follow one path: stub what a logic
 * answers, announce the change or call the view's own update, let faked time pass where drawing
 * waits for it, and collect what is seen in a list. That list is compared as a whole, so the order
 * of the steps matters as much as their results.
 */
import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest';
import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import type { LateTip } from '#game/managers/TipsManager';
import { heard, openFunctions } from '#game/data/testGame';
import { EnermyView } from '#game/fight/EnermyView';
import type { EnermyInfo } from '#game/fight/EnermyList';
import { Game } from '#game/Game';
import { ItemConst } from '#game/items/ItemConst';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { AutoMarkerView } from '#game/map/ui/AutoMarkerView';
import { MapInfoView } from '#game/map/ui/MapInfoView';
import { ModuleEvent } from '#game/ModuleEvent';
import { StatusAct } from '#game/net/WorldRecords';
import { Player } from '#game/player/Player';
import { PlayerAttrib as Key, roleNumbers } from '#game/player/PlayerAttrib';
import { StatusType } from '#game/status/StatusType';
import { RenderData } from '#game/ui/RenderData';
import { testScreens } from '#game/ui/testScreens';
import { WorldEvent } from '#game/WorldEvent';
import { AutoFightView } from './AutoFightView';
import { BtnInfoView } from './BtnInfoView';
import { BuffImgRender } from './BuffImgRender';
import { InfoView } from './InfoView';
import { MainStatusView } from './MainStatusView';
import { PackageTipsView } from './PackageTipsView';

// Installed before any view is built, so that delays and redraws run on faked time and a test can
// cross minutes at once.
vi.useFakeTimers();
afterAll(() => void vi.useRealTimers());

let bar: MainStatusView;

beforeEach(() => {
  // The rebirth test leans on these numbers: a pill is worth 300, and the record 13 asks for 1000.
  testScreens({
    levupexp: { 1: { id: 1, exp: 100 } },
    reincarnat: { 2: { id: 2, xw: 10 }, 13: { id: 13, xw: 1000 } },
    itemtype: { [ItemConst.REINCARNATION_START]: { id: ItemConst.REINCARNATION_START, name: 'Tu Vi Đan', param1: 300 } },
  });
  // The id lets a test address a status to the player himself; life starts at 100, which the
  // globe's test counts from.
  Object.assign(Game.player, { id: 7, level: 1, serverlife: 100 });
  bar = stage.addChild(new MainStatusView());
});

afterEach(() => {
  // This undoes spies only; methods replaced with Object.assign are not restored by it.
  vi.restoreAllMocks();
  bar.destroy();
});

// The first two casts come from the hotkey list, the third from the made-over list. Six presses
// lead to three casts, so a key without a skill must cast nothing, not even the id 0.
test('a key casts the skill of its slot; made-over roles have other skills, and free keys', () => {
  const cast: number[] = [];
  const { skillLogic, battleLogic, statusLogic } = Logics;
  Object.assign(battleLogic, { playSkill: (id: number) => void cast.push(id) });
  Object.assign(skillLogic, { getHotkeySkillsId: () => [0, 104_002, 0, 0, 110_001], getMakeOverSkillId: () => [8001_001], duplicateSkillCount: 1 });
  const press = (...keys: string[]): void => {
    // A capital's character code is also its key code: Q gives 81, W 87 and the space 32. Small
    // letters would give the codes of other keys.
    for (const key of keys) for (const type of [Events.keyDown, Events.keyUp]) stage.event(type, { keyCode: key.charCodeAt(0) });
  };
  // The stubbed skills change without a word, so the change of keys is announced by hand, and the
  // bar gets time to take them up before the first press.
  skillLogic['followed'].changed('keys');
  pass(20);
  press('Q', 'W', ' ');
  // The status carries the player's own id; after it the same three keys are pressed again, and
  // what they cast must come from the other list.
  statusLogic.onStatusAction({ id: StatusAct.add, roleId: Game.player.id, infos: [[StatusType.madeOver, 1, 0, 1, 1, 0]] });
  pass(20);
  press('Q', 'W', ' ');
  expect(cast).toEqual([104_002, 110_001, 8001_001]);
});

test('the player learns once that his pack fills up, and is left alone when there is room again', () => {
  const reminders: string[] = [];
  Object.assign(Logics.notifyLogic, { showRemind: () => void reminders.push('full'), removeRemind: () => void reminders.push('room') });
  const held = vi.spyOn(Logics.itemLogic.itemPack, 'count', 'get');
  // The hint is looked up afresh at each call, because it is a child of the bar that comes and
  // goes.
  const tip = () => bar.children.find((child) => child instanceof PackageTipsView);
  const leave = (free: number): void => {
    // The spy gives the number of things held, so the free places are taken from the pack's size:
    // with 7 free, it answers the size less 7.
    held.mockReturnValue(Game.player.packageCount - free);
    bar.checkPackageRedPoint();
  };
  // With 8 places free nothing is said, with 7 the reminder and the hint come, and with 6 no
  // second reminder follows.
  for (const free of [8, 7, 6]) leave(free);
  expect([reminders, Boolean(tip())]).toEqual([['full'], true]);
  leave(8);
  expect([reminders, tip()]).toEqual([['full', 'room'], undefined]);
  leave(7);
  // The hint is taken away as if the player had closed it. Going from 7 to 6 must not bring it
  // back, since the pack had not had room again in between.
  tip()!.removeSelf();
  leave(6);
  expect(tip()).toBeUndefined();
  // With a silver card he has the pack at hand everywhere.
  leave(8);
  // The answer is yes for whichever card is asked about, so the same step from 8 to 7 that showed
  // the hint before now shows none.
  vi.spyOn(Logics.vipCardLogic, 'hasCard').mockReturnValue(true);
  leave(7);
  expect(tip()).toBeUndefined();
});

test('who can rise to the next realm is told so once realms are open to him', () => {
  Logics.commonLogic.realmTaskIsCompelete = true;
  // The event is sent in both rounds, the first time with nothing open. The warning must therefore
  // depend on the function being open, not merely on the event arriving.
  const isTold = [[], [GameFunNumber.MOXIU]].map((functions) => {
    openFunctions(functions);
    Common.evtMgr.dispatch(ModuleEvent.distribute_open, GameFunNumber.MOXIU);
    return bar.__imgwarning.visible;
  });
  expect(isTold).toEqual([false, true]);
});

// Level 12 is measured against record 13, which asks for 1000. Three pills give 900, too few; with
// 100 gathered they give exactly 1000, which is enough. Where 1000 are gathered already, the pills
// are not needed and the bubble stays off.
test.each([
  { name: 'too few pills', pills: 3, realm: 0, shown: [false] },
  { name: 'enough with what the realm has gathered', pills: 3, realm: 100, shown: [true] },
  { name: 'more than enough without them', pills: 4, realm: 1000, shown: [false] },
  { name: 'enough, but rebirth is closed', pills: 4, realm: 0, closed: true, shown: [] },
])('rebirth bubble: $name', ({ pills, realm, closed, shown }) => {
  if (!closed) openFunctions([GameFunNumber.REINCARNATION]);
  Object.assign(Logics.commonLogic, { realmXiuWie: realm, reincarnationLevel: 12 });
  vi.spyOn(Logics.itemLogic, 'checkItemCountInPackage').mockImplementation((type) => (type === ItemConst.REINCARNATION_START ? pills : 0));
  const bubble = vi.spyOn(Logics.commonLogic, 'setCommonBubbleChange').mockReturnValue();
  bar.checkPackageRedPoint();
  // The list of calls is compared, not just the last state: while rebirth is closed the bubble
  // must not be touched at all, not even to switch it off.
  expect(bubble.mock.calls).toEqual(shown.map((on) => [3, on]));
});

// The skin's digit follows the share of life: 40 of 100 gives 3, and the full 100 of 100 gives 7.
// In the tribulation's map the rise to 100 leaves the 3 standing; only updateShowLife moves the
// globe there, 10 giving 1.
test('the globe follows life and its most, but for the tribulation, which plays its own loss of life', () => {
  let most = 100;
  vi.spyOn(Game.player, 'life', 'get').mockImplementation(() => most);
  Logics.distributeLogic.hasLoaded = true;
  const after = (act: () => void): string => {
    act();
    pass(50);
    // The fifth character from the end is the digit right before a file ending such as .png.
    return bar.__imgLife.skin.at(-5)!;
  };
  const enter = (map: number) => () => Logics.execute(WorldEvent.onMapChanged, map, map);
  // The entries run from top to bottom, and each starts from what the one before has left. Back on
  // map 1 the globe catches up with the 100 it ignored during the tribulation.
  expect([
    after(() => { Game.player.serverlife = 40; }),
    after(enter(MapIdConst.REALMDUJIEMAP)),
    after(() => { Game.player.serverlife = 100; }),
    after(() => Logics.mainScreenLogic.updateShowLife(10)),
    after(enter(1)),
    after(() => {
      most = 1000;
      // The most is a plain variable behind the spy, so nobody hears of its change unless it is
      // announced. 100 of 1000 is a tenth, hence the 1 again.
      roleNumbers.changed('life');
    }),
  ]).toEqual(['3', '3', '3', '1', '7', '1']);
});

test('the plate shows the role as the server tells it, whatever changes, also after a lost line', () => {
  const plate = stage.addChild(new InfoView());
  const { __yuanbao, __zs, __tb, __txtLevel, __txtName, __btnvip, __txtLife, __modechange } = plate;
  const after = (act: () => void): unknown[] => {
    act();
    pass(50);
    // Texts come first and the two labels last; the slices further down rely on this order.
    return [__yuanbao, __zs, __tb, __txtLevel, __txtName, __txtLife].map(({ text }) => String(text)).concat([__btnvip, __modechange].map(({ label }) => label));
  };
  const tell = (...changes: [key: number, value: number][]) => () => Game.player.updateFromArray(changes.map(([key, value]) => ({ key, value })));
  const first = after(tell([Key.ATTRIB_EMONEY, 70], [Key.ATTRIB_EMONEY2, 80], [Key.ATTRIB_TONGBAO, 90], [Key.ATTRIB_LEV, 2], [Key.ATTRIB_LIFE, 60]));
  expect(first).toEqual(['70', '80', '90', '2', '', '60/100', 'VIP 0', StringTable.PKMODE_NAME[0]]);
  // Name, mode and VIP level change without the server's list, and the other fields must keep
  // their values. Modes count from 1 here while their names count from 0, so mode 2 reads the name
  // at 1.
  const second = after(() => {
    assign(Game.player, { playerName: 'Lan', pkMode: 2 });
    Logics.commonLogic.viplev = 3;
  });
  expect(second).toEqual([...first.slice(0, 4), 'Lan', '60/100', 'VIP 3', StringTable.PKMODE_NAME[1]]);
  Logics.playerLogic.execute(WorldEvent.loginOk, []);
  const third = after(() => {
    // The player is replaced by another object, so a plate that still followed the old one would
    // show 70 and level 2. Amounts the new player was not given read 0.
    Game.player = assign(new Player(), { playerName: 'Lan', level: 5, baseemoney: 1 });
    Logics.playerLogic.execute(WorldEvent.loginOk, []);
  });
  expect(third.slice(0, 5)).toEqual(['1', '0', '0', '5', 'Lan']);
  plate.destroy();
});

test('what waits is counted on its button, letters up to nine, lines of the chat up to 99; who rests on the globe reads his life', () => {
  openFunctions([GameFunNumber.CHATGATHER]);
  const buttons = stage.addChild(new BtnInfoView());
  const letters = [0, 1, 9, 10].map((count) => {
    Common.evtMgr.dispatch(ModuleEvent.emailwaring, count);
    // Gives false while the mark is hidden and its text otherwise, so one value tells both.
    return buttons.__warnRed.visible && String(buttons.__warnNum.text);
  });
  buttons.destroy();
  Common.evtMgr.dispatch(ModuleEvent.distribute_open, GameFunNumber.CHATGATHER);
  const lines = [0, 1, 99, 100].map((count) => {
    // The count is given by the logic as well as by the event, so the two agree whichever the bar
    // reads.
    vi.spyOn(Logics.chatLogic, 'getTtipsCount').mockReturnValue(count);
    Common.evtMgr.dispatch(ModuleEvent.chatTipsCountChange, count);
    return bar['unread'].visible && String(bar['unread']['count'].value);
  });
  expect([letters, lines]).toEqual([[false, '1', '9', '9+'], [false, '1', '99', '99+']]);
  vi.spyOn(Logics.commonLogic, 'playerMaxLife', 'get').mockReturnValue(250);
  // The pointer comes to rest once, and life changes twice afterwards: the text must follow while
  // it is shown, not just be written when the pointer arrives.
  bar.__imgLifeShow.event(Events.mouseOver);
  const reads = [90, 60].map((life) => {
    Game.player.serverlife = life;
    pass(50);
    return bar.__txtLife.text;
  });
  expect(reads).toEqual(['90/250', '60/250']);
});

test('icons that two have folded away come back when both have ended, unless the player has folded them himself', () => {
  const { mainScreenLogic } = Logics;
  const ends = [mainScreenLogic.foldIcons(), mainScreenLogic.foldIcons()];
  // Each entry ends one folding and then looks. After the first end the icons are still away,
  // because the other folding lasts; the second end brings them back.
  const seen = [mainScreenLogic.hasIcons, ...ends.map((end) => (end(), mainScreenLogic.hasIcons))];
  mainScreenLogic.showIcons(false);
  seen.push(mainScreenLogic.hasIcons);
  mainScreenLogic.showIcons(true);
  expect([...seen, mainScreenLogic.hasIcons]).toEqual([false, false, true, false, true]);
});

test('the arrow beside the map\'s name shows whether there are icons, and brings them back in a fight with a boss, too', () => {
  const { mainScreenLogic } = Logics;
  const plate = stage.addChild(new MapInfoView());
  const seen: unknown[][] = [];
  // Icons and arrow are noted together, so that a turn of the one without the other shows up.
  const look = (): void => void seen.push([mainScreenLogic.hasIcons, plate.__btnSwitch.rotation]);
  const press = (): void => {
    plate.__btnSwitch.event(Events.click);
    look();
  };
  // Looks while the icons are folded for the fight, not after its end.
  const fight = (): void => {
    const end = mainScreenLogic.foldIcons();
    look();
    end();
  };
  const fightWithIcons = mainScreenLogic.foldIcons();
  look();
  press();
  fightWithIcons();
  // He loses sight of the boss for a moment.
  fight();
  // The player's wish to see icons in a fight outlasts the short gap before this, but not the
  // change of map: the last fight folds them again.
  mainScreenLogic.onMapChanged({ mapId: 1, pMapId: 1 });
  press();
  press();
  fight();
  plate.destroy();
  const [here, away] = [[true, 0], [false, 180]];
  expect(seen).toEqual([away, here, here, away, here, away]);
});

test('a buff is grey while it does nothing, and no longer when it begins', () => {
  const cell = Game.uiSprite.addChild(new BuffImgRender());
  // One cell is used for all three, so the grey must be taken off and put back, not only set at
  // the start.
  const seen = [0, 1, 0].map((param0) => {
    cell.dataSource = Object.assign(new RenderData(), { id: 10_028, param0 });
    cell.draw();
    return cell.__icon.gray;
  });
  cell.destroy();
  expect(seen).toEqual([true, false, true]);
});

test.each([
  [10_028, 'SarnetTequanTips'],
  [10_029, 'YbRedPacketBuffTips'],
  [10_031, 'SpecialElixirBuffTips'],
] as const)('buff %i tells of itself by %s', async (id, name) => {
  const cell = Game.uiSprite.addChild(new BuffImgRender());
  const register = vi.spyOn(Common.tipsManager, 'register');
  cell.dataSource = Object.assign(new RenderData(), { id, param0: 1 });
  cell.draw();
  // The tip is the second argument of the registration. Its class is there only after fetch has
  // resolved, which is why the name is read at the very end.
  const tip = register.mock.lastCall![1] as LateTip;
  register.mockRestore();
  cell.destroy();
  expect((await tip.fetch().then(() => tip.tipClass!)).name).toBe(name);
});

// The table of experience has a row for level 1 alone, so level 2 has no goal to count towards.
// The 50 he has then stands on both sides, and it is told exactly once.
test('at the last level the bubble hears how much experience there is', () => {
  const told = heard(ModuleEvent.jingYanTipChange);
  Game.jsons.upmoxiulev = { 1: { id: 1 } };
  Object.assign(Game.player, { level: 2, exp: 50 });
  Common.evtMgr.dispatch('player_attribute_level_change');
  expect(told).toEqual([['50/50']]);
});

test('beside auto-fight the reminder of the privilege goes with its second level, and leaves the ground free', () => {
  openFunctions([GameFunNumber.GMPRIVILEGE]);
  const view = stage.addChild(new AutoFightView());
  // The place is noted while the reminder is there; the same point, 5 pixels inside its corner, is
  // then pressed at each level.
  const { x, y } = view.__imgtype;
  const pressed = [0, 1, 2].map((gmlev) => {
    Logics.commonLogic.gmlev = gmlev;
    view.updateType();
    return view.hitTest(view.x + x + 5, view.y + y + 5) === view.__imgtype;
  });
  view.destroy();
  expect(pressed).toEqual([true, true, false]);
});

test('what would make auto-fight better is not told while players fight him, but afterwards', () => {
  openFunctions([GameFunNumber.GMPRIVILEGE]);
  Logics.commonLogic.gmlev = 0;
  vi.spyOn(Logics.vipCardLogic, 'hasCard').mockReturnValue(false);
  const fight = vi.spyOn(Logics.mapLogic, 'isWarMap').mockReturnValue(false);
  const view = stage.addChild(new AutoFightView());
  // Each round lasts 100 seconds. The first is too short for the hint about cards, in the second a
  // fight with players hides both, and by the end of the third both are there.
  const seen = [false, true, false].map((isFight) => {
    fight.mockReturnValue(isFight);
    pass(100_000, 500);
    return [view.__imgtype.visible, view.__vipTips.visible];
  });
  // Whoever has looked at the cards is left alone for a while.
  view.__vipTips.event(Events.click);
  // Right after the press the hint is gone; 181 seconds later it is back.
  const again = [0, 181_000].map((ms) => {
    pass(ms, 500);
    return view.__vipTips.visible;
  });
  view.destroy();
  expect([seen, again]).toEqual([[[true, false], [false, false], [true, true]], [false, true]]);
});

test('who attacks the player stands there with his name and level, with a mark while he is the target, until he has gone', () => {
  // Made from the prototype without running the constructor: he still counts as a PlayerRole, and
  // the fixed values cover the getters of the class.
  const lan = Object.create(PlayerRole.prototype, {
    id: { value: 9 },
    sex: { value: 1 },
    level: { value: 120 },
    actor2dName: { value: { actorName: 'Lan' } },
  }) as PlayerRole;
  vi.spyOn(Logics.storyLogic, 'getActorById').mockImplementation((id) => (id === 9 ? lan : undefined) as never);
  const view = stage.addChild(new EnermyView());
  // Nobody is found for 8, so the view hides. The last round has Lan as the target still, and the
  // view must hide all the same.
  const seen = [8, 9, 9, 8].map((roleId, i) => {
    vi.spyOn(Logics.battleLogic, 'targetEnemy', 'get').mockReturnValue(i > 1 ? lan : null);
    view.setEnermyInfo({ roleId } as EnermyInfo);
    return view.visible && [view.__name.text, view.__txtLevel.text, view.__imgxzk.visible];
  });
  view.destroy();
  expect(seen).toEqual([false, ['Lan', 'Lv.120', false], ['Lan', 'Lv.120', true], false]);
});

test('a press beside the face of who attacks the player strikes back, too, and sends nobody for a walk', () => {
  // He has no name object here, so the view must also manage without one.
  const lan = Object.create(PlayerRole.prototype, { id: { value: 9 }, sex: { value: 1 }, level: { value: 120 }, actor2dName: { value: null } }) as PlayerRole;
  vi.spyOn(Logics.storyLogic, 'getActorById').mockReturnValue(lan as never);
  const view = stage.addChild(new EnermyView());
  view.setEnermyInfo({ roleId: 9 } as EnermyInfo);
  const struck = vi.fn();
  Object.assign(Logics.battleLogic, { setTargetEnemy: struck, fightTarget() {} });
  Object.assign(Logics.fightersLogic, { checkFighter: () => true });
  // Three spots are tried: the face, the name, and a place 60 pixels into the level's text.
  // Whatever lies on top there gets the click; a spot that hits nothing, or something behind the
  // view, would leave one of the three strikes out.
  for (const x of [view.__imgHead.x, view.__name.x, view.__txtLevel.x + 60]) stage.hitTest(x + 4, view.height / 2)?.event(Events.click);
  view.destroy();
  expect(struck.mock.calls).toEqual([[lan], [lan], [lan]]);
});

test('over the skills stands what he does by itself: that he is helped comes before the way', () => {
  // Puts the view straight on the stage, because its parent is what tells below whether it is
  // shown.
  Object.assign(Logics.mainScreenLogic, { addViewClean: (view: AutoMarkerView) => stage.addChild(view) });
  const view = new AutoMarkerView();
  // Help covers the way while both are on, and ending the way leaves its text alone. Once the last
  // work ends the view has no parent, hence the null.
  const told = ([['run', true], ['help', true], ['run', false], ['help', false]] as const).map(([work, isOn]) => {
    view.set(work, isOn);
    return view.parent && view.__text.text;
  });
  expect(told).toEqual(['Đang tự động tìm đường', 'Trợ thủ đang hoạt động', 'Trợ thủ đang hoạt động', null]);
});
