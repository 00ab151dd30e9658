/*
 * Draws one fighter for the lists before and after a battle, and splits the fighters into the two
 * camps that those lists show. Both parts read the shared module, so its camp records must be
 * filled before camps is called.
 */
import { gradeOf } from '#game/arena/ArenaModule';
import { nameOf } from '#game/eventmap/nameOf';
import { Game } from '#game/Game';
import { showHead } from '#game/ui/head/showHead';
import { StringUtils } from '#game/utils/StringUtils';
import { Crossserver3v3RoleRenderUI } from '#layouts/crossserver3v3ui/Crossserver3v3RoleRenderUI';
import { crossserver3v3Module as module } from '../Crossserver3v3Module';
import type { Crossserver3v3Info } from '../Crossserver3v3Records';
import { Crossserver3v3StringTable as T } from '../Crossserver3v3StringTable';

/** Somebody in a battle; how many he has brought down is known after it. */
export class Crossserver3v3RoleRender extends Crossserver3v3RoleRenderUI<Crossserver3v3Info> {
  override draw(): void {
    super.draw();
    const { playerId, name, profession, score, headunreal, headframeunreal } = this.dataSource;
    const kills = module.crossserver3v3Kill.get(playerId);
    showHead(this.__imgHead, { profession, headunreal, headframeunreal });
    this.__labName.text = nameOf({ id: playerId, name });
    this.__labGrade.text = gradeOf(module.grades, score)?.name ?? '';
    // No entry leaves the label empty, while an entry of 0 is written out: who felled nobody still
    // gets his line.
    this.__labKills.text = kills === undefined ? '' : StringUtils.format(T.kills, kills);
    // The entry is asked for as well, so an mvpId alone marks nobody.
    this.__imgMvp.visible = kills !== undefined && playerId === module.resultData.mvpId;
  }
}

/** The own camp, which stands left, and the other one. */
export function camps(): readonly [Crossserver3v3Info[], Crossserver3v3Info[]] {
  // If the player is in no record this is undefined: nobody matches it, the left camp stays empty
  // and all stand right.
  const ownCamp = module.campInfoArrs.find(({ playerId }) => playerId === Game.player.id)?.campId;
  const own = module.campInfoArrs.filter(({ campId }) => campId === ownCamp);
  // Taking whoever is not in the own camp puts each record on exactly one side, whatever number
  // the other camp has.
  return [own, module.campInfoArrs.filter((one) => !own.includes(one))];
}
