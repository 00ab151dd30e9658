import type { Sprite } from '#engine/Sprite';
import { title, titleStars } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { RowOf } from '#game/data/table';
import type { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { showView, SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ValueOf } from '#game/net/record';
import { TimeUtils } from '#game/utils/TimeUtils';
import { ProfileTittleEname } from './ProfileTittleEname';
import { ProfileTittleProxy } from './ProfileTittleProxy';
import type { tittleInfo } from './ProfileTittleRecords';
import { isOpen, type OwnedTitle, titles } from './titles';

const FUN = GameFunNumber.PROFILE_TITLE;
type Tittle = ValueOf<typeof tittleInfo>[number];

/** The player's titles: which he has, how far they are raised, which one stands over his head. */
export class ProfileTittleModule extends ModuleBase {
  readonly proxy = new ProfileTittleProxy(this);
  readonly titles: Collected<RowOf<typeof title>, OwnedTitle> = new Collected(titles, {
    raise: (id, isMadeUp) => this.proxy.toUpTitleLev(id, isMadeUp), wear: (id) => this.proxy.toEquipTitle(id), again: (id) => this.proxy.toUnequipTitle(id),
  }, { joins: 'role', id: FUN });
  override readonly dots = new Dots(FUN, { up: () => this.titles.ready() }, ProfileTittleEname.checkBubble);
  /** The title with which its kind's page begins the next time. */
  curLinkTittleID = 11;
  /** Until then the worn title is shot down; 0 when it is not. */
  fallStarEndTime = 0;
  private fallTask = -1;
  private readonly activeView = new SingleView<Sprite & { title: number }>('profiletittle', 'ProfileTittleActiveView', (view) =>
    Logics.mainScreenLogic.addViewClean(view),
  );

  protected override registerUI(): void {
    DialogUtils.register(FUN, 'profiletittle.ProfileTittleDialog');
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.profileTittleShow, () => void DialogUtils.show(FUN));
    this.listen(ItemEvents.ITEM_CLIENT_ADDED, this.checkCanActiveRemind);
    this.listen(ModuleEvent.mzTitleQuery, () => this.proxy.toQueryMZTitleLev());
    this.listen(ModuleEvent.mzTittleToUpTitleLV, () => this.proxy.toUpMZTitleLev());
    this.listen(ModuleEvent.mzTittleToVisTitle, (index) => this.proxy.toVisTitle(index));
  }

  override loginOk(): void {
    this.titles.renew();
    this.titles.putWorn(0);
    this.proxy.toQueryTitleInfo();
    this.proxy.toQueryDownTime();
    Common.evtMgr.dispatch(ModuleEvent.updateHintInfo, FUN, this.dots.any, undefined, () => this.openReady());
  }

  /** Where the growth hint leads: to the first title that can be won or raised. */
  private openReady(): void {
    const [ready] = this.titles.ready();
    if (ready) this.open(ready);
    else DialogUtils.show(FUN);
  }

  // ---- questions

  /** The titles of a kind that players see, in their order. */
  listedOf(type: number): number[] {
    return this.titles.listed().filter((row) => row.type === type).sort((a, b) => (a.rank ?? 0) - (b.rank ?? 0)).map(({ id }) => id);
  }

  /** How many titles of a kind the player has, and how many there are, with those that stay unnamed until they are won. */
  countOf(type: number): { owned: number; of: number } {
    const all = title.rows().filter((row) => row.type === type && isOpen(row));
    return { owned: all.filter(({ id }) => this.titles.own(id)).length, of: all.length };
  }

  /** What the titles' stars are worth in accessory points. */
  get point(): number {
    return Object.entries(this.titles.owned).reduce((sum, [id, { star }]) => sum + (titleStars.row(10 * Number(id) + star)?.score ?? 0), 0);
  }

  // ---- what the server tells

  onProfileTitleInfo(all: readonly Tittle[]): void {
    for (const { tittleID, ...own } of all) {
      this.put(tittleID, own);
      if (own.equip && title.row(tittleID)) this.titles.putWorn(tittleID);
    }
    // The one over the player's head may have gone while the line was lost.
    this.dress(this.titles.worn());
    this.tell();
  }

  onProfileTitleLev({ tittleID, ...own }: Tittle): void {
    const worn = this.titles.worn();
    this.put(tittleID, own);
    this.tell();
    Common.evtMgr.dispatch(ProfileTittleEname.onUpStarBack, tittleID);
    this.activeView.close();
    if (!own.star && title.row(tittleID)) Common.dlgMgr.openByName('profiletittle', 'ProfileTittleRemindDialog', [worn, tittleID]);
  }

  onProfileTitleEquip({ tittleID, ...own }: Tittle, isOn: boolean): void {
    const before = this.titles.worn();
    // There is room for one: the one before is off, and nobody need tell.
    if (isOn && before && before !== tittleID) this.put(before, { ...this.titles.owned[before], equip: false });
    this.put(tittleID, own);
    // When it is told all the same, the new one may be on already.
    if (isOn || before === tittleID) this.show(isOn ? tittleID : 0);
  }

  /** The worn title is shot down until a packed time, and with it all that titles give; 0 ends it. */
  onQueryFallStar(endTime: number): void {
    Common.timMgr.clearTask(this.fallTask);
    this.fallTask = -1;
    this.fallStarEndTime = TimeUtils.millSecondByTimeString(endTime, 'YYYYMMDDhhmmss');
    this.fall();
    if (!this.isfall) return;
    showView('profiletittle', 'ProfileTittleFallStarView');
    this.fallTask = Common.timMgr.setInterval(this, () => { if (this.fallStarEndTime <= Common.timMgr.serverTime) this.onQueryFallStar(0); }, 1000);
  }

  get isfall(): boolean {
    return this.fallStarEndTime > 0;
  }

  /** A title that no table has is left out. */
  private put(id: number, own: OwnedTitle): void {
    if (title.row(id)) this.titles.put(id, own);
  }

  private show(id: number): void {
    this.titles.putWorn(id);
    this.dress(id);
  }

  /** One that this channel has no picture for leaves the player without any. */
  private dress(id: number): void {
    const { player } = Logics.storyLogic;
    for (const one of [0, id]) player?.title.addTitle(one);
  }

  private fall(): void {
    this.titles.lost = this.isfall;
    Logics.storyLogic.player?.letFall(FUN, this.isfall);
    // What the player has put on meanwhile was not shown.
    this.dress(this.isfall ? 0 : this.titles.worn());
  }

  private tell(): void {
    Logics.commonLogic.tittleMap = this.titles.owned;
  }

  /** An item has come that wins a title: a reminder leads there. */
  private checkCanActiveRemind({ itemTypeId }: Item, gained: number): void {
    if (!gained) return;
    // Publishers may have titles of their own for the same item.
    const won = title.rows().filter(({ id, suiticon }) => suiticon === itemTypeId && !this.titles.own(id));
    if (!won.length) return;
    this.soon(() => {
      const ready = won.find(({ id }) => this.dots.has('up', id) && !this.titles.own(id));
      if (ready && !this.activeView.shown) this.activeView.show({ title: ready.id });
    }, 300);
  }

  /** Opens the titles at one of them. */
  open(id: number): void {
    this.curLinkTittleID = id;
    DialogUtils.show(FUN, title.row(id)?.type);
  }
}

export const profileTittleModule = new ProfileTittleModule();
