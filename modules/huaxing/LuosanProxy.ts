import { Commands } from '#game/net/Commands';
import { type Answers, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { skinAnswer } from '#game/net/FeatureRecords';
import type { HuaXingModule } from './HuaXingModule';

/** Asks for the next step, or for all; the answers bring the step, or how many pellets of each kind were eaten. */
export const LuosanAct = { step: 1, query: 2, pellets: 3 } as const;

export class LuosanProxy extends FeatureHandler {
  protected readonly answers: Answers = { [Commands.MSG_LUOSAN]: gives(skinAnswer, (answer) => this.module.onAction(answer)) };

  constructor(private readonly module: HuaXingModule) {
    super();
  }

  toQueryInfo(): void { this.ask(Commands.MSG_LUOSAN, LuosanAct.query); }
  toUpStep(): void { this.ask(Commands.MSG_LUOSAN, LuosanAct.step); }
}
