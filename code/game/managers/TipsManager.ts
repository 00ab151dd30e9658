import { Events, type PointerEvent } from '#engine/Events';
import { MOUSE, pointer } from '#engine/pointer';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';

/** What the manager needs of a tip. */
interface Tip extends Sprite {
  readonly target: Sprite | null;
  readonly needMouseTrick: boolean;
  readonly isPopup: boolean;
  autoDestroyAtClosed: boolean;
  show(target: Sprite | null, isclick: boolean, content: unknown): void;
  update(content: unknown): void;
  mouseTrackHandler(event: PointerEvent): void;
}

export type TipClass = new () => Tip;

/** A tip whose script comes when somebody needs the first. */
export class LateTip {
  tipClass: TipClass | undefined;
  private coming: Promise<void> | undefined;

  constructor(private readonly load: () => Promise<TipClass>) {}

  /** Where it fails, whoever asks next tries again. */
  fetch(): Promise<void> {
    return (this.coming ??= this.load().then((tipClass) => void (this.tipClass = tipClass), (error: unknown) => {
      this.coming = undefined;
      void Logics.errorLogic?.checkScripts();
      throw error;
    }));
  }
}

export type TipKind = TipClass | LateTip;

interface Registration {
  kind: TipKind;
  content: unknown;
  hoverOnly: boolean;
}

const { PROPERTY_ATK, PROPERTY_ATK_PER, PROPERTY_PHYDEF, PROPERTY_PHYDEF_PER, PROPERTY_LIFE, PROPERTY_LIFE_PER } = PropertyEnum;

/** Attack, defence and life have their own; all others share one. */
const attributeColors: Readonly<Record<number, string>> = {
  ...Object.fromEntries(Object.values(PropertyEnum).map((type) => [type, '#e477ff'])),
  [PROPERTY_ATK]: '#fc9010', [PROPERTY_ATK_PER]: '#fc9010',
  [PROPERTY_PHYDEF]: '#54ddff', [PROPERTY_PHYDEF_PER]: '#54ddff',
  [PROPERTY_LIFE]: '#6bff1b', [PROPERTY_LIFE_PER]: '#6bff1b',
};

/** A registration that a click does not pin. */
export const HOVER_ONLY = 999;

/** A finger that rests so long asks what lies there; before that it may press, scroll or drag. */
const HOLD_MS = 400;
/** It may tremble so far. */
const STILL = 8;

/**
 * Shows tips: one while the pointer rests on its target, and those that a click or a chat link pinned. A tip goes with its
 * target, when a dialog opens and, pinned, at a press outside it.
 */
export class TipsManager {
  private readonly registrations = new WeakMap<Sprite, Registration>();
  /** One tip of a class, kept until it is destroyed. */
  private readonly tips = new Map<TipClass, Tip>();
  private hovering: Tip | null = null;
  private readonly pinned = new Set<Tip>();
  /** Whose tip is still on its way. */
  private awaited: { target: Sprite | null; isClick: boolean; content: unknown } | null = null;
  /** What a finger has come down on. */
  private held: { target: Sprite; touchId: number; x: number; y: number } | null = null;
  /** Where the pointer has moved last, and what has come under it since: the player has not asked for that. */
  private readonly restsAt = { x: NaN, y: NaN };
  private under: Sprite | null = null;

  /** Colour of an attribute's text, by its type. */
  readonly attrtypeColor = attributeColors;

  /** Holds tips, corner pop-ups and reminders, above the dialogs. Only what lies on it takes the pointer. */
  container!: Sprite;

  init(): void {
    this.container = Game.tipsSprite;
    Common.evtMgr.listen(ModuleEvent.opendlg, this, this.closeAll);
    stage.on(Events.mouseMove, this, this.onMove);
    stage.on(Events.mouseDown, this, this.onPress);
  }

  /**
   * Shows a tip of that class while the pointer is over the target. The tip resolves the content: a value, the name of a
   * property of the target, or a function. Registering again replaces.
   */
  register(target: Sprite, kind: TipKind, content?: unknown, mode?: unknown): void {
    const before = this.registrations.get(target);
    if (before && before.kind !== kind) this.closeOf(target);
    this.registrations.set(target, { kind, content, hoverOnly: mode === HOVER_ONLY });
    if (before) return this.refresh(target);
    target.on(Events.mouseOver, this, this.onOver, [target]);
    target.on(Events.mouseDown, this, this.onDown, [target]);
    target.on(Events.mouseOut, this, this.onOut, [target]);
    target.on(Events.click, this, this.onClick, [target]);
    target.on(Events.hidden, this, this.closeOf, [target]);
  }

  unregister(target: Sprite): void {
    if (!this.registrations.delete(target)) return;
    target.off(Events.mouseOver, this, this.onOver);
    target.off(Events.mouseDown, this, this.onDown);
    target.off(Events.mouseOut, this, this.onOut);
    target.off(Events.click, this, this.onClick);
    target.off(Events.hidden, this, this.closeOf);
    this.closeOf(target);
  }

  hasRegister(target: Sprite): boolean {
    return this.registrations.has(target);
  }

  /** The player has pressed something in there, and reads what it is. */
  isPinnedIn(view: Sprite): boolean {
    return [...this.pinned].some(({ target }) => target !== null && view.contains(target));
  }

  /** New content for a target; a tip that is shown takes it at once. */
  update(target: Sprite, content: unknown): void {
    const registration = this.registrations.get(target);
    if (registration) registration.content = content;
    for (const tip of this.shownOf(target)) tip.update(content);
  }

  /** The target stands for something else now, perhaps while the pointer rests on it. */
  refresh(target: Sprite): void {
    const registration = this.registrations.get(target);
    if (!registration) return;
    if (this.hovering?.target === target) this.hovering.update(contentOf(target, registration));
    if (this.awaited?.target === target) this.awaited.content = contentOf(target, registration);
  }

  /** A pinned tip at once. */
  directShow(kind: TipKind, target: Sprite | null, content: unknown): void {
    this.show(kind, target, true, content);
  }

  /** Closes the class's tip of that target; without a target whatever the class shows. */
  directClose(kind: TipKind, target?: Sprite | null): void {
    if (!target || this.awaited?.target === target) this.awaited = null;
    const tipClass = classOf(kind);
    const tip = tipClass && this.tips.get(tipClass);
    if (tip && (!target || tip.target === target)) this.close(tip);
  }

  /** Forgets the kept tip of a class, given by name. A tip tells so itself while it is hidden. */
  deleteTips(className: string): void {
    for (const [tipClass, tip] of this.tips) {
      if (tipClass.name !== className) continue;
      this.tips.delete(tipClass);
      this.close(tip);
    }
  }

  closeAll(): void {
    this.awaited = null;
    for (const tip of [...this.pinned, this.hovering]) if (tip) this.close(tip);
  }

  private show(kind: TipKind, target: Sprite | null, isClick: boolean, content: unknown): void {
    if (content === '') return;
    const tipClass = classOf(kind);
    if (!tipClass) return this.await(kind as LateTip, target, isClick, content);
    let tip = this.tips.get(tipClass);
    if (!tip || tip.destroyed) {
      tip = new tipClass();
      this.tips.set(tipClass, tip);
      tip.on(Events.hidden, this, this.onHidden, [tip]);
    } else if (tip.parent) this.close(tip);
    // It may have been destroyed by its closing.
    if (tip.destroyed) return this.show(kind, target, isClick, content);
    // A tip that follows the pointer must not take it from the target.
    tip.mouseEnabled = isClick;
    if (isClick) this.pinned.add(tip);
    else {
      if (this.hovering) this.close(this.hovering);
      this.hovering = tip;
    }
    tip.show(target, isClick, content);
    if (!tip.parent) this.forget(tip);
  }

  /** Shows it when its script is there, if it is still wanted then. */
  private await(kind: LateTip, target: Sprite | null, isClick: boolean, content: unknown): void {
    const asked = (this.awaited = { target, isClick, content });
    kind.fetch().then(() => {
      if (this.awaited !== asked) return;
      this.awaited = null;
      this.show(kind, target, isClick, asked.content);
    }, () => undefined);
  }

  private close(tip: Tip): void {
    this.forget(tip);
    if (tip.parent) tip.removeSelf();
    if (tip.autoDestroyAtClosed && !tip.destroyed) tip.destroy();
  }

  private forget(tip: Tip): void {
    this.pinned.delete(tip);
    if (this.hovering === tip) this.hovering = null;
  }

  /** Somebody else took the tip off. */
  private onHidden(tip: Tip): void {
    this.forget(tip);
  }

  private shownOf(target: Sprite): Tip[] {
    return [...this.pinned, this.hovering].filter((tip): tip is Tip => tip !== null && tip.target === target);
  }

  private closeOf(target: Sprite): void {
    if (this.under === target) this.under = null;
    if (this.held?.target === target) this.held = null;
    if (this.awaited?.target === target) this.awaited = null;
    for (const tip of this.shownOf(target)) this.close(tip);
  }

  private onOver(target: Sprite, { touchId, stageX, stageY }: PointerEvent): void {
    if (touchId !== MOUSE) return;
    if (stageX === this.restsAt.x && stageY === this.restsAt.y) this.under = target;
    else this.showOver(target);
  }

  private onDown(target: Sprite, { touchId, stageX, stageY }: PointerEvent): void {
    if (touchId === MOUSE) return;
    this.held = { target, touchId, x: stageX, y: stageY };
    Common.timMgr.clear(this, this.onHold);
    Common.timMgr.setTimeout(this, this.onHold, HOLD_MS);
  }

  private onHold(): void {
    if (!this.held) return;
    const { target, touchId } = this.held;
    // Who has read what a press would do has not pressed.
    if (this.registrations.get(target)?.hoverOnly) pointer.cancelClick(touchId);
    this.showOver(target);
  }

  private showOver(target: Sprite): void {
    const registration = this.registrations.get(target);
    // What a click pinned stays as it is.
    if (!registration || this.shownOf(target).length) return;
    this.show(registration.kind, target, false, contentOf(target, registration));
  }

  private onOut(target: Sprite): void {
    if (this.under === target) this.under = null;
    if (this.held?.target === target) this.held = null;
    if (this.awaited?.target === target && !this.awaited.isClick) this.awaited = null;
    if (this.hovering?.target === target) this.close(this.hovering);
  }

  private onClick(target: Sprite): void {
    const registration = this.registrations.get(target);
    if (!registration || !target.onStage) return;
    // Who has pressed wants to see what comes of it.
    if (registration.hoverOnly) return this.onOut(target);
    this.show(registration.kind, target, true, contentOf(target, registration));
  }

  private onMove(event: PointerEvent): void {
    const { held, under } = this;
    if (event.touchId === MOUSE) {
      this.restsAt.x = event.stageX;
      this.restsAt.y = event.stageY;
      this.under = null;
      if (under) this.showOver(under);
    }
    if (held?.touchId === event.touchId && Math.hypot(event.stageX - held.x, event.stageY - held.y) > STILL) this.onOut(held.target);
    if (this.hovering?.needMouseTrick) this.hovering.mouseTrackHandler(event);
  }

  private onPress(event: PointerEvent): void {
    if (this.awaited?.isClick) this.awaited = null;
    for (const tip of this.pinned) {
      if (!tip.contains(event.target) && !tip.target?.contains(event.target)) this.close(tip);
    }
  }
}

const classOf = (kind: TipKind): TipClass | undefined => (kind instanceof LateTip ? kind.tipClass : kind);

function contentOf(target: Sprite, { content }: Registration): unknown {
  return content ?? (target as { getTipsData?(): unknown }).getTipsData?.();
}
