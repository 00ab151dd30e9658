/*
 * Numbers the kinds of text and maps each number to whatever takes that text when it comes back. A
 * lookup by number yields either a function to call with the text or an event name to dispatch
 * with it. The functions reach into Logics only when they are called, so building the map touches
 * none of its members, while the event names are read from ModuleEvent as the map is built.
 */
import type { EName } from '#core/EName';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';

/** The texts that the server keeps for the player, one of each type. Numbers once given stay. */
export const ClientControlActionEnum = {
  TYPE_SYSTEM_SETTING: 1,
  TYPE_SKILLHOTKEY: 2,
  TYPE_SKIPANIM: 3,
  TYPE_SHENGDIANMOSHI: 4,
  TYPE_SHOWWINDOWS: 5,
  TYPE_HISTORYLINGYU: 6,
  TYPE_JINSHENLOCK: 7,
  TYPE_SWORDARMORBOSS: 8,
  TYPE_RESOLVE: 9,
  TYPE_FENGSHENMODEL: 10,
  TYPE_RESOLVECHECK: 11,
  TYPE_FENGSHENACTIVE: 12,
  TYPE_AUTOSHENGSHOUDIAN: 13,
  TYPE_YBREDPACKET: 14,
  TYPE_TONGTIANTAITEAM: 15,
  TYPE_OPENEDFUNCTIONS: 16,
  TYPE_SHOWWINDOWSDAY: 17,
  TYPE_AUTOPLAY: 18,
  TYPE_FINISHGUIDE: 19,
  TYPE_REALMEQUIPLOCK: 20,
  TYPE_CHOSENITEMS: 21,
  TYPE_MINIKERUNPAGES: 22,
  TYPE_PAIDPRODUCTS: 23,
  TYPE_DEFEATS: 24,
} as const;

/**
 * The two forms need different handling, so the caller has to tell them apart: type 2 gives a
 * function that passes the text to updateHotkeySkill, type 7 gives the event name
 * jinShen_sysclient.
 */
type Target = EName<[text: string]> | ((text: string) => void);
/**
 * A short name for the same object, used for the keys below. The compiler does not demand a row
 * for each number: a type added above without one still compiles, and its lookup gives undefined.
 */
const Type = ClientControlActionEnum;

/** Who gets each text back when it was asked for. */
export const clientTexts: ReadonlyMap<number, Target> = new Map<number, Target>([
  [Type.TYPE_SYSTEM_SETTING, (text) => Logics.systemSetLogic.updateSystemSetting(text)],
  [Type.TYPE_SKILLHOTKEY, (text) => Logics.skillLogic.updateHotkeySkill(text)],
  [Type.TYPE_SKIPANIM, (text) => Logics.confirmLogic.updateSkipAnimStr(text)],
  [Type.TYPE_SHENGDIANMOSHI, (text) => Logics.newcomerLogic.updateShengdianMode(text)],
  [Type.TYPE_SHOWWINDOWS, (text) => Logics.confirmLogic.updateStr(text)],
  [Type.TYPE_HISTORYLINGYU, ModuleEvent.isHistoryLingYuQuery],
  [Type.TYPE_JINSHENLOCK, ModuleEvent.jinShen_sysclient],
  [Type.TYPE_REALMEQUIPLOCK, ModuleEvent.realmEquip_sysclient],
  [Type.TYPE_MINIKERUNPAGES, ModuleEvent.minikerunopen],
  [Type.TYPE_SWORDARMORBOSS, ModuleEvent.swordarmorboss_systemClient],
  [Type.TYPE_RESOLVE, ModuleEvent.resolveset],
  [Type.TYPE_FENGSHENMODEL, ModuleEvent.fengShenEquip_queryModel],
  [Type.TYPE_RESOLVECHECK, ModuleEvent.resolvecbset],
  [Type.TYPE_FENGSHENACTIVE, ModuleEvent.fengShenEquip_queryActive],
  [Type.TYPE_AUTOSHENGSHOUDIAN, ModuleEvent.autoshengshoudian_sysclient],
  [Type.TYPE_YBREDPACKET, ModuleEvent.ybredpacket_sysclient],
  [Type.TYPE_TONGTIANTAITEAM, ModuleEvent.tongTianTaiTeam],
  [Type.TYPE_FINISHGUIDE, (text) => Logics.guideLogic.onQueryFinishedGuides(text)],
  [Type.TYPE_OPENEDFUNCTIONS, (text) => Logics.mainScreenLogic.updateNewGameFunNumber(text)],
  [Type.TYPE_SHOWWINDOWSDAY, (text) => Logics.confirmLogic.updateDay(text)],
  [Type.TYPE_AUTOPLAY, (text) => Logics.hookLogic.load(text)],
  [Type.TYPE_PAIDPRODUCTS, (text) => Logics.rechargeLogic.loadPaid(text)],
  [Type.TYPE_DEFEATS, (text) => Logics.autoTaskLogic.defeats.load(text)],
  [Type.TYPE_CHOSENITEMS, (text) => Logics.itemInfoLogic.loadChosen(text)],
]);
