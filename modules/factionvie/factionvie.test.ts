/*
 * Plays the contest against the sandbox server. The tests share one play, one module and one
 * world, so what a test changes is still there for the next. The first goes through a whole
 * contest, from the question far from the city to the result and the showcase; the others check
 * changes of guild, the schedule, the refusals and the gate. Parts of the map and story logic are
 * stubbed, and dialogs are noted instead of opened.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { heard } from '#game/data/testGame';
import type { EventResult } from '#game/eventmap/EventMap';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { ModuleEvent } from '#game/ModuleEvent';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { warRefusal } from '#sandbox/features/guild';
import { eventOf } from '#sandbox/server/events';
import { enter, guilds } from '#sandbox/server/guilds';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { FactionVieConst } from './FactionVieConst';
import { FactionVieStringTable } from './FactionVieStringTable';
import * as feature from './index';

const { module } = feature;
const { FACTIONVIE_ONE: OUTER, FACTIONVIE_TWO: INNER } = MapIdConst;
let play: TestPlay;
const opened: [string, unknown][] = [];

beforeAll(async () => {
  play = await startPlay();
  const { world } = play.host;
  const [guild] = guilds(world).all;
  enter(world, guild, play.there.id, 5);
  // The module knows its own guild only from this info, so it must carry the id that the server
  // uses.
  Object.assign(Logics.commonLogic, { myxianmengInfo: { id: guild.id, name: guild.name } });
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, cancelAutoRun() {}, flyToNpc() {}, autoRunToMpos() {}, mapId: 1 });
  Object.assign(Logics.storyLogic, { setModel() {} });
  // Tests read from this list which dialog was asked for and with what data.
  Common.dlgMgr.openByName = ((_feature: string, name: string, data: unknown) => void opened.push([name, data])) as never;
  play.open(feature);
});
afterAll(() => play.stop());

/**
 * Tells the client where it stands; the room on the server changes separately. The map id and the
 * check must be set first, because the module's hook reads both.
 */
const stand = (map: number): void => {
  Object.assign(Logics.mapLogic, { mapId: map, isFactionVieMap: () => map === OUTER || map === INNER });
  module.event.onMapChanged({ mapId: map, pMapId: 0 });
  module.onMapChanged();
};
/**
 * The blow is as large as the life that is left and is dealt in the player's name, so one is
 * enough.
 */
const fell = (): void => {
  const [monster] = play.there.room!.monsters;
  monster.hurt(monster.life, play.there);
};

test('both monsters are taken, one behind the gate; the guild that holds the inner one is shown with three of its members', async () => {
  // State 3 is the one in which the module counts the event as open.
  play.cheat(`phase ${GameFunNumber.FACTIONVIE} 3 30`);
  await play.until(() => module.event.isOpen);
  module.event.enter();
  // Far from the city he is asked whether to go there, and nothing is sent.
  expect([opened.pop()?.[0], play.there.room?.copy]).toEqual(['MessageBoxDialog', 0]);
  Object.assign(Logics.mapLogic, { isMainCity: () => true });
  // In the city the same press sends the request at once, without a question.
  module.event.enter();
  await play.until(() => play.there.room?.id === OUTER);
  stand(OUTER);
  await play.until(() => module.event.form.words!().includes('Bạn đang ở'));
  // Listening must begin before the blow, or the news of the new holder could be missed.
  const own = heard(ModuleEvent.tocommonteambossinfo);
  fell();
  await play.until(() => module.listInfoArr.length === 1);
  // The inner monster has no holder yet, hence undefined; the outer one belongs to the own guild,
  // so its own type is told.
  expect(own.at(-1)).toEqual([undefined, FactionVieConst.bind]);
  // Nobody strikes what his own guild holds.
  play.host.world.skip(21_000);
  const { spares } = play.there.room!;
  // The monster has to stand again before the test asks whether it is spared.
  await play.until(() => play.there.room!.monsters[0].isAlive);
  expect(spares!(play.there, play.there.room!.monsters[0])).toBe(true);
  // Column 200 lies outside the outermost gate's 10 to 30, so a single transfer is sent, and it
  // leads to the inner land.
  Common.evtMgr.dispatch(ModuleEvent.totransfermap, 200, 90);
  await play.until(() => play.there.room?.id === INNER);
  // The spy must be in place before the client arrives, because the module heads for the inner
  // monster as soon as the map changes.
  const ran = vi.spyOn(Logics.mapLogic, 'autoRunToMpos');
  stand(INNER);
  expect(ran.mock.calls[0][3]?.fights).toBe(FactionVieConst.statue);
  fell();
  // Holders, points and ranking are told separately, so the test waits until all three are there.
  await play.until(() => module.listInfoArr.length === 2 && module.event.points > 300 && module.event.mine()?.rank === 1);
  // His place and his points are told apart: the panel never shows two numbers.
  const { id, name, rank, score } = module.event.mine()!;
  // Only the ranking tells 40 more here; the points have to follow to the same number.
  Common.evtMgr.dispatch(FightBossNotify.DAMAGERANKINFOMINE, name, score + 40, rank, id);
  expect([module.event.mine()!.score, module.event.points]).toEqual([score + 40, score + 40]);
  // Who has gone before the end has his experience by mail.
  const event = eventOf(play.host.world, GameFunNumber.FACTIONVIE);
  // With the same 2.5 points the player, who is still there, gets no such item, while id 0, who is
  // not, gets 1250.
  const exp = (id: number) => event.rules.ends!(event, { id, name: '', points: 2.5, taken: 0 }, 0).find(({ item }) => item === ItemResource.SPECIAL_EXP)?.num;
  expect([exp(play.there.id), exp(0)]).toEqual([undefined, 1250]);
  play.cheat(`phase ${GameFunNumber.FACTIONVIE} 3 0`);
  play.host.world.skip(2000);
  await play.until(() => opened.some(([name]) => name === 'EventResultDialog') && module.teamArr[0] === play.there.id);
  expect((opened.at(-1)![1] as EventResult).text).toContain(guilds(play.host.world).all[0].name);
  // The module copies the first place into factionid, so both hold the same player's id.
  expect([module.teamArr.filter(Boolean).length, Logics.commonLogic.factionid]).toEqual([3, play.there.id]);
  // What he has made stands there until he goes.
  const made = module.event.points;
  // The points have to be read before this step, because leaving sets them back to 0.
  stand(0);
  expect([made > 300, module.event.points]).toEqual([true, 0]);
  // Each member's profile was requested when the showcase came; leaving the map does not empty the
  // places.
  await play.until(() => module.teamArr.every((id) => Logics.profileLogic.otherPlayerBaseInfo[id]));
});

test('nobody leaves his guild in the middle of it; where he has another one all the same, he fights for that', () => {
  const { there, host: { world } } = play;
  const [own, other] = guilds(world).all;
  const event = eventOf(world, GameFunNumber.FACTIONVIE);
  event.force(3, 30);
  world.skip(1000);
  event.enter(there);
  expect(warRefusal(world)).toBe('Không thể rời đi khi Tranh Lãnh Địa đang diễn ra');
  // He is taken straight out of the list, past the refusal just checked.
  own.members = own.members.filter(({ id }) => id !== there.id);
  const teams = [there.team];
  // The server needs a moment after each change before the team is read: it goes from the own
  // guild to 0, then to the other guild.
  world.skip(1000);
  teams.push(there.team);
  enter(world, other, there.id);
  world.skip(1000);
  expect([...teams, there.team]).toEqual([own.id, 0, other.id]);
});

test('the schedule: the third day whatever the weekday, then Mondays', () => {
  const clock = vi.spyOn(Common.timMgr, 'openServerDay', 'get');
  const now = vi.spyOn(Common.timMgr, 'serverTime', 'get');
  // Day 2 still speaks of the first contest although it is a Monday, day 3 says today on a
  // Wednesday, and from day 4 the weekday decides.
  const at = (day: number, date: string): string => {
    clock.mockReturnValue(day);
    // Noon at +07:00 is 05:00 UTC, so the date is the same in both.
    now.mockReturnValue(Date.parse(`${date}T12:00:00+07:00`));
    return module.schedule;
  };
  // 2 March 2026 is a Monday.
  expect([at(2, '2026-03-02'), at(3, '2026-03-04'), at(4, '2026-03-02'), at(4, '2026-03-04')].map((text) => text.slice(0, 8))).toEqual([
    'Trận đầu',
    'Hôm nay,',
    'Hôm nay,',
    'Thứ Hai,',
  ]);
});

test('who has no guild reads that first, also while there is no contest', () => {
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  const { commonLogic } = Logics;
  const { myxianmengInfo } = commonLogic;
  // State 0 is not the open one, so both presses are refused, each for its own reason.
  module.event.setState(0);
  module.event.enter();
  commonLogic.myxianmengInfo = undefined;
  module.event.enter();
  // The guild is put back, since the logic is shared with what runs afterwards.
  commonLogic.myxianmengInfo = myxianmengInfo;
  expect(tips.mock.calls).toEqual([[FactionVieStringTable.notOn], [StringTable.joinGuildFirst]]);
});

test('the outermost gate is passed twice by whoever goes for the monster outside, and once by all others', () => {
  // The stub counts the requests and sends none.
  const passed = vi.spyOn(module.proxy, 'FactionTransfer').mockReturnValue();
  const { posxend1: right, posxstart1: left, posyend1: low, posystart1: high } = FactionVieConst;
  const times = (goal: number, column: number, row: number): number => {
    Reflect.set(module, 'transfertag', goal);
    passed.mockClear();
    Common.evtMgr.dispatch(ModuleEvent.totransfermap, column, row);
    return passed.mock.calls.length;
  };
  // These are the module's own target values, which it does not export.
  const [OUTSIDE, WITHIN] = [1, 2];
  // The edges belong to the gate: 10 by 160 and 30 by 175 both give two passes.
  expect([times(OUTSIDE, left, high), times(OUTSIDE, right, low), times(WITHIN, left, high)]).toEqual([2, 2, 1]);
  // One column or row beyond each of the four edges, a single pass is left even for the monster
  // outside.
  expect([[left - 1, high], [right + 1, high], [left, high - 1], [left, low + 1]].map(([column, row]) => times(OUTSIDE, column, row))).toEqual([1, 1, 1, 1]);
  passed.mockRestore();
});
