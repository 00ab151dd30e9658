import { numbers } from '#game/data/numbers';
import { monster, type MonsterRow } from './monstertype';
import type { Rows } from './Tables';

/** What strays around the second sleeper: by the water that does not close its eyes, then on the ledge above the abyss. */
const beasts: readonly [name: string, level: number, rid: number, scale: number, sight?: number][] = [
  ['Bóng Dưới Nước', 62, 20_008, 1], ['Trâu Lội Sương', 68, 20_003, 1], ['Rùa Cõng Trăng', 74, 20_004, 0.95],
  ['Sói Vọng Tiếng', 81, 20_002, 0.95, 7], ['Hồ Rơi Mãi', 87, 20_007, 1], ['Quỷ Ôm Đá', 93, 20_006, 1.1, 7],
];

export const dreams = beasts.map((_, i) => numbers.firstEvening.monster + 1 + i);

export const rows: Rows<MonsterRow> = Object.fromEntries(beasts.map(([name, level, rid, scale, sight], i) => [dreams[i], { ...monster(dreams[i], name, level), rid, scale, sight }]));
