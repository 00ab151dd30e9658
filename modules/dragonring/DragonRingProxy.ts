/*
 * Sends the ring's three requests and hands the answers to the module. All share one command, and
 * the act number tells them apart. Star and cast answers have the same record, so only the act
 * decides whether a level goes to onStar or onCast.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int32 } from '#game/net/record';
import type { DragonRingModule } from './DragonRingModule';
import { RingAct, ringLevel, ringParts } from './DragonRingRecords';

export class DragonRingProxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_DRAGONRING]: byAct({
      [RingAct.query]: gives(ringParts, ({ parts }) => this.module.onParts(parts)),
      [RingAct.upStar]: gives(ringLevel, ({ part, level }) => this.module.onStar(part, level)),
      [RingAct.cast]: gives(ringLevel, ({ part, level }) => this.module.onCast(part, level)),
    }),
  };

  constructor(private readonly module: DragonRingModule) {
    super();
  }

  /**
   * The query carries no part, as its answer lists them.
   */
  toQueryInfo(): void { this.ask(Commands.MSG_DRAGONRING, RingAct.query); }
  toUpStar(part: number): void { this.request(Commands.MSG_DRAGONRING, int32, part, RingAct.upStar); }
  toCastLev(part: number): void { this.request(Commands.MSG_DRAGONRING, int32, part, RingAct.cast); }
}
