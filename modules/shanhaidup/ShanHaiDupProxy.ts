/*
 * Sends the requests of the god floors and hands the answers to the module. All of them share one
 * command, and the act number tells them apart. Asking returns no result: an answer comes in later
 * through `answers`, which decodes it as numbers or text and calls the module's handler.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { GodAct as Act, godNumbers, godRun, godText } from './floors';
import type { ShanHaiDupModule } from './ShanHaiDupModule';

const COMMAND = Commands.MSG_SHANHAIDUP;

export class ShanHaiDupProxy extends FeatureHandler {
  /**
   * Acts without an entry here, such as a claim or entering, bring no news by themselves; the
   * module sends `query` after those that change tries or prizes.
   */
  protected readonly answers: Answers = {
    [COMMAND]: byAct({
      [Act.own]: gives(godNumbers, ([used, flags]) => this.module.onOwn(used, flags)),
      [Act.progress]: gives(godNumbers, ([cleared, life]) => this.module.onProgress(cleared, life)),
      [Act.run]: gives(godRun, ([time, floor, isBroken]) => this.module.onRun(time, floor, isBroken > 0)),
      [Act.prize]: gives(godText, ({ text }) => this.module.onPrize(text)),
      [Act.breakers]: gives(godText, ({ text }) => this.module.onBreakers(text)),
      [Act.newBreaker]: gives(godText, ({ text }) => this.module.onNewBreaker(text)),
    }),
  };

  constructor(private readonly module: ShanHaiDupModule) {
    super();
  }

  query(): void { this.ask(COMMAND, Act.own); }
  queryServerInfo(): void { this.ask(COMMAND, Act.progress); }
  /** `index`: the floor, from 0, which is left out. */
  awardKillPrize(index: number): void { this.ask(COMMAND, Act.killPrize, ...(index ? [index] : [])); }
  queryTime(): void { this.ask(COMMAND, Act.run); }
  enterMap(): void { this.ask(COMMAND, Act.enter); }
  leaveMap(): void { this.ask(COMMAND, Act.leave); }
  /** What the last challenge has brought. */
  challengePrizeShow(): void { this.ask(COMMAND, Act.prize); }
  queryBreakShield(): void { this.ask(COMMAND, Act.breakers); }
  /**
   * An `npc` of 0 is left out of the request, like a floor index of 0.
   */
  enterMainLand(npc = 0): void { this.ask(COMMAND, Act.mainLand, ...(npc ? [npc] : [])); }
  awardChallengePrize(): void { this.ask(COMMAND, Act.challengePrize); }
}
