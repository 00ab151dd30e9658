import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';

/** Someone who opens a screen instead of talking. On the further lines of a map he has another number, and talks. */
interface Desk {
  npc?: number;
  /** The node of the main city from which the NPC is visited. */
  column?: number;
  row?: number;
  /** The player has come to him. */
  visit?(): void;
  click?(): void;
}

const STORAGE_MS = 300;

/** The smith who takes equipment apart. */
export const resolver = {
  npc: 109, column: 210, row: 226,
  visit: openResolver,
  click: openResolver,
} as const satisfies Desk;

const desks: readonly Desk[] = [
  resolver,
  { npc: 105, click: () => void DialogUtils.show(GameFunNumber.ZHANMENGBOSS) },
  {
    npc: 110, column: 225, row: 225,
    visit: openStorage,
    click() {
      Common.dlgMgr.openByName('package', 'PackageDialog');
      Common.timMgr.setTimeout(null, openStorage, STORAGE_MS);
    },
  },
  { npc: 1301, column: 200, row: 196, visit: openBounties, click: openBounties },
  { column: 229, row: 195, visit: () => Common.evtMgr.dispatch(ModuleEvent.openShengjieChallengeBoss) },
];

/** What a click on an NPC opens; nothing for those who talk. */
export function screenAtClick(npcId: number): (() => void) | undefined {
  return desks.find(({ npc }) => npc === npcId)?.click;
}

/** What a visit opens: to an NPC, or to a node of the main city. */
export function screenOfVisit(npcId: number): (() => void) | undefined {
  return desks.find(({ npc }) => npc === npcId)?.visit;
}

export function screenAtNode(column: number, row: number): (() => void) | undefined {
  return desks.find((desk) => desk.column === column && desk.row === row)?.visit;
}

function openResolver(): void {
  Common.dlgMgr.openByName('resolveequip', 'ResolveEquipDialog');
}

function openStorage(): void {
  Common.dlgMgr.openByName('package', 'StorageDialog');
}

function openBounties(): void {
  DialogUtils.show(GameFunNumber.BOUNTYBOSS);
}
