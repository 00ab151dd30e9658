import { ActHubModule } from '#game/activity/actHub';
import { BeastKing } from '#game/activity/beastKing';
import { Game } from '#game/Game';

/** What was won when the line was lost comes with the next login. */
class BeastKingModule extends ActHubModule {
  override loginOk(): void {
    Game.commander.msgAction.toBeastKing(BeastKing.state);
  }
}

export const module = new BeastKingModule('BEASTKINGACT', 'beastking.BeastKingActDialog');
