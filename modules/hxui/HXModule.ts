import { skinunreal } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ActivationTips } from '#game/looks/ActivationTips';
import { Collected, WORN } from '#game/looks/Collected';
import { NOT_OWNED } from '#game/looks/collection';
import type { Layer, Part } from '#game/looks/SkinLogic';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import type { HubOpening } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';
import { once } from '#game/net/once';
import { can, costs, type Refusal, shortOf } from '#game/shop/costs';
import { StatusType } from '#game/status/StatusType';
import { HXEName } from './HXEName';
import { HXProxy } from './HXProxy';
import { lookRecord } from './HXRecords';
import { HXTabString, TAB_NAMES } from './HXStringTable';
import {
  divineLooks,
  FIRST_DIVINE,
  gradeRaisers,
  type HXInfo,
  listedSuits,
  looks,
  partOf,
  suits,
  veinLevel,
  veins,
  veinsOf,
  veinStep,
  veinTop,
} from '#game/looks/divineLooks';

const MOUNT_PART = 1;
const DIVINE_MOUNT_PART = 6;

/** What each part dresses; else it is ridden. Divine weapons and mounts are parts 5 and 6. */
const dresses: Readonly<Record<number, Part | undefined>> = { 2: 'weapon', 3: 'wing', 4: 'fashion', 5: 'weapon' };

const isMount = (look: number): boolean => [MOUNT_PART, DIVINE_MOUNT_PART].includes(partOf(look));
const layerOf = (look: number): Layer => (look < FIRST_DIVINE ? 'look' : 'map');

/** Puts a look on the own role. A mount is only chosen: it mounts when the player wants to. */
function putOn(look: number, model: number): void {
  const part = dresses[partOf(look)];
  if (part) Logics.skinLogic.wear(layerOf(look), part, { model, skin: look });
  else if (look < FIRST_DIVINE) Logics.rideLogic.onRiding(look);
  else Logics.rideLogic.onDivineRiding(look);
}

/** Looks for mount, weapon, wings and clothes: which the player owns, what he wears, their veins and suits. */
export class HXModule extends ModuleBase {
  protected override readonly icon = GameFunNumber.NEWHUAXING;
  readonly proxy = new HXProxy(this);
  readonly looks = new Collected(
    looks,
    {
      raise: (look) => this.proxy.toUpStar(look),
      wear: (look) => this.proxy.toUpHuanHua(look),
      again: (look) => this.proxy.toUpHuanHua(look),
      worn: (part) => (part === MOUNT_PART ? Logics.rideLogic.unrealType : undefined),
    },
    { joins: 'role', id: GameFunNumber.NEWHUAXING },
  );
  /** The suits whose skills the player has. */
  skillArr: number[] = [];
  override readonly dots = new Dots(GameFunNumber.NEWHUAXING, {
    up: () => this.looks.ready(),
    veins: () => this.looks.listed().flatMap(({ id }) => veinsOf(id)).filter((vein) => can(this.veinRefusal(vein))),
    suits: () => listedSuits().map(({ id }) => id).filter((suit) => !this.skillArr.includes(suit) && this.countInSuit(suit, 'maxstar') === 4),
  }, HXEName.updataWaring);

  /** A second press would take off what the first one asks for. */
  private readonly suitWorn = new AwaitedAnswer();

  /** Those of the divine land are told of too. */
  private readonly activation = new ActivationTips(this.looks, {
    listed: () => [
      ...this.looks.listed(),
      ...(Logics.distributeLogic.isFunctionOpen(GameFunNumber.DIVINITYONE) ? skinunreal.rows().filter(divineLooks.listed) : []),
    ],
    press: (look) => this.open(look),
  });

  /** The looks owned, by number. */
  get waiGuanHxInfo(): Record<number, HXInfo> {
    return this.looks.owned;
  }

  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber.NEWHUAXING, 'hxui.HXDialog');
    Logics.rideLogic.addStable({ name: 'Hóa Hình', hasMount: () => Object.keys(this.looks.owned).some((look) => partOf(Number(look)) === MOUNT_PART) });
    // A page is opened by its function, with the look that is to be seen.
    for (const { funId } of TAB_NAMES) {
      DialogUtils.registerFunc(funId, this, ([data]) =>
        DialogUtils.show(GameFunNumber.NEWHUAXING, { page: funId, data } satisfies HubOpening),
      );
    }
  }

  protected override registerEvent(): void {
    this.activation.start();
    this.listen(ModuleEvent.OnRideAction, (act) => this.proxy.toRide(act));
    this.listen(ModuleEvent.toquery_hxupdainfo, () => this.proxy.toQueryHxInfo());
    this.listen(ModuleEvent.waiguanUpStar, (look) => this.proxy.toUpStar(look));
    this.listen(ModuleEvent.waiguanHuanHua, (look) => this.proxy.toUpHuanHua(look));
    this.listen(ModuleEvent.waiguanunrealinfo, (look) => this.proxy.toUpHuanHua(look));
    this.listen(ModuleEvent.hxInitPlay3D, this.initPlay3D);
  }

  override loginOk(): void {
    this.looks.renew();
    this.proxy.toQueryHxInfo();
    this.proxy.toSkillQuery();
  }

  // ---- what the server tells

  onQueryHxInfo(records: readonly HXInfo[]): void {
    this.suitWorn.came();
    for (const record of records) this.looks.put(record.type, record);
    // Only now: what was chosen later in another window these records do not know.
    for (const { type, isVision } of records) if (isVision && isMount(type)) putOn(type, 0);
    this.initPlay3D();
    this.tell();
  }

  onUpStar(record: HXInfo): void {
    this.looks.put(record.type, record);
    this.tell();
    Common.evtMgr.dispatch(HXEName.upstareffect, record.type, record.star);
    // It can be worn from this star on.
    if (partOf(record.type) <= 4 && !record.isVision && record.star === (skinunreal.row(record.type)?.unrealstar ?? 0))
      Common.dlgMgr.openByName('hxui', 'HXIsUralDialog', { look: record.type });
  }

  /** Another look is worn now, and the others of its part no longer are; 0 when one was taken off. */
  onUpHuanHua(look: number): void {
    this.proxy.toQueryHxInfo();
    const row = skinunreal.row(look);
    if (!row) return;
    putOn(look, row.rid3d);
    const part = dresses[partOf(look)];
    if (part) Logics.skinLogic.tellHidden(layerOf(look), part);
    else Logics.rideLogic.upMount();
  }

  onSkill(ids: readonly number[]): void {
    this.skillArr = [...ids];
    this.dots.dataChanged();
    Common.evtMgr.dispatch(HXEName.updataSuitUI);
  }

  onSuitActive(suit: number): void {
    this.onSkill([...this.skillArr, suit]);
    Common.evtMgr.dispatch(HXEName.showsuitskill);
  }

  onUpLingMai(look: number, vein: number, level: number): void {
    const own = this.looks.own(look) ?? lookRecord.make({ type: look });
    const before = veinStep(look, own);
    const now = { ...own, [`lingmai${vein}`]: level };
    this.looks.put(look, now);
    this.tell();
    Common.evtMgr.dispatch(HXEName.setEffLingMai);
    if (veinStep(look, now) !== before) Common.dlgMgr.openByName('hxui', 'LingMaiAwardDialog', look);
  }

  // ---- questions

  /** Why a vein (10 x look + vein) cannot be raised now. */
  veinRefusal(id: number): Refusal | undefined {
    const row = veins.row(id);
    const own = this.looks.own(Math.floor(id / 10));
    if (!row || !own) return NOT_OWNED;
    return veinLevel(own, id % 10) >= veinTop(row) ? HXTabString.veinAtTop : shortOf(costs(row));
  }

  checkTypeLingmaiUp(look: number): boolean {
    return veinsOf(look).some((vein) => this.dots.has('veins', vein));
  }

  /** Whether a red dot stands at a look. */
  waits(look: number): boolean {
    return this.dots.has('up', look) || this.checkTypeLingmaiUp(look);
  }

  /** Whether one stands at a page: at a look of its part, or with part 0 at a suit. */
  waitsOn(part: number): boolean {
    return part ? this.looks.listed().some(({ id }) => partOf(id) === part && this.waits(id)) : this.dots.has('suits');
  }

  /** How many looks of a suit are owned and have the star that their row names. */
  countInSuit(suit: number, need: 'maxstar' | 'unrealstar'): number {
    return membersOf(suit).filter((look) => (this.looks.own(look)?.star ?? -1) >= (skinunreal.row(look)?.[need] ?? 0)).length;
  }

  // ---- presses

  /** Tells whether it was asked for. */
  wear(look: number): boolean {
    const { statusLogic } = Logics;
    const { id } = Game.player;
    const isHeld = statusLogic.hasCannotMoveStatus(id) || statusLogic.isPVPAttackStatus(id);
    if (partOf(look) !== MOUNT_PART) return this.looks.wear(look);
    if (!can(isHeld ? StringTable.noRidingNow : undefined, 'tell')) return false;
    // He sits on it, and would see nothing of his press.
    if (this.looks.isWorn(look) && statusLogic.hasStatus(id, StatusType.mounted)) Logics.messageLogic.showSystemTips(WORN);
    return this.looks.wear(look);
  }

  raiseVein(id: number, tell: boolean): boolean {
    if (!can(this.veinRefusal(id), tell)) return false;
    this.proxy.toUpLingMai(Math.floor(id / 10), id % 10);
    return true;
  }

  activateSuit(suit: number): void {
    if (this.countInSuit(suit, 'maxstar') < 4) Logics.messageLogic.showSystemTips(HXTabString.suitNotAtTop);
    else once(() => this.proxy.toUpActiveSuitSkill(suit));
  }

  wearSuit(suit: number): void {
    if (this.countInSuit(suit, 'unrealstar') < 4) Logics.messageLogic.showSystemTips(HXTabString.suitNotWearable);
    // Asked for again, what is worn would be taken off; a mount is mounted.
    else if (this.suitWorn.ask()) for (const look of membersOf(suit)) if (partOf(look) === MOUNT_PART || !this.looks.isWorn(look)) this.proxy.toUpHuanHua(look);
  }

  /** Opens the page of a look. */
  open(look: number): void {
    if (look >= FIRST_DIVINE)
      return void DialogUtils.show(partOf(look) === 6 ? GameFunNumber.DIVINITYONE_STAR : GameFunNumber.DIVINITYTWO_STAR);
    const tab = TAB_NAMES.find(({ part }) => part === partOf(look));
    if (tab && this.looks.listed().some(({ id }) => id === look)) DialogUtils.show(tab.funId, look);
    else Logics.messageLogic.showSystemTips(HXTabString.notOpen);
  }

  // ----

  /** Puts the worn looks on the own role, and takes off what is no longer worn. */
  private initPlay3D(): void {
    const worn = Object.values(this.waiGuanHxInfo).filter(
      ({ type, isVision }) => isVision && !isMount(type) && (type < FIRST_DIVINE || Logics.mapLogic.isDivinityMap()) && skinunreal.row(type),
    );
    for (const layer of ['look', 'map'] as const) {
      for (const part of ['weapon', 'wing', 'fashion'] as const)
        if (!worn.some(({ type }) => layerOf(type) === layer && dresses[partOf(type)] === part)) Logics.skinLogic.wear(layer, part);
    }
    for (const { type } of worn) putOn(type, skinunreal.row(type)!.rid3d);
  }

  private tell(): void {
    Logics.commonLogic.hXAttributeInfo = this.looks.totals;
    Logics.commonLogic.hxskill = gradeRaisers(this.looks.owned);
    Logics.commonLogic.waiGuanHxInfo = this.waiGuanHxInfo;
    Common.evtMgr.dispatch(HXEName.updataUI);
  }
}

/** The looks of a suit: weapon, clothes, wings, mount. */
export function membersOf(suit: number): number[] {
  const row = suits.row(suit);
  return [row?.godarms, row?.fashion, row?.wing, row?.riding].flatMap((member) => (member ? [Math.floor(member / 100)] : []));
}

export const hxModule = new HXModule();
