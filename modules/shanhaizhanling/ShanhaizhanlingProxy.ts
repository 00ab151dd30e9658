/*
 * Sends the requests for the passes and hands the answers to their module. An answer for one gift
 * carries one mask, so its side decides which of the two is passed on; the answer for all gifts
 * carries both.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int64 } from '#game/net/record';
import { ProcessAct, processAsked } from '#game/net/ShanHaiProcessRecords';
import type { ShanhaizhanlingModule } from './ShanhaizhanlingModule';
import { allTaken, giftAsked, giftTaken, PassAct, passStates } from './ShanhaizhanlingRecords';

const { MSG_SHANHAIPROCESS, MSG_SHANHAIZHANLING } = Commands;

export class ShanhaizhanlingProxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [MSG_SHANHAIZHANLING]: byAct({
      [PassAct.query]: gives(passStates, (states) => this.module.onStates(states)),
      [PassAct.take]: gives(giftTaken, ({ type, side, mask }) => this.module.onTaken(type, side ? { paid: mask } : { free: mask })),
      [PassAct.takeAll]: gives(allTaken, ({ type, free, paid }) => this.module.onTaken(type, { free, paid })),
      [PassAct.open]: gives(int64, (type) => this.module.onOpen(type)),
    }),
  };

  constructor(private readonly module: ShanhaizhanlingModule) {
    super();
  }

  toQuery(): void { this.ask(MSG_SHANHAIZHANLING, PassAct.query); }
  toget(type: number, side: number, level: number): void { this.request(MSG_SHANHAIZHANLING, giftAsked, { type, side, level }, PassAct.take); }
  togetAll(type: number): void { this.request(MSG_SHANHAIZHANLING, int64, type, PassAct.takeAll); }
  /** The season tells its points to who asks. */
  toBuyProgress(): void {
    // The purchase goes first, so that the query behind it finds the new points. No answer to
    // `buyProgress` is handled here: the points come back under MSG_SHANHAIPROCESS, which the
    // season's own proxy reads.
    this.ask(MSG_SHANHAIZHANLING, PassAct.buyProgress);
    this.request(MSG_SHANHAIPROCESS, processAsked, { group: 0, index: 0 }, ProcessAct.query);
  }
}
