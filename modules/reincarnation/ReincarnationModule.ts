import { ActivitiesStringTable } from '#game/activity/ActivitiesStringTable';
import { isReady, type Offer } from '#game/activity/claim';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { floatGain } from '#game/items/floatGain';
import { GearModule } from '#game/items/GearModule';
import { ownGear } from '#game/items/gearOf';
import { GearTotal } from '#game/items/GearTotal';
import { ItemConst } from '#game/items/ItemConst';
import { ItemResource } from '#game/items/ItemResource';
import { isNextRank } from '#game/items/nextRank';
import { RecipeBook, recipesOf } from '#game/items/RecipeBook';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { askPlayer, openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { choose, once } from '#game/net/once';
import { cultivationAtHand, pillsAtHand } from '#game/player/cultivation';
import { rebirthGains, rebirths, STARS_OF_A_REBIRTH as STARS } from '#game/player/rebirths';
import { can, type Cost, shortOf } from '#game/shop/costs';
import { GiftAnswer, type Pellet, pelletsOf, RebirthAction } from './pellets';
import { ReincarnationProxy } from './ReincarnationProxy';
import { ReincarnationStringTable as T } from './ReincarnationStringTable';

/** The virtual item whose picture rises with a gain. */
const GAIN = 34;
/** So long the figure of a rebirth stands in the sky before anything else is shown. */
export const FIGURE_MS = 1600;

/** A pellet as it is sold today. */
export interface SoldPellet extends Pellet {
  bought: number;
  offer: Offer;
}

/** Rebirth gear is made rank by rank. */
export const making = new RecipeBook({ rows: () => recipesOf(216, 315), shows: isNextRank, most: 1, short: T.tooFewMaterials });

/** Rebirths: stars lit with cultivation, ten to a rebirth, and the gear that comes with them. */
export class ReincarnationModule extends GearModule {
  readonly proxy = new ReincarnationProxy(this);
  /** Which pellets are sold: as the server says. */
  level = 0;
  /** Until the player has seen the page, pellets on sale have a red dot. */
  showRedTips = true;
  /** Of each pellet today; nothing before the server has told. */
  private bought: readonly number[] | undefined;
  private readonly sold = new Followed<'pellets'>();
  /** A change of cultivation has been seen since the login: what comes now is a gain. */
  private isQuery = false;
  private _oldStar = -1;

  get star(): number {
    return Logics.commonLogic.reincarnationLevel;
  }

  override loginOk(): void {
    super.loginOk();
    this._oldStar = this.star;
    this.isQuery = false;
    this.proxy.toQuery();
  }

  protected override newDay(): void {
    Game.commander.msgAction.sendReinGiftQuery();
    this.soon(this.askToday);
  }

  /** What the day has brought is told only when asked. */
  private askToday(): void {
    Game.commander.msgAction.toQueryTodayXiuWei();
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.reingift, this.onGift);
    this.listen(ModuleEvent.onReincarnationLevUp, this._starChange);
  }

  // ---- stars

  onQuery(xiuwei: number, star: number): void {
    const { commonLogic } = Logics;
    if (star !== commonLogic.reincarnationLevel) commonLogic.reincarnationLevel = star;
    const gain = xiuwei - commonLogic.realmXiuWie;
    if (!gain) return;
    if (this.isQuery && gain > 0) floatGain(GAIN, gain);
    this.isQuery = true;
    commonLogic.realmXiuWie = xiuwei;
    if (gain > 0) this.soon(this.askToday);
  }

  /** The star that was asked for is lit. With the last one of a figure the player is reborn. */
  onUpRein(star: number): void {
    // What was spent, and what the player is now, comes with the state alone.
    this.proxy.toQuery();
    if (star % STARS === 0) Common.timMgr.setTimeout(this, () => Common.dlgMgr.openByName('reincarnation', 'ReincarnationTipsDialog', star / STARS), FIGURE_MS);
  }

  private _starChange(): void {
    const { commonLogic } = Logics;
    const { star, _oldStar } = this;
    if (star === _oldStar) return;
    if (commonLogic.usePelletItemTypeId === ItemConst.ZHUANSHENGUPPELLET)
      openShared('CommonPelletUpDialog', { funID: F.REINCARNATION, type: 0, star, oldStar: star - 1 });
    commonLogic.usePelletItemTypeId = 0;
    this._oldStar = star;
    if (Math.floor(star / STARS) !== Math.floor(_oldStar / STARS)) Game.commander.msgAction.sendReinGiftQuery();
  }

  /** What the next star takes; nothing after the last one. */
  get price(): readonly Cost[] | undefined {
    const next = rebirths.row(this.star + 1);
    return (
      next &&
      [
        { item: ItemResource.XIUWEI, num: next.xw ?? 0 },
        { item: ItemResource.SPECIAL_EMONEY2, num: next.diamondnum ?? 0 },
      ].filter(({ num }) => num > 0)
    );
  }

  checkUpStar(showTip = false): boolean {
    const isEnough = this.price?.every((cost) => (cost.item === ItemResource.XIUWEI ? cultivationAtHand() >= cost.num : !shortOf([cost])));
    return can(isEnough ? undefined : T.notReached, showTip);
  }

  toUpLev(): void {
    if (!this.checkUpStar(true)) return;
    // The second star's price was not seen.
    once(() => {
      this.takePills();
      this.proxy.toUpLev();
    }, { action: RebirthAction.light });
  }

  /** As many as the next star still wants. */
  private takePills(): void {
    let missing = (rebirths.row(this.star + 1)?.xw ?? 0) - Logics.commonLogic.realmXiuWie;
    for (const { item, count, worth } of pillsAtHand()) {
      if (missing <= 0) return;
      const taken = Math.min(count, Math.ceil(missing / worth));
      Logics.itemLogic.batchUseItemAllCount(item, taken);
      missing -= taken * worth;
    }
  }

  // ---- pellets

  private onGift({ param1, param2, param3, param4, param5 }: ActionAnswer): void {
    if (param1 === GiftAnswer.today) Logics.commonLogic.todayXiuwei = param2;
    if (param1 !== GiftAnswer.pellets) return;
    this.level = param2;
    this.bought = [param3, param4, param5];
    const items = pelletsOf(param2).map(({ item }) => item);
    if (items.length) Logics.commonLogic.reincarnationShowItem = items;
    this.sold.changed('pellets');
  }

  get pellets(): SoldPellet[] {
    this.sold.read('pellets');
    const { bought: counts, level } = this;
    if (!counts) return [];
    return pelletsOf(level).map((pellet, place) => {
      const { card, item, limit, price } = pellet;
      const bought = counts[place];
      const buy = (): void => {
        this.proxy.buy(place + 1);
        // How often it was bought today is told only when asked.
        Game.commander.msgAction.sendReinGiftQuery();
      };
      return {
        ...pellet, bought,
        offer: {
          cells: 1, price, refusal: bought < (limit ?? Infinity) ? undefined : T.noBuysLeft, ask: `rebirth pellet ${item}`,
          gate:
            card === undefined
              ? undefined
              : {
                  isMet: Logics.vipCardLogic.hasCard(card),
                  name: ActivitiesStringTable.GATES.cards[card],
                  open: () => void DialogUtils.show(F.VIP_CARD),
                },
          send: price ? buy : () => askPlayer(T.priceUnknown, (yes) => void (yes && choose(buy, [item]))),
        },
      };
    });
  }

  checkIsBuy(): boolean {
    return this.showRedTips && this.pellets.some(({ offer, price }) => price && isReady(offer));
  }

  /** The player has seen what is on sale. */
  pageSeen(): void {
    this.showRedTips = false;
    this.dots.dataChanged();
  }
}

/** Other players' stars are not told: of them it counts what they wear. */
function stars(total: GearTotal): void {
  if (total.gear === ownGear) for (const [type, value] of rebirthGains(reincarnationModule.star)) total.addValue(type, value);
}

export const reincarnationModule: ReincarnationModule = new ReincarnationModule(
  'isReincarnationEquip',
  (gear) => [new GearTotal('isReincarnationEquip', undefined, 0, { gear, terms: [stars, 'pieces', 'sets'] })],
  {
    star: () => reincarnationModule.checkUpStar(),
    making: () => making.isWaiting,
    pellets: () => reincarnationModule.checkIsBuy(),
  },
);
