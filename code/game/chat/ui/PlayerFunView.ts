import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { ActionMenuBase, type MenuAction } from '#game/ui/ActionMenuBase';
import { ChatStringTable } from '../ChatStringTable';
import type { ChatPartner } from '../partners';

/** What can be done about a player whose name was pressed in the chat. */
export class PlayerFunView extends ActionMenuBase {
  protected actions(): MenuAction[] {
    const partner = this.dataSource.data as ChatPartner;
    const { id, name } = partner;
    const { FUN_STRING } = ChatStringTable;
    const may = (functionId: number, act: () => void): boolean => Logics.distributeLogic.isFunctionOpen(functionId, true) && (act(), true);
    const { evtMgr } = Common;
    const entries: MenuAction[] = [
      { name: FUN_STRING[0], run: () => Logics.chatLogic.requestOtherPlayerDialog(id) },
      { name: FUN_STRING[1], run: () => may(GameFunNumber.PRIVATECHAT, () => evtMgr.dispatch(ModuleEvent.evt_msg_chat, partner)) },
      { name: FUN_STRING[2], run: () => may(GameFunNumber.FRIENDS, () => evtMgr.dispatch(ModuleEvent.friendsAdd, id, name)) },
      { name: FUN_STRING[3], run: () => may(GameFunNumber.FRIENDS, () => evtMgr.dispatch(ModuleEvent.friendsAddheimingdan, id)) },
    ];
    if (id in Logics.commonLogic.friendsInfo) entries.splice(2, 1);
    return entries;
  }
}
