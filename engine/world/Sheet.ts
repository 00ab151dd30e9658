/** How something is painted once into the sheet, in stage pixels from its upper left corner. */
type Painter = (pen: CanvasRenderingContext2D) => void;

/** A painted piece of the sheet. Many quads may show it. */
export class SheetPiece {
  /** Place in the sheet, in sheet pixels; -1 until it has one. */
  left = -1;
  top = -1;
  dirty = true;

  constructor(readonly sheet: Sheet, public width: number, public height: number, public paint: Painter) {}

  /** Paints it anew before the next frame. A new size may be given. */
  repaint(width = this.width, height = this.height): void {
    this.sheet.change(this, width, height);
  }

  release(): void {
    this.sheet.release(this);
  }
}

interface Shelf {
  top: number;
  height: number;
  /** Free stretches, from left to right: left, right, left, right ... */
  free: number[];
}

/** Pieces keep this far apart, so that none bleeds into its neighbour. */
const GAP = 2;

/**
 * The one picture from which everything flat over the world is drawn: names, titles, life bars, digits. Pieces are
 * painted into it when they change, not each frame. Here is only the bookkeeping; the renderer paints what is dirty.
 */
export class Sheet {
  side = 2048;
  /** Sheet pixels of one stage pixel. */
  density = 1;
  readonly pictures = new Set<SheetPiece>();
  readonly changed = new Set<SheetPiece>();
  private shelves: Shelf[] = [];
  private bottom = 0;
  /** Counts up whenever everything has to be painted again, on a new surface. */
  generation = 0;

  add(width: number, height: number, paint: Painter): SheetPiece {
    const picture = new SheetPiece(this, width, height, paint);
    this.pictures.add(picture);
    this.changed.add(picture);
    this.place(picture);
    return picture;
  }

  change(picture: SheetPiece, width: number, height: number): void {
    if (!this.pictures.has(picture)) return;
    if (width !== picture.width || height !== picture.height) {
      this.free(picture);
      picture.width = width;
      picture.height = height;
      this.place(picture);
    }
    picture.dirty = true;
    this.changed.add(picture);
  }

  release(picture: SheetPiece): void {
    if (!this.pictures.delete(picture)) return;
    this.changed.delete(picture);
    this.free(picture);
  }

  /** Lays everything out anew: on a sharper screen, when the sheet is full, or after the graphics card was lost. */
  rebuild(side = this.side, density = this.density): void {
    this.side = side;
    this.density = density;
    this.shelves = [];
    this.bottom = 0;
    this.generation += 1;
    for (const picture of this.pictures) {
      picture.left = -1;
      picture.dirty = true;
      this.changed.add(picture);
    }
    // The highest first: shelves then lose the least.
    for (const picture of [...this.pictures].sort((a, b) => b.height - a.height)) if (picture.left < 0) this.place(picture);
  }

  private place(picture: SheetPiece): void {
    const width = Math.ceil(picture.width * this.density) + GAP;
    const height = Math.ceil(picture.height * this.density) + GAP;
    for (const shelf of this.shelves) {
      if (height > shelf.height || height < shelf.height * 0.6) continue;
      if (fit(shelf, width, picture)) return;
    }
    const high = Math.ceil(height / 16) * 16;
    if (this.bottom + high <= this.side && width <= this.side) {
      const shelf: Shelf = { top: this.bottom, height: high, free: [0, this.side] };
      this.bottom += high;
      this.shelves.push(shelf);
      fit(shelf, width, picture);
      return;
    }
    for (const shelf of this.shelves) if (height <= shelf.height && fit(shelf, width, picture)) return;
    if (this.side < MOST) this.rebuild(this.side * 2);
    // Past the largest sheet there is, what finds no room stays unseen rather than drawing over others.
    else picture.left = -1;
  }

  private free(picture: SheetPiece): void {
    if (picture.left < 0) return;
    const shelf = this.shelves.find((one) => one.top === picture.top);
    if (shelf) {
      const { free } = shelf;
      const left = picture.left;
      const right = left + Math.ceil(picture.width * this.density) + GAP;
      let at = 0;
      while (at < free.length && free[at] < left) at += 2;
      free.splice(at, 0, left, right);
      for (let i = free.length - 2; i >= 2; i -= 2) if (free[i] === free[i - 1]) free.splice(i - 1, 2);
    }
    picture.left = -1;
  }
}

const MOST = 4096;

function fit(shelf: Shelf, width: number, picture: SheetPiece): boolean {
  const { free } = shelf;
  for (let i = 0; i < free.length; i += 2) {
    if (free[i + 1] - free[i] < width) continue;
    picture.left = free[i];
    picture.top = shelf.top;
    free[i] += width;
    if (free[i] === free[i + 1]) free.splice(i, 2);
    return true;
  }
  return false;
}
