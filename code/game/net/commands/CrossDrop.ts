import { Logics } from '#game/Logics';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { dropInfo } from '../FeatureRecords';
import type { XByteArray } from '../XByteArray';

/** Spoils on cross-server maps: each player sees his own, made by the client. */
export class CrossDrop extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_CROSSDROP];

  execute(_command: number, body: XByteArray): void {
    const { ownerId, dropId, itemTypeId, amount, position, seconds } = dropInfo.read(body);
    Logics.crosspackLogic.onSimulatorDropItemsB(ownerId, dropId, itemTypeId, amount, position, seconds);
  }

  toPickup(dropId: number): void {
    this.ask(Commands.MSG_CROSSDROP, 2, dropId);
  }
}
