/*
 * Fills a cell for one skill of a gear line: it counts what the viewed gear has towards the next
 * level, takes the first price, and turns both into the coloured text that `showSkill` gets.
 * Without a next level, or for gear that is not the player's own, the skill's `top` text stands
 * there instead and nothing can be learnt.
 */
import { StringTable } from '#game/data/StringTable';
import { SkillUtils } from '#game/fight/SkillUtils';
import type { GearModule } from '#game/items/GearModule';
import { type KnownGear, ownGear } from '#game/items/gearOf';
import type { ShownSkill } from '#game/items/gearSkills';
import { byRow } from '#game/items/skillCounts';
import { showSkill } from '#game/looks/ui/showSkill';
import { can, heldColor, heldFor } from '#game/shop/costs';
import type { SkillIconRender } from '#game/ui/SkillIconRender';
import { StringUtils } from '#game/utils/StringUtils';

/** A skill of a line in its cell: what its next level asks for, and the way to learn it. */
export function showGearSkill(cell: SkillIconRender, { skills }: GearModule, one: ShownSkill, gear: KnownGear): void {
  const { id, isLearned, isShown, next, skill } = one;
  const count = (skill.counts ?? byRow)(next ?? {}, gear);
  const isOwn = gear === ownGear && !skill.isGranted;
  const colour = heldColor(count.have, count.of);
  // With no next level or no costs, `price` and so `paid` stay undefined.
  const [price] = (next && skill.costs?.(next)) ?? [];
  const paid = price && { have: heldFor(price), of: price.num, colour: heldColor(heldFor(price), price.num) };
  const asked =
    next && (skill.asks?.(next, count, colour, paid) ?? StringUtils.format(StringTable.SKILL_TIP_LV6, colour, 'Trang bị đạt yêu cầu', count.have, count.of));
  // The last three digits of an id are the level: 5003 reads as 3.
  showSkill(cell, id, isLearned, {
    skillLev: id % 1000, isShowWarning: isOwn && can(skills!.refusal(one)), levInfo: isLearned ? `${id % 1000}/${SkillUtils.getSkillMaxLevel(id)}` : '',
    // What his next level takes is nobody else's business.
    ...(next && gear === ownGear
      ? { needDesc: asked, ...(isOwn && { itemResource: price?.item, callback: () => skills!.learn(one) }) }
      : { showNeedDesc: false, topDesc: skill.top }),
  });
  // `&&=` can hide the cell, but does not bring back one that was hidden before.
  cell.visible &&= isShown;
}
