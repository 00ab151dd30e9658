/*
 * Builds the menu for the player whose row was pressed, from the same data source that the row was
 * drawn with. Some entries ask the friends module directly, the others dispatch events for
 * listeners elsewhere to act on. What is offered depends on the lists as they stand when the
 * actions are built.
 */
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { ActionMenuBase, type MenuAction } from '#game/ui/ActionMenuBase';
import { friendsModule, Wish } from '../FriendsModule';
import { Relation } from '../FriendsRecords';
import { FriendsStringTable } from '../FriendsStringTable';
import type { Person } from './FriendsChildRender';

/** What can be done about a player of the lists. */
export class FriendsFunView extends ActionMenuBase {
  protected actions(): MenuAction[] {
    const { id, name } = this.dataSource.data as Person;
    const tell = Common.evtMgr;
    // Lists are keyed by player id, so membership is a key lookup.
    const is = (relation: number): boolean => id in friendsModule.list(relation)!;
    const entries: [entry: number, run: () => unknown, offered?: boolean][] = [
      [1, () => friendsModule.ask(id, Wish.information)],
      [2, () => Logics.distributeLogic.isFunctionOpen(GameFunNumber.PRIVATECHAT, 'tell') && friendsModule.ask(id, Wish.chat)],
      [3, () => tell.dispatch(ModuleEvent.friendsAdd, id), !is(Relation.friend)],
      [4, () => tell.dispatch(ModuleEvent.chatInsertDirecteString, name)],
      [5, () => tell.dispatch(ModuleEvent.friendsAddheimingdan, id), !is(Relation.blacklist)],
      [6, () => tell.dispatch(ModuleEvent.friendsRemove, id)],
    ];
    // A missing third value counts as offered. The entry number stays with its action through the
    // filter and picks the label, so a friend sees 1, 2, 4, 5 and 6 under their right names.
    return entries.filter(([, , offered = true]) => offered).map(([entry, run]) => ({ name: FriendsStringTable.FUN_STRING[entry], run }));
  }
}
