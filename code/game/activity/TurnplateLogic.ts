import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { itemTypes } from '#game/items/itemTables';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { openShared } from '#game/module/screens';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { BeastKing, CONSOLATION, drawOf } from './beastKing';
import { WheelContent } from './wheels';

const TurnType = { QueryInfo: 1, RotaTable: 2, AwardPrize: 3, AwardNumPrize: 4, QueryLuck: 5, TenConsecutivesTrokes: 6 } as const;

const USUAL = 3911;
const CONSOLED_SECONDS = 10;

/** What screens with a lucky wheel ask the server for. `action`: whose wheel it is. */
export class TurnplateLogic extends LogicBase {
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

/** What the beast king's last draw has won, until the player is told. */
let drawn = 0;

/** Where the player's three wheels stop: at what was won, or where its colour is, should it not lie there; each begins with a higher one. A lost draw stops nowhere. The player is told of the prize when he takes it; not every answer to that names it again. */
export function onBeastKing({ param1, param2, param3 }: Pick<ActionAnswer, 'param1' | 'param2' | 'param3'>): void {
  if (param1 === BeastKing.spin) {
    drawn = param3;
    Common.evtMgr.dispatch(ModuleEvent.beastKingturn, param2, isLost(param3) ? 0 : placeOf(param2, param3));
  } else if (param1 === BeastKing.take) {
    tellPrize(param3 || drawn);
    drawn = 0;
  }
}

function placeOf(wheel: number, item: number): number {
  const row = Logics.funnyActLogic.running(GameFunNumber.BEASTKINGACT).find(({ contenttype }) => contenttype === WheelContent.beastKing)?.rewards()[wheel - 1];
  const place = row ? drawOf(0, row).prizes.findIndex((prize) => prize.item === item) : -1;
  return place < 0 ? Math.max(1, (itemTypes.row(item)?.color ?? 0) - wheel + 1) : place + 1;
}

function tellPrize(won: number): void {
  if (isLost(won))
    openShared('CommonRewardsDialog', { closeTime: CONSOLED_SECONDS, str: 'Lần này chưa may. Thú Vương tặng bạn chút quà an ủi.', awardList: [CONSOLATION] });
  else if (won) openShared('CommonAwardDialog', [`${won}-1`]);
}

const isLost = (item: number): boolean => item === CONSOLATION.item;
