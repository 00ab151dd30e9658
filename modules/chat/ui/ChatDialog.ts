/*
 * Holds the tree of talks and, beside it, the page that belongs to the selected row. Events from
 * the chat, the friends and the guild refill the tree; selecting a row changes the page, and for a
 * partner hands him to the one ChatView as its info. When a partner has been asked for, lost or
 * moved, the tree is filled first and the place is selected after, since places are counted in the
 * rows as they are then.
 */
import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import type { ChatPartner } from '#game/chat/partners';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { fillTree, type TreeGroup } from '#game/ui/fillTree';
import type { ViewBase } from '#game/ui/ViewBase';
import { ChatDialogUI } from '#layouts/chat/ChatDialogUI';
import { ChatBangOpenView } from './ChatBangOpenView';
import { ChatBangView } from './ChatBangView';
import { ChatChildRender } from './ChatChildRender';
import { type ChatGroup, ChatGroupRender } from './ChatGroupRender';
import { ChatView } from './ChatView';

/**
 * These are places in the field groups, in the result of treeGroups and in the tree alike; the
 * three must keep one order.
 */
const Group = { guild: 0, others: 1, friends: 2 } as const;
const PLACE = { x: 15, y: 46 };
const BEHIND_LIST = 1;

/** All talks of the player: the guild, others, and friends. Opened with a partner it turns to him. */
export class ChatDialog extends ChatDialogUI<ChatPartner | null> {
  override _closeOther = false;
  override _isneedEffect = false;

  /**
   * One page for each class, kept while another is shown, so that ChatView does not lose its
   * drafts.
   */
  private readonly views = new Map<new () => ViewBase, ViewBase>();
  private _currentView: ViewBase | null = null;
  private readonly groups: readonly ChatGroup[] = [
    { name: 'Tiên Minh', unread: () => Logics.chatLogic.tipsBangCount },
    { name: 'Người khác', unread: () => Logics.chatLogic.messCount() },
    { name: 'Bạn bè', unread: () => Logics.chatLogic.messCount(true) },
  ];

  protected override onAwake(): void {
    super.onAwake();
    assign(this.__tree, { groupRender: ChatGroupRender, itemRender: ChatChildRender, gDefaultSelectLastIndex: true });
    assign(this.__tree.list, { spaceY: 6, left: 2 });
  }

  protected override onEnable(): void {
    super.onEnable();
    this.hear(this.__tree, Events.change, this._viewChange);
    const refill = (): void => this.callLater(this.fill);
    for (const event of [ModuleEvent.privateLine, ModuleEvent.chatTipsCountChange, ModuleEvent.otherPlayerInfo]) this.listen(event, refill);
    this.listen(ModuleEvent.privateTalkGone, this.refreshList);
    this.listen(ModuleEvent.XianMengName, this._viewChange);
    this.listen(ModuleEvent.friendsTabUpdate, this._updateTab);
    Common.evtMgr.dispatch(ModuleEvent.queryxianmengmember);
    this.fill();
    this._openDataChange();
  }

  /** Opened again, for somebody else. */
  reOpen(): void {
    // Without a partner the selection stays where it was.
    if (!this.data) return;
    this.fill();
    this._openDataChange();
  }

  private fill(): void {
    // A refill that was put off may come when the dialog is already closed.
    if (this.isPopup) fillTree(this.__tree, this.treeGroups());
  }

  private treeGroups(): TreeGroup[] {
    const { chatLogic, distributeLogic, commonLogic } = Logics;
    // The latest talk goes last. Who has no lines yet counts as Infinity and comes after all who
    // have; two of them give NaN, which sort takes for equal.
    const lastMs = ({ id }: ChatPartner): number => chatLogic.chatMess[id]?.at(-1)?.sendTime ?? Infinity;
    const partners = Object.keys(chatLogic.chatMess).map((id) => chatLogic.nameStr[Number(id)]).filter(Boolean);
    // The partner asked for may have no talk yet and still needs a row to be selected.
    const asked = this.data && chatLogic.nameStr[this.data.id];
    if (asked && !partners.includes(asked)) partners.push(asked);
    partners.sort((a, b) => lastMs(a) - lastMs(b));
    const isFriend = ({ id }: ChatPartner): boolean => id in commonLogic.friendsInfo;
    const items = [[], partners.filter((partner) => !isFriend(partner)), partners.filter(isFriend)];
    // Without the friends feature the third group is cut off, which is why the search for a place
    // allows for a missing group.
    const count = distributeLogic.isFunctionOpen(GameFunNumber.FRIENDS) ? 3 : 2;
    return this.groups.slice(0, count).map((data, i) => ({ data, items: items[i] }));
  }

  /** Turns to whom the dialog was opened for, else to where something waits. */
  private _openDataChange(): void {
    const { chatLogic } = Logics;
    const groups = this.treeGroups();
    const find = (test: (partner: ChatPartner) => boolean): [group: number, item: number] | undefined => {
      for (const group of [Group.others, Group.friends]) {
        // Searched from the end, so of several unread talks in a group the latest is found.
        const item = (groups[group]?.items as ChatPartner[] | undefined)?.findLastIndex(test) ?? -1;
        if (item >= 0) return [group, item];
      }
      return undefined;
    };
    // The talk that was asked for, else one with unread lines; those of the guild come first.
    const unread = chatLogic.tipsBangCount ? undefined : find(({ id }) => chatLogic.tipsChatCount[id] > 0);
    const place = this.data ? find(({ id }) => id === this.data!.id) : unread;
    // The -1 selects the guild's row with no item below it. A partner who is not found ends here
    // too.
    this.__tree.selectedLocation(...(place ?? [Group.guild, -1]));
  }

  /** A talk was forgotten: the dialog turns to another one. */
  private refreshList(partner: number): void {
    // Otherwise the dialog would go on looking for the talk that is gone.
    if (this.data?.id === partner) this.data = null;
    this.fill();
    this._openDataChange();
  }

  /** Somebody may stand in the other group now, by the player's wish or by his own. The talk with him goes on there. */
  private _updateTab(): void {
    const { chatLogic } = Logics;
    // Whom the player has just added or removed goes before the one whose talk is open.
    const partner = chatLogic.messChangeTemp ?? (this._currentView instanceof ChatView ? this._currentView.info : null);
    chatLogic.messChangeTemp = null;
    if (partner) this.data = partner;
    this.fill();
    if (partner) this._openDataChange();
  }

  private _viewChange(): void {
    const group = this.__tree.selectedGroupIndex;
    const View = group > Group.guild ? ChatView : this.guildView();
    let view = View && this.views.get(View);
    if (View && !view) this.views.set(View, (view = new View()));
    // Going from one partner to another keeps the same page; only its info changes.
    if (this._currentView !== view) this._currentView?.removeSelf();
    this._currentView = view ?? null;
    if (!view) return;
    if (!view.parent) this.addChildAt(view.pos(PLACE.x, PLACE.y), BEHIND_LIST);
    // Set after the page was added, and also for the same partner: the setter then just draws him
    // again.
    if (view instanceof ChatView) view.info = (this.__tree.selectedItem?.data as ChatPartner | undefined) ?? null;
  }

  /** None until it is known whether the player has a guild. */
  private guildView(): (new () => ViewBase) | undefined {
    const { commonLogic, distributeLogic } = Logics;
    if (commonLogic.xianmengName) return ChatBangView;
    // An empty name means no guild. An undefined one means not yet told, and leaves the place
    // empty unless the guild feature is closed, when no answer is waited for.
    return commonLogic.xianmengName !== undefined || !distributeLogic.isFunctionOpen(GameFunNumber.XIANMENG) ? ChatBangOpenView : undefined;
  }

  override destroy(destroyChildren = true): void {
    super.destroy(destroyChildren);
    // Pages that were taken off are no longer children, so the call above does not reach them.
    for (const view of this.views.values()) view.destroy();
  }
}
