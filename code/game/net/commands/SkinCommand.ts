import { type Answers, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { skinAnswer } from '#game/net/FeatureRecords';
import type { ValueOf } from '#game/net/record';

export type SkinAction = ValueOf<typeof skinAnswer>;

const SkinAct = { upStar: 1, query: 2, wear: 13, functionOpen: 20 } as const;

/** A line of skins: wings, clothes, weapons or halos. Each has a command of its own, all speak alike. */
export abstract class SkinCommand extends FeatureHandler {
  protected readonly answers: Answers;

  /** `take`: the line's logic gets the answer. */
  constructor(private readonly command: number, take: (action: SkinAction) => void) {
    super();
    this.answers = { [command]: gives(skinAnswer, take) };
  }

  toQueryInfo(): void {
    this.ask(this.command, SkinAct.query);
  }

  /** The player may use the line from now on. */
  toTellServerOpen(): void {
    this.ask(this.command, SkinAct.functionOpen);
  }

  toUpStar(skinId: number): void {
    this.ask(this.command, SkinAct.upStar, skinId);
  }

  toUnrealSkin(skinId: number): void {
    this.ask(this.command, SkinAct.wear, skinId);
  }
}
