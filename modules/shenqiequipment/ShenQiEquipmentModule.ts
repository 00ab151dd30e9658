import { goal, Occasion } from '#game/activity/Occasion';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { GearModule } from '#game/items/GearModule';
import { ItemEvents } from '#game/items/ItemEvents';
import { RecipeBook } from '#game/items/RecipeBook';
import { ownGear } from '#game/items/SlotStep';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { hub, type HubOpening } from '#game/module/hub';
import { ModuleEvent } from '#game/ModuleEvent';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import type { ForgeAction } from '#game/net/ItemRecords';
import { once } from '#game/net/once';
import { can, type Refusal, shortOf } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { enchantPrice, enchantRefusal } from './enchanting';
import { FORESHOW, giftOf, GIFTS, revelationGod } from './gifts';
import { luckOf, priceOf, RANKS, type Recipe, recipesOf, STARS } from './making';
import { ShenQiEquipmentEName } from './ShenQiEquipmentEName';
import { ShenQiEquipmentProxy } from './ShenQiEquipmentProxy';
import { ShenQiEquipmentStringTable as T } from './ShenQiEquipmentStringTable';

/** By how much an enchant grew. */
const gainColours: Readonly<Record<number, string | undefined>> = { 1: '#e477ff', 2: '#fc9010', 5: '#FFFF00', 10: '#ff5da5' };
/** So many ranks are listed at the most. */
const MOST_RANKS = 9;
const privileges = (): readonly number[] => Logics.commonLogic.godPrivilege;
const { format } = StringUtils;

/** Revelation gear: four gifts open it, its pieces rise by chance, and its places are enchanted. */
export class ShenQiEquipmentModule extends GearModule {
  protected override readonly icon = F.SHENQIEQUIPFORESHOW;
  readonly proxy = new ShenQiEquipmentProxy(this);
  readonly makingStars = this.book(STARS);
  readonly makingRanks = this.book(RANKS);
  /** The next try spends protection stones, where its recipe knows any. */
  useProtection = false;
  /** Of each gift, 1 for one that was taken; none before the first answer. */
  private taken: readonly number[] = [];
  /** What failures have brought for the next try, by recipe, in 1/10000. */
  private bonus: Readonly<Record<number, number>> = {};
  private readonly followed = new Followed<'bonus'>();

  // With a function of its own: the line's icon stays when the last gift is taken.
  override readonly occasions = [
    new Occasion({
      fun: F.SHENQIGIFTS,
      name: T.window,
      desc: 'Nhận đủ bốn phần quà để mở Thần Khởi.',
      figure: revelationGod,
      window: () => (this.isopen ? undefined : { startTime: 0, endTime: Infinity }),
      lines: () =>
        GIFTS.map((index) => {
          const { items, conditions } = giftOf(index);
          return goal({
            words: conditions
              .map((id, i) => (i ? Logics.commonLogic.conditionText(id, { form: 'words' }) : Logics.commonLogic.getGoalDesc(id)))
              .join(`${T.or} `),
            have: can(this.giftRefusal(index)) ? 1 : 0,
            need: 1,
            prize: items,
            isTaken: this.taken[index - 1] === 1,
            take: () => this.takeGift(index),
          });
        }),
    }),
  ];

  readonly hub = hub(F.SHENQIEQUIPFORESHOW, (lent) => [
    {
      name: T.window,
      fun: F.SHENQIGIFTS,
      lists: true,
      dot: () => !this.isopen && GIFTS.some((index) => this.taken[index - 1] !== 1 && can(this.giftRefusal(index))),
    },
    { name: T.gear, fun: F.SHENQIEQUIPMENT, page: 'shenqiequipment.ShenQiEquipmentView', dot: () => this.dots.has('wear') },
    { name: T.stars, fun: F.SHENQIUPSTAR, page: 'shenqiequipment.ShenQiEquipStarView', dot: () => this.dots.has('stars') },
    { name: T.ranks, fun: F.SHENQIUPLEV, page: 'shenqiequipment.ShenQiEquipRankView', dot: () => this.dots.has('ranks') },
    { name: T.enchant, fun: F.SHENQIFULING, page: 'shenqiequipment.ShenQiEnchantingView', dot: () => this.dots.has('enchants') },
    ...lent,
  ]);

  constructor() {
    super('isShenQiEquip', undefined, {
      stars: () => this.makingStars.isWaiting,
      ranks: () => this.makingRanks.isWaiting,
      enchants: () => this.positions.filter((position) => can(this.enchantRefusal(position))),
    });
  }

  get isopen(): boolean {
    return Logics.commonLogic.isShenQiMaskOpen;
  }

  protected override get isBarred(): boolean {
    return !this.isopen;
  }

  protected override registerUI(): void {
    for (const { fun, page, pages } of this.hub.pages) if (fun && (page ?? pages)) DialogUtils.registerFunc(fun, this, ([opened]) => this.lead(fun, opened));
    this.hub.register('shenqiequipment.ShenQiEquipmentDialog');
  }

  /** Before the line is open, the ways to its pages lead to the gifts that open it. */
  private lead(fun: number, data: unknown): void {
    if (!this.isopen) Logics.messageLogic.showSystemTips(T.closed);
    else if (!Logics.distributeLogic.isFunctionOpen(fun, 'tell')) return;
    if (this.isopen || fun !== F.SHENQIEQUIPMENT) DialogUtils.show(this.hub.fun, { page: fun, data } satisfies HubOpening);
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.actinfostring, this.onServerInfo);
    this.listen(ItemEvents.ITEM_OTHER_ITEM, (answer) => this.onForge(answer));
  }

  override loginOk(): void {
    super.loginOk();
    this.bonus = {};
    this.proxy.toQuery();
  }

  // ---- the gifts that open it

  private giftRefusal(index: number): Refusal | undefined {
    const { conditions } = giftOf(index);
    return this.taken.length > 0 && conditions.some((id) => Logics.commonLogic.isCompeletVL(id)) ? undefined : 'Chưa đạt điều kiện';
  }

  private takeGift(index: number): void {
    this.proxy.toBuy(index);
    this.proxy.toQuery();
  }

  /** What the server tells of an activity: its second field is the activity, its fifth which gifts are taken. */
  private onServerInfo(text: string): void {
    const fields = text.split('|');
    if (Number(fields[1]) !== FORESHOW || fields[4] === undefined) return;
    this.taken = fields[4].split(' ').map((flag) => Number(flag) || 0);
    const { isopen } = this;
    Logics.commonLogic.isShenQiMaskOpen = this.taken.length >= GIFTS.length && !this.taken.includes(0);
    for (const occasion of this.occasions) occasion.dataChanged();
    this.dots.dataChanged();
    this.hub.dots.dataChanged();
    if (isopen === this.isopen) return;
    Common.evtMgr.dispatch(ModuleEvent.openFunDataChange);
    if (this.isopen) Common.evtMgr.dispatch(ShenQiEquipmentEName.refreshTab);
  }

  // ---- pieces that rise by chance

  private book(kind: number): RecipeBook<Recipe> {
    return new RecipeBook<Recipe>({
      rows: () => recipesOf(kind),
      shows: ({ ranksheet }) => ranksheet >= kind && ranksheet <= Math.min(MOST_RANKS, this.maxRank + kind),
      gate: () => (this.isopen ? undefined : T.closed),
      price: (row) => priceOf(row, privileges()),
      most: 1,
      short: null,
      about: (row) => this.chanceText(row), make: (row) => this.rise(row),
    });
  }

  /** The highest rank that the player has, worn or in the store. */
  get maxRank(): number {
    const items = Logics.itemLogic.shenqiItemStorage;
    return Math.max(0, ...this.positions.flatMap((place) => [ownGear.worn(place)?.rank ?? 0, ...items.getItemArrayBypos(place).map(({ rank }) => rank)]));
  }

  private chanceText({ id, probability }: Recipe): string {
    this.followed.read('bonus');
    const luck = luckOf(this.bonus[id] ?? 0, privileges());
    return luck ? format(T.successRateMore, probability / 100, luck / 100) : format(T.successRate, probability / 100);
  }

  /** A try that shall be protected asks for its stones before all else; without them no try is protected any more. */
  hasStones({ protectionstoneitem: item = 0, protectionstonenum: num = 0 }: Recipe): boolean {
    if (!this.useProtection || !item || can(shortOf([{ item, num }]), 'tell')) return true;
    this.useProtection = false;
    Common.evtMgr.dispatch(ShenQiEquipmentEName.setcbselect);
    return false;
  }

  private rise({ id, protectionstoneitem: item }: Recipe): void {
    once(() => Game.commander.item.toGodRevelationEquipSyn(id, this.useProtection && item ? 1 : 0));
  }

  onBonus(recipe: number, bonus: number): void {
    this.bonus = { ...this.bonus, [recipe]: bonus };
    this.followed.changed('bonus');
  }

  // ---- enchants

  enchantRefusal(position: number): Refusal | undefined {
    const growth = ownGear.growth(position);
    return enchantRefusal(position, growth, ownGear.worn(position)) ?? shortOf(enchantPrice(position, growth));
  }

  enchant(position: number): void {
    // The try that fills a slot is followed by a dearer one: nobody pays for that by pressing twice.
    if (can(this.enchantRefusal(position), 'tell'))
      once(() => Game.commander.item.sendMsgEquip11Params(Act.EquipForgeAction_GodRevelationEquipEnchant, position));
  }

  private onForge({ act, data0, data1, data2, data3 }: ForgeAction): void {
    if (act === Act.EquipForgeAction_GodRevelationEquipSyn) {
      this.onBonus(data0, data2);
      Common.evtMgr.dispatch(ShenQiEquipmentEName.playSkillEff, data1);
    } else if (act === Act.EquipForgeAction_GodRevelationEquipEnchant && this.positions.includes(data0)) {
      const slot = 3 * (data1 - 1) + data2;
      const { shenqipro = {}, shenqiproisMax = {} } = ownGear.growth(data0);
      const progress = Math.floor(data3 / 10);
      const gain = progress - (shenqipro[slot] ?? 0);
      Logics.partLogic.setSlot(data0, { shenqipro: { ...shenqipro, [slot]: progress }, shenqiproisMax: { ...shenqiproisMax, [slot]: data3 % 10 } });
      Logics.itemLogic.itemEquip.get(data0)?.dataChanged();
      // One try may raise several slots: each is told, one above the other.
      if (gain > 0)
        Logics.messageLogic.showMultiLineTips(
          `<font color='${gainColours[gain] ?? gainColours[1]}'>${format(T.enchanted, gain)}</font>`,
          Game.scaleWidth / 2,
          Game.scaleHeight / 2,
        );
    }
  }
}

export const module = new ShenQiEquipmentModule();
