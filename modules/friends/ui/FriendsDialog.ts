import { Events, type PointerEvent } from '#engine/Events';
import { Common } from '#game/Common';
import { RenderData } from '#game/data/RenderData';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { FriendsDialogUI } from '#layouts/friendsui/FriendsDialogUI';
import { friendsModule } from '../FriendsModule';
import { Relation } from '../FriendsRecords';
import { FriendsStringTable } from '../FriendsStringTable';
import { FriendsAddDialog } from './FriendsAddDialog';
import { FriendsChildRender, type Person } from './FriendsChildRender';
import { FriendsFunView } from './FriendsFunView';
import { type FriendsGroup, FriendsRender } from './FriendsRender';

const FRIENDS = 1;

/** Guild, friends, enemies and blacklist, each a group that opens. */
export class FriendsDialog extends FriendsDialogUI {
  protected override onAwake(): void {
    super.onAwake();
    Object.assign(this.__tree, { groupRender: FriendsRender, itemRender: FriendsChildRender });
    this.__tree.list.spaceY = 4;
  }

  protected override onEnable(): void {
    super.onEnable();
    const refill = (): void => this.callLater(this.fill);
    this.listen(ModuleEvent.friendsUpdate, refill);
    this.listen(ModuleEvent.friendsTabUpdate, refill);
    this.hear(this.__tree, Events.change, this.mark);
    this.onClick(this.__tree, this.openMenu);
    this.onClick(this.__btnAdd, () => Common.dlgMgr.open(FriendsAddDialog));
    this.fill();
    this.__tree.selectedLocation(FRIENDS, -1);
  }

  protected override onDisable(): void {
    this.__tree.release();
    super.onDisable();
  }

  private readonly fill = (): void => {
    if (!this.isPopup) return;
    const tree = this.__tree;
    const { selectedGroupIndex: group, selectedItem } = tree;
    const chosen = (selectedItem?.data as Person | undefined)?.id;
    const lists = [Logics.commonLogic.xianmengMember, ...[Relation.friend, Relation.enemy, Relation.blacklist].map((relation) => friendsModule.list(relation)!)]
      .map((people) => Object.values<Person>(people).sort(inList));
    tree.release();
    tree.array(
      lists.map((people, i) => record(i, { name: FriendsStringTable.FRIENDS_TAB[i], lineCount: people.filter(({ online }) => online).length, num: people.length } satisfies FriendsGroup)),
      lists.map((people) => people.map((person, i) => record(i, person))),
    );
    if (group >= 0) tree.selectedLocation(group, lists[group].findIndex(({ id }) => id === chosen));
  };

  /** The cells learn what is chosen. */
  private mark(): void {
    const tree = this.__tree;
    for (let group = 0; group < tree.arrayGLen; group++) {
      tree.getGroupData(group)!.param0 = tree.selectedGroupIndex;
      for (let i = 0; i < tree.getArrayGILen(group); i++) tree.getItemData(group, i)!.param0 = group === tree.selectedGroupIndex ? tree.selectedItemIndex : -1;
    }
    tree.refresh();
  }

  private openMenu(press: PointerEvent): void {
    if (!(press.target instanceof FriendsChildRender)) return;
    const { dataSource } = press.target;
    if ((dataSource.data as Person).id === Game.player.id) return;
    const menu = new FriendsFunView();
    menu.dataSource = dataSource;
    menu.openAt(this, press);
  }
}

/** Who is online stands first, then by level. */
function inList(a: Person, b: Person): number {
  return Number(b.online > 0) - Number(a.online > 0) || b.level - a.level || a.id - b.id;
}

function record(id: number, data: object): RenderData {
  return Object.assign(RenderData.request(), { id, data });
}
