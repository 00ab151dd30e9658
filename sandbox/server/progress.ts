import { functionTable } from '#game/mainscreen/functionTable';
import { rulesPass } from '#game/mainscreen/openingRules';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import type { Progress } from '#game/player/progress';
import { STARS_OF_A_REBIRTH } from '#game/player/rebirths';
import type { SavedPlayer } from '../players/PlayerFile';
import { levelsOf } from './levels';
import type { World } from './World';

/** How far a player has come, who may be away. What functions ask of his tasks is left to the client. */
export function progressOf(player: SavedPlayer, { serverDay }: World): Progress {
  const { realm, rebirth, gm } = levelsOf(player);
  const who: Progress = {
    level: player.attributes[PlayerAttrib.ATTRIB_LEV] ?? 1, map: player.map, realm, rebirth: Math.floor(rebirth / STARS_OF_A_REBIRTH), gmLevel: gm, serverDay,
    isRevealed: true, isLordEarly: false, hasDone: () => true,
    opens(fun) {
      // Some name each other as the one that must be open before.
      for (const asked = new Set<number>(); fun && !asked.has(fun); asked.add(fun), fun = functionTable.row(fun)!.system ?? 0) {
        const row = functionTable.row(fun);
        if (!row || !rulesPass(row, who)) return false;
      }
      return true;
    },
  };
  return who;
}
