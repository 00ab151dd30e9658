import { Channel } from '#game/chat/channels';
import { SYSTEM } from '#game/chat/ChatLine';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { chatLine } from '#game/net/ChatRecords';
import { CommandHandler } from '#game/net/CommandHandler';
import { Commands } from '#game/net/Commands';
import { onWord } from '#game/net/once';
import { XByteArray } from '#game/net/XByteArray';

/** The chat, in and out. */
export class Message extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_TALK];

  execute(_command: number, body: XByteArray): void {
    const line = chatLine.read(body);
    if (line.channel === Channel.tip) {
      onWord();
      Logics.dropitemlogic.onTip();
    }
    const mayRunAcross = true;
    Logics.messageLogic.onMessage(
      line.colour, line.channel, line.style, line.time, line.senderId, line.vipLevel, line.profession, line.level, line.platformLevel, line.sendFlag,
      line.senderName, line.receiverId, line.online, line.message, mayRunAcross, line.titleLevel, line.fightPower, line.guildName, line.ip, line.head,
      line.headFrame, line.headBubble, line.pf,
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
