/*
 * Checks what `canLearn` and `canRaise` allow and what they tell on a refusal. Each test builds a
 * small skill table, then changes what the role owns and asks again. That state lives in `Logics`
 * and `Game`, so it carries over from one question to the next within a test.
 */
import { expect, test } from 'vitest';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';
import { canLearn, canRaise } from './learnRules';
import { SkillStringTable } from './SkillStringTable';

const BOOK = 950_000_006;
/**
 * An id is the type times 1000 plus the level: 105_001 is type 105 at level 1.
 */
const skill = (id: number, more: object = {}) => [id, { id, type: Math.floor(id / 1000), level: id % 1000, name: `S${id}`, ...more }];

test('a skill is learned once the one before has its level, the realm is reached and the book is there; each level asks for its own', () => {
  testGame({
    magiceffecttype: Object.fromEntries([
      skill(104_003),
      skill(105_001, { needskill: 104_003, opentype: 25, needitemtype: BOOK, needitemcount: 2 }),
      skill(105_002, { opentype: 30, needitemtype: BOOK, needitemcount: 3 }),
    ]),
  });
  const { commonLogic, itemLogic, skillLogic } = Logics;
  const has = (level: number, realm: number, books: number): void => {
    // The whole record is replaced, so a skill 105 from an earlier round is forgotten.
    Object.assign(skillLogic, { skillsLearned: { 104: { level } } });
    commonLogic.realmlevel = realm;
    // Each pile has the id 1, so it takes the place of the last one instead of adding to it.
    itemLogic.itemPack.put(Object.assign(Item.fromTypeId(BOOK, books), { id: 1 }));
  };
  // Level of 104, realm, books. Needed are level 3, realm 2 (25 / 10 rounded down) and 2 books:
  // the first case just meets them, each other is one short in one place.
  const learned = ([[3, 2, 2], [2, 2, 2], [3, 1, 2], [3, 2, 1]] as [number, number, number][]).map((own) => {
    has(...own);
    return canLearn(105, false);
  });
  expect(learned).toEqual([true, false, false, false]);
  // The second level asks for realm 3 and 3 books by its own row.
  const raised = ([[2, 3], [3, 2], [3, 3]] as const).map(([realm, books]) => {
    has(3, realm, books);
    Object.assign(skillLogic.skillsLearned, { 105: { level: 1 } });
    return canRaise(105, false);
  });
  // After the last round all the costs are met, but 105 is already learned.
  expect([raised, canLearn(105, false)]).toEqual([[false, false, true], false]);
});

test('who cannot learn a skill yet reads why, or where to get what is missing; one that costs KNB asks for exactly so many', () => {
  testGame({
    magiceffecttype: Object.fromEntries([
      skill(104_001),
      skill(104_003),
      skill(105_001, { needskill: 104_003 }),
      skill(106_001, { needitemtype: ItemResource.SPECIAL_EMONEY, needitemcount: 50 }),
    ]),
    virtualitem: { [ItemResource.SPECIAL_EMONEY]: { id: ItemResource.SPECIAL_EMONEY } },
  });
  const { changeBodyLogic, consumerGuideLogic, messageLogic, skillLogic } = Logics;
  const told: unknown[] = [];
  // Tips and guides go into one list, so their order is checked too.
  messageLogic.showSystemTips = (text) => void told.push(text);
  consumerGuideLogic.openItemResourceGuide = (type: number) => void told.push(type);
  Object.assign(skillLogic, { skillsLearned: { 104: { level: 2 } } });
  // Level 2 of 104 is one short of 3. The silent call adds nothing to `told`, the second adds the
  // text.
  expect([canLearn(105, false), canLearn(105, true)]).toEqual([false, false]);
  const prices = [49, 50].map((money) => {
    Game.player.baseemoney = money;
    return canLearn(106, true);
  });
  // As a spirit he is refused before the costs are looked at: he still has the 50 for skill 106,
  // and 104 could otherwise rise to level 3.
  changeBodyLogic.hasyuanshenBuff = () => 1;
  expect([prices, canLearn(106, true), canRaise(104, false)]).toEqual([[false, true], false, false]);
  expect(told).toEqual([StringUtils.format(SkillStringTable.needsSkill, 'S104003', 3), ItemResource.SPECIAL_EMONEY, SkillStringTable.notAsSpirit]);
});
