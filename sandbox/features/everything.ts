/*
 * Adds one cheat that brings a player to the top by running other features' cheats and filling his
 * bag. The levels and the larger pack come first, then money, supplies and gear, and last a spread
 * of other items.
 */
import { ItemConst } from '#game/items/ItemConst';
import { ItemResource } from '#game/items/ItemResource';
import { itemTypes } from '#game/items/itemTables';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import type { Feature } from '../server/Feature';
import { setLevels } from '../server/levels';
import type { Player } from '../server/Player';

const RICHES = 100_000_000;
/** Looks, beasts and treasures of most kinds come from what these cheats give. */
const supplies = ['skins 999', 'swords 999', 'mounts 999', 'godbeasts 999', 'umbrella 999', 'gems 99', 'titles 99', 'keys 99'];

/** For whoever tries the whole game at once. */
export const feature: Feature = {
  cheats: {
    everything: {
      about: 'mọi thứ: cấp cao nhất, truyện đã xong, trang bị tốt nhất ở mọi chỗ, số loại vật phẩm trong ba lô',
      run(player, [kinds = 300]) {
        const { world, bag } = player;
        // Rows are keyed by number, so the highest key is the last level in the table.
        const lastOf = (table: string): number => Math.max(...Object.keys(world.rows(table)).map(Number));
        world.cheat(player, 'story 0');
        world.cheat(player, `level ${lastOf('levupexp')}`);
        setLevels(player, { realm: lastOf('upmoxiulev'), rebirth: 100, gm: 10 });
        // The attribute counts only the places beyond those that a pack starts with.
        player.setAttributes({ [PlayerAttrib.ATTRIB_PACKAGECOUNT]: ItemConst.maxPackageCount - ItemConst.PACKAGE_INITIAL_ITEMS });
        for (const money of [ItemResource.SPECIAL_EMONEY, ItemResource.SPECIAL_EMONEY2]) bag.give(money, RICHES);
        for (const cheat of supplies) world.cheat(player, cheat);
        wearBest(player);
        // Every so many, so that all kinds are among them.
        const things = itemTypes.rows().filter(({ equipposition }) => !equipposition);
        // With 600 things and 300 kinds this takes every second one: 0, 2, 4 and so on. If there
        // are fewer things than kinds, some come more than once.
        for (let i = 0; i < kinds; i++) bag.award([things[Math.floor((i * things.length) / kinds)].id, 99]);
      },
    },
  },
};

function wearBest({ bag }: Player): void {
  const best = new Map<number, { id: number; rank: number }>();
  for (const { id, rank = 0, equipposition } of itemTypes.rows()) {
    // Among equal ranks the later row wins.
    if (equipposition && rank >= (best.get(equipposition)?.rank ?? 0)) best.set(equipposition, { id, rank });
  }
  for (const [position, { id }] of best) {
    bag.give(id);
    const piece = bag.items.findLast(({ type }) => type === id);
    if (piece) bag.wear(piece, position);
  }
}
