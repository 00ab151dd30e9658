/*
 * Decodes each answer on MSG_LUOSAN with the skinAnswer record and hands the result to
 * hxLuosanLogic, adding no request methods of its own.
 */
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { type Answers, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { skinAnswer } from '#game/net/FeatureRecords';

/** The parasol of the transformations. It only hears. */
export class LuosanCommand extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_LUOSAN]: gives(skinAnswer, (action) => Logics.hxLuosanLogic.onAction(action)),
  };
}
