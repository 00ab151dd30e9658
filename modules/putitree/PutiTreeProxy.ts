/*
 * Sends the three acts of the tree and passes a queried record on to the module's onTree. The
 * answer to a watering brings no new level, so it leads to another query, through which the growth
 * becomes known.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import type { PutiTreeModule } from './PutiTreeModule';
import { TreeAct, treeRecord } from './PutiTreeRecords';

export class PutiTreeProxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_PUTITREE]: byAct({
      [TreeAct.query]: gives(treeRecord, (tree) => this.module.onTree(tree)),
      [TreeAct.water]: () => this.toQueryInfo(),
    }),
  };

  constructor(private readonly module: PutiTreeModule) {
    super();
  }

  toQueryInfo(): void { this.ask(Commands.MSG_PUTITREE, TreeAct.query); }
  toUpStar(): void { this.ask(Commands.MSG_PUTITREE, TreeAct.water); }
  toGetAward(): void { this.ask(Commands.MSG_PUTITREE, TreeAct.award); }
}
