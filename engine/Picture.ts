import { EventDispatcher } from './EventDispatcher';
import { Events } from './Events';

/** Borders that keep their size while the middle stretches, in pixels of the picture. */
export interface SizeGrid {
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
  readonly left: number;
}

/** What is known of a picture before it has arrived. */
export interface PictureFacts {
  w?: number;
  /** Of the whole picture: states and frames stand one below the other. */
  h?: number;
  states?: number;
  /** "top,right,bottom,left" */
  slice?: string;
  /** Colour that stands in its place until it has come: words on it can be read at once. */
  ground?: string;
}

/**
 * One picture of the interface, known by its short address ("common/btn_close.png"). Its size is readable at once when
 * it was listed, else from its arrival on, which "change" tells.
 */
export class Picture extends EventDispatcher {
  width = 0;
  height = 0;
  states: number | undefined;
  grid: SizeGrid | null = null;
  ground = '';
  /** The page shows it, but it has not come yet. */
  isAwaited = false;
  /** Where the page finds it; filled in when first needed. */
  address = '';

  constructor(readonly url: string) {
    super();
  }

  get hasSize(): boolean {
    return this.width > 0;
  }

  know(facts: PictureFacts): void {
    this.states = facts.states ?? this.states;
    this.grid = facts.slice ? parseSizeGrid(facts.slice) : this.grid;
    this.ground = facts.ground ?? this.ground;
    const { w = this.width, h = this.height } = facts;
    if (w === this.width && h === this.height) return;
    this.width = w;
    this.height = h;
    this.event(Events.change);
  }
}

/** Reads "top,right,bottom,left"; a missing or unreadable number is 0. Null when nothing is kept. */
export function parseSizeGrid(text: string): SizeGrid | null {
  const [top = 0, right = 0, bottom = 0, left = 0] = text.split(',').map((part) => Math.max(0, Number.parseFloat(part) || 0));
  return top || right || bottom || left ? { top, right, bottom, left } : null;
}
