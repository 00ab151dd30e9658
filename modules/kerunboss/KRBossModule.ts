import { TicketBossLogic } from '#game/boss/TicketBossLogic';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';

export const TICKET = 960_000_402;

/** Kerun bosses: islands in layers, and six tries a day. */
export class KRBossModule extends TicketBossLogic {
  constructor() {
    super(
      {
        fun: GameFunNumber.KERUNBOSS,
        alwaysOpen: 1,
        asks: (_layer, first) => [{ condition: Logics.fightBossLogic.conditionOf(first), isCounted: true }],
        order: 'last',
        remindsBest: true,
        place: 4,
        tells: { top: 'kerunBossCurLayer', tries: 'kerunBossTimes', ids: 'krBossInfo' },
      },
      { sort: 101, ticket: TICKET, uses: 'kerunboss.KRBossBuyItemDialog', leaves: 'kerunboss.KRBossExitDialog' },
    );
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.bossTimesInfo, this.onTimes);
  }
}

export const krBossModule = new KRBossModule();
