/*
 * Gives the boss families their own rules of entry. Realm land and rare bosses share one refusal
 * that compares a boss's layer with the highest layer open to the player; they differ only in how
 * that highest layer is found. The temple refuses nobody here, but counts the fights won in the
 * day and reports them when its bosses are asked about.
 */
import { BossAct } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { int64 } from '#game/net/record';
import { rareLayers } from '#modules/artifactboss/rareLayers';
import { highestLayer } from '#modules/realmboss/realmLayers';
import type { BossRules } from '../server/bosses';
import { isMet } from '../server/conditions';
import type { Feature } from '../server/Feature';
import { levelsOf } from '../server/levels';
import type { Player } from '../server/Player';

const temple = 103;
const tired = (player: Player): { fights: number } => player.daily('swordTemple', () => ({ fights: 0 }));

/** Only the two highest layers that are open to a player let him in. */
const twoHighest = (highest: (player: Player) => number): BossRules => ({
  // The layer is the boss's number without its last two digits, so 305 lies on layer 3. With a top
  // of 5, layers 4 and 5 pass, 6 is not open yet and 3 is too low.
  refusal(player, { number = 0 }) {
    const layer = Math.floor(number / 100);
    const top = highest(player);
    if (layer > top) return 'Tầng này chưa mở';
    return layer < top - 1 ? 'Bạn đã quá mạnh cho tầng này' : undefined;
  },
});
const realm = twoHighest(({ saved }) => highestLayer(levelsOf(saved).realm));
const isOpen = (player: Player, { condition1 = 0, condition2 = 0 }: { condition1?: number; condition2?: number }): boolean =>
  isMet(player, condition1) && isMet(player, condition2);
/**
 * The last row whose two conditions are both met decides, so the rows must run from the lowest
 * layer up. With no such row the top is 0, and layer 1 is refused as not open.
 */
const rare = twoHighest((player) => rareLayers.rows().findLast((row) => isOpen(player, row))?.id ?? 0);

/** The families whose layers alone tell them apart: temple, realm land and rare bosses. */
export const feature: Feature = {
  functions: {
    SWORDARMORBOSS: { name: 'Thần Điện Kiếm Giáp', level: 40 },
    REALMBOSS: { name: 'Vùng Đất Cảnh Giới', level: 60 },
    ARTIFACTBOSS: { name: 'BOSS Hiếm', level: 80 },
  },
  bosses: {
    [temple]: {
      won(player) { tired(player).fights += 1; },
      asked: tellTired,
    },
    107: { ...realm, window: 'REALMBOSS' }, 108: { ...realm, window: 'REALMBOSS' }, 104: { ...rare, window: 'ARTIFACTBOSS' },
  },
};

function tellTired(player: Player): void {
  player.send(Commands.MSG_FIGHTBOSS, int64, tired(player).fights, BossAct.swordFatigue);
}
