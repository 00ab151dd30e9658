/*
 * Keeps one relation per known person in each player's saved record, and handles the requests that
 * list or change them. Since ties live in saved records, a request can also change those of
 * somebody who is not playing; messages go only to players found in the world. The helpers tie and
 * part change one side and inform that side, while their callers decide whether the other side
 * follows. Arrivals, departures and new levels are passed on to whoever has a tie to that player.
 */
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { Commands } from '#game/net/Commands';
import { record } from '#game/net/record';
import { Added, FriendAct, friendLooks, friendMessage, friendRecord, MOST_BLACKLISTED, MOST_FRIENDS, Relation } from '#modules/friends/FriendsRecords';
import type { SavedPlayer } from '../players/PlayerFile';
import { battleOf } from '../server/battles';
import type { Feature } from '../server/Feature';
import { isSeenPlaying, personOf } from '../server/guilds';
import { Player } from '../server/Player';
import { asks } from '../server/requests';
import { headOf, professionOf } from '../server/roleOf';
import { tiesOf } from '../server/ties';
import type { World } from '../server/World';

/**
 * Both field sets are merged so that one message carries the person and his looks.
 */
const whole = record({ ...friendRecord.fields, ...friendLooks.fields });
const { friend, enemy, blacklist, stranger } = Relation;

/**
 * Who knows whom. A friendship holds for both, unless the other one has an opinion of his own; enemies and the blacklist are
 * everybody's own matter.
 */
export const feature: Feature = {
  functions: {
    FRIENDS: { name: 'Bạn Bè', place: 'tools', level: 5, after: [4208, 'Sói Đến Gần'], icon: ['three-friends', 'jade'], celebrated: true },
  },

  commands: {
    [Commands.MSG_FRIENDS]: asks(friendMessage, (player, { act, value1, value2, name }, world) => {
      // Only an add request without an id searches by name; otherwise value1 is taken as an id.
      const other = act === FriendAct.add && !value1 ? world.file.withName(name) : personOf(world, value1);
      // Lists must be handled before other is checked, because here value1 is a relation and not a
      // person's id.
      if (act === FriendAct.list || act === FriendAct.listInfo) {
        for (const [id, relation] of Object.entries(tiesOf(player.saved))) {
          const known = relation === value1 ? personOf(world, Number(id)) : undefined;
          if (!known) continue;
          if (act === FriendAct.list) introduce(world, player.saved, known);
          else tellStatus(player, act, known);
        }
      } else if (!other && act === FriendAct.add) player.tip('Không tìm thấy người chơi này');
      else if (other === player.saved && act === FriendAct.add) player.tip('Không thể tự thêm chính mình');
      else if (!other || other === player.saved) return;
      else if (act === FriendAct.info) tellStatus(player, act, other);
      else if (act === FriendAct.stranger) introduce(world, player.saved, other);
      else if (act === FriendAct.remove && tiesOf(player.saved)[other.id] === value2) {
        // Reached only if value2 equals the stored relation, so a request from an outdated list
        // changes nothing.
        part(world, player.saved, other);
        // The other side loses its tie only if it is a friendship too; if he has blacklisted the
        // player, that stays.
        if (value2 === friend && tiesOf(other)[player.id] === friend) part(world, other, player.saved);
      } else if (act === FriendAct.add) befriend(world, player, other);
      else if (act === FriendAct.change && value2 === friend) befriend(world, player, other);
      else if (act === FriendAct.change && value2 === blacklist && countOf(player.saved, blacklist) < MOST_BLACKLISTED) {
        // Overwrites whatever relation stood before. With a full blacklist this branch is not
        // entered, and nothing happens.
        tie(world, player.saved, other, blacklist);
        if (tiesOf(other)[player.id] === friend) part(world, other, player.saved);
        player.tip(`Đã chặn ${other.name}, lời của người này không hiện nữa`);
      }
    }),
  },

  login: (player) => tellOnline(player),
  leave: (player) => tellOnline(player),
  levelled: (player) => tellOnline(player),
  // Who kills a stranger has made an enemy, unless somebody has arranged it: a duel, a war of camps.
  killed(killer, victim) {
    // Any tie the victim already has to the killer prevents this, so a friend who kills him does
    // not turn into an enemy, and a blacklisted one stays blacklisted.
    if (
      killer instanceof Player &&
      victim instanceof Player &&
      killer !== victim &&
      killer.team === victim.team &&
      !battleOf(victim) &&
      !tiesOf(victim.saved)[killer.id]
    )
      makeEnemy(victim, killer);
  },

  cheats: {
    enemy: {
      about: 'mã người chơi thành kẻ thù; không có mã thì là mọi người đang chơi',
      run: (player, [id]) => {
        for (const other of player.world.players.values()) if (other !== player && (!id || other.id === id)) makeEnemy(player, other);
      },
    },
  },
};

const countOf = (player: SavedPlayer, relation: number): number => Object.values(tiesOf(player)).filter((type) => type === relation).length;

/**
 * Makes the player's own side first and the other side only if it is free. If B has A on his
 * blacklist, A gets B as a friend while B's list stays as it is.
 */
function befriend(world: World, player: Player, other: SavedPlayer): void {
  if (tiesOf(player.saved)[other.id] === friend) return player.tip('Hai người đã là bạn bè');
  if (countOf(player.saved, friend) >= MOST_FRIENDS) return;
  // Replaces an enemy or blacklist entry, if there was one; tie then also reports the change.
  tie(world, player.saved, other, friend);
  tell(player, FriendAct.add, other.id, Added.byMe, other.name);
  // Any opinion the other already holds, or a full friends list, leaves the friendship one-sided.
  if (tiesOf(other)[player.id] || countOf(other, friend) >= MOST_FRIENDS) return;
  tie(world, other, player.saved, friend);
  const there = world.players.get(other.id);
  if (there) tell(there, FriendAct.add, player.id, Added.me, player.name);
}

function tie(world: World, player: SavedPlayer, other: SavedPlayer, relation: number): void {
  // Read before it is overwritten, since the message below depends on whether there was a tie
  // already.
  const before = tiesOf(player)[other.id];
  tiesOf(player)[other.id] = relation;
  world.file.changed(player);
  const there = world.players.get(player.id);
  // A first tie as friend or enemy is not announced here, because befriend sends an add message
  // and makeEnemy the whole record. A first blacklisting is, as its caller sends no more than a
  // tip.
  if (there && (before || relation === blacklist)) tell(there, FriendAct.change, other.id, relation);
}

function makeEnemy({ world, saved }: Player, other: Player): void {
  tie(world, saved, other.saved, enemy);
  introduce(world, saved, other.saved);
}

function part(world: World, player: SavedPlayer, other: SavedPlayer): void {
  // The message names the relation that ended, so it has to be read before the deletion.
  const relation = tiesOf(player)[other.id];
  delete tiesOf(player)[other.id];
  world.file.changed(player);
  const there = world.players.get(player.id);
  if (there) tell(there, FriendAct.remove, other.id, relation);
}

/** Sends a player, if he is there, the record of another. */
function introduce(world: World, player: SavedPlayer, other: SavedPlayer): void {
  const { id, name, sex } = other;
  // If the receiver is not playing, the optional call skips building the record as well. The
  // relation sent is the receiver's view of the other, with stranger where he has no tie.
  world.players.get(player.id)?.send(
    Commands.MSG_FRIENDSINFO,
    whole,
    whole.make({
      id,
      name,
      sex,
      level: levelOf(other),
      profession: professionOf(other),
      relationListType: tiesOf(player)[id] ?? stranger,
      online: Number(isSeenPlaying(world, id)),
      ...headOf(other),
    }),
  );
}

/** Everybody who knows the player learns that he has come or gone, or has another level. */
function tellOnline({ id, saved, world }: Player): void {
  // Looks at the ties of the others and not at the player's own, so somebody who has him as an
  // enemy is told as well.
  for (const other of world.players.values()) if (tiesOf(other.saved)[id]) tellStatus(other, FriendAct.info, saved);
}

const levelOf = (player: SavedPlayer): number => player.attributes[PlayerAttrib.ATTRIB_LEV] ?? 0;

/** Three digits of level, two of VIP, one for online. Higher levels need the whole record. */
function tellStatus(player: Player, act: number, other: SavedPlayer): void {
  const { world, saved } = player;
  const level = levelOf(other);
  // Level 85 while online travels as 85001; the two digits in between stay zero. A level of 1000
  // would need a fourth digit, so it goes as a whole record.
  if (level < 1000) tell(player, act, other.id, level * 1000 + Number(isSeenPlaying(world, other.id)));
  else introduce(world, saved, other);
}

function tell(player: Player, act: number, value1: number, value2: number, name = ''): void {
  player.send(Commands.MSG_FRIENDS, friendMessage, { act, value1, value2, name });
}

/** Everybody who knows the player reads his new name, or sees his new portrait. */
export function introduceAnew({ id, saved, world }: Player): void {
  // The short status message carries no name or portrait, so the whole record is sent again.
  for (const other of world.players.values()) if (tiesOf(other.saved)[id]) introduce(world, other.saved, saved);
}
