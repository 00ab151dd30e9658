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
 * The page of a collection: all it lists, the figure of the chosen one, its stars, what the next costs and brings. A page is its
 * layout (the piece `LookPage`), its collection and what is special about it:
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
    private shown = '';

    constructor(protected readonly scene?: UIScene3D) {
      super();
    }

    /** What raising it is called. */
    protected get growing(): string {
      return 'Tăng Sao';
    }

    /** How to get it, in words. */
    protected wayTo(_id: number): string {
      return '';
    }

    /** Which one is meant when an entry is chosen: a cell may show several. */
    protected standsFor(entry: number): number {
      return entry;
    }

    /** A press on the button for wearing tells what is missing, also before one is owned; else there is none until then. */
    protected get tellsWear(): boolean {
      return false;
    }

    /** Whether a red dot stands at it. */
    protected waits(id: number): boolean {
      return this.collected.canRaise(id);
    }

    /** The one to begin with. */
    protected get first(): number {
      const ids = this.groups().flatMap((group) => group.ids);
      const { collected } = this;
      // Of another player one wants to see what he has.
      const shown = (id: number): boolean => (collected.isTheirs ? collected.isWorn(id) : collected.canRaise(id));
      return ids.find(shown) ?? (collected.isTheirs ? ids.find((id) => collected.own(id)) : undefined) ?? ids[0] ?? 0;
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
      this.showcase = new Showcase(this.scene, FIGURE.x, FIGURE.y);
      this.whileShown(() => {
        this.showcase?.clear();
        this.shown = '';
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

    protected raise(): void {
      this.collected.raise(this.chosen);
    }

    protected wear(): void {
      this.collected.wear(this.chosen);
    }

    /** Opens the group of one and shows it. */
    protected choose(id: number): void {
      const groups = this.groups();
      const group = Math.max(0, groups.findIndex(({ ids }) => ids.includes(id)));
      this.__tree.selectedLocation(group, Math.max(0, groups[group]?.ids.indexOf(id) ?? 0));
    }

    private fill(): void {
      fillTree(this.__tree, this.groups().map(({ data, ids }) => ({ data, items: ids.map((id) => this.entry(id)) })));
    }

    /** Shows all about the chosen one. */
    protected show(): void {
      const { chosen: id, collected } = this;
      const row = collected.form.rows.row(id);
      const own = collected.own(id);
      const figure = row && this.figureOf(id);
      for (const part of [this.__ural, this.__upstarbtn, this.__goact]) part.visible = row !== undefined && !collected.isTheirs;
      for (const part of [this.__liftbtn, this.__rightbtn]) part.visible = figure !== undefined;
      this.__name.innerHTML = nameOf(rowOf(collected, id));
      this.__actdesc.innerHTML = this.wayTo(id);
      this.__actdesc.visible = this.__actdesc.innerHTML !== '';
      this.callLater(this.arrange);
      showStars(this, this.starsOf(row ? collected.top(id) : 0, own?.star ?? 0));
      const { worth } = this;
      showGains(this, collected, id, worth ? worth.reduce((sum, one) => sum + (one?.fightPower ?? 0), 0) : this.power, worth);
      showPrice(this, collected, id);
      this.__btnwarn.visible = collected.canRaise(id);
      this.__upstarbtn.label = own ? this.growing : 'Kích Hoạt';
      const wearing = collected.wearing(id);
      this.__ural.visible &&= wearing !== undefined && (own !== undefined || this.tellsWear);
      this.__ural.label = wearing ? wearLabels[wearing] : '';
      const shown = `${figure?.code} ${figure?.id} ${figure?.mount} ${own !== undefined}`;
      if (shown === this.shown) return;
      this.shown = shown;
      if (figure) this.showcase?.show(figure, own !== undefined);
    }

    /** What its column holds. */
    protected get column(): Column {
      return { top: [this.__actdesc, this.__goact], foot: [this.__upstar, this.__maxstar, this.__desc], buttons: [this.__ural, this.__upstarbtn] };
    }

    private arrange(): void {
      arrange(this, this.column);
    }

    private entry(id: number): LookEntry {
      let entry = this.entries.get(id);
      if (!entry) this.entries.set(id, (entry = { id, collected: this.collected, waits: false }));
      return assign(entry, { waits: this.waits(id), ...this.inList(id) });
    }

    /** How its entry looks besides. */
    protected inList(_id: number): Pick<LookEntry, 'isLit' | 'note' | 'head'> {
      return {};
    }

    private readonly onChosen = (): void => {
      const entry = this.__tree.selectedItem?.data as LookEntry | undefined;
      const id = entry && this.standsFor(entry.id);
      // A group that has just been opened leaves the figure as it was.
      if (!id || id === this.chosen) return;
      this.chosen = id;
      this.keepDrawn(this.show);
    };

    /** The stars in view, each by its frame: 0 for a dark one. */
    protected starsOf(top: number, star: number): number[] {
      return starFrames(top, star);
    }

    /** A light on a star that has just been won, counted from 0. */
    protected shine(place: number, effect = 'ui_shengxing_xx'): void {
      if (this.scene) playOver(this.scene, effect, numbered<Clip>(this, '__star')[place], STAR_LIGHT);
    }

    /** The figure turns as long as the button is held. */
    private turns(button: Button, degrees: number): void {
      const turn = (): void => this.showcase?.turn(degrees);
      const end = (): void => frames.clear(button, turn);
      this.hear(button, Events.mouseDown, () => frames.loop(button, turn));
      for (const event of [Events.mouseUp, Events.mouseOut]) this.hear(button, event, end);
      this.whileShown(end);
    }

    /** What the chosen one is worth in the fight. */
    protected get power(): number {
      return this.collected.powerOf(this.chosen);
    }

    /** All that counts for the chosen one, where that is more than its star says. */
    protected get worth(): readonly (BaseAttribute | undefined)[] | undefined {
      return undefined;
    }

  }
  return LookPage as abstract new (scene?: UIScene3D) => Look & LookPage;
}
