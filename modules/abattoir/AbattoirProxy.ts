/*
 * Sends the field's requests under one command and passes the info and gain answers on to the
 * module.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import type { AbattoirModule } from './AbattoirModule';
import { AbattoirAct, abattoirGain, abattoirInfo } from './AbattoirRecords';

export class AbattoirProxy extends FeatureHandler {
  /**
   * The arrows read `module` only when an answer arrives, by which time the constructor has stored
   * it.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_ABATTOIR]: byAct({
      [AbattoirAct.info]: gives(abattoirInfo, (info) => this.module.onInfo(info)),
      [AbattoirAct.gain]: gives(abattoirGain, (gain) => this.module.onGain(gain)),
    }),
  };

  constructor(private readonly module: AbattoirModule) {
    super();
  }

  /**
   * `toSweep` asks twice because act 5 has no handler here; the info answer brings the new state.
   */
  queryAbttoirInfo(act: number): void { this.ask(Commands.MSG_ABATTOIR, act, 0, 0, 0); }
  /** What it has brought is told to who asks. */
  toSweep(): void { for (const act of [AbattoirAct.sweep, AbattoirAct.info]) this.queryAbttoirInfo(act); }
}
