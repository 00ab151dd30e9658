/*
 * Turns the wishes of the corral into acts of the guild's command and hands the server's two kinds
 * of answer, the state of the pens and the prize flags, back to the module. A wish changes nothing
 * in the client by itself.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { CorralAct, corralPrizes, corralState, replaceRequest } from './XmCorralRecords';
import type { XmCorralModule } from './XmCorralModule';

export class XmCorralProxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_GANG]: byAct({
      [CorralAct.query]: gives(corralState, ({ points, pens }) => this.module._onCorralQuery(points, pens)),
      [CorralAct.prizes]: gives(corralPrizes, ({ mask, hasWorshipped }) => this.module.onCorralPrizeflag(mask, hasWorshipped)),
    }),
  };

  constructor(private readonly module: XmCorralModule) {
    super();
  }

  toQuery(): void { this.ask(Commands.MSG_GANG, CorralAct.query); }
  /**
   * The question goes out after the wish, so its answer shows whether the server has taken the
   * beast.
   */
  toReplace(position: number, itemTypeId: number): void {
    this.request(Commands.MSG_GANG, replaceRequest, { position, itemTypeId }, CorralAct.replace);
    this.toQuery();
  }
  toRemove(): void {
    this.ask(Commands.MSG_GANG, CorralAct.remove);
    this.toQuery();
  }
  toPrizeflag(): void { this.ask(Commands.MSG_GANG, CorralAct.prizes); }
  toWorship(): void {
    this.ask(Commands.MSG_GANG, CorralAct.worship);
    this.toPrizeflag();
  }
  toAwardPrize(id: number): void {
    this.ask(Commands.MSG_GANG, CorralAct.award, id);
    this.toPrizeflag();
  }
}
