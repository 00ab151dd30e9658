/*
 * Runs the lords of the wilderness: who may fight them, how a player gets to them and what he is
 * told. The lords come from a world table, and the world also remembers by lord id who felled each
 * one last. Returning times and travel are left to the shared bosses of the world. The commands
 * find a lord by its id, while a kill is matched by the monster's id.
 */
import { rewardsOf } from '#game/items/rewards';
import { bossLife } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { int64 } from '#game/net/record';
import { bossOfLord, LORD_TOKEN, LordAct, lordPrize, lordStates } from '#modules/legendarylord/lords';
import { bossesOf } from '../server/bosses';
import type { Feature } from '../server/Feature';
import { guildRefusal } from '../server/guilds';
import { Monster } from '../server/Monster';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { longDate } from '../server/roleOf';
import type { World } from '../server/World';
import type { LordRow } from '../tables/legendlordboss';
import { LORD_SORT } from '../wilderness';

/** Each lord is told with who felled him last. */
interface Kill { id: number; name: string }
/** Who has felled a lord finds this in his pack besides. */
const prize = '980000715*25';

const lordsOf = (world: World): LordRow[] => Object.values(world.rows<LordRow>('legendlordboss'));
/**
 * Kept with the world and not with a player, as all players are told the same names.
 */
const killsOf = (world: World): Record<number, Kill | undefined> => world.memory('legendarylords', () => ({}) as Record<number, Kill>);

/** Lords of the wilderness: for members of guilds, by day, for a token. */
export const feature: Feature = {
  functions: { LEGENDARYLORD: { name: 'Lãnh Chúa Truyền Kỳ', level: 200 } },
  bossRows: (world) =>
    lordsOf(world).map((lord) => ({ ...bossOfLord(lord), monsterid: lord.monsterB, posx: lord.posx, posy: lord.posy, refreshtime: lord.refreshtime })),
  bosses: {
    [LORD_SORT]: {
      refusal(player, { refreshmap }) {
        const { bag, room } = player;
        // The guild is asked first. Then a token is needed, unless the player already stands on
        // the lord's map.
        return guildRefusal(player) ?? (room?.id === refreshmap || bag.count(LORD_TOKEN) ? undefined : 'Không đủ Lệnh Lãnh Chúa');
      },
      won(player) {
        const won = rewardsOf(prize);
        player.bag.award(...won.map(({ item, num }): [number, number] => [item, num]));
        // The text lists each reward as item, dash, number and bar: two of item 5 read 5-2|.
        player.send(Commands.MSG_LEGENDARYLORD, lordPrize, { unused: [0, 0], text: won.map(({ item, num }) => `${item}-${num}|`).join('') }, LordAct.prize);
      },
    },
  },

  killed(killer, victim) {
    // The victim may be something other than a monster; then lord is false and the kill is passed
    // over.
    const lord = victim instanceof Monster && lordsOf(victim.world).find(({ monsterB }) => monsterB === victim.table.id);
    if (!lord) return;
    const { world } = victim;
    // Overwrites the former entry, so one name is kept for each lord.
    killsOf(world)[lord.id] = { id: killer.id, name: killer.name };
    world.changed();
  },

  commands: {
    [Commands.MSG_LEGENDARYLORD]: byAct({
      [LordAct.state]: asks(int64, tell),
      [LordAct.enter]: asks(int64, (player, id) => {
        const { world } = player;
        const lord = lordsOf(world).find((one) => one.id === id);
        const bosses = bossesOf(world);
        const row = lord && bosses.on(lord.map)[0];
        // A returning time other than 0 means that the lord is still away.
        if (row && bosses.returnsAtMs(row)) return player.tip('Lãnh Chúa chưa trở lại');
        // The token is taken after a flight that succeeded. Who is already on the map neither
        // flies nor pays.
        if (player.room?.id !== lord?.map && bosses.fly(player, lord?.monsterB ?? 0)) player.bag.take(LORD_TOKEN);
      }),
      [LordAct.life]: asks(int64, (player, id) => {
        const lord = lordsOf(player.world).find((one) => one.id === id);
        const monster = lord && player.world.openRoom(lord.map)?.monsters.find(({ table }) => table.id === lord.monsterB);
        // Without a lord, an open room or the monster in it, no answer is sent.
        if (monster)
          player.send(Commands.MSG_LEGENDARYLORD, bossLife, { monsterId: lord.monsterB, life: monster.life, maxLife: monster.strength.life }, LordAct.life);
      }),
      [LordAct.leave]: (player) => bossesOf(player.world).leave(player),
    }),
  },
};

/**
 * Tells the state of one lord; an unknown id gets no answer. A lord who is present has 0 as his
 * time, and one whom nobody has felled yet is told with killer 0 and an empty name.
 */
function tell(player: Player, id: number): void {
  const { world } = player;
  const lord = lordsOf(world).find((one) => one.id === id);
  const row = lord && bossesOf(world).on(lord.map)[0];
  if (!row) return;
  const returns = bossesOf(world).returnsAtMs(row);
  const { id: killId = 0, name: killName = '' } = killsOf(world)[id] ?? {};
  const level = world.rows<{ level: number }>('monstertype')[lord.monsterB].level;
  player.send(
    Commands.MSG_LEGENDARYLORD,
    lordStates,
    [{ id, time: returns && longDate(returns), bossLev: level, wenType: 0, killId, killName }],
    LordAct.state,
  );
}
