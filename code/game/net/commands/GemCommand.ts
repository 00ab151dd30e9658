import { Logics } from '#game/Logics';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { gem, gemChange, gemLocks } from '../ItemRecords';
import type { XByteArray } from '../XByteArray';

export class GemCommand extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_GEMSTONE];

  execute(_command: number, body: XByteArray): void {
    const { gemLogic } = Logics;
    const act = body.readUint8();
    switch (act) {
      case GemAct.inlay:
        gemLogic.onGemInlay(gem.read(body));
        break;
      case GemAct.unInlay:
        gemLogic.onGemUnInlay(body.readInt64());
        break;
      case GemAct.drop:
        gemLogic.onGemDrop(body.readInt64());
        break;
      case GemAct.add:
      case GemAct.update: {
        const { id, amount, source } = gemChange.read(body);
        gemLogic.onGemAddAndUpdate(id, amount, source, act);
        break;
      }
      case GemAct.upgrade:
        gemLogic.onGemUpgrade(body.readInt64());
        break;
      case GemAct.list:
        gemLogic.onGemList(body);
        break;
      case GemAct.locks:
        gemLogic.onQueryLock(...gemLocks.read(body));
        break;
      case GemAct.unlock:
        gemLogic.onUnLoicslot(body.readInt64());
        break;
    }
  }

  queryGemData(): void {
    this.ask(Commands.MSG_GEMSTONE, GemAct.query);
  }

  toGemInlay(gemId: number, gemPosition: number): void {
    this.ask(Commands.MSG_GEMSTONE, GemAct.inlay, gemId, gemPosition);
  }

  toGemUnInlay(gemPosition: number): void {
    this.ask(Commands.MSG_GEMSTONE, GemAct.unInlay, gemPosition);
  }

  toGemUpgrade(gemPosition: number): void {
    this.ask(Commands.MSG_GEMSTONE, GemAct.upgrade, gemPosition);
  }

  queryLockInfo(): void {
    this.ask(Commands.MSG_GEMSTONE, GemAct.locks);
  }

  toLockslot(gemPosition: number): void {
    this.ask(Commands.MSG_GEMSTONE, GemAct.unlock, gemPosition);
  }
}

const GemAct = {
  query: 1, inlay: 2, unInlay: 5, drop: 6, add: 7, update: 8, upgrade: 11, list: 13, locks: 14, unlock: 15,
} as const;
