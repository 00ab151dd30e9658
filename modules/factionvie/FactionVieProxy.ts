/*
 * Carries the contest's messages both ways under one command, told apart by an act number. A query
 * returns nothing to its caller: the answer comes later, is decoded by the record of its act and
 * is handed to the module, which keeps the state.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import type { FactionVieModule } from './FactionVieModule';
import { contestEnd, contestGains, contestLand, contestPoints, contestState, FactionVieAct as Act, monsterOwners, showcase } from './FactionVieRecords';

export class FactionVieProxy extends FeatureHandler {
  /**
   * The handlers read the module only when an answer arrives, so the table does not depend on the
   * constructor having set it yet.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_FACTIONVIE]: byAct({
      [Act.state]: gives(contestState, (state) => this.module.onQueryState(state)),
      [Act.gains]: gives(contestGains, (gains) => this.module.onQuerySrc(gains)),
      [Act.owners]: gives(monsterOwners, (owners) => this.module.onQueryOwner(owners)),
      [Act.settlement]: gives(contestEnd, (end) => this.module.onSettlement(end)),
      [Act.showcase]: gives(showcase, (shown) => this.module.onQueryShow(shown)),
      [Act.land]: gives(contestLand, ({ land, points }) => {
        // This answer brings the points along, so they take the same way as those of the points
        // act.
        this.module.onLand(land);
        this.module.onQueryJF(points);
      }),
      [Act.points]: gives(contestPoints, (points) => this.module.onQueryJF(points)),
    }),
  };

  constructor(private readonly module: FactionVieModule) {
    super();
  }

  FacyionQueryInfo(): void { this.query(Act.state); }
  /**
   * Enter, leave, transfer and claim have no entry in the answers above; their effect shows
   * through other messages.
   */
  EnterFactionMap(): void { this.query(Act.enter); }
  LeftFactionMap(): void { this.query(Act.leave); }
  QueryFactionResource(): void { this.query(Act.gains); }
  QueryFactionView(): void { this.query(Act.showcase); }
  FactionTransfer(): void { this.query(Act.transfer); }
  QueryNewFactionLand(): void { this.query(Act.land); }
  GetJifenAward(): void { this.query(Act.claim); }

  private query(act: number): void { this.ask(Commands.MSG_FACTIONVIE, act, 0, 0, 0); }
}
