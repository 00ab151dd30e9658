/*
 * Plays the divine weapon and mount against a test server in one shared session that beforeAll
 * starts and afterAll stops. Later tests build on the looks, levels and chosen mounts that earlier
 * ones left, so their order matters. The client's answer to whether this is the divine land comes
 * from the flag isThere, which go keeps in step with the server's map. Since requests are answered
 * later, the steps wait with play.until before they check.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { StatusType } from '#game/status/StatusType';
import { WorldEvent } from '#game/WorldEvent';
import { lookOf } from '#modules/flysword/swords';
import * as hxui from '#modules/hxui/index';
import * as waiguan from '#modules/waiguan/index';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { mainCity, mutteringRoad } from '#sandbox/maps';
import { lookStone } from '#sandbox/tables/skinunreal';
import { rows as divineLooks } from '#sandbox/tables/skinunreal.divine';
import { divineStone } from '#sandbox/tables/skinunreallevel';
import * as divinity from './index';

const { module } = divinity;
const [WEAPON, MOUNT] = [5, 6];
/**
 * The same map id that maps.ts lists for isDivinityMap.
 */
const LAND = 9314;
/** The look of a sword to fly on. */
const SWORD = lookOf(2);
let play: TestPlay;
let isThere = false;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 300');
  Object.assign(Common, { dlgMgr: { openByName() {} } });
  // The function reads isThere at each call, so changing the flag is enough to move the client in
  // or out of the land.
  Object.assign(Logics.mapLogic, { isDivinityMap: () => isThere });
  for (const feature of [hxui, waiguan, divinity]) play.open(feature as never);
  await play.until(() => waiguan.module.grades.own(1));
});
afterAll(() => play.stop());

/** The map changes on both sides. */
async function go(map: number): Promise<void> {
  play.cheat(`go ${map}`);
  await play.until(() => play.there.room?.id === map);
  // The flag has to be set before onMapChanged, which compares it with the state it remembers and
  // returns at once if nothing changed.
  isThere = map === LAND;
  module.onMapChanged();
}

// Neither divine kind is owned yet, so entering only calls upMount for the ordinary look 102, and
// leaving calls downMount.
test('who has no divine mount yet rides his own in the divine land', async () => {
  const own = 102;
  play.cheat(`stones ${own} 5`);
  await play.until(() => hxui.module.looks.canRaise(own));
  hxui.module.looks.raise(own);
  await play.until(() => hxui.module.looks.own(own));
  hxui.module.wear(own);
  await play.until(() => Logics.rideLogic.hasMount);
  await go(LAND);
  await play.until(() => play.there.hasStatus(StatusType.mounted));
  await go(mainCity);
  await play.until(() => !play.there.hasStatus(StatusType.mounted));
});

test('a kind that he does not own is there for the asking, its levels have their price', async () => {
  for (const kind of [WEAPON, MOUNT]) {
    module.levels.raise(kind);
    await play.until(() => module.levels.own(kind));
  }
  expect([module.levels.canRaise(WEAPON), module.levels.canRaise(MOUNT)]).toEqual([false, false]);
  const refused = vi.spyOn(play.there, 'tip');
  // The proxy sends the request although canRaise is false, so the refusal seen here is the
  // server's own tip.
  waiguan.proxy.toUpLevel(WEAPON);
  await play.until(() => refused.mock.calls.length);
  play.cheat('divine 50');
  await play.until(() => module.levels.canRaise(WEAPON) && module.levels.canRaise(MOUNT));
  // At star 0 the next level keeps the same look and the second one changes it, so needStar stops
  // at 2.
  expect([module.levels.own(WEAPON)!.star, module.needStar(WEAPON)]).toEqual([0, 2]);
});

test('weapon and mount change in the divine land, and back on the way out', async () => {
  const before = play.there.looks.godarmsType;
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips');
  module.skins.raise(530);
  await play.until(() => module.skins.own(530));
  module.skins.wear(530);
  // The wear call before this is stopped in the client with a tip, as the player is still outside.
  // This request goes past that check, and the 510 expected on arrival shows that 530 was not put
  // on by it: dress would have left a worn 530 alone.
  hxui.proxy.toUpHuanHua(530);
  await go(LAND);
  await play.until(() => play.there.looks.godarmsType === 510);
  await play.until(() => Logics.statusLogic.getStatus(play.there.id, StatusType.mounted)?.value === 61_000);
  await play.until(() => module.skins.worn(MOUNT) === 610);
  expect(told.mock.calls).toHaveLength(1);
  module.skins.wear(530);
  await play.until(() => play.there.looks.godarmsType === 530);
  // Another usual mount is for later: the divine one goes on carrying him, and comes back whatever throws him off.
  const chosen = (): number => Logics.rideLogic.unrealType;
  play.cheat('looks 5');
  await play.until(() => hxui.module.looks.own(101));
  hxui.module.wear(101);
  await play.until(() => chosen() === 101);
  expect(Logics.rideLogic.carrier).toBe(610);
  // The change of status reaches onStatusChanged, which mounts the player again once no carrier is
  // left.
  play.there.setStatus(StatusType.mounted);
  await play.until(() => play.there.hasStatus(StatusType.mounted));
  await play.until(() => Logics.rideLogic.carrier === 610);
  // What he chooses elsewhere than among the looks is not forgotten on the way out.
  await play.answered();
  Logics.rideLogic.onRiding(SWORD);
  await go(mainCity);
  await play.until(() => !play.there.hasStatus(StatusType.mounted));
  expect([play.there.looks.godarmsType || 0, chosen()]).toEqual([before || 0, SWORD]);
});

test('who logs in within the divine land rides as soon as it is known what', async () => {
  const isRiding = (): boolean => Logics.statusLogic.isOnMonutStatus(play.there.id);
  await play.until(() => !isRiding());
  await go(LAND);
  await play.until(isRiding);
  await go(mainCity);
  await play.until(() => !isRiding());
  await go(LAND);
  // The module already counts itself as inside, so onMapChanged returns early here; takeLevels and
  // takeSkins call mount themselves.
  for (const feature of [hxui, waiguan, divinity]) feature.module.execute(WorldEvent.loginOk, []);
  await play.until(isRiding);
});

test('who logs in within the divine land keeps what he wears there, whichever answer comes first', async () => {
  await go(mainCity);
  hxui.module.looks.clear();
  Logics.commonLogic.waiGuanHxInfo = {};
  // Only the client's flag changes, so that loginOk finds itself in the land while the worn looks
  // are still unknown. dress must then wait: with nothing known as worn it would ask for 510, the
  // look of the level, and replace the 530 that the server remembers.
  isThere = true;
  const worn = vi.spyOn(hxui.proxy, 'toUpHuanHua');
  module.execute(WorldEvent.loginOk, []);
  hxui.proxy.toQueryHxInfo();
  await play.until(() => module.skins.worn(WEAPON) === 530);
  expect(worn.mock.calls.flat()).not.toContain(510);
});

test('whoever walks through the last gate finds there what divine weapon and mount take', async () => {
  const { there } = play;
  const { transport } = there.world.rows<{ transport: { to: number }[] }>('map')[mutteringRoad];
  expect(transport.map(({ to }) => to)).toContain(LAND);
  const room = there.world.room(LAND);
  const king = room.monsters.find(({ name }) => name.endsWith('Vua Mất Ngủ'))!;
  await go(LAND);
  there.world.move(there, LAND, king.column, king.row);
  // Damage equal to his whole life kills him in one blow, and what he drops lies in the room
  // afterwards.
  king.hurt(king.life, there);
  const left = new Set([...room.drops.values()].map(({ type }) => type));
  expect([left.has(divineStone), Object.keys(divineLooks).some((look) => left.has(lookStone(Number(look))))]).toEqual([true, true]);
});
