import { Logics } from '#game/Logics';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { skinAnswer } from '../FeatureRecords';
import type { XByteArray } from '../XByteArray';

/** The parasol of the transformations. It only hears. */
export class LuosanCommand extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_LUOSAN];

  execute(_command: number, body: XByteArray): void {
    Logics.hxLuosanLogic.onAction(skinAnswer.read(body));
  }
}
