/*
 * Carries the guilds' boss event in both directions over the one command MSG_ZHANMENGBOSS. A
 * request goes out through query as a bare act number; an answer comes back under its act, is
 * decoded by the record named beside it, and lands in a callback of the module given to the
 * constructor.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int64 } from '#game/net/record';
import type { ZhanMengBossModule } from './ZhanMengBossModule';
import { ZhanMengAct as Act, zhanMengScore, zhanMengSettlement } from './ZhanMengBossRecords';

export class ZhanMengBossProxy extends FeatureHandler {
  /**
   * Entering, leaving and claiming (5, 6, 11) are sent without an entry here, while acts 8 to 10
   * arrive without a request method of their own.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_ZHANMENGBOSS]: byAct({
      [Act.state]: gives(int64, (status) => this.module.onQueryStatus(status)),
      [Act.life]: gives(int64, (life) => this.module.onQueryBossLife(life)),
      [Act.settlement]: gives(zhanMengSettlement, (info) => this.module.onSettlement(info)),
      [Act.firstGang]: gives(int64, (guild) => this.module.onFirstGang(guild)),
      [Act.hurtReduce]: gives(int64, (percent) => this.module.onDeathHurtReduce(percent)),
      [Act.gains]: gives(int64, (gains) => this.module.onQueryRes(gains)),
      [Act.score]: gives(zhanMengScore, (score) => this.module.onQueryScorePrize(score)),
    }),
  };

  constructor(private readonly module: ZhanMengBossModule) {
    super();
  }

  toQueryState(): void { this.query(Act.state); }
  toQueryBossLife(): void { this.query(Act.life); }
  toSettlement(): void { this.query(Act.settlement); }
  enterMap(): void { this.query(Act.enter); }
  leaveMap(): void { this.query(Act.leave); }
  queryFirstGang(): void { this.query(Act.firstGang); }
  toGetScorePrize(): void { this.query(Act.claim); }

  private query(act: number): void { this.ask(Commands.MSG_ZHANMENGBOSS, act); }
}
