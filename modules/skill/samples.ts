/*
 * Puts the special skill button and the skill page into named states. Each state changes shared
 * logics or published values, and the button's state also returns the skill it is to show.
 */
import { assign } from '#engine/assign';
import { SkillUtils } from '#game/fight/SkillUtils';
import { Logics } from '#game/Logics';
import { MagicInfo } from '#game/net/MagicInfo';
import { sampleOnPhone, samplePublished } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';

/** So far the player's skills have been raised: the first, and all others. */
function raised(first: number, others: number): void {
  // Replaces all learned skills at once: the first of the player's own types gets one level, the
  // others another.
  const { skillLogic } = Logics;
  const at = (type: number, i: number): [number, MagicInfo] => {
    const wanted = i ? others : first;
    // The skill's own maximum caps the wish, so `TOP` can be Infinity: with a maximum of 10 it
    // gives 10.
    const level = Math.min(wanted, SkillUtils.getSkillMaxLevel(SkillUtils.getSkillByType(type)!.id));
    return [type, new MagicInfo(type, level)];
  };
  assign(skillLogic, { skillsLearned: Object.fromEntries(skillLogic.ownTypes.map(at)) });
}
const TOP = Infinity;

/** How else they may stand. */
export const states: ScreenStates = {
  MainSpeSkillView: {
    'it waits for a privilege': () => {
      // This skill wants a `gmlev` of at least 2, so at 0 the button shows its hint.
      samplePublished({ gmlev: 0 });
      return { skillId: 2_059_001 };
    },
  },
  SkillView: {
    'on a phone': () => sampleOnPhone(),
    'he has learned nothing': () => void assign(Logics.skillLogic, { skillsLearned: {} }),
    'his realm is the lowest': () => samplePublished({ realmlevel: 0 }),
    'the first is at its top': () => raised(TOP, 2),
    'all are at their top': () => raised(TOP, TOP),
    'a gift helps on': () => {
      raised(6, 5);
      samplePublished({ skillViewHeavenPowerGiftOpen: true });
    },
  },
};
