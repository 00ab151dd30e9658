/*
 * Fills the skill tip's panel from small made-up skill tables and reads back its button, its level
 * texts and the paragraph of needs. Each test uses one panel for several skills or settings in a
 * row, so it also shows that nothing of the earlier filling lingers.
 */
import { expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { testScreens } from '#game/ui/testScreens';
import { SkillUtils } from '#game/fight/SkillUtils';
import { Logics } from '#game/Logics';
import type { SkillTipsInfoItem } from './SkillTipsInfoItem';
import { type SkillTipsData, SkillTipsItem } from './SkillTipsItem';

test('a skill that can be learned here has a button for it, one that comes by itself has none', () => {
  testScreens({ magiceffecttype: { 5010001: { id: 5_010_001, type: 5010, level: 1, name: 'a', desc: 'b', generality: 1 } } });
  const tip = stage.addChild(new SkillTipsItem());
  const skill = SkillUtils.getSkillById(5_010_001);
  const shows = (callback?: () => void): boolean => {
    tip.show({ skill, isActive: false, callback }, true, () => {});
    return tip.__btn.visible;
  };
  const [before, learn] = [vi.fn(), vi.fn()];
  // Without a callback there is nothing to press, even though the row has `generality`.
  expect([shows(), shows(before), shows(learn)]).toEqual([false, true, true]);
  tip.__btn.event('click');
  // The same tip has told of another skill before.
  expect([before, learn].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
});

test('a tip tells the level of a skill that is still to be learned; one that rises without end never stands at its top', () => {
  // Ids follow from type and level: type 5010 at level 1 gives 5010001, the key in the table.
  const row = (type: number, maxlev: number) => ({ id: 1000 * type + 1, type, level: 1, name: 'a', desc: 'b', generality: 1, maxlev });
  testScreens({ magiceffecttype: { 5010001: row(5010, 5), 5011001: row(5011, -1), 5012001: row(5012, 1) } });
  const tip = stage.addChild(new SkillTipsItem());
  const shows = (id: number, isActive: boolean): unknown[] => {
    tip.show({ skill: SkillUtils.getSkillById(id), isActive, callback: vi.fn() }, true, () => {});
    return [tip.__curLevel.text, tip.__maxLevel.text, tip.__btn.visible];
  };
  // The first is not active, so level 1 of 5 is shown with a button. A top of -1 names no highest
  // level and keeps the button. With a top of 1, level 1 is already the last, so the button goes.
  expect([shows(5_010_001, false), shows(5_011_001, true), shows(5_012_001, true)]).toEqual([
    ['Cấp 1', 'Tối đa 5', true],
    ['Cấp 1', '', true],
    ['Cấp 1', '', false],
  ]);
});

test('what a skill costs says where to get it, in a tip that stays', () => {
  testScreens({ magiceffecttype: { 5010001: { id: 5_010_001, type: 5010, level: 1, name: 'a', desc: 'b' } } });
  const guide = vi.spyOn(Logics.consumerGuideLogic, 'openItemResourceGuide').mockReturnValue();
  const tip = stage.addChild(new SkillTipsItem());
  const leads = (more: SkillTipsData, isPinned = true): boolean => {
    tip.show({ skill: SkillUtils.getSkillById(5_010_001), isActive: false, ...more }, isPinned, () => {});
    // The first paragraph tells what the skill does now. An inactive skill has no paragraph for a
    // next level, so the needs come second.
    const { __btn } = (Reflect.get(tip, 'paragraphs') as SkillTipsInfoItem[])[1];
    __btn.event('click');
    return __btn.visible;
  };
  // The list "77*5" leads to item 77, its first cost. A plain text names no item, so it needs
  // `itemResource` to lead anywhere. Without a pin the button stays hidden whatever the cost.
  expect([
    leads({ needDesc: ['77*5', 'and more'] }),
    leads({ needDesc: 'a book', itemResource: 78 }),
    leads({ needDesc: 'stars' }),
    leads({ needDesc: ['77*5'] }, false),
  ]).toEqual([true, true, false, false]);
  // The click is sent to hidden buttons too, so just the calls of the first two cases are
  // compared.
  expect(guide.mock.calls.slice(0, 2)).toEqual([[77], [78]]);
});
