/*
 * Lets one player grow through the client's logic and checks the outcome on both sides: levels,
 * stones and pills as the client sees them, attack and life as the server reckons them. Requests
 * go out from the client, the tests wait until its state shows the result, and then compare. The
 * tests lean on each other: the sword that is put on at the start is worn throughout, its place
 * reaches level 4 in the first test, and the second begins with exactly that.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import type { AwakeningData } from '#game/items/Awakening';
import { grownTo, growthSteps } from '#game/items/growthSteps';
import { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { SlotStep } from '#game/items/SlotStep';
import { Logics } from '#game/Logics';
import * as kerun from '#modules/kerun/index';
import * as bodies from '#modules/jinshenequip/index';
import * as mountainSea from '#modules/shanhaiequip/index';
import * as snake from '#modules/snakeequip/index';
import { lineType } from '#sandbox/pieces';
import { growthOf } from '#sandbox/server/growth';
import { test } from '../play/inOrder';
import { countsBy, startPlay, type TestPlay } from '../play/startPlay';
import { blessingStone, forgeStone } from '#sandbox/tables/itemtype.forge';
import { gearType } from '#sandbox/tables/itemtype.gear';
import { bodyMaterial } from '#sandbox/tables/itemtype.pills';

countsBy('normalepforging', 'valdorprivilege');

const bless = new SlotStep(growthSteps.bless);
/**
 * This second step rests on the first: without level 5 in bless it stops at 4, as the refusal
 * below shows.
 */
const blessed = new SlotStep(growthSteps.bless2);
const sword = P.ITEMPOSITION_WEAPON;
let play: TestPlay;

const worn = () => Logics.itemLogic.itemEquip.get(sword);
const stones = () => Logics.itemLogic.checkItemCountInPackage(forgeStone);

/**
 * Goes the way of a real player: the server puts the piece into the bag, and only when the client
 * has it can it be used from there. The last wait makes sure that worn() gives the new piece.
 */
async function wear(type: number): Promise<void> {
  play.there.bag.give(type, 1);
  await play.until(() => Logics.itemLogic.getItemByType(type));
  Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(type)!);
  await play.until(() => worn()?.itemTypeId === type);
}

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  // A place needs a piece to be raised: the helmet's, which stays empty, is refused later on.
  await wear(gearType(sword, 2));
});

afterAll(() => play.stop());

test('a place grows for its stones, fights with it, and hands it to the next piece', async () => {
  // Ten stones pay for levels 1 to 4 and leave none; level 5 alone asks for 5.
  play.cheat(`give ${forgeStone} 10`);
  await play.until(() => stones() === 10);
  const before = play.there.strength.atk;
  for (const level of [1, 2, 3, 4]) {
    expect(bless.raise(sword)).toBe(true);
    await play.until(() => bless.level(sword) === level);
  }
  // The gain is the attack of row 1004 alone. A row holds the whole of its level and does not add
  // to the rows before it.
  expect([stones(), worn()!.bless, play.there.strength.atk - before]).toEqual([0, 4, growthSteps.bless.rows.row(1004)!.atk]);
  // Another level makes him whole, his gear's share included.
  play.there.setLife(1);
  // From a life of 1 the new level has to fill him up. The check follows without a wait, since
  // both values are read on the server, where the cheat has already worked.
  play.cheat('exp 1000000');
  expect(play.there.life).toBe(play.there.strength.life);
  // The new piece has had no stones; its level 4 comes from the place.
  await wear(gearType(sword, 3));
  expect(worn()!.bless).toBe(4);
});

test('what cannot be raised is refused on both sides, and nothing is taken', async () => {
  const told = vi.spyOn(play.there, 'tip');
  // One stone short of the five that the next level costs.
  play.cheat(`give ${forgeStone} 4`);
  play.cheat(`give ${blessingStone} 50`);
  await play.until(() => stones() === 4);
  // The refusal names the full price of 5, not the one stone that is lacking.
  expect([bless.refusal(sword), bless.can(P.ITEMPOSITION_HELMET)]).toEqual([{ item: forgeStone, num: 5 }, false]);
  const { item } = Game.commander;
  // As a client would that does not ask itself first.
  item.upEquipForge(1, sword);
  // Five requests for a place that can take four: the fifth is refused because the other step
  // stands at 4, not for want of stones. With the request before the loop that makes the two tips
  // awaited below.
  for (let level = 1; level <= 5; level++) item.upEquipForge(2, sword);
  await play.until(() => told.mock.calls.length === 2 && blessed.level(sword) === 4);
  expect([bless.level(sword), stones(), blessed.refusal(sword)]).toEqual([4, 4, 'Cần cường hóa đến cấp 5 trước']);
});

test('a place is awakened level by level for its own material, up to the last', async () => {
  const { gEquipActLogic, itemLogic } = Logics;
  const material = bodyMaterial + 10;
  const shown = vi.fn();
  // Stands in for the real dialogs, so that the arguments of each opening can be read afterwards.
  Object.assign(Common.dlgMgr, { openByName: shown });
  play.cheat(`give ${material} 50`);
  await play.until(() => itemLogic.checkItemCountInPackage(material) === 50);
  const powers = [play.there.strength.atk];
  // The client's level is awaited each time, because nextRow has to give the row after the one
  // just reached.
  for (const level of [1, 2, 3, 4]) {
    gEquipActLogic.toActivtion(gEquipActLogic.nextRow(sword)!.id);
    await play.until(() => gEquipActLogic.getTypeActLev(sword) === level);
    powers.push(play.there.strength.atk);
  }
  // The fifty pieces are used up exactly by the four levels, after which the material is no longer
  // wanted. Attack must have risen with each level, not just over all.
  expect([
    itemLogic.checkItemCountInPackage(material),
    gEquipActLogic.isWanted(Item.fromTypeId(material)),
    powers.every((power, i) => i === 0 || power > powers[i - 1]),
  ]).toEqual([0, false, true]);
  // Each time it is told with the row that was reached.
  expect((shown.mock.calls as [string, string, AwakeningData][]).map(([, name, data]) => [name, data.info.id % 10])).toEqual(
    [1, 2, 3, 4].map((level) => ['ActivationFinishView', level]),
  );
});

test('realm gear is awakened once, and what is told for one falling piece leaves the others their time', async () => {
  const { reamlEquipActivationLogic, partLogic } = Logics;
  const shown = vi.fn();
  Object.assign(Common.moduleMgr, { getScreen: shown });
  const place = P.ITEMPOSITION_REALMEQUIPB1;
  play.cheat('realm 1');
  // The cheat works on the server; the client must hold the piece and find it ready before it can
  // ask.
  await play.until(() => reamlEquipActivationLogic.checkIsUp(Logics.itemLogic.itemEquip.get(place)));
  reamlEquipActivationLogic.toActivtion(place);
  await play.until(() => partLogic.getEquipPart(place)?.param1 === 1);
  // No further row is what makes the awakening happen only once.
  expect(reamlEquipActivationLogic.nextRow(place)).toBeUndefined();
  play.cheat('fall 1');
  // The second piece falls 30 seconds after the first. After the skip of 31 seconds below, the
  // first has been down for 61 seconds and is back in the pack, the second for 31 and is not. Were
  // the time shared, both would come or neither.
  play.host.world.skip(30_000);
  play.cheat('fall 2');
  await play.until(() => shown.mock.calls.filter(([, name]) => name === 'RemindEquipFallView').length === 2);
  // Counts from 0 where the cheat counts from 1: 'fall 1' belongs to held(0).
  const held = (n: number) => Logics.itemLogic.getItemByType(lineType(P.ITEMPOSITION_GODWEAPONSPEEQUIP_START + n, 5));
  play.host.world.skip(31_000);
  await play.until(() => held(0));
  expect(held(1)).toBeUndefined();
});

test('places that are blessed alike strengthen in fights too', () => {
  const { there } = play;
  const { places } = growthOf(there.saved);
  const before = there.strength.atk;
  // Writes straight into what is saved, past all requests and prices, so level 5 needs no stones
  // here. Other fields of a place are kept; a place that has not grown yet starts from an empty
  // record.
  for (const position of blessed.positions) places[position] = { ...places[position], ...grownTo(blessed.step, places[position] ?? {}, 5) };
  // No request has passed through the server, so it has to be told that the strength must be
  // reckoned anew.
  there.changed();
  // The first suit; a blessing alone is worth a few.
  expect(there.strength.atk - before).toBeGreaterThan(400);
});

test('a login brings every place that has grown, however many there are', async () => {
  const { places } = growthOf(play.there.saved);
  // Both ends are included, and all the places between them in the order of the position numbers.
  // The odd 7 cannot be mistaken for a level from an earlier test.
  for (let position = P.ITEMPOSITION_REALMEQUIPB; position <= P.ITEMPOSITION_VITALEQUIPE; position++) places[position] = { param1: 7, param2: 0 };
  await play.reconnect();
  // The first place shows that the login has begun to tell; the last is looked at only after
  // everything is answered, so a list cut short would be noticed.
  await play.until(() => Logics.partLogic.getEquipPart(P.ITEMPOSITION_REALMEQUIPB)?.param1 === 7);
  await play.answered();
  expect(Logics.partLogic.getEquipPart(P.ITEMPOSITION_VITALEQUIPE)?.param1).toBe(7);
});

test('pills eaten out of the pack count at once in whatever they strengthen', async () => {
  play.cheat('rebirth 10');
  const { commonLogic, itemLogic } = Logics;
  // Each entry has the feature to open, the pill, and where the client keeps its count.
  for (const [feature, pill, eaten] of [
    [kerun, ItemConst.KERUNPELLET, () => commonLogic.kerunPelletNum],
    [bodies, ItemConst.JINSHENPELLET_START, () => commonLogic.jinShenInfo?.qPellelt],
    [snake, ItemConst.SNAKEPELLET_START, () => commonLogic.snakeEquipPill],
    [mountainSea, ItemConst.SHANHAIGODEQUIPPILLB, () => commonLogic.shanhaiPillUseNum[5]],
  ] as const) {
    play.open(feature);
    await play.answered();
    // Some counts are undefined until something has been told about them; that is taken as none
    // eaten.
    expect(eaten() ?? 0).toBe(0);
    play.cheat(`give ${pill} 1`);
    await play.until(() => itemLogic.getItemByType(pill));
    itemLogic.useItem(itemLogic.getItemByType(pill)!);
    // Nothing is opened again in between: the count must follow from eating alone.
    await play.until(() => eaten() === 1);
  }
});
