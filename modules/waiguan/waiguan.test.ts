/*
 * Plays the module against a test server: play.cheat changes the server's side, proxy and module
 * calls send requests, and play.until waits for the answers to reach the client. The tests run in
 * order within one game, so stars, pellets and items left by one are the starting point of the
 * next. Where module.onUpLevel is called directly, only the client changes, and toQueryInfo later
 * brings back what the server holds.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { type Gain, gainsOf } from '#game/data/gains';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import * as hxui from '#modules/hxui/index';
import { feature } from '#sandbox/features/waiguan';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { piecesOf } from '#sandbox/pieces';
import { goldSkills } from '#sandbox/tables/magiceffecttype.grades';
import { gradeSets } from '#sandbox/tables/itemtype.grades';
import { gradeAt, lookOf, ordinaryKinds } from '#game/looks/grades';
import * as waiguan from './index';
import { WaiGuanEName } from './WaiGuanEName';

const { module } = waiguan;
const { grades } = module;
/**
 * The array counts from 0 and kinds from 1, so MOUNT is kind 1 and WEAPON kind 2.
 */
const [MOUNT, WEAPON] = ordinaryKinds;
let play: TestPlay;
const opened = vi.fn();
/**
 * Counts what the client knows of, which follows a cheat only after the server has told it.
 */
const held = (type: number): number => Logics.itemLogic.checkItemCountInPackage(type);

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 30');
  play.open(hxui);
  play.open(waiguan);
  Object.assign(Common, { dlgMgr: { openByName: opened } });
  // The tests read own(1) without a check, so the first grades must have arrived.
  await play.until(() => grades.own(1));
});
afterAll(() => play.stop());

test('tries bring a star for a mount, and with the first one its first look, which others see when it is worn', async () => {
  play.cheat(`give ${MOUNT.material} 40`);
  await play.until(() => held(MOUNT.material) === 40);
  // Taken before the tries, to measure on the server what the star adds.
  const { life } = play.there.strength;
  while (!grades.own(1)!.star) {
    const { process } = grades.own(1)!;
    expect(module.tryStar(1, false)).toBe(true);
    // The try that completes a star may leave process at its old value, so the star is watched as
    // well.
    await play.until(() => grades.own(1)!.process !== process || grades.own(1)!.star);
  }
  const look = lookOf(1, 1);
  // One window in all: the tries before the star open none, and before is 0 because no look came
  // earlier.
  expect(opened.mock.calls).toEqual([['hxui', 'HXIsUralDialog', { look, before: 0 }]]);
  // The server's gain and the client's total must agree on 400.
  expect([play.there.strength.life - life, grades.totals[1].life]).toEqual([400, 400]);
  // The look reaches hxui separately from the star, and it has to be owned before it is worn.
  await play.until(() => hxui.module.looks.own(look));
  hxui.module.wear(look);
  await play.until(() => hxui.module.looks.worn(1) === look);
});

test('the red dot waits until the stones probably last for the star', async () => {
  const { material } = ordinaryKinds[2];
  const waits: boolean[] = [];
  // Ten or twelve points, of which a try brings 2.75, and a tenth more to be safe.
  const enough = (grades.next(3) as { maxprocess: number }).maxprocess > 10 ? 4 : 3;
  for (const amount of [enough - 1, enough]) {
    // Gives only the difference, since the stones of the first round are still held.
    play.cheat(`give ${material} ${amount - held(material)}`);
    await play.until(() => held(material) === amount);
    waits.push(module.hasStar(3));
  }
  expect(waits).toEqual([false, true]);
  // One point is missing: without a stone there is no try for it.
  module.onUpLevel({ type: 4, star: 0, process: (grades.next(4) as { maxprocess: number }).maxprocess - 1, result: 1 });
  expect([held(ordinaryKinds[3].material), module.hasStar(4)]).toEqual([0, false]);
});

test('a grade that the server does not tell costs its first star, and a new step is told by itself, whatever its look', async () => {
  const told: boolean[] = [];
  const hear = (_kind: number, _points: number, _isNewStar: boolean, isNewStep: boolean): void => void told.push(isNewStep);
  Common.evtMgr.listen(WaiGuanEName.upLevel, null, hear);
  // An empty answer stands for a server that tells of no grade at all.
  module.onQueryInfo([]);
  expect([grades.next(1), module.tryStar(2, false)]).toEqual([gradeAt(1, 1), false]);
  // Star 19 follows 1 and so lies in a later step, 20 opens another, and 21 stays within it:
  // false, true, true, false.
  for (const star of [1, 19, 20, 21]) module.onUpLevel({ type: 1, star, process: 0, result: 1 });
  // Gives star 30 the look of star 29, so that its step can't be recognised by a new look.
  Object.assign(gradeAt(1, 30)!, { unreal: lookOf(1, 29) });
  for (const star of [29, 30]) module.onUpLevel({ type: 1, star, process: 0, result: 1 });
  // The first star brings a look, and no step.
  expect(told).toEqual([false, true, true, false, false, true]);
  Common.evtMgr.cancel(WaiGuanEName.upLevel, null, hear);
  // The server never heard of these stars; asking again brings kind 1 back to star 1.
  waiguan.proxy.toQueryInfo();
  await play.until(() => grades.own(1)!.star === 1);
});

test('without stones nothing is asked, and the server refuses too', async () => {
  const refused = vi.spyOn(play.there, 'tip');
  const { process } = grades.own(2)!;
  expect(module.tryStar(2, false)).toBe(false);
  // Goes past tryStar, which would send nothing, to reach the server's own refusal.
  waiguan.proxy.toUpLevel(2);
  await play.until(() => refused.mock.calls.length);
  expect(grades.own(2)!.process).toBe(process);
});

test('a second god pellet waits for the four gold places, and then as many may be eaten as the least piece allows', async () => {
  const [, pellet] = MOUNT.pellets;
  const eat = (): void => Logics.itemLogic.batchUseItemAllCount(pellet, 1);
  play.cheat(`give ${pellet} 5`);
  await play.until(() => held(pellet) === 5);
  // The spy only listens; the pellet is still really eaten.
  const used = vi.spyOn(Game.commander.item, 'useItem');
  module.pelletsOf(1)[1].press!();
  expect(used).toHaveBeenCalledWith(Logics.itemLogic.getItemByType(pellet)!.id, 0, 0);
  await play.until(() => grades.own(1)!.pellet2 === 1);
  // tip was already spied on in an earlier test, so the calls counted there have to be cleared.
  const refused = vi.spyOn(play.there, 'tip').mockClear();
  expect(module.eatRefusal(1, 1)).toBe('Còn ô trang bị vàng trống: chỉ dùng được 1 Thần Đan');
  eat();
  await play.until(() => refused.mock.calls.length);
  play.cheat('gildings 1 1');
  const skills: number[] = [];
  for (const type of piecesOf(gradeSets[1110])) {
    await play.until(() => Logics.itemLogic.getItemByType(type));
    Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(type)!);
    // Worked out before waiting, as the count rises once the server has put the piece on.
    const worn = Logics.itemLogic.itemEquip.count + 1;
    // Counted while this piece is still on its way, so the four numbers belong to none, one, two
    // and three pieces worn.
    skills.push(feature.skills!(play.there).length);
    await play.until(() => Logics.itemLogic.itemEquip.count === worn);
  }
  // The second piece brings one, the fourth another.
  expect([...skills, feature.skills!(play.there)]).toEqual([0, 0, 1, 1, [...goldSkills(1)]]);
  await play.until(() => !module.eatRefusal(1, 1));
  Logics.itemLogic.batchUseItemAllCount(pellet, 2);
  await play.until(() => grades.own(1)!.pellet2 === 3);
  // Of five pellets one was eaten, one try was refused at no cost, and two more were eaten, which
  // leaves 2. At three eaten the limit is reached again.
  expect([module.eatRefusal(1, 1), held(pellet)]).toEqual(['Trang bị vàng chưa cho dùng thêm Thần Đan', 2]);
});

test('a pill brings three stars, and is kept where it no longer works', async () => {
  const { pill } = ordinaryKinds[3];
  play.cheat(`give ${pill} 2`);
  await play.until(() => held(pill) === 2);
  const use = (): void => Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(pill)!);
  use();
  await play.until(() => grades.own(4)!.star === 3);
  // Looks arrive apart from the grade, so the third star's look is waited for by itself.
  await play.until(() => hxui.module.looks.own(lookOf(4, 3)));
  play.cheat('grade 4 20');
  await play.until(() => grades.own(4)!.star === 20);
  const refused = vi.spyOn(play.there, 'tip').mockClear();
  use();
  await play.until(() => refused.mock.calls.length);
  // The first pill is gone and the second was refused at star 20, so it is still held.
  expect([grades.own(4)!.star, held(pill)]).toEqual([20, 1]);
  // The first of two brings it to star 20, where the second one would be lost.
  play.cheat('grade 4 17');
  play.cheat(`give ${pill} 1`);
  // The pill left from before and the new one make two.
  await play.until(() => grades.own(4)!.star === 17 && held(pill) === 2);
  Logics.itemLogic.batchUseItemAllCount(pill, 2);
  await play.until(() => grades.own(4)!.star === 20);
  // 17 and 3 make 20, so the batch stops after one pill and the other stays.
  expect(held(pill)).toBe(1);
});

test('a pill that came too early is offered when its step is reached, and not again with each star', async () => {
  const { pill } = ordinaryKinds[1];
  const isOffered = (): boolean => Logics.fastUseLogic.fastUseItemInfoArr.some(({ data }) => data.item.itemTypeId === pill);
  play.cheat(`give ${pill} 1`);
  await play.until(() => held(pill) === 1);
  const early = isOffered();
  // Tells only the client of star 10, enough for the offer to appear.
  module.onUpLevel({ type: 2, star: 10, process: 0, result: 1 });
  const inTime = isOffered();
  // Emptied so that an offer made again at star 11 would be seen.
  Logics.fastUseLogic.fastUseItemInfoArr.length = 0;
  module.onUpLevel({ type: 2, star: 11, process: 0, result: 1 });
  expect([early, inTime, isOffered()]).toEqual([false, true, false]);
  // Puts the client back to the server's star 0 for kind 2.
  waiguan.proxy.toQueryInfo();
  await play.until(() => grades.own(2)!.star === 0);
});

test('a book teaches the skill of its kind once', async () => {
  const refused = vi.spyOn(play.there, 'tip').mockClear();
  // No book is held yet, so this request must be refused.
  waiguan.proxy.toUpLevelSkill(2);
  await play.until(() => refused.mock.calls.length);
  play.cheat(`give ${WEAPON.book} 2`);
  await play.until(() => module.waits(2));
  module.line.skillsOf!(2)[0].learn!();
  await play.until(() => grades.own(2)!.skill);
  // Asks again with the skill already learnt; one of the two books must remain.
  waiguan.proxy.toUpLevelSkill(2);
  await play.until(() => held(WEAPON.book) === 1);
  expect([grades.totals[2].waiguan2, module.waits(2)]).toEqual([1000, false]);
});

test('a book costs less with the silver card', async () => {
  play.cheat('recharge 1000');
  const prices: number[] = [];
  // The full price comes first, because the card stays active once it has been given.
  for (const card of ['', 'card 1 30']) {
    if (card) play.cheat(card);
    const before = play.there.bag.count(5);
    // The price is read from what the server's bag loses of item 5, not from the client's
    // constants.
    waiguan.proxy.toBuyBook(3);
    await play.until(() => play.there.bag.count(5) < before);
    prices.push(before - play.there.bag.count(5));
  }
  expect(prices).toEqual([500, 300]);
});

test('others learn how far the grades are', async () => {
  Logics.profileLogic.requestOtherSkin(play.there.id, 1);
  await play.until(() => Logics.profileLogic.getotherPlayerSkin(play.there.id)?.[1]);
  // These are the traces of earlier tests: star 1 from the tries and three god pellets eaten.
  expect(Logics.profileLogic.getotherPlayerSkin(play.there.id)![1]).toMatchObject({ usStar: 1, usUnrealType: lookOf(1, 1), usPellet2: 3, magicActive: false });
});

test('each of the finest looks raises the grade of its kind by two percent, here and on the server', async () => {
  const { PROPERTY_LIFE } = PropertyEnum;
  // Adds up the life among the gains and passes over every other attribute.
  const lifeOf = (gains: readonly Gain[]): number => gains.reduce((sum, [type, value]) => sum + (type === PROPERTY_LIFE ? value : 0), 0);
  play.cheat('grade 1 10');
  await play.until(() => grades.own(1)!.star === 10);
  const before = grades.totals[1].life;
  play.cheat('looks 3');
  await play.until(() => Logics.commonLogic.hxskill[0] === 2);
  // Two looks at 2 percent make 0.04 of what star 10 itself gives. The life from pellets is no
  // part of that base.
  expect(grades.totals[1].life - before).toBeCloseTo(0.04 * lifeOf(gainsOf(gradeAt(1, 10))));
  // The server's sum over the four kinds has to match the client's totals; close is enough, as the
  // shares leave fractions.
  expect(lifeOf(feature.strengthens!(play.there.saved, play.there.world))).toBeCloseTo(
    [1, 2, 3, 4].reduce((sum, kind) => sum + grades.totals[kind].getAttribute(PROPERTY_LIFE), 0),
  );
});
