/*
 * Checks the events' tables against a host that runs for the whole file, in two ways: whether a
 * reward that was taken as often as it may be reads as gone, and whether events ask fair prices
 * beside the mall and each other. Both tests begin with `rowsOf` and put a whole activity together
 * by `made`, starting from its row of index 0.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { answerForm } from '#game/activity/contentTypes';
import { type ActivityRow, activityOf, indexOf } from '#game/activity/activityTables';
import { writeAnswer } from '#game/activity/words';
import type { GoodsRow } from './tables/shoppingmall';
import { startPlay, type TestPlay } from './testPlay';

const KNB = 5;
let play: TestPlay;
beforeAll(async () => { play = await startPlay(); });
afterAll(() => play.stop());

const rowsOf = (): ActivityRow[] => Object.values(play.host.world.rows<ActivityRow>('sevendaylateron'));
/**
 * A new record at each call, filled with all rows of the same activity.
 */
const made = (main: ActivityRow): CommonActivityMainData => {
  const record = new CommonActivityMainData(activityOf(main.id));
  for (const row of rowsOf()) if (activityOf(row.id) === activityOf(main.id)) record.fromConfig(row);
  return record;
};

test('what can be had several times is gone after the last', () => {
  const wrong: string[] = [];
  for (const main of rowsOf().filter(({ id }) => indexOf(id) === 0)) {
    // One record is filled and written as the server's answer, the other knows of it by reading
    // that answer alone.
    const [told, read] = [made(main), made(main)];
    const several = told.rewards().filter(({ limit }) => limit > 1);
    // Some are told in a way of their own.
    if (!several.length || told.content.hears || told.content.row?.parts) continue;
    // As if he had taken each as often as its limit allows.
    for (const row of several) row.hasNum = row.limit;
    told.openServerTime = 260301;
    for (const kind of told.content.ask ?? [1]) read.onServerInfo(writeAnswer(answerForm(told.contenttype, { id: told.id, fun: told.fun }), told, kind));
    if (several.some(({ index }) => !read.rowAt(index)!.checkHasGain())) wrong.push(`${told.id} ${told.name}`);
  }
  expect(wrong).toEqual([]);
});

test('no event asks more KNB for a thing than the mall does, or another event for no more of it', () => {
  const unit = new Map<number, number>([[KNB, 1]]);
  for (const { itemtype, num, realprice, costtype } of Object.values(play.host.world.rows<GoodsRow>('shoppingmall'))) {
    // The cheapest price for one piece: 100 for 10 makes 10. A row without a number counts as one
    // piece.
    if (costtype === 1) unit.set(itemtype, Math.min(unit.get(itemtype) ?? Infinity, realprice / (num || 1)));
  }
  const offers = rowsOf().filter(({ id }) => indexOf(id) === 0).flatMap((main) => made(main).rewards().flatMap((row) => row.parts().flatMap(({ price = [] }) => {
    const things = row.getItems().filter(({ item }) => item);
    return things.length && price.length && price.every(({ item }) => item === KNB) ? [{ main, name: `${main.name} ${row.index}`, asks: price[0].num, things }] : [];
  })));
  const compared = offers.flatMap(({ main, name, asks, things }) => {
    const [{ item, num }] = things;
    if (things.every((thing) => unit.has(thing.item))) return [{ name, asks, costs: things.reduce((sum, thing) => sum + thing.num * unit.get(thing.item)!, 0) }];
    // What the mall does not have.
    const others = things.length > 1 ? [] : offers.filter((other) => other.main !== main && other.things.length === 1 && other.things[0].item === item && other.things[0].num <= num);
    // Scaled to the same number: where another event gives 5 for 20, 10 may cost 40.
    return others.map((other) => ({ name, asks, costs: (num * other.asks) / other.things[0].num }));
  });
  // Without this, an empty comparison would pass the next line.
  expect(compared.length).toBeGreaterThan(80);
  expect(compared.filter(({ asks, costs }) => asks > costs)).toEqual([]);
});
