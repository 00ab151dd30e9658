/*
 * Ties the shared boss rules to the god-island command: questions, flights and departures go out
 * through it, and its refresh notice comes back to onAllReturn.
 */
import { type BossRow, godcontinent } from '#game/actors/actorTables';
import { BaseFightBossLogic, type BossForm, bossesOf } from './BaseFightBossLogic';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { GodIslandBossNotify } from '#game/net/commands/GodIslandBossNotify';

/** A family among the gods' bosses: a command of their own tells of them, and leads there and back. */
export abstract class GodBossLogic extends BaseFightBossLogic {
  constructor(private readonly sort: number, form: Omit<BossForm, 'rows'>) {
    // The form is spread last, so a subclass may replace the order by layer.
    super({ rows: bossesOf(sort, godcontinent), order: 'layer', ...form });
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(GodIslandBossNotify.CROSSBOSSREFRESH, this.onAllReturn);
  }

  override ask(): void { Game.commander.godIslandBoss.toQueryBossInfoBySort(this.sort); }

  protected override fly(row: BossRow, isHere: boolean): boolean {
    // With isHere set the flight check is skipped; false means that no command was sent.
    if (!isHere && !Logics.mapLogic.isCanFly(true)) return false;
    Game.commander.godIslandBoss.toFight(row.id);
    return true;
  }

  override toLeave(): void { Game.commander.godIslandBoss.toLeaveMap(); }
}
