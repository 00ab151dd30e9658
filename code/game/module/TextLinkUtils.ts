/*
 * Turns the link texts of a task row into an opened window or a walk to an npc. The links are
 * tried in order until one answers true, so that answer decides whether later links of the row get
 * their turn. The way to the resolver answers false even after it has begun.
 */
import { npcs } from '#game/actors/actorTables';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { maybeText, num, table, type RowOf } from '#game/data/table';
import { Logics } from '#game/Logics';
import { resolver } from '#game/story/npcScreens';
import { DialogUtils } from './DialogUtils';

/** Links of tasks that do something else than run there. */
export const specialTasks = table('specialtask', { id: num, accept: maybeText, accept1: maybeText, accept2: maybeText, accept3: maybeText });

export const TextLinkUtils = {
  /** Follows the first link of a task that works. */
  execTextLink(row: RowOf<typeof specialTasks>): void {
    for (const link of [row.accept, row.accept1, row.accept2, row.accept3]) if (link && follow(link)) return;
  },
};

/** "dialog|function|parameter" or "npc|id". */
function follow(link: string): boolean {
  const [kind, id, parameter] = link.split('|');
  if (kind === 'npc') {
    const npc = npcs.row(id);
    if (npc) Logics.taskLogic.getAutoTask.autoTalk(npc.id);
    return npc !== undefined;
  }
  return kind === 'dialog' && openFunction(Number(id), parameter);
}

function openFunction(functionId: number, parameter: string | undefined): boolean {
  if (!Logics.distributeLogic.isFunctionOpen(functionId, 'tell')) return false;
  // Only an explicit false stops here: a function with no notify data goes on to its window.
  if (Logics.mainScreenLogic.getRegisterNotifyData(functionId)?.isShow === false) return false;
  if (functionId === GameFunNumber.RESOLVE_EQUIP) {
    goToResolver();
    // The way there is no answer yet: the next link is tried as well.
    return false;
  }
  DialogUtils.show(functionId, parameter ?? null);
  return true;
}

function goToResolver(): void {
  const npc = npcs.row(resolver.npc);
  if (!npc) return;
  const { player } = Logics.storyLogic;
  // Whoever already stands on that spot needs no run, so the visit starts at once.
  if (player?.nodeX === resolver.column && player.nodeY === resolver.row) {
    resolver.visit();
    return;
  }
  // One number holds both map coordinates: a trackpos of 12034 gives 12 and 34.
  Logics.mapLogic.autoRunToMpos(npc.mapid, Math.floor(npc.trackpos / 1000), npc.trackpos % 1000, { mounts: false, npc: resolver.npc });
}
