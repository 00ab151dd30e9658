/*
 * Sets gems into gear, takes them out, raises them and unlocks their slots. The player's gems
 * record is shared by all of this: pack counts loose gems, set maps a place to the gem in it, and
 * masks holds one number of opened slot bits per piece. A place number covers both piece and slot,
 * which pieceOf and slotOf take apart. The same record supplies what others see in his profile and
 * the strength he gains.
 */
import { mainAttribute } from '#game/items/equipLines';
import { gemTypes } from '#game/items/gemPlaces';
import { ItemPosition } from '#game/items/ItemPosition';
import { Commands } from '#game/net/Commands';
import { gem, gemChange, gemList, gemLocks } from '#game/net/ItemRecords';
import { otherGems, OtherPlayerAct } from '#game/net/OtherRecords';
import { int64, record } from '#game/net/record';
import { GemAct } from '#modules/forge/GemRecords';
import {
  gainsOfGem,
  gainsOfGems,
  gemOf,
  inlayRefusal,
  isOpen,
  isPageGem,
  lockItem,
  type OwnGems,
  pieceOf,
  PLACES,
  type SetGem,
  slotOf,
  unlockRefusal,
  upgradeRefusal,
} from '#modules/forge/gems';
import type { Refusal } from '#game/shop/costs';
import { anyBelow, chance } from '../server/chance';
import type { Feature } from '../server/Feature';
import { changeGems, gemsOf, raisedWith } from '../server/gems';
import { wornBy } from '../server/growth';
import { levelsOf } from '../server/levels';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { pageGemItem, smallGemItem } from '../tables/itemtype.forge';

const inlayRequest = record({ id: int64, place: int64 });
const FIRST_LEVEL = 20;
/** What opens a slot: twice as much as for the one before. */
export const locks: Readonly<Record<number, number>> = { 3: 1, 4: 2, 5: 4, 6: 8 };

/** Gems in the pieces on the body: set, raised, taken out, and the slots that they lie in. */
export const feature: Feature = {
  commands: {
    [Commands.MSG_GEMSTONE]: byAct({
      [GemAct.query]: (player) => {
        const { pack, set } = gemsOf(player.saved);
        // A page gem is sent under a code made of id and level: id 501 at level 3 becomes 503, and
        // at level 1 the code equals the id.
        const gems = Object.entries(set).flatMap(([position, one]) => (one ? [{ id: codeOf(one), position: Number(position) }] : []));
        player.send(Commands.MSG_GEMSTONE, gemList, gems, GemAct.list);
        // Loose gems follow one message per kind, while those in slots go as a single list.
        for (const [id, amount] of Object.entries(pack)) player.send(Commands.MSG_GEMSTONE, gemChange, { id: Number(id), amount, source: 0 }, GemAct.update);
      },
      [GemAct.locks]: (player) => player.send(Commands.MSG_GEMSTONE, gemLocks, gemsOf(player.saved).masks, GemAct.locks),
      [GemAct.inlay]: asks(inlayRequest, (player, { id, place }) => {
        const gems = gemsOf(player.saved);
        // A filled slot is passed over silently; the other refusals reach the player as a tip.
        if (gems.set[place] || isRefused(player, inlayRefusal(ownGems(player), place, id))) return;
        changeGems(player, id, -1);
        gems.set[place] = gemOf(id);
        player.send(Commands.MSG_GEMSTONE, gem, { id, amount: 1, position: place }, GemAct.inlay);
      }),
      [GemAct.unInlay]: asks(int64, (player, place) => {
        const gems = gemsOf(player.saved);
        const taken = gems.set[place];
        if (!taken) return;
        delete gems.set[place];
        player.send(Commands.MSG_GEMSTONE, int64, place, GemAct.unInlay);
        // A page gem returns as many loose ones as its level, so level 4 gives back four of its
        // id. Other gems return as one piece, because their id already holds the level.
        changeGems(player, taken.id, isPageGem(taken.id) ? taken.level : 1);
      }),
      [GemAct.upgrade]: asks(int64, (player, place) => {
        const gems = gemsOf(player.saved);
        const own = gems.set[place];
        if (!own || isRefused(player, upgradeRefusal(gems, place))) return;
        // Lists the loose gems to spend, as pairs of id and amount; an empty list means that the
        // pack cannot cover the raise.
        const price = raisedWith(player.world, gems.pack, own.id);
        if (!price.length) return player.tip('Không đủ bảo thạch');
        for (const [id, amount] of price) changeGems(player, id, -amount);
        // A page gem keeps its id and grows in level alone. For the others the next id is the next
        // level, so both go up by one.
        gems.set[place] = { id: isPageGem(own.id) ? own.id : own.id + 1, level: own.level + 1 };
        player.send(Commands.MSG_GEMSTONE, int64, place, GemAct.upgrade);
      }),
      [GemAct.unlock]: asks(int64, (player, place) => {
        const gems = gemsOf(player.saved);
        // Open slots, slots without a price such as 1 and 2, and unknown pieces end silently. The
        // check that may send a tip comes last.
        if (
          isOpen(gems, place) ||
          !locks[slotOf(place)] ||
          gems.masks[pieceOf(place) - 1] === undefined ||
          isRefused(player, unlockRefusal(ownGems(player), place))
        )
          return;
        if (!player.bag.pay([{ item: lockItem, num: locks[slotOf(place)] }])) return;
        // Slot 3 sets the bit 1 << 2, which is 4: a mask of 3 becomes 7. Other slots of the piece
        // keep their bits.
        gems.masks[pieceOf(place) - 1] |= 1 << (slotOf(place) - 1);
        player.changed();
        player.send(Commands.MSG_GEMSTONE, int64, place, GemAct.unlock);
      }),
    }),
  },

  profiles: {
    [OtherPlayerAct.gems]: (peer, player) => {
      const set = Object.entries(gemsOf(player).set).flatMap(([place, one]) => (one ? [{ place: Number(place), gem: one }] : []));
      const places = Array.from({ length: PLACES }, (_, i) => {
        // Pieces count from one and the list from zero, so entry 0 collects the gems of piece 1.
        const own = set.filter(({ place }) => pieceOf(place) === i + 1).map(({ gem: one }) => one);
        // Of what they give the attribute counts that the piece is there for.
        const main = mainAttribute(ItemPosition.ITEMPOSITION_WRISTBANDS + i);
        // The level is the sum over the piece's gems: levels 2, 3 and 1 show as 6.
        return {
          level: own.reduce((sum, { level }) => sum + level, 0),
          value: own.flatMap(gainsOfGem).reduce((sum, [type, value]) => sum + (type === main ? value : 0), 0),
        };
      });
      peer.send(
        Commands.MSG_QUERYOTHER,
        otherGems,
        { playerId: player.id, places, inlaid: set.map(({ gem: one, place }) => ({ code: codeOf(one), position: place })) },
        OtherPlayerAct.gems,
      );
    },
  },

  strengthens(player, world) {
    // Strength depends on the gear worn now, so the gems are asked together with the occupied
    // positions.
    const worn = wornBy(player, world);
    return gainsOfGems(gemsOf(player), (position) => worn.has(position));
  },

  fell({ level }, lay, isBoss) {
    // Weaker monsters lay no gems at all, bosses included.
    if (level < FIRST_LEVEL) return;
    if (isBoss || chance(0.15)) lay(smallGemItem(anyBelow(3), 1), isBoss ? 3 : 1);
    if (isBoss) lay(pageGemItem(1));
  },

  cheats: {
    gems: {
      about: 'n viên bảo thạch mỗi loại',
      run: (player, [amount = 1]) => {
        // Picks the ids that end in 0001: 10001 passes, 10002 does not.
        for (const { id } of gemTypes.rows()) if (id % 10_000 === 1) changeGems(player, id, amount);
      },
    },
  },
};

const ownGems = ({ saved }: Player): OwnGems => ({ ...gemsOf(saved), realm: levelsOf(saved).realm });

/** A page's gem travels with its level at the end. */
const codeOf = ({ id, level }: SetGem): number => (isPageGem(id) ? id - 1 + level : id);

/** Tells the player why something cannot be; nothing has been taken. */
function isRefused(player: Player, refusal: Refusal | undefined): boolean {
  // A refusal that is not a text, such as a missing cost, gets the general message about too few
  // gems.
  if (refusal !== undefined) player.tip(typeof refusal === 'string' ? refusal : 'Không đủ bảo thạch');
  return refusal !== undefined;
}
