import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { GearTotal } from '#game/items/GearTotal';
import { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { betterFor } from '#game/items/offerBetterGear';
import { ownGear } from '#game/items/SlotStep';
import { Logics } from '#game/Logics';
import { ActivationTips } from '#game/looks/ActivationTips';
import { Collected } from '#game/looks/Collected';
import { CompanionPellets } from '#game/looks/companionPellets';
import type { LineSkill, LineThing, LookLine } from '#game/looks/LookLine';
import type { NewFigure } from '#game/looks/ui/NewFigureDialog';
import { DialogUtils } from '#game/module/DialogUtils';
import { hub, type HubOpening } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import type { ValueOf } from '#game/net/record';
import { can, heldAmount, heldColor, type Refusal, shortOf } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import type { StatusChangedInfo } from '#game/WorldEvent';
import {
  type Beast,
  type BeastRow,
  beastsWith,
  groupOf,
  hasPrize,
  lessonOf,
  levelNeeded,
  levelOf,
  MAGICEFFECT,
  pelletCap,
  pelletRefusal,
  rareBeasts,
  skillsOf,
  sumOfSkills,
} from '#game/looks/rareBeasts';
import { KerunEName } from './KerunEName';
import { KerunProxy } from './KerunProxy';
import type { beastsRecord, triedRecord } from '#game/net/KerunRecords';
import { TEXTS } from '#game/looks/KerunStringTable';
import { aboutBeast, keepTheirBeasts } from '#game/looks/theirBeasts';

const { KERUN } = GameFunNumber;
/** Whoever carries it walks alone. */
const WITHOUT_BEAST = 236;
const PELLET = ItemConst.KERUNPELLET;
const fresh = (): Beast => ({ star: 0, process: 0, skills: 0, isPrized: false });

/** Rare beasts: woken by shards, raised by tries and breaks, taught, fed; one of them walks beside the player. */
export class KerunModule extends ModuleBase {
  protected override readonly icon = KERUN;
  readonly proxy = new KerunProxy(this);
  readonly beasts: Collected<BeastRow, Beast> = new Collected(
    beastsWith({ pellets: () => Logics.commonLogic.kerunPelletNum, access: (group) => this.groupCheckCanClick(group) }),
    {
      raise: (id) => {
        if (!this.beasts.own(id)) this.proxy.toActive(id);
        else if (this.beasts.isDue(id)) this.proxy.toBreak(id);
        else this.proxy.toUpStar(id);
      },
      wear: (id) => this.proxy.toUnreal(id),
    },
    { joins: 'role', id: KERUN },
  );
  readonly gear = new GearTotal('isKerunEquip', undefined, 1);
  readonly pellets = new CompanionPellets(() => Logics.commonLogic.kerunPelletNum, { joins: 'role', id: KERUN, part: 2 });

  /** What its page shows of a beast. */
  readonly line: LookLine = {
    name: 'Dị Thú', collected: this.beasts,
    figureOf: (id) => ({ code: 12, id }),
    aboutOf: (id) => aboutBeast(id, this.beasts.own(id)),
    skillsOf: (id) => this.skillsOf(id),
    gear: () => this.pelletsToEat(),
    waits: (id) => this.waits(id),
  };
  readonly hub = hub(KERUN, [{ fun: KERUN, name: 'Dị Thú', page: 'kerun.KerunView', dot: () => this.hasAnything(), hint: () => this.canGrow() }]);

  private isTold = false;
  private readonly activation = new ActivationTips(this.beasts, { press: (id) => this.beasts.raise(id), isQuiet: () => !this.isTold });
  private selected = 0;

  protected override registerUI(): void {
    this.hub.register('kerun.KerunDialog');
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.otherPlayerInfoKerun, keepTheirBeasts);
    this.askAfterUse([PELLET], () => this.proxy.toQueryInfo());
    this.activation.start();
  }

  override loginOk(): void {
    this.isTold = false;
    this.beasts.renew();
    this.proxy.toQueryInfo();
  }

  override onStatusChanged({ roleID, changedIDs }: StatusChangedInfo): void {
    if (!changedIDs.includes(WITHOUT_BEAST)) return;
    const role = roleID === Game.player.id ? Logics.storyLogic.player : Logics.storyLogic.getActorById(roleID);
    if (role && 'godanmVisible' in role) role.godanmVisible = !Logics.statusLogic.hasStatus(roleID, WITHOUT_BEAST);
  }

  /** The beast in view, 0 for none. */
  get selectItemId(): number {
    return this.selected;
  }

  set selectItemId(id: number) {
    if (id === this.selected) return;
    this.selected = id;
    Common.evtMgr.dispatch(KerunEName.selectChangeId, id);
  }

  // ---- what the server tells; of a beast that no table has nothing is kept

  onQueryInfo({ pellets, beasts }: ValueOf<typeof beastsRecord>): void {
    let companion = 0;
    for (const { id, star, progress, skilllev, isIllusion, maxLevPrizeFlag } of beasts) {
      if (!rareBeasts.row(id)) continue;
      this.beasts.put(id, { star, process: progress, skills: skilllev, isPrized: maxLevPrizeFlag });
      if (isIllusion) companion = id;
    }
    this.isTold = true;
    this.onEatPellet(pellets);
    this.publish();
    // An answer need not bring all beasts.
    if (companion) this.accompany(companion);
  }

  onActive(id: number): void {
    const row = rareBeasts.row(id);
    if (!row) return;
    this.put(id, fresh());
    const companion = this.beasts.worn();
    // The first one goes along, and each that is rarer.
    if (!companion || (row.color ?? 0) > (rareBeasts.row(companion)?.color ?? 0)) this.proxy.toUnreal(id);
    DialogUtils.show(KERUN, { page: KERUN, data: id } satisfies HubOpening);
    openShared('NewFigureDialog', {
      title: TEXTS.awake,
      name: Logics.itemLogic.colorString(row.name ?? '', row.color ?? 0),
      figure: this.line.figureOf!(id),
      seconds: 10,
    } satisfies NewFigure);
  }

  onUpStar({ id, star, progress, grade }: ValueOf<typeof triedRecord>): void {
    this.put(id, { star, process: progress });
    Common.evtMgr.dispatch(KerunEName.showMonseTips, grade);
  }

  onBreak(id: number, star: number): void {
    this.put(id, { star, process: 0 });
  }

  onUpSkill(id: number, skills: number): void {
    this.put(id, { skills });
    Common.evtMgr.dispatch(KerunEName.learned, id, skills);
  }

  onEatPellet(pellets: number): void {
    Logics.commonLogic.kerunPelletNum = pellets;
  }

  onUnreal(id: number): void {
    this.accompany(id);
  }

  onAwardMaxLevPrize(id: number): void {
    this.put(id, { isPrized: true });
  }

  private put(id: number, changed: Partial<Beast>): void {
    if (!rareBeasts.row(id)) return;
    this.beasts.put(id, { ...(this.beasts.own(id) ?? fresh()), ...changed });
    this.publish();
  }

  /** A beast goes along with the player; 0: none does. */
  private accompany(id: number): void {
    this.beasts.putWorn(id);
    Common.evtMgr.dispatch(ModuleEvent.player_god_anm_change, id);
  }

  private publish(): void {
    const { beasts } = this;
    Logics.commonLogic.kerunInfo = Object.fromEntries(rareBeasts.rows().map(({ id, debris = 0, debrisnum = 0 }) => {
      const own = beasts.owned[id];
      return [id, { id, isActive: own !== undefined, skilllev: own?.skills ?? 0, oConfig: { debris, debrisnum } }];
    }));
    Logics.commonLogic.kerunPower = sumOfSkills(MAGICEFFECT.POWER, (id) => beasts.owned[id]);
  }

  // ---- questions

  groupCheckCanClick(group: number): number {
    return Logics.commonLogic.kerunGroupCheckCanClick(group);
  }

  skillRefusal(id: number): Refusal | undefined {
    const lesson = lessonOf(id, this.beasts.own(id), this.groupCheckCanClick(groupOf(id)));
    return typeof lesson === 'string' ? lesson : shortOf(lesson);
  }

  eatRefusal(): Refusal | undefined {
    return pelletRefusal(Logics.commonLogic.kerunPelletNum, ownGear) ?? (heldAmount(PELLET) ? undefined : TEXTS.noPellet);
  }

  /** Whether a red dot stands at a beast. */
  waits(id: number): boolean {
    return this.beasts.canRaise(id) || can(this.skillRefusal(id)) || hasPrize(id, this.beasts.own(id));
  }

  private canGrow(): boolean {
    return this.beasts.listed().some(({ id }) => this.waits(id)) || can(this.eatRefusal());
  }

  private hasAnything(): boolean {
    return this.canGrow() || this.gear.positions.some((place) => betterFor(place)) || Logics.dotLogic.waits(GameFunNumber.KERUNBUYOUT);
  }

  // ---- presses

  /** One try at a beast's next star; a break is no try. Only with `tell` the player learns why not. */
  tryStar(id: number, tell: boolean): boolean {
    if (!this.beasts.own(id) || this.beasts.isDue(id) || !can(this.beasts.raiseRefusal(id), tell)) return false;
    this.proxy.toUpStar(id);
    return true;
  }

  toUnreal(id: number): void {
    if (can(this.beasts.isWorn(id) ? TEXTS.isCompanion : this.beasts.own(id) ? undefined : TEXTS.notActive, 'tell')) this.proxy.toUnreal(id);
  }

  toAwardMaxLevPrize(id: number): void {
    if (hasPrize(id, this.beasts.own(id))) once(() => this.proxy.toAwardMaxLevPrize(id));
  }

  private skillsOf(id: number): LineSkill[] {
    const own = this.beasts.own(id);
    return skillsOf(id).map((row, place) => {
      const { skill, needlev, needitem1, neednum1 } = row;
      const isActive = place < (own?.skills ?? 0);
      const isNext = own !== undefined && place === own.skills;
      return {
        id: skill, isActive, waits: isNext && can(this.skillRefusal(id)), note: isActive ? '' : StringUtils.format(TEXTS.level, needlev),
        needDesc: isActive ? '' : [`${needitem1}*${neednum1}`, `<font color='${heldColor(levelOf(own?.star ?? 0), needlev)}'>${levelNeeded(row)}</font>`],
        // Whichever is pressed, the next one is learned.
        ...(!isActive && { learn: () => { if (can(this.skillRefusal(id), 'tell')) once(() => this.proxy.toActiveSkill(id)); } }),
      };
    });
  }

  private pelletsToEat(): LineThing[] {
    return [{
      // Its tip tells here how many were eaten.
      item: assign(Item.fromTypeId(PELLET), { param1: KERUN }), note: `${Logics.commonLogic.kerunPelletNum}/${pelletCap(ownGear)}`,
      waits: can(this.eatRefusal()), press: () => { if (can(this.eatRefusal(), 'tell')) once(() => this.proxy.toEatPellet()); },
    }];
  }
}

export const kerunModule = new KerunModule();
