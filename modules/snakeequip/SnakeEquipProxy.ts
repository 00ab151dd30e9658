/*
 * Sends the questions of the snake gear and hands their answers to the module. All go under one
 * command and are told apart by their act, which an answer repeats. The `to` methods return
 * nothing; a result shows only when the module has been told.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int32 } from '#game/net/record';
import type { SnakeEquipModule } from './SnakeEquipModule';
import { MSGSNAKEYEARSEQUIP as Act, snakeBlessing, snakeState } from './SnakeEquipRecords';

export class SnakeEquipProxy extends FeatureHandler {
  /**
   * The answers to a star and to a pill carry one number, the new count and not the difference,
   * and leave the other one untouched.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_SNAKEEQUIP]: byAct({
      [Act.MSGSNAKEYEARSEQUIP_Query]: gives(snakeState, ([star, first, second, eaten]) => this.module.onState(star, [first, second], eaten)),
      [Act.MSGSNAKEYEARSEQUIP_UpBlessing]: gives(snakeBlessing, ([blessing, level]) => this.module.onBlessing(blessing, level)),
      [Act.MSGSNAKEYEARSEQUIP_UpStar]: gives(int32, (star) => this.module.onSnake({ star })),
      [Act.MSGSNAKEYEARSEQUIP_UsePill]: gives(int32, (eaten) => this.module.onSnake({ eaten })),
    }),
  };

  constructor(private readonly module: SnakeEquipModule) {
    super();
  }

  toQueryInfo(): void { this.ask(Commands.MSG_SNAKEEQUIP, Act.MSGSNAKEYEARSEQUIP_Query); }
  toUpBless(blessing: number): void { this.request(Commands.MSG_SNAKEEQUIP, int32, blessing, Act.MSGSNAKEYEARSEQUIP_UpBlessing); }
  toUpStar(): void { this.ask(Commands.MSG_SNAKEEQUIP, Act.MSGSNAKEYEARSEQUIP_UpStar); }
  toUsePill(value = 1): void { this.request(Commands.MSG_SNAKEEQUIP, int32, value, Act.MSGSNAKEYEARSEQUIP_UsePill); }
}
