import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { rankList, rankRequest } from '#game/net/FeatureRecords';
import type { ServerPeer } from '#game/net/ServerPeer';
import type { XByteArray } from '#game/net/XByteArray';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import type { SavedPlayer } from '../players/PlayerFile';
import type { ActivityRow } from '../server/activities';
import type { Feature } from '../server/Feature';
import { levelsOf } from '../server/levels';
import { doneIn, races, rechargedIn } from '../server/races';
import { inPackets } from '../server/requests';
import { isOfHere } from '../server/rivals';
import { powerOf } from '../server/strengthOf';
import type { World } from '../server/World';
import { rankType } from '../tables/rank';

/** So many places fit into a packet. */
const perPacket = 10;
/** This ranking tells its scores in tenths. */
const tenths = 10;

/** Who comes from another server stands only in rankings that count what he does here. */
const ofHere =
  <More extends unknown[]>(scoreOf: (player: SavedPlayer, ...more: More) => number) =>
  (player: SavedPlayer, ...more: More): number =>
    isOfHere(player) ? scoreOf(player, ...more) : 0;
const has = (key: number) => ofHere(({ attributes }) => attributes[key] ?? 0);

/** Rankings of all players of this server. From other servers they are asked for too. */
export const feature: Feature = {
  functions: { RANK: { name: 'Xếp Hạng', place: 'activities', level: 20, after: [4233, 'Đêm Đầu Yên'], icon: ['trophy-cup', 'gold'] } },
  pictures: Object.fromEntries([1, 2, 3].map((place) => [`common/img_kfdfs_sjpm_xtb${place}.png`, { w: 56, h: 56, piece: 'rank-medals', mark: place - 1 }])),
  commands: { [Commands.MSG_RANK]: ({ peer }, body, world) => sendRanks(peer, body, world) },
  visitors: { [Commands.MSG_RANK]: sendRanks },
  actions: {
    [ActionId.myRank]: (player, [type]) => {
      const all = ranked(player.world, type);
      const place = all.findIndex(({ who }) => who === player.saved);
      player.answer(ActionId.myRank, [type, place + 1, all[place]?.score]);
    },
  },
  ranks: {
    [rankType.power]: ofHere(powerOf),
    [rankType.level]: has(PlayerAttrib.ATTRIB_LEV),
    [rankType.merit]: (player) => tenths * has(PlayerAttrib.ATTRIB_JUNGONG)(player),
    [rankType.wealth]: has(PlayerAttrib.ATTRIB_EMONEY),
  },
};

/** All who have a score, or some of them, the best first. What no feature counts is what the race of that ranking counts, or the level. */
export function ranked(world: World, type: number, among = world.file.all()): { who: SavedPlayer; score: number }[] {
  const race = raceOf(world, type);
  const scoreOf = world.features.find(({ ranks }) => ranks?.[type])?.ranks?.[type]
    ?? (race ? (who: SavedPlayer) => doneIn(who, race, world) : has(PlayerAttrib.ATTRIB_LEV));
  return among
    .map((who) => ({ who, score: scoreOf(who, world) }))
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score || a.who.id - b.who.id);
}

const raceOf = (world: World, type: number): ActivityRow | undefined => races(world).find(({ rank }) => rank === type);

function sendRanks(peer: ServerPeer, body: XByteArray, world: World): void {
  const { type, first, count } = rankRequest.read(body);
  // Places of a race ask for a recharge; else the realm stands beside the name.
  const race = raceOf(world, type);
  const all =
    world.features.find(({ rankLists }) => rankLists?.[type])?.rankLists?.[type](world) ??
    ranked(world, type).map(({ who, score }) => ({
      idKey: who.id,
      name: who.name,
      get u64Info1() {
        return race ? rechargedIn(who, race, world) : levelsOf(who).realm;
      },
      dwData1: score,
    }));
  const from = Math.max(first, 1) - 1;
  const wanted = all
    .slice(from, from + Math.max(count, 0))
    .map(({ idKey, name, u64Info1, dwData1 }, i) => ({ type, rankNo: from + i + 1, idKey, name, u64Info1, dwData1 }));
  for (const { part } of inPackets(wanted, perPacket)) peer.send(Commands.MSG_RANK, rankList, { type, total: all.length, records: part });
}
