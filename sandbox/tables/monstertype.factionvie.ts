import { MapIdConst } from '#game/map/MapIdConst';
import { FactionVieConst } from '#modules/factionvie/FactionVieConst';
import type { MapFacts } from '../art/maps/makeMap';
import { standing } from '../eventMaps';
import type { MonsterRow } from './monstertype';
import { bossForMany } from './monstertype.bosses';
import type { Rows } from './Tables';

/** What guilds take and hold. */
export const rows = (grounds: MapFacts[]): Rows<MonsterRow> => standing(grounds, [
  [MapIdConst.FACTIONVIE_ONE, 0, bossForMany([FactionVieConst.bind, 'Linh Quy Ngoại Thành', 50, 20_204], 400)],
  [MapIdConst.FACTIONVIE_TWO, 0, bossForMany([FactionVieConst.statue, 'Kỳ Lân Nội Thành', 60, 20_205], 600)],
]);
