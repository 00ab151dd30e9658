import { SingleView } from '#game/module/screens';
import type { MainSpeSkillView } from '#modules/skill/ui/MainSpeSkillView';
import { Logics } from '#game/Logics';

const button = new SingleView<MainSpeSkillView>('skill', 'MainSpeSkillView', (view) => Logics.mainScreenLogic.addView(view));

/** Puts a skill on the large button of the main screen, 0 to take it off. `isAuto`: it is cast whenever it can be. */
export function showSpecialSkill(skillId: number, isAuto = false): void {
  if (skillId > 0) button.show({ skillId, isAuto });
  else button.close();
}
