/*
 * Checks which rings the automatic melting takes. A ring of rank 3 is worn, and then rings of rank
 * 2 arrive: first as loot, which must melt, then in ways that the player chose, after which they
 * must stay. The tests change the server's memory directly, let the client fetch the result, and
 * count what lies in the pack. The kept rings pile up on purpose, since the end checks that they
 * outlast a change of the worn ring. Therefore the order of the steps matters.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { claim } from '#game/activity/claim';
import { huntStore } from '#game/draws/HuntStore';
import { Game } from '#game/Game';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { setAutoResolve } from '#game/items/setAutoResolve';
import { Logics } from '#game/Logics';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { loseAnswers } from '#game/net/once';
import { mallGoods, UnrushInfo } from '#game/shop/UnrushInfo';
import * as auction from '#modules/auction/index';
import * as email from '#modules/email/index';
import { attached, official, post } from '#sandbox/features/email';
import { isRival } from '#sandbox/server/rivals';
import { gearType } from '#sandbox/tables/itemtype.gear';
import { startPlay, type TestPlay } from '../play/startPlay';

const [better, ring] = [3, 2].map((rank) => gearType(P.ITEMPOSITION_RING, rank));
/**
 * The first is the item that arrives, the second the row of the shop's table that sells it.
 */
const [PILL, PILL_FOR_SILVER] = [960_000_010, 29_600_000_100];
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  for (const script of [auction, email]) play.open(script);
  for (const cheat of ['level 1400', 'recharge 10000', 'card 1 30', `give ${better}`]) play.cheat(cheat);
  await play.until(() => held(better) && auction.module.myScore);
  // Worn before melting is turned on, so that the rank 2 rings find something better in their
  // place from the start.
  Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(better)!);
  await play.until(() => Logics.itemLogic.itemEquip.has(P.ITEMPOSITION_RING));
  setAutoResolve(true);
});
afterAll(() => play.stop());

/**
 * Counts the pack alone; a ring that is worn or in the storage is not in it.
 */
const held = (type: number): number => Logics.itemLogic.itemPack.countOf(type);

/** A ring that somebody sells. */
function listed(ownerId: number): number {
  // Puts the offer straight into the server's auction, without a seller's packet. It does not run
  // out, and `ownerId` decides whether it can be bought or taken back.
  const house = play.host.world.memory('auction', () => ({ nextId: 1, trades: [] as object[] }));
  const tradeId = house.nextId++;
  house.trades.push({ tradeId, itemType: ring, num: 1, price: 20, ownerId, timeLimit: Infinity });
  return tradeId;
}

/**
 * Posts a letter, waits until the client has it, and takes what is attached. The letter is found
 * by its title, so each call needs another one.
 */
async function takeOut(title: string, items: number[], more: Parameters<typeof post>[1] = {}): Promise<void> {
  post(play.there, { ...more, isHaveAttach: 1, title, ...attached(items.map((item) => ({ item, num: 1 }))) });
  const letter = () => email.module.getEmailInfoPart().find((one) => one.title === title);
  await play.until(letter);
  email.module.awardEmailPrize(letter()!.id);
  await play.until(() => !letter()!.isHaveAttach);
}

/**
 * Each way must bring exactly one ring of rank 2. The lesser ring beside the prize is not counted.
 */
const ways: Record<string, () => Promise<unknown> | void> = {
  'bought at auction': () => auction.module.toBuy(1, listed(play.host.world.file.all().find(isRival)!.id), 1),
  'taken back from there': () => auction.module.toUnsale(1, listed(play.there.id)),
  'sent back by letter': () => takeOut('ring', [ring]),
  'won with other things': () => takeOut('prizes', [ring, gearType(P.ITEMPOSITION_RING, 1)], { type: official }),
  async 'taken out of the storage'() {
    const { items } = play.there.bag;
    // Placed on the server behind the client's back, so the client has to ask for the storage
    // before it can take out number 77.
    items.push({ id: 77, type: ring, amount: 1, position: P.ITEMPOSITION_STORAGE });
    Logics.itemStorageLogic.onQueryStorage();
    await play.until(() => Logics.itemLogic.itemStorage.get(77));
    Logics.itemLogic.getItemFromStroage(77);
  },
  async 'taken out of a hunt\'s store'() {
    const store = huntStore(12);
    // The key 12 is the hunt that `huntStore(12)` asks for.
    play.there.memory('hunts', () => ({}) as Record<number, object>)[12] = { items: [{ id: 78, type: ring, amount: 1 }], nextId: 2 };
    store.query();
    await play.until(() => store.count);
    store.takeOut(78);
  },
};

test('melting by itself takes loot, and nothing that the player has chosen', async () => {
  play.there.bag.give(ring);
  await play.until(() => play.there.bag.count(ring) === 0);
  // Loot that found no room waits in a letter.
  await takeOut('loot', [ring, gearType(P.ITEMPOSITION_RING, 1)]);
  // The same two rings as in 'prizes', but without `official`: that letter's things are kept,
  // these melt.
  await play.until(() => play.there.bag.count(ring) === 0);
  await play.answered();
  // However much he has chosen before.
  Logics.itemInfoLogic.loadChosen(Array.from({ length: 300 }, (_, i) => 1e6 + i).join());
  for (const [way, get] of Object.entries(ways)) {
    // None of them speaks for the next.
    loseAnswers();
    const before = held(ring);
    await get();
    // First the ring has to arrive, then the answers are awaited, so that a melting would have
    // happened before the count. The way stands in the comparison to be named in a failure.
    await play.until(() => held(ring) > before);
    await play.answered();
    expect([way, held(ring)]).toEqual([way, before + 1]);
  }
  // He may eat it at once, which is what he has bought it for.
  const melts = vi.spyOn(Game.commander.item, 'extraction');
  // Watched on the server, as the pill may be eaten before it is seen in the pack.
  const bought = vi.spyOn(play.there.bag, 'give');
  claim(UnrushInfo.fromObject(mallGoods.row(PILL_FOR_SILVER))!, 1, () => {});
  await play.until(() => bought.mock.calls.some(([type]) => type === PILL));
  await play.answered();
  expect(melts.mock.calls).toEqual([]);
  // Where nothing melts, the card takes experience by itself, whatever the level.
  setAutoResolve(false);
  play.cheat(`give ${PILL} 1`);
  await play.until(() => !held(PILL));
  setAutoResolve(true);
  // It still knows them when he puts on something better, though the page was loaded anew.
  Logics.itemInfoLogic.loadChosen('');
  // The list was emptied as on a fresh page, and this brings back what the server has kept.
  Logics.sysClientControlLogic.query(ClientControlActionEnum.TYPE_CHOSENITEMS);
  await play.answered();
  const best = gearType(P.ITEMPOSITION_RING, 5);
  play.cheat(`give ${best}`);
  await play.until(() => held(best));
  Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(best)!);
  // The replaced ring came by a cheat and was not chosen, so it melts. That shows that melting was
  // at work while the others stayed.
  await play.until(() => Logics.itemLogic.itemEquip.get(P.ITEMPOSITION_RING)?.itemTypeId === best && !held(better));
  await play.answered();
  // Six ways, so six rings.
  expect(held(ring)).toBe(Object.keys(ways).length);
});
