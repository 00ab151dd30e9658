import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import type { ChatLine } from './ChatLine';

/** One line of the large chat. */
export class ChatBigViewInfo {
  readonly name: string;
  /** Server time. */
  readonly sendTime = Common.timMgr.serverTime;
  readonly playerId: number;
  /** Rich text. */
  readonly content: string;
  /** The same with channel and name before it, as the small chats show it. */
  readonly whole: string;
  readonly channel: number;
  readonly headunreal: number;
  readonly headframeunreal: number;
  readonly headbubbleunreal: number;
  protected _profession: number;

  /** `to`: to whom alone the player said it. */
  constructor(line: ChatLine, content: string, whole = '', readonly to = '') {
    this.whole = whole;
    this.name = line.senderName;
    this.playerId = line.senderId;
    this.content = content;
    this.channel = line.channel;
    this.headunreal = line.head;
    this.headframeunreal = line.headFrame;
    this.headbubbleunreal = line.headBubble;
    this._profession = line.profession;
  }

  get profession(): number {
    return this._profession;
  }
}

/** One line of the guild or of a private talk. */
export class ChatBangInfo extends ChatBigViewInfo {
  readonly moXiuTitleLev: number;
  /** Private lines only. */
  readonly receiverId: number;
  /** It did not reach its reader. */
  readonly isUndelivered: boolean;

  constructor(readonly line: ChatLine, content: string, isUndelivered = false) {
    super(line, content);
    this.moXiuTitleLev = line.titleLevel;
    this.receiverId = line.receiverId;
    this.isUndelivered = isUndelivered;
  }

  /** Where the line does not say it, the guild knows; strangers look like the first one. */
  override get profession(): number {
    if (!this._profession && this.playerId > 0) this._profession = Logics.commonLogic.xianmengMember[this.playerId]?.profession || 1;
    return this._profession;
  }
}
