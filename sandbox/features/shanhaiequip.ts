/*
 * Keeps two things for a player of the mountain-sea: the monster shape worn and the count of each
 * pill eaten. Requests change them through take and eat, which mark the player as changed, and
 * take also sets the visible status. The shape depends on gear, so it is tested when asked for and
 * again whenever the player dresses. Pills come in by the window or by use from the bag, and their
 * counts are turned into gains, with shares on top inside the mountain-sea.
 */
import { Commands } from '#game/net/Commands';
import { uint32 } from '#game/net/record';
import { StatusType } from '#game/status/StatusType';
import { pillsAsked, pillsEaten, ShanHaiAct, shapeAsked } from '#modules/shanhaiequip/ShanHaiEquipRecords';
import { shapeRefusal } from '#game/looks/mountainSeaShapes';
import { pillGains, pills, pillShares } from '#game/items/mountainSeaPills';
import type { SavedPlayer } from '../players/PlayerFile';
import { oneOf } from '../server/chance';
import type { Feature } from '../server/Feature';
import { gearOf } from '../server/growth';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';

interface MountainSea {
  /** The monster whose shape he has; 0: his own. */
  shape: number;
  /** Pills by their place among all. */
  eaten: number[];
}
/**
 * One count for each pill, in the order of pills. Saved counts are found by place alone, so
 * reordering pills would hand them to other pills.
 */
const fresh = (): MountainSea => ({ shape: 0, eaten: pills.map(() => 0) });
/**
 * Works from the saved player and falls back to an empty record without storing it, so strength
 * can be reckoned for somebody who has none.
 */
const known = ({ features }: SavedPlayer): MountainSea => (features.mountainsea as MountainSea | undefined) ?? fresh();
const mountainSea = (player: Player): MountainSea => player.memory('mountainsea', fresh);

function take(player: Player, shape: number, act: number): void {
  mountainSea(player).shape = shape;
  player.changed();
  // Shape 0 passes undefined instead of a value of 0, so taking a shape and giving it up both go
  // through here.
  player.setStatus(StatusType.mountainSea, shape ? { value: shape } : undefined);
  player.send(Commands.MSG_SHANHAIEQUIP, uint32, shape, act);
}

/**
 * Places count from 0 here and types from 1 in messages: eaten[0] goes out as type 1, and a
 * request for type 1 comes back to place 0.
 */
const tellPills = (player: Player, act: number): void =>
  player.send(Commands.MSG_SHANHAIEQUIP, pillsEaten, { reserved: 0, pills: mountainSea(player).eaten.map((eaten, i) => ({ type: i + 1, eaten })) }, act);

function eat(player: Player, place: number, amount: number): void {
  mountainSea(player).eaten[place] += amount;
  player.changed();
}

/** The mountain-sea: its window, the shapes of its monsters, and its pills. Its gear grows like all gear. */
export const feature: Feature = {
  functions: {
    SHANHAIISLAND: { name: 'Sơn Hải', place: 'activities', level: 200, icon: ['island', 'jade'] },
    SHANHAIPROWER: { name: 'Năng Lực Sơn Hải', level: 200 },
  },

  commands: {
    [Commands.MSG_SHANHAIEQUIP]: byAct({
      [ShanHaiAct.query](player) {
        player.send(Commands.MSG_SHANHAIEQUIP, uint32, mountainSea(player).shape, ShanHaiAct.query);
        tellPills(player, ShanHaiAct.pills);
      },
      [ShanHaiAct.turn]: asks(shapeAsked, (player, shape) => {
        const refusal = shapeRefusal(shape, gearOf(player.saved, player.world));
        if (refusal) player.tip(refusal);
        else take(player, shape, ShanHaiAct.turn);
      }),
      [ShanHaiAct.turnBack]: asks(shapeAsked, (player, shape) => {
        // Only the shape worn now can be given up; a request for 0 or for another shape changes
        // nothing and gets no answer.
        if (shape && shape === mountainSea(player).shape) take(player, 0, ShanHaiAct.turnBack);
      }),
      [ShanHaiAct.eat]: asks(pillsAsked, (player, { type, count }) => {
        const pill = pills[type - 1];
        // Payment stands last in the test, so an unknown type or a count of 0 costs nothing, and a
        // count is added only once the pills are paid.
        if (pill && count > 0 && player.bag.pay([{ item: pill, num: count }])) {
          eat(player, type - 1, count);
          tellPills(player, ShanHaiAct.eat);
        }
      }),
    }),
  },
  uses: Object.fromEntries(pills.map((pill, place) => [pill, (player: Player, amount: number) => eat(player, place, amount)])),

  login(player) {
    const { shape } = mountainSea(player);
    // The status is set again from the record at each login; without a shape there is nothing to
    // show.
    if (shape) player.setStatus(StatusType.mountainSea, { value: shape });
  },

  dressed(player) {
    const { shape } = mountainSea(player);
    // Only a whole set lends it.
    if (shape && shapeRefusal(shape, gearOf(player.saved, player.world))) take(player, 0, ShanHaiAct.turnBack);
  },

  publishes: { shanHaiEquipMakeOver: (player) => [mountainSea(player).shape].filter(Boolean) },

  strengthens: (player) => pillGains(known(player).eaten),
  strengthensInMountainSea(player) {
    const { eaten } = known(player);
    return { gains: pillGains(eaten), raises: pillShares(eaten) };
  },

  fell({ level }, lay, isBoss) {
    if (isBoss && level >= 200) lay(oneOf(pills), 1);
  },

  cheats: {
    mountainseapills: {
      about: 'số linh đan Sơn Hải mỗi loại',
      run: (player, [amount = 12]) => player.bag.award(...pills.map((pill): [number, number] => [pill, amount])),
    },
  },
};
