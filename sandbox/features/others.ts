import { FightPowerConst } from '#game/data/FightPowerConst';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { Commands } from '#game/net/Commands';
import { batchEnd } from '#game/net/CrossServerRecords';
import { otherBaseInfo, otherRequest } from '#game/net/OtherRecords';
import type { ServerPeer } from '#game/net/ServerPeer';
import type { XByteArray } from '#game/net/XByteArray';
import type { SavedPlayer } from '../players/PlayerFile';
import type { Feature } from '../server/Feature';
import { professionOf } from '../server/roleOf';
import { strengthOf } from '../server/strengthOf';
import type { World } from '../server/World';

/** What players ask about others: who somebody is. From other servers they ask the same. */
export const feature: Feature = {
  commands: {
    [Commands.MSG_QUERYOTHER]: ({ peer }, body, world) => sendProfile(peer, body, world),
  },
  visitors: {
    [Commands.MSG_QUERYOTHER]: sendProfile,
    // Everything asked before it has been answered: the visitor may go.
    [Commands.MSG_CROSSSERVER_UTILACTION]: (peer, body) => {
      const visit = batchEnd.read(body);
      if (visit.act === 1) peer.send(Commands.MSG_CROSSSERVER_UTILACTION, batchEnd, visit);
    },
  },
};

function sendProfile(peer: ServerPeer, body: XByteArray, world: World): void {
  const { act, playerId } = otherRequest.read(body);
  const player = world.file.withId(playerId);
  if (!player || act !== 1) return;
  peer.send(Commands.MSG_QUERYOTHER, otherBaseInfo, otherBaseInfo.make({
    playerId, szName: player.name, prof: professionOf(player), level: player.attributes[PlayerAttrib.ATTRIB_LEV], life: player.attributes[PlayerAttrib.ATTRIB_LIFE],
    fightPower: powerOf(player, world),
  }), act);
}

/** Combat power as his own client counts it. */
export function powerOf(player: SavedPlayer, world: World): number {
  const { atk, def, life } = strengthOf(player, world);
  const { PROPERTY_ATK, PROPERTY_PHYDEF, PROPERTY_LIFE } = PropertyEnum;
  return Math.floor([[atk, PROPERTY_ATK], [def, PROPERTY_PHYDEF], [life, PROPERTY_LIFE]].reduce((sum, [value, type]) => sum + value * FightPowerConst.getFactor(type), 0) / 10_000);
}
