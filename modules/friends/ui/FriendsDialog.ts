/*
 * Shows four groups of players in a tree and opens a menu at a press on one of them. Opening the
 * window asks for the lists and at once fills the tree with what is already known; later events
 * schedule another fill. Each fill sorts the people, lets the group's seen rows settle the final
 * order, and counts who is online for the heading. The note for players without friends follows
 * both the fill and the chosen group.
 */
import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { Events, type PointerEvent } from '#engine/Events';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { fillTree } from '#game/ui/fillTree';
import { SeenRows } from '#game/ui/SeenRows';
import { FriendsDialogUI } from '#layouts/friendsui/FriendsDialogUI';
import { friendsModule } from '../FriendsModule';
import { Relation } from '../FriendsRecords';
import { FriendsStringTable } from '../FriendsStringTable';
import { FriendsAddDialog } from './FriendsAddDialog';
import { FriendsChildRender, type Person } from './FriendsChildRender';
import { FriendsFunView } from './FriendsFunView';
import { type FriendsGroup, FriendsRender } from './FriendsRender';

/**
 * Place of the friends' group in the tree, counted from 0 behind the guild; a place, not a
 * relation.
 */
const FRIENDS = 1;
/**
 * Must equal the number of lists joined in the fill, as each takes its seen rows by place.
 */
const GROUPS = 4;

/** Guild, friends, enemies and blacklist, each a group that opens. */
export class FriendsDialog extends FriendsDialogUI {
  /** One for each group. */
  private readonly seen = listOf(GROUPS, () => new SeenRows());

  protected override onAwake(): void {
    super.onAwake();
    assign(this.__tree, { groupRender: FriendsRender, itemRender: FriendsChildRender });
    this.__tree.list.spaceY = 4;
  }

  protected override onEnable(): void {
    super.onEnable();
    // All three events pass the same function to be called later rather than filling the tree on
    // the spot.
    const refill = (): void => this.callLater(this.fill);
    this.listen(ModuleEvent.friendsUpdate, refill);
    this.listen(ModuleEvent.friendsTabUpdate, refill);
    this.listen(ModuleEvent.updateMember, refill);
    this.onClick(this.__tree, this.openMenu);
    this.hear(this.__tree, Events.change, this.showNote);
    this.onClick(this.__btnAdd, () => Common.dlgMgr.open(FriendsAddDialog));
    friendsModule.askLists();
    // Comes before the fill, so that a newly opened window may sort afresh; fills while it is open
    // keep the rows where they stand.
    for (const seen of this.seen) seen.turn();
    this.fill();
  }

  private readonly fill = (): void => {
    // A scheduled fill can come due when the window is no longer up.
    if (!this.isPopup) return;
    // This order, behind the guild, must match the names in FRIENDS_TAB, which are taken by the
    // same place.
    const ties = [Relation.friend, Relation.enemy, Relation.blacklist].map((relation) => friendsModule.list(relation)!);
    fillTree(this.__tree, [Logics.commonLogic.xianmengMember, ...ties].map((people, i) => {
      const items = this.seen[i].inOrder(Object.values<Person>(people).sort(inList), ({ id }) => id);
      const data: FriendsGroup = { name: FriendsStringTable.FRIENDS_TAB[i], lineCount: items.filter(({ online }) => online).length, num: items.length };
      return { data, items };
    }), FRIENDS);
    this.showNote();
  };

  /** Who has no friend yet reads how to find one. */
  private showNote(): void {
    this.__note.visible = this.__tree.selectedGroupIndex === FRIENDS && !Object.keys(friendsModule.list(Relation.friend)!).length;
  }

  private openMenu(press: PointerEvent): void {
    if (!(press.target instanceof FriendsChildRender)) return;
    const { dataSource } = press.target;
    // The guild's list can hold the player himself, for whom there is no menu.
    if ((dataSource.data as Person).id === Game.player.id) return;
    const menu = new FriendsFunView();
    menu.dataSource = dataSource;
    menu.openAt(this, press);
  }
}

/** Who is online stands first, then by level. */
function inList(a: Person, b: Person): number {
  // Someone online at level 38 stands before someone offline at level 90; equal levels go by the
  // lower id, which keeps the order definite.
  return Number(b.online > 0) - Number(a.online > 0) || b.level - a.level || a.id - b.id;
}
