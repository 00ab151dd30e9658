import { equipLines } from '#game/items/equipLines';
import { growingLines, growingNames, growingPieces, heirOf, materialsOf, wordOf } from '../gearLines';
import { anyOrder, chance, oneOf } from '../server/chance';
import type { Feature } from '../server/Feature';
import { isOpenFor } from '../server/functions';
import { Player } from '../server/Player';
import type { Functions } from '../tables/distribute';

const first = growingPieces.filter(({ line, rank }) => rank === 1 && !line.way);

const withMaterials = growingNames.filter((name) => materialsOf(name).length);

/** What never becomes a better piece by itself, or only by many others, falls in every rank, each half as often as the one before. */
function inSomeRank(piece: typeof first[number]): typeof first[number] {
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

  fell(_monster, lay, isBoss, winner) {
    const open = growingNames.filter((name) => !(winner instanceof Player) || isOpenFor(winner, growingLines[name]!.fun));
    const growing = withMaterials.filter((name) => open.includes(name));
    const materials = growing.length ? materialsOf(oneOf(growing)) : [];
    if (isBoss) {
      // Some lines have many places, and of some none is open yet.
      const found = first.filter(({ name }) => open.includes(name));
      anyOrder([...new Set(found.map(({ name }) => name))]).some((name) =>
        anyOrder(found.filter((piece) => piece.name === name)).some((piece) => lay(inSomeRank(piece).type)),
      );
      for (const material of materials) lay(material, 3);
    } else if (materials.length && chance(0.05)) lay(materials[0]);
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
