import { CoreEvent } from '#core/CoreEvent';
import { onBackStep } from '#engine/backSteps';
import { Latest } from '#engine/Latest';
import type { Dialog } from '#engine/Dialog';
import { Key } from '#engine/Events';
import { frames } from '#engine/frames';
import { popupManager } from '#engine/PopupManager';
import { DOUBLE_CLICK_MS } from '#engine/pointer';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import type { FeatureName, ScreenOf } from '#game/module/ScreenName';
import { tellIfLate } from '#game/module/tellIfLate';
import { ModuleEvent } from '#game/ModuleEvent';
import { writesIn } from '#game/task/presence';
import { darkenBelow } from '#game/ui/darken';
import { TAKEN } from './HotkeyManager';

/** A dialog with what the manager reads from it. */
export interface GameDialog extends Dialog {
  /** Its opening closes the other dialogs. */
  _closeOther: boolean;
  /** It survives the opening of others. */
  _staying: boolean;
  _isLock: boolean;
  /** It opens above the others; off: below those that stay. */
  _toTop: boolean;
  _isNeedMidNightClose: boolean;
  /** It tells of one thing after the other: what comes while it is shown waits until it is closed. */
  _isInTurn: boolean;
  /** The escape key closes it. */
  readonly canEscape: boolean;
  readonly sister: GameDialog | null;
  center(): void;
  /** Runs when it is opened again while it is shown. */
  reOpen?(): void;
}

export type DialogClass<T extends GameDialog = GameDialog> = new () => T;

/** Windows of that size are whole pages: two of them in the middle of the screen cannot be told apart. */
const PAGE = { width: 800, height: 500 };
const LEAVES_NEXT = 'Nhấn Quay lại lần nữa để rời trò chơi';

/** Opens dialogs by class, one of each, and decides which stay beside which. */
export class DialogManager {
  private readonly dialogs = new Map<DialogClass, GameDialog>();
  /** By name: what was asked for while the script is still on its way. */
  private readonly asked = new Map<string, Latest>();
  private readonly openedAt = new WeakMap<Dialog, number>();
  /** What dialogs are still to tell of. */
  private readonly untold = new Map<GameDialog, unknown[]>();
  /** What was opened last by a button that closes it too. */
  private toggled: { cls: DialogClass; atMs: number } | undefined;

  /** Open, but not seen: another one stands before them. */
  private readonly behind = new Set<GameDialog>();
  /** Whether a window as large as a page is seen. */
  isPageSeen = false;

  /** Size of the screen in interface units. */
  designWidth = 1920;
  designHeight = 1080;

  /** Once, when all managers exist. */
  init(): void {
    popupManager.on('open', this, (dialog: Dialog) => { if (!isEffect(dialog)) Common.evtMgr.dispatch(ModuleEvent.opendlg, dialog); });
    popupManager.on('close', this, this.tellNext);
    for (const change of ['open', 'closing', 'close']) popupManager.on(change, this, this.showFirst);
    Common.evtMgr.listen(CoreEvent.gameMidNight, this, this.midnight);
    Common.hotKeyMgr.register(Key.escape, this, this.escape);
    if (stage.onMobile) onBackStep((isLast) => this.stepBack(isLast));
  }

  /** Shows the dialog of that class with this data, or gives the shown one new data and brings it to its place. */
  open<T extends GameDialog>(cls: DialogClass<T>, data?: T['data']): T {
    const dialog = this.getDialog(cls, true);
    if (popupManager.isOpen(dialog)) {
      if (dialog._isInTurn && data !== undefined) {
        this.untold.set(dialog, [...(this.untold.get(dialog) ?? []), data]);
        return dialog;
      }
      if (data !== undefined) dialog.data = data;
      dialog.reOpen?.();
      this.show(dialog);
    } else {
      // Without data too: a kept dialog must not show what it showed last.
      dialog.data = data;
      this.show(dialog);
    }
    return dialog;
  }

  /** Closes the dialog when it is seen, whatever the data. The second of two quick presses means what the first has opened. */
  toggleOpenDialog<T extends GameDialog>(cls: DialogClass<T>, data?: T['data']): T {
    const dialog = this.getDialog(cls);
    if (!dialog || !popupManager.isOpen(dialog) || this.behind.has(dialog)) {
      this.toggled = { cls, atMs: frames.time };
      return this.open(cls, data);
    }
    if (this.toggled?.cls !== cls || frames.time - this.toggled.atMs >= DOUBLE_CLICK_MS) this.close(dialog);
    return dialog;
  }

  /**
   * Opens a feature's dialog by name. When its script is still missing, it opens as soon as that has come: once, as it was
   * asked for last, however often the player has pressed meanwhile.
   */
  openByName<Feature extends FeatureName>(module: Feature, ui: ScreenOf<Feature>, data?: unknown, toggle = false): GameDialog | null {
    let opened: GameDialog | null = null;
    const name = `${module}.${ui}`;
    const asked = this.asked.get(name) ?? new Latest();
    this.asked.set(name, asked);
    const over = tellIfLate();
    const open = asked.only((screen: object | null) => {
      if (!screen) return;
      const cls = screen as DialogClass;
      opened = toggle ? this.toggleOpenDialog(cls, data) : this.open(cls, data);
    });
    Common.moduleMgr.getScreen(module, ui, (screen) => {
      over(screen !== null);
      open(screen);
    });
    return opened;
  }

  getDialog<T extends GameDialog>(cls: DialogClass<T>, create: true): T;
  getDialog<T extends GameDialog>(cls: DialogClass<T>, create?: boolean): T | null;
  getDialog<T extends GameDialog>(cls: DialogClass<T>, create = false): T | null {
    const known = this.dialogs.get(cls);
    if (known && !known.destroyed) return known as T;
    this.dialogs.delete(cls);
    if (!create) return null;
    const dialog = new cls();
    this.dialogs.set(cls, dialog);
    return dialog;
  }

  /** As `getDialog`; never loads a feature. */
  getDialogByName<Feature extends FeatureName>(module: Feature, ui: ScreenOf<Feature>, create = false): GameDialog | null {
    const cls = Common.moduleMgr.getClass(`${module}.${ui}`);
    return cls ? this.getDialog(cls as DialogClass, create) : null;
  }

  /** Shows a prepared dialog, one made with `new` too. Who writes in another one has not asked for it: it waits behind that. */
  show(dialog: Dialog): void {
    const shown = dialog as GameDialog;
    const waits = !isEffect(shown) && this.shown.some((other) => other !== shown && writesIn(other));
    if (!popupManager.isOpen(shown)) {
      if (shown._closeOther) this.closeOthers(shown);
      this.openedAt.set(shown, frames.time);
    }
    popupManager.open(shown);
    if (waits || shown._toTop === false) this.lower(shown);
    this.showFirst();
    // The player may go back to the page he came from; those before it he has left.
    const [, ...left] = [...this.behind].filter((page) => isPage(page) && !page._staying && !page._isLock);
    for (const page of left) popupManager.close(page, undefined, true);
  }

  close(dialog: Dialog | DialogClass): void {
    const shown = typeof dialog === 'function' ? this.getDialog(dialog) : dialog;
    if (shown) popupManager.close(shown);
  }

  /**
   * All but the one in which the player writes: whoever presses something has ended that. Who has come to another map closes what was open
   * when he left, `mapLogic.leftAtMs`: what he has opened on the way he wants to see here.
   */
  closeAll(openedUntilMs = Infinity): void {
    this.untold.clear();
    for (const dialog of this.shown) {
      if (!writesIn(dialog) && (this.openedAt.get(dialog) ?? 0) <= openedUntilMs) popupManager.close(dialog, undefined, true);
    }
  }

  /** Whether a dialog of that class exists, shown or not. */
  hasDialog(cls: DialogClass): boolean {
    return this.getDialog(cls) !== null;
  }

  /** Whether a dialog is shown. Effects that let the pointer through do not count. */
  isOpenDlg(): boolean {
    return this.shown.some((dialog) => !isEffect(dialog));
  }

  /** Shown dialogs and the mask: 2 means one dialog. */
  get numChildren(): number {
    return this.shown.length + (popupManager.mask.parent ? 1 : 0);
  }

  /** The screen has a new size: open dialogs are centred again. */
  resize(width: number, height: number): void {
    this.designWidth = width;
    this.designHeight = height;
    popupManager.placeMask();
    for (const dialog of this.shown) dialog.center?.();
    Common.evtMgr.dispatch(ModuleEvent.update3dView);
  }

  private get shown(): GameDialog[] {
    return popupManager.dialogs.filter((dialog) => popupManager.isOpen(dialog)) as GameDialog[];
  }

  /** At once and without effect: what their leaving undoes must not hit the one that comes. */
  private closeOthers(opening: GameDialog): void {
    for (const dialog of popupManager.dialogs as GameDialog[]) {
      if (dialog === opening || dialog === opening.sister || dialog.sister === opening) continue;
      if (dialog._staying || dialog._isLock || isEffect(dialog) || writesIn(dialog)) continue;
      popupManager.close(dialog, undefined, true);
    }
  }

  /**
   * One page is seen at a time, with what stands beside it and above. One that leaves the others open stands before them: who
   * closes it is back where he came from. None is seen behind what no dialog covers.
   */
  showFirst(): void {
    let page: GameDialog | undefined;
    const behind = new Set<GameDialog>();
    const isCovered = [...popupManager.above].some(([view, isAbove]) => view.parent === popupManager.layer && isAbove());
    for (const dialog of this.shown.reverse()) {
      if (isCovered && isPage(dialog)) behind.add(dialog);
      else if (!page && isPage(dialog)) page = dialog;
      else if (page && dialog.isModal && dialog.sister !== page && page.sister !== dialog) behind.add(dialog);
    }
    for (const dialog of this.behind) {
      // One that goes from there is not seen once more.
      if (popupManager.isClosing(dialog)) behind.add(dialog);
      else if (!behind.has(dialog) && !dialog.destroyed) dialog.visible = true;
    }
    for (const dialog of behind) dialog.visible = false;
    // Who speaks on the map goes on speaking.
    for (const dialog of this.shown) if (isBehind(dialog)) dialog.alpha = page ? 0 : 1;
    this.behind.clear();
    for (const dialog of behind) this.behind.add(dialog);
    if (this.isPageSeen === (page !== undefined)) return;
    this.isPageSeen = !this.isPageSeen;
    Common.evtMgr.dispatch(ModuleEvent.pageseen);
  }

  private lower(dialog: GameDialog): void {
    const above = this.shown.find((other) => other !== dialog);
    if (!above || !dialog.parent) return;
    dialog.parent.setChildIndex(dialog, dialog.parent.getChildIndex(above));
    darkenBelow(dialog);
    popupManager.placeMask();
  }

  private tellNext(dialog: GameDialog): void {
    const [next, ...later] = this.untold.get(dialog) ?? [];
    this.untold.delete(dialog);
    if (next === undefined) return;
    frames.once(1, this, () => {
      const shown = this.open(dialog.constructor as DialogClass, next);
      if (later.length) this.untold.set(shown, later);
    });
  }

  /** Who closes a window with that key keeps his target. */
  private escape(): typeof TAKEN | undefined {
    const top = this.shown.findLast((dialog) => dialog.visible && !isEffect(dialog));
    // What an icon holds lies over a talk.
    if ((!top || isBehind(top)) && Logics.mainScreenLogic.closeCollection()) return TAKEN;
    if (!top?.canEscape) return undefined;
    top.close();
    return TAKEN;
  }

  /** A phone's way back closes one window after the other, then what lies over the map, before it leaves the game. */
  private stepBack(isLast: boolean): boolean {
    // What waits behind a drawer or the chat is not seen.
    const isInWindow = this.shown.some((dialog) => dialog.visible && !isEffect(dialog));
    if (isInWindow) this.escape();
    const goesOn = isInWindow || Logics.mainScreenLogic.closeCollection();
    if (!goesOn || isLast) Logics.messageLogic.showSystemTips(LEAVES_NEXT);
    return goesOn;
  }

  private midnight(): void {
    for (const dialog of this.shown) if (dialog._isNeedMidNightClose) this.close(dialog);
  }
}

const isPage = ({ isModal, width, height }: Dialog): boolean => isModal && width >= PAGE.width && height >= PAGE.height;

/** It belongs to the map, behind whatever the player looks at: somebody speaks. */
export const isBehind = (dialog: Dialog): boolean => !dialog.isModal && (dialog as GameDialog)._toTop === false;

/** Flying coins and the like: dialogs that let the pointer through. */
export function isEffect(dialog: Dialog): boolean {
  return dialog.mouseThrough && !dialog.isModal;
}
