/*
 * Builds the row of a single boss and hands it to `standing` together with the grounds, its map
 * and the index 0.
 */
import { numbers } from '#game/data/numbers';
import { MapIdConst } from '#game/map/MapIdConst';
import type { MapFacts } from '../art/maps/makeMap';
import { standing } from '../eventMaps';
import type { MonsterRow } from './monstertype';
import { bossForMany } from './monstertype.bosses';
import type { Rows } from './Tables';

/**
 * The world boss's rows take +100 to +103 from the same base and the guilds' boss +120, so this
 * offset must stay clear of both.
 */
export const openBoss = numbers.fixedHours.monster + 110;

export const rows = (grounds: MapFacts[]): Rows<MonsterRow> => standing(grounds, [[MapIdConst.OPENBAO_MAP, 0, bossForMany([openBoss, 'Thần Giữ Của Mớ Ngủ', 40, 20_204], 1500)]]);
