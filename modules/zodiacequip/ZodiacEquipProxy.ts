/*
 * Carries the requests and answers of the zodiac gear over MSG_ZODIACEQUIP. The query is an act
 * alone, while raising a star or a skill also sends the beast's number; answers go on to the
 * module or its skills.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int32 } from '#game/net/record';
import type { ZodiacEquipModule } from './ZodiacEquipModule';
import { ZodiacAct, zodiacState, zodiacValue } from './ZodiacEquipRecords';

export class ZodiacEquipProxy extends FeatureHandler {
  /**
   * The callbacks read this.module when an answer comes, not while the table is built. A skill's
   * answer needs no beast, as its value is the new skill's id.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_ZODIACEQUIP]: byAct({
      [ZodiacAct.query]: gives(zodiacState, ({ blessings }) => this.module.onState(blessings)),
      [ZodiacAct.star]: gives(zodiacValue, ({ beast, value }) => this.module.onStar(beast, value)),
      [ZodiacAct.skill]: gives(zodiacValue, ({ value }) => this.module.skills!.learned([value])),
    }),
  };

  constructor(private readonly module: ZodiacEquipModule) {
    super();
  }

  toQuery(): void { this.ask(Commands.MSG_ZODIACEQUIP, ZodiacAct.query); }
  toUpStar(beast: number): void { this.request(Commands.MSG_ZODIACEQUIP, int32, beast, ZodiacAct.star); }
  toUpSkill(beast: number): void { this.request(Commands.MSG_ZODIACEQUIP, int32, beast, ZodiacAct.skill); }
}
