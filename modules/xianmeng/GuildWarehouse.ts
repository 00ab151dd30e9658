/*
 * Keeps the client's copy of the guild's shared items, how many gifts each member may still have
 * and the log of gifts, and sends the requests that change them. Items arrive one by one through
 * an item event, while results, log lines and gift states come through the table of answers.
 * Nothing leaves the store on request alone: an item is dropped when the server reports success or
 * says it is gone. Each change to the items refreshes the red dot and then tells the screens.
 */
import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, gives } from '#game/net/FeatureHandler';
import { choose } from '#game/net/once';
import { int64 } from '#game/net/record';
import { GuildPart } from './GuildPart';
import { giftLog, giftResult, type GiftState, giftStates, WarehouseAct } from './WarehouseRecords';
import { XianmengEName } from './XianmengEName';
import { XianmengStringTable as T } from './XianmengStringTable';

/**
 * The one result code that both giving and taking treat apart from the other refusals.
 */
const NO_GIFTS_LEFT = 2;

/** What the guild has won together, until it is given to members. */
export class GuildWarehouse extends GuildPart {
  readonly fun = F.XIANMENG_WAREHOUSE;
  readonly screen = 'xianmeng.XianmengWareHouseDialog';
  /**
   * Must stay below `fun`, which it reads while the fields are being set up.
   */
  override readonly dots = new Dots(this.fun, { news: () => this.wareHouseBubble }, XianmengEName.bubblerefresh);

  /**
   * By item id. `query` and `left` put a new Map here, so read it through this field and don't
   * hold on to it.
   */
  warehouseItems = new Map<number, Item>();
  /** By member: how many more gifts he may have. */
  warehouseAllGiveTime: Record<number, number> = {};
  /** Today's fight against the boss of all guilds, by member. */
  warehouseGiftInfo: Record<number, GiftState> = {};
  warehouseGiveLogs: readonly string[] = [];
  /** To whom something is being given. */
  currGiveUserId = 0;
  /** What the player has looked at: all is told again whenever it is asked for. */
  private seen: ReadonlySet<number> = new Set();

  protected readonly answers: Answers = {
    [Commands.MSG_GANG]: byAct({
      [WarehouseAct.give]: gives(giftResult, ({ result, itemId }) => this.wareHouseOnGiveGift(result, itemId)),
      [WarehouseAct.get]: gives(giftResult, ({ result, itemId }) => this.wareHouseOnGetGift(result, itemId)),
      [WarehouseAct.gone]: gives(int64, (itemId) => this.drop(itemId)),
      [WarehouseAct.log]: gives(giftLog, ({ isFirst, lines }) => {
        // A log may come in parts: the first replaces what is here and later ones go to the end. A
        // first part of 20 lines and a next one of 5 leave 25.
        this.warehouseGiveLogs = isFirst ? lines : [...this.warehouseGiveLogs, ...lines];
        Common.evtMgr.dispatch(XianmengEName.onGetGiveLog);
      }),
      [WarehouseAct.gifts]: gives(giftStates, ({ isFirst, members }) => {
        // Only the first part empties both records; emptying them for each would leave just the
        // members of the last.
        if (isFirst) {
          this.warehouseAllGiveTime = {};
          this.warehouseGiftInfo = {};
        }
        for (const state of members) {
          this.warehouseAllGiveTime[state.id] = state.time;
          // Rank 0 gets no entry, so `getGiftInfo` gives undefined for that member, though the
          // number of gifts is stored all the same.
          if (state.rank) this.warehouseGiftInfo[state.id] = state;
        }
        Common.evtMgr.dispatch(XianmengEName.onGetGiveInfo);
      }),
    }),
  };

  override start(): void {
    super.start();
    Common.evtMgr.listen(ItemEvents.ITEM_XIANMENGWAREHOUSE_ADDED, this, this._itemInfo);
    Common.evtMgr.listen(ModuleEvent.xianmengWarehouseOnReturnMzBossFinished, this, this.queryGifts);
  }

  override query(): void {
    // What went while the line was down does not come again.
    this.warehouseItems = new Map();
    // Sent without an id, as no single item went. `seen` is kept, so items that come again under
    // their old ids don't light the dot.
    this.changed();
    this.ask(Commands.MSG_GANG, WarehouseAct.query);
  }

  override left(): void {
    this.warehouseItems = new Map();
    this.warehouseAllGiveTime = {};
    this.warehouseGiftInfo = {};
    this.warehouseGiveLogs = [];
    // Comes after the items are emptied: `seen` is then empty too, and the dot goes out.
    this.see();
  }

  /** The player has seen what there is. */
  see(): void {
    this.seen = new Set(this.warehouseItems.keys());
    this.dots.dataChanged();
  }

  /** Something is there that the player has not seen. */
  get wareHouseBubble(): boolean { return [...this.warehouseItems.keys()].some((id) => !this.seen.has(id)); }

  get wareHouseAllGiveTimeArr(): { id: number; time: number }[] {
    return Object.entries(this.warehouseAllGiveTime).map(([id, time]) => ({ id: Number(id), time }));
  }

  getGiftInfo(id: number): GiftState | undefined { return this.warehouseGiftInfo[id]; }

  wareHouseToGiveGift(memberId: number, itemId: number): void {
    // The result names only the item, so the member is remembered here for the case that he has no
    // gifts left.
    this.currGiveUserId = memberId;
    this.ask(Commands.MSG_GANG, WarehouseAct.give, memberId, itemId);
  }
  wareHouseToGetGift(itemId: number): void { choose(() => this.ask(Commands.MSG_GANG, WarehouseAct.get, itemId)); }
  wareHouseToQueryGiveLog(): void { this.ask(Commands.MSG_GANG, WarehouseAct.log); }

  /** Asks how members have fought today, and what they may still have. */
  getMozunBossTodayFinished(): void {
    Common.evtMgr.dispatch(ModuleEvent.xianmengWarehouseToGetMzBossFinished);
    // Asked here as well, so the gift states come even if nobody answers the event.
    this.queryGifts();
  }

  /** Once, though who knows of the fight answers at the same moment. */
  private queryGifts(): void { frames.callLater(this, this.askGifts); }
  private askGifts(): void { this.ask(Commands.MSG_GANG, WarehouseAct.gifts); }

  wareHouseOnGiveGift(result: number, itemId: number): void {
    Logics.messageLogic.showSystemTips(result ? T.warehouseRefusals[result] : T.given);
    // The server knows better than the stored number, so it is set to 0 at once and shown without
    // another query. The item stays, as with any refusal.
    if (result === NO_GIFTS_LEFT) {
      this.warehouseAllGiveTime[this.currGiveUserId] = 0;
      Common.evtMgr.dispatch(XianmengEName.onGetGiveInfo);
    } else if (!result) this.given(itemId);
  }

  wareHouseOnGetGift(result: number, itemId: number): void {
    // 0 is success and 2 has a text of its own here, while giving takes it from the table; a 3
    // shows `warehouseRefusals[3]`.
    Logics.messageLogic.showSystemTips(!result ? T.taken : result === NO_GIFTS_LEFT ? T.noGiftsLeft : T.warehouseRefusals[result]);
    if (!result) this.given(itemId);
  }

  /**
   * Shared by giving and taking. The item goes first, so listeners to the success event no longer
   * find it; the log is asked for anew because the result carries no line of it.
   */
  private given(itemId: number): void {
    this.drop(itemId);
    this.wareHouseToQueryGiveLog();
    Common.evtMgr.dispatch(XianmengEName.onGetGiveSuccess);
  }

  private drop(itemId: number): void {
    // An id that is not here changes nothing and tells nobody, so a success followed by a `gone`
    // for the same item is announced once.
    if (this.warehouseItems.delete(itemId)) this.changed(itemId);
  }

  private _itemInfo(item: Item): void {
    this.warehouseItems.set(item.id, item);
    this.changed();
  }

  /**
   * `gone` is the id of the item removed; it is undefined when one was added or all were cleared.
   */
  private changed(gone?: number): void {
    this.dots.dataChanged();
    Common.evtMgr.dispatch(XianmengEName.onWareHouseItemCountChange, gone);
  }
}
