/*
 * Sends and receives the one message of the Kun, whose act number tells the requests apart. An
 * answer is decoded by the record of its act and handed straight to the module; no state is kept
 * here.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { uint32 } from '#game/net/record';
import type { ShanhaiJukunModule } from './ShanhaiJukunModule';
import { KunAct, kunLook, kunLooks, kunStar, kunState } from './ShanhaiJukunRecords';

export class ShanhaiJukunProxy extends FeatureHandler {
  /**
   * The arrows look up `this.module` when an answer arrives, not while the field is being set. The
   * skill and the worn look come as bare numbers, the rest as records.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_SHANHAIJUKUN]: byAct({
      [KunAct.query]: gives(kunState, (state) => this.module.onState(state)),
      [KunAct.upStar]: gives(kunStar, ({ id, devouringlevel }) => this.module.onStar(id, devouringlevel)),
      [KunAct.upSkill]: gives(uint32, (skill) => this.module.onSkillRaised(skill)),
      [KunAct.looks]: gives(kunLooks, ({ looks }) => this.module.onLooks(looks)),
      [KunAct.upLook]: gives(kunLook, ({ dwKunType, dwUnrealLev }) => this.module.onLook(dwKunType, dwUnrealLev)),
      [KunAct.wear]: gives(uint32, (look) => this.module.onWorn(look)),
    }),
  };

  constructor(private readonly module: ShanhaiJukunModule) {
    super();
  }

  toQueryInfo(): void { this.ask(Commands.MSG_SHANHAIJUKUN, KunAct.query); }
  toUpStar(): void { this.ask(Commands.MSG_SHANHAIJUKUN, KunAct.upStar); }
  toUpLevelSkill(): void { this.ask(Commands.MSG_SHANHAIJUKUN, KunAct.upSkill); }
  toQueryUnreal(): void { this.ask(Commands.MSG_SHANHAIJUKUN, KunAct.looks); }
  /**
   * Acts on a look carry its type as a single uint32; the acts above have no body.
   */
  toUnrealUpLev(look: number): void { this.request(Commands.MSG_SHANHAIJUKUN, uint32, look, KunAct.upLook); }
  toUnrealByType(look: number): void { this.request(Commands.MSG_SHANHAIJUKUN, uint32, look, KunAct.wear); }
}
