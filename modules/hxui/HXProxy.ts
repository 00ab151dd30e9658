/*
 * Turns wishes of the module into `MSG_SKINSYSTEM` messages, and answers back into calls of the
 * module. A request carries its act first and then its numbers; an answer is told apart by its
 * act, decoded with the record that stands beside it and handed to an `on` method. The requests
 * return nothing, so whoever sends one learns of the outcome through the module.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int32 } from '#game/net/record';
import type { HXModule } from './HXModule';
import { HXAct, lookRecord, looksRecord, suitsRecord, veinRecord } from './HXRecords';

export class HXProxy extends FeatureHandler {
  /**
   * The arrows read `module` when an answer comes, not while the table is built, so the table does
   * not depend on when the constructor sets it.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_SKINSYSTEM]: byAct({
      [HXAct.query]: gives(looksRecord, (looks) => this.module.onQueryHxInfo(looks)),
      [HXAct.skills]: gives(suitsRecord, (suits) => this.module.onSkill(suits)),
      [HXAct.upStar]: gives(lookRecord, (look) => this.module.onUpStar(look)),
      [HXAct.wear]: gives(int32, (look) => this.module.onUpHuanHua(look)),
      [HXAct.suitSkill]: gives(int32, (suit) => this.module.onSuitActive(suit)),
      [HXAct.upVein]: gives(veinRecord, ({ type, vein, level }) => this.module.onUpLingMai(type, vein, level)),
    }),
  };

  constructor(private readonly module: HXModule) {
    super();
  }

  toQueryHxInfo(): void { this.ask(Commands.MSG_SKINSYSTEM, HXAct.query); }
  toSkillQuery(): void { this.ask(Commands.MSG_SKINSYSTEM, HXAct.skills); }
  /** Activates a look, or raises it by a star. Behind it stands a number that is always 0. */
  toUpStar(look: number): void { this.ask(Commands.MSG_SKINSYSTEM, HXAct.upStar, look, 0); }
  toUpHuanHua(look: number): void { this.ask(Commands.MSG_SKINSYSTEM, HXAct.wear, look); }
  toUpActiveSuitSkill(suit: number): void { this.ask(Commands.MSG_SKINSYSTEM, HXAct.suitSkill, suit); }
  toUpLingMai(look: number, vein: number): void { this.ask(Commands.MSG_SKINSYSTEM, HXAct.upVein, look, vein); }
  /** 9 dismount, else mount. */
  toRide(act: number): void { this.ask(Commands.MSG_SKINSYSTEM, act === HXAct.dismount ? act : HXAct.mount); }
}
