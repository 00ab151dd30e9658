/*
 * Shows what the guild keeps in its warehouse, lets members take things or give them to others,
 * and lists the gifts made and today's fighters. The warehouse object holds all of this; the
 * dialogs send requests to it and fill themselves when its events come. What an item's button does
 * hangs on mayGive: it opens the dialog for choosing a member or asks for the item directly. The
 * main window dispatches wareHouseDisableCloseOther, on which the two gift dialogs close.
 */
import { CoreEvent } from '#core/CoreEvent';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { askPlayer } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { DialogBase } from '#game/ui/DialogBase';
import { guildWindow } from '#game/ui/guildWindow';
import type { ItemList } from '#game/ui/ItemList';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { XianmengWareHouseDialogUI } from '#layouts/xianmengui/XianmengWareHouseDialogUI';
import { XianmengWareHouseGiveDialogUI } from '#layouts/xianmengui/XianmengWareHouseGiveDialogUI';
import { XianmengWareHouseGiveRenderUI } from '#layouts/xianmengui/XianmengWareHouseGiveRenderUI';
import { XianmengWareHouseItemRenderUI } from '#layouts/xianmengui/XianmengWareHouseItemRenderUI';
import { XianmengWareHouseMzBossDialogUI } from '#layouts/xianmengui/XianmengWareHouseMzBossDialogUI';
import { XianmengWareHouseRankRenderUI } from '#layouts/xianmengui/XianmengWareHouseRankRenderUI';
import { XianmengWareHouseRenderUI } from '#layouts/xianmengui/XianmengWareHouseRenderUI';
import type { GiftState } from '../WarehouseRecords';
import { XianmengEName } from '../XianmengEName';
import { xianMengModule as guild } from '../XianMengModule';
import { Post } from '../XianmengRecords';
import { XianmengStringTable as T } from '../XianmengStringTable';

const { warehouse } = guild;
const { format } = StringUtils;
/** Leader and deputy give; others ask for something themselves. */
const mayGive = (): boolean => guild.may('give');
/** How many things the player may still have today, once that is known. */
const ownGifts = (): number | undefined => warehouse.warehouseAllGiveTime[Game.player.id];

export class XianmengWareHouseDialog extends guildWindow(XianmengWareHouseDialogUI) {
  override _closeOther = false;
  private readonly items = this.__list.of<Item>(XianmengWareHouseItemRender);
  private readonly log = this.__listLog.of<string>(XianmengWareHouseRender);

  protected override onEnable(): void {
    super.onEnable();
    this.listen(XianmengEName.onWareHouseItemCountChange, this.fill);
    this.listen(XianmengEName.onGetGiveLog, this.fillLog);
    // With another post he may do something else here.
    this.listen(XianmengEName.refresh, this.fill);
    this.onClick(this.__btnRank, () => Common.dlgMgr.openByName('xianmeng', 'XianmengWareHouseMzBossDialog'));
    // Things run out while the window is open, so the list and the times in it are filled anew
    // each minute.
    this.every(60_000, this.fill);
    this.whileShown(() => Common.evtMgr.dispatch(XianmengEName.wareHouseDisableCloseOther));
    this.listen(XianmengEName.onGetGiveInfo, this.fill);
    // A new day or a gift changes how many things each may still have, so the numbers are asked
    // for again.
    for (const name of [CoreEvent.gameMidNight, XianmengEName.onGetGiveSuccess]) this.listen(name, () => warehouse.getMozunBossTodayFinished());
    this.keepAsked(() => {
      warehouse.wareHouseToQueryGiveLog();
      warehouse.getMozunBossTodayFinished();
    });
    this.fillLog();
  }

  private fill(): void {
    const left = ownGifts();
    // Three cases: nothing is said while the number is unknown, then how many are left, then that
    // he has had all. The brackets are needed because + binds tighter than the conditional;
    // without them KEPT_UNTIL would follow the last case alone.
    this.__txtLeft.text = (left === undefined ? '' : left > 0 ? format(T.MAY_HAVE, left) : T.HAS_HAD_ALL) + T.KEPT_UNTIL;
    // Things past their time are left out, and what runs out soonest stands first. The values are
    // spread into a new array, so the sorting leaves the map alone.
    const items = [...warehouse.warehouseItems.values()].filter(({ time }) => time > Common.timMgr.serverTime).sort((a, b) => a.time - b.time);
    this.items.array = items;
    this.__txtNone.visible = !items.length;
    // Looking at the list puts out the bubble. The check keeps the many refills from calling see
    // each time.
    if (warehouse.wareHouseBubble) warehouse.see();
  }

  private fillLog(): void {
    this.log.array = [...warehouse.warehouseGiveLogs];
    this.__txtNobody.visible = !this.log.array.length;
  }
}

export class XianmengWareHouseItemRender extends XianmengWareHouseItemRenderUI<Item> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => {
      const { id } = this.dataSource;
      // Asked at the click, as the post can change while the window is open. Only the item's id is
      // passed on.
      if (mayGive()) Common.dlgMgr.openByName('xianmeng', 'XianmengWareHouseGiveDialog', id);
      else warehouse.wareHouseToGetGift(id);
    });
  }

  override draw(): void {
    super.draw();
    const item = this.dataSource;
    this.__item.showItem(item);
    this.__txtName.innerHTML = Logics.forgeLogic.colorString(item);
    // Both times are in milliseconds and timeLeft is given seconds: 7200000 left becomes 7200.
    this.__txtTime.text = format(T.KEPT_FOR, TimeUtils.timeLeft((item.time - Common.timMgr.serverTime) / 1000));
    this.__btn.label = T.GIVE_OR_GET[mayGive() ? 0 : 1];
    // Someone who may give keeps the button even when he has had all himself, since he can give to
    // others. For the rest it is disabled at exactly 0; an unknown number leaves it enabled.
    this.__btn.disabled = !mayGive() && ownGifts() === 0;
  }
}

/** A line of the log. */
export class XianmengWareHouseRender extends XianmengWareHouseRenderUI<string> {
  override draw(): void {
    super.draw();
    this.__txt.innerHTML = giftLine(this.dataSource);
  }
}

/** "kind>time>name>name>item type" as it is read; nothing for a line that is cut short. */
export function giftLine(line: string): string {
  // With fewer than five parts type is undefined and the line is dropped: "1>time>Lan>Mai" has
  // four and gives an empty string. So does a kind without a template.
  const [kind, time, name, name2, type] = line.split('>');
  const template = T.giftLines[kind];
  if (type === undefined || !template) return '';
  // An unknown item type leaves a gap in the sentence but does not drop the line.
  const item = itemTypes.row(type) ? Logics.forgeLogic.colorString(Item.fromTypeId(Number(type))) : '';
  // The item goes in before the second name, unlike the order in the line itself; the templates
  // depend on this.
  return format(template, TimeUtils.timeTostring(time, 'YYYYMMDDhhmmss', 'monthDayTime'), name, item, name2);
}

/** A dialog about who may have something: it asks anew each day and when somebody has left, and closes with the warehouse. */
function giftDialog(Layout: abstract new () => DialogBase<number> & { __list: ItemList; __txtNone?: Sprite }) {
  abstract class GiftDialog extends Layout {
    override _closeOther = false;

    /**
     * Each dialog fills its own list here. It is called when onGetGiveInfo comes, not directly on
     * opening.
     */
    protected abstract fill(): void;

    protected override onEnable(): void {
      super.onEnable();
      this.listen(XianmengEName.onGetGiveInfo, this.fill);
      this.listen(XianmengEName.wareHouseDisableCloseOther, () => this.close());
      for (const name of [CoreEvent.gameMidNight, ModuleEvent.onExitXianMeng]) this.listen(name, () => warehouse.getMozunBossTodayFinished());
      warehouse.getMozunBossTodayFinished();
    }
  }
  return GiftDialog;
}

/** Whom to give the item `data`. */
export class XianmengWareHouseGiveDialog extends giftDialog(XianmengWareHouseGiveDialogUI) {
  private readonly members = this.__list.of(XianmengWareHouseGiveRender);
  /**
   * The id of the stored item, not its type. It is kept apart from data, so if the dialog is
   * enabled without a number, the last id remains.
   */
  private itemId = 0;

  protected override onEnable(): void {
    super.onEnable();
    if (typeof this.data === 'number') this.itemId = this.data;
    this.listen(XianmengEName.onGetGiveSuccess, () => this.close());
    // Somebody else was quicker: the log behind it tells who.
    this.listen(XianmengEName.onWareHouseItemCountChange, (gone) => { if (gone === this.itemId) this.close(); });
  }

  protected fill(): void {
    const { itemId } = this;
    // The item's id is put into each row, so that a cell can give or take without knowing the
    // dialog.
    this.members.array = inGiftOrder(warehouse.wareHouseAllGiveTimeArr).map(({ id, time }) => ({ id, time, itemId }));
  }
}

/** Who may have more stands first, then by post, by today's fight, and by id. */
export function inGiftOrder(members: { id: number; time: number }[]): { id: number; time: number }[] {
  // Someone no longer in the member list is ranked as a plain member.
  const postOf = (id: number): number => guild.myXianmengMembers[id]?.post ?? Post.member;
  const rankOf = (id: number): number => warehouse.getGiftInfo(id)?.rank ?? Infinity;
  // Two members without a rank both have Infinity, and Infinity minus Infinity is NaN; testing for
  // equality first gives 0 and lets the id decide.
  const byRank = (a: number, b: number): number => (rankOf(a) === rankOf(b) ? 0 : rankOf(a) - rankOf(b));
  // Sorts the given array itself and returns it. What counts first is whether anything is left,
  // not how much: 3 and 1 are equal, but a plain member with 1 left stands before a leader with 0.
  // After that the lower post number goes first.
  return members.sort((a, b) => Number(b.time > 0) - Number(a.time > 0) || postOf(a.id) - postOf(b.id) || byRank(a.id, b.id) || a.id - b.id);
}

/**
 * One member who may get the item. A higher post number means a lower standing, so the button
 * shows for the player himself and for those whose number is above his. A member who is missing
 * counts as 0 and gets no button.
 */
export class XianmengWareHouseGiveRender extends XianmengWareHouseGiveRenderUI<{ id: number; time: number; itemId: number }> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => {
      const { id, itemId } = this.dataSource;
      // Taking something for himself needs no question, while giving to another asks first.
      if (id === Game.player.id) return warehouse.wareHouseToGetGift(itemId);
      // Both false and null mean that nothing is given.
      const give = (yes: boolean | null): void => void (yes && warehouse.wareHouseToGiveGift(id, itemId));
      askPlayer(format(T.giveQuestion, guild.myXianmengMembers[id]?.name), give, { key: GameFunNumber.XIANMENG_WAREHOUSE });
    });
  }

  override draw(): void {
    super.draw();
    const { id, time } = this.dataSource;
    const member = guild.myXianmengMembers[id];
    this.__txtName.text = member?.name ?? '';
    // A missing member leads to index -1, which finds nothing and leaves the post empty.
    this.__txtPost.innerHTML = T.XIANMENG_POST[(member?.post ?? 0) - 1] ?? '';
    this.__txtTime.text = time;
    this.__btn.label = T.GIVE_OR_GET[Number(id === Game.player.id)];
    // He gives to those below him alone.
    this.__btn.visible = id === Game.player.id || (member?.post ?? 0) > guild.myPost;
  }
}

/** How members have fought today against the boss of all guilds. */
export class XianmengWareHouseMzBossDialog extends giftDialog(XianmengWareHouseMzBossDialogUI) {
  private readonly members = this.__list.of<GiftState>(XianmengWareHouseRankRender);

  protected fill(): void {
    // Those without damage are left out before the ranks are dealt.
    const ranked = Object.values(warehouse.warehouseGiftInfo).filter(({ dmg }) => dmg > 0).sort((a, b) => a.rank - b.rank);
    // Closes the gaps, so ranks 2, 5 and 9 become 1, 2 and 3. The new rank is written into the
    // states that warehouse holds, not into copies; as the order stays the same, filling again
    // gives the same list.
    ranked.forEach((state, i) => { state.rank = i + 1; });
    this.members.array = ranked;
    // The shared base has this label as optional, but this dialog counts on its layout having it.
    this.__txtNone!.visible = !ranked.length;
  }
}

export class XianmengWareHouseRankRender extends XianmengWareHouseRankRenderUI<GiftState> {
  override draw(): void {
    super.draw();
    const { id, rank, dmg } = this.dataSource;
    this.__txtRank.text = rank;
    // Someone who has left the guild keeps his row, with an empty name.
    this.__txtName.text = guild.myXianmengMembers[id]?.name ?? '';
    this.__txtDmg.text = StringUtils.formatScore(dmg);
  }
}
