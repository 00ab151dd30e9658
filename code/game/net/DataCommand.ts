import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ActionAnswer } from './ActionAnswer';
import { ActionId } from './ActionId';
import { Commands } from './Commands';
import type { XByteArray } from './XByteArray';

/** Looks at the busiest records before their handlers do, and keeps away those about actors that nobody sees. */
export class DataCommand {
  /** Tells whether the packet is dealt with. Of those that come often it reads the first bytes only. */
  execute(command: number, body: XByteArray): boolean {
    const { storyLogic } = Logics;
    switch (command) {
      case Commands.MSG_ACTION: {
        const action = body.readUint16();
        if (action === ActionId.serverTimes) learnZone(body);
        if (action !== ActionId.leaveView) return false;
        const id = body.readInt64();
        if (!storyLogic.isHidePlayerRole(id)) return false;
        storyLogic.onActorOut(id);
        return true;
      }
      case Commands.MSG_ROLEATTRIB: {
        const id = body.readInt64();
        return id !== Game.player?.id && !storyLogic.hasActor(id);
      }
      case Commands.MSG_WALKEX: {
        const id = body.readInt64();
        storyLogic.keepStep(id, body.readUint16(), body.readUint16());
        return !storyLogic.hasActor(id);
      }
    }
    return false;
  }
}

/** Moments are told by the server's calendar: where it stands is known before any that waits for the first map is read. */
function learnZone(body: XByteArray): void {
  body.pos = 0;
  const { param3, param4 } = new ActionAnswer().read(body);
  Common.timMgr.serverTimeZone = param3 - param4;
}
