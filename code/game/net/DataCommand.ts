import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ActionId } from './ActionId';
import { Commands } from './Commands';
import type { XByteArray } from './XByteArray';

/** Looks at the busiest records before their handlers do, and keeps away those about actors that nobody sees. */
export class DataCommand {
  /** Tells whether the packet is dealt with. Reads the first bytes of the body only. */
  execute(command: number, body: XByteArray): boolean {
    const { storyLogic } = Logics;
    switch (command) {
      case Commands.MSG_ACTION: {
        if (body.readUint16() !== ActionId.leaveView) return false;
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
