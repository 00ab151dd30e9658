/*
 * Sends gem requests and passes the server's gem changes to `gemLogic`, holding no gem state
 * itself. Slots are addressed by position and the gems themselves by id. Adding and updating share
 * one logic method, which learns from the act passed last, 7 or 8, which of the two happened.
 */
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { gem, gemChange, gemLocks } from '#game/net/ItemRecords';
import { int64 } from '#game/net/record';

/**
 * One table for both directions. Some acts are only sent or only received here: `query` goes out,
 * while `drop`, `add`, `update` and `list` come in.
 */
const GemAct = {
  query: 1, inlay: 2, unInlay: 5, drop: 6, add: 7, update: 8, upgrade: 11, list: 13, locks: 14, unlock: 15,
} as const;

export class GemCommand extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_GEMSTONE]: byAct({
      [GemAct.inlay]: gives(gem, (inlaid) => Logics.gemLogic.onGemInlay(inlaid)),
      [GemAct.unInlay]: gives(int64, (position) => Logics.gemLogic.onGemUnInlay(position)),
      [GemAct.drop]: gives(int64, (id) => Logics.gemLogic.onGemDrop(id)),
      [GemAct.add]: gives(gemChange, ({ id, amount, source }) => Logics.gemLogic.onGemAddAndUpdate(id, amount, source, GemAct.add)),
      [GemAct.update]: gives(gemChange, ({ id, amount, source }) => Logics.gemLogic.onGemAddAndUpdate(id, amount, source, GemAct.update)),
      [GemAct.upgrade]: gives(int64, (position) => Logics.gemLogic.onGemUpgrade(position)),
      // The list is not decoded here; `onGemList` gets the body and reads it itself.
      [GemAct.list]: (body) => Logics.gemLogic.onGemList(body),
      [GemAct.locks]: gives(gemLocks, (masks) => Logics.gemLogic.onQueryLock(...masks)),
      [GemAct.unlock]: gives(int64, (value) => Logics.gemLogic.onUnLoicslot(value)),
    }),
  };

  queryGemData(): void {
    this.ask(Commands.MSG_GEMSTONE, GemAct.query);
  }

  /**
   * The gem comes first and the position second; both are plain numbers, so the compiler will not
   * notice a swap.
   */
  toGemInlay(gemId: number, gemPosition: number): void {
    this.ask(Commands.MSG_GEMSTONE, GemAct.inlay, gemId, gemPosition);
  }

  /**
   * The position is enough, since no gem id is sent; the answer names the position as well.
   */
  toGemUnInlay(gemPosition: number): void {
    this.ask(Commands.MSG_GEMSTONE, GemAct.unInlay, gemPosition);
  }

  toGemUpgrade(gemPosition: number): void {
    this.ask(Commands.MSG_GEMSTONE, GemAct.upgrade, gemPosition);
  }

  queryLockInfo(): void {
    this.ask(Commands.MSG_GEMSTONE, GemAct.locks);
  }

  /**
   * Sends the `unlock` act, 15, whose answer goes to `onUnLoicslot`.
   */
  toLockslot(gemPosition: number): void {
    this.ask(Commands.MSG_GEMSTONE, GemAct.unlock, gemPosition);
  }
}
