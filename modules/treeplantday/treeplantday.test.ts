/*
 * Plays the tree-planting days and some other events from end to end: a client acts, a sandbox
 * world in the same run answers, and `play.until` waits for what comes back. One play serves all
 * the tests, and what one does stays for the next, so their order matters: the second still
 * expects the 1000 recharged in the first, and its row taken once. `play.there` is the player as
 * the world holds him, while `activity`, `Game` and `Logics` show what the client knows. Refusals
 * gather in `told`.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { claim } from '#game/activity/claim';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { takePrize, type WheelRecord } from '#game/activity/wheels';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { type Ranking, RankList } from '#game/rank/RankList';
import { WorldEvent } from '#game/WorldEvent';
import { activities } from '#sandbox/server/activities';
import { rechargedIn } from '#sandbox/server/races';
import { beforeEach, test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';
import { countsBy } from '#tests/play/startPlay';

countsBy();

const [RECHARGE, GIFTS, DEVILS] = [304, 305, 710];
const STONE = 980_000_715;

let play: EventPlay;
let told: string[];
/**
 * Asks for a row by its number, past the row's own `claim`, so that rows already taken or not yet
 * reached can be asked for too.
 */
const gain = (id: number, row: number): void => Logics.funnyActLogic.toGainNormal(3188, id, row, 0, 2, 1);

beforeAll(async () => {
  play = await startEvents(RECHARGE);
  play.cheat('level 90');
  ({ told } = play);
});
// Emptied in place, since `told` is the very array that the play holds; a new one here would stay
// empty.
beforeEach(() => void (told.length = 0));
afterAll(() => play.stop());

test('a recharge lights its rows; a gift needs room for all it brings, and is taken once', async () => {
  play.cheat('recharge 1000');
  await play.until(() => activity(RECHARGE).canGainCount === 2);
  expect(play.iconOf(GameFunNumber.TREEPLANTDAY).isShow).toBe(true);
  const { bag } = play.there;
  const sword = bag.items.find(({ type }) => !bag.stacks(type))!.type;
  // An item that does not stack takes a cell each, so this leaves no more than two cells free, one
  // too few for a gift that needs three.
  while (bag.cells().open - bag.cells().used > 2) bag.give(sword);
  // The bag was filled on the world's side; the claim is checked against the client's own bag,
  // which must have heard of it first.
  await play.until(() => !Logics.itemLogic.checkPackageCount(3));
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips');
  activity(RECHARGE).rowAt(2)!.claim();
  expect(tips).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('cần 3 ô trống'));

  // Eight swords go, which leaves ample room, and again the client must learn of it before the
  // claim.
  for (const item of bag.items.filter(({ type }) => type === sword).slice(-8)) bag.drop(item);
  await play.until(() => Logics.itemLogic.checkPackageCount(8));
  activity(RECHARGE).rowAt(2)!.claim();
  await play.until(() => activity(RECHARGE).rowAt(2)!.hasNum === 1);
  // Counted after the gift has come, so a difference of 0 shows that neither refused claim brought
  // stones.
  const stones = bag.count(STONE);
  // Row 2 is already taken and row 3 not reached, which gives the two different refusals in this
  // order.
  gain(RECHARGE, 2);
  gain(RECHARGE, 3);
  await play.until(() => told.length === 2);
  expect([told, bag.count(STONE) - stones]).toEqual([['Đã hết lượt nhận', 'Chưa đạt điều kiện nhận'], 0]);
});

test('the gift of the day is sold once a day', async () => {
  const { baseemoney } = Game.player;
  // Both are sent before any answer is back. One sale and one refusal must follow, and 100 be
  // paid, not 200.
  gain(GIFTS, 1);
  gain(GIFTS, 1);
  await play.until(() => activity(GIFTS).rowAt(1)!.hasNum === 1 && told.length === 1);
  expect([told, baseemoney - Game.player.baseemoney]).toEqual([['Đã hết lượt nhận'], 100]);
  play.cheat('clock');
  play.host.world.skip(6000);
  // The client's midnight is set off by hand, and the count must be 0 at once, without waiting.
  // The purchase after it shows that the new day sells the gift again.
  Logics.execute(WorldEvent.midNight);
  expect(activity(GIFTS).rowAt(1)!.hasNum).toBe(0);
  gain(GIFTS, 1);
  await play.until(() => activity(GIFTS).rowAt(1)!.hasNum === 1);
  // What was recharged counts for the whole event.
  await play.until(() => activity(RECHARGE).myvalue === 1000 && activity(RECHARGE).rowAt(2)!.hasNum === 1);
});

test('an event begins while one plays; once it is over, a late claim is refused', async () => {
  const runs = (): number => Logics.funnyActLogic.running(GameFunNumber.CSMYACT).filter(({ id }) => id === DEVILS).length;
  // A last number of 0 ends the event and 10 starts it; each time the client must have seen the
  // change before the next step.
  play.cheat('event 390000 0');
  await play.until(() => runs() === 0);
  play.cheat('event 390000 10');
  await play.until(() => runs() === 1);
  // The count is set directly in the world's record, so that the first row can be claimed without
  // playing for it.
  activities.counted(play.there, DEVILS).myvalue = 3;
  gain(DEVILS, 1);
  await play.until(() => activity(DEVILS).rowAt(1)!.hasNum === 1);
  play.cheat('event 390000 0');
  // The icon must go as well, not just the running entry.
  await play.until(() => runs() === 0 && !play.iconOf(GameFunNumber.CSMYACT).isShow);
  gain(DEVILS, 1);
  await play.until(() => told.length);
  expect(told).toEqual(['Hoạt động đã kết thúc']);
  // It comes back, and all can be had once more.
  play.cheat('event 390000 10');
  await play.until(() => runs() === 1 && activity(DEVILS).rowAt(1)!.hasNum === 0);
});

test('a paid spin brings its prize once: when the wheel stands still, when its page is closed, and after a lost line', async () => {
  const wheel = activity(309) as WheelRecord;
  // With the same random number every spin draws the same prize, 20 stones, so what is held tells
  // how many prizes have come.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const first = play.there.bag.count(STONE);
  const held = (): number => play.there.bag.count(STONE) - first;
  const before = Game.player.baseemoney;
  const spin = (): void => claim({ ...wheel.content.wheel!.spin(wheel), ask: undefined }, 1, () => {});
  const stopped = vi.fn();
  Common.evtMgr.listen(ModuleEvent.wheelStops, null, stopped);

  // While the page is open a prize waits for `takePrize`: when the wheel stops, one is won and
  // none is held yet.
  wheel.viewOpen = true;
  spin();
  await play.until(() => stopped.mock.calls.length);
  expect([held(), wheel.won.length]).toEqual([0, 1]);
  // Taken twice on purpose. The second call must bring nothing: after the next spin 40 stones are
  // held, where a double prize would make it 60.
  takePrize(wheel);
  takePrize(wheel);
  await play.until(() => wheel.awardIndex === 2);

  // Nobody watches: the prize comes by itself.
  wheel.viewOpen = false;
  spin();
  await play.until(() => wheel.awardIndex === 3);
  // Two spins cost 70 together. The wheel has told of its stop just once, since the second spin
  // had no open page.
  expect([held(), stopped.mock.calls, Game.player.baseemoney]).toEqual([40, [[309]], before - 70]);

  // The line is lost before the prize is taken; the next login finds it.
  wheel.viewOpen = true;
  spin();
  await play.until(() => wheel.won.length);
  wheel.viewOpen = false;
  // Stands for a lost line and a new login: the client drops what it knows and asks again, and the
  // prize still open brings the stones to 60.
  wheel.forget();
  wheel.queryInfo();
  await play.until(() => wheel.awardIndex === 4 && held() === 60);
});

test('three own trees bring a gift, ten of all players one for everybody, and the end of the week the prizes of the race', async () => {
  const planting = activity(303) as CommonActivityMainData & { plant(way: number): void; award(type: number, index: number): void };
  // A gift that is gone counts as taken, one with a refusal still waits, and any other can be had.
  const gifts = () => planting.content.lines!(planting).map(({ parts: [{ isGone, refusal }] }) => (isGone ? 'taken' : refusal ? 'waits' : 'open'));
  const other = await TestClient.play(play.host.url, 'Lan');
  const there = [...play.host.world.players.values()].find(({ id }) => id === other.role.id)!;
  // Seven for each is enough for the three trees planted here and the seven of the other player.
  for (const player of [play.there, there]) player.bag.give(990_000_091, 7);
  for (let i = 0; i < 3; i++) planting.plant(1);
  await play.until(() => gifts()[0] === 'open');
  expect(gifts().slice(0, 4)).toEqual(['open', 'waits', 'waits', 'waits']);
  // With the three from before this makes ten trees, so the fourth gift opens for a player who has
  // planted only three himself.
  for (let i = 0; i < 7; i++) other.act(3188, 303, 1, 2, 1, 0, 0, 2);
  await play.until(() => gifts()[3] === 'open');
  // Takes the gift for all players; the one for his own three trees must stay open.
  planting.award(2, 1);
  await play.until(() => gifts()[3] === 'taken');
  expect(gifts().slice(0, 4)).toEqual(['open', 'waits', 'waits', 'taken']);

  // He has spent most and recharged little: places 1 to 3 stay empty, and who follows him stands behind him.
  for (const [player, spent] of [[there, 50_000], [play.there, 40_000]] as const) {
    // What is taken from the bag counts as spent, so each is given exactly what he then loses.
    player.bag.give(ItemResource.SPECIAL_EMONEY, spent);
    player.bag.take(ItemResource.SPECIAL_EMONEY, spent);
  }
  const race = new RankList(activity(310).page.data as Ranking);
  Common.evtMgr.listen(ModuleEvent.rank_info, race, race.take);
  Common.evtMgr.listen(ModuleEvent.rank_myself, race, race.takeMine);
  other.cheat('recharge 100');
  // The places depend on what was recharged, so the world must have counted it before the list is
  // asked for.
  await play.until(() => rechargedIn(there.saved, activities.main(play.host.world, 310)!, play.host.world) === 100);
  race.turn(1);
  const { world } = play.host;
  const standing = (): (readonly [number, string])[] => race.places.flatMap(({ place, record }) => (record ? [[place, record.name] as const] : []));
  await play.until(() => race.mine?.place === 5 && standing().length);
  expect(standing().slice(0, 2)).toEqual([[4, 'Đạo hữu Lan'], [5, 'Mai']]);
  // Those whom nobody plays take part, and recharge too.
  world.skip(world.midnightMs - world.nowMs - 1000);
  race.turn(2);
  await play.until(() => standing().length);
  const mails = ({ saved }: typeof there) =>
    (saved.features.email as { mails: { title: string; itemCount: number }[] } | undefined)?.mails
      .filter(({ title }) => title === 'Đua Tiêu Phí')
      .map(({ itemCount }) => itemCount);
  world.skip(6000);
  world.skip(7 * 86_400_000);
  world.skip(6000);
  // Exactly one mail of the race for each, with three items, although a whole week more has
  // passed.
  expect([mails(there), mails(play.there)]).toEqual([[3], [3]]);
});
