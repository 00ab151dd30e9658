import { Channel } from '#game/chat/channels';
import { SYSTEM } from '#game/chat/ChatLine';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { chatLine } from '#game/net/ChatRecords';
import { CommandHandler } from '#game/net/CommandHandler';
import { Commands } from '#game/net/Commands';
import { onWord } from '#game/net/once';
import { XByteArray, longAt } from '#game/net/XByteArray';

/** The chat, in and out. */
export class Message extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_TALK];

  execute(_command: number, body: XByteArray): void {
    // Straight from its places in `chatLine`: read by the record, lines would cost a busy map half as much again as all else.
    const at = body.take(191);
    const { data } = body;
    if (data.getUint16(at + 4, true) === Channel.tip) {
      onWord();
      Logics.dropitemlogic.onTip();
    }
    Logics.messageLogic.onMessage(
      data.getUint32(at, true), // colour
      data.getUint16(at + 4, true), // channel
      data.getUint16(at + 6, true), // style
      longAt(data, at + 8), // time
      longAt(data, at + 16), // sender
      data.getUint8(at + 24), // VIP level
      data.getUint8(at + 25), // profession
      data.getUint16(at + 26, true), // level
      data.getUint32(at + 28, true), // platform level
      data.getUint8(at + 32), // send flag
      body.nameAt(at + 33),
      longAt(data, at + 97), // receiver
      data.getUint8(at + 179), // online
      body.readMarkup(),
      true, // may run across the screen
      data.getUint16(at + 105, true), // title level
      longAt(data, at + 107), // fight power
      body.nameAt(at + 115), // guild
      data.getInt32(at + 180, true), // IP
      data.getUint16(at + 184, true), // head
      data.getUint16(at + 186, true), // frame
      data.getUint16(at + 188, true), // bubble
      data.getUint8(at + 190), // pf
    );
  }

  /** Says something. With `local` only this client sees it, as if the server had sent it. */
  talkTo(
    colour: number, channel: number, style: number, senderId: number, senderName: string, receiverId: number, message: string,
    online: number, local = false, vipLevel = 0, profession = 0, level = 0, platformLevel = 0, sendFlag = 0, titleLevel = 0,
    fightPower = 0, guildName = '', head = 0, headFrame = 0, headBubble = 0,
  ): void {
    const line = {
      colour, channel, style, time: 0, senderId, vipLevel, profession, level, platformLevel, sendFlag, senderName, receiverId,
      titleLevel, fightPower, guildName, online, ip: Game.player.nIp, head, headFrame, headBubble, pf: Number(Game.webParam.pf),
      message: `${message}\0`,
    };
    if (!local) {
      this.send(Commands.MSG_TALK, (packet) => chatLine.write(packet, line));
      return;
    }
    const body = Game.server.getRecvPack(Commands.MSG_TALK)?.data ?? new XByteArray();
    body.clear();
    chatLine.write(body, line);
    body.actLength = body.pos;
    body.pos = 0;
    Game.server.enqueue(body, Commands.MSG_TALK);
  }

  /** Shows a line of the client's own. */
  talkToLite(text: string, channel: number, senderName = ''): void {
    Logics.messageLogic.post({ channel, text, senderName: senderName || SYSTEM });
  }
}
