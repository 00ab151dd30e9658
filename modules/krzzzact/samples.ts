/*
 * Offers named states of the reel dialog: a win, a loss and a single chest. The first two put a
 * result on the module, then send the event that makes the dialog turn.
 */
import { assign } from '#engine/assign';
import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { Item } from '#game/items/Item';
import { samplePack } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';
import { KrzzzActEName } from './KrzzzActEName';
import { krzzzActModule } from './KrzzzActModule';
import { pieceOf } from './machine';

/** The reels have stopped at once. */
const turned = (curItemTypeId: number) => () => {
  assign(krzzzActModule, { curItemTypeId });
  // Defined instead of assigned, so no setter runs. The dialog then stops its reels without
  // timers.
  Object.defineProperty(krzzzActModule, 'isSkipAnim', { value: true, enumerable: true, configurable: true, writable: true });
  // The dialog listens from its `onEnable` on, so the event waits a frame for it.
  frames.once(1, krzzzActModule, () => Common.evtMgr.dispatch(KrzzzActEName.onTurn));
};

/** How else they may stand. */
export const states: ScreenStates = {
  KrzzzActDialog: {
    'he has won a piece': turned(pieceOf(3, 2)),
    'he has won nothing': turned(0),
    'he has one chest': () => samplePack(Item.fromTypeId(krzzzActModule.itemTypeId)),
  },
};
