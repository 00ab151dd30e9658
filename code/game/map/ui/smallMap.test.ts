/*
 * Checks the small map as a whole: marks, title, list rows, clicks, the dialog around it, and the
 * spreading of names. Each test starts with a fresh view on stage, showing a map of 40 x 20 nodes
 * from small tables. Walks and system tips are caught in two arrays that are emptied before each
 * test. Time moves by `pass`, and several tests read private members through brackets to compare
 * positions.
 */
import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { Graphics } from '#engine/Graphics';
import type { Picture } from '#engine/Picture';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapAsset } from '#game/map/MapAsset';
import { MapMasks } from '#game/map/MapMasks';
import { mapTable } from '#game/map/mapTables';
import { gridFile } from '#game/map/testMap';
import { ModuleEvent } from '#game/ModuleEvent';
import { RenderData } from '#game/ui/RenderData';
import { testScreens } from '#game/ui/testScreens';
import { MapInfoView } from './MapInfoView';
import { placesOf } from './mapPlaces';
import { placeNames } from './placeNames';
import { MapTopDialog } from './MapTopDialog';
import { SmallMapMonster } from './SmallMapMonster';
import { SmallMapNodeitem } from './SmallMapNodeitem';
import { SmallMapNPC } from './SmallMapNPC';
import { SmallMapView } from './SmallMapView';

// Only these two clocks are faked; timeouts and promises stay real.
vi.useFakeTimers({ toFake: ['performance', 'Date'] });
const walked: unknown[][] = [];
const tips: string[] = [];
let view: SmallMapView;

beforeEach(() => {
  walked.length = tips.length = 0;
  // Requests stay open for good, so no picture arrives and the sizes must come from elsewhere.
  vi.stubGlobal('fetch', () => new Promise(() => {}));
  // 40 x 20 nodes: 1,280 x 640 pixels, shown 700 x 350.
  testScreens({
    map: { 1104: { id: 1104, rid: 1104, name: 'Thanh Vân', maptitle: 1104, width: 1280, height: 640, transport: [{ x: 30, y: 10, to: 1105 }] } },
    npc: { 7: { id: 7, rid: 1, name: 'Lâm Dược Sư', mapid: 1104, posx: 20, posy: 9 } },
    npcInMap: { 1104: [{ id: 7, name: 'Lâm Dược Sư', posx: 20, posy: 9 }] },
    monstertype: {
      900: { id: 900, rid: 1, name: 'Hắc Phong', sort: 101 },
      902: { id: 902, rid: 1, name: 'Bạch Phong', sort: 101 },
      901: { id: 901, rid: 1, name: 'Sói', sort: 1 },
    },
  });
  // Walks are noted instead of made: map, column and row, with further arguments cut off.
  Object.assign(Logics.mapLogic, { autoRunToMpos: (...values: unknown[]) => walked.push(values.slice(0, 3)) });
  Object.assign(Logics.messageLogic, { showSystemTips: (text: string) => tips.push(text) });
  const assets = new MapAsset();
  // The rows 0 to 3 are blocked and the rest is open; the test of clicks on blocked ground counts
  // on this.
  Object.assign(assets, {
    mapId: 1104,
    rid: 1104,
    maskData: MapMasks.fromBytes(gridFile(Array.from({ length: 20 }, (_, row) => (row < 4 ? '#' : '.').repeat(40)))),
  });
  view = new SmallMapView();
  // On stage before the assets are set, so that setting them builds the list too and the picture
  // has the narrower room of 700.
  stage.addChild(view);
  view.isCurMap = true;
  view.mapAssets = assets;
  Object.assign(Logics.mapLogic, { mapAsset: assets });
});
afterEach(() => {
  view.destroy();
  vi.unstubAllGlobals();
});
afterAll(() => void vi.useRealTimers());

/** A click on a node's picture. */
function click(column: number, row: number): void {
  // A node is 700 / 40 = 17.5 wide in the picture, and the added half aims at its middle: column
  // 12 gives 12.5 * 17.5 = 218.75.
  const map = view['_smallMapContainer'];
  const at = map.localToGlobal({ x: (column + 0.5) * 17.5, y: (row + 0.5) * 17.5 });
  map['_mapImage'].event(Events.click, { stageX: at.x, stageY: at.y });
}

test('a camp counts until its boss returns, and no longer once he is back earlier', () => {
  const { commonLogic } = Logics;
  // Sets the times, announces them and reads the text at once. This works because the mark counts
  // as soon as it has read a time.
  const told = (times: object): string => {
    commonLogic.killBossTime = times as never;
    Common.evtMgr.dispatch(ModuleEvent.bossTimeRefresh);
    return camp.__refreshTime.text;
  };
  const camp = stage.addChild(new SmallMapMonster(900));
  // A time far ahead gives a clock text, no time an empty one, and a time gone by the word for a
  // boss that is back.
  expect([told({ 900: 20_990_101_000_000 }), told({}), told({ 900: 20_010_101_000_000 })]).toEqual([expect.stringMatching(/:\d\d:\d\d$/), '', 'Đã làm mới']);
  camp.destroy();
});

test('the name of the map is a picture, which may come later than the map', () => {
  const name = (): string => view.__mapName.skin;
  // The cache has nothing at hand, so the view has to wait for the event.
  Object.assign(Common, { cacheMgr: { getIconTexture: () => null, clearIconTexture() {} } });
  view.setMapName(1104);
  const before = name();
  // The first event has another key and is passed over; the second sets the skin.
  for (const rid of [1105, 1104]) Common.evtMgr.dispatch(ModuleEvent.item_texture_load_complete, { rid, type: 'maptitle' }, { url: `${rid}.png` } as Picture);
  expect([before, name()]).toEqual(['', '1104.png']);
});

test('marks and the player stand where the picture shows them, also before it has come', () => {
  const map = view['_smallMapContainer'];
  expect([map.pictureWidth, map.pictureHeight]).toEqual([700, 350]);
  const [gate] = map['others'];
  // The gate on node 30, 10 stands in the middle of it: 533.75 and 183.75, rounded down to 533 and
  // 183.
  expect([gate.x, gate.y]).toEqual([Math.floor(30.5 * 17.5), Math.floor(10.5 * 17.5)]);
  view.setPlayerPosition(gate.mapNode.pixelX, gate.mapNode.pixelY);
  const me = view['_actor'];
  // The tip of the pin.
  expect(Math.hypot(me.x + 14 - map.x - gate.x, me.y + 21 - map.y - gate.y)).toBeLessThan(2);
});

test('the troop stands on the map as far as it is in view', () => {
  const { commonLogic, storyLogic } = Logics;
  const [gate] = view['_smallMapContainer']['others'];
  const spot = { mapX: gate.mapNode.mapX, mapY: gate.mapNode.mapY };
  // Of three members one is the player himself and number 6 has no actor in view, which leaves one
  // mark.
  commonLogic.myTroopInfoMap = { [Game.player.id]: true, 5: false, 6: false };
  vi.spyOn(storyLogic, 'getActorById').mockImplementation((id) => (id === 6 ? undefined : spot) as never);
  const window = stage.addChild(new MapTopDialog());
  const mates = window.smallMapView['_teamMates'];
  const [mate] = mates;
  const map = window.smallMapView['_smallMapContainer'];
  expect([mates.length, mate.visible, Math.hypot(mate.x + mate.width / 2 - map.x - gate.x, mate.y + mate.height / 2 - map.y - gate.y) < 2]).toEqual([
    1,
    true,
    true,
  ]);
  // Who has left the troop is no longer shown.
  commonLogic.myTroopInfoMap = { [Game.player.id]: true };
  pass(3000);
  // The marks stay in the array for later use, so it is their visibility that counts, not their
  // number.
  expect(mates.filter(({ visible }) => visible)).toEqual([]);
  window.destroy();
});

test('opened on the way, it shows the rest of that', () => {
  const { storyLogic } = Logics;
  const ownRole = storyLogic.player;
  // Three nodes make two legs, which gives four lines.
  storyLogic.player = { pixelX: 100, pixelY: 200, wayAhead: [[100, 200], [300, 200], [300, 400]].map(([pixelX, pixelY]) => ({ pixelX, pixelY })) } as never;
  const window = stage.addChild(new MapTopDialog());
  // Two dashes on each leg.
  expect(Graphics.of(window.smallMapView['_pathLine']).commands.length).toBe(4);
  window.destroy();
  // The role is shared by the tests, so the real one is put back.
  storyLogic.player = ownRole;
});

test.each([
  { when: 'while the next map loads', isLoading: true, seen: [false, true], closes: 0 },
  { when: 'before he left', isLoading: false, seen: [true, true], closes: 1 },
])('opened $when, the map that he has come to is shown only if he asked for it', ({ isLoading, seen, closes }) => {
  // Closing is only counted, not done, so the window can still be asked what it shows after the
  // change of map.
  const close = vi.spyOn(Common.dlgMgr, 'close').mockReturnValue(undefined);
  const { mapLogic } = Logics;
  mapLogic.changeMaping = isLoading;
  const window = stage.addChild(new MapTopDialog());
  const { smallMapView: map } = window;
  const shown = [map.isSeen];
  mapLogic.changeMaping = false;
  // A window opened during loading shows its map from here on and stays; one opened before asks to
  // be closed.
  window.onMapChanged();
  shown.push(map.isSeen);
  window.destroy();
  // Read before the spy is restored, as that clears its calls.
  const closed = close.mock.calls.length;
  close.mockRestore();
  expect([shown, closed]).toEqual([seen, closes]);
});

test('a boss in view is shown where he is, until he dies', () => {
  const boss = { typeId: 900, aliving: true, mapX: 3, mapY: 2 };
  // The second monster is a copy of another type, whose sort earns no mark. The first entry is the
  // very object that the test changes later.
  vi.spyOn(Logics.storyLogic, 'getAllMonsterInMap').mockReturnValue(new Map([[1, boss], [2, { ...boss, typeId: 901 }]]) as never);
  const window = stage.addChild(new MapTopDialog());
  const marks = window.smallMapView['_bossPosis'];
  const [mark] = marks;
  // The number is taken out now, because the same mark is moved afterwards.
  const { x } = mark;
  boss.mapX = 6;
  pass(600);
  expect([marks.length, mark.onStage, mark.x > x]).toEqual([1, true, true]);
  boss.aliving = false;
  pass(600);
  expect(mark.onStage).toBe(false);
  window.destroy();
});

test('when one of two bosses dies, the other one still has a single mark', () => {
  const [first, second] = [900, 902].map((typeId) => ({ typeId, aliving: true, mapX: 3, mapY: 2 }));
  vi.spyOn(Logics.storyLogic, 'getAllMonsterInMap').mockReturnValue(new Map([[1, first], [2, second]]) as never);
  const window = stage.addChild(new MapTopDialog());
  second.aliving = false;
  // Twice the time that one update needs in the test above, so the living boss is placed again
  // after the other mark has come off.
  pass(1200);
  expect(window.smallMapView['_bossPosis'].filter((mark) => mark.onStage)).toHaveLength(1);
  window.destroy();
});

test('a click leads to its place, but not onto blocked ground; a finger means the nearest place within its reach', () => {
  click(12, 9);
  click(12, 2);
  // The open node is walked to; the blocked one gives a tip and no walk.
  expect([walked, tips.length]).toEqual([[[1104, 12, 9]], 1]);
  stage.onMobile = true;
  // Row 4 is the nearest open one: two nodes away it is within a finger's reach, while from row 0
  // it is four away and a second tip comes.
  click(12, 2);
  click(12, 0);
  // Reset before the check, so that a failure does not leave the other tests on mobile.
  stage.onMobile = false;
  expect([walked.slice(1), tips.length]).toEqual([[[1104, 12, 4]], 2]);
});

test('a press on somebody leads to a talk with him', () => {
  view['_smallMapContainer']['_npcList'][0].event(Events.click);
  const row = stage.addChild(new SmallMapNodeitem());
  row.dataSource = Object.assign(new RenderData(), { data: placesOf(1104).npcs[0] });
  // Drawing gives the button its target, which the click reads.
  row.draw();
  row.event(Events.click);
  row.destroy();
  expect(walked).toEqual([[1104, 20, 9], [1104, 20, 9]]);
});

test('to people of a map that is a level above his he does not set out, and reads why', () => {
  const row = mapTable.row(1104) as { level?: number };
  // On a map of his own level he sets out; one level above he gets the tip instead.
  const ways = [0, 1].map((above) => {
    row.level = Game.player.level + above;
    walked.length = tips.length = 0;
    view['_smallMapContainer']['_npcList'][0].event(Events.click);
    return [walked.length, ...tips];
  });
  // Removed before the check, so the row is clean even if that fails.
  delete row.level;
  expect(ways).toEqual([[1], [0, 'Cấp bản đồ quá cao, không thể tới']]);
});

test('people on the map can be pressed, on pin and name', () => {
  const npc = stage.addChild(new SmallMapNPC(7, 'Lâm Dược Sư')).pos(300, 300);
  // The name's upper left corner goes 20 to the right of the NPC's middle. So the first point hits
  // the pin, the second the name, and the third lies left of both.
  npc.setName({ x: 320, y: 285 });
  const hits = [[300, 291], [330, 292], [280, 291]].map(([x, y]) => npc.contains(stage.hitTest(x, y)));
  expect(hits).toEqual([true, true, false]);
  npc.destroy();
});

test('a picture of its own size stands in the middle, without a list further right', () => {
  const map = view['_smallMapContainer'];
  // 6 + (700 - 500) / 2 = 106 and 6 + (528 - 400) / 2 = 70; the container stands 50 lower, at 120.
  map['picture']!.know({ w: 500, h: 400 });
  expect([view['_offsetX'], view['_offsetY'], map.x, map.y]).toEqual([106, 70, 106, 120]);
  view['dropList']();
  // Dropping the list does not lay out by itself. The room is 850 now, and 6 + 350 / 2 = 181.
  view['place']();
  expect(view['_offsetX']).toBe(181);
  map['picture']!.know({ w: 0, h: 0 });
});

test.each([[6, 6], [40, 12]])('of %i names in a crowd at least %i are shown, and none covers another or a pin', (count, least) => {
  const spots = [[300, 200], [310, 206], [340, 196], [305, 240], [335, 238], [380, 225]];
  // Six spots are used in turn, and each further round moves 5 right and 9 down: the seventh pin
  // stands at 305, 209.
  const pins = Array.from({ length: count }, (_, i) => ({
    x: spots[i % 6][0] + 5 * Math.floor(i / 6),
    y: spots[i % 6][1] + 9 * Math.floor(i / 6),
    width: 110,
    height: 17,
  }));
  const names = placeNames(pins, { width: 600, height: 500 });
  /** How far a pin lies under a name, by how far their middles are apart. */
  const under = (x: number, y: number) => Math.max(0, Math.min(18, 64 - Math.abs(x))) * Math.max(0, Math.min(17, 17.5 - Math.abs(y)));
  // Lines are higher than their letters.
  const covered = names.filter((a, i) => a && (names.some((b, j) => b && j < i && Math.abs(a.x - b.x) < 110 && Math.abs(a.y - b.y) < 15)
    || pins.some((pin, j) => j !== i && under(a.x + 55 - pin.x, a.y + 8.5 - pin.y) > 115)));
  expect([covered, names.filter(Boolean).length >= least]).toEqual([[], true]);
});

test('beside the small map the place is always whole, and so is a name that has room', () => {
  const plate = stage.addChild(new MapInfoView());
  const line = plate.__txtCityAndPos;
  const seen = ['Lạc Dương', 'Thung Lũng Ngàn Năm Của Rùa Ngủ Nướng'].map((name) => {
    plate.showPlace(name, '（123.145）');
    return [line.text, line.contextWidth <= line.width];
  });
  plate.destroy();
  // The short name stays whole. The long one is cut with no blank before the dots, and its place
  // still follows in full.
  expect(seen).toEqual([['Lạc Dương（123.145）', true], [expect.stringMatching(/^Thung Lũng .*\S…（123\.145）$/), true]]);
});
