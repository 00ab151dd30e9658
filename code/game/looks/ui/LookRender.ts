import { Logics } from '#game/Logics';
import { ifThere } from '#game/ui/showInstead';
import { LookRenderUI } from '#layouts/common/LookRenderUI';
import type { Collected } from '../Collected';

/** What an entry of a collection's tree shows. */
export interface LookEntry {
  id: number;
  collected: Collected;
  /** Whether a red dot stands at it. */
  waits: boolean;
  /** Whether its name has its colour; where nothing is said, that tells that it is owned. */
  isLit?: boolean;
  /** A line below its name. */
  note?: string;
  /** Before its name, where the publisher has this picture. */
  head?: string;
}

/** What rows of looks have, whatever their table. */
interface LookRow {
  id?: number;
  name?: string;
  /** Colour of the name. */
  type?: number;
  /** A small picture beside it. */
  tagnames?: string;
}

/** What is not owned: it can be read on every ground, and its note steps back behind it. */
const PALE = '#e8dcc4';
const NOTE = { usual: '#a89f8c', chosen: '#d8ccb4' };
/** Room for a name: beside a mark, and alone; where it begins, also behind a picture; how high it is by itself, and above a line. */
const NAME = { beside: 150, alone: 194, x: 20, behind: 58, high: 44, above: 24 };
/** Where the tag stands: by itself, and above the word of what is worn. */
const TAG = { alone: 15, above: 4 };

/** A name in its colour; pale while the look is not owned. */
export function nameOf({ name = '', type = 0 }: LookRow = {}, isOwned = true): string {
  return isOwned ? Logics.itemLogic.colorString(name, type) : `<font color='${PALE}'>${name}</font>`;
}

/** The row of one, with its name and the colour that it has there. */
export function rowOf({ form }: Collected, id: number): LookRow | undefined {
  const row: (LookRow & { id: number }) | undefined = form.rows.row(id);
  return row && { ...row, name: form.called?.(row) || row.name, ...(form.colour && { type: form.colour(row) }), ...(form.tag && { tagnames: form.tag(row) }) };
}

/** A look in the tree of its collection: its name, pale until it is owned, whether it is worn, and whether something waits. */
export class LookRender extends LookRenderUI {
  override draw(): void {
    super.draw();
    const { id: place, param0, data } = this.dataSource;
    const { id, collected, waits, isLit = collected.own(id) !== undefined, note = '', head } = data as LookEntry;
    const row = rowOf(collected, id);
    this.__imgSelect.visible = place === param0;
    this.__txt.innerHTML = nameOf(row, isLit);
    this.__txt.height = note ? NAME.above : NAME.high;
    this.__note.innerHTML = note;
    this.__note.color = place === param0 ? NOTE.chosen : NOTE.usual;
    this.__btnwarn.visible = waits;
    this.__using.visible = collected.isWorn(id);
    this.__tagnames.visible = Boolean(row?.tagnames);
    this.__tagnames.y = this.__using.visible ? TAG.above : TAG.alone;
    this.__head.skin = ifThere(head);
    this.__head.visible = this.__head.skin !== '';
    this.__head.gray = !isLit;
    const x = this.__head.visible ? NAME.behind : NAME.x;
    const room = (width: number): number => width - x + NAME.x;
    this.__txt.x = this.__note.x = x;
    this.__txt.width = room(this.__using.visible || this.__tagnames.visible ? NAME.beside : NAME.alone);
    this.__note.width = room(NAME.beside);
    this.__tagnames.skin = row?.tagnames ? `common/${row.tagnames}.png` : '';
  }
}
