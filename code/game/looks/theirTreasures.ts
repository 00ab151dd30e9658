import { treasures } from '#game/actors/actorTables';
import { Logics } from '#game/Logics';
import type { XByteArray } from '#game/net/XByteArray';
import { othersTreasures } from '#game/net/FabaoRecords';
import { stepOf } from './treasures';

/** Keeps what is told of another player's treasures; of one that no table has nothing. Whoever hears the answer may read it. */
export function keepTheirTreasures(body: XByteArray): void {
  const start = body.pos;
  const { playerId, pellets, treasures: told } = othersTreasures.read(body);
  body.pos = start;
  const known = told
    .filter(({ type }) => treasures.row(type))
    .map(({ type, level, star, skills }) => ({ type, star, step: stepOf(type, level), skillLevels: skills }));
  // The one that floats beside its owner comes last.
  const shown = known.at(-1);
  Logics.profileLogic.onOtherPlayerInfoDemonSoul(playerId, {
    unRealType: shown?.type ?? 0,
    step: shown?.step ?? 0,
    pelletnum: pellets,
    info: Object.fromEntries(known.map((one) => [one.type, one])),
  });
}
