import { afterAll, beforeAll, expect, vi } from 'vitest';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { ItemConst } from '#game/items/ItemConst';
import { Logics } from '#game/Logics';
import { KERUN_CLICKTYPE } from '#game/looks/beastGroups';
import { Commands } from '#game/net/Commands';
import { ActorKind, playerInView } from '#game/net/WorldRecords';
import { XByteArray } from '#game/net/XByteArray';
import { can } from '#game/shop/costs';
import { test } from '#tests/play/inOrder';
import { beastPill } from '#sandbox/tables/itemtype';
import { TestClient } from '#tests/play/TestClient';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { hasPrize, rareBeasts, starRow } from '#game/looks/rareBeasts';
import * as kerun from './index';
import { keepTheirBeasts } from '#game/looks/theirBeasts';
import { beastsRecord, KerunAct, othersBeasts } from '#game/net/KerunRecords';

countsBy('rareanimalstype', 'rareanimalsstar', 'rareanimalsskill');

const { module } = kerun;
const { beasts } = module;
const FOX = 101;
const RARER = 104;
let play: TestPlay;

const told = async (act: () => void, check: () => unknown): Promise<void> => {
  act();
  await play.until(check);
};

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  play.open(kerun);
  await play.answered();
});
afterAll(() => play.stop());

test('what is on sale for the beasts lights their icon, but is no hint to raise them', () => {
  const waits = vi.spyOn(Logics.dotLogic, 'waits').mockImplementation((fun) => fun === GameFunNumber.KERUNBUYOUT);
  const [page] = module.hub.pages;
  expect([page.dot!(), page.hint!()]).toEqual([true, false]);
  waits.mockRestore();
});

test('ten shards wake a beast, which walks beside the player; a rarer one takes its place', async () => {
  play.cheat('shards 9');
  await play.answered();
  expect(beasts.canRaise(FOX)).toBe(false);
  play.cheat('shards 1');
  await play.until(() => beasts.canRaise(FOX));
  await told(() => beasts.raise(FOX), () => beasts.isWorn(FOX));
  expect(play.there.looks.keruntype).toBe(FOX);
  play.cheat(`shards 10 ${FOX + 1}`);
  await play.until(() => beasts.canRaise(FOX + 1));
  await told(() => beasts.raise(FOX + 1), () => beasts.own(FOX + 1));
  await play.answered();
  expect(beasts.isWorn(FOX)).toBe(true);
  play.cheat(`shards 10 ${RARER}`);
  await play.until(() => beasts.canRaise(RARER));
  await told(() => beasts.raise(RARER), () => beasts.isWorn(RARER));
  expect(beasts.isWorn(FOX + 1)).toBe(false);
});

test('it rises until its tenth star is full, then only a break helps', async () => {
  play.cheat('beasts 3000');
  await play.until(() => module.tryStar(FOX, false));
  await play.answered();
  while (module.tryStar(FOX, false)) await play.answered();
  expect([beasts.own(FOX)!.star, beasts.isDue(FOX)]).toEqual([10, true]);
  const refused = vi.spyOn(play.there, 'tip');
  module.proxy.toUpStar(FOX);
  await play.until(() => refused.mock.calls.length);
  await told(() => beasts.raise(FOX), () => beasts.own(FOX)!.star === 11);
  expect(beasts.own(FOX)!.process).toBe(0);
});

test('skills come in order, some for the whole group', async () => {
  const learn = (): Promise<void> => told(() => module.proxy.toActiveSkill(FOX), () => beasts.own(FOX)!.skills === before + 1);
  // The second of two quick presses is none.
  for (let press = 0; press < 2; press++) module.line.skillsOf!(FOX)[0].learn!();
  await play.answered();
  expect(play.there.memory('kerun', () => ({ beasts: {} as Record<number, { skills: number }> })).beasts[FOX].skills).toBe(1);
  let before = 1;
  const { atk } = beasts.totals[RARER];
  for (; before < 3; before++) await learn();
  expect([module.skillRefusal(FOX), Logics.commonLogic.kerunPower]).toEqual(['Dị thú cần đạt cấp 2', 100]);
  play.cheat(`kerun ${FOX} 21 4`);
  await play.until(() => beasts.own(FOX)!.skills === 4);
  expect(beasts.totals[RARER].atk).toBe(Math.floor(atk * 1.02));
});

test('pellets strengthen all beasts up to what the worn set allows', async () => {
  play.cheat(`give ${ItemConst.KERUNPELLET} 20`);
  for (let eaten = 1; eaten <= 8; eaten++) await told(() => module.proxy.toEatPellet(), () => Logics.commonLogic.kerunPelletNum === eaten);
  expect(can(module.eatRefusal())).toBe(false);
  expect([module.pellets.life, beasts.totals[RARER].atk]).toEqual([120_000, Math.floor(rareBeasts.row(RARER)!.atk! * 1.1)]);
});

test('pills that beasts like are used up for what makes them grow', async () => {
  const stones = (): number => play.there.bag.count(starRow(FOX, 1)!.upitem!);
  const before = stones();
  play.cheat(`give ${beastPill} 3`);
  await play.until(() => Logics.itemLogic.itemPack.ofType(beastPill).length === 1);
  Logics.itemLogic.batchUseItemAllCount(beastPill);
  await play.until(() => Logics.itemLogic.itemPack.ofType(beastPill).length === 0);
  expect(stones() - before).toBe(3);
});

test('the last star has a prize, once', async () => {
  play.cheat(`kerun ${FOX} 31 5`);
  await play.until(() => hasPrize(FOX, beasts.own(FOX)));
  await told(() => module.toAwardMaxLevPrize(FOX), () => beasts.own(FOX)!.isPrized);
  expect([beasts.next(FOX), beasts.isDue(FOX)]).toEqual([undefined, false]);
});

test('what was reached is there after a lost line, and others are told of it', async () => {
  await play.reconnect();
  await play.until(() => beasts.isWorn(RARER));
  expect(beasts.own(FOX)).toMatchObject({ star: 31, skills: 5, isPrized: true });
  Logics.profileLogic.requestOtherBeasts(play.there.id);
  await play.until(() => Logics.profileLogic.getOtherBeasts(play.there.id));
  expect(Logics.profileLogic.getOtherBeasts(play.there.id)).toMatchObject({
    unRealType: RARER,
    usPelletNum: 8,
    info: { [FOX]: { star: 31, degree: 3, skilllev: 5 } },
  });
});

test('others see it walk beside its master', async () => {
  const [lan, minh] = [await TestClient.play(play.host.url, 'Lan'), await TestClient.play(play.host.url, 'Minh')];
  const sees = (beast: number): Promise<boolean> => lan.next(Commands.MSG_PLAYER, (body) => {
    const isPlayer = body.readUint32() === ActorKind.player;
    body.pos = 0;
    const seen = isPlayer ? playerInView.read(body) : undefined;
    return (seen?.id === minh.role.id && seen.keruntype === beast) || undefined;
  });
  minh.cheat(`kerun ${FOX}`);
  minh.write(Commands.MSG_KERUN, (packet) => {
    packet.writeByte(KerunAct.unreal);
    packet.writeInt32(FOX);
  });
  expect(await sees(FOX)).toBe(true);
});

const stranger = { id: 999, star: 3, progress: 0, skilllev: 1, isIllusion: false, maxLevPrizeFlag: false };

test('are left out, and the next one is read', () => {
  const body = new XByteArray();
  body.writeByte(KerunAct.query);
  beastsRecord.write(body, { pellets: 8, beasts: [stranger, { ...stranger, id: 102, star: 7 }] });
  body.pos = 0;
  kerun.proxy.execute(Commands.MSG_KERUN, body);
  // It brings neither the companion: he stays.
  expect([beasts.own(999), beasts.own(102)?.star, beasts.worn()]).toEqual([undefined, 7, RARER]);
});

test('are left out of what others have, too', () => {
  const body = new XByteArray();
  othersBeasts.write(body, { playerId: 77, pellets: 1, power: 5, look: 0, beasts: [{ id: 999, star: 1, skilllev: 0 }, { id: 102, star: 10, skilllev: 1 }] });
  body.pos = 0;
  keepTheirBeasts(body);
  expect(Logics.profileLogic.getOtherBeasts(77)?.info).toEqual({ 102: { star: 10, degree: 2, skilllev: 1 } });
});

test('the third group opens with three beasts of the second and enough power', () => {
  expect(module.groupCheckCanClick(3)).toBe(KERUN_CLICKTYPE.NOTCANSEETIPS1);
  expect(rareBeasts.row(3)).toBeUndefined();
  expect(starRow(301, 31)).toBeDefined();
});
