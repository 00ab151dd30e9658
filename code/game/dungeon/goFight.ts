import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { mayLeave } from '#game/map/stay';
import { once } from '#game/net/once';
import { can, type Refusal } from '#game/shop/costs';
import { StatusType } from '#game/status/StatusType';
import type { Driver } from '#game/task/DriverLogic';
import { StringUtils } from '#game/utils/StringUtils';

type Check = () => Refusal | undefined;

/** What many fights ask for. */
export const fightChecks = {
  alive: () => (Logics.statusLogic.hasStatus(Game.player.id, StatusType.dead) ? 'Bạn đã gục ngã, hãy hồi sinh trước' : undefined),
  mayFly: () => Logics.mapLogic.flyRefusal(),
  room: (cells: number) => () => (Logics.itemLogic.checkPackageCount(cells) ? undefined : StringUtils.format(StringTable.SYS_NOTICE_PACKAGE_NOT_ENOUGH, cells)),
} as const;

/**
 * Goes to a fight, unless something speaks against it: the first check that does is told to the player, and nothing else
 * happens. What else the player was doing ends before, the paid assistant too. From another fight he goes only after he has read what he gives up.
 */
export function goFight(checks: readonly Check[], go: () => void, by?: Driver): boolean {
  for (const check of checks) if (!can(check(), 'tell')) return false;
  if (!mayLeave(() => void goFight(checks, go, by))) return false;
  if (by !== 'assistant') Logics.driverLogic.leave('assistant');
  // The way to a task would lead the player out of the fight again.
  Logics.taskLogic.stopAutoTask();
  Logics.mapLogic.cancelAutoRun();
  Logics.autoFightLogic.strikesBack = true;
  // Two quick presses use up one try.
  once(go);
  return true;
}
