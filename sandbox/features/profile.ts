/*
 * Gives the character panel its entries and pictures, turns EXP items into experience, and lets
 * killed monsters drop such items now and then. Using 10 items of 50 EXP gives 505, rounded once
 * over the whole amount.
 */
import { winnerOf } from '../server/bosses';
import type { Feature } from '../server/Feature';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import type { LevelRow } from '../tables/levupexp';
import { expItems } from '../tables/itemtype.exp';

const dropChance = 0.15;
/** An item brings 1 % more than it says. */
const worth = 1.01;

/** The character panel, and the items that raise a player's level. */
export const feature: Feature = {
  functions: {
    PROFILE_BASE: { name: 'Nhân Vật', place: 'tools', icon: ['robe', 'jade'] },
    PROFILE_LEVEL: { name: 'Thăng Cấp' },
  },
  pictures: {
    'playerlevel/img_di.png': { w: 218, h: 218, piece: 'globe-ring' },
    'playerlevel/img_jdq.png': { w: 208, h: 208, piece: 'realm-ring' },
    ...Object.fromEntries(Array.from({ length: 15 }, (_, i) => [`playerlevel/spark${i}.png`, { w: 80, h: 70, piece: 'exp-spark', mark: i % 3 }])),
  },
  uses: Object.fromEntries(expItems.map(({ id, exp }) => [id, (player: Player, amount: number) => player.gainExp(Math.round(amount * exp * worth))])),

  killed(killer, victim) {
    if (!(victim instanceof Monster) || Math.random() >= dropChance) return;
    // The drop belongs to whoever winnerOf names, which need not be the one who struck last.
    const winner = winnerOf(victim, killer);
    // The item is chosen by the winner's level, not the monster's. It stays falsy, and nothing
    // drops, when the winner is no player or his level has no row or no item.
    const item = winner instanceof Player && winner.world.rows<LevelRow>('levupexp')[winner.level]?.item;
    if (item) victim.room?.drop(victim, item, 1, winner.id);
  },

  cheats: {
    expitems: {
      about: 'vật phẩm EXP của cấp hiện tại (số lượng)',
      run: (player, [amount = 10]) => void player.bag.give(player.world.rows<LevelRow>('levupexp')[player.level]?.item ?? 0, amount),
    },
  },
};
