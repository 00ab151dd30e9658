/*
 * Sends the opening boss's requests and passes the decoded answers to the module given to the
 * constructor. Requests and answers share one command, so the act number tells them apart. Boss
 * states, boss life and the count of times go through a record first; CLEARSTATUS carries nothing
 * that is read here.
 */
import { bossLife } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int64 } from '#game/net/record';
import type { OpenbaoModule } from './OpenbaoModule';
import { OPENBOSSINFO as Act, openBossState } from './OpenbaoRecords';

export class OpenbaoProxy extends FeatureHandler {
  /**
   * The callbacks look up this.module only when an answer arrives, so the table doesn't need the
   * module while it is being built.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_OPENBAO]: byAct({
      [Act.QUERY_BOSSSTATES]: gives(openBossState, (state) => this.module.onQueryState(state)),
      [Act.QUERYBOSSHP]: gives(bossLife, (life) => this.module.onQueryBossHP(life)),
      [Act.QUERYTIMES]: gives(int64, (times) => this.module.onQueryTimes(times)),
      [Act.CLEARSTATUS]: () => this.module.clearstatus(),
    }),
  };

  constructor(private readonly module: OpenbaoModule) {
    super();
  }

  toQueryBossStates(): void { this.sendActionParams(Act.QUERY_BOSSSTATES); }
  toEnterMap(): void { this.sendActionParams(Act.ENTERMAP); }
  toLeaveMap(): void { this.sendActionParams(Act.LEAVEMAP); }
  toQueryBosshp(): void { this.sendActionParams(Act.QUERYBOSSHP); }
  toQueryRanks(): void { this.sendActionParams(Act.QUERYRANKLIST); }
  toQueryBossTimes(): void { this.sendActionParams(Act.QUERYTIMES); }

  private sendActionParams(act: number): void { this.ask(Commands.MSG_OPENBAO, act, 0, 0, 0); }
}
