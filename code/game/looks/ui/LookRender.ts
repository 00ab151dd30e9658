import { Logics } from '#game/Logics';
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

const GREY = '#a4a4a4';
/** Room for a name: beside a mark, and alone; where it stands by itself, and above a line. */
const NAME = { beside: 150, alone: 190, y: 14, above: 5 };

/** A name in its colour; grey while the look is not owned. */
export function nameOf({ name = '', type = 0 }: LookRow = {}, isOwned = true): string {
  return isOwned ? Logics.itemLogic.colorString(name, type) : `<font color='${GREY}'>${name}</font>`;
}

/** The row of one, with its name and the colour that it has there. */
export function rowOf({ form }: Collected, id: number): LookRow | undefined {
  const row: (LookRow & { id: number }) | undefined = form.rows.row(id);
  return row && { ...row, name: form.called?.(row) || row.name, ...(form.colour && { type: form.colour(row) }), ...(form.tag && { tagnames: form.tag(row) }) };
}

/** A look in the tree of its collection: its name, grey until it is owned, whether it is worn, and whether something waits. */
export class LookRender extends LookRenderUI {
  override draw(): void {
    super.draw();
    const { id: place, param0, data } = this.dataSource;
    const { id, collected, waits, isLit = collected.own(id) !== undefined, note = '' } = data as LookEntry;
    const row = rowOf(collected, id);
    this.__imgSelect.visible = place === param0;
    this.__txt.innerHTML = nameOf(row, isLit);
    this.__txt.y = note ? NAME.above : NAME.y;
    this.__note.innerHTML = note;
    this.__btnwarn.visible = waits;
    this.__using.visible = collected.isWorn(id);
    this.__tagnames.visible = Boolean(row?.tagnames);
    this.__txt.width = this.__using.visible || this.__tagnames.visible ? NAME.beside : NAME.alone;
    this.__tagnames.skin = row?.tagnames ? `common/${row.tagnames}.png` : '';
  }
}
