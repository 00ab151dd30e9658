import { stage } from '#engine/Stage';
import { closedWords } from '#game/activity/activityRules';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { maybeNum, num, table } from '#game/data/table';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { DialogClass, GameDialog } from '#game/managers/DialogManager';
import { ModuleEvent } from '#game/ModuleEvent';
import { TimeUtils } from '#game/utils/TimeUtils';
import { namedScreen, type ScreenName } from './ScreenName';
import { tellIfLate } from './tellIfLate';

/** Gets what the dialog is opened with and whether a second opening closes it. */
type OpeningHandler = (request: [parameter: unknown, toggle: boolean]) => unknown;

/** Functions that lie on a server shared by many, and rest at night. A row need not be filed under its function. */
const crossServerFunctions = table('crossserverbossfunctionid', { id: num, type: maybeNum });

const FOUR_SEASONS = 1;
/** Below this level the four seasons lie on the player's own server. */
const FOUR_SEASONS_LEVEL = 150;
const OPENS_AT_HOUR = 8;

/** A dialog by its class, or as "module.Screen" when its script comes later. */
const dialogs = new Map<number, DialogClass | ScreenName>();
const handlers = new Map<number, { caller: object | null; handler: OpeningHandler }>();
const linkedData = new Map<number, unknown>();
const functionsByClass = new Map<DialogClass | ScreenName, number>();

/** Opens every feature by its function id, and keeps the rules of opening in one place. */
export const DialogUtils = {
  /**
   * Registers the dialog of a function: its class, or "module.Screen". The first registration stands. A link that names nothing
   * but the function opens it with `linked`.
   */
  register(functionId: number, dialog: DialogClass | ScreenName, linked?: unknown): void {
    if (dialogs.has(functionId)) return;
    dialogs.set(functionId, dialog);
    if (linked !== undefined) linkedData.set(functionId, linked);
    functionsByClass.set(dialog, functionId);
  },

  /** Registers what opens a function that is more than one dialog. The first registration stands. */
  registerFunc(functionId: number, caller: object | null, handler: OpeningHandler, dialog?: DialogClass | ScreenName): void {
    if (handlers.has(functionId)) return;
    handlers.set(functionId, { caller, handler });
    if (dialog) functionsByClass.set(dialog, functionId);
  },

  /**
   * For a function's own button on the main screen: opens its dialog, or closes it when it is shown. Tells the player when the
   * function is closed. Gives the dialog back when it opened at once.
   */
  openDialogBySystmeId(functionId: number, parameter: unknown = null, toggle = true): GameDialog | null {
    // Who has gone on to another window meanwhile keeps that one; one that opens by itself takes nothing from him.
    if (stage.pressedAtMs > (clicked?.atMs ?? 0) || clicked?.functionId === functionId) clicked = null;
    if (!DialogUtils.specialCrossServer(functionId)) return null;
    if (Common.moduleMgr.isActivity(functionId) && Logics.mainScreenLogic.registerIcon(functionId)?.isShow === false) {
      // Who has not come so far yet reads what it takes, not that it is over.
      Logics.messageLogic.showSystemTips(Logics.distributeLogic.refusalOf(functionId) ?? closedWords(functionId, StringTable.activityNotOpen));
      return null;
    }
    const dialog = dialogs.get(functionId);
    if (dialog !== undefined) {
      if (!Logics.distributeLogic.isFunctionOpen(functionId, 'tell')) return null;
      const data = parameter ?? (toggle ? parameter : linkedData.get(functionId) ?? parameter);
      if (typeof dialog === 'string') return Common.dlgMgr.openByName(...namedScreen(dialog), data, toggle);
      return toggle ? Common.dlgMgr.toggleOpenDialog(dialog, data) : Common.dlgMgr.open(dialog, data);
    }
    const opening = handlers.get(functionId);
    if (opening) {
      // One handler may serve several functions: this tells it which.
      Common.evtMgr.dispatch(ModuleEvent.funid, functionId);
      opening.handler.call(opening.caller, [parameter, toggle]);
      return null;
    }
    if (!Logics.distributeLogic.isFunctionOpen(functionId, 'tell') || Logics.mainScreenLogic.openCollection(functionId)) return null;
    loadThenOpen(functionId, parameter, toggle);
    return null;
  },

  /** For all else that leads there, hints and links among it: a dialog that is shown already comes to the front. */
  show(functionId: number, parameter: unknown = null): GameDialog | null {
    return DialogUtils.openDialogBySystmeId(functionId, parameter, false);
  },

  getDialogOpened(functionId: number): boolean {
    const dialog = classOf(dialogs.get(functionId));
    return dialog !== undefined && Common.dlgMgr.getDialog(dialog)?.isPopup === true;
  },

  /** The function that a dialog, given itself or as its class, belongs to. */
  getDialogFunId(dialog: object): number | undefined {
    const cls = (typeof dialog === 'function' ? dialog : dialog.constructor) as DialogClass;
    const known = functionsByClass.get(cls);
    if (known !== undefined) return known;
    for (const [name, functionId] of functionsByClass) if (typeof name === 'string' && classOf(name) === cls) return functionId;
    return undefined;
  },

  /**
   * Runs `ready` when all scripts are there that opening the function takes. What opens by itself asks for them before it looks whether
   * the player is free: one that came later would close what he has opened meanwhile.
   */
  whenLoaded(functionId: number, ready: () => void): void {
    const missing = missingFor(functionId);
    if (missing) return Common.moduleMgr.loadModule(missing, () => DialogUtils.whenLoaded(functionId, ready));
    const name = [...functionsByClass].find(([dialog, id]) => id === functionId && typeof dialog === 'string')?.[0];
    if (typeof name === 'string') Common.moduleMgr.getScreen(...namedScreen(name), ready);
    else ready();
  },

  /** False, with a tip, in the hours when functions shared between servers rest. */
  specialCrossServer(functionId: number, showTip = true): boolean {
    const rest = DialogUtils.restOf(functionId);
    if (rest && showTip) Logics.messageLogic.showSystemTips(rest);
    return !rest;
  },

  /** In these hours, when such a function does; nothing in all others. */
  restOf(functionId: number): string | undefined {
    const { hour } = TimeUtils.timesToZone();
    // A function may be filed with both kinds: then it rests when either does.
    for (const { id, type } of crossServerFunctions.rows()) {
      if (id !== functionId) continue;
      const isFourSeasons = type === FOUR_SEASONS;
      if (isFourSeasons && Game.player.level < FOUR_SEASONS_LEVEL) return undefined;
      if (hour >= OPENS_AT_HOUR || (!isFourSeasons && hour === 0)) continue;
      return isFourSeasons ? StringTable.FOURSEASONTIMETIPS : StringTable.KUAFUTIMETIPS;
    }
    return undefined;
  },

  /** Whether there is anything behind a function: a hint that would lead nowhere is better not shown. */
  leadsSomewhere(functionId: number): boolean {
    return dialogs.has(functionId) || handlers.has(functionId) || Common.moduleMgr.featuresToOpen(functionId).length > 0;
  },

  /** Whether something is registered to open the function. */
  xunHunActIsOpen(functionId: number): boolean {
    return handlers.has(functionId);
  },
};

/** The script of an open function may still be on its way: the click waits for it. */
function loadThenOpen(functionId: number, parameter: unknown, toggle: boolean): void {
  const missing = missingFor(functionId);
  if (!missing) return Logics.messageLogic.showSystemTips(StringTable.OPENDIALOG_WHEN_FUNCTION_UNDEVELOPED);
  if (clicked) return;
  const own = (clicked = { functionId, atMs: stage.pressedAtMs });
  const over = tellIfLate();
  const done = (hasCome: boolean): void => {
    over(hasCome);
    if (clicked !== own) return;
    clicked = null;
    if (hasCome && (dialogs.has(functionId) || handlers.has(functionId) || missingFor(functionId)))
      DialogUtils.openDialogBySystmeId(functionId, parameter, toggle);
  };
  Common.moduleMgr.loadModule(missing, () => done(true), undefined, () => done(false));
}

const missingFor = (functionId: number): string | undefined => Common.moduleMgr.featuresToOpen(functionId).find((name) => !Common.moduleMgr.hasModule(name));

/** The function that the player has pressed last, while its script is on its way. */
let clicked: { functionId: number; atMs: number } | null = null;

function classOf(dialog: DialogClass | ScreenName | undefined): DialogClass | undefined {
  return typeof dialog === 'string' ? (Common.moduleMgr.getClass(dialog) as DialogClass | undefined) : dialog;
}
