/*
 * Sends the gem requests, all under MSG_GEMSTONE, and passes each answer on to GemLogic. The
 * requests return nothing: GemLogic changes its gems when the matching answer arrives, so a caller
 * still sees the old state right after asking. The lock query is answered under its own act, while
 * the gem query is answered by `list`.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { gem, gemChange, gemList, gemLocks } from '#game/net/ItemRecords';
import { int64 } from '#game/net/record';
import type { GemLogic } from './GemLogic';
import { GemAct } from './GemRecords';

export class GemProxy extends FeatureHandler {
  /**
   * The handlers are arrows, so `this.gems` is read when an answer arrives and not while the
   * object is being built. `add` and `update` share a handler because both carry the new amount
   * and not a difference.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_GEMSTONE]: byAct({
      [GemAct.inlay]: gives(gem, ({ id, position }) => this.gems.onGemInlay(id, position)),
      [GemAct.unInlay]: gives(int64, (position) => this.gems.onGemUnInlay(position)),
      [GemAct.drop]: gives(int64, (id) => this.gems.onGemDrop(id)),
      [GemAct.add]: gives(gemChange, ({ id, amount }) => this.gems.onGemAddAndUpdate(id, amount)),
      [GemAct.update]: gives(gemChange, ({ id, amount }) => this.gems.onGemAddAndUpdate(id, amount)),
      [GemAct.upgrade]: gives(int64, (position) => this.gems.onGemUpgrade(position)),
      [GemAct.list]: gives(gemList, (gems) => this.gems.onGemList(gems)),
      [GemAct.locks]: gives(gemLocks, (masks) => this.gems.onQueryLock(masks)),
      [GemAct.unlock]: gives(int64, (position) => this.gems.onUnLoicslot(position)),
    }),
  };

  constructor(private readonly gems: GemLogic) {
    super();
  }

  queryGemData(): void { this.ask(Commands.MSG_GEMSTONE, GemAct.query); }
  queryLockInfo(): void { this.ask(Commands.MSG_GEMSTONE, GemAct.locks); }
  toGemInlay(gemId: number, gemPosition: number): void { this.ask(Commands.MSG_GEMSTONE, GemAct.inlay, gemId, gemPosition); }
  toGemUnInlay(gemPosition: number): void { this.ask(Commands.MSG_GEMSTONE, GemAct.unInlay, gemPosition); }
  toGemUpgrade(gemPosition: number): void { this.ask(Commands.MSG_GEMSTONE, GemAct.upgrade, gemPosition); }
  toLockslot(gemPosition: number): void { this.ask(Commands.MSG_GEMSTONE, GemAct.unlock, gemPosition); }
}
