/*
 * Passes each reported drop straight to crosspackLogic and sends a drop's id back when it is to be
 * picked up; no drop is remembered here in between.
 */
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { type Answers, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { dropInfo } from '#game/net/FeatureRecords';

const PICK_UP = 2;

/** Spoils on cross-server maps: each player sees his own, made by the client. */
export class CrossDrop extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_CROSSDROP]: gives(dropInfo, ({ ownerId, dropId, itemTypeId, amount, position, seconds }) => {
      // The values go by position, so this order has to match the parameters of
      // onSimulatorDropItemsB.
      Logics.crosspackLogic.onSimulatorDropItemsB(ownerId, dropId, itemTypeId, amount, position, seconds);
    }),
  };

  toPickup(dropId: number): void {
    this.ask(Commands.MSG_CROSSDROP, PICK_UP, dropId);
  }
}
