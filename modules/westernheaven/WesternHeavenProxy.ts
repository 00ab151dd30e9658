/*
 * Translates between the escort's one message and the module. Requests leave through send1() with
 * an act and at most one value; answers are sorted by their act, read with the matching record and
 * handed to the module, except the calls for help, which go to the team logic. An answer to the
 * escort act carries the same record as one to the user act and is treated alike.
 */
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import type { WesternHeavenModule } from './WesternHeavenModule';
import { EscortAct, escortCalls, escortRequest, escortUser, lootInfos, newQuality, robbed } from './WesternHeavenRecords';

export class WesternHeavenProxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_WesternHeaven]: byAct({
      [EscortAct.all]: gives(lootInfos, (all) => this.module.onQueryLootList(all, true)),
      [EscortAct.one]: gives(lootInfos, (all) => this.module.onQueryLootList(all)),
      [EscortAct.user]: gives(escortUser, (user) => this.module.onQueryUser(user)),
      [EscortAct.escort]: gives(escortUser, (user) => this.module.onQueryUser(user)),
      [EscortAct.refresh]: gives(newQuality, (quality) => this.module.onPrepareQuality(quality)),
      [EscortAct.result]: gives(robbed, (result) => this.module.onRobberResult(result)),
      [EscortAct.calls]: gives(escortCalls, (calls) => Logics.teamLogic.onEscortCalls(calls)),
      // An error is shown as a lost robbery, and no record is read for it.
      [EscortAct.error]: () => this.module.onShowFailView(),
    }),
  };

  /**
   * The module makes its proxy and passes itself in. It is imported here as a type only, so the
   * two files do not load each other in a circle.
   */
  constructor(private readonly module: WesternHeavenModule) {
    super();
  }

  toQueryInfo(): void { this.send1(EscortAct.all); }
  toQueryUser(): void { this.send1(EscortAct.user); }
  toRefresh(): void { this.send1(EscortAct.refresh); }
  toRobbery(playerId: number): void { this.send1(EscortAct.rob, playerId); }
  toEscort(withCard: boolean): void { this.send1(EscortAct.escort, Number(withCard)); }
  toExit(): void { this.send1(EscortAct.exit); }

  /**
   * The request has a fixed shape, so the values an act does not use go out as 0.
   */
  private send1(act: number, data1 = 0): void {
    this.request(Commands.MSG_WesternHeaven, escortRequest, { act, data1, data2: 0, data3: 0, data4: 0 });
  }
}
