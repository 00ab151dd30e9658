/** One piece of a name plate: a line of text, a picture, a number. */
export abstract class PlatePart {
  x = 0;
  y = 0;
  visible = true;
  scale = 1;
  destroyed = false;

  /** Unscaled size. */
  abstract get width(): number;
  abstract get height(): number;
  abstract paint(pen: CanvasRenderingContext2D): void;

  destroy(): void {
    this.destroyed = true;
  }
}
