import { GameFunNumber } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';

/** The page of the player's skills; what he has learned, `skillLogic` knows. */
export class SkillModule extends ModuleBase {
  protected override readonly icon = GameFunNumber.SKILL_BASE;

  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber.SKILL_BASE, 'skill.SkillDialog');
  }
}
