import { Changed, type Sprite } from './Sprite';

export type DrawCommand =
  | { kind: 'line'; fromX: number; fromY: number; toX: number; toY: number; color: string; width: number }
  | { kind: 'rect'; x: number; y: number; width: number; height: number; color: string; alpha: number }
  | { kind: 'frame'; x: number; y: number; width: number; height: number; color: string; line: number }
  /** Angles in degrees: 0 right, clockwise. */
  | { kind: 'pie'; x: number; y: number; radius: number; start: number; end: number; color: string; alpha: number };

/** What a node draws of its own, below its children. Commands may be changed in place, then `redraw`. */
export class Graphics {
  readonly commands: DrawCommand[] = [];

  constructor(private readonly node: Sprite) {
    node.graphics = this;
  }

  /** The drawing of a node, made when first asked for. */
  static of(node: Sprite): Graphics {
    return node.graphics ?? new Graphics(node);
  }

  clear(): this {
    this.commands.length = 0;
    return this.redraw();
  }

  drawLine(fromX: number, fromY: number, toX: number, toY: number, color: string, width = 1): this {
    return this.add({ kind: 'line', fromX, fromY, toX, toY, color, width });
  }

  drawRect(x: number, y: number, width: number, height: number, color: string, alpha = 1): this {
    return this.add({ kind: 'rect', x, y, width, height, color, alpha });
  }

  /** An empty rectangle, its line inside the given size. */
  drawFrame(x: number, y: number, width: number, height: number, color: string, line = 1): this {
    return this.add({ kind: 'frame', x, y, width, height, color, line });
  }

  drawPie(x: number, y: number, radius: number, start: number, end: number, color: string, alpha = 1): this {
    return this.add({ kind: 'pie', x, y, radius, start, end, color, alpha });
  }

  redraw(): this {
    this.node.invalidate(Changed.content);
    return this;
  }

  private add(command: DrawCommand): this {
    this.commands.push(command);
    return this.redraw();
  }
}
