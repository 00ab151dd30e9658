import type { Button } from '#engine/Button';
import type { FontClip } from '#engine/FontClip';
import type { Sprite } from '#engine/Sprite';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Game } from '#game/Game';
import type { EquipLine } from '#game/items/EquipLine';
import { equipLines } from '#game/items/equipLines';
import type { GearModule, GearOpening } from '#game/items/GearModule';
import { gearOf, ownGear } from '#game/items/gearOf';
import type { ShownSkill } from '#game/items/gearSkills';
import type { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import type { PackAction } from '#game/items/packActions';
import { pagesOf, placesOn } from '#game/items/places';
import { Logics } from '#game/Logics';
import type { Figure } from '#game/looks/Showcase';
import { PageHost } from '#game/module/PageHost';
import { ModuleEvent } from '#game/ModuleEvent';
import { can } from '#game/shop/costs';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import { PageTabRender } from '#game/ui/HubTabRender';
import { named, numbered } from '#game/ui/numbered';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import type { ItemList } from '#game/ui/ItemList';
import type { SkillIconRender } from '#game/ui/SkillIconRender';
import type { ViewBase } from '#game/ui/ViewBase';
import { digits } from '#game/utils/StringsCommonUtils';
import { PiecesToCome, type PiecesToComeLayout } from './PiecesToCome';
import { GearStage, type StageLooks } from './GearStage';
import { type ValueLooks, valuesOf } from './gearValues';
import { NewPageArrow, openPageTabs, type PageTabs } from './pageTabs';
import { showGearSkill } from './showGearSkill';
import { StarLines } from './StarLines';
import { type PageClass, type SubPage, type Way, WayButtons } from './ways';
import { type PlaceOpening, WornCells } from './WornCells';

/** What the layout piece `GearPage` has, beside its cells and buttons. */
type GearLayout = ViewBase &
  Partial<PiecesToComeLayout> & { __fontFight: FontClip; __pages?: ItemList } & Record<'__labAtk' | '__labDef' | '__labLife' | '__txtMore', HTMLDivCustom> &
  Partial<Record<'__newPage' | '__selectBox' | '__sheet', Sprite>>;

interface Looks<Buttons extends string> extends StageLooks, ValueLooks {
  /** Where its buttons lead. */
  ways: Readonly<Record<Buttons, Way>>;
  /** How its pages of places are offered. */
  tabs?: PageTabs;
  /** A press on a worn piece puts a better one on at once. */
  isQuick?: boolean;
  /** Worn pieces have no mark: the pages that raise them tell which can be raised. */
  isQuietWhereWorn?: boolean;
  /** What can grow in a place is told by the buttons alone. */
  growsQuietly?: boolean;
  /** What else can be done with the piece in a place. */
  actions?(position: number): readonly PackAction[];
  /** What its empty places take before a piece. */
  opening?(position: number): PlaceOpening | undefined;
  /** What waits in a place besides its steps. */
  waits?(position: number): boolean;
  /** Lets the player choose among what fits a place. */
  choose?(page: Sprite, position: number): void;
}

interface Private<Layout> {
  /** Members of its layout that go where another player's gear is shown: stores, pills, what things cost. */
  own?: readonly (keyof Layout & string)[];
}

/** Where its three values end, and the room below the last line. */
const SHEET = { values: 130, foot: 16 };

/**
 * The page of a line of gear. It has
 *
 * - `slots`: the places, with what is worn there and what can be done with it;
 * - `tabs`, where a line has several pages of places;
 * - `stage`: who stands among the places, and the scene behind;
 * - `ways`: buttons that lead on, mostly to the pages that raise the pieces (`raisePage`);
 * - the line's skills, and what all of it gives: figures, attributes, sets.
 *
 * A line's page extends its layout (the piece `GearPage`), so its class is made here, of that, its module and what is special about it:
 *
 *     export class ThunderEquipView extends gearPage(ThunderEquipViewUI, module, { ways: { __btnUp: { page: ThunderEquipUpLevView, step: 'up' } } }) {}
 */
export function gearPage<Layout extends GearLayout & Record<Buttons, Button>, Buttons extends string>(
  Layout: abstract new () => Layout,
  module: GearModule,
  looks: Looks<Buttons> & Private<Layout>,
) {
  const line: EquipLine = equipLines[module.name];
  const pages = pagesOf(line);
  const newPage = new NewPageArrow();

  abstract class GearPage extends (Layout as abstract new () => GearLayout) {
    data?: GearOpening;
    /** Whose gear it shows. */
    protected gear = ownGear;
    /** Another player; nobody on one's own page. */
    protected owner: number | undefined;
    /** The page of places in view, counted from 0. */
    protected page = 0;

    private readonly ways = new WayButtons(this, looks.ways, module);
    private readonly tabs = pages.length > 1 ? this.__pages?.of(PageTabRender, 'selectable') : undefined;
    protected readonly slots: WornCells = new WornCells(this, {
      positions: placesOn(line, 0),
      gear: () => this.gear,
      cells: numbered<ItemIconRender>(this, '__item'),
      select: this.__selectBox,
      chosen: () => {
        this.keepDrawn(this.showPiece);
        this.keepDrawn(this.showSkills);
      },
      waits: (position) => (!looks.growsQuietly && module.canGrow(position)) || looks.waits?.(position) === true,
      opening: looks.opening,
      isQuick: looks.isQuick,
      isQuietWhereWorn: looks.isQuietWhereWorn,
      choose: looks.choose && ((position) => looks.choose!(this, position)),
      actions: (position) => [...this.ways.actions(position, (way) => this.follow(way, position)), ...(looks.actions?.(position) ?? [])],
    });
    private readonly pieces = this.__first && new PiecesToCome(this as PiecesToComeLayout, (position) => this.slots.press(position));
    private readonly stage: GearStage;
    private sign: StarLines | undefined;
    private totals = module.totals;
    private readonly highestSheet = this.__sheet?.height ?? 0;

    constructor(protected readonly scene?: UIScene3D) {
      super();
      this.stage = new GearStage(scene, looks, pages.length);
      this.__fontFight.align = 'left';
    }

    protected override onEnable(): void {
      super.onEnable();
      const { sub, slot, justWorn, owner } = openingOf(this.data, module, this.tabs !== undefined);
      this.data = undefined;
      this.showGearOf(owner);
      const asked = justWorn ?? Number(slot);
      this.whileShown(this.slots.open(asked));
      this.openPages(asked);
      this.keepDrawn(this.mark);
      this.keepDrawn(this.markWays);
      this.keepDrawn(this.showSkills);
      this.listen(ItemEvents.GEAR_SKILL_LEARNED, this.lightUp);
      this.keepDrawn(this.showValues);
      for (const { button, way } of this.ways.all) this.onClick(button, () => this.follow(way));
      if (justWorn) this.slots.flyIn(justWorn);
      const asksFor = this.ways.to(sub);
      if (asksFor) this.callLater(() => this.follow(asksFor, slot, asksFor.opensAtOnce));
    }

    private showGearOf(player: number | undefined): void {
      this.gear = player === undefined ? ownGear : gearOf(player);
      this.owner = this.gear === ownGear ? undefined : player;
      this.totals = module.totalsOf(this.gear);
      this.stage.open(this.owner);
      this.whileShown(() => this.stage.close());
      for (const total of this.totals) this.hear(total, 'AttribDirty', this.valuesChanged);
      if (this.gear === ownGear) {
        // A share of the player's own values grows with them.
        if (looks.isShared) this.hear(Game.player.playerBaseAttribute, 'AttribDirty', this.valuesChanged);
        this.listen(ItemEvents.ITEM_EQUIP, ({ position }: Item) => this.slots.flyIn(position));
        return;
      }
      for (const part of looks.own ?? []) named<Sprite>(this, part).removeSelf();
      this.listen(ModuleEvent.otherPlayerInfo, ({ playerId }) => { if (playerId === player) this.stage.meet(playerId); });
      askFor(line, player!);
    }

    // ---- places, page by page

    private openPages(asked: number): void {
      const { gear, tabs } = this;
      if (!tabs) {
        // Its pages stand in the window itself.
        const page = pages.findIndex((_, i) => placesOn(line, i).includes(asked));
        if (page > 0) this.turnTo(page);
        return;
      }
      const drawTabs = openPageTabs(tabs, line, {
        gear, asked, offered: looks.tabs, waits: (position) => this.slots.waits(position), turn: (page) => this.turnTo(page),
        drawn: (drawn) => { if (this.__newPage && gear === ownGear) newPage.point(this.__newPage, drawn); },
      });
      this.keepDrawn(drawTabs);
    }

    private turnTo(page: number): void {
      this.page = page;
      if (looks.stages) this.stage.turnTo(page, named(this, '__scene'), numbered(this, '__item'));
      this.slots.turnTo(placesOn(line, page), () => this.keepDrawn(this.mark));
      this.keepDrawn(this.markWays);
      this.callLater(this.showValues);
      this.turned();
    }

    /** What else changes with the page of places. */
    protected turned(): void {}

    private mark(): void {
      this.slots.refresh();
      if (looks.stages?.[this.page]?.cells) this.drawSign();
    }

    /** Places that lie as a sign of the sky are joined. */
    private drawSign(): void {
      const cells = numbered<ItemIconRender>(this, '__item');
      this.sign ??= this.addChildAt(new StarLines(), this.getChildIndex(cells[0]));
      this.sign.draw(cells, (i) => this.gear.worn(this.slots.positions[i]) !== undefined);
    }

    // ---- who stands among them

    /** Puts a figure on the page of places in view, or takes it away. */
    protected stand(figure?: Figure): void { this.stage.stand(this.page, figure); }
    protected playRound(effect?: string): void { this.stage.playRound(effect); }

    /** Another player's piece is told of later than the page opens, and one's own can come and go. */
    private showPiece(): void {
      this.stage.showPiece(this.slots.position, this.gear);
    }

    // ---- where its buttons lead

    private markWays(): void {
      this.ways.mark(this.slots.positions, this.gear === ownGear);
    }

    private follow(way: Way, slot: unknown = way.slot, isOpen = false): void {
      const { position: chosen, positions: places } = this.slots;
      if (!this.isPopup || (!isOpen && !can(way.refusal?.(places), 'tell'))) return;
      way.press?.(places);
      if (way.page)
        PageHost.replace(this, way.page, { slot, from: this.constructor as PageClass, places, chosen, stands: this.stage.who } satisfies SubPage['data']);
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

    private valuesChanged(): void {
      this.callLater(this.showValues);
    }

    private showValues(): void {
      const { power, atk, def, life, more } = valuesOf(line, looks, { page: this.page, places: this.slots.positions, gear: this.gear, all: this.totals });
      this.__fontFight.value = power;
      this.__labAtk.text = digits(atk);
      this.__labDef.text = digits(def);
      this.__labLife.text = digits(life);
      this.__txtMore.innerHTML = more;
      const { __sheet: sheet, __txtMore: { y, contextHeight } } = this;
      const foot = more ? y + contextHeight : SHEET.values;
      const end = this.pieces?.show(this.slots.positions, this.gear, power > 0, foot + SHEET.foot) ?? foot + SHEET.foot;
      if (sheet) sheet.height = Math.min(this.highestSheet, end - sheet.y);
    }
  }
  return GearPage as abstract new (scene?: UIScene3D) => Layout & GearPage;
}

/** Links and tables open it with a number: that of a tab, counted from 0, or where there is one page a place, counted from 1. */
function openingOf(data: unknown, { name, positions }: GearModule, hasTabs: boolean): GearOpening {
  if (typeof data === 'object') return data ?? {};
  const pages = pagesOf(equipLines[name]);
  if (pages.length < 2) return { slot: positions[Number(data) - 1] };
  return { slot: hasTabs ? pages[Number(data)]?.first : undefined };
}

/** Asks for what another player wears; the page fills as the answers come. */
function askFor(line: EquipLine, owner: number): void {
  const { profileLogic } = Logics;
  profileLogic.requestOtherPlayerInfo(owner);
  for (const places of [line, ...pagesOf(line).flatMap((_, page) => line.pages?.beside?.(page) ?? [])]) {
    profileLogic.requestWorn(owner, places);
    profileLogic.requestGrown(owner, places);
  }
  profileLogic.requestOtherLines(owner);
}
