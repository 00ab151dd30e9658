import { equipLines, type EquipLineName } from '#game/items/equipLines';
import { growingLines, growingPieces, materialsOf, RANKS } from '../gearLines';
import type { Feature } from '../server/Feature';
import { Monster } from '../server/Monster';
import type { Functions } from '../tables/distribute';

const names = Object.keys(growingLines) as EquipLineName[];
const BOSS = 3;
const first = growingPieces.filter(({ rank }) => rank === 1);
const oneOf = <T>(list: readonly T[]): T => list[Math.floor(Math.random() * list.length)];

/** Lines of gear that grow from rank to rank: how their places and pieces do stands in `growthSteps`. */
export const feature: Feature = {
  functions: Object.assign({}, ...names.map((name): Functions => {
    const { fun, level, subs } = growingLines[name]!;
    return { [fun]: { name: equipLines[name].name, level }, ...subs };
  })),

  killed(killer, victim) {
    if (!(victim instanceof Monster)) return;
    const name = oneOf(names);
    if (victim.table.sort === BOSS) {
      victim.room?.drop(victim, oneOf(first).type, 1, killer.id);
      for (const material of materialsOf(name)) victim.room?.drop(victim, material, 3, killer.id);
    } else if (Math.random() < 0.05) victim.room?.drop(victim, materialsOf(name)[0], 1, killer.id);
  },

  cheats: {
    gear: {
      about: `mặc cả bộ trang bị (${names.map((name, i) => `${i + 1} ${equipLines[name].name}`).join(', ')}) bậc 1-${RANKS}, thêm số nguyên liệu`,
      run: ({ bag }, [line = 1, rank = 1, amount = 0]) => {
        const name = names[line - 1];
        for (const { position, type } of growingPieces.filter((piece) => piece.name === name && piece.rank === rank)) {
          if (bag.give(type)) bag.wear(bag.items.findLast((item) => item.type === type && item.position !== position)!, position);
        }
        if (name && amount > 0) for (const material of materialsOf(name)) bag.give(material, amount);
      },
    },
  },
};
