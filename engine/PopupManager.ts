import type { Dialog } from './Dialog';
import { EventDispatcher } from './EventDispatcher';
import { Events } from './Events';
import { frames } from './frames';
import { Graphics } from './Graphics';
import { Sprite } from './Sprite';
import { stage } from './Stage';

type Phase = 'opening' | 'open' | 'closing';

/** Who presses so soon after a dialog has gone still meant the dialog. */
const MEANT_MS = 400;

/** Who opens one window from another one has the game dark all the while. */
const SWITCH_MS = 100;

/** Takes the presses on what lies behind a modal dialog, but for some that asks for them while the dialog stands. */
class Mask extends Sprite {
  readonly reaches = new Set<Sprite>();

  override hitTest(parentX: number, parentY: number): Sprite | null {
    const hit = super.hitTest(parentX, parentY);
    if (!hit || !this.parent) return hit;
    const at = this.parent.localToGlobal({ x: parentX, y: parentY });
    for (const node of this.reaches) {
      const place = node.parent?.globalToLocal({ ...at });
      const reached = place && node.hitTest(place.x, place.y);
      if (reached) return reached;
    }
    return hit;
  }
}

/**
 * Puts dialogs on their layer and takes them off, keeps one dimming mask right below the topmost modal dialog, and knows
 * which dialogs stand. Raises "open" (dialog) when one has come onto the stage, "closing" when one begins to go and "close"
 * when it has left it.
 */
class PopupManager extends EventDispatcher {
  /** The layer that dialogs stand on; the stage until the game has layers. */
  layer: Sprite = stage;
  readonly mask = new Mask();
  /** Views of the layer that no dialog covers, for as long as they say so. */
  readonly above = new Map<Sprite, () => boolean>();
  /** Each opening and closing has a record of its own, so that the late end of an older one does nothing. */
  private readonly standing = new Map<Dialog, { phase: Phase; type?: string }>();

  /** The game turns dark as it grows: a slow device would else show the darkness long before the window. */
  private growing: Dialog | null = null;
  private lightSinceMs = -Infinity;

  private gone = { from: { x: 0, y: 0 }, to: { x: 0, y: 0 }, atMs: -Infinity };

  constructor() {
    super();
    this.mask.name = 'dialogMask';
    this.mask.mouseThrough = false;
  }

  /** All dialogs on the layer in drawing order, closing ones included. */
  get dialogs(): Dialog[] {
    const { standing, layer } = this;
    // One that comes only now stands below the others.
    const coming = [...standing.keys()].filter((dialog) => dialog.parent !== layer);
    return [...coming, ...(layer.children.filter((view) => standing.has(view as Dialog)) as Dialog[])];
  }

  isOpen(dialog: Dialog): boolean {
    const phase = this.standing.get(dialog)?.phase;
    return phase === 'opening' || phase === 'open';
  }

  isClosing(dialog: Dialog): boolean {
    return this.standing.get(dialog)?.phase === 'closing';
  }

  /** Whether the player sees a view and could press it: it is not hidden, and no window lies over it, nor the dark around one. */
  canReach(view: Sprite): boolean {
    if (!view.isSeen) return false;
    const { x, y } = view.localToGlobal({ x: view.width / 2, y: view.height / 2 });
    const over = this.onLayer(stage.hitTest(x, y));
    // Its own middle may let presses through.
    if (!over || (over === this.mask && this.mask.reaches.has(view))) return true;
    const own = this.onLayer(view);
    return own !== null && this.layer.getChildIndex(own) >= this.layer.getChildIndex(over);
  }

  /** What stands on the layer and is or holds a node. */
  private onLayer(node: Sprite | null): Sprite | null {
    while (node && node.parent !== this.layer) node = node.parent;
    return node;
  }

  /** Shows a dialog above the others, or brings it there. */
  open(dialog: Dialog): void {
    if (dialog.destroyed) return;
    if (this.isOpen(dialog)) {
      this.layer.addChild(dialog);
      return this.placeMask();
    }
    // Opened again while closing: it comes onto the stage anew, so that it fills itself with its new data.
    this.standing.delete(dialog);
    dialog.removeSelf();

    const opening = { phase: 'opening' as Phase };
    this.standing.set(dialog, opening);
    const isDark = this.mask.parent !== null || frames.time - this.lightSinceMs < SWITCH_MS;
    this.layer.addChild(dialog);
    // Its own hooks may have closed it again.
    if (this.standing.get(dialog) !== opening) return;
    this.placeMask();
    this.event('open', dialog);
    if (this.standing.get(dialog) !== opening) return;
    dialog.runEffect(true, () => {
      if (this.standing.get(dialog) !== opening || opening.phase !== 'opening') return;
      opening.phase = 'open';
      this.darken();
      dialog.onOpened(dialog.data);
    });
    if (!dialog.isModal) return;
    this.growing = isDark ? null : dialog;
    if (!isDark) frames.loop(this, this.darken);
    this.darken();
  }

  private darken(): void {
    const { growing } = this;
    const isGrowing = growing !== null && this.standing.get(growing)?.phase === 'opening';
    this.mask.alpha = isGrowing ? Math.min(1, growing.scaleX / growing.lastingScale) : 1;
    if (!isGrowing) frames.clear(this, this.darken);
  }

  /** Closes a dialog; `atOnce` leaves its effect out. */
  close(dialog: Dialog, type?: string, atOnce = false): void {
    const before = this.standing.get(dialog);
    if (!before || (before.phase === 'closing' && !atOnce)) return;
    if (before.phase !== 'closing')
      this.gone = { from: dialog.localToGlobal({ x: 0, y: 0 }), to: dialog.localToGlobal({ x: dialog.width, y: dialog.height }), atMs: frames.time };
    const closing = { phase: 'closing' as Phase, type: type ?? before.type };
    this.standing.set(dialog, closing);
    this.placeMask();
    this.event('closing', dialog);
    const done = (): void => {
      if (this.standing.get(dialog) === closing) dialog.removeSelf();
    };
    if (atOnce || !dialog.onStage) done();
    else dialog.runEffect(false, done);
  }

  /** A dialog calls this when it has left the stage, whoever took it off. */
  left(dialog: Dialog): void {
    const record = this.standing.get(dialog);
    if (!record) return;
    this.standing.delete(dialog);
    this.placeMask();
    dialog.onClosed(record.type);
    this.event('close', dialog);
    // What ran meanwhile may have opened it again.
    if (dialog.autoDestroyAtClosed && !this.standing.has(dialog)) dialog.destroy();
  }

  /** Whether a dialog stood here a moment ago, on the stage: a press on what lay behind it was meant for the dialog. */
  stoodAt(x: number, y: number): boolean {
    const { from, to, atMs } = this.gone;
    return frames.time - atMs < MEANT_MS && x >= from.x && x <= to.x && y >= from.y && y <= to.y;
  }

  /** Call after dialogs changed their order or the layer its place or scale. */
  placeMask(): void {
    for (const [view, isAbove] of this.above) if (view.parent === this.layer && isAbove()) this.layer.addChild(view);
    let below: Dialog | null = null;
    for (const dialog of this.dialogs) if (dialog.isModal && this.isOpen(dialog)) below = dialog;
    if (!below) {
      if (this.mask.parent) this.lightSinceMs = frames.time;
      this.mask.removeSelf();
      return;
    }
    // The whole page, however the layer is placed and scaled.
    const from = this.layer.globalToLocal({ x: 0, y: 0 });
    const to = this.layer.globalToLocal({ x: stage.width, y: stage.height });
    const width = Math.ceil(to.x - from.x);
    const height = Math.ceil(to.y - from.y);
    this.mask.pos(from.x, from.y);
    if (width !== this.mask.width || height !== this.mask.height || !this.mask.graphics) {
      this.mask.size(width, height);
      Graphics.of(this.mask).clear().drawRect(0, 0, width, height, '#000000', 0.4);
    }
    if (this.mask.parent !== this.layer) this.layer.addChildAt(this.mask, 0);
    const partner = below.maskPartner;
    let index = this.layer.getChildIndex(below);
    if (partner && this.isOpen(partner)) index = Math.min(index, this.layer.getChildIndex(partner));
    // Taking the mask out moves what lies above it down by one.
    if (this.layer.getChildIndex(this.mask) < index) index -= 1;
    this.layer.setChildIndex(this.mask, index);
  }
}

export const popupManager = new PopupManager();
stage.on(Events.resize, popupManager, popupManager.placeMask);
