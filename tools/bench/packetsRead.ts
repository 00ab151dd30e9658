/*
 * Measures how much longer the client takes for a stream of packets than a loop that knows where
 * each value lies. One stream is built from a fixed mix of commands; the client gets a scrambled
 * copy cut into messages, the loop gets the plain bytes. Both hand what they read to the same
 * receivers, which add it to one shared sum, and after each round the two sums must be equal. The
 * receivers have to be in place before the first message, and the sum has to be cleared before
 * either way starts. The loop fills a few objects again and again, and these are shaped for
 * exactly the entries that the stream holds.
 */
import { Common } from '#game/Common';
import { SocketEvents } from '#engine/Socket';
import { actionAnswer } from '#game/net/ActionRecords';
import { ActionId } from '#game/net/ActionId';
import { AchmLib } from '#game/net/AchmLib';
import { chatLine } from '#game/net/ChatRecords';
import { Commands } from '#game/net/Commands';
import { MagicEffect } from '#game/net/MagicEffect';
import { magicAction, magicDamage, magicEffect } from '#game/net/MagicRecords';
import { RECEIVING, writeHead, writeLength } from '#game/net/protocol';
import type { Field } from '#game/net/record';
import { connectFake, setLogic, testConnection } from '#game/net/testClient';
import { playerInView, roleAttributes, statusRecord, walkAnswer } from '#game/net/WorldRecords';
import { XByteArray } from '#game/net/XByteArray';
import { quickest } from './quickest';

const ROUNDS = 200;
const PACKETS = 20_000;
/**
 * Bytes in a message. Messages are cut by size alone, so a packet may begin in one and end in the
 * next, and the client's joining of such pieces is measured too.
 */
const MESSAGE = 2000;

/** Handling by reading. */
export function measure(): number {
  // Connection and receivers are set up once for all rounds; only the client is new each time.
  testConnection();
  receiveInto();
  const plain = makeStream();
  // Scrambling works in place, so it gets a copy and the bare loop keeps the readable bytes.
  const scrambled = plain.slice();
  new AchmLib().scramble(scrambled, RECEIVING, 0, scrambled.length);
  const messages: Uint8Array[] = [];
  // The stream is scrambled as a whole before it is cut, so the messages make sense only in this
  // order and from the first one on. The last may be shorter, as slice stops at the end.
  for (let at = 0; at < scrambled.length; at += MESSAGE) messages.push(scrambled.slice(at, at + MESSAGE));

  const handled: number[] = [];
  const bare: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    // Each round sends the stream from its first byte, so it needs a client that has received
    // nothing yet. Connecting and closing are not timed.
    const { client } = connectFake();
    sum = 0;
    handled.push(time(() => messages.forEach((message) => client.event(SocketEvents.message, message))));
    // The bare loop starts the sum anew, so the client's result is put aside first.
    const handledSum = sum;
    client.close();

    sum = 0;
    bare.push(time(() => bareRead(plain)));
    // The comparison can be exact: all the values are whole numbers, and the largest packets of
    // the stream add about 12 billion each, so 20,000 of them stay far below 2^53, up to which a
    // number holds every integer. The order of adding does not matter either.
    if (sum !== handledSum) throw new Error(`the client read ${handledSum}, the bare loop ${sum}`);
  }
  return quickest(handled) / quickest(bare);
}

/**
 * Takes synchronous work only: the clock stops as soon as the function returns.
 */
function time(work: () => void): number {
  const start = performance.now();
  work();
  return performance.now() - start;
}

/** Both ways end here, so both must read everything. */
let sum = 0;

function walked(id: number, nodeX: number, nodeY: number, direction: number): void {
  sum += id + nodeX + nodeY + direction;
}

/**
 * Adds up every entry of the list, not just those of the latest packet, so a list that is used
 * again must not be longer than the packet's own.
 */
function statusCame({ id, roleId, infos }: { id: number; roleId: number; infos: number[][] }): void {
  sum += id + roleId;
  for (const info of infos) sum += info[0] + info[1] + info[2] + info[3] + info[4] + info[5];
}

function roleChanged(roleId: number, changes: readonly { key: number; value: number }[]): void {
  sum += roleId;
  for (const { key, value } of changes) sum += key + value;
}

/**
 * The fields that effectCame adds up. The client's MagicEffect and the bare loop's own object both
 * fit it.
 */
interface Effect {
  type: number;
  level: number;
  roleId: number;
  targetId: number;
  nodeX: number;
  nodeY: number;
  dwParam: number;
  effects: Damage[];
}

interface Damage {
  type: number;
  roleId: number;
  data1: number;
  posX: number;
  posY: number;
  skillSegment: number;
  buklenumb: number;
}

/**
 * Goes through the whole list of effects, so the bare loop's object must hold as many as each
 * packet brings, which is two.
 */
function effectCame(e: Effect): void {
  sum += e.type + e.level + e.roleId + e.targetId + e.nodeX + e.nodeY + e.dwParam;
  for (const d of e.effects) sum += d.type + d.roleId + d.data1 + d.posX + d.posY + d.skillSegment + d.buklenumb;
}

interface Cast {
  action: number;
  roleId: number;
  type: number;
  targetId: number;
  param1: number;
  param2: number;
  param3: number;
  param4: number;
}

function magicCame(m: Cast): void {
  sum += m.action + m.roleId + m.type + m.targetId + m.param1 + m.param2 + m.param3 + m.param4;
}

function jumped(id: number, toX: number, toY: number, fromX: number, fromY: number): void {
  sum += id + toX + toY + fromX + fromY;
}

/**
 * The type is taken from the bare loop's object further down, and the cast is not checked at run
 * time. A field that the client names differently would turn the sum into NaN, and the comparison
 * in measure would fail.
 */
function actorCame(record: object): void {
  const a = record as typeof actor;
  sum += a.name.length + a.gangName.length + a.id + a.prof + a.direction + a.nodeX + a.nodeY + a.maxLife + a.life + a.level + a.idgang + a.pkValue;
  sum += a.wingType + a.godarmsType + a.pkMode + a.qeloDY + a.oldNodeX + a.oldNodeY + a.clothesTypeId + a.profiletittleid + a.keruntype;
  sum += a.fabaoType + a.fabaoStep + a.touxianStar + a.param1 + a.param2 + a.teamID + a.realmLev + a.yuanshenPart + a.bloodSuckingBeat;
  sum += a.shenWu + a.headunreal + a.headframeunreal + a.headbubbleunreal + a.shanhaiTitle + a.dwShanHaiKun;
}

function said(
  colour: number, channel: number, style: number, time: number, senderId: number, vipLevel: number, profession: number, level: number,
  platformLevel: number, sendFlag: number, senderName: string, receiverId: number, online: number, message: string, _marquee: boolean,
  titleLevel: number, fightPower: number, guildName: string, ip: number, head: number, headFrame: number, headBubble: number, pf: number,
): void {
  // Strings count by their length, so both ways must decode to the same number of UTF-16 units.
  // The marquee flag is left out of the sum.
  sum += colour + channel + style + time + senderId + vipLevel + profession + level + platformLevel + sendFlag + senderName.length;
  sum += receiverId + online + message.length + titleLevel + fightPower + guildName.length + ip + head + headFrame + headBubble + pf;
}

function receiveInto(): void {
  // These answers let the client's handlers carry on to the receivers: actors count as present,
  // and nobody is hidden.
  setLogic('storyLogic', {
    hasActor: () => true, keepStep() {}, hasPlayerRole: () => false, isHidePlayerRole: () => false, ignoreTargetStatus: () => false,
    onActorIn: actorCame,
  });
  setLogic('walkLogic', { onActorWalking: walked, onJumpTo: jumped });
  setLogic('statusLogic', { onStatusAction: statusCame, isSeriousStatus: () => true });
  setLogic('magicLogic', {
    // The effect is added up before it is released, since after that it no longer belongs to this
    // receiver.
    onSplitMagicEffect(effect: MagicEffect) {
      effectCame(effect);
      MagicEffect.release(effect);
    },
  });
  setLogic('messageLogic', { onMessage: said });
  // In place of the bus, whose work comes after the reading.
  Object.assign(Common, {
    evtMgr: {
      // Two notifications carry values that count; all others end here without effect. For a
      // change of attributes the first value is the role's id and the second the list.
      dispatch(notification: string, value: never, changes: never) {
        if (notification === 'magic_action') magicCame(value);
        else if (notification === 'player_attribute_change_from_server') roleChanged(value, changes);
      },
    },
  });
}

/** What a server sends on a map full of players, most of it steps. */
function makeStream(): Uint8Array {
  const stream = new XByteArray();
  const packet = new XByteArray();
  // Writes one packet behind the others. The length goes in last, because it is known only when
  // the body stands. bareRead relies on the resulting head of eight bytes: the length at 2, the
  // command at 6, the body from 8 on.
  const add = <T>(command: number, layout: Field<T>, values: T) => {
    packet.clear();
    writeHead(packet);
    packet.writeInt16(command);
    layout.write(packet, values);
    writeLength(packet, packet.length);
    stream.append(packet.block);
  };
  // data2 holds a place on the map as x * 1000 + y, so 12034 is x 12 and y 34.
  const damage = magicDamage.make({ type: 2, roleId: 1_000_000_123, data1: 90_000, data2: 12034 });
  for (let i = 0; i < PACKETS; i++) {
    // A hundred roles take turns. Their ids need more than 32 bits, so both ways have to read the
    // upper half as well.
    const id = 5_000_000_000 + (i % 100);
    // Each fifty packets have the same mix: 22 steps, 6 statuses, 7 attribute changes, 7 magic
    // effects, 3 jumps, 2 casts, 2 players and 1 chat line. That makes 400 such groups, with 8,800
    // steps in all. Another number of entries in a packet also needs other objects for bareRead.
    const turn = i % 50;
    if (turn < 22) add(Commands.MSG_WALKEX, walkAnswer, walkAnswer.make({ id, nodeX: i % 900, nodeY: i % 700, direction: i % 8 }));
    else if (turn < 28)
      add(Commands.MSG_STATUS, statusRecord, { id: 1, roleId: id, infos: [{ type: turn, value: i, keep: 5000, times: 1, level: 2, param: 3 }] });
    else if (turn < 35) add(Commands.MSG_ROLEATTRIB, roleAttributes, { roleId: id, changes: [{ key: 1, value: 900 + i }, { key: 2, value: 9000 }] });
    else if (turn < 42)
      add(Commands.MSG_MAGICEFFECT, magicEffect, magicEffect.make({ type: 101, level: 3, roleId: id, targetId: id + 1, effects: [damage, damage] }));
    else if (turn < 45)
      add(Commands.MSG_ACTION, actionAnswer, actionAnswer.make({ action: ActionId.jumpTo, userID: id, param1: 5, param2: 6, param3: 7, param4: 8 }));
    else if (turn < 47) add(Commands.MSG_MAGIC, magicAction, magicAction.make({ action: 1, roleId: id, type: 101, param1: 30, param2: 40 }));
    else if (turn < 49)
      add(
        Commands.MSG_PLAYER,
        playerInView,
        playerInView.make({
          kind: 4097,
          id,
          prof: 11,
          name: 'Nguyễn Văn An',
          gangName: 'Thiên Long',
          nodeX: 5,
          nodeY: 6,
          life: 900,
          maxLife: 900,
          level: 120,
          headunreal: 4,
        }),
      );
    else
      add(
        Commands.MSG_TALK,
        chatLine,
        chatLine.make({ channel: 2001, senderId: id, senderName: 'Trần Thị Bình', guildName: 'Thiên Long', message: 'Có ai đi đánh boss không?\0' }),
      );
  }
  // A copy of its own, just as long as what was written.
  return stream.block.slice();
}

/**
 * A function, so that the two entries of an effect are separate objects and the second does not
 * overwrite the first.
 */
const newDamage = (): Damage => ({ type: 0, roleId: 0, data1: 0, posX: 0, posY: 0, skillSegment: 0, buklenumb: 0 });
/**
 * This and the objects below are filled anew for each packet, which spares the bare loop new
 * objects. The receivers add at once and keep nothing, so that is enough. The lists are as long as
 * those in makeStream: one status, two changes, two damages.
 */
const status = { id: 0, roleId: 0, infos: [[0, 0, 0, 0, 0, 0]] };
const changes = [{ key: 0, value: 0 }, { key: 0, value: 0 }];
const effect: Effect = { type: 0, level: 0, roleId: 0, targetId: 0, nodeX: 0, nodeY: 0, dwParam: 0, effects: [newDamage(), newDamage()] };
const cast: Cast = { action: 0, roleId: 0, type: 0, targetId: 0, param1: 0, param2: 0, param3: 0, param4: 0 };
/**
 * Gives actorCame its type as well, so a field added here must also be read in readActor.
 */
const actor = {
  name: '', gangName: '',
  id: 0, prof: 0, direction: 0, nodeX: 0, nodeY: 0, maxLife: 0, life: 0, level: 0, idgang: 0, pkValue: 0, wingType: 0, godarmsType: 0,
  pkMode: 0, qeloDY: 0, oldNodeX: 0, oldNodeY: 0, clothesTypeId: 0, profiletittleid: 0, keruntype: 0, fabaoType: 0, fabaoStep: 0,
  touxianStar: 0, param1: 0, param2: 0, teamID: 0, realmLev: 0, yuanshenPart: 0, bloodSuckingBeat: 0, shenWu: 0, headunreal: 0,
  headframeunreal: 0, headbubbleunreal: 0, shanhaiTitle: 0, dwShanHaiKun: 0,
};

/** No checks, no buffers, no table of handlers: places are known, values are read and handed over. */
function bareRead(stream: Uint8Array): void {
  // The view takes over the array's offset, so a position means the same byte in both.
  const view = new DataView(stream.buffer, stream.byteOffset, stream.length);
  for (let at = 0; at < stream.length; ) {
    // The length counts from the packet's first byte, head included. It alone moves the loop on,
    // so it must be above zero.
    const end = at + view.getInt16(at + 2, true);
    const command = view.getInt16(at + 6, true);
    const b = at + 8;
    switch (command) {
      case Commands.MSG_WALKEX:
        walked(long(view, b), view.getUint16(b + 8, true), view.getUint16(b + 10, true), stream[b + 12]);
        break;
      case Commands.MSG_STATUS:
        status.id = stream[b];
        status.roleId = long(view, b + 1);
        // The count is at 9 and the entries start at 10. Each takes 28 bytes: two numbers of 4,
        // one of 8 and three more of 4.
        for (let i = 0, e = b + 10; i < stream[b + 9]; i++, e += 28) {
          const info = (status.infos[i] ??= [0, 0, 0, 0, 0, 0]);
          info[0] = view.getUint32(e, true);
          info[1] = view.getUint32(e + 4, true);
          info[2] = long(view, e + 8);
          info[3] = view.getUint32(e + 16, true);
          info[4] = view.getUint32(e + 20, true);
          info[5] = view.getUint32(e + 24, true);
        }
        statusCame(status);
        break;
      case Commands.MSG_ROLEATTRIB:
        // An entry is a key of 4 bytes and a value of 8. There is no check against the list's
        // length, so a third entry would find no object to fill.
        for (let i = 0, e = b + 9; i < stream[b + 8]; i++, e += 12) {
          changes[i].key = view.getInt32(e, true);
          changes[i].value = long(view, e + 4);
        }
        roleChanged(long(view, b), changes);
        break;
      case Commands.MSG_MAGICEFFECT:
        effect.type = view.getUint32(b, true);
        effect.level = view.getUint16(b + 4, true);
        effect.roleId = long(view, b + 6);
        effect.targetId = long(view, b + 14);
        effect.nodeX = view.getUint16(b + 22, true);
        effect.nodeY = view.getUint16(b + 24, true);
        effect.dwParam = view.getUint32(b + 26, true);
        // The byte at 30 is passed over and the one at 31 is the count. An entry takes 29 bytes: 4
        // for the type, 8 each for role and data1, 4 for the cell, 1 for the segment and 4 for the
        // last number.
        for (let i = 0, e = b + 32; i < stream[b + 31]; i++, e += 29) {
          const damage = effect.effects[i];
          // One number for both coordinates: 12034 gives x = floor(12.034) = 12 and y = 34.
          const cell = view.getUint32(e + 20, true);
          damage.type = view.getUint32(e, true);
          damage.roleId = long(view, e + 4);
          damage.data1 = long(view, e + 12);
          damage.posX = Math.floor(cell / 1000);
          damage.posY = cell % 1000;
          damage.skillSegment = stream[e + 24];
          damage.buklenumb = view.getUint32(e + 25, true);
        }
        effectCame(effect);
        break;
      case Commands.MSG_ACTION:
        // Treats each action as a jump without looking at the first two bytes of the body, which
        // holds because makeStream writes no other action.
        jumped(long(view, b + 2), long(view, b + 10), long(view, b + 18), long(view, b + 26), long(view, b + 34));
        break;
      case Commands.MSG_MAGIC:
        cast.action = stream[b];
        cast.roleId = long(view, b + 1);
        cast.type = view.getUint32(b + 9, true);
        cast.targetId = long(view, b + 13);
        cast.param1 = view.getInt32(b + 21, true);
        cast.param2 = view.getInt32(b + 25, true);
        cast.param3 = view.getInt32(b + 29, true);
        cast.param4 = view.getInt32(b + 33, true);
        magicCame(cast);
        break;
      case Commands.MSG_PLAYER:
        readActor(stream, view, b);
        actorCame(actor);
        break;
      case Commands.MSG_TALK:
        // The arguments follow the receiver's order, not that of the bytes: the message from 191
        // on comes before the title level at 105. Both names have fixed fields of 64 bytes, while
        // the message runs to the packet's end or its first zero.
        said(
          view.getUint32(b, true),
          view.getUint16(b + 4, true),
          view.getUint16(b + 6, true),
          long(view, b + 8),
          long(view, b + 16),
          stream[b + 24],
          stream[b + 25],
          view.getUint16(b + 26, true), view.getUint32(b + 28, true), stream[b + 32], text(stream, b + 33, b + 97), long(view, b + 97), stream[b + 179],
          text(stream, b + 191, end), true, view.getUint16(b + 105, true), long(view, b + 107), text(stream, b + 115, b + 179), view.getInt32(b + 180, true),
          view.getUint16(b + 184, true), view.getUint16(b + 186, true), view.getUint16(b + 188, true), stream[b + 190],
        );
        break;
    }
    // Goes by the length and not by what was read, so bytes that a case leaves out do no harm to
    // the next packet.
    at = end;
  }
}

/**
 * Fills the shared actor from fixed places, which is possible because both names take 64 bytes
 * however short they are. The first four bytes of the body are not needed by the receiver.
 */
function readActor(stream: Uint8Array, view: DataView, b: number): void {
  actor.id = long(view, b + 4);
  actor.prof = stream[b + 12];
  actor.direction = stream[b + 13];
  actor.nodeX = view.getUint16(b + 14, true);
  actor.nodeY = view.getUint16(b + 16, true);
  actor.name = text(stream, b + 18, b + 82);
  actor.maxLife = long(view, b + 82);
  actor.life = long(view, b + 90);
  actor.level = view.getUint16(b + 98, true);
  actor.idgang = long(view, b + 100);
  actor.gangName = text(stream, b + 108, b + 172);
  actor.pkValue = view.getInt32(b + 172, true);
  actor.wingType = view.getUint16(b + 176, true);
  actor.godarmsType = view.getUint16(b + 178, true);
  actor.pkMode = stream[b + 180];
  actor.qeloDY = view.getInt32(b + 181, true);
  // Packed like the cell of a damage: x times 1000 plus y.
  const oldNode = view.getUint32(b + 185, true);
  actor.oldNodeX = Math.floor(oldNode / 1000);
  actor.oldNodeY = oldNode % 1000;
  actor.clothesTypeId = view.getUint16(b + 189, true);
  actor.profiletittleid = view.getUint16(b + 191, true);
  actor.keruntype = view.getUint16(b + 193, true);
  // Two values in one number: 305 would be type 5 and step 3.
  const fabao = view.getUint32(b + 195, true);
  actor.fabaoType = fabao % 100;
  actor.fabaoStep = Math.floor(fabao / 100);
  actor.touxianStar = view.getUint16(b + 199, true);
  actor.param1 = view.getInt32(b + 201, true);
  actor.param2 = view.getInt32(b + 205, true);
  actor.teamID = long(view, b + 209);
  actor.realmLev = view.getUint16(b + 217, true);
  actor.yuanshenPart = view.getUint16(b + 219, true);
  actor.bloodSuckingBeat = stream[b + 221];
  actor.shenWu = view.getUint16(b + 222, true);
  actor.headunreal = view.getUint16(b + 224, true);
  actor.headframeunreal = view.getUint16(b + 226, true);
  actor.headbubbleunreal = view.getUint16(b + 228, true);
  actor.shanhaiTitle = view.getUint16(b + 230, true);
  actor.dwShanHaiKun = view.getUint32(b + 232, true);
}

function long(view: DataView, at: number): number {
  // Bit operations would cut the result to 32 bits, so the upper half is multiplied by 2^32
  // instead. For 5,000,000,000 the halves are 705,032,704 and 1. Both are read as unsigned, so
  // this is for values from 0 to 2^53, beyond which a number is no longer exact.
  return view.getUint32(at, true) + view.getUint32(at + 4, true) * 4294967296;
}

/**
 * One buffer for all texts, overwritten by each call; the finished string does not depend on it. A
 * text may have up to 1024 units, as writes beyond the end of a typed array are dropped.
 */
const codes = new Uint16Array(1024);

/** Quicker for names than the platform's decoder. Three bytes are the most that a Vietnamese letter has. */
function text(bytes: Uint8Array, from: number, to: number): string {
  let count = 0;
  // Ends at the first zero, which closes a name shorter than its field, or at the field's end if
  // the name fills it.
  for (let at = from; at < to && bytes[at] !== 0; ) {
    // The first byte tells how many follow. For ă the bytes C4 83 give 4 << 6 | 3 = 0x103.
    const lead = bytes[at++];
    if (lead < 0x80) codes[count++] = lead;
    else if (lead < 0xe0) codes[count++] = ((lead & 31) << 6) | (bytes[at++] & 63);
    else {
      // For ễ the bytes E1 BB 85 give 0x1000 | 0xEC0 | 5 = 0x1EC5. The lead byte has been passed
      // already, so two more are left to skip.
      codes[count++] = ((lead & 15) << 12) | ((bytes[at] & 63) << 6) | (bytes[at + 1] & 63);
      at += 2;
    }
  }
  // Only the units of this text are handed over, not what a longer one left behind them. With
  // none, the result is an empty string.
  return String.fromCharCode.apply(null, codes.subarray(0, count) as unknown as number[]);
}
