/*
 * Carries chat between players, and also handles new names, texts kept for clients and the address
 * of the cross-server host. A spoken line is checked for channel and pace, stamped with the
 * sender's data and sent to whoever hears that channel. A private line is also held in `underway`
 * until the receiver's next tick. If he leaves before that, it moves to his stored record and is
 * sent again after his next login.
 */
import { Channel } from '#game/chat/channels';
import { SYSTEM } from '#game/chat/ChatLine';
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { ActionId } from '#game/net/ActionId';
import { chatLine } from '#game/net/ChatRecords';
import { Commands } from '#game/net/Commands';
import { CrossServerAct, hostAnswer, hostByActType, hostByPlayer } from '#game/net/CrossServerRecords';
import type { ValueOf } from '#game/net/record';
import { changeNameAnswer, changeNameRequest, clientTextAnswer, clientTextRequest, NAME_TAKEN } from '#game/net/UtilRecords';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import type { Feature } from '../server/Feature';
import { isSeenPlaying, personOf } from '../server/guilds';
import { inParts, type Player } from '../server/Player';
import { nowAndThen } from '../server/rivals';
import { shuns } from '../server/ties';
import { nameRefusal } from '../services/services';
import { talkWords } from '../tables/talkWords';
import { introduceAnew } from './friends';
import { paysForName, renamed } from './guildMerge';

/** So often one of the made-up players says something to the world. */
const othersSpeakMs = 100_000;

type Line = ValueOf<typeof chatLine>;

/** What was written in private to players whose pages have not answered since. */
const underway = new WeakMap<Player, Line[]>();
/** Of that what they have not heard: their connection was dead by then, and nobody knew. */
const missed = (player: Player): { lines: Line[] } => player.memory('missedLines', () => ({ lines: [] }));

/** Chat, new names, and the texts that clients keep on the server. */
export const feature: Feature = {
  // `underway` lives only in memory and is keyed by this player object, so unanswered lines must
  // move to the stored record here.
  leave(player) {
    const lines = underway.get(player);
    if (!lines) return;
    missed(player).lines.push(...lines);
    player.changed();
  },

  actions: {
    [ActionId.loginOK]: (player) => {
      // `splice(0)` empties the stored list while returning it. `whisper` then puts each line
      // underway again, so a connection that dies once more loses none of them.
      const lines = missed(player).lines.splice(0);
      if (lines.length) player.changed();
      for (const line of lines) whisper(player, line);
    },
  },

  commands: {
    // One answer clears all waiting lines, since each was sent ahead of a tick.
    [Commands.MSG_TICK]: (player) => void underway.delete(player),

    [Commands.MSG_TALK]: (player, body, world) => {
      const line = chatLine.read(body);
      // "/level 100" is not for others: it is tried at once.
      if (line.message.startsWith('/') && world.cheat(player, line.message.slice(1))) return;
      // A line starting with a slash that `cheat` does not accept is spoken like any other.
      speak(player, line);
    },

    [Commands.MSG_CHANGENAME]: (player, body, world) => {
      const { act, itemType, name } = changeNameRequest.read(body);
      // The name is checked before anything is taken, so a refused name costs nothing. The card or
      // the other payment is used up within this very condition.
      const refused =
        nameRefusal(world.file, name) !== undefined || !(itemType === SPECIALITEM.RENAMECARD ? player.bag.take(itemType) : paysForName(player, itemType));
      if (!refused) {
        world.file.rename(player.saved, name);
        player.showLooks();
        renamed(player);
        introduceAnew(player);
      }
      // A failed payment gets the same result as a refused name.
      player.send(Commands.MSG_CHANGENAME, changeNameAnswer, { act, reserved: 0, result: refused ? NAME_TAKEN : 1, name });
    },

    [Commands.MSG_CLIENTCTRLBUF]: (player, body) => {
      const { isSave, type, text } = clientTextRequest.read(body);
      const texts = player.memory<Record<number, string>>('clientTexts', () => ({}));
      // Saving sends no answer. Reading goes out in parts, each marked with its type, and a type
      // never saved is read as empty text.
      if (isSave) {
        texts[type] = text;
        player.changed();
      } else for (const part of inParts(texts[type] ?? '')) player.send(Commands.MSG_CLIENTCTRLBUF, clientTextAnswer, { type, ...part });
    },

    [Commands.MSG_CROSSSERVER]: (player, body, world) => {
      const act = body.readByte();
      // The act was only peeked at: the request records below read the body from its start.
      body.pos = 0;
      const { hostname, port } = new URL(world.crossUrl);
      // `crossUrl` should name its port, because `URL` leaves `port` empty for a scheme's default
      // and `Number('')` is 0.
      const host = { act, actType: 0, playerId: 0, port: Number(port), securePort: Number(port), url: hostname };
      if (act === CrossServerAct.byActType) player.send(Commands.MSG_CROSSSERVER, hostAnswer, { ...host, actType: hostByActType.read(body).actType });
      if (act === CrossServerAct.byPlayer) player.send(Commands.MSG_CROSSSERVER, hostAnswer, { ...host, playerId: hostByPlayer.read(body).playerId });
    },
  },

  start: (world) => {
    // Counts on across all speakers, so the phrases come in order and begin again after the last.
    let next = 0;
    nowAndThen(world, othersSpeakMs, (rival) => {
      const said = chatLine.make({
        channel: Channel.world,
        message: talkWords[next++ % talkWords.length],
        time: world.nowMs,
        senderId: rival.id,
        senderName: rival.name,
        level: rival.attributes[PlayerAttrib.ATTRIB_LEV],
        online: 1,
      });
      for (const player of world.players.values()) if (!shuns(player.saved, rival.id)) player.send(Commands.MSG_TALK, chatLine, said);
    }, ({ id }) => isSeenPlaying(world, id));
  },

  hears: {
    // These are functions because `values()` gives an iterator that can be walked only once; each
    // line needs a new one.
    [Channel.world]: ({ world }) => world.players.values(),
    [Channel.current]: ({ world }) => world.players.values(),
  },
};

/** Lines follow one another no faster. Clients wait for three seconds, of which the way here may take something off. */
const pauseMs = 2700;
const spokeAtMs = new WeakMap<Player, number>();

function speak(player: Player, line: Line): void {
  const { world } = player;
  const { nowMs } = world;
  const { channel, receiverId } = line;
  const partner = channel === Channel.whisper ? personOf(world, receiverId) : undefined;
  // A private line is echoed to its sender here and reaches the partner separately below. Other
  // channels are open only if some feature has an entry for them in `hears`.
  const listeners = partner ? [player] : world.features.find(({ hears }) => hears?.[channel])?.hears![channel](player);
  if (!listeners) return refuse(player, channel, 'Không thể chat ở kênh này');
  // Only accepted lines set the time, so refused attempts do not lengthen the wait. After a line
  // at 10000 ms, one at 12699 is refused and one at 12700 passes.
  if (nowMs - (spokeAtMs.get(player) ?? 0) < pauseMs) return refuse(player, channel, 'Bạn chat quá nhanh, hãy chờ một lát');
  spokeAtMs.set(player, nowMs);
  // Undefined if the partner is not connected; the sender still gets his echo, with `online`
  // telling whether the partner is seen playing.
  const there = partner && world.players.get(partner.id);
  const { headunreal: head = 0, headframeunreal: headFrame = 0, headbubbleunreal: headBubble = 0 } = player.looks;
  // The client's line is spread first so that the fields below replace whatever it wrote about
  // sender, level and time.
  const said = {
    ...line,
    head,
    headFrame,
    headBubble,
    time: nowMs,
    senderId: player.id,
    senderName: player.name,
    level: player.level,
    online: Number(!partner || isSeenPlaying(world, partner.id)),
  };
  // Someone writing to himself is left out, as the loop below already sends him the line.
  if (there && there !== player && !shuns(there.saved, player.id)) whisper(there, said);
  for (const listener of listeners) if (!shuns(listener.saved, player.id)) listener.send(Commands.MSG_TALK, chatLine, said);
}

/** Pages answer the clock at once: so the host learns that it was heard. */
function whisper(to: Player, line: Line): void {
  to.send(Commands.MSG_TALK, chatLine, line);
  // Must follow the line: messages arrive in order, so an answer to this tick means the line came
  // through too.
  to.peer.tick(to.world.nowMs);
  // Appended, because several lines may be waiting for the same answer.
  underway.set(to, [...(underway.get(to) ?? []), line]);
}

/** The game itself says why nobody heard a line. */
function refuse(player: Player, channel: number, reason: string): void {
  // Goes to the speaker alone, in the channel he tried to use.
  player.send(Commands.MSG_TALK, chatLine, chatLine.make({ channel, senderName: SYSTEM, message: reason }));
}
