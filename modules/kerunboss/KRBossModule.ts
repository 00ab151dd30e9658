/*
 * Describes the Kerun bosses to TicketBossLogic, which does the work: the condition of each layer,
 * the fields that hold the player's layer, tries and boss list, the ticket, and the two dialogs.
 * Added here are one more event for the tries and the open first layer. The dialogs and the hall
 * page share the one instance made below.
 */
import type { BossRow } from '#game/actors/actorTables';
import { TicketBossLogic } from '#game/boss/TicketBossLogic';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';

export const TICKET = 960_000_402;

/** Kerun bosses: islands in layers, and six tries a day. */
export class KRBossModule extends TicketBossLogic {
  /**
   * The layer condition is a function, so fightBossLogic is read when asked and not while this
   * instance is built.
   */
  constructor() {
    super(
      {
        fun: GameFunNumber.KERUNBOSS,
        layers: { asks: (_layer, first) => [{ condition: Logics.fightBossLogic.conditionOf(first), isCounted: true }] },
        reminds: { bestOnly: true },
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

  /** The first layer is open to all. */
  protected override closedTo(row: BossRow): string | undefined { return this.layerOf(row) <= 1 ? undefined : super.closedTo(row); }
}

export const krBossModule = new KRBossModule();
