import type { Button } from '#engine/Button';
import type { FontClip } from '#engine/FontClip';
import type { Sprite } from '#engine/Sprite';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Effect } from '#game/actors/Effect';
import type { BaseAttribute } from '#game/data/BaseAttribute';
import type { Gain } from '#game/data/gains';
import { FightPowerConst } from '#game/data/FightPowerConst';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { skills } from '#game/data/skills';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { type EquipLine, equipLines, type GearSet } from '#game/items/equipLines';
import type { GearModule, GearOpening } from '#game/items/GearModule';
import { gearOf, type KnownGear, ownGear } from '#game/items/gearOf';
import type { ShownSkill } from '#game/items/gearSkills';
import { type Gear, type GrowthStepName, placesOf, setsWorn } from '#game/items/growthSteps';
import type { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import type { PackAction } from '#game/items/packActions';
import { pagesOf, placesOn } from '#game/items/places';
import { byRow } from '#game/items/skillCounts';
import { setGains, suits } from '#game/items/suits';
import { SkillUtils } from '#game/fight/SkillUtils';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { type Figure, ownRole, Showcase } from '#game/looks/Showcase';
import { percent } from '#game/looks/growing';
import { showSkill } from '#game/looks/ui/showSkill';
import type { HubPage } from '#game/module/hub';
import { PageHost } from '#game/module/PageHost';
import { ModuleEvent } from '#game/ModuleEvent';
import { ProfileConst } from '#game/player/ProfileConst';
import { can, heldColor, heldFor, type Refusal } from '#game/shop/costs';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import { PageTabRender } from '#game/ui/HubTabRender';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import type { ItemList } from '#game/ui/ItemList';
import { roleFigure } from '#game/ui/rank/RankView';
import type { SkillIconRender } from '#game/ui/SkillIconRender';
import type { ViewBase } from '#game/ui/ViewBase';
import { MessageUtils } from '#game/utils/MessageUtils';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { openPageTabs, type PageTabs } from './pageTabs';
import { type PlaceOpening, WornCells } from './WornCells';

/** What the layout piece `GearPage` has, beside its cells and buttons. */
type Page = ViewBase & { __fontFight: FontClip } & Record<'__labAtk' | '__labDef' | '__labLife' | '__txtMore', HTMLDivCustom>;

/** A page that takes the place of the line's own, and leads back to it (`goBack`). */
export interface SubPage extends Sprite {
  /** `places`: those of the page that the player has come from; `chosen`: the one that he had chosen there. */
  data?: { slot?: unknown; from?: PageClass; places?: readonly number[]; chosen?: number };
}
type PageClass = new (scene?: UIScene3D) => SubPage;

export function goBack(page: SubPage): void {
  const { chosen, from, places } = page.data ?? {};
  if (from) PageHost.replace(page, from, places && { slot: chosen || places[0] });
}

/** Where a button of the page leads. */
export interface Way {
  /** That of another feature as "feature.Screen": its button is there while `sub` is open, and has its dot. So is one that opens `sub` by a `press`. */
  page?: PageClass | string;
  /** The step that the page is about: its dot, and a worn piece leads there too. */
  step?: GrowthStepName;
  /** What the page begins with, unless a place was pressed. */
  slot?: number;
  /** The function that opens it. */
  sub?: number;
  press?(places: readonly number[]): void;
  waits?(places: readonly number[]): boolean;
  /** Why it cannot be opened yet, from the places in view. */
  refusal?(places: readonly number[]): Refusal | undefined;
  /** That holds for its button alone: its function opens it all the same. */
  opensAtOnce?: boolean;
  /** Whether its button is there yet, from the places in view. */
  when?(places: readonly number[]): boolean;
}

/** Shows the piece of a place in a window's scene, one at a time. */
export interface PieceFigure {
  show(position: number, gear: KnownGear): void;
  clear(): void;
}
/** `middle`: of the places round it, in the page's pixels. */
export type PieceFigureClass = new (scene: UIScene3D, middle: number) => PieceFigure;

interface Looks<Buttons extends string> {
  ways: Readonly<Record<Buttons, Way>>;
  /** What stands in the player's place: the piece of the chosen one. Its layout has `select`. */
  figure?: PieceFigureClass;
  /** A monster's figure that stands there, whoever's gear it is; `page`: another one, or nobody, for each page of places (`stand`). */
  stands?: Figure | 'page';
  /** Where it has its feet. */
  feet?: number;
  /** What it gives in percent of the player's own counts among its values. */
  isShared?: boolean;
  /** How its pages of places are offered. */
  tabs?: PageTabs;
  /** The effect that plays round the player's figure. */
  backdrop?: string;
  /** A press on a worn piece puts a better one on at once. */
  isQuick?: boolean;
  /** What else can be done with the piece in a place. */
  actions?(position: number): readonly PackAction[];
  /** What its empty places take before a piece. */
  opening?(position: number): PlaceOpening | undefined;
  /** What waits in a place besides its steps. */
  waits?(position: number): boolean;
  /** What stands first among the further attributes. */
  notes?(places: readonly number[]): readonly string[];
  /** What the places in view give, where the page tells that instead of `all` that the line does. */
  totals?(places: readonly number[], all: readonly BaseAttribute[]): readonly BaseAttribute[];
  /** Lets the player choose among what fits a place. */
  choose?(page: Sprite, position: number): void;
  /** A line about a page of places, above the further attributes. */
  about?(page: number): string | undefined;
}

interface Private<Layout> {
  /** What only the owner has on the page, by its members: stores, pills, what things cost. */
  own?: readonly (keyof Layout & string)[];
}

/** The middle of a player's figure, and where a monster has its feet. */
const FIGURE = { x: 302, y: 316, floor: 470, size: 1.1 };
/** The middle of the first tab, and the way to the next. */
const TABS = { x: 80, pitch: 118 };
const ON = '#6bff1b';
const OFF = '#838375';
const basics: readonly number[] = [P.PROPERTY_ATK, P.PROPERTY_PHYDEF, P.PROPERTY_LIFE];
/** Attributes that have no place of their own on the pages of gear. */
export const isFurther = (type: number): boolean => !basics.includes(type);

/** The cells of a page that are numbered from 1. */
export function numbered<T>(page: object, name: string): T[] {
  const members = page as Record<string, T | undefined>;
  const found: T[] = [];
  for (let n = 1; members[`${name}${n}`]; n++) found.push(members[`${name}${n}`]!);
  return found;
}

/**
 * The page of a line of gear: what is worn in its places and what all of it gives. A line's page is its layout (the piece `GearPage`), its module
 * and where its buttons lead:
 *
 *     export class ThunderEquipView extends gearPage(ThunderEquipViewUI, module, { ways: { __btnUp: { page: ThunderEquipUpLevView, step: 'up' } } }) {}
 */
export function gearPage<Layout extends Page & Record<Buttons, Button>, Buttons extends string>(Layout: abstract new () => Layout, module: GearModule, { ways, backdrop, figure: Piece, stands, feet = FIGURE.floor, tabs: offered, notes, about, opening, isQuick, actions, isShared, totals: inView, choose, waits, own = [] }: Looks<Buttons> & Private<Layout>) {
  const line: EquipLine = equipLines[module.name];
  const pages = pagesOf(line);
  const allWays = Object.entries(ways) as [Buttons, Way][];
  const isLent = ({ page, press, sub }: Way): boolean => typeof page === 'string' || (press !== undefined && sub !== undefined);
  const waitsIn = (way: Way, places: readonly number[]): boolean => way.waits?.(places) ?? (isLent(way) ? Logics.dotLogic.waits(way.sub!) : way.step !== undefined && module.steps[way.step]!.waiting().some((position) => pages.length < 2 || places.includes(position)));

  /** How many pages were open when the player last looked, and the last one that has opened since. */
  let [known, fresh]: [number | undefined, number] = [undefined, -1];
  const countPages = (open: number): void => {
    if (known !== undefined && open > known) fresh = open - 1;
    known = open;
  };

  abstract class GearPage extends (Layout as abstract new () => Page) {
    data?: GearOpening;
    /** Whose gear it shows. */
    protected gear = ownGear;
    /** Another player; nobody on one's own page. */
    protected owner: number | undefined;
    private totals = module.totals;
    private readonly tabs = pages.length > 1 ? (this as { __pages?: ItemList<HubPage> }).__pages?.of(PageTabRender, true) : undefined;
    /** The page of places in view, counted from 0. */
    protected page = 0;
    protected readonly slots: WornCells = new WornCells(this, {
      positions: placesOn(line, 0),
      gear: () => this.gear,
      cells: numbered<ItemIconRender>(this, '__item'),
      select: (this as { __selectBox?: Sprite }).__selectBox,
      chosen: () => {
        this.keepDrawn(this.showPiece);
        this.keepDrawn(this.showSkills);
      },
      waits: (position) => module.canGrow(position) || waits?.(position) === true,
      opening,
      isQuick,
      choose: choose && ((position) => choose(this, position)),
      actions: (position) => [...allWays.flatMap(([button, way]) => {
        const step = way.page && way.step ? module.steps[way.step] : undefined;
        return step?.positions.includes(position) ? [{ name: this.member<Button>(button).label, dot: step.can(position), run: () => this.follow(way, position) }] : [];
      }), ...(actions?.(position) ?? [])],
    });

    private standing: PieceFigure | undefined;
    private playing: { name: string; effect: Effect } | undefined;

    constructor(protected readonly scene?: UIScene3D) {
      super();
      this.__fontFight.align = 'center';
    }

    protected override onEnable(): void {
      super.onEnable();
      const { sub, slot, fresh, owner } = this.openingOf(this.data);
      this.data = undefined;
      this.gear = owner === undefined ? ownGear : gearOf(owner);
      if (this.gear !== ownGear) {
        this.owner = owner;
        for (const part of own) this.member<Sprite>(part).removeSelf();
      }
      this.totals = module.totalsOf(this.gear);
      this.showFigure(owner);
      const asked = fresh ?? Number(slot);
      this.whileShown(this.slots.open(asked));
      this.openPages(asked);
      this.keepDrawn(this.mark);
      this.keepDrawn(this.markWays);
      this.keepDrawn(this.showSkills);
      for (const [button, way] of allWays) this.onClick(this.member<Button>(button), () => this.follow(way));
      for (const total of this.totals) this.hear(total, 'AttribDirty', () => this.callLater(this.fill));
      if (this.gear === ownGear) this.listen(ItemEvents.ITEM_EQUIP, ({ position }: Item) => this.slots.flyIn(position));
      else this.askFor(owner!);
      this.listen(ItemEvents.GEAR_SKILL_LEARNED, this.lightUp);
      this.fill();
      if (fresh) this.slots.flyIn(fresh);
      const way = allWays.find(([, { sub: own }]) => sub !== undefined && own === sub)?.[1];
      if (way) this.callLater(() => this.follow(way, slot, way.opensAtOnce));
    }

    /** Links and tables name a number: that of a tab, counted from 0, or where there is one page a place, counted from 1. */
    private openingOf(data: unknown): GearOpening {
      if (typeof data === 'object') return data ?? {};
      return { slot: pages.length > 1 ? this.tabs && pages[Number(data)]?.first : module.positions[Number(data) - 1] };
    }

    private member<T>(name: string): T {
      return (this as unknown as Record<string, T>)[name];
    }

    /** It fills as the answers come. */
    private askFor(owner: number): void {
      const { profileLogic } = Logics;
      profileLogic.requestOtherPlayerInfo(owner);
      for (const { first, last } of [line, ...pages.flatMap((_, page) => line.pages?.beside?.(page) ?? [])]) {
        profileLogic.requestOtherEquip(owner, first, false, last);
        profileLogic.requestOtherEquipPart(owner, first, false, last);
      }
      profileLogic.requestOtherLines(owner);
    }

    // ---- pages of places

    private openPages(asked: number): void {
      const { tabs } = this;
      if (!tabs) {
        // Its pages stand in the window itself.
        const page = pages.findIndex((_, i) => placesOn(line, i).includes(asked));
        if (page > 0) this.turnTo(page);
        return;
      }
      const drawTabs = openPageTabs(tabs, line, {
        gear: this.gear, asked, offered, waits: (position) => this.slots.waits(position), turn: (page) => this.turnTo(page),
        drawn: (open, chosen, placeOf) => {
          if (this.gear === ownGear) countPages(open);
          if (fresh === chosen) fresh = -1;
          this.pointAtNew(fresh < 0 ? -1 : placeOf(fresh));
        },
      });
      this.keepDrawn(drawTabs);
    }

    /** An arrow stands over the tab of a page that has just opened, until the player looks there. */
    private pointAtNew(place: number): void {
      const arrow = this.member<Sprite | undefined>('__newPage');
      if (!arrow) return;
      arrow.visible = place >= 0;
      arrow.x = TABS.x + TABS.pitch * place;
    }

    private turnTo(page: number): void {
      this.page = page;
      this.slots.turnTo(placesOn(line, page), () => this.keepDrawn(this.mark));
      this.keepDrawn(this.markWays);
      this.callLater(this.fill);
      this.turned();
    }

    /** Puts a figure there, or takes it away. */
    protected stand: (figure?: Figure) => void = () => {};

    /** What else changes with the page of places. */
    protected turned(): void {}

    /** Another player's piece is told of later than the page opens, and one's own can come and go. */
    private showPiece(): void {
      this.standing?.show(this.slots.position, this.gear);
    }

    private showFigure(owner?: number): void {
      const { scene } = this;
      if (!scene) return;
      if (Piece) {
        const standing = (this.standing = new Piece(scene, FIGURE.x));
        this.whileShown(() => standing.clear());
        return;
      }
      const figure = new Showcase(scene, FIGURE.x, stands ? feet : FIGURE.y, FIGURE.size);
      if (stands === 'page') {
        let shown: Figure['id'] | undefined;
        this.stand = (who) => {
          if (who?.id === shown) return;
          shown = who?.id;
          if (who) figure.show(who);
          else figure.clear();
        };
        this.whileShown(() => figure.clear());
        return;
      }
      const show = (): void => {
        const info = Logics.profileLogic.otherPlayerBaseInfo[owner ?? 0];
        if (stands || owner === undefined) figure.show(stands ?? ownRole);
        else if (info) figure.show(roleFigure(info));
      };
      show();
      if (owner !== undefined) this.listen(ModuleEvent.otherPlayerInfo, ({ playerId }) => { if (playerId === owner) show(); });
      this.whileShown(() => figure.clear());
      this.whileShown(() => this.playRound());
      this.playRound(backdrop);
    }

    /** Plays an effect round the figure in place of the one before; without a name none. */
    protected playRound(name = ''): void {
      const { playing, scene } = this;
      if (playing?.name === name || !scene) return;
      playing?.effect.destroy();
      this.playing = undefined;
      if (!name) return;
      const effect = new Effect();
      effect.reload(name);
      const at = scene.unprojectXZFromScreen(FIGURE.x, FIGURE.y);
      effect.position = { x: at.x, y: at.y, z: 0 };
      scene.addChild3D(effect.mesh);
      this.playing = { name, effect };
    }

    private mark(): void {
      this.slots.refresh();
    }

    /** What a page leads to shows its places alone. */
    private markWays(): void {
      for (const [button, way] of allWays) {
        const isThere = (this.member<Sprite>(button).visible = this.gear === ownGear && (way.when?.(this.slots.positions) ?? true) && (!isLent(way) || (functionTable.row(way.sub!) !== undefined && Logics.distributeLogic.isFunctionOpen(way.sub!))));
        this.member<Sprite>(`${button}Dot`).visible = isThere && waitsIn(way, this.slots.positions);
      }
    }

    private follow(way: Way, slot: unknown = way.slot, isOpen = false): void {
      if (!this.isPopup || (!isOpen && !can(way.refusal?.(this.slots.positions), true))) return;
      way.press?.(this.slots.positions);
      if (way.page) PageHost.replace(this, way.page, { slot, from: this.constructor as PageClass, places: this.slots.positions, chosen: this.slots.position } satisfies SubPage['data']);
    }

    // ---- what it gives

    /** The skills in view, one for each cell. */
    protected get skillsInView(): readonly ShownSkill[] {
      return module.skills?.in(this.gear) ?? [];
    }

    protected showSkills(): void {
      const all = this.skillsInView;
      numbered<SkillIconRender>(this, '__skill').forEach((cell, i) => {
        if (all[i]) showGearSkill(cell, module, all[i], this.gear);
        else cell.visible = false;
      });
    }

    private lightUp(type: number): void {
      const cell = numbered<SkillIconRender | undefined>(this, '__skill')[this.skillsInView.findIndex(({ skill }) => skill.type === type)];
      cell?.lightUp(this.scene);
    }

    private fill(): void {
      const totals = inView?.(this.slots.positions, this.totals) ?? this.totals;
      const sum = (value: (total: BaseAttribute) => number): number => Math.round(totals.reduce((all, total) => all + value(total), 0));
      const shares = isShared && this.gear === ownGear ? ofHisOwn((type) => sum((total) => total.getAttribute(type))) : { power: 0, atk: 0, def: 0, life: 0 };
      this.__fontFight.value = sum(({ fightPower }) => fightPower) + shares.power;
      this.__labAtk.text = digits(sum(({ atk }) => atk) + shares.atk);
      this.__labDef.text = digits(sum(({ def }) => def) + shares.def);
      this.__labLife.text = digits(sum(({ life }) => life) + shares.life);
      const others = new Map<number, number>();
      for (const total of totals) total.forEach(null, (type, value) => others.set(type, (others.get(type) ?? 0) + value));
      const own = this.gear === ownGear ? notes?.(this.slots.positions) : undefined;
      const sets = line.sets?.filter(({ first }) => this.slots.positions.includes(first)) ?? [];
      const told = about?.(this.page);
      this.__txtMore.innerHTML = [...(told ? [told] : []), ...(own ?? gainTexts([...others].filter(([type]) => isFurther(type)))), ...sets.flatMap((set) => setText(set, this.gear))].join('<br/>');
    }
  }
  return GearPage as unknown as abstract new (scene?: UIScene3D) => Layout & GearPage;
}

/** What percentages bring the player, of his own attack, defence and life. */
function ofHisOwn(percent: (type: number) => number): Record<'power' | 'atk' | 'def' | 'life', number> {
  const { atk, def, life } = Game.player;
  const part = (own: number, type: number): number => Math.floor((own * percent(type)) / 10_000);
  const gained = { atk: part(atk, P.PROPERTY_ATK_PER), def: part(def, P.PROPERTY_PHYDEF_PER), life: part(life, P.PROPERTY_LIFE_PER) };
  const power = ([[gained.atk, P.PROPERTY_ATK], [gained.def, P.PROPERTY_PHYDEF], [gained.life, P.PROPERTY_LIFE]] as const).reduce((sum, [value, type]) => sum + FightPowerConst.getAttrByType(value, type) * FightPowerConst.getFactor(type), 0);
  return { ...gained, power: Math.floor(power / 10_000) };
}

/** A skill of a line in its cell: what its next level asks for, and the way to learn it. */
export function showGearSkill(cell: SkillIconRender, { skills }: GearModule, one: ShownSkill, gear: KnownGear): void {
  const { id, isLearned, isShown, next, skill } = one;
  const count = (skill.counts ?? byRow)(next ?? {}, gear);
  const isOwn = gear === ownGear && !skill.isGranted;
  const colour = heldColor(count.have, count.of);
  const [price] = (next && skill.costs?.(next)) ?? [];
  const paid = price && { have: heldFor(price), of: price.num, colour: heldColor(heldFor(price), price.num) };
  const asked = next && (skill.asks?.(next, count, colour, paid) ?? StringUtils.format(StringTable.SKILL_TIP_LV6, colour, 'Trang bị đạt yêu cầu', count.have, count.of));
  showSkill(cell, id, isLearned, {
    skillLev: id % 1000, isShowWarning: isOwn && can(skills!.refusal(one)), levInfo: isLearned ? `${id % 1000}/${SkillUtils.getSkillMaxLevel(id)}` : '',
    // What his next level takes is nobody else's business.
    ...(next && gear === ownGear ? { needDesc: asked, ...(isOwn && { itemResource: price?.item, callback: () => skills!.learn(one) }) } : { showNeedDesc: false }),
  });
  cell.visible &&= isShown;
}

const gainTexts = (gains: readonly Gain[]): string[] => gains.map(ProfileConst.gainText);

/** How far a set is, and what it brings: that of the weakest piece worn. */
function setText(of: GearSet, gear: Gear): string[] {
  const { bonus, isSkill, need = placesOf(of).length, skillShare } = of;
  const worn = setsWorn(gear, of).filter(Boolean);
  const reached = Math.min(need, worn.length);
  const set = [...worn].sort((a, b) => b - a)[reached - 1];
  if (!set) return [];
  const colour = reached === need ? ON : OFF;
  const row = suits.row(set);
  const skill = skills.row(row?.[`magic${bonus ?? 1}_1`] ?? 0);
  const words = skillShare ? StringUtils.format(skill?.desc ?? '', percent(skill?.[skillShare] ?? 0)) : skill?.desc;
  const gains = [...(isSkill ? [] : [gainTexts(setGains([set], 1, bonus)).join('   ')]), ...(words && !words.includes('%1') ? [MessageUtils.formatString(words)] : [])];
  return [`<br/><font color='${colour}'>Bộ ${row?.name ?? ''} (${reached}/${need})<br/>${gains.join('<br/>')}</font>`];
}
