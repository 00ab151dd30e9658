/*
 * Keeps three levels for a player, those of the armory, its sword and its belt, and turns them
 * into strength. The levels lie in the growth record of his save, where `armoryOf` creates them
 * when first asked. A forge request is sorted by its act and leads to a report, a paid raise or
 * news of the timed pieces. Bosses may also lay the piece for the armory's rare place.
 */
import { equipLines } from '#game/items/equipLines';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { Commands } from '#game/net/Commands';
import { forgeAction, forgeRequest } from '#game/net/ItemRecords';
import { armGains, armOf, armPicture, type ArmoryLevels, type ArmoryPart, nextLevel } from '#modules/wukusystem/levels';
import type { Emblem } from '../art/look/emblems';
import { growingType } from '../gearLines';
import { lineType } from '../pieces';
import { chance } from '../server/chance';
import { isMet } from '../server/conditions';
import type { Feature } from '../server/Feature';
import { growthOf } from '../server/growth';
import type { Player } from '../server/Player';
import { asks } from '../server/requests';
import { timedGear } from '../server/timedGear';
import { askedBy } from '../server/tablePrices';
import { armoryTitles } from '../tables/weaponstorageuplev';

/** What the armory's rare place takes. */
const order = lineType(equipLines.isWuKuSpeEquip.first, 6);
/**
 * A new object each time, so that no two players share their levels.
 */
const fresh = (): ArmoryLevels => ({ level: 0, sword: 0, belt: 0 });
/**
 * The new record is stored at once, so that `raise` changes the stored levels and not a passing
 * copy.
 */
const armoryOf = (player: Player): ArmoryLevels => (growthOf(player.saved).armory ??= fresh());
const FALL_MS = 60_000;

function tell(player: Player): void {
  // The sword goes into the first number, the belt into the second and the armory's own level into
  // the third.
  const { level, sword, belt } = armoryOf(player);
  player.send(
    Commands.MSG_EQUIPFORGE,
    forgeAction,
    forgeAction.make({ act: Act.EquipForgeAction_QueryWeaponStorageInfo, data0: sword, data1: belt, data2: level }),
  );
}

/**
 * Payment is the last test, so a raise refused at the maximum or for its condition costs nothing.
 */
function raise(player: Player, part: ArmoryPart): void {
  const armory = armoryOf(player);
  const next = nextLevel(part, armory);
  if (!next) return player.tip('Đã đạt cấp tối đa');
  if (!isMet(player, next.conditiontype ?? 0)) return player.tip('Chưa đạt điều kiện nâng Vũ Khố');
  if (!player.bag.pay(askedBy(next))) return;
  armory[part] += 1;
  player.changed();
}

/**
 * The command and the cheat share this one timer: the cheat starts a wait, the command reports on
 * it.
 */
const timed = timedGear('armoryfalls', Act.EquipForgeAction_TimedWuKuEquip, (position) => growingType(position, 'isWuKuEquip', 2));

/**
 * Swords and tones are paired by position, so a sixth sword would need a sixth tone.
 */
const swords: readonly Emblem[] = ['ancient-sword', 'relic-blade', 'winged-sword', 'energy-sword', 'swords-emblem'];
/**
 * Belts take turns: the first, third and fifth sword go with the first belt, the others with the
 * second.
 */
const belts: readonly Emblem[] = ['belt-armor', 'belt-buckles'];
const tones = ['jade', 'blue', 'violet', 'gold', 'red'] as const;

/** Levels of the armory, its sword and its belt, and pieces that come at their time. */
export const feature: Feature = {
  pictures: {
    ...Object.fromEntries(armoryTitles.map((text, i) => [`title/wuku_${i + 1}.png`, { w: 180, h: 40, text }])),
    ...Object.fromEntries(
      swords.flatMap((emblem, i) =>
        [
          ['sword', emblem],
          ['belt', belts[i % belts.length]],
        ].map(([part, shown]) => [armPicture(part as 'sword', 10 * i), { w: 96, h: 96, emblem: shown as Emblem, tone: tones[i] }]),
      ),
    ),
  },

  commands: {
    [Commands.MSG_EQUIPFORGE]: asks(forgeRequest, (player, { act, values: [arm] }) => {
      if (act === Act.EquipForgeAction_QueryWeaponStorageInfo) tell(player);
      else if (act === Act.EquipForgeAction_TimedWuKuEquip) timed.tell(player);
      else if (act === Act.EquipForgeAction_WeaponStorageUpLev) raise(player, 'level');
      else if (act === Act.EquipForgeAction_ScabbardGirdleUpLev && (arm === armOf.sword || arm === armOf.belt))
        raise(player, arm === armOf.sword ? 'sword' : 'belt');
    }),
  },

  // Missing levels count as zero and are not stored, so working out the strength does not alter
  // the save.
  strengthens: (player) => armGains(growthOf(player).armory ?? fresh()),

  spoilsOf: 'WUKUSYSTEM',
  fell(_monster, lay, isBoss) {
    if (isBoss && chance(0.05)) lay(order);
  },

  cheats: {
    armoryfall: {
      about: 'trang bị Vũ Khố thứ n (1-6) đến sau 60 giây',
      run(player, [n = 1]) {
        const { first, last } = equipLines.isWuKuEquip;
        // Pieces are counted from 1, so 1 gives the first position; a number beyond the line does
        // nothing.
        const position = first + n - 1;
        if (position >= first && position <= last) timed.begin(player, position, FALL_MS);
      },
    },
  },
};
