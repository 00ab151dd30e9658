import { CommandHandler } from '../CommandHandler';
import { skinAnswer } from '../FeatureRecords';
import type { ValueOf } from '../record';
import type { XByteArray } from '../XByteArray';

export type SkinAction = ValueOf<typeof skinAnswer>;

const SkinAct = { upStar: 1, query: 2, wear: 13, functionOpen: 20 } as const;

/** A line of skins: wings, clothes, weapons or halos. Each has a command of its own, all speak alike. */
export abstract class SkinCommand extends CommandHandler {
  /** The line's logic takes the answer. */
  protected abstract onAction(action: SkinAction): void;

  execute(_command: number, body: XByteArray): void {
    this.onAction(skinAnswer.read(body));
  }

  toQueryInfo(): void {
    this.ask(this.INTERESTING[0], SkinAct.query);
  }

  /** The player may use the line from now on. */
  toTellServerOpen(): void {
    this.ask(this.INTERESTING[0], SkinAct.functionOpen);
  }

  toUpStar(skinId: number): void {
    this.ask(this.INTERESTING[0], SkinAct.upStar, skinId);
  }

  toUnrealSkin(skinId: number): void {
    this.ask(this.INTERESTING[0], SkinAct.wear, skinId);
  }
}
