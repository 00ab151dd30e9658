import { expect, test } from 'vitest';
import { testGame } from '#game/data/testGame';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { canLearn, canRaise } from './learnRules';

const BOOK = 950_000_006;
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
    Object.assign(skillLogic, { skillsLearned: { 104: { level } } });
    commonLogic.realmlevel = realm;
    itemLogic.itemPack.put(Object.assign(Item.fromTypeId(BOOK, books), { id: 1 }));
  };
  const learned = ([[3, 2, 2], [2, 2, 2], [3, 1, 2], [3, 2, 1]] as [number, number, number][]).map((own) => {
    has(...own);
    return canLearn(105, false);
  });
  expect(learned).toEqual([true, false, false, false]);
  const raised = ([[2, 3], [3, 2], [3, 3]] as const).map(([realm, books]) => {
    has(3, realm, books);
    Object.assign(skillLogic.skillsLearned, { 105: { level: 1 } });
    return canRaise(105, false);
  });
  expect([raised, canLearn(105, false)]).toEqual([[false, false, true], false]);
});
