import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { bodyInCamps } from '#game/actors/bodyInCamps';
import { ROLE_SCALE } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { EventResult } from '#game/eventmap/EventMap';
import { Logics } from '#game/Logics';
import { WorldEvent } from '#game/WorldEvent';
import { eventOf } from '#sandbox/server/events';
import { mayHurt } from '#sandbox/server/fighting';
import { enter, guilds } from '#sandbox/server/guilds';
import { Rival } from '#sandbox/server/Rival';
import { powerOf } from '#sandbox/server/strengthOf';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { TestClient } from '#tests/play/TestClient';
import * as feature from './index';
import { announcement, prizesOf } from './rules';

const { module } = feature;
const FUN = GameFunNumber.CAMPWARFARE;
let play: TestPlay;
const opened: EventResult[] = [];
/**
 * Holds just the fields that the module writes on the own role: size, packed points and the value
 * of the name.
 */
const own = { scale: 1, actor2dName: { campWarfareJiFen: 0, pkValue: 0 } };

beforeAll(async () => {
  play = await startPlay();
  // No scene is drawn here, so the calls that would move the player or touch the screen do
  // nothing.
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, cancelAutoRun() {}, autoRunToMpos() {} });
  Object.assign(Logics.storyLogic, { player: own });
  Object.assign(Logics.mainScreenLogic, { showIcons() {}, addViewClean() {}, addEffectFontVir() {} });
  Logics.effectFont.show = vi.fn();
  // Keeps the data of an opened dialog instead of showing it, so the result of the war can be
  // looked at.
  Common.dlgMgr.openByName = ((_feature: string, _name: string, data: EventResult) => void opened.push(data)) as never;
  play.open(feature);
});
afterAll(() => play.stop());

/**
 * Both the event and the module have to hear of the change, the event first.
 */
const stand = (isThere: boolean): void => {
  Object.assign(Logics.mapLogic, { isinCampWarfareMap: () => isThere });
  module.event.onMapChanged({ mapId: 0, pMapId: 0 });
  module.onMapChanged();
};

test('two who come one after the other are foes, guildmates are not', async () => {
  const { world } = play.host;
  const ids: number[] = [];
  for (const name of ['Lan', 'Hoa']) ids.push((await TestClient.play(play.host.url, name)).role.id);
  // A set of two sides means they are foes; a set of one, that they share a camp.
  const areFoes = (): boolean => new Set(ids.map((id) => eventOf(world, FUN).rules.side!(id, world))).size === 2;
  const before = areFoes();
  // Both join the same guild, which must override the order in which they came.
  for (const id of ids) enter(world, guilds(world).all[0], id);
  expect([before, areFoes()]).toEqual([true, false]);
});

test('one fights for a camp, grows with the points, and the best three are named after the first phase', async () => {
  play.cheat(`phase ${FUN} 2 15`);
  await play.until(() => module.canEnter());
  // Enters through the event itself, past the journey to the herald that `module.enter` may put
  // first.
  module.event.enter();
  await play.until(() => play.there.room?.copy);
  const { room } = play.there;
  // He begins on the ground of his own camp.
  expect(room!.region(play.there.column, play.there.row)).toBe(play.there.team === 1 ? 12 : 11);
  stand(true);
  await play.until(() => module.myCamp === play.there.team);
  const rivals = [...room!.roamers].filter((one) => one instanceof Rival);
  const foes = rivals.filter(({ team }) => team !== play.there.team);
  // Twenty rivals fill the war, at least five of them foes, and none of the own camp may be hurt.
  expect([rivals.length, foes.length > 4, rivals.some((one) => one.team === play.there.team && mayHurt(play.there, one))]).toEqual([20, true, false]);
  // All of them fall, and get up again.
  for (let kills = 0; kills < 30; kills += foes.length) {
    // A blow of exactly the life that is left fells the foe, with the player as the one who
    // struck. With five foes or more, six rounds are enough for 30 kills.
    for (const foe of foes) foe.hurt(foe.life, play.there);
    play.host.world.skip(16_000);
  }
  await play.until(() => module.myJiFen >= 300 && own.scale >= 1.3);
  // The same packing as in `showSelf`, with the camp as last digit.
  expect(own.actor2dName.campWarfareJiFen).toBe(10 * module.myJiFen + module.myCamp);
  // In the first phase the ranking of the best is still refused; after the change to state 3 below
  // it is open.
  expect(module.event.form.rankings!.best.refusal!()).toBeDefined();
  play.cheat(`phase ${FUN} 3 5`);
  play.host.world.skip(4000);
  await play.until(() => module.event.state === 3 && module.topNames[0] === 'Mai');
  expect([module.event.form.rankings!.best.refusal!(), module.event.mine('best')?.rank]).toEqual([undefined, 1]);
  // Who lies there at the end gets up with it, and nobody fights on.
  play.cheat('die');
  // True while some living rival may still hurt another.
  const goesOn = (): boolean => rivals.some((one) => one.isAlive && rivals.some((other) => mayHurt(one, other)));
  expect([play.there.isAlive, goesOn()]).toEqual([false, true]);
  play.cheat(`phase ${FUN} 4 0`);
  play.host.world.skip(2000);
  await play.until(() => opened.length);
  play.host.world.skip(2000);
  // The first place brings its own prizes and everybody's, and with the war over no rival may
  // strike.
  expect([opened[0].rewards, play.there.isAlive, goesOn()]).toEqual([prizesOf(1), true, false]);
  stand(false);
  expect([own.scale, module.myJiFen]).toEqual([ROLE_SCALE, 0]);
});

test('who has left the war before its end begins the next one without points', () => {
  // With `endsAt` 0 the end is taken from the event's hours.
  module.onQueryState({ state: 2, endsAt: 0 });
  stand(true);
  module.event.setPoints(350);
  stand(false);
  // The state falls to 0 and rises to 2 while he is away, which stands for the end of one war and
  // the start of the next. The 350 points must not outlive it.
  for (const state of [0, 2]) module.onQueryState({ state, endsAt: 0 });
  stand(true);
  expect(module.myJiFen).toBe(0);
  stand(false);
});

test('who starts the page anew in the war has its clock, and his own size again in the city', () => {
  own.scale = 3;
  // Set directly, without `stand`, so that only `loginOk` can make the module notice the map.
  Object.assign(Logics.mapLogic, { isinCampWarfareMap: () => true });
  Common.moduleMgr.execute(WorldEvent.loginOk, []);
  expect(module.hasEnter).toBe(true);
  stand(false);
  expect(own.scale).toBe(ROLE_SCALE);
});

test('the clock counts to the end of a phase, the panel to that of the whole war', () => {
  const begins = Common.timMgr.serverTime - 60_000;
  const window = [begins, begins + 20 * 60_000];
  // The opening hours are given by hand: a war of twenty minutes that began one minute ago.
  const hours = vi.spyOn(Logics.actHallLogic, 'actDataArr', 'get').mockReturnValue([{ config: { functionid: FUN }, isOpen: true, window }] as never);
  module.onQueryState({ state: 2, endsAt: 0 });
  // State 2 ends 15 minutes after the beginning, while the whole war closes after 20.
  expect([module.event.endsAtMs, module.event.closesAtMs]).toEqual([begins + 15 * 60_000, window[1]]);
  hours.mockRestore();
});

test('who has walked up to the herald enters at once, though he has looked at the war from elsewhere before', () => {
  const { commonLogic, npcLogic } = Logics;
  // Set as if he had been on the way from elsewhere; talking to the herald while beside him must
  // clear it.
  commonLogic.isNeedShanhaiDupJump = true;
  const beside = vi.spyOn(npcLogic, 'isBeside').mockReturnValue(true);
  npcLogic.mapTalkTo(115);
  expect(commonLogic.isNeedShanhaiDupJump).toBe(false);
  beside.mockRestore();
});

test('how large one is, and what the first three bring besides everybody', () => {
  // Each full hundred adds a tenth: 99 gives 1, 1999 gives 2.9, and from 2000 on it stays at 3.
  expect([99, 100, 1999, 2000, 5000].map(bodyInCamps)).toEqual([1, 1.1, 2.9, 3, 3]);
  // Second place gets three of its own and the two for everybody, fourth only those two, and rank
  // 0 nothing.
  expect([prizesOf(2).length, prizesOf(4).length, prizesOf(0).length]).toEqual([5, 2, 0]);
});

test.each([
  [2, 5, ''],
  [3, 10, 'A, B đang dẫn đầu, hãy tìm họ!'],
  [4, 246, ''],
  [4, 245, 'Tam Kiệt được công bố sau 5 giây'],
  [4, 240, 'A, B đang dẫn đầu, hãy tìm họ!'],
  [4, 235, 'A, B đang dẫn đầu, hãy tìm họ!'],
  [4, 234, ''],
  [4, 5, ''], [4, 0, 'A, B đang dẫn đầu, hãy tìm họ!'],
])('in state %i with %i seconds left it says "%s"', (state, seconds, words) => {
  // The third place is empty and must leave no comma behind. In state 4 the seconds past the full
  // minute decide: 245 is 4 minutes and 5, so it counts down; 240 and 235 name the leaders; 246
  // and 234 say nothing.
  expect(announcement(state, seconds, ['A', 'B', ''])).toBe(words);
});

test('where nobody leads, nobody is to be sought', () => {
  expect(announcement(3, 10, ['', '', ''])).toBe('');
});

test('who comes to the war behind a strong friend meets his like there, too', async () => {
  const { world } = play.host;
  play.cheat(`phase ${FUN} 2 15`);
  await play.answered();
  world.skip(2000);
  const powers: number[][] = [];
  for (const gift of ['everything', 'level 100']) {
    const player = world.players.get((await TestClient.play(play.host.url, gift)).role.id)!;
    world.cheat(player, gift);
    eventOf(world, FUN).enter(player);
    const rivals = [...player.room!.roamers].filter((one) => one instanceof Rival);
    // The player's own power comes first, then those of the rivals he met.
    powers.push([powerOf(player.saved, world), ...rivals.map(({ saved }) => powerOf(saved, world))]);
  }
  // The strong one's rivals are dropped; only those met by the weak one, who came second, are
  // measured.
  const [[strong], [weak, ...foes]] = powers;
  // Each foe must stay under ten times the weak one's power, although he is less than a hundredth
  // of his friend.
  expect([foes.length, weak < strong / 100, foes.every((power) => power < 10 * weak)]).toEqual([20, true, true]);
});
