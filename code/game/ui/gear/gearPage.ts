import type { Button } from '#engine/Button';
import type { FontClip } from '#engine/FontClip';
import type { Sprite } from '#engine/Sprite';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Game } from '#game/Game';
import { type EquipLine, equipLines } from '#game/items/equipLines';
import type { GearModule, GearOpening } from '#game/items/GearModule';
import { gearOf, ownGear } from '#game/items/gearOf';
import type { ShownSkill } from '#game/items/gearSkills';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import type { PackAction } from '#game/items/packActions';
import { firstPieceOf, isVacant, pagesOf, placesOn } from '#game/items/places';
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
import { GearStage, type StageLooks } from './GearStage';
import { type ValueLooks, valuesOf } from './gearValues';
import { openPageTabs, type PageTabs } from './pageTabs';
import { showGearSkill } from './showGearSkill';
import { StarLines } from './StarLines';
import { isOpen, type PageClass, raisingAction, type SubPage, waitsAt, type Way } from './ways';
import { type PlaceOpening, WornCells } from './WornCells';

/** What the layout piece `GearPage` has, beside its cells and buttons. */
type Page = ViewBase & { __fontFight: FontClip; __pages?: ItemList } & Record<'__labAtk' | '__labDef' | '__labLife' | '__txtMore', HTMLDivCustom> &
  Partial<Record<'__newPage' | '__selectBox' | '__sheet', Sprite>>;

interface Looks<Buttons extends string> extends StageLooks, ValueLooks {
  ways: Readonly<Record<Buttons, Way>>;
  /** How its pages of places are offered. */
  tabs?: PageTabs;
  /** A press on a worn piece puts a better one on at once. */
  isQuick?: boolean;
  /** Worn pieces have no mark: the pages that raise them tell which can be raised. */
  isQuietWhereWorn?: boolean;
  /** Open places show the first of their pieces, in grey, while nothing is worn there. */
  hasSamples?: boolean;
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
  /** What only the owner has on the page, by its members: stores, pills, what things cost. */
  own?: readonly (keyof Layout & string)[];
}

/** Where its three values end, and the room below the last line. */
const SHEET = { values: 130, foot: 16 };

/** The middle of the first tab, and the way to the next. */
const TABS = { x: 80, pitch: 118 };

/**
 * The page of a line of gear: what is worn in its places and what all of it gives. A line's page is its layout (the piece `GearPage`), its module
 * and where its buttons lead:
 *
 *     export class ThunderEquipView extends gearPage(ThunderEquipViewUI, module, { ways: { __btnUp: { page: ThunderEquipUpLevView, step: 'up' } } }) {}
 */
export function gearPage<Layout extends Page & Record<Buttons, Button>, Buttons extends string>(
  Layout: abstract new () => Layout,
  module: GearModule,
  looks: Looks<Buttons> & Private<Layout>,
) {
  const { ways, tabs: offered, opening, isQuick, isQuietWhereWorn, hasSamples, growsQuietly, actions, choose, waits, own = [] } = looks;
  const line: EquipLine = equipLines[module.name];
  const pages = pagesOf(line);
  const allWays = Object.entries(ways) as [Buttons, Way][];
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
    private readonly tabs = pages.length > 1 ? this.__pages?.of(PageTabRender, true) : undefined;
    /** The page of places in view, counted from 0. */
    protected page = 0;
    protected readonly slots: WornCells = new WornCells(this, {
      positions: placesOn(line, 0),
      gear: () => this.gear,
      cells: numbered<ItemIconRender>(this, '__item'),
      select: this.__selectBox,
      chosen: () => {
        this.keepDrawn(this.showPiece);
        this.keepDrawn(this.showSkills);
      },
      waits: (position) => (!growsQuietly && module.canGrow(position)) || waits?.(position) === true,
      sample: (position) => (hasSamples && isVacant(position, this.gear) ? Item.fromTypeId(firstPieceOf(position)) : undefined),
      opening,
      isQuick,
      isQuietWhereWorn,
      choose: choose && ((position) => choose(this, position)),
      actions: (position) => [
        ...allWays.flatMap(([button, way]) => raisingAction(way, position, module, named<Button>(this, button).label, () => this.follow(way, position))),
        ...(actions?.(position) ?? []),
      ],
    });

    private readonly stage: GearStage;
    private sign: StarLines | undefined;
    private readonly highestSheet = this.__sheet?.height ?? 0;

    constructor(protected readonly scene?: UIScene3D) {
      super();
      this.stage = new GearStage(scene, looks, pages.length);
      this.__fontFight.align = 'left';
    }

    protected override onEnable(): void {
      super.onEnable();
      const { sub, slot, fresh, owner } = this.openingOf(this.data);
      this.data = undefined;
      this.gear = owner === undefined ? ownGear : gearOf(owner);
      if (this.gear !== ownGear) {
        this.owner = owner;
        for (const part of own) named<Sprite>(this, part).removeSelf();
      }
      this.totals = module.totalsOf(this.gear);
      this.stage.open(owner);
      this.whileShown(() => this.stage.close());
      if (owner !== undefined) this.listen(ModuleEvent.otherPlayerInfo, ({ playerId }) => { if (playerId === owner) this.stage.meet(owner); });
      const asked = fresh ?? Number(slot);
      this.whileShown(this.slots.open(asked));
      this.openPages(asked);
      this.keepDrawn(this.mark);
      this.keepDrawn(this.markWays);
      this.keepDrawn(this.showSkills);
      for (const [button, way] of allWays) this.onClick(named<Button>(this, button), () => this.follow(way));
      // A share of his own values grows with them.
      const counted = looks.isShared && owner === undefined ? [...this.totals, Game.player.playerBaseAttribute] : this.totals;
      for (const total of counted) this.hear(total, 'AttribDirty', () => this.callLater(this.fill));
      if (this.gear === ownGear) this.listen(ItemEvents.ITEM_EQUIP, ({ position }: Item) => this.slots.flyIn(position));
      else askFor(line, owner!);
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
      const arrow = this.__newPage;
      if (!arrow) return;
      arrow.visible = place >= 0;
      arrow.x = TABS.x + TABS.pitch * place;
    }

    private turnTo(page: number): void {
      this.page = page;
      if (looks.stages) this.stage.turnTo(page, named(this, '__scene'), numbered(this, '__item'));
      this.slots.turnTo(placesOn(line, page), () => this.keepDrawn(this.mark));
      this.keepDrawn(this.markWays);
      this.callLater(this.fill);
      this.turned();
    }

    /** Puts a figure on the page of places in view, or takes it away. */
    protected stand(figure?: Figure): void { this.stage.stand(this.page, figure); }
    protected playRound(effect?: string): void { this.stage.playRound(effect); }

    /** What else changes with the page of places. */
    protected turned(): void {}

    /** Another player's piece is told of later than the page opens, and one's own can come and go. */
    private showPiece(): void {
      this.stage.showPiece(this.slots.position, this.gear);
    }

    private mark(): void {
      this.slots.refresh();
      this.drawSign();
    }

    /** Places that lie as a sign of the sky are joined. */
    private drawSign(): void {
      if (!looks.stages?.[this.page]?.cells) return;
      const cells = numbered<ItemIconRender>(this, '__item');
      this.sign ??= this.addChildAt(new StarLines(), this.getChildIndex(cells[0]));
      this.sign.draw(cells, (i) => this.gear.worn(this.slots.positions[i]) !== undefined);
    }

    /** What a page leads to shows its places alone. */
    private markWays(): void {
      const places = this.slots.positions;
      for (const [button, way] of allWays) {
        const isThere = (named<Sprite>(this, button).visible = this.gear === ownGear && isOpen(way, places));
        named<Sprite>(this, `${button}Dot`).visible = isThere && waitsAt(way, places, module, pages.length > 1);
      }
    }

    private follow(way: Way, slot: unknown = way.slot, isOpen = false): void {
      if (!this.isPopup || (!isOpen && !can(way.refusal?.(this.slots.positions), true))) return;
      way.press?.(this.slots.positions);
      if (way.page)
        PageHost.replace(this, way.page, {
          slot,
          from: this.constructor as PageClass,
          places: this.slots.positions,
          chosen: this.slots.position,
          stands: this.stage.who,
        } satisfies SubPage['data']);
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
      const { power, atk, def, life, more } = valuesOf(line, looks, { page: this.page, places: this.slots.positions, gear: this.gear, all: this.totals });
      this.__fontFight.value = power;
      this.__labAtk.text = digits(atk);
      this.__labDef.text = digits(def);
      this.__labLife.text = digits(life);
      this.__txtMore.innerHTML = more;
      const { __sheet: sheet, __txtMore: { y, contextHeight } } = this;
      if (sheet) sheet.height = Math.min(this.highestSheet, (more ? y + contextHeight : SHEET.values) + SHEET.foot - sheet.y);
    }
  }
  return GearPage as abstract new (scene?: UIScene3D) => Layout & GearPage;
}

/** Asks for what another player wears; the page fills as the answers come. */
function askFor(line: EquipLine, owner: number): void {
  const { profileLogic } = Logics;
  profileLogic.requestOtherPlayerInfo(owner);
  for (const { first, last } of [line, ...pagesOf(line).flatMap((_, page) => line.pages?.beside?.(page) ?? [])]) {
    profileLogic.requestOtherEquip(owner, first, false, last);
    profileLogic.requestOtherEquipPart(owner, first, false, last);
  }
  profileLogic.requestOtherLines(owner);
}
