import { Events } from '#engine/Events';
import type { Point, Rectangle, Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';

/** Corners, edge middles, centre. */
export type Anchor = 'lt' | 'rt' | 'lb' | 'rb' | 'l' | 'r' | 't' | 'b' | 'c';

interface Rule {
  offset: Point;
  rel: boolean;
  anchor: Point;
  refAnchor: Point;
  reference: Sprite | null;
}

type RuleValues = [offset?: Partial<Point> | null, mode?: 'abs' | 'rel' | null, anchor?: Anchor | null, refAnchor?: Anchor | null, reference?: Sprite | null];

/** Places views by their anchor points and keeps them placed: at every resize and each time they come onto the stage. */
export class LayoutManager {
  private readonly rules = new WeakMap<Sprite, Rule>();
  /** Those with a rule that are on the stage: the others may have been destroyed. */
  private readonly shown = new Set<Sprite>();

  /**
   * The view's `anchor` point lands on the reference's `refAnchor` point plus the offset, in pixels of the view's parent.
   * Without a reference "abs" means the screen, "rel" the view's parent. Only the view given: centred on the screen.
   * Registering again replaces the rule, and is how a view is placed anew after its own size changed.
   */
  register(view: Sprite, ...values: RuleValues): void {
    const rule = ruleOf(values);
    if (!this.rules.has(view)) {
      view.on(Events.shown, this, this.onShown, [view]);
      view.on(Events.hidden, this, this.onHidden, [view]);
      // Who hears first that it is hidden may destroy it: then nobody else hears of that.
      view.on(Events.destroyed, this, this.onHidden, [view]);
      if (view.onStage) this.shown.add(view);
    }
    this.rules.set(view, rule);
    place(view, rule);
  }

  /** Places the view once: now, or when it comes onto the stage. */
  arrangeOnce(view: Sprite, ...values: RuleValues): void {
    const rule = ruleOf(values);
    if (view.onStage) place(view, rule);
    else view.once(Events.shown, rule, () => place(view, rule));
  }

  unregister(view: Sprite): void {
    if (!this.rules.delete(view)) return;
    view.off(Events.shown, this, this.onShown);
    view.off(Events.hidden, this, this.onHidden);
    view.off(Events.destroyed, this, this.onHidden);
    this.shown.delete(view);
  }

  /** The page has a new size. */
  resize(): void {
    for (const view of this.shown) place(view, this.rules.get(view)!);
  }

  private onShown(view: Sprite): void {
    const rule = this.rules.get(view);
    if (!rule) return;
    this.shown.add(view);
    place(view, rule);
  }

  private onHidden(view: Sprite): void {
    this.shown.delete(view);
  }
}

function ruleOf([offset, mode, anchor, refAnchor, reference]: RuleValues): Rule {
  let own = anchor ?? 'c';
  let other = refAnchor ?? own;
  // An edge paired with the centre means the middle of that edge for both.
  if (own === 'c' && other.length === 1) own = other;
  else if (other === 'c' && own.length === 1) other = own;
  return {
    offset: { x: offset?.x ?? 0, y: offset?.y ?? 0 },
    rel: mode === 'rel',
    anchor: fractions(own),
    refAnchor: fractions(other),
    reference: reference ?? null,
  };
}

function fractions(anchor: Anchor): Point {
  return {
    x: anchor.includes('l') ? 0 : anchor.includes('r') ? 1 : 0.5,
    y: anchor.includes('t') ? 0 : anchor.includes('b') ? 1 : 0.5,
  };
}

function place(view: Sprite, { offset, rel, anchor, refAnchor, reference }: Rule): void {
  const { parent } = view;
  // Off the stage there are no common coordinates; it is placed when it comes.
  if (!parent || !view.onStage || reference?.destroyed) return;
  const node = reference ?? (rel && !isLayer(parent) ? parent : null);
  const point = node ? pointOf(node, refAnchor) : { x: stage.width * refAnchor.x, y: stage.height * refAnchor.y };
  parent.globalToLocal(point);
  view.pos(
    Math.round(point.x + offset.x + (view.pivotX - view.width * anchor.x) * view.scaleX),
    Math.round(point.y + offset.y + (view.pivotY - view.height * anchor.y) * view.scaleY),
  );
}

/** Full-size layers carry the page's size in pixels, whatever their scale: as a parent they stand for the screen. */
function isLayer(node: Sprite): boolean {
  return node === stage || node.parent === stage;
}

/** A point of a node, in stage pixels. */
function pointOf(node: Sprite, at: Point): Point {
  return node.localToGlobal({ x: node.width * at.x, y: node.height * at.y });
}

/** Where a node lies on the screen, in interface units. */
export function screenRectangle(node: Sprite, uiScale: number, part: Rectangle = { x: 0, y: 0, width: node.width, height: node.height }): Rectangle {
  const from = node.localToGlobal({ x: part.x, y: part.y });
  const to = node.localToGlobal({ x: part.x + part.width, y: part.y + part.height });
  return { x: from.x / uiScale, y: from.y / uiScale, width: (to.x - from.x) / uiScale, height: (to.y - from.y) / uiScale };
}
