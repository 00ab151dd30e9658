/*
 * Builds one boss row and passes it to `standing` for its map at index 0, with the grounds that
 * the caller brings.
 */
import { numbers } from '#game/data/numbers';
import { MapIdConst } from '#game/map/MapIdConst';
import type { MapFacts } from '../art/maps/makeMap';
import { standing } from '../eventMaps';
import type { MonsterRow } from './monstertype';
import { bossForMany } from './monstertype.bosses';
import type { Rows } from './Tables';

/**
 * Ten past the id in `monstertype.openbao`, counted from the same base.
 */
export const guildsBoss = numbers.fixedHours.monster + 120;

export const rows = (grounds: MapFacts[]): Rows<MonsterRow> => standing(grounds, [[MapIdConst.ZHANMENGBOSS_MAP, 0, bossForMany([guildsBoss, 'Ma Long Nằm Mơ', 80, 20_201], 5000)]]);
