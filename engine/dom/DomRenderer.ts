import { Button } from '../Button';
import { frames } from '../frames';
import { RichText } from '../RichText';
import { Changed, Sprite, type TreeWatcher } from '../Sprite';
import { Text } from '../Text';
import { DomPen, type Drawing, type NodeView } from './DomPen';
import { colorFilter } from './colorFilter';
import { clipPath } from './clipPath';
import { styledElement } from './styledElement';

/**
 * Shows the display tree as elements of the page. Once a frame it writes what has changed, and nothing is ever read
 * back. A node has one element, placed by a transform; a node that was never visible has none.
 */
export class DomRenderer implements TreeWatcher {
  private changedNodes: Sprite[] = [];
  private spareNodes: Sprite[] = [];
  private readonly pen = new DomPen();
  private drawings = 0;
  /** Hides what comes back. The first keeps all that was worked out, without a look at it in the meantime. */
  private readonly away = CSS.supports('content-visibility', 'hidden') ? 'content-visibility:hidden' : 'visibility:hidden';
  /** Of nodes that come back, the last that left last. */
  private readonly waiting: ViewElement[] = [];
  /** Of nodes that were destroyed since the last drawing: until then one still sees what stood there. */
  private readonly ended: NodeView[] = [];

  /** Elements are put into `parent`; the stage's own comes first. */
  constructor(private readonly root: Sprite, parent: HTMLElement) {
    Sprite.watcher = this;
    parent.append(this.mount(root).element);
    frames.onDraw(() => this.draw());
  }

  changed(node: Sprite): void {
    this.changedNodes.push(node);
  }

  destroyed(node: Sprite): void {
    const view = node.rendered as NodeView | null;
    if (!view) return;
    // Its element goes with the next drawing of the node above.
    this.ended.push(view);
    if (node.comesBack) {
      view.element.remove();
      this.forget(view.element as ViewElement);
    }
    node.rendered = null;
  }

  /** Writes all changes now. Typing needs it: a field must stand on the page before it can take the keys. */
  draw(): void {
    this.drawings += 1;
    // Not before: until now the grounds of what has closed stood below its words.
    for (const view of this.ended) DomPen.reuse(view);
    while (this.changedNodes.length) {
      const nodes = this.changedNodes;
      this.changedNodes = this.spareNodes;
      for (const node of nodes) {
        node.queued = false;
        if (node.onStage && node.dirty) this.write(node);
      }
      nodes.length = 0;
      this.spareNodes = nodes;
    }
    // Cells that go back to a pool would hold the whole window.
    for (const { element } of this.ended) element.replaceChildren();
    this.ended.length = 0;
  }

  private write(node: Sprite): void {
    const view = node.rendered as NodeView | null;
    // One that has none comes with the node above.
    if (view) this.update(node, view);
  }

  private mount(node: Sprite): NodeView {
    node.dirty = 0;
    const drawing: Drawing = {
      element: null,
      node,
      own: null,
      parts: [],
      used: 0,
      skin: '',
      picture: '',
      transform: transformOf(node),
      look: lookOf(node),
      worn: '',
      written: '',
      placed: '',
      movedAt: -9,
    };
    this.pen.draw(node, drawing);
    drawing.worn = drawing.skin;
    drawing.placed = drawing.transform;
    drawing.written = drawing.look + drawing.picture;
    const element: ViewElement = styledElement('div', drawing.worn, stylesOf(drawing.placed, drawing.written));
    for (const part of drawing.parts) element.append(part.element);
    const view = Object.assign(drawing, { element });
    node.rendered = element.view = view;
    this.place(node, view);
    return view;
  }

  private update(node: Sprite, view: NodeView): void {
    const { dirty } = node;
    // What is not seen has left the page: all waits until it is seen again.
    if (!node.visible) return;
    node.dirty = 0;
    if (dirty & (Changed.place | Changed.size)) view.transform = transformOf(node);
    // A mask may stay where it is while the node moves.
    if (dirty & Changed.look || node.mask) view.look = lookOf(node);
    if (dirty & Changed.content) {
      this.pen.draw(node, view);
      if (view.skin !== view.worn) view.element.className = view.worn = view.skin;
    }
    this.writeRest(view, view.look + view.picture);
    if (dirty & Changed.children) this.place(node, view);
  }

  /**
   * What moves in frame after frame has its transform written; all else is written in one go, which is the quicker way
   * for many styles. As an attribute, because the browser keeps what it has read of equal ones, and what it worked out
   * for an element whose styles were never written one by one.
   */
  private writeRest(view: NodeView, rest: string): void {
    const moves = view.transform !== view.placed;
    if (!moves && rest === view.written) return;
    const isMoving = moves && this.drawings - view.movedAt <= 1;
    if (moves) view.movedAt = this.drawings;
    view.placed = view.transform;
    if (isMoving && rest === view.written) view.element.style.transform = view.transform;
    else view.element.setAttribute('style', stylesOf(view.transform, rest));
    view.written = rest;
  }

  /** Brings the elements of the children into their order, moving as few as it can. */
  private place(node: Sprite, view: NodeView): void {
    const { element } = view;
    let next: ChildNode | null = view.own ? view.own.nextSibling : element.firstChild;
    for (const child of node.children) {
      if (!child.visible) continue;
      const known = child.rendered as NodeView | null;
      const childView = known ?? this.mount(child);
      if (known && (child.dirty || known.written === this.away)) this.update(child, known);
      next = this.dropGone(next, node);
      const childElement = childView.element;
      if (next === childElement) {
        next = next.nextSibling;
        continue;
      }
      // One that went to the top is taken out, instead of moving all others below it.
      if (next && next.nextSibling === childElement) {
        const moved = next;
        next = childElement.nextSibling;
        moved.remove();
        continue;
      }
      element.insertBefore(childElement, next);
    }
    while (next) {
      const gone = next;
      next = next.nextSibling;
      this.takeOff(gone as ViewElement);
    }
  }

  private dropGone(from: ChildNode | null, parent: Sprite): ChildNode | null {
    let next = from as ViewElement | null;
    while (next && (next.view?.node.parent !== parent || !next.view.node.visible)) {
      const gone = next;
      next = next.nextSibling as ViewElement | null;
      this.takeOff(gone);
    }
    return next;
  }

  /** Whoever comes back waits in his place: the browser keeps all that it has worked out for him. */
  private takeOff(element: ViewElement): void {
    const { view } = element;
    if (!view?.node.comesBack || view.node.destroyed) {
      element.remove();
      return;
    }
    if (view.written === this.away) return;
    this.writeRest(view, this.away);
    this.forget(element);
    if (this.waiting.push(element) <= MOST_WAITING) return;
    const longest = this.waiting.shift()!;
    if (longest.view?.written === this.away) longest.remove();
  }

  private forget(element: ViewElement): void {
    const at = this.waiting.indexOf(element);
    if (at >= 0) this.waiting.splice(at, 1);
  }
}

/** The page is slower for each element on it, hidden ones too. */
const MOST_WAITING = 8;

const stylesOf = (transform: string, rest: string): string => (transform ? `transform:${transform};${rest}` : rest);

function transformOf(node: Sprite): string {
  const { x, y, scaleX, scaleY, rotation, pivotX, pivotY } = node;
  if (scaleX === 1 && scaleY === 1 && !rotation) return x - pivotX || y - pivotY ? `translate(${round(x - pivotX)}px,${round(y - pivotY)}px)` : '';
  let transform = `translate(${round(x)}px,${round(y)}px)`;
  if (rotation) transform += ` rotate(${round(rotation)}deg)`;
  if (scaleX !== 1 || scaleY !== 1) transform += ` scale(${scaleX},${scaleY})`;
  if (pivotX || pivotY) transform += ` translate(${round(-pivotX)}px,${round(-pivotY)}px)`;
  return transform;
}

function lookOf(node: Sprite): string {
  const filter = colorFilter(node.looksGray, node.filters, node instanceof Text || node instanceof RichText, node instanceof Button && node.label !== '');
  const clip = clipPath(node);
  return `${node.alpha === 1 ? '' : `opacity:${node.alpha};`}${filter && `filter:${filter};`}${clip && `clip-path:${clip};`}`;
}

type ViewElement = HTMLElement & { view?: NodeView };

/** Hundredths of a pixel are enough, and short texts are read faster. */
function round(value: number): number {
  return Math.round(value * 100) / 100 || 0;
}
