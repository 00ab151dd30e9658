/*
 * Plays against a running world and checks what `ownNeed` says is missing to the next level, when
 * the panel's dot is lit, and what can be learned of another player who has left. The tests share
 * one `play` and change its tables and records in place; the first relies on a player who is still
 * at level 1. Cheats and direct writes change the world's side, and `play.until` waits until the
 * game's side has heard of it.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from '#game/Game';
import { gemTypes, getGemId } from '#game/items/gemPlaces';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { OtherPlayerAct } from '#game/net/OtherRecords';
import { levels } from '#game/player/levels';
import { bodies } from '#modules/jinshenequip/bodies';
import { gemsOf } from '#sandbox/server/gems';
import { growthOf } from '#sandbox/server/growth';
import { gearType } from '#sandbox/tables/itemtype.gear';
import { bodyKinds } from '#sandbox/tables/valdorprivilege';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { TestClient } from '#tests/play/TestClient';
import { ownNeed } from './expItems';
import { profileHub } from '#game/player/profileHub';

let play: TestPlay;

beforeAll(async () => { play = await startPlay(); });
afterAll(() => play.stop());

test('items bring the next level, each 1 % more than its table says', async () => {
  play.cheat('expitems 3');
  await play.until(() => ownNeed()?.held === 3);
  const { exp = 0, item = 0, itemexp = 0 } = levels.row(1)!;
  // Multiplying by 1.01 comes to the same as the 101 / 100 that `ownNeed` works with.
  expect(ownNeed()).toMatchObject({ missing: Math.ceil(exp / (itemexp * 1.01)), isFull: false });
  Logics.itemLogic.batchUseItemAllCount(item, 1);
  await play.until(() => Game.player.level > 1);
  // The one item used carries him past levels 1 and 2: what each of them takes is subtracted from
  // 505, and the rest is his new experience. Two of the three items are left.
  expect([Game.player.exp, ownNeed()?.held]).toEqual([505 - exp - (levels.row(2)?.exp ?? 0), 2]);
});

// With 400 of 1000 and items of 100, 100 * 600 / (101 * 100) is about 5.94, so 6 are missing. An
// item of 1000 / 1.01 brings 1000, so one must do, and rounding must not make it two. A full level
// misses none.
test.each([
  { name: 'some are missing', exp: 400, itemexp: 100, missing: 6, isFull: false },
  { name: 'a quotient that comes out even', exp: 0, itemexp: 1000 / 1.01, missing: 1, isFull: false },
  { name: 'the level is full', exp: 1000, itemexp: 100, missing: 0, isFull: true },
])('what a level of 1000 takes: $name', ({ exp, itemexp, missing, isFull }) => {
  // Writes into the row of the table itself, as `ownNeed` looks it up by the player's level.
  Object.assign(levels.row(7)!, { exp: 1000, itemexp });
  Object.assign(Game.player, { level: 7, exp });
  expect(ownNeed()).toMatchObject({ missing, isFull });
});

test('a piece that can be awakened lights the panel, but does not call for making', async () => {
  const { bag } = play.there;
  const [page] = profileHub.pages[0].pages!;
  const sword = gearType(P.ITEMPOSITION_WEAPON, 1);
  bag.give(sword);
  bag.wear(bag.items.find(({ type }) => type === sword)!, P.ITEMPOSITION_WEAPON);
  // The sword has to be worn first, or the dot would be out merely for want of a piece.
  await play.until(() => Logics.itemLogic.itemEquip.get(P.ITEMPOSITION_WEAPON));
  expect(page.dot!()).toBe(false);
  const { needitem = 0, neednum } = Logics.gEquipActLogic.nextRow(P.ITEMPOSITION_WEAPON)!;
  // Exactly what the next row asks for, which must be enough to light `dot` while `hint` stays
  // out.
  bag.give(needitem, neednum);
  await play.until(page.dot!);
  expect(page.hint!()).toBe(false);
});

test('who a player is, what he wears and how it has grown is told, also when he has left; of many the last few are remembered', async () => {
  const other = await TestClient.play(play.host.url, 'Lan');
  // `saved` is the record that stays when he leaves; `there` is the live player, who goes with his
  // connection.
  const saved = play.host.world.file.find('Lan')!;
  const there = play.host.world.players.get(saved.id)!;
  const sword = gearType(P.ITEMPOSITION_WEAPON, 1);
  there.bag.give(sword);
  there.bag.wear(there.bag.items.find(({ type }) => type === sword)!, P.ITEMPOSITION_WEAPON);
  // Counts places from 1, beginning at the wristbands; arrays are read with it less 1.
  const place = P.ITEMPOSITION_WEAPON - P.ITEMPOSITION_WRISTBANDS + 1;
  const small = getGemId(1, place, 2);
  // What is written here is looked for again below: 7 and 2 come back as `bless` and `bless2`, the
  // gem's level as 3, and 0b11 as the `flag` of the awakening.
  growthOf(saved).places[P.ITEMPOSITION_WEAPON] = { param1: 7, param2: 2 };
  growthOf(saved).places[P.ITEMPOSITION_GODREVELATIONEOUIPB] = { param1: 0, param2: 0, shenqipro: { 1: 40, 9: 25 }, shenqiproisMax: { 1: 1 } };
  growthOf(saved).awakened[bodyKinds[place - 1]] = 0b11;
  gemsOf(saved).set[small] = { id: 1_010_003, level: 3 };
  // Read back below as `bLevel` 30 with 6 at each `fused` place of `bodies[1]`, and as ring 3 with
  // `star` 7 and `castLev` 2.
  there.world.cheat(there, 'goldenbody 2 30 6');
  there.world.cheat(there, 'ring 3 7 2');
  other.close();
  // Once the world no longer lists him, the answers can come only from what was saved.
  await play.until(() => !play.host.world.players.has(saved.id));
  const { itemLogic, profileLogic } = Logics;
  profileLogic.requestOtherPlayerInfo(saved.id);
  profileLogic.requestOtherEquip(saved.id, P.ITEMPOSITION_WRISTBANDS, false, P.ITEMPOSITION_CLOTH);
  await play.until(() => itemLogic.otherItemEquip[saved.id]?.get(P.ITEMPOSITION_WEAPON));
  profileLogic.requestOtherEquipPart(saved.id, P.ITEMPOSITION_WRISTBANDS, false, P.ITEMPOSITION_CLOTH);
  profileLogic.requestOtherEquipPart(saved.id, P.ITEMPOSITION_GODREVELATIONEOUIPB, false, P.ITEMPOSITION_GODREVELATIONEOUIPE);
  profileLogic.requestOtherGem(saved.id);
  profileLogic.requestOtherLines(saved.id);
  await play.until(() => profileLogic.getequipOhterPlayerequipPart(saved.id));
  const theirs = itemLogic.otherItemEquip[saved.id].get(P.ITEMPOSITION_WEAPON)!;
  expect(profileLogic.getotherPlayerequipPart(saved.id).info[P.ITEMPOSITION_GODREVELATIONEOUIPB]).toMatchObject({
    shenqipro: { 1: 40, 9: 25 },
    shenqiproisMax: { 1: 1 },
  });
  expect([theirs.bless, theirs.bless2, theirs.gems[small]?.level, profileLogic.equipGemInfo[saved.id]?.gemlev[place - 1]]).toEqual([7, 2, 3, 3]);
  expect(profileLogic.equipGemInfo[saved.id]!.gemattr[place - 1]).toBe(gemTypes.row(1_010_003)!.atk);
  expect(profileLogic.getequipOhterPlayerequipPart(saved.id)!.godEquipActivation[bodyKinds[place - 1]]?.flag).toBe(0b11);
  expect([profileLogic.otherPlayerBaseInfo[saved.id]?.szName, itemLogic.otherItemEquip[saved.id].get(P.ITEMPOSITION_WEAPON)?.itemTypeId]).toEqual([
    saved.name,
    sword,
  ]);
  // A gem that he takes out is gone.
  delete gemsOf(saved).set[small];
  profileLogic.requestOtherGem(saved.id);
  // `theirs` is the piece fetched before, so the new answer has to change it in place for this
  // wait to end.
  await play.until(() => !theirs.gems[small]);
  profileLogic.requestOtherJinShen(saved.id);
  profileLogic.requestOtherDragonRing(saved.id);
  Game.commander.otherAction.requestOtherPlayerInfo(OtherPlayerAct.plays, saved.id);
  await play.until(() => profileLogic.getotherPlayerEquipPartPlayInfo(saved.id));
  expect(profileLogic.getequipOhterPlayerequipPart(saved.id)!.bLevel).toBe(30);
  expect(profileLogic.getOhterJinShenEquipInfo(saved.id)?.info).toEqual(Object.fromEntries(bodies[1].fused.map((at) => [at, 6])));
  expect(profileLogic.getotherPlayerDragonRing(saved.id)?.info).toEqual({ 3: { star: 7, castLev: 2 } });
  expect(profileLogic.getotherPlayerEquipPartPlayInfo(saved.id)!.info[P.ITEMPOSITION_WEAPON]).toMatchObject([{ ucPlay: 1, param1: 7 }]);
  // More places than a packet has room for.
  for (let position = P.ITEMPOSITION_REALMEQUIPB; position <= P.ITEMPOSITION_REALMEQUIPE; position++)
    growthOf(saved).places[position] = { param1: 5, param2: 0 };
  profileLogic.requestOtherEquipPart(saved.id, P.ITEMPOSITION_REALMEQUIPB, false, P.ITEMPOSITION_REALMEQUIPE);
  // Waits for the last place of the range, so an answer that stopped at the first packet would not
  // pass.
  await play.until(() => profileLogic.getotherPlayerequipPart(saved.id).info[P.ITEMPOSITION_REALMEQUIPE]);
  // With his bag emptied, a new answer must take away the gear known from before and not merely
  // add to it.
  Object.assign(saved.features.bag!, { items: [] });
  profileLogic.requestOtherEquip(saved.id, P.ITEMPOSITION_WRISTBANDS, false, P.ITEMPOSITION_CLOTH);
  await play.until(() => !itemLogic.otherItemEquip[saved.id].count);
  // Asking for the parts of an id is enough to have it remembered. Twenty of them push him out,
  // and his base info and gear go too.
  for (let id = 1; id <= 20; id++) profileLogic.getotherPlayerequipPart(id);
  expect([profileLogic.otherPlayerBaseInfo[saved.id], itemLogic.otherItemEquip[saved.id]]).toEqual([undefined, undefined]);
});
