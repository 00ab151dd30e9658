import { ActHubModule } from '#game/activity/actHub';
import { carnivalTurn } from '#game/data/CommonLogic';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { WorldEvent } from '#game/WorldEvent';

/** Its answers tell the day of the carnival. */
const DAY = { action: 3188, activity: 290 };

/** The carnival of looks: what is offered there goes by its turn. */
class HuaXingCarnivalModule extends ActHubModule {
  override interesting = WorldEvent.loginOk + WorldEvent.midNight;

  override loginOk(): void {
    super.loginOk();
    this.askDay();
  }

  override midNight(): void {
    super.midNight();
    this.askDay();
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.actinfostring, this.onAnswer);
  }

  private askDay(): void {
    Game.commander.msgAction.toQueryCommonActInfo(DAY.action, DAY.activity);
  }

  private onAnswer(text: string): void {
    const [, activity, day] = text.split('|').map(Number);
    if (activity === DAY.activity) Logics.commonLogic.hxkh_turn = carnivalTurn(day);
  }
}

export const module = new HuaXingCarnivalModule('HXCARNIVAL', 'huaxingcarnival.HuaXingCarnivalDialog');
