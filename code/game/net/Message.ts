/*
 * Turns chat packets into calls of `messageLogic.onMessage` and writes the lines that this client
 * says. `execute` unpacks a received line. `talkTo` builds one record and either sends it or
 * queues its bytes on `Game.server` as a received packet, so both ways share one layout.
 * `talkToLite` makes no packet and calls the logic directly.
 */
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { chatLine } from './ChatRecords';
import { CommandHandler } from './CommandHandler';
import { Commands } from './Commands';
import { XByteArray } from './XByteArray';

/** The chat, in and out. */
export class Message extends CommandHandler {
  /** The sender of lines that the client makes itself. */
  static readonly TAG_SYSTEM = 'SYSTEM';

  readonly INTERESTING = [Commands.MSG_TALK];

  execute(_command: number, body: XByteArray): void {
    // The reads follow the packet's byte order, which is not the argument order below: `guildName`
    // and `ip` are read before `message` but handed on after it. Moving or dropping a read shifts
    // all that come later.
    const colour = body.readUint32();
    const channel = body.readUint16();
    const style = body.readUint16();
    const time = body.readInt64();
    const senderId = body.readInt64();
    const vipLevel = body.readUint8();
    const profession = body.readUint8();
    const level = body.readUint16();
    const platformLevel = body.readUint32();
    const sendFlag = body.readUint8();
    const senderName = body.read64String();
    const receiverId = body.readInt64();
    const titleLevel = body.readUint16();
    const fightPower = body.readInt64();
    const guildName = body.read64String();
    const online = body.readUint8();
    const ip = body.readInt32();
    const head = body.readUint16();
    const headFrame = body.readUint16();
    const headBubble = body.readUint16();
    const pf = body.readUint8();
    const message = body.readUTFBytes();
    Logics.messageLogic.onMessage(
      colour, channel, style, time, senderId, vipLevel, profession, level, platformLevel, sendFlag, senderName, receiverId,
      online, message, true, titleLevel, fightPower, guildName, ip, head, headFrame, headBubble, pf,
    );
  }

  /** Says something. With `local` only this client sees it, as if the server had sent it. */
  talkTo(
    colour: number, channel: number, style: number, senderId: number, senderName: string, receiverId: number, message: string,
    online: number, local = false, vipLevel = 0, profession = 0, level = 0, platformLevel = 0, sendFlag = 0, titleLevel = 0,
    fightPower = 0, guildName = '', head = 0, headFrame = 0, headBubble = 0,
  ): void {
    // Both ways get the same record: `time` is 0, `ip` and `pf` come from the client's own state,
    // and a zero character closes the text.
    const line = {
      colour, channel, style, time: 0, senderId, vipLevel, profession, level, platformLevel, sendFlag, senderName, receiverId,
      titleLevel, fightPower, guildName, online, ip: Game.player.nIp, head, headFrame, headBubble, pf: Number(Game.webParam.pf),
      message: `${message}\0`,
    };
    if (!local) {
      this.send(Commands.MSG_TALK, (packet) => chatLine.write(packet, line));
      return;
    }
    // Fills the packet that `getRecvPack` gives, or a new array when it gives none.
    const body = Game.server.getRecvPack(Commands.MSG_TALK)?.data ?? new XByteArray();
    body.pos = 0;
    chatLine.write(body, line);
    // The length must be taken before `pos` goes back to 0 for the reader; the other way round it
    // would be 0.
    body.actLength = body.pos;
    body.pos = 0;
    Game.server.enqueue(body, Commands.MSG_TALK);
  }

  /** Shows a line of the client's own. */
  talkToLite(text: string, channel: number, senderName = ''): void {
    // An empty `senderName` also becomes `TAG_SYSTEM`. Unlike `execute`, this passes nothing after
    // the text, so the parameters behind it are left to `onMessage`.
    Logics.messageLogic.onMessage(0, channel, 0, 0, 0, 0, 0, 0, 0, 0, senderName || Message.TAG_SYSTEM, 0, 0, text);
  }
}
