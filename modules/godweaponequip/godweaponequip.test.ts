/*
 * Plays the weapon line through a running game: its pages open or refuse, steps and dragon levels
 * are raised, skills are learned and read back after a new login. One play serves the tests, and
 * what one of them puts on, raises or takes off is still there for the next, so they must run in
 * their order. Requests are answered later, so a test waits with play.until for the state it needs
 * before it compares. The table at the end needs no play and checks the choice of the skill page
 * alone.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { skills as skillRows } from '#game/fight/skills';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { PageHost } from '#game/module/PageHost';
import { WorldEvent } from '#game/WorldEvent';
import { growingType } from '#sandbox/gearLines';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { module } from './index';
import { pagesOfSkills } from './skillPages';
import { GodWeaponEquipStarView, GodWeaponEquipStepView, GodWeaponEquipView } from './ui';

/**
 * The twelve places run on without a gap from 440 to 451. 446 is the seventh, which the refusal
 * below calls Thần Khí 7.
 */
const [common, special] = [440, 446];
const { weaponStep, weaponDragon, up } = module.steps;
let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  play.open({ module });
});
afterAll(() => play.stop());

/**
 * Comes back when twelve places hold a piece of just this rank; an empty place gives undefined and
 * keeps it waiting.
 */
const wears = async (rank: number): Promise<void> => {
  play.cheat(`gear godweapon ${rank} 999`);
  await play.until(() => Array.from({ length: 12 }, (_, i) => Logics.itemLogic.itemEquip.get(common + i)).every((piece) => piece?.rank === rank));
};

test('the button to the stars asks for twelve pieces of two stars; the way there by its function is open', () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  const host = new PageHost(stage.addChild(new Sprite()));
  host.open(GodWeaponEquipView);
  (host.page as GodWeaponEquipView).__btnStar.event(Events.click);
  expect([host.page, told.mock.calls]).toEqual([expect.any(GodWeaponEquipView), [['12 món Thần Khí đạt 2 Sao sẽ Mở']]]);
  // With the same gear that the button has just refused, the sub leads to the star page.
  host.open(GodWeaponEquipView, { sub: F.GODWEAPONEQUIPSYN });
  pass(100);
  expect(host.page).toBeInstanceOf(GodWeaponEquipStarView);
  host.close();
  // The next test spies on the same method, and the refusal counted here would spoil its list of
  // messages.
  told.mockClear();
});

test('only common pieces take steps, only special ones of three stars rise; the dragon asks for twelve of five', async () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  const refusedThere = vi.spyOn(play.there, 'tip');
  await wears(2);
  // Six of the twelve places wait for a step. The word 'tell' makes each refusal speak, and the
  // next expectation reads those two texts.
  expect([weaponStep!.waiting().length, up!.can(special, 'tell'), weaponDragon!.can(common, 'tell')]).toEqual([6, false, false]);
  expect(told.mock.calls.flat()).toEqual(['Thần Khí 7 đạt 3 Sao mới có thể Ghép!', '12 món Thần Khí đạt 5 Sao có thể Đúc Rồng']);
  // A client that does not ask itself.
  Game.commander.item.godWeaponEquipForge(2, common);
  Game.commander.item.toshengjiethetic(Logics.itemLogic.itemEquip.get(special)!.id, growingType(special, 'isGodWeaponEquip', 2));
  await play.until(() => refusedThere.mock.calls.length === 2);
  // Both requests were sent without waiting, so the answers are sorted before they are compared
  // with the texts that the client gave itself.
  expect(refusedThere.mock.calls.flat().sort()).toEqual(told.mock.calls.flat().sort());
  // Each raise waits until its level has arrived, because the next one builds on it.
  for (let level = 1; level <= 10; level++) {
    weaponStep!.raise(common);
    await play.until(() => weaponStep!.level(common) === level);
  }
  const { attr = 0, attr2 = 0 } = weaponStep!.row(common) as { attr?: number; attr2?: number };
  const piece = Logics.itemLogic.itemEquip.get(common)!;
  // The share counts in ten-thousandths: 500 is 5%, so the piece has 1.05 times the attack of its
  // type.
  expect([attr, attr2, piece.atk]).toEqual([6000, 500, piece.typeData.atk! * 1.05]);
});

test('the skill of the steps asks for a step by the name that it has on the page', () => {
  const before = weaponStep!.level(common);
  // Places 0 to 4 hold the skills that are learned; place 5 is the one that comes with the steps.
  const { asks, type } = module.skills!.all[5].skill;
  const names = [1, 2, 8].map((level) => {
    // Ten steps make one named stage: 10, 20 and 80 show the names of stages 1, 2 and 8, each
    // followed by a 0 that the split cuts off.
    Logics.partLogic.setSlot(common, { param1: 10 * level });
    const page = stage.addChild(new GodWeaponEquipStepView());
    const [name] = page.__lev1.text.split(' ');
    page.destroy();
    return asks!(skillRows.row(1000 * type + level)!, { have: 0, of: 6 }, '').includes(`Lv${name}:`);
  });
  // Put back before the expectation, so that a failure there does not leave a false step to the
  // later tests.
  Logics.partLogic.setSlot(common, { param1: before });
  expect(names).toEqual([true, true, true]);
});

test('the lowest dragon level of all twelve raises every piece', async () => {
  await wears(5);
  const piece = Logics.itemLogic.itemEquip.get(common + 1)!;
  const before = piece.def;
  const levels = module.skills!.all;
  for (let i = 0; i < 12; i++) {
    // Looked at before every raise: with eleven pieces at level 1 the lowest is still 0, and
    // neither the defence nor the skill may have changed.
    expect([piece.def, levels[6].isLearned]).toEqual([before, false]);
    weaponDragon!.raise(common + i);
    await play.until(() => weaponDragon!.level(common + i) === 1);
  }
  expect([piece.def, module.skills!.all[6].isLearned]).toEqual([before * 1.01, true]);
  // One empty place is enough to take both the 1% and the skill away again.
  Logics.itemLogic.unEquip(special);
  await play.until(() => !Logics.itemLogic.itemEquip.has(special));
  expect([piece.def, module.skills!.all[6].isLearned]).toEqual([before, false]);
});

test('a skill is learned by enough special weapons of its stars, and is there after the next login', async () => {
  const skills = module.skills!;
  // The gear left by the test before is enough for the first skill, although one special place is
  // now empty.
  expect(skills.waiting()).toContain(0);
  const [first] = skills.all;
  const before = skills.atk;
  skills.learn(first);
  await play.until(() => skills.all[0].isLearned);
  expect(skills.atk - before).toBe(1500);
  await play.reconnect();
  module.execute(WorldEvent.loginOk, []);
  await play.until(() => skills.all[0].isLearned);
  // It may also tell of more levels than there are.
  const { maxlev } = skillRows.row(first.id)!;
  // Answer 11 lists the skills by place. A level far beyond the table is held at maxlev, and then
  // there is no next one.
  skills.onAnswer(11, [first.id + 900]);
  expect([skills.all[0].id % 1000, skills.all[0].next]).toEqual([maxlev, undefined]);
  // The server may call them by other types: the place tells which is meant, then and later.
  skills.onAnswer(11, [0, 99_002]);
  // The 0 leaves the first place unlearned, and 99002 is level 2 of the second.
  expect(skills.all.slice(0, 2).map(({ id, isLearned }) => isLearned && id % 1000)).toEqual([false, 2]);
  // Answer 12 names a single skill without its place; it is found by the type that the list before
  // gave to the second.
  skills.onAnswer(12, [99_003]);
  expect(skills.all[1].id % 1000).toBe(3);
});

test.each([
  { name: 'none learned', learned: 0, waits: [], first: 0, last: 0 },
  { name: 'three learned, the second waits', learned: 3, waits: [1], first: 1, last: 2 },
  { name: 'one far off waits', learned: 2, waits: [4], first: 1, last: 1 },
  { name: 'all learned', learned: 5, waits: [], first: 0, last: 3 },
])('skills two at a time: $name', ({ learned, waits, first, last }) => {
  // With three learned the last page begins at 2, and the waiting skill 1 pulls the first page
  // back to it. With two learned the last is 1, so a waiting skill 4 cannot push the page beyond
  // that.
  expect(pagesOfSkills([0, 1, 2, 3, 4].map((i) => ({ isLearned: i < learned, waits: (waits as number[]).includes(i) })))).toEqual({ first, last });
});
