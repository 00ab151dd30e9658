import { Logics } from '#game/Logics';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { skinAnswer } from '../FeatureRecords';
import type { XByteArray } from '../XByteArray';

const GodanmAct = { upStar: 1, query: 2, active: 3, upSkill: 4, unreal: 13 } as const;

/** The god beasts. */
export class GodanmCommand extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_GODANM];

  execute(_command: number, body: XByteArray): void {
    Logics.godAnimalLogic.onAction(skinAnswer.read(body));
  }

  toQueryInfo(): void {
    this.ask(Commands.MSG_GODANM, GodanmAct.query);
  }

  toActive(index: number): void {
    this.ask(Commands.MSG_GODANM, GodanmAct.active, index);
  }

  toUpStar(index: number, star: number): void {
    this.ask(Commands.MSG_GODANM, GodanmAct.upStar, index, star);
  }

  toUpSkill(index: number, skill: number): void {
    this.ask(Commands.MSG_GODANM, GodanmAct.upSkill, index, skill);
  }

  toUnreal(index: number): void {
    this.ask(Commands.MSG_GODANM, GodanmAct.unreal, index);
  }
}
