/*
 * Answers questions about another player, by id, whether the asker is on this server or visiting
 * from another. A request names a kind of profile, and each feature may register a sender for that
 * kind; the two here send the base figures and the worn pieces. Senders work from the saved record
 * and not from a live player, so the one asked about need not be online. A visitor also gets his
 * end-of-batch message echoed.
 */
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { Commands } from '#game/net/Commands';
import { batchEnd } from '#game/net/CrossServerRecords';
import { otherBaseInfo, otherEquips, OtherPlayerAct, otherRequest } from '#game/net/OtherRecords';
import type { ValueOf } from '#game/net/record';
import type { ServerPeer } from '#game/net/ServerPeer';
import type { XByteArray } from '#game/net/XByteArray';
import type { playerInView } from '#game/net/WorldRecords';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { stranger } from '../players/strangers';
import type { HeldItem } from '../server/Bag';
import { chosenMount } from '../server/dressing';
import type { Feature } from '../server/Feature';
import { guildOf } from '../server/guilds';
import { levelsOf } from '../server/levels';
import { inPackets } from '../server/requests';
import { headOf, professionOf } from '../server/roleOf';
import { powerOf, strengthOf } from '../server/strengthOf';
import type { World } from '../server/World';
import { looksOf } from './hxui';

/** What players ask about others: who somebody is. From other servers they ask the same. */
export const feature: Feature = {
  commands: {
    [Commands.MSG_QUERYOTHER]: ({ peer }, body, world) => sendProfile(peer, body, world),
  },
  profiles: { [OtherPlayerAct.base]: sendBase, [OtherPlayerAct.worn]: sendWorn },
  visitors: {
    [Commands.MSG_QUERYOTHER]: sendProfile,
    // Everything asked before it has been answered: the visitor may go.
    [Commands.MSG_CROSSSERVER_UTILACTION]: (peer, body) => {
      // The first byte is only peeked at. The position then goes back to 0, since `batchEnd` has
      // to read the record from its start. Messages with another first byte are left unanswered.
      if (body.readByte() !== 1) return;
      body.pos = 0;
      const visit = batchEnd.read(body);
      peer.send(Commands.MSG_CROSSSERVER_UTILACTION, batchEnd, visit);
    },
  },
};

const mostPieces = 40;

/** Whoever knows something of the kind that is asked for tells it. The player may be away. */
function sendProfile(peer: ServerPeer, body: XByteArray, world: World): void {
  // The server's own file is asked first, then `stranger`. If neither knows the id, nothing is
  // sent. Features without a sender for this act are passed over by the optional calls.
  const asked = otherRequest.read(body);
  const player = world.file.withId(asked.playerId) ?? stranger(asked.playerId);
  if (player) for (const { profiles } of world.features) profiles?.[asked.act]?.(peer, player, world, asked);
}

function sendBase(peer: ServerPeer, player: SavedPlayer, world: World): void {
  const { atk, def, life } = strengthOf(player, world);
  const { realm, rebirth } = levelsOf(player);
  const { clothesTypeId = 0, wingType = 0, godarmsType = 0 } = memoryOf(player, 'looks', () => ({}) as Partial<ValueOf<typeof playerInView>>);
  const { headunreal: head, headframeunreal: headFrame } = headOf(player);
  const guild = guildOf(world, player.id);
  const owned = looksOf(player);
  // Look and stars share one number: look 12 with 3 stars becomes 1203, and a look without an
  // entry in `owned` has 0 stars. Stars must stay below 100, or they would run into the look's own
  // digits.
  const withStars = (look: number): number => 100 * look + (owned[look]?.star ?? 0);
  peer.send(
    Commands.MSG_QUERYOTHER,
    otherBaseInfo,
    otherBaseInfo.make({
      playerId: player.id,
      szName: player.name,
      prof: professionOf(player),
      level: player.attributes[PlayerAttrib.ATTRIB_LEV],
      atk,
      def,
      life,
      fightPower: powerOf(player, world),
      moXiuLev: realm,
      more: `reincarnat:${rebirth}`,
      fashionType: withStars(clothesTypeId),
      wingType: withStars(wingType),
      godArmType: withStars(godarmsType),
      rideType: 100 * chosenMount({ saved: player }),
      ganggId: guild?.id ?? 0,
      gangName: guild?.name ?? '',
      head,
      headFrame,
    }),
    OtherPlayerAct.base,
  );
}

/** What a player wears between two positions, `param` and `param2`. */
function sendWorn(peer: ServerPeer, player: SavedPlayer, _world: World, { param, param2 }: ValueOf<typeof otherRequest>): void {
  const { items } = memoryOf(player, 'bag', () => ({ items: [] as HeldItem[] }));
  // Both ends count: with `param` 1 and `param2` 10, positions 1 and 10 are included. Position
  // alone decides what is sent.
  const equips = items
    .filter(({ position }) => position >= param && position <= param2)
    .map(({ position, type }) => ({ position, itemTypeId: type, param: 0 }));
  // Each part goes out as a complete message with the player's id, so it can be matched to him on
  // its own.
  for (const { part } of inPackets(equips, mostPieces))
    peer.send(Commands.MSG_QUERYOTHER, otherEquips, { playerId: player.id, equips: part }, OtherPlayerAct.worn);
}

