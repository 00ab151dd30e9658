import { Page } from '#engine/dom/Page';
import { Graphics } from '#engine/Graphics';
import { pictures } from '#engine/pictures';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import type { View } from '#engine/View';
import { Player } from '#game/player/Player';
import { Game } from '#game/Game';
import { startGame } from '#game/main/start';
import { TipsBase } from '#game/ui/TipsBase';
import { allLayouts } from '#layouts/all';
import type { CatalogueEntry } from '../../tools/layouts/compile';
import { fillSample, type CellClass } from './fillSample';
import { findFaults } from './findFaults';

/** Where the list of names ends. */
const LEFT = 270;
const SHEET_GAP = 24;

/** Shows layouts as their screens would look: one in full size, or many as a sheet. */
export class LayoutPage {
  private readonly cells = new Map<string, CellClass>();
  private readonly place = new Sprite();
  /** Counts what was asked for: an older answer that comes late is dropped. */
  private turn = 0;

  constructor(private readonly entries: readonly CatalogueEntry[]) {
    Page.open();
    startGame({});
    Game.player = new Player();
    Object.assign(Game, { jsons: {} });
    pictures.format = (url) => `/${url}`;
    // Below the game's layers, so that dialogs opened from a console stand above.
    stage.addChildAt(this.place, 0);
  }

  keyOf({ folder, name }: CatalogueEntry): string {
    return `${folder}.${name}`;
  }

  /** Shows one layout; gives its place on the page and what is wrong with it. */
  async showOne(key: string): Promise<{ area: { x: number; y: number; width: number; height: number }; faults: string[] }> {
    const turn = ++this.turn;
    const entry = this.entries.find((candidate) => this.keyOf(candidate) === key);
    if (!entry) throw new Error(`there is no layout ${key}`);
    const view = await this.make(entry);
    if (turn !== this.turn) return { area: { x: 0, y: 0, width: 0, height: 0 }, faults: [] };
    this.clear();
    const room = stage.width - LEFT;
    const x = Math.max(LEFT + 30, Math.round(LEFT + (room - view.width) / 2));
    const y = Math.max(30, Math.round((stage.height - view.height) / 2));
    this.ground(x, y, view);
    this.place.addChild(view).pos(x, y);
    return { area: { x, y, width: view.width, height: view.height }, faults: findFaults(view, entry.members) };
  }

  /** Shows many layouts smaller, in rows. Gives the names that found no room. */
  async showSheet(keys: readonly string[]): Promise<string[]> {
    const turn = ++this.turn;
    this.clear();
    let x = LEFT + SHEET_GAP;
    let y = SHEET_GAP;
    let rowHeight = 0;
    for (const [i, key] of keys.entries()) {
      const entry = this.entries.find((candidate) => this.keyOf(candidate) === key);
      if (!entry) continue;
      const view = await this.make(entry);
      if (turn !== this.turn) return [];
      const scale = Math.min(1, 380 / view.width, 250 / view.height);
      const width = Math.max(120, view.width * scale);
      if (x + width > stage.width - SHEET_GAP) {
        x = LEFT + SHEET_GAP;
        y += rowHeight + SHEET_GAP + 20;
        rowHeight = 0;
      }
      if (y + view.height * scale > stage.height) return keys.slice(i);
      view.scale = scale;
      this.place.addChild(view).pos(x, y);
      x += width + SHEET_GAP;
      rowHeight = Math.max(rowHeight, view.height * scale);
    }
    return [];
  }

  /** Shows the item tips of all families, filled from the local host's tables. */
  async showItemTips(): Promise<void> {
    const turn = ++this.turn;
    const { showTips } = await import('./tips');
    if (turn !== this.turn) return;
    this.clear();
    showTips(this.place, document.getElementById('names') ? LEFT : 0);
  }

  private clear(): void {
    this.place.removeChildren(true);
    this.place.graphics?.clear();
  }

  /** Panels and cells without a ground of their own lie on a dark one, as in their dialog. */
  private ground(x: number, y: number, { width, height }: View): void {
    Graphics.of(this.place).drawRect(x - 12, y - 12, width + 24, height + 24, '#161c27');
  }

  private async make(entry: CatalogueEntry): Promise<View> {
    for (const shown of Object.values(entry.shows)) await this.loadCell(shown);
    const Layout = await allLayouts[this.keyOf(entry)]();
    const view = new Layout();
    fillSample(view, entry, (layout) => this.cells.get(layout));
    // Tips would go to the pointer.
    if (view instanceof TipsBase) view.syncPosition = () => undefined;
    return view;
  }

  /** A cell that fills itself like the layout it is. */
  private async loadCell(key: string): Promise<void> {
    const entry = this.entries.find((candidate) => this.keyOf(candidate) === key);
    if (!entry || this.cells.has(key)) return;
    const Layout = await allLayouts[key]();
    const { cells } = this;
    this.cells.set(key, class extends (Layout as new () => View) {
      constructor() {
        super();
        fillSample(this, entry!, (layout) => cells.get(layout));
      }
    });
  }
}
