import type { UIScene3D } from '#engine/world/UIScene3D';
import type { EquipLine } from '#game/items/EquipLine';
import { equipLines } from '#game/items/equipLines';
import type { GearModule } from '#game/items/GearModule';
import { type GrowthStep, type GrowthStepName, isEarly } from '#game/items/growthSteps';
import { ownGear } from '#game/items/gearOf';
import type { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { isVacant, placesOn } from '#game/items/places';
import { Logics } from '#game/Logics';
import { ownRole, playAt, Showcase } from '#game/looks/Showcase';
import { Repeated } from '#game/net/Repeated';
import { PageTabRender } from '#game/ui/HubTabRender';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { numbered } from '#game/ui/numbered';
import { showReady } from '#game/ui/buttonLooks';
import type { SkillIconRender } from '#game/ui/SkillIconRender';
import { comesFrom, pieceToBegin } from './PiecesToCome';
import { FIGURE, type PieceFigure, type PieceFigureClass } from './GearStage';
import { openPageTabs } from './pageTabs';
import { barText, bodyTexts, furtherTexts, type Gains, GROUP, type RaiseLayout, showGains, showPrice, showStars } from './raising';
import { showGearSkill } from './showGearSkill';
import { SlotCells } from './SlotCells';
import { goBack, type SubPage } from './ways';

interface Looks {
  /** What stands under the values: a condition, for one. At the top, too. */
  about?(position: number): string;
  /** `about` tells what the next level asks for besides its costs. */
  tellsNeeds?: boolean;
  /** How a level is called. */
  called?(level: number, position: number): string;
  /** Groups of another size than ten: that of the next level, and how much of it is done. At the top there is none. */
  groupOf?(level: number): { grade: number; lit: number };
  /** Which of the line's skills stand on the page, counted from 0. Its layout has so many `skills`. */
  skills?: readonly number[];
  /** The piece of the chosen place stands among them; else who wears them does. */
  figure?: PieceFigureClass;
  /** Of the places where something can be done the one with the least of this comes first; else they come in their own order. */
  order?(position: number): number;
  /** Where nothing can be done, the one with the least of this; else the first piece. */
  idle?(position: number): number;
  /** Places that show the first of their pieces, in grey, whatever is worn there; else the empty ones do. */
  samples?(position: number): boolean;
  /** It begins with the first piece, whatever can be done. */
  beginsWorn?: boolean;
  /** On another page of places the same one stays chosen, where something is worn; else one where something can be done comes first. */
  keepsPlace?: boolean;
}

/** Where a raised piece lights up. */
const EFFECT = { x: 794, y: 82 };
/** By so much a piece stands further to the right where no other stands beside it. */
const ALONE = 83;
const FETCH = 'Đi nhận';
/** By so much its button stands higher: right below what tells of the first piece. */
const FETCH_UP = 110;
/** Of the places. */
const MIDDLE = 273;

/**
 * The page that raises the places of a line by one of its steps, or the pieces in them. It has
 *
 * - `slots`: the places to choose from, and who stands among them;
 * - on its sheet the chosen one as it is now and after the next step, what that adds and costs;
 * - `raising`: the button, which may go on to the end of a group of levels;
 * - some of the line's skills.
 *
 * It is its layout (the piece `RaisePage`), the line's module and the step:
 *
 *     export class ThunderEquipUpLevView extends raisePage(ThunderEquipUpLevViewUI, module, 'up') {}
 */
export function raisePage<Layout extends RaiseLayout>(Layout: abstract new () => Layout, module: GearModule, name: GrowthStepName, looks: Looks = {}) {
  const step = module.steps[name]!;
  const line: EquipLine = equipLines[module.name];
  /** A piece becomes another; else its place has levels. */
  const isPiece = step.step.level === 'type';
  const { called = (level: number) => `Cấp ${level}`, samples = (position: number) => isVacant(position, ownGear), skills = [] } = looks;
  const sample = (position: number): Item | undefined => (samples(position) ? pieceToBegin(position) : undefined);

  abstract class RaisePage extends (Layout as abstract new () => RaiseLayout) implements SubPage {
    data?: SubPage['data'];
    private readonly cells = numbered<ItemIconRender>(this, '__item');
    private readonly slots = new SlotCells({
      positions: step.positions.slice(0, this.cells.length),
      piece: (position) => step.piece(position),
      sample,
      isThere: (position) => step.isThere(position),
      cells: this.cells,
      texts: numbered<HTMLDivCustom>(this, '__lev'),
      label: (position) => {
        if (isPiece) return step.piece(position)?.typeData.equippositionname ?? '';
        return step.isThere(position) ? called(step.level(position), position) : '';
      },
      select: this.__selectBox,
      waits: (position) => step.can(position),
      order: looks.order,
      idle: looks.idle,
      beginsWorn: looks.beginsWorn,
      chosen: () => {
        this.keepDrawn(this.showChosen);
        this.figure?.show(this.slots.position, ownGear);
      },
    });
    /** The piece of the chosen place, where that stands among them. */
    private figure: PieceFigure | undefined;
    private readonly raising = new Repeated(
      this,
      () => this.slots.position,
      () => step.raise(this.place),
      () => this.nameGroup(),
    );
    private readonly runLabel = this.__btnRun.label;
    private readonly runY = this.__btnRun.y;
    private readonly left = [this.__itemNeed1, this.__txtNow].map((part) => ({ part, x: part.x }));

    constructor(protected readonly scene?: UIScene3D) {
      super();
    }

    protected override onEnable(): void {
      super.onEnable();
      if (this.scene) this.whileShown(this.stand(this.scene));
      this.openPages();
      this.whileShown(this.slots.open(Number(this.data?.slot) || 0));
      this.keepDrawn(this.mark);
      this.onClick(this.__btnRun, this.press);
      if (this.__btnGroup) this.onClick(this.__btnGroup, this.raiseGroup);
      if (skills.length) {
        this.keepDrawn(this.showSkills);
        this.listen(ItemEvents.GEAR_SKILL_LEARNED, this.lightUp);
      }
      this.onClick(this.__btnExit, () => goBack(this));
      this.listen(ItemEvents.SLOT_RAISED, this.onRaised);
    }

    // ---- places

    /** The chosen piece stands among the places, else who stood on the page before. Answers what ends it. */
    private stand(scene: UIScene3D): () => void {
      if (looks.figure) {
        const figure = (this.figure = new looks.figure(scene, MIDDLE));
        return () => figure.clear();
      }
      const who = this.data?.stands;
      const wearer = new Showcase(scene, MIDDLE, who ? FIGURE.floor : FIGURE.y, FIGURE.size);
      wearer.show(who ?? ownRole);
      return () => wearer.clear();
    }

    /** It shows the places that the player has come from; with tabs he turns to others. */
    private openPages(): void {
      const places = this.data?.places;
      const tabs = this.__pages?.of(PageTabRender, 'selectable');
      if (!tabs) {
        if (places) this.turnTo(places);
        return;
      }
      const drawTabs = openPageTabs(tabs, line, {
        gear: ownGear, asked: places?.[0] ?? 0, waits: (position) => step.can(position), turn: (page) => this.turnTo(placesOn(line, page)),
      });
      this.keepDrawn(drawTabs);
    }

    private turnTo(places: readonly number[]): void {
      this.slots.turnTo(places.filter((position) => step.positions.includes(position)), () => this.keepDrawn(this.mark), looks.keepsPlace);
    }

    /** Where nothing is worn at all no place is chosen; the first one tells what is missing. */
    private get place(): number {
      return this.slots.position || this.slots.positions[0];
    }

    private mark(): void {
      this.slots.refresh();
    }

    // ---- raising

    /** Where nothing is worn the button leads to the first piece. */
    private press(): void {
      this.raising.run(1);
      const { firstPiece } = this;
      if (firstPiece) Logics.consumerGuideLogic.openItemResourceGuide(firstPiece.itemTypeId);
    }

    /** The piece to begin with, where nothing is worn. */
    private get firstPiece(): Item | undefined {
      return step.shown(this.place, 'now') ? undefined : pieceToBegin(this.place);
    }

    /** Goes on to the end of the group of levels that is begun, or stops that. */
    private raiseGroup(): void {
      if (this.raising.isRunning) this.raising.stop();
      else this.raising.run(GROUP - (step.level(this.slots.position) % GROUP));
      this.nameGroup();
    }

    private nameGroup(): void {
      if (this.__btnGroup) this.__btnGroup.label = this.raising.isRunning ? 'Hủy Tăng Sao' : 'Tăng Sao Nhanh';
    }

    private onRaised(raised: GrowthStep, position: number): void {
      if (raised !== step.step || position !== this.slots.position) return;
      if (this.scene) playAt(this.scene, isPiece ? 'u_sszb_shengjie' : 'u_sszb_shengji', EFFECT);
      this.raising.came();
    }

    // ---- the chosen place

    private showChosen(): void {
      const { position } = this.slots;
      const [now, next] = [step.shown(position, 'now'), step.shown(position, 'next')];
      const tooEarly = this.slots.piece !== undefined && isEarly(step.step, position, ownGear);
      const { firstPiece } = this;
      const shown = firstPiece ? { piece: firstPiece, gains: firstPiece.typeData } : now;
      this.__imgNone.visible = !now;
      this.__imgTipTop.visible = now !== undefined && !next && !tooEarly;
      this.__boxInfo.visible = next !== undefined;
      this.__btnRun.visible = !now || next !== undefined || tooEarly;
      this.__btnRun.label = firstPiece ? FETCH : this.runLabel;
      this.__btnRun.y = this.runY - (firstPiece ? FETCH_UP : 0);
      this.__imgWarn2.visible = step.can(position);
      if (firstPiece) showReady(this.__btnRun, true);
      if (this.__btnGroup) this.__btnGroup.visible = next !== undefined;
      // A run ends when another place is chosen.
      this.nameGroup();
      const level = step.level(position);
      const group = looks.groupOf?.(level) ?? { grade: GROUP, lit: level % GROUP };
      showStars(this, now !== undefined && (next !== undefined || !looks.groupOf), !next, group);
      for (const { part, x } of this.left) part.x = x + (next ? 0 : ALONE);
      const nameOf = (piece: Item, at: number): string => (isPiece || firstPiece ? Logics.forgeLogic.colorString(piece) : called(at, position));
      this.showPiece(this.__itemNeed1, this.__txtNow, shown && { piece: shown.piece, name: nameOf(shown.piece, level) });
      this.showPiece(this.__item, this.__txtNext, next && { piece: next.piece, name: nameOf(next.piece, level + 1) });
      showPrice(this, step.price(position), now !== undefined);
      this.tellGains(shown?.gains, next?.gains);
      this.__txtDesc.innerHTML = [
        ...(firstPiece ? [comesFrom(firstPiece)] : []),
        ...this.aboutPlace(position, now !== undefined, tooEarly),
        ...(now && next && !looks.tellsNeeds ? barText(step.bar(position)) : []),
        ...(now ? bodyTexts(now.gains.bati, next?.gains.bati) : []),
        ...(isPiece && now ? furtherTexts(now.piece, next?.piece) : []),
      ].join('<br/>');
      this.showPlace(position);
    }

    private showPiece(cell: ItemIconRender, text: HTMLDivCustom, shown: { piece: Item; name: string } | undefined): void {
      cell.visible = shown !== undefined;
      if (shown) cell.showItem(sample(this.place) ?? shown.piece, { param1: -1 });
      text.innerHTML = shown?.name ?? '';
    }

    private aboutPlace(position: number, isThere: boolean, tooEarly: boolean): string[] {
      const told = (isThere || tooEarly) && looks.about?.(position);
      if (told) return [told];
      return tooEarly ? [String(step.refusal(position))] : [];
    }

    /** What a level gives, and what the next one adds. */
    protected tellGains(now: Gains | undefined, next: Gains | undefined): void {
      showGains(this, now, next);
    }

    /** What else a page shows of the chosen place. */
    protected showPlace(_position: number): void {}

    // ---- skills

    private showSkills(): void {
      skills.forEach((skill, i) => showGearSkill(this.skillCells[i], module, module.skills!.all[skill], ownGear));
    }

    private lightUp(type: number): void {
      const cell = this.skillCells[skills.findIndex((skill) => module.skills!.all[skill].skill.type === type)] as SkillIconRender | undefined;
      cell?.lightUp(this.scene);
    }

    private get skillCells(): SkillIconRender[] {
      return numbered<SkillIconRender>(this, '__skill');
    }
  }
  return RaisePage as abstract new (scene?: UIScene3D) => Layout & RaisePage;
}

/** For `about`, where places rise: what the piece there is called. */
export const pieceName = (position: number): string => Logics.forgeLogic.colorString(ownGear.piece(position)!);
