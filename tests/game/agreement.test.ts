/*
 * Runs a client and a server in one play and compares what the two sides say and do. The setup
 * wraps the query methods of the feature handlers before it logs in, so that the first test can
 * tell which were never called. After that the tests share one player: what one test buys, gives
 * or raises is what the next one finds. Several of them gather mismatches in a list and expect it
 * to be empty together with a lower bound on what was tried, since an empty list alone would also
 * come from pressing nothing.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { claim, isReady, type Offer, priceNow } from '#game/activity/claim';
import type { Hunt } from '#game/draws/Hunt';
import { conditionRows } from '#game/data/conditions';
import { ItemConst } from '#game/items/ItemConst';
import { ItemResource } from '#game/items/ItemResource';
import { needless, neededOf } from '#game/items/needs';
import type { Reward } from '#game/items/rewards';
import type { SlotStep } from '#game/items/SlotStep';
import { Logics } from '#game/Logics';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { loseAnswers } from '#game/net/once';
import { can, heldAmount, type Refusal, shortOf } from '#game/shop/costs';
import { type Goods, mallShelf } from '#game/shop/UnrushInfo';
import { PASS_EXP } from '#modules/zhanling/pass';
import { activities, collections, goods, steps } from '../../tools/faults/families';
import { asksOf } from '../../tools/faults/requestsOf';
import { isMet } from '#sandbox/server/conditions';
import { orderRefusal } from '#sandbox/server/purchases';
import { beginEvents, type EventPlay, startWithEverything } from '../play/startEvents';
import { allScripts, type Scripts, settled, showFeatures } from '../play/known';

/*
 * Whatever feature it is, client and server agree: what the player has is asked for at the login, and what a button says is what changes hands.
 */

const PAID_TOGETHER = 8;
/** Asked when somebody looks there. */
const byWindows =
  /^(campwarfare|factionvie|teamup|xianmeng)\.|\.(toQueryRanks|queryFirstGang|toQueryLucky|toQueryBossLife|toQueryMZTitleLev|queryTime|toQueryLog|toQueryHelpList)$|^xianmengcorral/;
/** What is given there comes back later. */
const LENT = 582;

let play: EventPlay;
let all: Scripts;
/**
 * Names come in when a handler is watched and go out at the first call, so what remains has not
 * been asked yet.
 */
const unasked = new Set<string>();
/** Notes which questions without values a handler is never asked. */
function watch(owner: string, handler: object): void {
  // The wrapper is set on the instance itself, so calls that go through this object meet it, while
  // the class and other instances keep their method.
  const asks = handler as Record<string, (...values: unknown[]) => unknown>;
  for (const [question] of asksOf(handler, (name) => /query/i.test(name) && !/^(_|on|read|told)/.test(name))) {
    const ask = asks[question];
    // A function's length counts the parameters before the first default or rest parameter. A
    // question that declares such a value is left alone, because the login could not know what to
    // pass.
    if (ask.length) continue;
    const name = `${owner}.${question}`;
    unasked.add(name);
    // Keeps the handler as `this` and passes values and result through, so the feature behaves as
    // without the wrapper.
    asks[question] = (...values) => {
      unasked.delete(name);
      return ask.apply(handler, values);
    };
  }
}

// The order matters: the handlers are loaded, then wrapped, and only then does the login happen.
// Wrapped later, questions that the login has already asked would stay in `unasked`.
beforeAll(async () => {
  all = await allScripts();
  for (const [name, { module, proxy }] of Object.entries(all))
    for (const one of new Set([proxy, ...Object.values(module)])) if (one instanceof FeatureHandler) watch(name, one);
  play = await startWithEverything(beginEvents);
  showFeatures(all);
  await settled(play, all);
});
afterAll(() => play.stop());

/**
 * An offer as the pages hold it, perhaps with the goods it shows. The map below keys it by record
 * id, record name and index among its parts, such as "582 name 0", and the id can be read back
 * from that key.
 */
type Shown = Offer & { items?: readonly Reward[] };
/** All that events and features offer now, named by their places. */
const offers = (money: boolean, id?: number): Map<string, Shown> =>
  new Map(
    activities()
      .filter((record) => !id || record.id === id)
      .flatMap((record) =>
        record
          .lines()
          .flatMap((line) => (line.calls === false && !money ? [] : line.parts))
          .map((part, i): [string, Shown] => [`${record.id} ${record.name} ${i}`, part as Shown]),
      )
      .filter(([, offer]) => Boolean(offer.money) === money && (money || offer.send)),
  );
/**
 * Adds up one kind where it stands in several entries: for 2 and 3 of the same item the sum is 5,
 * and for a kind that is not listed it is 0.
 */
const sum = (of: readonly Reward[], kind: number): number => of.reduce((all, { item, num }) => all + (item === kind ? num : 0), 0);

// Has to come first in this play: later tests send requests of their own, and a question asked by
// them would strike its name from `unasked` as well.
test('what a feature asks without being told more is asked at the login', () => {
  expect([...unasked].filter((name) => !byWindows.test(name))).toEqual([]);
});

test('client and server judge all conditions alike', () => {
  const judged = conditionRows.rows().map(({ id }) => ({ id, here: Logics.commonLogic.isCompeletVL(id), there: isMet(play.there, id) }));
  // More than 100 conditions must be unmet. If nearly all were met, two judges that say yes to
  // everything would agree too.
  expect([judged.filter(({ here, there }) => here !== there), judged.filter(({ here }) => !here).length > 100]).toEqual([[], true]);
});

test('what lacks one piece of its price does not grow, and with this one it can', async () => {
  const grown: unknown[] = [];
  let tried = 0;
  // Brings the player to one piece below the price, sends past the client's check, and expects no
  // change. Then it adds the last piece and expects this refusal to be gone.
  const press = async (name: string, refusal: () => Refusal | undefined, send: () => void): Promise<void> => {
    const due = refusal();
    // A refusal that is an object names an item and a number, which can be handed out. Texts and
    // `undefined` have no such piece and are skipped.
    if (typeof due !== 'object') return;
    // With 10 due and 3 held this is 10 - 1 - 3 = 6, which leaves him with 9. With 9 held it is 0
    // and nothing is given.
    const lacking = due.num - 1 - heldAmount(due.item);
    if (lacking > 0) play.there.bag.give(due.item, lacking);
    await play.answered();
    // After the gift another reason may stand in front. The case is then dropped, as the missing
    // piece would no longer be what holds him back.
    if (JSON.stringify(refusal()) !== JSON.stringify(due)) return;
    const held = heldAmount(due.item);
    loseAnswers();
    send();
    await play.answered();
    tried += 1;
    const isSame = (): boolean => JSON.stringify(refusal()) === JSON.stringify(due);
    // Both signs are needed: an unchanged amount shows that nothing was taken, and the same
    // refusal that the thing did not grow for free.
    if (heldAmount(due.item) !== held || !isSame()) grown.push([name, due, held, heldAmount(due.item), refusal()]);
    play.there.bag.give(due.item, 1);
    await play.answered();
    // Another refusal in its place is accepted here; just the one for this item must not remain.
    if (isSame()) grown.push([name, 'has all of', due]);
  };
  for (const one of collections())
    for (const { id } of one.listed().slice(0, 3)) await press(`${one.constructor.name} ${id}`, () => one.raiseRefusal(id), () => one['asks'].raise(id, false));
  for (const step of steps)
    for (const position of step.positions.slice(0, 2)) {
      // The new object has the step as its prototype and a `can` of its own that says yes. So
      // `raise` can be pressed past that check, while the step itself goes on refusing.
      const asked = Object.assign(Object.create(step) as SlotStep, { can: () => true });
      await press(`place ${position}`, () => step.refusal(position), () => void asked.raise(position));
    }
  expect([grown, tried > 50]).toEqual([[], true]);
});

// Each name is tried with a count of 1 and then of 2. Pages are read again after each attempt,
// because one purchase can change the price or the goods of its neighbours.
test('what stands on a button is what changes hands, and the button is another one then', async () => {
  const wrong: unknown[] = [];
  let pressed = 0;
  // As they stand until he presses.
  const pages = new Map<number, Map<string, Shown>>();
  // Builds the offers of one record on first use and keeps them until `pages` is cleared. The id
  // is the number at the start of the name, where `parseInt` stops at the blank.
  const page = (name: string): Map<string, Shown> => {
    const id = Number.parseInt(name, 10);
    return pages.get(id) ?? pages.set(id, offers(false, id)).get(id)!;
  };
  // What can be had once more is bought a second time, by the handful where it is sold so.
  for (const [name, times] of [...offers(false).keys()].flatMap((one): [string, number][] => [[one, 1], [one, 2]])) {
    const offer = page(name).get(name);
    if (!offer || !isReady(offer) || name.startsWith(`${LENT} `)) continue;
    // With a batch of at most 5 the two passes buy 1 and then 2; without a batch both buy 1.
    const count = offer.batch ? Math.min(times, offer.batch.most) : 1;
    const [price, items] = [priceNow(offer) ?? [], offer.items ?? []];
    // Progress of a pass is nothing that lies anywhere.
    const kinds = [...new Set([...price, ...items].map(({ item }) => item))].filter((item) => item !== PASS_EXP);
    // Amounts and page are recorded before the press, the page as text, so that later changes to
    // the same objects cannot alter the record.
    const [before, shown] = [kinds.map((kind) => heldAmount(kind)), JSON.stringify([...page(name)])];
    let isSent = false;
    play.told.length = 0;
    // The callback tells whether a request really went out. A press that `claim` ended on its own
    // is neither waited for nor counted.
    claim(offer, count, () => { isSent = true; });
    if (isSent) await play.answered();
    pages.clear();
    if (!isSent) continue;
    pressed += 1;
    const moved = kinds.map((kind, i) => heldAmount(kind) - before[i]);
    // What is given minus what is paid, for each kind: two times an offer of 1 gem for 5 coins is
    // due 2 gems and -10 coins. A kind on both sides is netted.
    const due = kinds.map((kind) => count * (sum(items, kind) - sum(price, kind)));
    // Wrong is any message in `told`, a difference in amounts, or a page that looks the same as
    // before. The last is not held against an offer without goods and price, which leaves `kinds`
    // empty.
    if (play.told.length || String(moved) !== String(due) || (kinds.length && JSON.stringify([...page(name)]) === shown))
      wrong.push([name, kinds, due, moved, ...play.told]);
  }
  expect([wrong, pressed > 100]).toEqual([[], true]);
}, 300_000);

test('shops take what their goods cost, and give what stands there, as many as they say', async () => {
  const wrong: unknown[] = [];
  let [bought, boughtUp] = [0, 0];
  // Shelves of the mall that have no page open now sell, too.
  const sold = (): Goods[] => [...goods(), ...[1, 2, 3, 4].flatMap(mallShelf)];
  // Buys `count` pieces with the price put into the bag beforehand. If that was all that was left,
  // it then asks for one more, which must bring nothing.
  const buy = async (i: number, one: Goods, count: number): Promise<void> => {
    const { itemTypeId, num, price = [], left } = one;
    // The price comes on top of what he holds, so the purchase cannot fail for want of anything
    // that can be given.
    for (const { item, num: amount } of price) play.there.bag.give(item, count * amount);
    await play.answered();
    // Points are won, not given.
    if (shortOf(price, count)) return;
    const kinds = [...new Set([...price.map(({ item }) => item), itemTypeId])];
    const before = kinds.map((kind) => heldAmount(kind));
    play.told.length = 0;
    one.send(count);
    await play.answered();
    bought += 1;
    const moved = kinds.map((kind, at) => heldAmount(kind) - before[at]);
    // For 2 times a bundle of 3 at a price of 5, this is 6 of the goods and -10 of the currency.
    const due = kinds.map((kind) => count * ((kind === itemTypeId ? num : 0) - sum(price, kind)));
    if (play.told.length || String(moved) !== String(due)) wrong.push([i, itemTypeId, kinds, due, moved, ...play.told]);
    // What he needs no more the client alone counts.
    if (count !== left || neededOf(itemTypeId) !== undefined) return;
    // One more there is none of, on either side.
    boughtUp += 1;
    // He gets the price once more, so that a lack of means cannot be the reason why the next
    // request brings nothing.
    for (const { item, num: amount } of price) play.there.bag.give(item, amount);
    await play.answered();
    const held = heldAmount(itemTypeId);
    one.send(1);
    await play.answered();
    // The same place in a freshly read list. It may be empty by now, which is as good as sold out.
    const now = sold()[i] as Goods | undefined;
    if (heldAmount(itemTypeId) !== held || now?.left || now?.calls) wrong.push([i, itemTypeId, 'one more than', left, now?.left, now?.calls]);
  };
  // This `all` is the list of goods, not the scripts of the same name above. It is replaced after
  // each purchase, and the loop goes on by index.
  for (let i = 0, all = sold(); i < all.length; i++) {
    const { gate, refusal, money, left = Infinity, most = Infinity, note, isGone } = all[i];
    // What is limited is bought up.
    const count = Math.min(left > 10 ? 2 : left, most);
    // Left out are goods for real money, gated or noted ones, and those that are gone or refused
    // for a reason other than what `can` lets pass. A limit of 0 makes `count` 0 and ends here
    // too.
    if (money || gate || isGone || !can(refusal) || count < 1 || note) continue;
    await buy(i, all[i], count);
    all = sold();
  }
  expect([wrong, bought > 60, boughtUp > 10]).toEqual([[], true, true]);
}, 300_000);

// Each hunt is drawn twice, once with 1000 keys in the bag and once with none, and the payment
// that the server books is compared with the price on display.
test('a draw takes the keys that it names, and KNB for those that are missing', async () => {
  const wrong: unknown[] = [];
  const { bag } = play.there;
  // The spy lets the real `pay` run, so the draws go through as usual and only their arguments are
  // noted.
  const paid = vi.spyOn(bag, 'pay');
  const hunts = (): Hunt[] => [
    ...activities().flatMap((record) => record.content.hunt?.(record) ?? []),
    ...[Logics.xunBaoLogic, ...Object.values(all).flatMap(({ module }) => Object.values(module))].flatMap(
      (one) => (one as { hunt?: Hunt } | undefined)?.hunt ?? [],
    ),
  ];
  let drawn = 0;
  for (let i = 0; i < hunts().length; i++)
    for (const held of [1000, 0]) {
      const { key, knb = 0, ask, raising } = hunts()[i];
      if (raising?.comesFirst) continue;
      // All keys go out first, so that exactly `held` of them are there: left-over keys would turn
      // the second case into a draw with keys.
      bag.hand(key, bag.count(key));
      bag.give(key, held);
      await play.answered();
      // Read again, because the hunt was described before the bag changed.
      const { keys = 1, send } = hunts()[i];
      paid.mockClear();
      play.told.length = 0;
      send(1);
      await play.answered();
      // For 10 keys at 5 KNB apiece, he pays 10 keys when he has them and 50 KNB when he has none.
      const due = held ? { item: key, num: keys } : { item: ItemResource.SPECIAL_EMONEY, num: keys * knb };
      drawn += paid.mock.calls.length;
      // One payment with one entry is expected. A draw that took keys and KNB together, or paid
      // twice, would fail.
      if (paid.mock.calls.length !== 1 || JSON.stringify(paid.mock.calls[0][0]) !== JSON.stringify([due]))
        wrong.push([ask, held, due, paid.mock.calls, ...play.told]);
    }
  paid.mockRestore();
  expect([wrong, drawn > 20]).toEqual([[], true]);
});

/** What is offered for money although the server does not sell it now, or sold out although it does. */
const wronglyOffered = (): unknown[] => [...offers(true)].flatMap(([name, { money, isGone, left, refusal, items = [] }]) => {
  // What he no longer needs is refused by the client alone, so the server's answer cannot be held
  // against it.
  if (!money || (refusal && needless(items).length)) return [];
  const [here, there] = [isGone || left === 0 ? 'gone' : refusal, orderRefusal(play.there, money.amount, money.gift)];
  // Compared is just whether each side refuses, not the reason, since the two word it differently.
  return Boolean(here) === Boolean(there) ? [] : [[name, money, here, there]];
});

test('who pays for offers gets what they show, as often as they say', async () => {
  // Levels that are sold one after the other he has not all.
  play.cheat('gm 2');
  await play.answered();
  const wrong = wronglyOffered();
  // The list is fixed before the first payment, so each offer is paid for once, even when its page
  // changes later.
  const sold = [...offers(true)].flatMap(([name, { money, isGone, refusal, items = [] }]) => (money && !isGone && !refusal ? { name, money, items } : []));
  // A payment sets much in motion: several come together, but no neighbours, whose gifts might have changed places.
  const rounds = Math.ceil(sold.length / PAID_TOGETHER);
  for (let round = 0; round < rounds; round++) {
    // With 20 offers there are 3 rounds, and the first takes places 0, 3, 6 and so on to 18.
    // Whether goods are needless is asked in each round anew, as earlier rounds may have filled
    // the need.
    const paid = sold.filter(({ items }, i) => i % rounds === round && !needless(items).length);
    const items = paid.flatMap((offer) => offer.items);
    // Money brings KNB besides, and gems go to a place of their own.
    const kinds = [...new Set(items.map(({ item }) => item))].filter((item) => item > 100 && !(item >= ItemConst.GEM_START && item <= ItemConst.GEM_END));
    const before = kinds.map((kind) => heldAmount(kind));
    play.told.length = 0;
    for (const { money } of paid) play.host.world.pay('Mai', money.amount, money.gift);
    await play.answered();
    // Offers of one round are judged together: if two of them bring the same kind, their numbers
    // are added.
    const [moved, due] = [kinds.map((kind, i) => heldAmount(kind) - before[i]), kinds.map((kind) => sum(items, kind))];
    if (play.told.length || String(moved) !== String(due)) wrong.push([paid.map(({ name, money }) => [name, money]), kinds, due, moved, ...play.told]);
  }
  // The comparison is made again after the payments, when many offers are sold out or have moved
  // on to their next level.
  expect([[...wrong, ...wronglyOffered()], sold.length > 100]).toEqual([[], true]);
}, 300_000);

test('what the client refuses the server does not give', async () => {
  const given: unknown[] = [];
  for (const [name, offer] of offers(false)) {
    const isGone = offer.isGone || offer.left === 0;
    // Pressed is what is gone or refused. A refused offer that `leads` somewhere is passed over,
    // unless it is gone.
    if (!isGone && (!offer.refusal || offer.leads)) continue;
    // The whole bag is compared as text, so goods of a kind that the offer does not name would
    // show as well.
    const before = JSON.stringify(play.there.bag.items);
    offer.send(1);
    await play.answered();
    if (JSON.stringify(play.there.bag.items) !== before) given.push([name, isGone ? 'gone' : offer.refusal]);
  }
  expect(given).toEqual([]);
});
