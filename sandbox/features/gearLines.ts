import { equipLines } from '#game/items/equipLines';
import { growingLines, growingNames, growingPieces, heirOf, materialsOf, wordOf } from '../gearLines';
import { chance, oneOf } from '../server/chance';
import type { Feature } from '../server/Feature';
import type { Functions } from '../tables/distribute';

const first = growingPieces.filter(({ line, rank }) => rank === 1 && !line.way);

const withMaterials = growingNames.filter((name) => materialsOf(name).length);

/** What never becomes a better piece by itself, or only by many others, falls in every rank, each half as often as the one before. */
function fallen(): typeof first[number] {
  // Some lines have many places.
  const line = oneOf([...new Set(first.map(({ name }) => name))]);
  let piece = oneOf(first.filter(({ name }) => name === line));
  while ((!piece.next || piece.line.eats === 'any') && !piece.line.isMade && chance(0.5)) {
    const better = growingPieces.find(({ position, rank }) => position === piece.position && rank === piece.rank + 1);
    if (!better) break;
    piece = better;
  }
  return piece;
}

/** Lines of gear that grow from rank to rank: how their places and pieces do stands in `growthSteps`. */
export const feature: Feature = {
  functions: Object.assign({}, ...growingNames.map((name): Functions => {
    const { facts, fun, level, subs } = growingLines[name]!;
    return { [fun]: { name: equipLines[name].name, level, ...facts }, ...subs };
  })),

  login({ bag }) {
    for (const item of bag.items) if (!bag.row(item.type)) item.type = heirOf(item.type) ?? item.type;
  },

  fell(_monster, lay, isBoss) {
    const name = oneOf(withMaterials);
    if (isBoss) {
      lay(fallen().type);
      for (const material of materialsOf(name)) lay(material, 3);
    } else if (chance(0.05)) lay(materialsOf(name)[0]);
  },

  cheats: {
    gear: {
      about: `mặc cả bộ trang bị (${growingNames.map((name) => `${wordOf(name)} ${equipLines[name].name}`).join(', ')}), bậc, thêm số nguyên liệu`,
      run: ({ bag }, [, rank = 1, amount = 0], [word]) => {
        const name = growingNames.find((one) => wordOf(one) === word);
        for (const { position, type } of growingPieces.filter((piece) => piece.name === name && piece.rank === rank)) {
          if (bag.give(type)) bag.wear(bag.items.findLast((item) => item.type === type && item.position !== position)!, position);
        }
        if (name && amount > 0) for (const material of materialsOf(name)) bag.give(material, amount);
      },
    },
  },
};
