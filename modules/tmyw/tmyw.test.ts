/*
 * Plays the sale of beast shards: how many may still be bought, what counts towards that number,
 * and what they cost without the card. The player starts with 7 shards, and each step waits until
 * the offer has followed the bag or the letters.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { claim } from '#game/activity/claim';
import { Logics } from '#game/Logics';
import type { Shop } from '#game/ui/shop/GoodsView';
import { numbers } from '#game/data/numbers';
import * as email from '#modules/email/index';
import * as kerun from '#modules/kerun/index';
import { attached, post } from '#sandbox/features/email';
import { shardOf } from '#sandbox/rareBeasts';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';
import { countsBy } from '#tests/play/startPlay';

countsBy();

const BEASTS = numbers.recharging.activity + 2;
const [BEAST, SHARD] = [102, shardOf(102)];

let play: EventPlay;
beforeAll(async () => {
  play = await startEvents(BEASTS);
  play.cheat('level 100');
  for (const script of [email, kerun]) play.open(script);
  play.cheat(`shards 7 ${BEAST}`);
  await play.until(() => Logics.itemLogic.itemPack.countOf(SHARD) === 7 && Logics.commonLogic.kerunInfo[BEAST]);
});
afterAll(() => play.stop());

test('shards are sold until the beast needs no more, with those that wait in a letter; without the card for the full price, and nobody asks', async () => {
  const { bag } = play.there;
  const shards = () => (activity(BEASTS).page.data as Shop).goods()[0];
  await play.until(() => shards().itemTypeId === SHARD);
  // With 7 shards 3 are left to buy, so the beast needs 10. The gate is the card, which the player
  // lacks.
  expect([shards().left, shards().gate?.isMet]).toEqual([3, false]);
  // A shard that still lies in a letter counts too: 3 left become 2.
  post(play.there, { ...attached([{ item: SHARD, num: 1 }]), isHaveAttach: 1 });
  await play.until(() => shards().left === 2);
  bag.give(5, 1000);
  await play.until(() => bag.count(5) >= 1000);
  const before = bag.count(5);
  // Asks for 3 while 2 are left, so a refusal must be told and nothing may be paid.
  activity(BEASTS).rewards()[0].ask(undefined, 3);
  await play.until(() => play.told.length);
  claim(shards(), 2, () => {});
  await play.until(() => shards().left === 0);
  // The single message is the refusal, so the purchase itself asked nothing. Two shards cost 60,
  // 30 each, and the bag holds 7 + 2 = 9; the tenth is still in the letter.
  expect([play.told, before - bag.count(5), bag.count(SHARD)]).toEqual([['Dị thú không cần thêm mảnh'], 60, 9]);
});
