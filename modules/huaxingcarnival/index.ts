import { ActHubModule } from '#game/activity/actHub';
import { carnivalTurn } from '#game/activity/carnival';
import { Logics } from '#game/Logics';

/** The carnival of looks: what is offered there goes by its turn. */
export const module = new ActHubModule('HXCARNIVAL', 'huaxingcarnival.HuaXingCarnivalDialog', {
  activity: 290, tells: (day) => void (Logics.commonLogic.hxkh_turn = carnivalTurn(day)),
});
