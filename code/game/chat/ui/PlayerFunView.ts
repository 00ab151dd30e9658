/*
 * Builds the menu for the chat partner found in dataSource. The profile is asked for directly; the
 * other entries go through may, which first checks that the function is open and then leaves the
 * event to whenLoaded.
 */
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { ActionMenuBase, type MenuAction } from '#game/ui/ActionMenuBase';
import { ChatStringTable as T } from '../ChatStringTable';
import type { ChatPartner } from '../partners';

/** What can be done about a player whose name was pressed in the chat. */
export class PlayerFunView extends ActionMenuBase {
  protected actions(): MenuAction[] {
    const partner = this.dataSource.data as ChatPartner;
    const { id, name } = partner;
    // Right after the login those who hear of it are still on their way.
    const may = (functionId: number, act: () => void): boolean =>
      Logics.distributeLogic.isFunctionOpen(functionId, 'tell') && (DialogUtils.whenLoaded(functionId, act), true);
    const { evtMgr } = Common;
    // may answers false for a closed function, and true as soon as the act is handed over, not
    // when it has run.
    const entries: MenuAction[] = [
      { name: T.seeProfile, run: () => Logics.chatLogic.requestOtherPlayerDialog(id) },
      { name: T.chat, run: () => may(GameFunNumber.PRIVATECHAT, () => evtMgr.dispatch(ModuleEvent.evt_msg_chat, partner)) },
      { name: T.addFriend, run: () => may(GameFunNumber.FRIENDS, () => evtMgr.dispatch(ModuleEvent.friendsAdd, id, name)) },
      { name: T.block, run: () => may(GameFunNumber.FRIENDS, () => evtMgr.dispatch(ModuleEvent.friendsAddheimingdan, id)) },
    ];
    // Index 2 is the friend entry, so a friend keeps profile, chat and block. An entry put in
    // before it would shift this index.
    if (id in Logics.commonLogic.friendsInfo) entries.splice(2, 1);
    return entries;
  }
}
