/*
 * Takes the holy beasts through growth, skills and their pages against a running test game. The
 * tests run in order on one play, and later ones need what earlier ones made: the shape steps, the
 * worn piece and the totem of the first beast are what its first skill is learned with, and the
 * realm is raised step by step to open more places. Two kinds of refusal are compared, the
 * client's own, read from the steps and skills, and the server's, which arrives as a tip.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ownGear } from '#game/items/gearOf';
import { GearSkills } from '#game/items/gearSkills';
import { isInSight, placeRefusal } from '#game/items/places';
import { Logics } from '#game/Logics';
import { PageHost } from '#game/module/PageHost';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { otherBaseInfo } from '#game/net/OtherRecords';
import { WorldEvent } from '#game/WorldEvent';
import { growingType, materialOf } from '#sandbox/gearLines';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { module } from './index';
import { HolyBeastEquipView, type HolyBeastEquipXiangXingView } from './ui';

countsBy('magiceffecttype');

const { holyBeastShape: shape, holyBeastTotem: totem } = module.steps;
const [first, second] = module.positions;
const stone = materialOf('isHolyBeastEquip', 1);
let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  for (const cheat of ['level 40', 'realmlevel 1', `give ${stone} 999`]) play.cheat(cheat);
  play.open({ module });
  // Cheats are answered later, so the tests wait until the realm and the material have arrived.
  await play.until(() => Logics.commonLogic.realmlevel === 1 && Logics.itemLogic.itemPack.countOf(stone) === 999);
});
afterAll(() => play.stop());

/**
 * Selection shows just in where the frame stands, and the frame and a beast's cell need not be of
 * one size, so their middles are compared.
 */
const middle = ({ x, y, width, height }: Sprite): number[] => [x + width / 2, y + height / 2];
/**
 * Raises by one level and waits until the new level has arrived. A step that the client refuses
 * fails here at once and not by running out of time.
 */
const raise = async (step = shape, position = first): Promise<void> => {
  const before = step!.level(position);
  expect(step!.raise(position)).toBe(true);
  await play.until(() => step!.level(position) === before + 1);
};

test('in the first realm one beast is there, the next one names its realm, and no other shows', () => {
  // The second place is closed but in sight, so that its realm can be read; the four after it are
  // closed and hidden.
  expect(module.positions.map((position) => [placeRefusal(position, ownGear), isInSight(position, ownGear)])).toEqual([
    [undefined, true],
    ['Mở khi đạt Cảnh Giới Trúc Cơ tầng 1', true],
    ...['Kim Đan', 'Nguyên Anh', 'Hóa Thần', 'Luyện Hư'].map((realm) => [`Mở khi đạt Cảnh Giới ${realm} tầng 1`, false]),
  ]);
});

test('the shape grows before a piece is owned, as far as the realm allows, and with one in any realm; the totem asks for the rank of the piece', async () => {
  const refused = vi.spyOn(play.there, 'tip');
  await raise();
  await raise();
  const atk = module.totals[0].atk;
  // After two steps the shape needs either the next tier of the realm or a worn piece, while the
  // totem cannot begin without a piece.
  expect([atk, shape!.refusal(first), totem!.refusal(first)]).toEqual([
    1000,
    'Đạt Cảnh Giới Luyện Khí tầng 2 hoặc mặc trang bị Thánh Thú để tiếp tục',
    'Hãy trang bị Thánh Thú tại vị trí này trước',
  ]);
  // A client that does not ask itself, and a piece for a place that is closed.
  Game.commander.item.sendMsgEquip11Params(shape!.step.act!, first, 1);
  Game.commander.item.sendMsgEquip11Params(shape!.step.act!, second, 1);
  await play.until(() => refused.mock.calls.length === 2);
  // The first tip must match the client's refusal word for word, since both sides judge the same
  // step.
  expect(refused.mock.calls.flat()).toEqual([shape!.refusal(first), 'Mở khi đạt Cảnh Giới Trúc Cơ tầng 1']);
  for (const position of [first, second]) play.cheat(`give ${growingType(position, 'isHolyBeastEquip', 1)} 1`);
  play.cheat(`give ${materialOf('isHolyBeastEquip', 0)} 99`);
  const piece = (position: number) => Logics.itemLogic.getItemByType(growingType(position, 'isHolyBeastEquip', 1))!;
  await play.until(() => piece(second) && Logics.itemLogic.itemPack.countOf(materialOf('isHolyBeastEquip', 0)));
  // It waits for its place: nobody offers to melt it meanwhile.
  expect([Logics.itemLogic.checkEquipItem(piece(second)), Logics.itemLogic.checkIsBatter(piece(second))]).toEqual([false, true]);
  Logics.itemLogic.useItem(piece(first));
  await play.until(() => ownGear.worn(first));
  // The realm is unchanged, so it is the worn piece that lets the shape step through which was
  // refused before.
  await raise();
  await raise(totem);
  await raise(totem);
  // Two steps of the totem are as far as a piece of the first rank goes.
  expect(totem!.refusal(first)).toBe('Bậc trang bị Thánh Thú chưa đủ để khắc đồ đằng');
});

test('no skill calls for the player before the server has told which he has', () => {
  const skills = new GearSkills('isHolyBeastEquip', 101);
  const before = skills.waiting();
  // An empty list is an answer too: from now on the first skill may call for the player, while
  // before it none did.
  skills.learned([], true);
  expect([before, skills.waiting()]).toEqual([[], [0]]);
});

test('a skill costs nothing and asks for shape, rank and totem; levels are there after the next login', async () => {
  const skills = module.skills!;
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  const refused = vi.spyOn(play.there, 'tip').mockClear();
  const [one, two] = skills.all;
  expect(skills.refusal(two)).toBe('Thanh Long: tượng hình chưa đủ cấp');
  // Three of the five shape levels are there: two raised without a piece and one with it.
  expect(two.skill.asks!(two.next!, two.skill.counts!(two.next!, ownGear), '')).toContain('3/5');
  const seen = (): boolean[] => skills.all.slice(0, 3).map(({ isShown }) => isShown);
  expect(seen()).toEqual([true, false, false]);
  // Asks for the second skill while the first is not learned yet; this is the one refusal expected
  // below.
  Game.commander.item.sendMsgEquip11Params(Act.EquipForgeAction_UpTherioEquipMagic, first, 2);
  skills.learn(one);
  await play.until(() => skills.all[0].isLearned);
  expect(seen()).toEqual([true, true, false]);
  // Read from the list again, where the entry now stands for the learned level.
  skills.learn(skills.all[0]);
  // The last three digits of an id are the level, so 5_601_002 is skill 5601 at level 2.
  await play.until(() => skills.all[0].id % 1000 === 2);
  expect([refused.mock.calls.flat(), told.mock.calls, Logics.skillLogic.skillsLearned[5601]?.level, play.there.passive('strikes')]).toEqual([
    ['Hãy học kỹ năng liền trước đã'],
    [],
    2,
    2,
  ]);
  await play.reconnect();
  // The module is given the login event by hand after the reconnection. Level 2 must still stand
  // then, and no other skill may count as learned.
  module.execute(WorldEvent.loginOk, []);
  await play.until(() => skills.all[0].id % 1000 === 2);
  expect(skills.all.filter(({ isLearned }) => isLearned)).toHaveLength(1);
});

test('a link names the beast that the page begins with; from its sub-pages the player comes back to it', async () => {
  play.cheat('realmlevel 4');
  // Realm level 4 opens the second place, which the link is to name.
  await play.until(() => !placeRefusal(second, ownGear));
  const host = new PageHost(stage);
  const isChosen = (): boolean => {
    const page = host.page as HolyBeastEquipView;
    return String(middle(page.__selectBox)) === String(middle(page.__item2));
  };
  host.open(HolyBeastEquipView, 2);
  expect(isChosen()).toBe(true);
  (host.page as HolyBeastEquipView).__btn1.event(Events.click);
  (host.page as HolyBeastEquipXiangXingView).__btnExit.event(Events.click);
  // The page must come back to the second beast, although no link names it this time.
  expect(isChosen()).toBe(true);
  host.close();
});

test('the first press on a beast without a piece turns to it, the next one shows where to get one', async () => {
  play.cheat('realmlevel 7');
  const third = module.positions[2];
  await play.until(() => !placeRefusal(third, ownGear));
  const guide = vi.spyOn(Logics.consumerGuideLogic, 'openItemResourceGuide').mockReturnValue();
  // The data is set before the page goes on the stage. With 1 it begins with the first beast, so
  // the press on the third is a real change of choice.
  const page = stage.addChild(Object.assign(new HolyBeastEquipView(), { data: 1 }) as HolyBeastEquipView);
  page.__item3.event(Events.click);
  // The first press moves the frame and leaves the guide alone; the second, on the beast already
  // chosen, opens it.
  expect([middle(page.__selectBox), guide.mock.calls]).toEqual([middle(page.__item3), []]);
  page.__item3.event(Events.click);
  expect(guide).toHaveBeenCalledWith(growingType(third, 'isHolyBeastEquip', 1));
  page.removeSelf();
});

test('of another player each beast that he has can be chosen, with all three of its skills', () => {
  const { profileLogic } = Logics;
  profileLogic.onBaseInfo(otherBaseInfo.make({ playerId: 9, level: 60, moXiuLev: 4 }));
  // The digits of one number are the levels of a beast's three skills, read from the right: 321
  // gives levels 1, 2 and 3. The second beast's 2 gives level 2 for its first skill, and the two
  // that have no digit are shown at level 1.
  vi.spyOn(profileLogic, 'getequipOhterPlayerequipPart').mockReturnValue({ holyBeastSkill: [321, 2, 0, 0, 0, 0] } as never);
  vi.spyOn(Common.tipsManager, 'register').mockReturnValue();
  const page = stage.addChild(Object.assign(new HolyBeastEquipView(), { data: { owner: 9 } }) as HolyBeastEquipView);
  const skills = (): unknown[] => [page.__skill1, page.__skill2, page.__skill3].map(({ visible, dataSource }) => [visible, dataSource?.id]);
  expect(skills()).toEqual([[true, 5_601_001], [true, 5_602_002], [true, 5_603_003]]);
  // That player's realm level is 4, which opens two places, so the third beast is not shown.
  expect([page.__item1, page.__item2, page.__item3].map(({ visible }) => visible)).toEqual([true, true, false]);
  page.__item2.event(Events.click);
  expect(skills()).toEqual([[true, 5_604_002], [true, 5_605_001], [true, 5_606_001]]);
  page.removeSelf();
});
