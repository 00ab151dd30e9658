/*
 * Handles badges that are eaten for lasting strength, and the skill that overlord gear grants.
 * Both live in one memory per player: the count of badges eaten, and the skill last sent to him.
 * Changes of gear and growth compare the present skill with the one last sent, and a message goes
 * out only where they differ; an explicit question is answered regardless.
 */
import { equipLines } from '#game/items/equipLines';
import { grantedBy } from '#game/items/gearSkills';
import { ItemConst } from '#game/items/ItemConst';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { Commands } from '#game/net/Commands';
import { forgeAction, forgeRequest } from '#game/net/ItemRecords';
import { badgesFor } from '#modules/overlordequip/badges';
import type { SavedPlayer } from '../players/PlayerFile';
import { strengthFrom } from '../server/collected';
import type { Feature } from '../server/Feature';
import { gearOf } from '../server/growth';
import type { Player } from '../server/Player';
import { asks } from '../server/requests';

interface Overlord {
  badges: number;
  /** The skill that the stars have brought, as he was told. */
  told: number;
}
const overlord = (player: Player): Overlord => player.memory('overlordequip', () => ({ badges: 0, told: 0 }));
/**
 * Reads the saved record directly, since `strengthens` is handed a saved player and not a live
 * one. Nothing is created here, and no memory means 0 badges.
 */
const badgesOf = ({ features }: SavedPlayer): number => (features.overlordequip as Overlord | undefined)?.badges ?? 0;
const { first, last, skills: { each: [, , skill] } } = equipLines.isOverlordEquip;

function tell(player: Player, act: number): void {
  const known = overlord(player);
  // `told` has to be stored on every send, as `tellChange` measures against it; otherwise the same
  // skill would be announced again and again.
  known.told = grantedBy(gearOf(player.saved, player.world), skill);
  player.send(Commands.MSG_EQUIPFORGE, forgeAction, { act, data0: known.told, data1: known.badges, data2: 0, data3: 0, data4: 0, data5: 0 });
}

/** The skill that the stars bring comes and goes with the gear. */
function tellChange(player: Player): void {
  if (grantedBy(gearOf(player.saved, player.world), skill) !== overlord(player).told) tell(player, Act.EquipForgeAction_earnLordEquipMagid);
}

/**
 * Nothing is taken from the bag here; the command does that before it calls.
 */
function eat(player: Player, amount: number): void {
  overlord(player).badges += amount;
  player.changed();
}

/** Gold badges, and the skill that the stars of overlord gear bring. */
export const feature: Feature = {
  commands: {
    [Commands.MSG_EQUIPFORGE]: asks(forgeRequest, (player, { act, values: [count] }) => {
      if (act === Act.EquipForgeAction_QueryLordEquipMagic) tell(player, act);
      else if (act === Act.EquipForgeAction_LordEquipEatBadge) {
        // The count is checked before `take` runs, and a failed `take` ends the request without an
        // answer.
        if (count < 1 || !player.bag.take(ItemConst.BAWANGBADGE, count)) return;
        eat(player, count);
        tell(player, Act.EquipForgeAction_QueryLordEquipMagic);
      }
      // Growth has raised the place by now.
      else if (act === Act.EquipForgeAction_LordEquipUpLev) tellChange(player);
    }),
  },

  dressed(player, position) {
    if (position >= first && position <= last) tellChange(player);
  },

  uses: { [ItemConst.BAWANGBADGE]: eat },

  strengthens: (player, world) => strengthFrom(badgesFor(gearOf(player, world)), { 1: { star: 0, eaten: badgesOf(player) } }),

  spoilsOf: 'OVERLORDEQUIP',
  fell(_monster, lay, isBoss) {
    if (isBoss) lay(ItemConst.BAWANGBADGE, 1);
  },
};
