/*
 * Shows the titles of one kind in pages of eight, with the chosen one's figure, stars, price and
 * buttons. On enabling it finds the page of the title to begin with, and the shared look page then
 * builds the cells from groups() and fills the details through show(). Turning a page redraws the
 * cells and chooses anew. Raising and wearing go to the module's titles, whose answer comes back
 * as onUpStarBack and plays the effects. The type must be set before the view is shown, as the
 * list depends on it.
 */
import { Events } from '#engine/Events';
import { titleStar } from '#game/actors/actorTables';
import { SystemConst } from '#game/data/SystemConst';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { growingAttribute } from '#game/looks/growing';
import { ownRole, playOver, Showcase, type Figure } from '#game/looks/Showcase';
import { type LookGroup, lookPage } from '#game/looks/ui/lookPage';
import type { Column } from '#game/looks/ui/lookParts';
import type { LookEntry } from '#game/looks/ui/LookRender';
import { costs, heldAmount } from '#game/shop/costs';
import { LineGroupRender } from '#game/ui/LineGroupRender';
import { showIcon } from '#game/ui/showIcon';
import { StringUtils } from '#game/utils/StringUtils';
import { ProfileTittleViewUI } from '#layouts/profiletittleui/ProfileTittleViewUI';
import { ProfileTittleVRenderUI } from '#layouts/profiletittleui/ProfileTittleVRenderUI';
import { ProfileTittleEname } from '../ProfileTittleEname';
import { profileTittleModule as module } from '../ProfileTittleModule';
import { ProfileTittleStringTable as T, tittleTypes } from '../ProfileTittleStringTable';

/**
 * Pages are cut by this number: ten titles fill places 0 to 7 of the first page and leave two for
 * the second.
 */
const PAGE = 8;
/** A title that was won or raised lights up, and so does its new star. */
const [SWEEP, STAR] = ['u_chenghaosaoguang', 'u_ms_shengxing'];
const SWEEP_SIZE = 0.5;
/** The player stands below his title. */
const ROLE = { x: 474, y: 318, size: 0.9 };

class ProfileTittleVRender extends ProfileTittleVRenderUI {
  override draw(): void {
    super.draw();
    const { id: place, param0, data } = this.dataSource;
    const { id, collected, waits } = data as LookEntry;
    showIcon(this.__imgtype, 'title', id);
    // Compared with undefined, since a title just won has star 0 and must not be gray.
    this.__imgtype.gray = collected.own(id) === undefined;
    this.__imgSelect.visible = place === param0;
    this.__bubble.visible = waits;
    this.__using.visible = collected.isWorn(id);
  }
}

/** The titles of one kind, eight at a time. */
export class ProfileTittleView extends lookPage(ProfileTittleViewUI) {
  /** From 1. */
  type = 1;
  protected readonly collected = module.titles;
  protected override readonly changes = [ProfileTittleEname.checkBubble];
  protected readonly groupRender = LineGroupRender;
  protected override readonly itemRender = ProfileTittleVRender;
  /**
   * Counts from 0; the label shows one more.
   */
  private page = 0;

  protected override onEnable(): void {
    const ids = module.listedOf(this.type);
    // The page has to be known before super.onEnable, which builds the cells from it. A title at
    // place 10 stands on page 1; with no titles indexOf gives -1, which is raised to 0.
    const at = Math.max(0, ids.indexOf(this.first));
    this.page = Math.floor(at / PAGE);
    this.__tree.keepsHeading = true;
    super.onEnable();
    // The link serves once. It is cleared only now because `first` reads it while the view is
    // being set up; left standing, it would decide the choice again at the next opening.
    module.curLinkTittleID = 0;
    const role = new Showcase(this.scene, ROLE.x, ROLE.y, ROLE.size);
    role.show(ownRole);
    this.whileShown(() => role.clear());
    this.onClick(this.__btnReturn, () => this.removeSelf());
    this.onClick(this.__btnLeft, () => this.turnTo(this.page - 1));
    this.onClick(this.__btnRight, () => this.turnTo(this.page + 1));
    this.hear(this.__check, Events.change, () => this.keepDrawn(this.show));
    this.listen(ProfileTittleEname.onUpStarBack, (id) => {
      // The answer may be for a title that was left meanwhile; its effects would then play over
      // the wrong cell.
      if (id !== this.chosen) return;
      const star = module.titles.own(id)?.star;
      // Stars are lit by place from 0, so star 3 lights place 2. A title just won has star 0 and
      // gets the sweep alone.
      if (star) this.shine(star - 1, STAR);
      const cell = this.__tree.selectedCell;
      if (this.scene && cell) playOver(this.scene, SWEEP, cell, SWEEP_SIZE);
    });
  }

  /**
   * Read afresh each time, so pages and arrows follow titles that come into the list while the
   * view stands.
   */
  private get ids(): number[] {
    return module.listedOf(this.type);
  }

  private get pages(): number {
    return Math.ceil(this.ids.length / PAGE);
  }

  private onPage(page: number): number[] {
    return this.ids.slice(PAGE * page, PAGE * (page + 1));
  }

  private turnTo(page: number): void {
    // With no titles there are 0 pages, so this refuses any turn.
    if (page < 0 || page >= this.pages) return;
    this.page = page;
    const ids = this.onPage(page);
    // The cells of the new page must stand before one of them is chosen. The choice falls on the
    // first title there that can be raised, else on the first of all.
    this.redraw();
    this.choose(ids.find((id) => module.titles.canRaise(id)) ?? ids[0]);
  }

  protected override get tellsWear(): boolean {
    return true;
  }

  protected groups(): LookGroup[] {
    const ids = this.onPage(this.page);
    return [{ data: { name: tittleTypes[this.type - 1][0], waits: false }, ids }];
  }

  /** Where the page was linked to, else the first that can be raised. */
  protected override get first(): number {
    // Without a fitting link or a raisable title it is the first listed one, and 0 for an empty
    // kind.
    const { ids } = this;
    return ids.find((id) => id === module.curLinkTittleID) ?? ids.find((id) => module.titles.canRaise(id)) ?? ids[0] ?? 0;
  }

  protected figureOf(id: number): Figure {
    return { code: 7, id };
  }

  protected override show(): void {
    super.show();
    const { chosen: id } = this;
    const isOwned = module.titles.own(id) !== undefined;
    this.__ural.label = !isOwned ? T.getTitle : module.titles.isWorn(id) ? T.takeOff : T.wearTitle;
    // For a title not yet won the button leads to where its item is found, so it must stay
    // pressable even if the base made it gray.
    this.__ural.gray &&= isOwned;
    this.__goact.visible = false;
    this.__labPage.text = `${this.page + 1}/${this.pages}`;
    for (const part of [this.__labPage, this.__btnLeft, this.__btnRight]) part.visible = this.pages > 1;
    this.__btnLeft.disabled = this.page === 0;
    this.__btnRight.disabled = this.page === this.pages - 1;
    // Takes pages from `from` up to but not including `to`: on page 1 of 3 the left mark looks at
    // places 0 to 7 and the right one at 16 and on.
    const waitsOn = (from: number, to: number): boolean => this.ids.slice(PAGE * from, PAGE * to).some((one) => module.titles.canRaise(one));
    this.__leftWarn.visible = waitsOn(0, this.page);
    this.__rightWarn.visible = waitsOn(this.page + 1, this.pages);
    this.showReplacement();
  }

  protected override get column(): Column {
    return { ...super.column, foot: [this.__upstar, this.__maxstar, this.__desc, this.__replacement] };
  }

  /** Another item may make up for what is missing. */
  private showReplacement(): void {
    const { chosen: id } = this;
    const next = module.titles.next(id) as { replaceitem?: number; replacenum?: number } | undefined;
    const [price] = costs(next);
    const { replaceitem = 0, replacenum = 1 } = next ?? {};
    // Hidden at the last star, where there is no next step, and when the proper item suffices.
    this.__replacement.visible = Boolean(replaceitem && price) && !module.titles.canRaise(id);
    if (!this.__replacement.visible) return;
    const name = itemTypes.row(replaceitem)?.name ?? '';
    // Only the missing pieces are replaced: with 3 asked, 1 held and 2 replacements for each, 4
    // are needed.
    const needed = (price.num - heldAmount(price.item)) * replacenum;
    const color = heldAmount(replaceitem) >= needed ? SystemConst.SYSTEM_COLOR_GREEN_STRING : SystemConst.SYSTEM_COLOR_RED_STRING;
    this.__labCheck.innerHTML = this.__check.selected
      ? StringUtils.format(T.replacedBy, needed, name, color)
      : StringUtils.format(T.replaceWith, name);
  }

  protected override raise(): void {
    // The box keeps its tick while hidden, so the tick counts only when the offer is in view.
    module.titles.raise(this.chosen, this.__replacement.visible && this.__check.selected);
  }

  /** Who has not won it is shown where to get what does. */
  protected override wear(): void {
    // For a title not won the next step is winning it, so this price names the item to look for.
    // Without a price the press does nothing.
    const [price] = costs(module.titles.next(this.chosen));
    if (module.titles.own(this.chosen)) super.wear();
    else if (price) Logics.consumerGuideLogic.openItemResourceGuide(price.item);
  }

  /** What it gives besides attack, defence and life. */
  protected override wayTo(id: number): string {
    // A title not won counts as star -1, so that the next step is star 0, what winning brings.
    const star = module.titles.own(id)?.star ?? -1;
    const [now, next] = [titleStar(id, star), titleStar(id, star + 1)];
    return ([1, 2] as const).flatMap((n) => {
      // The kind comes from the next star where the present one has none, so an attribute that
      // first appears there is shown too. Where neither names one, no line is written.
      const type = now?.[`attribtype${n}`] ?? next?.[`attribtype${n}`];
      return type ? growingAttribute(type, now?.[`attribvalue${n}`], next?.[`attribvalue${n}`]) : [];
    }).join('<br/>');
  }
}
