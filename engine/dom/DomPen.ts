import type { DrawCommand } from '../Graphics';
import { Loader } from '../Loader';
import { pieSweep } from '../maskOutline';
import type { Pen } from '../Pen';
import type { Picture, SizeGrid } from '../Picture';
import { Changed, type Sprite } from '../Sprite';
import { textStretch } from '../text/letterStretch';
import type { Outline } from '../text/outline';
import type { TextBlock } from '../text/TextBlock';
import { pictureClass } from './cssClass';
import { drawSliced } from './drawSliced';
import { keepCanvas, takeCanvas } from './keptCanvases';
import { styledElement } from './styledElement';
import { writeText } from './writeText';

/** What stands on the page for a node. */
export interface NodeView extends Drawing {
  element: HTMLElement;
}

/** What was drawn for a node, and how its element looks. */
export interface Drawing {
  /** Made after the first drawing, which tells how it looks. */
  element: HTMLElement | null;
  readonly node: Sprite;
  /** The last child element that belongs to the node's own drawing; those of its children follow. */
  own: ChildNode | null;
  readonly parts: Part[];
  /** Parts that the last drawing used. */
  used: number;
  /** Of the node's own element: class and size of the picture it shows, its place, and everything else. */
  skin: string;
  picture: string;
  transform: string;
  look: string;
  /** What the element has now. */
  worn: string;
  written: string;
  placed: string;
  /** The drawing in which it last moved. */
  movedAt: number;
}

/** One element of a node's own drawing. */
export interface Part {
  element: HTMLElement;
  skin: string;
  css: string;
  content: unknown;
}

/** What is drawn again when a picture has come. */
const waiting = new Map<Picture, Set<Sprite>>();

function drawWhenThere(node: Sprite, picture: Picture): void {
  const known = waiting.get(picture);
  if (known) return void known.add(node);
  const nodes = new Set([node]);
  waiting.set(picture, nodes);
  Loader.loadUntilThere(picture.url, 'image', () => {
    waiting.delete(picture);
    for (const one of nodes) one.invalidate(Changed.content);
  });
}

/** Draws with elements: the first picture on the node's own, everything else on elements below those of its children. */
export class DomPen implements Pen {
  private view!: Drawing;

  draw(node: Sprite, view: Drawing): void {
    this.view = view;
    view.skin = view.picture = '';
    view.used = 0;
    node.paint(this);
    while (view.parts.length > view.used) view.parts.pop()!.element.remove();
    view.own = view.parts.at(-1)?.element ?? null;
  }

  /** A node is gone for good: what was drawn for it may serve the next one. */
  static reuse(view: Drawing): void {
    for (const { element, content } of view.parts)
      if (typeof content === 'string' && element.localName === 'canvas') keepCanvas(content, element as HTMLCanvasElement);
  }

  picture(picture: Picture, x: number, y: number, width: number, height: number, grid: SizeGrid | null = null, frame = 0, frames = 1): void {
    if (!(width > 0) || !(height > 0)) return;
    if (grid && (Math.abs(width - picture.width) > 0.5 || Math.abs(height - picture.height / frames) > 0.5)) {
      return this.sliced(picture, x, y, width, height, grid, frame, frames);
    }
    const part = frames > 1 ? `background-position:0 ${(frame / (frames - 1)) * 100}%;background-size:100% ${frames * 100}%;` : '';
    const css = `width:${width}px;height:${height}px;${part}`;
    const { view } = this;
    if (x === 0 && y === 0 && !view.skin && view.used === 0) {
      view.skin = pictureClass(picture);
      view.picture = css;
    } else this.part('div', at(x, y) + css, pictureClass(picture));
  }

  private sliced(picture: Picture, x: number, y: number, width: number, height: number, grid: SizeGrid, frame: number, frames: number): void {
    const shows = `${picture.url}|${frame}/${frames}|${width}x${height}|${grid.top},${grid.right},${grid.bottom},${grid.left}`;
    if (this.view.parts[this.view.used]?.content !== shows) {
      const drawn = takeCanvas(shows);
      if (drawn) this.insert({ element: drawn, skin: '', css: '', content: shows });
    }
    const isThere = this.view.parts[this.view.used]?.content === shows;
    const image = isThere ? null : (Loader.getRes(picture.url) as HTMLImageElement | null);
    const ground = isThere || image || !picture.ground ? '' : `;background:${picture.ground}`;
    const part = this.part('canvas', `${at(x, y)}width:${width}px;height:${height}px${ground}`);
    if (isThere) return;
    if (image) {
      part.content = shows;
      drawSliced(part.element as HTMLCanvasElement, image, grid, width, height, frame, frames);
      return;
    }
    drawWhenThere(this.view.node, picture);
  }

  glyph(picture: Picture, x: number, y: number, width: number, height: number, index: number, count: number): void {
    const place = count > 1 ? (index / (count - 1)) * 100 : 0;
    this.part(
      'div',
      `${at(x, y)}width:${width}px;height:${height}px;background-position:${place}% 0;background-size:${count * 100}% 100%`,
      pictureClass(picture),
    );
  }

  text(block: TextBlock, x: number, y: number, outline: Outline | null = null): void {
    writeText(block, x, y, outline, textStretch(this.view.node, block), (css, type) => this.part('div', css, type, true));
  }

  canvas(canvas: HTMLCanvasElement, x: number, y: number, width: number, height: number): void {
    const css = `${at(x, y)}width:${width}px;height:${height}px`;
    const { view } = this;
    const part = view.parts[view.used];
    if (part?.element !== canvas) {
      const fresh: Part = { element: canvas, skin: '', css: '', content: null };
      this.insert(fresh);
    }
    this.part('canvas', css);
  }

  shape(command: DrawCommand): void {
    switch (command.kind) {
      case 'rect':
        this.part('div', `${box(command)}background:${command.color};opacity:${command.alpha}`);
        break;
      case 'frame':
        this.part('div', `${box(command)}box-sizing:border-box;border:${command.line}px solid ${command.color}`);
        break;
      case 'line': {
        const { fromX, fromY, toX, toY, width, color } = command;
        const length = Math.hypot(toX - fromX, toY - fromY);
        const turn = Math.atan2(toY - fromY, toX - fromX);
        this.part(
          'div',
          `width:${length}px;height:${width}px;background:${color};transform:translate(${fromX}px,${fromY}px) rotate(${turn}rad) translateY(${-width / 2}px)`,
        );
        break;
      }
      case 'pie': {
        const { x, y, radius, start, end, color, alpha } = command;
        const sweep = pieSweep(start, end);
        if (sweep > 0)
          this.part(
            'div',
            `${at(x - radius, y - radius)}width:${radius * 2}px;height:${radius * 2}px;border-radius:50%;opacity:${alpha};background:conic-gradient(from ${start + 90}deg,${color} ${sweep}deg,transparent 0)`,
          );
        break;
      }
    }
  }

  /** The next element of the drawing: the one that stood there before, with its styles written when they differ. */
  private part(tag: 'div' | 'canvas', css: string, skin = '', isText = false): Part {
    const { view } = this;
    let part = view.parts[view.used];
    if (!part || part.element.localName !== tag) {
      part = { element: styledElement(tag, skin, css), skin, css, content: null };
      this.insert(part);
    }
    view.used += 1;
    if (part.css !== css) {
      part.css = css;
      part.element.setAttribute('style', css);
    }
    // Where a picture stands now, a text may have stood.
    if (!isText && tag === 'div' && part.content !== null) {
      part.content = null;
      part.element.textContent = '';
    }
    if (part.skin !== skin) part.element.className = part.skin = skin;
    return part;
  }

  private insert(part: Part): void {
    const { view } = this;
    const before = view.parts[view.used];
    const last = view.used > 0 ? view.parts[view.used - 1].element : null;
    view.element?.insertBefore(part.element, before?.element ?? (last ? last.nextSibling : view.element.firstChild));
    view.parts.splice(view.used, 0, part);
  }
}

const at = (x: number, y: number): string => (x || y ? `left:${x}px;top:${y}px;` : '');

function box({ x, y, width, height }: { x: number; y: number; width: number; height: number }): string {
  return `${at(x, y)}width:${width}px;height:${height}px;`;
}
