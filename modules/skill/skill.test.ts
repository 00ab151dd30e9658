/*
 * Plays the learning and raising of skills against a running test server: what they cost, when
 * they are refused, how the page and the keys follow, and where a pull moves its victims. The
 * tests share one player and go on from the levels and books the earlier ones left, so they run in
 * order. What the client knows is read from its logics, what the server knows through
 * `play.there`.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { SkillUtils } from '#game/fight/SkillUtils';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MagicAction } from '#game/net/MagicAction';
import { SkillView } from './ui/SkillView';

countsBy('magiceffecttype');

/**
 * Three skill types, without a level, and the id of the item that pays for them.
 */
const [SWORDS, DRAGON, CUT, BOOK] = [105, 108, 101, 960000700];

let play: TestPlay;
beforeAll(async () => {
  play = await startPlay('Kiếm');
  await play.until(() => Logics.playerLogic.currprof === 1 && Logics.skillLogic.skillsLearned[CUT]);
}, 300_000);
afterAll(() => play.stop());

const books = (): number => Logics.itemLogic.checkItemCountInPackage(BOOK);
/**
 * Undefined means not learned yet.
 */
const level = (type: number): number | undefined => Logics.skillLogic.skillsLearned[type]?.level;

/**
 * Asks for a skill and returns the server's refusal. It waits for a tip, so it suits only requests
 * that are bound to fail; the spy is removed afterwards so that the next call starts with none
 * recorded.
 */
async function refused(type: number): Promise<string> {
  const tip = vi.spyOn(play.there, 'tip');
  Game.commander.magic.learnSkill(type);
  await play.until(() => tip.mock.calls.length);
  const [[text]] = tip.mock.calls;
  tip.mockRestore();
  return text;
}

test('with the level that opens them skills that can be learned wait for the player, though their icon comes later', async () => {
  play.cheat('level 3');
  await play.until(() => Logics.skillLogic.isCan);
  expect(Logics.dotLogic.waits(GameFunNumber.SKILL_BASE)).toBe(true);
});

test('a skill is learned for books and raised for more, up to its top and the realm; too few are not taken', async () => {
  const { skillLogic } = Logics;
  expect([skillLogic.ownTypes.includes(SWORDS), skillLogic.checkCanLearned(SWORDS), skillLogic.checkCanLearned(DRAGON), books()]).toEqual([
    true,
    true,
    false,
    10,
  ]);
  Game.commander.magic.learnSkill(SWORDS);
  // Learning this one takes five of the ten books.
  await play.until(() => level(SWORDS) === 1 && books() === 5);
  Game.commander.magic.learnSkill(CUT);
  // One more book raises the other from 1 to 2, which leaves four.
  await play.until(() => level(CUT) === 2 && books() === 4);
  expect(await refused(DRAGON)).toContain('Cảnh giới');
  play.cheat(`skill ${CUT} 9`);
  await play.until(() => level(CUT) === 9);
  // At level 9 four books are too few, and the refusal must leave them in the bag.
  expect([await refused(CUT), books()]).toEqual([expect.stringContaining('Bí Kíp'), 4]);
  play.cheat(`skill ${CUT} 10`);
  await play.until(() => level(CUT) === 10);
  // At the top, the client's own check and the server agree.
  expect([skillLogic.checkCanUpLevByType(CUT), await refused(CUT), books()]).toEqual([false, expect.stringContaining('cao nhất'), 4]);
});

test('whoever looks at the next skill before the last one is raised stays there', async () => {
  const { ownTypes } = Logics.skillLogic;
  play.cheat(`skill ${CUT} 1`);
  await play.until(() => level(CUT) === 1);
  const page = stage.addChild(new SkillView());
  const name = (type: number): string => SkillUtils.getSkillByType(type)!.name;
  // The page numbers its buttons from 1, hence the + 1; the cast is there for the type checker and
  // changes nothing at run time.
  const look = (type: number): void => void page[`__skill${ownTypes.indexOf(type) + 1}` as '__skill1'].event('click');
  look(CUT);
  page.__learnLevelBtn.event('click');
  // Moves on before the server can have answered the click on learning. The late answer raises the
  // first skill but must not pull the page back to it.
  look(SWORDS);
  await play.until(() => level(CUT) === 2);
  expect(page.__txtSkillName.text).toBe(name(SWORDS));
  page.destroy();
});

test('a new skill takes a free key and leaves the others theirs', () => {
  // A skill's id is its type times 1000 plus its level, so 105001 gives 105. Empty keys are
  // dropped first.
  const keys = Logics.skillLogic.getHotkeySkillsId().filter(Boolean).map((id) => Math.floor(id / 1000));
  // A set drops doubles, so equal sizes prove that no skill holds two keys.
  expect(new Set(keys).size).toBe(keys.length);
  expect(keys).toEqual(expect.arrayContaining([101, 104, 106, 107, 109, 110, 111, SWORDS]));
});

test('a lord\'s pull puts its victims where every client is told', async () => {
  const { there } = play;
  const room = there.room!;
  play.cheat('skill 5854 1');
  // Two wolves in the player's row, four and six columns away; the nearer one is the target.
  const wolves = [4, 6].map((away) => room.addMonster({ type: 20001, column: there.column + away, row: there.row }));
  // Catches the message before the client plays it, so that its cells can be read.
  const told = vi.spyOn(Logics.magicLogic, 'onSplitMagicEffect').mockImplementation(() => {});
  Game.commander.magic.sendAction(
    Object.assign(new MagicAction(), { action: 1, roleId: there.id, type: 5854, targetId: wolves[0].id, param1: wolves[0].column, param2: wolves[0].row }),
  );
  await play.until(() => told.mock.calls.length);
  const cells = told.mock.calls[0][0].effects.map(({ roleId, posX, posY }) => [roleId, posX, posY]);
  // The cells are compared with where the wolves stand on the server after the pull.
  expect(cells).toEqual(wolves.map(({ id, column, row }) => [id, column, row]));
  // This wolf began six columns away, so a distance below 5 shows that it has really been moved.
  expect(Math.hypot(wolves[1].column - there.column, wolves[1].row - there.row)).toBeLessThan(5);
});
