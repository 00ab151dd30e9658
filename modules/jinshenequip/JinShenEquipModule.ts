import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import type { BaseAttribute } from '#game/data/BaseAttribute';
import { type Follower, workOut } from '#game/data/Followed';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { equipLines } from '#game/items/equipLines';
import { GearModule } from '#game/items/GearModule';
import { type KnownGear, ownGear } from '#game/items/gearOf';
import { GearTotal } from '#game/items/GearTotal';
import { ItemEvents } from '#game/items/ItemEvents';
import type { Grown } from '#game/items/lineGrowth';
import { NewPlaces } from '#game/items/NewPlaces';
import { pageRefusal, pagesOf } from '#game/items/places';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import { placeReminder } from '#game/mainscreen/placeReminder';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { openShared, SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { once } from '#game/net/once';
import { can, type Refusal, shortOf } from '#game/shop/costs';
import type { ItemsToBuy } from '#game/ui/buy/ItemBuyDialog';
import { bodies, bodiesFor } from './bodies';
import { goodsFor, waitsToBuy } from './bodyGoods';
import { JinShenEquipProxy } from './JinShenEquipProxy';
import { JinShenEquipStringTable as T } from './JinShenEquipStringTable';

const pages = pagesOf(equipLines.isJinShenSpecialEquip);
/** Each tenth level lets a body wear more. */
const STEP = 10;

/** What another player's body gives besides its gear. */
const grownBy = (gear: KnownGear, body: number) => (total: GearTotal): void => {
  const own = { star: gear.bodyLevel?.(body) ?? 0, eaten: gear.lines?.jinshenPellet[body] ?? 0 };
  bodiesFor(gear).adds!((type, value) => total.addValue(type, value), body + 1, own, () => undefined);
};

/** The four golden bodies: each wears gear like the player himself, and fuses it. A `body` counts from 0, the `id` that the server knows from 1. */
export class JinShenEquipModule extends GearModule {
  readonly proxy = new JinShenEquipProxy(this);
  readonly bodies: Collected<(typeof bodies)[number], Grown>;
  readonly newPlaces: NewPlaces;
  /** The body that the player has looked at last: what leads to the mall helps it. */
  seen = 0;
  /** What the gear of each body gives. */
  private readonly gearTotals: readonly BaseAttribute[];
  private readonly otherDots: readonly Dots[];
  private isKnown = false;
  /** Answers about a body that came before the first list. */
  private early: (() => void)[] = [];
  private readonly reminder = new SingleView<Sprite>('jinshenequip', 'JinShenTipsView', (view) => {
    placeReminder(view);
    Logics.mainScreenLogic.addViewClean(view);
  });

  constructor() {
    const grown: Collected<(typeof bodies)[number], Grown> = new Collected(
      bodiesFor(ownGear),
      { raise: (id) => module.proxy.toUpLev(id), bar: (id) => (grown.own(id) ? undefined : T.closed) },
      { joins: 'role', id: F.JINSHENEQUIP, part: pages.length },
    );
    const newPlaces = new NewPlaces(ClientControlActionEnum.TYPE_JINSHENLOCK, bodies.flatMap(({ fused }) => fused));
    const ofPlaces = pages.map((places, part) => new GearTotal('isJinShenSpecialEquip', places, part));
    const waits = (body: number) => ({
      bodyStar: () => bodies[body].fused.filter((position) => module.steps.bodyStar!.can(position)),
      opened: () => newPlaces.waiting().filter((position) => bodies[body].fused.includes(position)),
      level: () => grown.canRaise(body + 1),
      pellet: () => can(module.eatRefusal(body)),
      buy: () => module.waitsToBuy(body),
    });
    super(
      'isJinShenSpecialEquip',
      (gear) =>
        gear === ownGear
          ? [...ofPlaces, grown.total]
          : pages.map(
              (places, body) => new GearTotal('isJinShenSpecialEquip', places, body, { gear, terms: ['pieces', 'sets', 'steps', grownBy(gear, body)] }),
            ),
      // What lies in the pack for a body calls for nobody.
      { ...waits(0), wear: () => false, up: () => false },
    );
    this.bodies = grown;
    this.newPlaces = newPlaces;
    this.gearTotals = ofPlaces;
    this.otherDots = [1, 2, 3].map((body) => new Dots(F.JINSHENEQUIP + body, waits(body)));
    this.steps.bodyStar!.ask = (position) => this.proxy.toUpPosStar(position);
  }

  protected override registerUI(): void {
    super.registerUI();
    for (const dots of this.otherDots) dots.start();
    DialogUtils.registerFunc(F.JINSHENEQUIPBUY, this, () => this.buy(this.seen));
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.jinShen_sysclient, (text) => this.newPlaces.onText(text));
    this.askAfterUse(bodies.map(({ pill }) => pill), () => this.proxy.toQueryPellet());
  }

  override loginOk(): void {
    super.loginOk();
    this.isKnown = false;
    this.early = [];
    this.newPlaces.load();
    this.proxy.toQuery();
    this.proxy.toQueryPellet();
  }

  /** Each body has a tab of its own. */
  protected override funAt(position: number): number {
    return F.JINSHENEQUIP + pages.findIndex(({ last }) => position <= last);
  }

  /** What a body gives, with all that it wears; `all` are those of its owner. */
  totalsOfBody(body: number, all = this.totals): readonly BaseAttribute[] {
    if (all !== this.totals) return [all[body]];
    return [this.gearTotals[body], ...[this.bodies.totals[body + 1]].filter(Boolean)];
  }

  // ---- what the server tells

  onQuery(told: readonly number[], places: readonly { position: number; star: number }[]): void {
    this.isKnown = true;
    for (const { position, star } of places) Logics.partLogic.setSlot(position, { param1: star });
    told.forEach((star, i) => this.put(i + 1, { star }));
    for (const answer of this.early.splice(0)) answer();
    this.remind();
  }

  onUpLev(id: number, level: number): void {
    this.whenKnown(() => {
      this.put(bodies[id - 1] ? id : bodies.length, { star: level });
      if (level <= STEP * STEP && level % STEP === 0) Logics.itemLogic.checkPackItem();
    });
  }

  onUpPosStar(position: number, star: number): void {
    this.whenKnown(() => {
      if (!this.positions.includes(position)) return;
      Logics.partLogic.setSlot(position, { param1: star });
      Common.evtMgr.dispatch(ItemEvents.SLOT_RAISED, this.steps.bodyStar!.step, position);
      Common.evtMgr.dispatch(ModuleEvent.jinshenequipupstarchange);
    });
  }

  onPellets(eaten: readonly number[]): void {
    eaten.forEach((count, i) => this.onPellet(i + 1, count));
  }

  onPellet(id: number, eaten: number): void {
    this.whenKnown(() => {
      if (bodies[id - 1]) this.put(id, { eaten });
    });
  }

  private whenKnown(answer: () => void): void {
    if (this.isKnown) answer();
    else this.early.push(answer);
  }

  /** A body has grown; the others hear of it by what is published. */
  private put(id: number, changed: Partial<Grown>): void {
    this.bodies.put(id, { ...this.grown(id), ...changed });
    const [q, b, z, x] = bodies.map((_, i) => this.grown(i + 1));
    Logics.commonLogic.jinShenInfo = {
      qLevel: q.star, bLevel: b.star, zLevel: z.star, xLevel: x.star, qPellelt: q.eaten, bPellelt: b.eaten, zPellelt: z.eaten, xPellelt: x.eaten,
    };
  }

  private grown(id: number): Grown { return this.bodies.own(id) ?? { star: 0, eaten: 0 }; }

  // ---- pellets, goods, and the way to a body that can grow

  eatRefusal(body: number): Refusal | undefined {
    return this.bodies.form.refusal?.(body + 1, {}, ownGear) ?? shortOf([{ item: bodies[body].pill, num: 1 }]);
  }

  eat(body: number): void {
    if (can(this.eatRefusal(body), 'tell')) once(() => this.proxy.usePellet(body + 1));
  }

  /** The mall has something for a body that the player has not opened wholly yet. */
  waitsToBuy(body: number): boolean {
    return (
      !pageRefusal(equipLines.isJinShenSpecialEquip, body, ownGear) &&
      bodies[body].fused.some((position) => !this.newPlaces.isPressed(position)) &&
      waitsToBuy(body)
    );
  }

  buy(body: number): void {
    openShared('ItemBuyDialog', { goods: () => goodsFor(body), waits: () => this.waitsToBuy(body) } satisfies ItemsToBuy);
  }

  /** The first body whose gear can be fused now. */
  get ready(): number {
    return bodies.findIndex(
      ({ fused }, body) => Logics.distributeLogic.isFunctionOpen(F.JINSHENEQUIP + body) && fused.some((position) => this.steps.bodyStar!.can(position)),
    );
  }

  private remind(): void {
    if (workOut(this.reason, () => this.ready) < 0) this.reminder.close();
    else this.reminder.show();
  }

  /** Elsewhere it may be fused, or its stones spent: the reminder goes, and comes back with the next login. */
  private readonly reason: Follower = { dataChanged: () => this.soon(this.checkReason) };

  private checkReason(): void {
    if (this.reminder.shown && workOut(this.reason, () => this.ready) < 0) this.reminder.close();
  }

  /** The reminder leads to the fusion of that body, and to the first piece that is ready. */
  follow(): void {
    const { ready } = this;
    this.reminder.close();
    if (ready >= 0)
      DialogUtils.show(
        F.JINSHENEQUIP + ready,
        { slot: bodies[ready].fused.find((position) => this.steps.bodyStar!.can(position)), sub: F.JINSHENEQUIP },
      );
  }
}

export const module: JinShenEquipModule = new JinShenEquipModule();
