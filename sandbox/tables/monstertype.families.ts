import { allLayers, type FamilyBoss, figureOf, grownBosses } from '../bossFamilies';
import type { MonsterRow } from './monstertype';
import { boss } from './monstertype.bosses';
import type { Rows } from './Tables';

/** Some of these attack whoever comes near. */
const fierce = ['tiger', 'scorpion', 'dragon', 'ghost'];

const row = ({ id, name, level, figure, sort }: FamilyBoss): MonsterRow => boss([id, name, level, figureOf(figure), fierce.includes(figure) ? 2 : 0], sort, 60);

/** The bosses of temple, realm land, holy lands, Valdor, and the rare ones. */
export const rows: Rows<MonsterRow> = Object.fromEntries([...allLayers.flatMap(({ bosses }) => bosses), ...grownBosses].map((one) => [one.id, row(one)]));
