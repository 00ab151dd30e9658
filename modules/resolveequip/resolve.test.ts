/*
 * Checks the resolver against a play session started once for all cases: items are given on the
 * server's side, the case waits until the client's pack counts them, and then the resolver is
 * asked what it offers, chooses or yields. A few cases use hand-made items or mocked logic
 * instead, to single out one rule. The session, its pack and `Logics` are shared, so the cases run
 * in order and may find what earlier ones left: a worn ring, spare gear, a raised level.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { RESOLVEEQUIPINDEX as Family } from '#game/items/AutoResolve';
import { Item } from '#game/items/Item';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { ChoiceMenu } from '#game/ui/ChoiceMenu';
import { WorldEvent } from '#game/WorldEvent';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { blessingStone, forgeStone } from '#sandbox/tables/itemtype.forge';
import { gearType } from '#sandbox/tables/itemtype.gear';
import { lineType } from '#sandbox/pieces';
import { coreType, turned } from '#sandbox/spirits';
import { meltings, yieldOf } from './melting';
import { resolveEquipModule as resolver } from './ResolveEquipModule';
import { ResolveEquipStringTable } from './ResolveEquipStringTable';
import { ResolveEquipDialog } from './ui/ResolveEquipDialog';
import { ResolveSetDialog } from './ui/ResolveSetDialog';
import { ResolveSetRender } from './ui/ResolveSetRender';

const ring = gearType(P.ITEMPOSITION_RING, 2);
const saddle = lineType(P.ITEMPOSITION_RIDEQUIPB, 4);
let play: TestPlay;

const held = (type: number): number => Logics.itemLogic.checkItemCountInPackage(type);

/**
 * Gives the pieces one by one and returns once the client counts exactly that many more. The count
 * is taken beforehand, so leftovers of the type do no harm, but nothing else may add or take the
 * same type meanwhile.
 */
async function give(type: number, amount = 1): Promise<void> {
  const before = held(type);
  for (let i = 0; i < amount; i++) play.there.bag.give(type);
  await play.until(() => held(type) === before + amount);
}

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  resolver.initModule();
  // The ring made with 3 is put on as the measure for the later cases: `ring`, made with 2, is
  // useless beside it, and one made with 5 is better.
  await give(gearType(P.ITEMPOSITION_RING, 3));
  Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(gearType(P.ITEMPOSITION_RING, 3))!);
  await play.until(() => Logics.itemLogic.itemEquip.has(P.ITEMPOSITION_RING));
});

afterAll(() => play.stop());

test('useless gear is chosen, better gear is not, and what was announced comes out', async () => {
  await give(ring, 3);
  await give(gearType(P.ITEMPOSITION_RING, 5));
  // `items()` sorts by type, so the three lesser rings stand before the better one, and `slice(0,
  // 3)` below takes just those.
  const rings = resolver.items().filter(({ equipposition }) => equipposition === P.ITEMPOSITION_RING);
  expect(rings.map((item) => resolver.isChosenFirst(item))).toEqual([true, true, true, false]);
  const chosen = rings.slice(0, 3);
  const before = held(forgeStone);
  // Each ring yields 6 stones, and `yieldOf` sums equal materials into one entry: 3 * 6 = 18.
  expect(resolver.yieldOf(chosen)).toEqual([{ item: forgeStone, num: 18 }]);
  resolver.melt(chosen);
  await play.until(() => held(forgeStone) === before + 18);
  expect([held(ring), held(gearType(P.ITEMPOSITION_RING, 5))]).toEqual([0, 1]);
});

test('the second of two quick presses melts nothing again', async () => {
  Object.assign(Common, { tipsManager: { register() {}, unregister() {}, refresh() {} } });
  await give(ring, 2);
  const { hookSet } = Logics.hookLogic;
  // Starts from a value other than 3, so the 3 expected below must come from opening the dialog.
  hookSet.selectedResolve = 1;
  const dialog = stage.addChild(new ResolveEquipDialog());
  // It follows what he wears.
  expect(hookSet.selectedResolve).toBe(3);
  // The spy still lets the calls through, so the rings really melt and the wait for an empty count
  // can end.
  const asked = vi.spyOn(Game.commander.item, 'extraction');
  for (let press = 0; press < 2; press++) dialog.__btnResolve.event(Events.click);
  // Body gear is melted piece by piece, so the ids of all calls are put together before counting.
  // Two rings make 2; a second press that asked again would make 4.
  expect([asked.mock.calls.flatMap(([ids]) => ids).length, dialog.__btnResolve.disabled]).toEqual([2, true]);
  await play.until(() => held(ring) === 0);
  // What the server refuses comes back into view.
  await give(ring);
  // From here on the request goes nowhere, so the ring stays in the pack as it would after a
  // refusal: hidden right after the press, back in the list once 6000 ms have passed.
  asked.mockReturnValue();
  dialog.updateEquipsList();
  const shown = (): boolean => dialog.__list.array.some(({ id }) => id === ring);
  dialog.__btnResolve.event(Events.click);
  const whileMelting = shown();
  pass(6000);
  expect([whileMelting, shown()]).toEqual([false, true]);
  // The real request must be back before the last ring is melted, or it would never leave the pack
  // and the wait below would not end.
  asked.mockRestore();
  dialog.destroy();
  resolver.melt([Logics.itemLogic.getItemByType(ring)!]);
  await play.until(() => held(ring) === 0);
});

test('what is locked or worn stays', async () => {
  const told = vi.spyOn(play.there, 'tip');
  await give(ring);
  play.cheat('lock 1');
  await play.until(() => Logics.itemLogic.getItemByType(ring)!.isEquipLock);
  // The ring is still in the pack; it is missing here because `items()` drops whatever has
  // `isEquipLock` set.
  expect(resolver.items().filter(({ itemTypeId }) => itemTypeId === ring)).toEqual([]);
  // As a client would that does not ask itself.
  Game.commander.item.extraction([Logics.itemLogic.getItemByType(ring)!.id, Logics.itemLogic.itemEquip.get(P.ITEMPOSITION_RING)!.id], 1);
  await play.until(() => told.mock.calls.length === 2);
  expect([held(ring), Logics.itemLogic.itemEquip.has(P.ITEMPOSITION_RING)]).toEqual([1, true]);
  // The ring remains in the shared pack, so it is unlocked for the cases that follow.
  play.cheat('lock 0');
  await play.until(() => !Logics.itemLogic.getItemByType(ring)!.isEquipLock);
});

test('of what lasts for a time only that is offered whose time is over', () => {
  const { container } = Logics.itemLogic.itemPack.getItemPack(3);
  // `isResolveEquip` is forced to true so that the time alone decides. Tab 3 is the one `items()`
  // searches for timed things.
  const item = Object.assign(Item.fromTypeId(saddle), { id: 9001, isResolveEquip: () => true });
  container[item.id] = item;
  const now = Common.timMgr.serverTime;
  // Time 0 means no limit and is not taken for long past; a second ago is over, a minute ahead is
  // not.
  const offered = [0, now - 1000, now + 60_000].map((time) => {
    item.time = time;
    return resolver.items().includes(item);
  });
  // Taken out before the check, so that a failure leaves no made-up item in the shared pack.
  delete container[item.id];
  expect(offered).toEqual([false, true, false]);
});

test('a core that raises the worn one, or beats it, is not chosen', async () => {
  // The core of rank 1 is worn. A second one of the same type can raise it and the one of rank 2
  // beats it, so both must be kept.
  const [core, other] = [1, 2].map((rank) => coreType(turned[0].id, rank));
  const { bag } = play.there;
  bag.give(core);
  bag.wear(bag.items.find(({ type }) => type === core)!, turned[0].id);
  await play.until(() => Logics.itemLogic.itemEquip.countOf(core) === 1);
  await give(core);
  await give(other);
  const chosen = (type: number): boolean => resolver.isChosenFirst(Logics.itemLogic.getItemByType(type)!);
  expect([core, other].map(chosen)).toEqual([false, false]);
});

test('settings are kept by the server and say what is picked; body gear keeps its own', async () => {
  const { itemInfoLogic } = Logics;
  resolver.save(Family.RIDEEQUIP, 3, true);
  // Overwrites the client's copy with other values, so the 3 and the 1 awaited below can only come
  // from what the server kept.
  itemInfoLogic.resolveSet = Array<number>(21).fill(7);
  itemInfoLogic.resolvecheckSet = Array<number>(21).fill(0);
  resolver.execute(WorldEvent.loginOk, []);
  await play.until(() => itemInfoLogic.resolveSet[Family.RIDEEQUIP] === 3 && itemInfoLogic.resolvecheckSet[Family.RIDEEQUIP] === 1);
  // The server's text has a number for body gear too, but the listener skips that family, so its 7
  // survives.
  expect([itemInfoLogic.resolveSet[Family.NORMALEQUIP], itemInfoLogic.resolveSet.length]).toEqual([7, 21]);
  await give(saddle, 2);
  const [first] = resolver.items().filter(({ itemTypeId }) => itemTypeId === saddle);
  // The saddle made with 4 is not picked while its family is kept at 3. Colours come from the
  // first row whose start is not above the level: 3 meets [3, 5] and gives 5, while 4 falls
  // through to [0, 2] and gives 2.
  expect([resolver.checkItemIsSelect(first), resolver.getColorByType(Family.GODWEAPONEQUIP, 3), resolver.getColorByType(Family.NORMALEQUIP, 4)]).toEqual([
    false,
    5,
    2,
  ]);
});

test('who chooses the lowest level gets that one, and leaves the family switched off', () => {
  const saved = vi.spyOn(resolver, 'save').mockReturnValue();
  // The menu is answered at once with its first offer, which has to be the lowest level.
  vi.spyOn(ChoiceMenu, 'below').mockImplementation((_button, _screen, offered) => void offered[0].run());
  const { itemInfoLogic } = Logics;
  const cell = stage.addChild(new ResolveSetRender());
  Object.assign(cell, { owner: stage });
  // A family that starts above level 1 is needed, as otherwise its lowest level could not be told
  // from a plain 1.
  const entry = ResolveEquipStringTable.RESOLVE_SET.find(({ minLev }) => minLev > 1)!;
  const told = [0, 1].map((isOn) => {
    itemInfoLogic.resolvecheckSet[entry.id] = isOn;
    cell.dataSource = { entry, changed() {} };
    cell.__btn.event(Events.click);
    return saved.mock.lastCall;
  });
  // Choosing a level passes the switch on as it was: off stays false, on stays true.
  expect(told).toEqual([[entry.id, entry.minLev, false], [entry.id, entry.minLev, true]]);
  cell.destroy();
  // The window behind the settings picks anew.
  const changed = vi.fn();
  const dialog = stage.addChild(Object.assign(new ResolveSetDialog(), { data: changed }));
  pass(50);
  (dialog.__list.shownCells[0] as ResolveSetRender).__check.event(Events.change, true);
  expect(changed).toHaveBeenCalledOnce();
  dialog.destroy();
  vi.restoreAllMocks();
});

test('the settings are pointed at for the family that most is left out of; what the overlord has outgrown does not count', () => {
  const lord = lineType(P.ITEMPOSITION_LORDEQUIPB, 4);
  // By number the overlord's pieces would win 2 to 1; as they are skipped, the single saddle
  // decides.
  resolver.checkItemNum([lord, lord, saddle].map((type) => Item.fromTypeId(type)));
  expect([Item.fromTypeId(lord).isOverlordEquip(), resolver.aniIndex]).toEqual([true, Family.RIDEEQUIP]);
});

test('sixteen useless pieces light the red dot, one less puts it out', async () => {
  const spare = (): boolean => resolver.dots.has('spare');
  // Tops up what earlier cases left, counting by the same check as the dot. No more than 16 may be
  // there already, since a negative amount gives nothing and waits for a count that does not come.
  await give(ring, 16 - resolver.items().filter((item) => Logics.itemLogic.checkCanExtraction(item)).length);
  await play.until(spare);
  resolver.melt([Logics.itemLogic.getItemByType(ring)!]);
  await play.until(() => !spare());
});

test('an open function changes the first material alone', () => {
  const row = meltings.rows().find(({ replaceconditionparam1 }) => replaceconditionparam1)!;
  const items = (isOpen: boolean): number[] => yieldOf(row, () => isOpen).map(({ item }) => item);
  // Only the first material has a replacement, so the second one, type 4, is the same in both
  // lists.
  expect([items(false), items(true)]).toEqual([[forgeStone, 4], [blessingStone, 4]]);
});

test('an EXP pill far below the level is chosen, and melts', async () => {
  const pill = 960000010;
  // The level is raised far enough for the pill to count as stale, and the session stays at it
  // afterwards.
  play.cheat('level 1300');
  await play.until(() => Game.player.level === 1300);
  await give(pill, 2);
  const pills = resolver.items().filter(({ itemTypeId }) => itemTypeId === pill);
  expect(pills.map((item) => resolver.isChosenFirst(item))).toEqual(pills.map(() => true));
  // Without this an empty list would pass the comparison above.
  expect(pills.length).toBeGreaterThan(0);
  // Of a stack each brings as much.
  const [one, three] = [1, 3].map((amount) => resolver.yieldOf([Object.assign(Item.fromTypeId(pill), { amount })]));
  expect(three).toEqual(one.map(({ item, num }) => ({ item, num: 3 * num })));
  resolver.melt(pills);
  await play.until(() => held(pill) === 0);
});

test('up to the sixth realm gear of the fourth colour is of use, in the seventh it is melted', () => {
  // The player's settings are made to refuse everything, so each true below comes from the realm
  // rule: colours up to 3 at realm 6, up to 4 at realm 7.
  vi.spyOn(Logics.itemInfoLogic, 'checkItemIsSelect').mockReturnValue(false);
  const piece = (color: number): Item => ({ color, isRealmEquip: () => true, isExpMedecine: () => false, isTitle: () => false }) as unknown as Item;
  const melted = [6, 7].map((realm) => {
    Logics.commonLogic.realmlevel = realm;
    return [3, 4, 5].map((color) => resolver.checkItemIsSelect(piece(color)));
  });
  expect(melted).toEqual([[true, false, false], [true, true, false]]);
});

test('investiture gear is offered once a piece of the ninth rank is worn in its place', () => {
  const piece = { equipposition: 610, isRealmEquip: () => false, isFengShenEquip: () => true } as unknown as Item;
  const worn = vi.spyOn(Logics.itemLogic.itemEquip, 'get');
  const offered = [8, 9].map((rank) => {
    worn.mockReturnValue({ rank } as Item);
    // Brackets reach the private method, which TypeScript allows. Rank 8 is just below the needed
    // rank and 9 just meets it.
    return resolver['isOffered'](piece);
  });
  worn.mockRestore();
  expect(offered).toEqual([false, true]);
});

test('the task that teaches melting picks body gear up to the fourth rank', () => {
  const { currentMainTask } = Logics.taskLogic;
  // While this task is current its rule comes before all others, so a piece needs no more than a
  // rank and `isPlayerEquip`. The former task is put back at the end.
  Logics.taskLogic.currentMainTask = { id: 4201 } as typeof currentMainTask;
  const piece = (rank: number): Item => ({ rank, isPlayerEquip: () => true }) as unknown as Item;
  expect([4, 5].map((rank) => resolver.checkItemIsSelect(piece(rank)))).toEqual([true, false]);
  Logics.taskLogic.currentMainTask = currentMainTask;
});
