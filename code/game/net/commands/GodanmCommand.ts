/*
 * Sends requests for the god beasts and hands every MSG_GODANM answer to `godAnimalLogic`. Answers
 * are not split by act here: one record decodes them all, and `onAction` has to tell them apart.
 */
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { type Answers, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { skinAnswer } from '#game/net/FeatureRecords';

/**
 * Used for requests only.
 */
const GodanmAct = { upStar: 1, query: 2, active: 3, upSkill: 4, unreal: 13 } as const;

/** The god beasts. */
export class GodanmCommand extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_GODANM]: gives(skinAnswer, (action) => Logics.godAnimalLogic.onAction(action)),
  };

  toQueryInfo(): void {
    this.ask(Commands.MSG_GODANM, GodanmAct.query);
  }

  toActive(index: number): void {
    this.ask(Commands.MSG_GODANM, GodanmAct.active, index);
  }

  /**
   * Sends the star along with the index, where `toActive` and `toUnreal` need the index alone.
   */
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
