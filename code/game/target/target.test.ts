/*
 * Checks how the chosen target is shown, listed and attacked, from the arithmetic of the bars up
 * to whole views. Most actors are made with Object.create on a real prototype: they pass
 * instanceof without their constructors running, and carry just the facts a test needs. Views are
 * added to Game.uiSprite after testScreens has set up the surroundings, and time moves on through
 * pass, so slides end without real waiting. Where a test concerns a decision, spies stand in for
 * the logics that would carry it out.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { assign } from '#engine/assign';
import { Image } from '#engine/Image';
import { Sprite } from '#engine/Sprite';
import { pass } from '#engine/testTime';
import { NpcMonster } from '#game/actors/NpcMonster';
import { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { ModuleEvent } from '#game/ModuleEvent';
import { MonsterSort } from '#game/story/MonsterSort';
import { RenderData } from '#game/ui/RenderData';
import { drawnOn } from '#game/ui/testLooks';
import { testScreens } from '#game/ui/testScreens';
import { attackPlayer } from './attack';
import { fillOf, LifeTubes, tubesOf } from './LifeTubes';
import { MainTargetRender } from './MainTargetRender';
import { TargetBossView } from './TargetBossView';
import { TargetListView } from './TargetListView';
import { TargetLogic } from './TargetLogic';

// Just these clocks are faked; other timers that vitest could replace stay real.
beforeEach(() => void vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] }));
afterEach(() => {
  vi.useRealTimers();
  // The spies sit on the shared Logics, and would otherwise still answer in the next test.
  vi.restoreAllMocks();
});

// The rows stand on both sides of a bar's edge. 450,001 gives floor(450,000 / 50,000) + 1 = 10
// bars, the last holding a single point. One point less gives floor(449,999 / 50,000) + 1 = 9, and
// that bar is full, not a tenth one empty.
test.each([
  { life: 500_000, tubes: 10, fill: 1 },
  { life: 450_001, tubes: 10, fill: 1 / 50_000 },
  { life: 450_000, tubes: 9, fill: 1 },
  { life: 1, tubes: 1, fill: 1 / 50_000 },
  { life: 0, tubes: 0, fill: 0 },
])('the dragon\'s life of $life stands in $tubes bars', ({ life, tubes, fill }) => {
  expect([tubesOf(life, 50_000), fillOf(life, 50_000)]).toEqual([tubes, fill]);
});

test('a life that its bars do not divide fills no bar too many', () => {
  // A bar holds about 2862.86. Counting from life - 1 gives 20,039 / 2862.86 = 6.9997, so 6 whole
  // bars and the seventh begun. Its fill comes out as 1 but for rounding, hence closeTo.
  expect([tubesOf(20_040, 20_040 / 7), fillOf(20_040, 20_040 / 7)]).toEqual([7, expect.closeTo(1)]);
});

test('a hit that takes two bars is seen to slide, and ends at the life told last', () => {
  const seen: [life: number, tubes: number][] = [];
  const bars = { __tubes: new Sprite().size(400, 14), __under: new Image(), __trail: new Image(), __front: new Image() };
  const tubes = new LifeTubes(bars, (life, left) => seen.push([life, left]));
  tubes.reset(500_000, 10, 500_000);
  expect(seen.at(-1)).toEqual([500_000, 10]);
  // 375,000 is half of the eighth bar, so two steps are queued: the tenth bar empties, then the
  // eighth goes down to 0.5. The ninth is skipped.
  tubes.set(375_000);
  // Half of one slide's 180 ms: the first step is still under way, and the life shown lies above
  // the one told.
  pass(90);
  expect(seen.at(-1)![0]).toBeGreaterThan(375_000);
  // Comes during the slide and within the same bar, so it adds one step, to 0.4 of the eighth bar.
  // The last call must give the exact life told, not one rounded from where the bar stands.
  tubes.set(370_000);
  pass(2000);
  expect(seen.at(-1)).toEqual([370_000, 8]);
  // However many bars a table says.
  tubes.reset(500_000, 2 ** 31 - 1, 500_000);
  // From some two thousand million bars to none still takes two steps, and the second finds the
  // bar already at its end. A step for each bar would not finish.
  tubes.set(0);
  pass(2000);
  expect(seen.at(-1)).toEqual([0, 0]);
});

test('what slides out of its frame is cut off there, also where the bars already fill it', () => {
  // The bars have their final size before LifeTubes sees them. Equal sizes must therefore not be
  // taken as a sign that the frame is already clipped; the clipRect itself has to tell.
  const [under, trail, front] = [1, 2, 3].map(() => new Image().size(470, 20));
  const frame = new Sprite().size(470, 20);
  new LifeTubes({ __tubes: frame, __under: under, __trail: trail, __front: front }, () => {}).reset(500, 10, 500);
  expect(frame.clipRect).toEqual({ x: 0, y: 0, width: 470, height: 20 });
});

test('the one whom he has chosen has an outline, and nobody else', () => {
  testScreens();
  const logic = new TargetLogic();
  const people = [1, 2].map((id) => Object.assign(Object.create(PlayerRole.prototype) as PlayerRole, { id, outlineColor: null }));
  // Goes back to the first one and then to nobody, so both taking an outline over and taking it
  // away are seen. Each row holds the state of both people after one choice.
  const outlined = [...people, people[0], null].map((one) => {
    logic.showTarget(one);
    return people.map(({ outlineColor }) => outlineColor !== null);
  });
  expect(outlined).toEqual([[true, false], [false, true], [true, false], [false, false]]);
});

test('the frame follows the life of whom it shows, and of nobody else', () => {
  testScreens();
  const people = [1, 2].map((id) => {
    const facts = { id, sex: 1, headunreal: 0, headframeunreal: 0, followed: new Followed() };
    // The facts become own properties, which hide whatever the class has under those names.
    // maxLife and life are assigned afterwards in the ordinary way, so accessors of the class, if
    // it has them, are used and find followed in place.
    const one = Object.create(PlayerRole.prototype, Object.getOwnPropertyDescriptors(facts)) as PlayerRole;
    return Object.assign(one, { maxLife: 500, life: 500 });
  });
  // The target is given before the view is added: the setter only stores it, and showing the view
  // draws it.
  const frame = Game.uiSprite.addChild(assign(new TargetBossView(), { target: people[0] }));
  const after = (act: () => void): unknown => {
    act();
    // Long enough for the slides to end, so the text is the final life and not one on the way.
    pass(2000);
    return frame.__lablife.text;
  };
  // The second step changes the life of the one not shown, and the text must stay. The third then
  // shows that life at once, and the fourth proves that the frame now follows the new target.
  expect([
    after(() => { people[0].life = 300; }),
    after(() => { people[1].life = 200; }),
    after(() => { frame.target = people[1]; }),
    after(() => { people[1].life = 100; }),
  ]).toEqual(['300/500', '300/500', '200/500', '100/500']);
  frame.destroy();
});

test('the bars fill their frame also when the window becomes smaller or larger during the fight', () => {
  testScreens();
  const facts = { id: 1, sex: 1, headunreal: 0, headframeunreal: 0, followed: new Followed(), maxLife: 500, life: 200 };
  const target = Object.create(PlayerRole.prototype, Object.getOwnPropertyDescriptors(facts)) as PlayerRole;
  const frame = Game.uiSprite.addChild(assign(new TargetBossView(), { target }));
  const lives = [600, 1600].map((width) => {
    Game.scaleWidth = width;
    Common.evtMgr.dispatch(ModuleEvent.gameResizeChange);
    const { __tubes: tubes, __front: front } = frame;
    // The front bar is as wide as its frame and pushed left by what is missing: at 0.4 its x is
    // -0.6 of the width, so its right end stands at 0.4. That share must survive each resize.
    return { width: tubes.width, bars: [tubes.clipRect?.width, front.width], life: (front.x + front.width) / tubes.width };
  });
  expect(lives).toEqual(lives.map(({ width }) => ({ width, bars: [width, width], life: expect.closeTo(0.4) as number })));
  // Had both windows given the same width, the check above would prove nothing about resizing.
  expect(lives[0].width).toBeLessThan(lives[1].width);
  frame.destroy();
});

test('whoever takes another one\'s place in the list of targets looks as in a place of his own', () => {
  testScreens({ monstertype: { 7: { id: 7, name: 'Sói', rid: 20_001, level: 5 } }, touxiang: { 1001: { id: 1001, rid: 'his', rid2: 'hers', effect: '' } } });
  // Level 20 unless the facts say otherwise.
  const actor = <T extends object>(Kind: abstract new () => T, facts: object): T =>
    Object.create(Kind.prototype, Object.getOwnPropertyDescriptors({ level: 20, ...facts })) as T;
  const wolf = actor(NpcMonster, { id: 1, typeId: 7 });
  const plain = actor(PlayerRole, { id: 2, sex: 1, headunreal: 0, headframeunreal: 0 });
  const fine = actor(PlayerRole, { id: 3, sex: 2, headunreal: 1001, headframeunreal: 0 });
  // Without a cell given, a new one is made: that is the look which a used cell has to match.
  const shown = (data: object, cell = new MainTargetRender()): string[] => {
    Game.uiSprite.addChild(cell);
    cell.dataSource = assign(new RenderData(), { data });
    cell.draw();
    return drawnOn(cell);
  };
  const cell = new MainTargetRender();
  // This order holds each of the six changes from one kind to another, such as wolf to plain and
  // plain to wolf, so anything left over from the one before would show.
  for (const one of [fine, wolf, fine, plain, wolf, plain, fine]) expect(shown(one, cell)).toEqual(shown(one));
  // The three must also differ from each other, or cells that draw nothing would pass.
  expect(new Set([fine, wolf, plain].map((one) => String(shown(one)))).size).toBe(3);
});

test('whom he may fight stands around him, and not the stone where a boss died', () => {
  testScreens({ monstertype: { 7: { id: 7, name: 'Sói', sort: 1 }, 8: { id: 8, name: 'Bia', sort: MonsterSort.tombstone } } });
  const around = [7, 8].map((typeId) => {
    // The stone too says that it is alive, so its sort alone can keep it out of the list.
    const facts = { id: typeId, typeId, level: 1, nodeX: 1, nodeY: 1, alive: () => true };
    return Object.create(NpcMonster.prototype, Object.getOwnPropertyDescriptors(facts)) as NpcMonster;
  });
  assign(Logics.storyLogic, { player: { nodeX: 0, nodeY: 0 } as never, getAllActor: () => new Map(around.map((one) => [one.id, one])) });
  const view = Game.uiSprite.addChild(new TargetListView());
  // Read with no time passed: the list has to be filled as soon as the view is up, not after the
  // first interval.
  expect(view.__list.array.map(({ data }) => data)).toEqual([around[0]]);
  view.destroy();
});

// The number is how often a target has been chosen after the press beside the button.
test.each([
  ['a wolf leaves it alone', NpcMonster, 0],
  ['a player chooses him', PlayerRole, 1],
] as const)('a press beside the button of %s, and only the button begins a fight', (_name, Kind, chosen) => {
  testScreens({ monstertype: { 7: { id: 7, name: 'Sói', sort: 1 } } });
  const facts = { id: 2, typeId: 7, level: 1, mapX: 1, mapY: 1, aliving: true, mouseEnabled: true, selected: () => {}, followed: new Followed() };
  const foe = Object.create(Kind.prototype, Object.getOwnPropertyDescriptors(facts)) as NpcMonster;
  // Answers with the foe for whatever id is asked.
  vi.spyOn(Logics.storyLogic, 'getActorById').mockReturnValue(foe);
  const choose = vi.spyOn(Logics.battleLogic, 'setTargetEnemy').mockReturnValue(undefined);
  vi.spyOn(Logics.fightersLogic, 'checkFighter').mockReturnValue(true);
  // Either walking up to the foe or starting the automatic fight counts as a fight, as the two
  // kinds need not begin it in the same way.
  const fights = [vi.spyOn(Logics.walkLogic, 'runPlayerTo'), vi.spyOn(Logics.autoFightLogic, 'star')].map((spy) => spy.mockReturnValue(undefined as never));
  const cell = assign(Game.uiSprite.addChild(new MainTargetRender()), { dataSource: assign(new RenderData(), { data: foe }) });
  cell.draw();
  const press = (target: Sprite): [chosen: number, fights: boolean] => {
    cell.event('click', { target });
    // Calls are counted from the start of the test, so the press on the button must bring the
    // count to chosen + 1.
    return [choose.mock.calls.length, fights.some(({ mock }) => mock.calls.length > 0)];
  };
  expect([press(cell.__labname), press(cell.__btn)]).toEqual([[chosen, false], [chosen + 1, true]]);
  cell.destroy();
});

test('of the players around him those of his own side are not offered for a fight, and whom his PK mode spares are', () => {
  testScreens();
  const [foe, friend] = [2, 3].map((id) => {
    const facts = { id, sex: 1, level: 1, nodeX: 1, nodeY: 1, headunreal: 0, headframeunreal: 0, aliving: true, mouseEnabled: true, alive: () => true };
    return Object.create(PlayerRole.prototype, Object.getOwnPropertyDescriptors({ ...facts, actor2dName: { crossServer3v3Life: 1 } })) as PlayerRole;
  });
  Game.player.id = 1;
  Game.player.pkMode = 1;
  // The player, id 1, shares camp 1 with the friend; the foe is in camp 2.
  Logics.commonLogic.crossserver3v3Camp = new Map([[1, 1], [foe.id, 2], [friend.id, 1]]);
  assign(Logics.storyLogic, { player: { nodeX: 0, nodeY: 0 } as never, getAllActor: () => new Map([foe, friend].map((one) => [one.id, one])) });
  // The camps stay the same on both maps, but count on the second alone. On the first, PK mode 1
  // spares both people and both are still listed. They stand equally far away, and a stable sort
  // keeps the order of the map.
  const seen = [1, MapIdConst.CROSSSERVER3V3].map((mapId) => {
    vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockReturnValue(mapId);
    const view = Game.uiSprite.addChild(new TargetListView());
    const ids = view.__list.array.map(({ data }) => (data as PlayerRole).id);
    view.destroy();
    return ids;
  });
  expect(seen).toEqual([[foe.id, friend.id], [foe.id]]);
});

test('in town it is the town that protects others, whatever PK mode he chooses; elsewhere it is his mode', () => {
  testScreens();
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue(undefined);
  const inCity = vi.spyOn(Logics.mapLogic, 'isCity');
  // In town he has a mode other than 1, so a message about the mode would be noticed as wrong
  // there. Outside, mode 1 has to be named in the message.
  for (const [isTown, mode] of [[true, 5], [false, 1]] as const) {
    inCity.mockReturnValue(isTown);
    Game.player.pkMode = mode;
    attackPlayer({ id: 2, aliving: true, mouseEnabled: !isTown, selected: () => {} } as never);
  }
  // One tip for each refused attack, in the order of the loop.
  expect(tips.mock.calls).toEqual([['Mục tiêu đang ở khu an toàn'], ['Đang ở chế độ Hòa Bình, không thể tấn công mục tiêu này']]);
});
