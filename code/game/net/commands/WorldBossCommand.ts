import { Logics } from '#game/Logics';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { worldBossAnswer } from '../FeatureRecords';
import type { XByteArray } from '../XByteArray';

export class WorldBossCommand extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_WORLDBOSS];

  execute(_command: number, body: XByteArray): void {
    const { act, value1, value2, text } = worldBossAnswer.read(body);
    switch (act) {
      case 1: Logics.worldbossLogic.updateBossState(value1); break;
      case 2: Logics.worldbossLogic.updateBossResult(value1, value2); break;
      case 4: Logics.worldbossLogic.updateAllBossState(text); break;
    }
  }

  /** 2 joins. */
  sendWorldBossParams(act: number): void {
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
