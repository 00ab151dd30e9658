import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { WorldEvent } from '#game/WorldEvent';
import { onBeastKing } from './wheels';

export const TurnType = { QueryInfo: 1, RotaTable: 2, AwardPrize: 3, AwardNumPrize: 4, QueryLuck: 5, TenConsecutivesTrokes: 6 } as const;

const USUAL = 3911;

/** What screens with a lucky wheel ask the server for. `action`: whose wheel it is. */
export class TurnplateLogic extends LogicBase {
  override interesting = WorldEvent.loginOk;

  constructor() {
    super();
    Common.evtMgr.listen(ModuleEvent.beastKingInfo, this, onBeastKing);
  }

  toTurnplateQueryInfo(actionid: number, action = USUAL): void { this.ask(actionid, TurnType.QueryInfo, 0, action); }
  toRotaTable(actionid: number, action = USUAL): void { this.ask(actionid, TurnType.RotaTable, 0, action); }
  toAwardPrize(actionid: number, action = USUAL): void { this.ask(actionid, TurnType.AwardPrize, 0, action); }
  toAwardNumPrize(actionid: number, index: number, action = USUAL): void { this.ask(actionid, TurnType.AwardNumPrize, index, action); }
  toTurnplateQueryLuck(actionid: number, action = USUAL): void { this.ask(actionid, TurnType.QueryLuck, 0, action); }
  toTenConsecutivesTrokes(actionid: number, action = USUAL): void { this.ask(actionid, TurnType.TenConsecutivesTrokes, 0, action); }

  private ask(actionid: number, kind: number, index: number, action: number): void {
    Game.commander.msgAction.sendTurnplate(actionid, kind, index, action);
  }
}
