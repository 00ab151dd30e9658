import { Game } from '#game/Game';
import { Commands } from '#game/net/Commands';
import { type Answers, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { skinAnswer } from '#game/net/FeatureRecords';
import type { SkinModule } from './SkinModule';

/** Requests and answers of all lines: each has a command of its own, and all speak alike. */
export const SkinAct = { upStar: 1, query: 2, skin: 3, wear: 13, functionOpen: 20 } as const;
const { MSG_WING, MSG_GODARMS, MSG_FASHION, MSG_HALO } = Commands;
const lineCommands = [MSG_WING, MSG_GODARMS, MSG_FASHION, MSG_HALO];

export class SkinProxy extends FeatureHandler {
  protected readonly answers: Answers = Object.fromEntries(
    lineCommands.map((command) => [command, gives(skinAnswer, (answer) => this.module.onAction(command, answer))]),
  );

  constructor(private readonly module: SkinModule) {
    super();
  }

  toQueryInfo(): void {
    for (const command of lineCommands) this.ask(command, SkinAct.query);
  }

  /** The player may use the line from now on. */
  toTellServerOpen(command: number): void { this.ask(command, SkinAct.functionOpen); }
  toUpStar(command: number, skin: number): void { this.ask(command, SkinAct.upStar, skin); }
  /** The thousand of a second line takes it off. */
  toUnrealSkin(command: number, skin: number): void { this.ask(command, SkinAct.wear, skin); }

  toActiveSkin(command: number, skin: number): void {
    const { msgAction } = Game.commander;
    if (command === MSG_WING) msgAction.toActiveWing(skin);
    else if (command === MSG_GODARMS) msgAction.toActiveGodArms(skin);
    else if (command === MSG_FASHION) msgAction.toActiveFashion(skin);
    else msgAction.toActiveHalo(skin);
  }
}
