/*
 * Carries the talk with the server about spirits, all under one command whose act number tells
 * query, degree and illusion apart. Questions go out through the three sending methods; answers
 * are read by the record of their act and handed to the module, which keeps the state.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int32 } from '#game/net/record';
import type { YuanShenEquipModule } from './YuanShenEquipModule';
import { SpiritAct, spiritStates, spiritValue } from './YuanShenEquipRecords';

export class YuanShenEquipProxy extends FeatureHandler {
  /**
   * Each handler looks up the module when an answer arrives, not while this field is being set up.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_YUANSHENEQUIP]: byAct({
      [SpiritAct.query]: gives(spiritStates, ({ spirits }) => this.module.onQueryInfo(spirits)),
      [SpiritAct.star]: gives(spiritValue, ({ type, value }) => this.module.onUpStar(type, value)),
      [SpiritAct.illusion]: gives(spiritValue, ({ type, value }) => this.module.onUnreal(type, value)),
    }),
  };

  constructor(private readonly module: YuanShenEquipModule) {
    super();
  }

  toQueryInfo(): void { this.ask(Commands.MSG_YUANSHENEQUIP, SpiritAct.query); }
  toUpStar(type: number): void { this.request(Commands.MSG_YUANSHENEQUIP, int32, type, SpiritAct.star); }
  toUnreal(type: number): void { this.request(Commands.MSG_YUANSHENEQUIP, int32, type, SpiritAct.illusion); }
}
