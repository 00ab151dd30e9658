import { assign } from '#engine/assign';
import type { Button } from '#engine/Button';
import type { Clip } from '#engine/Clip';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import type { UIScene3D } from '#engine/world/UIScene3D';
import type { EName } from '#core/EName';
import type { BaseAttribute } from '#game/data/BaseAttribute';
import { fillTree } from '#game/ui/fillTree';
import { numbered } from '#game/ui/numbered';
import type { TreeList } from '#game/ui/TreeList';
import type { Collected } from '../Collected';
import { type Figure, playOver, Showcase } from '../Showcase';
import { arrange, type Column, type LookLayout, showGains, showPrice, showStars, starFrames } from './lookParts';
import { type LookEntry, LookRender, nameOf, rowOf } from './LookRender';

/** Where the figure stands in the window, and how far it turns in a frame. */
export const FIGURE = { x: 474, y: 276 };
const TURN = 2;
/** The size of the light on a new star. */
const STAR_LIGHT = 0.3;
export const wearLabels = { on: 'Ảo Hóa', off: 'Gỡ Bỏ', stays: 'Đang Dùng' };

/** Some of a collection, under a heading that opens. */
export interface LookGroup {
  data: object;
  ids: readonly number[];
}

/**
 * The page of a collection. It has
 *
 * - `__tree`: all that the collection lists, in groups that open;
 * - `showcase`: the figure of the chosen one, which the player can turn;
 * - its stars, what they give, what the next one brings and costs (`lookParts`);
 * - the buttons to raise and to wear it.
 *
 * A page is its layout (the piece `LookPage`), its collection and what is special about it:
 *
 *     export class TitleView extends lookPage(TitleViewUI) {
 *       protected readonly collected = titles;
 *       protected readonly changes = [TitleEName.changed];
 *       protected groups() { return [{ data: { name: 'Danh hiệu' }, ids: titles.listed() }]; }
 *       protected figureOf(id: number) { return { code: 7, id }; }
 *     }
 */
export function lookPage<Look extends LookLayout>(Layout: abstract new () => Look) {
  abstract class LookPage extends (Layout as abstract new () => LookLayout) {
    protected abstract readonly collected: Collected;
    /** What else is raised when something that the page shows has changed; its collection, amounts and balances it follows by itself. */
    protected readonly changes: readonly EName[] = [];
    protected abstract groups(): readonly LookGroup[];
    protected abstract figureOf(id: number): Figure | undefined;
    /** The heading's cell. */
    protected abstract readonly groupRender: NonNullable<TreeList['groupRender']>;
    /** The cell of one. */
    protected readonly itemRender: NonNullable<TreeList['itemRender']> = LookRender;
    /** The one in view, 0 for none. */
    protected chosen = 0;
    private readonly entries = new Map<number, LookEntry>();
    protected showcase: Showcase | undefined;
    /** What the figure has to stay within, where something stands beside it. */
    protected readonly room: Showcase['room'];
    /** What the showcase shows, in one word: drawn again, it goes on as it stands. */
    private standing = '';

    constructor(protected readonly scene?: UIScene3D) {
      super();
    }

    protected override onAwake(): void {
      super.onAwake();
      assign(this.__tree, { groupRender: this.groupRender, itemRender: this.itemRender });
      this.__tree.list.spaceY = 4;
      this.__tree.sheet = this.__treeSheet ?? null;
      this.__fightnum.align = 'center';
    }

    protected override onEnable(): void {
      super.onEnable();
      this.showcase = assign(new Showcase(this.scene, FIGURE.x, FIGURE.y), { room: this.room });
      this.whileShown(() => {
        this.showcase?.clear();
        this.standing = '';
      });
      this.hear(this.__tree, Events.change, this.onChosen);
      for (const change of this.changes) this.listen(change, () => this.callLater(this.redraw));
      this.onClick(this.__upstarbtn, () => this.raise());
      this.onClick(this.__ural, () => this.wear());
      this.turns(this.__liftbtn, TURN);
      this.turns(this.__rightbtn, -TURN);
      this.redraw();
      this.choose(this.first);
    }

    /** The entries themselves may be others now. */
    protected redraw(): void {
      if (!this.isPopup) return;
      this.keepDrawn(this.fill);
      this.keepDrawn(this.show);
    }

    // ---- the list

    private fill(): void {
      const groups = this.groups().map(({ data, ids }) => ({ data, items: ids.map((id) => this.entry(id)) }));
      // Where there is but one, nobody has to choose. Cells of another kind may show several.
      const isChoice = groups.length > 1 || groups.some(({ items }) => items.length > 1) || this.itemRender !== LookRender;
      for (const part of [this.__tree, this.__treeSheet]) if (part) part.visible = isChoice;
      // The sheet takes the height of what is in sight.
      fillTree(this.__tree, groups);
    }

    private entry(id: number): LookEntry {
      let entry = this.entries.get(id);
      if (!entry) this.entries.set(id, (entry = { id, collected: this.collected, waits: false }));
      return assign(entry, { waits: this.waits(id), ...this.inList(id) });
    }

    /** Whether a red dot stands at it. */
    protected waits(id: number): boolean {
      return this.collected.canRaise(id);
    }

    /** How its entry looks besides. */
    protected inList(_id: number): Pick<LookEntry, 'isLit' | 'note' | 'head'> {
      return {};
    }

    /** The one to begin with: where something waits, or of another player what he wears, or at least has. */
    protected get first(): number {
      const ids = this.groups().flatMap((group) => group.ids);
      const { collected } = this;
      const best = collected.isTheirs
        ? (ids.find((id) => collected.isWorn(id)) ?? ids.find((id) => collected.own(id)))
        : ids.find((id) => collected.canRaise(id));
      return best ?? ids[0] ?? 0;
    }

    /** Opens the group of one and shows it. */
    protected choose(id: number): void {
      const groups = this.groups();
      const group = Math.max(0, groups.findIndex(({ ids }) => ids.includes(id)));
      this.__tree.selectedLocation(group, Math.max(0, groups[group]?.ids.indexOf(id) ?? 0));
    }

    /** Which one is meant when an entry is chosen: a cell may show several. */
    protected standsFor(entry: number): number {
      return entry;
    }

    private readonly onChosen = (): void => {
      const entry = this.__tree.selectedItem?.data as LookEntry | undefined;
      const id = entry && this.standsFor(entry.id);
      // A group that has just been opened leaves the figure as it was.
      if (!id || id === this.chosen) return;
      this.chosen = id;
      this.keepDrawn(this.show);
    };

    // ---- the chosen one

    /** Shows all about it. */
    protected show(): void {
      const { chosen: id, collected, worth } = this;
      const isListed = collected.form.rows.row(id) !== undefined;
      const owned = collected.own(id);
      this.__name.innerHTML = nameOf(rowOf(collected, id));
      this.__actdesc.innerHTML = this.wayTo(id);
      this.__actdesc.visible = this.__actdesc.innerHTML !== '';
      showStars(this, this.starsOf(isListed ? collected.top(id) : 0, owned?.star ?? 0));
      showGains(this, collected, id, worth ? worth.reduce((sum, one) => sum + (one?.fightPower ?? 0), 0) : this.power, worth);
      for (const button of [this.__ural, this.__upstarbtn, this.__goact]) button.visible = isListed && !collected.isTheirs;
      showPrice(this, collected, id);
      this.__btnwarn.visible = collected.canRaise(id);
      this.__upstarbtn.disabled = collected.isSilent(id);
      this.__upstarbtn.label = owned ? this.growing : 'Kích Hoạt';
      const wearing = collected.wearing(id);
      this.__ural.visible &&= wearing !== undefined && (owned !== undefined || this.tellsWear);
      this.__ural.label = wearing ? wearLabels[wearing] : '';
      this.__ural.gray = wearing === 'on' && collected.wearRefusal(id) !== undefined;
      this.showFigure(isListed ? this.figureOf(id) : undefined, owned !== undefined);
      this.callLater(this.arrange);
    }

    /** What the column at the right holds. */
    protected get column(): Column {
      return { top: [this.__actdesc, this.__goact], foot: [this.__upstar, this.__maxstar, this.__desc], buttons: [this.__ural, this.__upstarbtn] };
    }

    private arrange(): void {
      arrange(this, this.column);
    }

    /** How to get it, in words. */
    protected wayTo(_id: number): string {
      return '';
    }

    /** The stars in view, each by its frame: 0 for a dark one. */
    protected starsOf(top: number, star: number): number[] {
      return starFrames(top, star);
    }

    /** A light on a star that has just been won, counted from 0. */
    protected shine(place: number, effect = 'ui_shengxing_xx'): void {
      if (this.scene) playOver(this.scene, effect, numbered<Clip>(this, '__star')[place], STAR_LIGHT);
    }

    /** What it is worth in the fight. */
    protected get power(): number {
      return this.collected.powerOf(this.chosen);
    }

    /** All that counts for it, where that is more than its star says. */
    protected get worth(): readonly (BaseAttribute | undefined)[] | undefined {
      return undefined;
    }

    // ---- its buttons

    /** What raising it is called. */
    protected get growing(): string {
      return 'Tăng Sao';
    }

    protected raise(): void {
      this.collected.raise(this.chosen);
    }

    /** A press on the button for wearing tells what is missing, also before one is owned; else there is none until then. */
    protected get tellsWear(): boolean {
      return false;
    }

    protected wear(): void {
      this.collected.wear(this.chosen);
    }

    // ---- its figure

    private showFigure(figure: Figure | undefined, isOwned: boolean): void {
      for (const button of [this.__liftbtn, this.__rightbtn]) button.visible = figure !== undefined;
      const standing = `${figure?.code} ${figure?.id} ${figure?.mount} ${isOwned}`;
      if (standing === this.standing) return;
      this.standing = standing;
      if (figure) this.showcase?.show(figure, isOwned);
    }

    /** It turns as long as the button is held. */
    private turns(button: Button, degrees: number): void {
      const turn = (): void => this.showcase?.turn(degrees);
      const end = (): void => frames.clear(button, turn);
      this.hear(button, Events.mouseDown, () => frames.loop(button, turn));
      for (const event of [Events.mouseUp, Events.mouseOut]) this.hear(button, event, end);
      this.whileShown(end);
    }
  }
  return LookPage as abstract new (scene?: UIScene3D) => Look & LookPage;
}
