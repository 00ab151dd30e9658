import type { Picture, SizeGrid } from './Picture';
import type { DrawCommand } from './Graphics';
import type { Outline } from './text/outline';
import type { TextBlock } from './text/TextBlock';

/**
 * What a node draws with, in its own units. Drawing tells what is to be seen, in order from below; the renderer keeps
 * and reuses what stands on the page. A test may hand in a pen that takes notes.
 */
export interface Pen {
  /** A picture, or one of `frames` equal parts that stand one below the other in it. */
  picture(picture: Picture, x: number, y: number, width: number, height: number, grid?: SizeGrid | null, frame?: number, frames?: number): void;
  /** One of `count` equal parts that stand side by side. */
  glyph(picture: Picture, x: number, y: number, width: number, height: number, index: number, count: number): void;
  text(block: TextBlock, x: number, y: number, outline?: Outline | null): void;
  shape(command: DrawCommand): void;
  canvas(canvas: HTMLCanvasElement, x: number, y: number, width: number, height: number): void;
}
