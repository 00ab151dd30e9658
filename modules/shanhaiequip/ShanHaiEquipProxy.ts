/*
 * Carries shapes and pills between ShanHaiEquipModule and the server, all under one command.
 * Requests and answers are told apart by their act; an answer goes straight to the module's
 * onShape or onPills, which keep the state.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { uint32 } from '#game/net/record';
import type { ShanHaiEquipModule } from './ShanHaiEquipModule';
import { pillsAsked, pillsEaten, ShanHaiAct, shapeAsked } from './ShanHaiEquipRecords';

/** Shapes and pills of all mountain-sea gear. */
export class ShanHaiEquipProxy extends FeatureHandler {
  /**
   * The number in a turnBack answer is dropped: passing 0 is what empties the shape.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_SHANHAIEQUIP]: byAct({
      [ShanHaiAct.query]: gives(uint32, (shape) => this.module.onShape(shape)),
      [ShanHaiAct.turn]: gives(uint32, (shape) => this.module.onShape(shape)),
      [ShanHaiAct.turnBack]: gives(uint32, () => this.module.onShape(0)),
      [ShanHaiAct.pills]: gives(pillsEaten, ({ pills }) => this.module.onPills(pills)),
      [ShanHaiAct.eat]: gives(pillsEaten, ({ pills }) => this.module.onPills(pills)),
    }),
  };

  constructor(private readonly module: ShanHaiEquipModule) {
    super();
  }

  toQuery(): void { this.ask(Commands.MSG_SHANHAIEQUIP, ShanHaiAct.query); }
  toUnreal(shape: number): void { this.request(Commands.MSG_SHANHAIEQUIP, shapeAsked, shape, ShanHaiAct.turn); }
  toCancel(shape: number): void { this.request(Commands.MSG_SHANHAIEQUIP, shapeAsked, shape, ShanHaiAct.turnBack); }
  /**
   * `reserved` is written though it is 0, while `type` and `count` would be left out at 0.
   */
  toUsePill(type: number, count: number): void { this.request(Commands.MSG_SHANHAIEQUIP, pillsAsked, { reserved: 0, type, count }, ShanHaiAct.eat); }
}
