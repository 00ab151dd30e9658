/*
 * Asks for the world boss event and hands its answers to `worldbossLogic`. The act in an answer
 * decides which values count: one number, two numbers or a text. Acts other than 1, 2 and 4 are
 * ignored.
 */
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { type Answers, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { worldBossAnswer } from '#game/net/FeatureRecords';

export class WorldBossCommand extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_WORLDBOSS]: gives(worldBossAnswer, ({ act, value1, value2, text }) => {
      if (act === 1) Logics.worldbossLogic.updateBossState(value1);
      else if (act === 2) Logics.worldbossLogic.updateBossResult(value1, value2);
      else if (act === 4) Logics.worldbossLogic.updateAllBossState(text);
    }),
  };

  /** 2 joins. */
  sendWorldBossParams(act: number): void {
    // All three senders build the same request; the act passed in makes the difference.
    this.ask(Commands.MSG_WORLDBOSS, act);
  }

  /** 1 asks for the event's state. */
  sendWorldBossParams1(act: number): void {
    this.ask(Commands.MSG_WORLDBOSS, act);
  }

  /** 4 asks for the boss on its map. */
  sendWorldBossParams2(act: number): void {
    this.ask(Commands.MSG_WORLDBOSS, act);
  }
}
