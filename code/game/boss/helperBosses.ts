import type { CommonBoard } from '#game/data/CommonBoard';
import { Logics } from '#game/Logics';

/** Boss families from this place on always come first for the helper. */
const HELPER_FIRST = 8;

interface Target { id: number; index: number }

/** What the paid helper attacks next, a boss and its family, or nothing; and the place among the families that is being worked on. */
export function nextHelperBoss(board: CommonBoard, place: number): { target?: Target; place: number } {
  const { helperBossArr, helperBossMap: places } = board;
  const targetOf = (family: number): Target | undefined => {
    const bosses = family === -1 ? undefined : helperBossArr[family];
    return bosses?.length && Logics.hookLogic.hookSet.helper[family] > 0 ? { id: bosses[0], index: family } : undefined;
  };
  for (let at = HELPER_FIRST; (places[at] ?? -1) !== -1 && helperBossArr[places[at]]; at++) {
    const target = targetOf(places[at]);
    if (target) return { target, place };
  }
  const current = targetOf(places[place] ?? -1);
  if (current) return { target: current, place };
  for (let at = 0; (places[at] ?? -1) !== -1; at++) {
    const target = targetOf(places[at]);
    if (target) return { target, place: at };
  }
  return { place: 0 };
}
