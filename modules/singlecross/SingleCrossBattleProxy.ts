/*
 * Carries the duel feature's talk with the server. Requests go out under MSG_CROSSBATTLE with an
 * act and at most one number; answers under the same command are sorted by act and handed to the
 * module, while the shop runs over generic actions. Beyond the module the class holds no state of
 * the duel. Each claim is followed at once by the query whose answer brings the changed prize
 * mask.
 */
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import type { SingleCrossBattleModule } from './SingleCrossBattleModule';
import { arenaRole, duelAnswer, DuelAct, ShopAction } from './SingleCrossRecords';

/** What a claim or a fight has changed the server tells when asked. */
export class SingleCrossBattleProxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_CROSSBATTLE]: byAct({
      [DuelAct.season]: gives(duelAnswer, ({ d1, d2, d3, d4 }) => this.module.onAwardFirstprize(d1, d2, d3, d4)),
      [DuelAct.day]: gives(duelAnswer, ({ d1, d2, d3, d4 }) => this.module.onAwardDayprzie(d1, d2, d3, d4)),
      [DuelAct.state]: gives(duelAnswer, ({ d1, d2 }) => this.module.onQueryState(d1, d2)),
      [DuelAct.lastTop]: gives(duelAnswer, ({ d1, d2, d3 }) => this.module.onLastSeasonTop3([d1, d2, d3])),
      [DuelAct.result]: gives(duelAnswer, ({ d1 }) => {
        // A d1 of exactly 1 is a win, and any other value counts as a loss. Score and counts of
        // the day are not read from this answer, so both queries follow it to fetch them.
        this.module.onResult(d1 === 1);
        this.queryAwardFirstprize();
        this.queryAwardDayprzie();
      }),
      [DuelAct.matched]: gives(duelAnswer, ({ d1, d2, text }) => this.module.onMatchedPlayerInfo(d1, d2, text)),
    }),
    [Commands.MSG_ARENAROLEINFO]: gives(arenaRole, ({ dir }) => this.module.updataRoleInfo(dir)),
  };

  /**
   * A purchase needs no entry here: `ShopAction.buy` is declared as answered by `query`, so its
   * rows reach `onShop` too.
   */
  override readonly actions = {
    [ShopAction.query]: ({ param1, param2 }: ActionAnswer) => this.module.onShop(param1, param2),
  };

  constructor(private readonly module: SingleCrossBattleModule) {
    super();
  }

  queryAwardFirstprize(): void { this.ask(Commands.MSG_CROSSBATTLE, DuelAct.season); }
  toAwardFirstprize(id: number): void {
    this.ask(Commands.MSG_CROSSBATTLE, DuelAct.takeFirst, id);
    this.queryAwardFirstprize();
  }
  queryAwardDayprzie(): void { this.ask(Commands.MSG_CROSSBATTLE, DuelAct.day); }
  toAwardDayprzie(index: number): void {
    this.ask(Commands.MSG_CROSSBATTLE, DuelAct.takeDaily, index);
    this.queryAwardDayprzie();
  }
  toGrandAward(id: number): void {
    this.ask(Commands.MSG_CROSSBATTLE, DuelAct.takeGrade, id);
    // The mask of the grade prizes travels in the season answer, beside that of the first prizes,
    // so this query serves both.
    this.queryAwardFirstprize();
  }
  toQueryState(): void { this.ask(Commands.MSG_CROSSBATTLE, DuelAct.state); }
  toSearch(): void { this.ask(Commands.MSG_CROSSBATTLE, DuelAct.search); }
  toCancelMatch(): void { this.ask(Commands.MSG_CROSSBATTLE, DuelAct.cancel); }
  toExitMap(): void { this.ask(Commands.MSG_CROSSBATTLE, DuelAct.exit); }
  toSweep(times = 1): void { this.ask(Commands.MSG_CROSSBATTLE, DuelAct.sweep, times); }

  shopQuery(): void { this.act(ShopAction.query); }
  shopBuy(id: number, count: number): void { this.act(ShopAction.buy, id, count); }
}
