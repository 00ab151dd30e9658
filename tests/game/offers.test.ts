/*
 * Checks the event table from both sides: records built as the client builds them are held against
 * the rules by which the server counts, prices and refuses. A second group of tests looks at the
 * economy, turning goods into KNB through the mall's prices and comparing packs, draws and offers.
 * Both start from rowsOf() and made(), which give a fresh record for each activity. Mismatches are
 * gathered in a list and compared with an empty one, so that a failure names all the rows at once,
 * and many tests also demand a minimum number of comparisons, lest they pass because everything
 * was skipped.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { priceNow } from '#game/activity/claim';
import { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { answerForm, answersOf } from '#game/activity/contentTypes';
import { type ActivityRow, activityOf, indexOf } from '#game/activity/activityTables';
import { TargetContent } from '#game/activity/targets';
import { writeAnswer } from '#game/activity/words';
import { ItemResource } from '#game/items/ItemResource';
import { StringId } from '#game/net/StringId';
import { AltarContent, huntAt } from '#modules/prayeraltar/contents';
import { agreedPrice } from '#sandbox/priceList';
import { activities, priceFor, servedBy } from '#sandbox/server/activities';
import { asksByContent } from '#sandbox/server/activityPrices';
import type { GoodsRow } from '#sandbox/tables/shoppingmall';
import { countsBy, startPlay, type TestPlay } from '../play/startPlay';

countsBy();

const KNB = 5;
/** A thousand of it are worth a KNB. */
const SILVER = 980_000_201;
let play: TestPlay;
beforeAll(async () => { play = await startPlay(); });
afterAll(() => play.stop());

const rowsOf = (): ActivityRow[] => Object.values(play.host.world.rows<ActivityRow>('sevendaylateron'));
/**
 * Feeds a new record with those of the given rows that share the activity of the main row. Callers
 * may pass altered rows, and may change the record freely, since nothing is kept between calls.
 */
const made = (main: ActivityRow, rows = rowsOf()): CommonActivityMainData => {
  const record = new CommonActivityMainData(activityOf(main.id));
  for (const row of rows) if (activityOf(row.id) === activityOf(main.id)) record.fromConfig(row);
  return record;
};

test('what can be had several times is gone after the last', () => {
  const wrong: string[] = [];
  for (const main of rowsOf().filter(({ id }) => indexOf(id) === 0)) {
    const [told, read] = [made(main), made(main)];
    const several = told.rewards().filter(({ limit }) => limit > 1);
    // Some are told in a way of their own.
    if (!several.length || told.content.hears || told.content.row?.parts) continue;
    for (const row of several) row.hasNum = row.limit;
    told.openServerTime = 260301;
    // Sends the used-up state through the text form: only `told` knows that hasNum has reached the
    // limit, and `read` must learn it from the answers alone. With a limit of 3, a form that
    // carried merely "taken" or a smaller count would leave the row open in `read`.
    for (const kind of answersOf(told.content)) read.onServerInfo(writeAnswer(answerForm(told.contenttype, { id: told.id, fun: told.fun }), told, kind));
    if (several.some(({ index }) => !read.rowAt(index)!.checkHasGain())) wrong.push(`${told.id} ${told.name}`);
  }
  expect(wrong).toEqual([]);
});

test('a gift of an event is offered from the same deed on, and as often, as the server gives it', () => {
  const [{ there }, { world }] = [play, play.host];
  const told: string[][] = [];
  // Catches the server's answers instead of letting them out. Only event answers are kept, without
  // their first two fields, which is the shape onServerInfo takes: a|b|c|d becomes [c, d].
  vi.spyOn(there, 'answerText').mockImplementation((id, text) => void (id === StringId.actInfo && told.push(text.split('|').slice(2))));
  const wrong: unknown[] = [];
  const compared = { offered: 0, refused: 0 };
  for (const main of rowsOf().filter(({ id }) => indexOf(id) === 0)) {
    const record = made(main);
    const { race, price, refuses, limit } = servedBy(world, main.contenttype);
    const { hears, hunt, lines, wheel } = record.content;
    // Draws and races give their prizes unasked, and some only tell; of others the deeds are counted elsewhere.
    if (hunt || wheel || race || hears || lines?.(record).every(({ parts }) => !parts.some(({ send }) => send)) || !(price || refuses || main.contentvalue))
      continue;
    activities.begin(world, record.id, 3_600_000);
    // The client's record gets the very window the server has opened, so that a difference found
    // below can't come from their times.
    const { from, to } = activities.window(world, record.id)!;
    Object.assign(record, { openTime: from, endTime: to });
    const goals = record.rewards().flatMap(({ condition }) => (condition.match(/\d+/g) ?? []).map(Number));
    // Tries each number in a condition just below and just at the goal, plain and a hundredfold: 5
    // gives 4, 5, 499 and 500. A goal of 0 would give -1, which is dropped; the Set removes
    // repeats, and 0 is tried in any case.
    const edges = goals.flatMap((goal) => [goal - 1, goal, 100 * goal - 1, 100 * goal]).filter((deeds) => deeds >= 0);
    for (const myvalue of new Set([0, ...edges])) {
      // Changes the server's own counter object in place, so that tell() and refuses() below see
      // the same deeds. `chosen` gets a 1 for every reward and one more.
      const deeds = Object.assign(activities.counted(there, record.id), { myvalue, chosen: record.rewards().map(() => 1).concat(1) });
      told.length = 0;
      activities.tell(there, record.id);
      for (const fields of told) record.onServerInfo(fields);
      // If the server answered nothing, the record still shows the round before, so its rows are
      // not compared.
      for (const row of told.length ? record.rewards() : []) {
        const [part] = row.parts();
        const line = activities.row(world, record.id, row.index)!;
        if (!part || part.money || !row.checkCanView()) continue;
        // A refusal rule of the event decides first. Without one, a row with a price is never
        // refused here, and any other must have been reached.
        const refusal = refuses ? refuses(there, line, deeds, 0, 1) : price || activities.isReached(there, line) ? undefined : 'not reached';
        // The client's limit beside the server's, which falls back to the row's num and then to 1.
        // Rows made of several parts have no single limit and are left out.
        const times = record.content.row?.parts ? undefined : [row.limit, limit?.(line, there) ?? line.num ?? 1];
        compared[refusal ? 'refused' : 'offered'] += 1;
        // What a card or a recharge of the day opens is compared below.
        const isAlike = part.gate !== undefined || Boolean(part.refusal) === Boolean(refusal);
        if (!isAlike || times?.[0] !== times?.[1])
          wrong.push([row.id, main.name, { myvalue, shown: part.refusal, refusal, times }]);
      }
    }
  }
  expect([wrong, compared.offered > 500, compared.refused > 500]).toEqual([[], true, true]);
});

test('a row that names no limit has the same one on both sides', () => {
  const { world } = play.host;
  const mains = new Map(rowsOf().filter(({ id }) => indexOf(id) === 0).map((main) => [activityOf(main.id), main]));
  const wrong = rowsOf().flatMap((row) => {
    const main = mains.get(activityOf(row.id));
    // -1 says that there is none.
    if (!main || main === row || row.num === -1) return [];
    return ['num', 'limitvalue'].flatMap((column) => {
      // Blanks one column at a time and lets both sides fall back to their defaults. The record
      // gets just the main row and this one, so rewards()[0] is the row in question. If num is
      // blank and the server has no limit rule, it says 1, and the client must too.
      const plain = { ...row, [column]: undefined };
      const record = made(main, [main, plain]);
      if (record.content.row?.parts || record.content.wheel) return [];
      const [shown, limit] = [record.rewards()[0].limit, servedBy(world, main.contenttype).limit?.(plain, play.there) ?? plain.num ?? 1];
      return shown === limit ? [] : [[row.id, main.name, column, shown, limit]];
    });
  });
  expect(wrong).toEqual([]);
});

test('what events ask of who has one privilege card, or none, is what the server takes', async () => {
  const amounts = (price: readonly { item: number; num: number }[] = []) => price.flatMap(({ item, num }) => (num ? [[item, num]] : []));
  const wrong: unknown[] = [];
  let compared = 0;
  for (const card of [0, 1, 2, 3]) {
    // Exactly one card is held in each round, and none in the first: for 2, cards 1 and 3 are set
    // to 0 and card 2 to 30. The answers must be in before priceNow() reads the client's state.
    for (const kind of [1, 2, 3]) play.cheat(`card ${kind} ${kind === card ? 30 : 0}`);
    await play.answered();
    for (const main of rowsOf().filter(({ id }) => indexOf(id) === 0)) {
      const asks = asksByContent[main.contenttype ?? 0];
      for (const row of asks ? made(main).rewards() : []) {
        const offer = row.offer();
        if (!offer.price || offer.money) continue;
        const served = priceFor(play.there, rowsOf().find(({ id }) => id === row.id)!, asks!);
        compared += 1;
        const shown = priceNow(offer);
        // Whether there is a price at all is compared too, since a missing price and an empty one
        // give the same empty list of amounts.
        if (JSON.stringify([Boolean(shown), amounts(shown)]) !== JSON.stringify([Boolean(served), amounts(served)]))
          wrong.push([row.id, main.name, { card, shown, served }]);
      }
    }
  }
  expect([wrong, compared > 500]).toEqual([[], true]);
});

test('a row that names a product and its price sells it', () => {
  const wrong: unknown[] = [];
  let compared = 0;
  for (const main of rowsOf().filter(({ id }) => indexOf(id) === 0)) {
    const record = made(main);
    if (record.content.wheel) continue;
    for (const row of record.rewards()) {
      const { condition, condition1, condition2, openvalue, openvalue2, giftcondition } = rowsOf().find(({ id }) => id === row.id)!;
      // Empty columns and lists such as "1,2" become NaN, which fails the comparison with 300 and
      // so can't be taken for a product.
      const named = [condition, condition1, condition2, openvalue, openvalue2, giftcondition].map(Number);
      // A number counts as a product only if its agreed price stands in the same row as well; a
      // number that merely happens to be a product's is thereby passed over.
      const product = named.find((one) => one > 300 && agreedPrice(one) && named.includes(agreedPrice(one)!));
      if (!product) continue;
      compared += 1;
      const sold = row.parts().flatMap(({ money }) => money ?? []).map(({ gift, amount }) => [gift, amount]);
      if (JSON.stringify(sold) !== JSON.stringify([[product, agreedPrice(product)]])) wrong.push([row.id, main.name, product, sold]);
    }
  }
  expect([wrong, compared > 100]).toEqual([[], true]);
});

/** What the mall asks for one of a thing, in KNB. */
function mallPrices(): Map<number, number> {
  const unit = new Map<number, number>([[KNB, 1], [SILVER, 0.001], [ItemResource.SPECIAL_EMONEY2, 0.001]]);
  for (const { itemtype, num, realprice, costtype } of Object.values(play.host.world.rows<GoodsRow>('shoppingmall'))) {
    // Keeps the lowest price for one piece: 10 for 50 KNB give 5, and a later offer of 1 for 6
    // does not raise it. Goods sold for another currency stay out of the map, and each caller
    // decides what a missing price means.
    if (costtype === 1) unit.set(itemtype, Math.min(unit.get(itemtype) ?? Infinity, realprice / (num || 1)));
  }
  return unit;
}

test('of what an event sells for money the dearer pack holds more', () => {
  const unit = mallPrices();
  const packs = rowsOf().filter(({ id }) => indexOf(id) === 0).map((main) => ({
    name: main.name,
    packs: made(main).rewards().flatMap((row) => {
      const money = row.parts().flatMap((part) => part.money ?? [])[0];
      // One thing without a mall price turns the sum into NaN, and the pack is dropped below
      // rather than compared at too low a worth.
      const worth = row.getItems().reduce((sum, { item, num }) => sum + num * (unit.get(item) ?? NaN), 0);
      return money && worth ? [{ asks: money.amount, worth }] : [];
    }),
  }));
  expect(packs.filter(({ packs: { length } }) => length > 1).length).toBeGreaterThan(10);
  expect(packs.filter(({ packs: all }) => all.some((one) => all.some(({ asks, worth }) => asks > one.asks && worth <= one.worth)))).toEqual([]);
});

test("a draw of an event's hunt brings a good part of what its key costs, and not all of it", () => {
  const unit = mallPrices();
  const draws = rowsOf().filter(({ id }) => indexOf(id) === 0).flatMap((main) => {
    const record = made(main);
    const hunt = record.content.hunt?.(record);
    // The mean worth of a draw, with rates in percent: 2 pieces at 10 KNB and a rate of 5 add 1
    // KNB. Unlike above, things without a price count as 0, so the share is a lower bound.
    const worth = (things: readonly { item: number; num: number }[], rates: readonly number[]): number =>
      things.reduce((sum, { item, num }, i) => sum + ((unit.get(item) ?? 0) * num * rates[i]) / 100, 0);
    if (record.contenttype === AltarContent.altars)
      return [1, 2, 3].map((altar) => huntAt(record, altar)).filter(({ knb }) => knb).map(({ knb, prizes }, i) => (
        { name: `${main.name} ${i + 2}`, share: worth(prizes(), prizes().map(({ rate }) => Number(rate))) / knb! }
      ));
    return !hunt ? [] : record.rewards().filter(({ condition2 }) => condition2).map((row) => (
      { name: `${main.name} ${row.index}`, share: worth(row.getItems(), row.condition2.split(',').map(Number)) / hunt.knb! }
    ));
  });
  expect(draws.length).toBeGreaterThan(15);
  // Written as a negation so that a share of NaN is reported as well.
  expect(draws.filter(({ share }) => !(share > 0.3 && share < 1))).toEqual([]);
});

test('experience that grows with the player lifts nobody by more than two levels at once', () => {
  const levels = play.host.world.rows<{ exp: number; standardexp: number }>('levupexp');
  // The number of units that equals two levels, at the strictest of four levels: with exp 1000 and
  // standardexp 100 it would be 20.
  const most = Math.min(...[30, 100, 300, 1000].map((level) => (2 * levels[level].exp) / levels[level].standardexp));
  const packs = Object.values(play.host.world.rows<Record<'item1' | 'item2' | 'item', string>>('expflashbuy')).flatMap(({ item1, item2, item }) =>
    [item1, item2, item].map((items) => ({ name: 'expflashbuy', items })),
  );
  const units = [...packs, ...rowsOf()].flatMap(({ name, items = '' }) =>
    [...items.matchAll(/(?:^|,)7\*(\d+)/g)].map((found) => ({ name, units: Number(found[1]) })),
  );
  expect(units.length).toBeGreaterThan(30);
  expect(units.filter((one) => one.units > most + 0.01)).toEqual([]);
});

test('what the days of the week bring for the same recharge is worth about the same, also in the first realm', () => {
  const unit = mallPrices();
  const worths = rowsOf().filter(({ id, contenttype }) => indexOf(id) === 0 && contenttype === TargetContent.weekday).map((main) => {
    const [first] = made(main).rewards();
    // Here a thing without a price makes the test fail: NaN passes through max and min, and no
    // comparison with NaN holds.
    return first.getItems().reduce((sum, { item, num }) => sum + num * (unit.get(item) ?? NaN), 0);
  });
  expect(worths.length).toBe(7);
  expect(Math.max(...worths) / Math.min(...worths)).toBeLessThan(4);
});

test('silver that tasks, chests and red packets bring is worth half a KNB at least', () => {
  const { world } = play.host;
  const given = [
    ...Object.values(world.rows<{ id: number; prizeemoney2?: number }>('task')).map(({ id, prizeemoney2 }) => ['task', id, prizeemoney2]),
    ...Object.values(world.rows<{ id: number; item: number; num: number }>('gangcorralreward')).map(({ id, item, num }) => ['corral', id, item === 4 && num]),
    ...Object.values(world.rows<{ id: number; gives: number }>('gangredpacket')).map(({ id, gives }) => ['packet', id, gives]),
  ].filter(([, , silver]) => silver);
  expect(given.length).toBeGreaterThan(50);
  expect(given.filter(([, , silver]) => Number(silver) < 500)).toEqual([]);
});

test('no event asks more for a thing than the mall does, or another event for no more of it', () => {
  const unit = mallPrices();
  // In KNB; what is bartered is worth what the mall asks for it.
  const worth = (things: readonly { item: number; num: number }[]): number => things.reduce((sum, { item, num }) => sum + num * (unit.get(item) ?? NaN), 0);
  const offers = rowsOf()
    .filter(({ id }) => indexOf(id) === 0)
    .flatMap((main) => {
      const record = made(main);
      // The server names some of the goods.
      if (asksByContent[record.contenttype])
        Object.assign(record, servedBy(play.host.world, record.contenttype).tells?.(play.there, { myvalue: 0, taken: {} }, record.id));
      return record.rewards().flatMap((row) =>
        row.parts().flatMap(({ price, gate, instead }) => {
          const things = row.getItems().filter(({ item }) => item);
          // Who has no card pays the full price, and some is sold for money as well.
          const ways = [{ cost: price, card: gate?.name }, { cost: gate?.fullPrice }, { cost: instead?.price, card: instead?.gate?.name }];
          return ways.flatMap(({ cost = [], card }) =>
            things.length && cost.length && worth(cost) ? [{ main, name: `${main.name} ${row.index}`, asks: worth(cost), card, things }] : [],
          );
        }),
      );
    });
  const compared = offers.flatMap(({ main, name, asks, card, things }) => {
    // What the mall does not have others sell, to who has no card either.
    const costs = things.map(
      ({ item, num }) =>
        num *
        (unit.get(item) ??
          Math.min(
            ...offers.flatMap((other) =>
              other.main !== main &&
              (!other.card || other.card === card) &&
              other.things.length === 1 &&
              other.things[0].item === item &&
              other.things[0].num <= num
                ? other.asks / other.things[0].num
                : [],
            ),
          )),
    );
    return costs.every(Number.isFinite) ? [{ name, asks, costs: costs.reduce((sum, cost) => sum + cost) }] : [];
  });
  expect(compared.length).toBeGreaterThan(250);
  expect(compared.filter(({ asks, costs }) => asks > costs)).toEqual([]);
});

test('what features sell for money costs what was agreed', () => {
  const { world } = play.host;
  // A feature's products are either a table or a function that makes one from the world; both end
  // up as pairs of id and product.
  const sold = world.features.flatMap(({ products = {} }) => Object.entries(typeof products === 'function' ? products(world) : products));
  expect(sold.filter(([id, { price }]) => price && price !== agreedPrice(Number(id)))).toEqual([]);
});
