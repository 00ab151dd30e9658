import { expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { testScreens } from '#game/ui/testScreens';
import { SkillUtils } from '#game/fight/SkillUtils';
import { SkillTipsItem } from './SkillTipsItem';

test('a skill that can be learned here has a button for it, one that comes by itself has none', () => {
  testScreens({ magiceffecttype: { 5010001: { id: 5_010_001, type: 5010, level: 1, name: 'a', desc: 'b', generality: 1 } } });
  const tip = stage.addChild(new SkillTipsItem());
  const skill = SkillUtils.getSkillById(5_010_001);
  const shows = (callback?: () => void): boolean => {
    tip.show({ skill, isActive: false, callback }, true, () => {});
    return tip.__btn.visible;
  };
  const learn = vi.fn();
  expect([shows(), shows(learn)]).toEqual([false, true]);
  tip.__btn.event('click');
  expect(learn).toHaveBeenCalledOnce();
});
