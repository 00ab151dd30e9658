import { CoreEName } from '#core/EName';
import { assign } from '#engine/assign';
import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { moneyName } from '#game/shop/costs';
import { escapeMarkup } from '#game/utils/escapeMarkup';
import { StringUtils } from '#game/utils/StringUtils';
import { Channel, channels } from './channels';
import { type ChatLine, SYSTEM } from './ChatLine';
import { ChatBangInfo, ChatBigViewInfo } from './ChatRecords';
import { playerWords } from './chatWords';
import { keepTalks, keptTalks } from './keptTalks';
import { getLinkString, inputTag } from './links';
import type { ChatPartner } from './partners';

/** Where the chat's lines appear, and the input that takes links. */
export interface ChatView {
  onPattern(channel: number, sender: number, line: string): void;
  appendTagInput(name: string, link: string, prefix: string): void;
}

/** A line has come, whatever its channel. */
export const wasSaid = CoreEName.getNext<[line: ChatBigViewInfo]>();

/** Lines kept of a channel, the guild, and each talk. */
export const KEPT_LINES = 100;
/** Of a talk so many are still there when the page is loaded anew. */
const RECALLED_LINES = 30;
const NAME_COLOR = '#f0d596';
/** Two publishers show their own levels beside the name. */
const badgePlatforms: Readonly<Record<number, (level: number) => number>> = { 14009: () => 0, 14012: (level) => (level > 6 ? level - 5 : 1) };

/** Keeps what was said, counts what is unread, and makes each line what the chat shows. */
export class ChatLogic extends LogicBase {
  /** The channel that the chat box shows while it speaks to the guild. */
  currentShowChannel = 0;
  bangInfo: ChatBangInfo[] = [];
  /** Lines by channel; under 0 those of all. */
  readonly bigViewInfo: Record<number, ChatBigViewInfo[]> = {};
  /** Private lines by partner, oldest first. */
  readonly chatMess: Record<number, ChatBangInfo[]> = {};
  /** Unread private lines by partner. */
  readonly tipsChatCount: Record<number, number> = {};
  /** With whom the player has talked. */
  readonly nameStr: Record<number, ChatPartner> = {};
  /** The partner whom the private chat goes on with once his relation has changed, unless the player has turned to another. */
  messChangeTemp: ChatPartner | null = null;
  /** So many of his own lines the player has heard: the server repeats to him what it has passed on. */
  ownLines = 0;
  private unreadOfGuild = 0;
  /** The server marks the lines that reach somebody. One that marks none says nothing by it. */
  private marksReached = false;
  /** To whom the player has written himself: no strangers. */
  private readonly writtenTo = new Set<number>();
  /** Whispers of strangers below the level that the player has set. Right after the login friends are strangers too. */
  private keptOut: { line: ChatLine; words: string }[] = [];

  constructor() {
    super();
    const bus = Common.evtMgr;
    bus.listen(ModuleEvent.toGetChatTipsCount, this, this.tellUnread);
    bus.listen(ModuleEvent.chatInsertTag, this, this.insertTag);
    bus.listen(ModuleEvent.chatInsertDirecteString, this, (text) => Logics.messageLogic.messageView?.appendTagInput(text, '', ''));
    bus.listen(ModuleEvent.evt_msg_chat, this, this.talkTo);
    bus.listen(ModuleEvent.onExitXianMeng, this, this.forgetGuild);
    bus.listen(ModuleEvent.friendsTabUpdate, this, this.letKnownIn);
  }

  override loginOk(): void {
    if (!this._isLoginOk) this.recallTalks();
  }

  // ---- lines ----

  /** A line has come; `words` is its text as rich text. */
  onMessage(line: ChatLine, words: string): void {
    const { channel } = line;
    if (line.senderId === Game.player.id) this.ownLines += 1;
    if (line.online && line.senderId !== Game.player.id) this.marksReached = true;
    if (channel === Channel.whisper && line.senderName !== SYSTEM && !this.keepWhisper(line, words)) return;
    if (channel === Channel.guild) {
      keep(this.bangInfo, new ChatBangInfo(line, words));
      // Told for the player's own words too: the guild's talk shows them.
      this.tipsBangCount += line.senderId && line.senderId !== Game.player.id ? 1 : 0;
    }
    const whole = this.formatPattern(line, words);
    const info = new ChatBigViewInfo(line, words, whole, toWhom(line));
    keep((this.bigViewInfo[channel] ??= []), info);
    if (!isMinor(channel, words)) keep((this.bigViewInfo[Channel.all] ??= []), info);
    Logics.messageLogic.messageView?.onPattern(channel, line.senderId, whole);
    Common.evtMgr.dispatch(wasSaid, info);
  }

  /** The whole line as the chat box shows it: channel, marks, name, words. */
  formatPattern(line: ChatLine, words: string): string {
    const isChat = channels[line.channel]?.isChat;
    const tag = lineTag(line.channel, words);
    const marks = isChat && line.titleLevel ? `<font color='#ffe81f'>GM${line.titleLevel}</font>&nbsp;` : '';
    return `${tag}&nbsp;${marks}${isChat ? platformBadge(line) + speaker(line) : ''}${words}`;
  }

  /** False for one that the player does not want to see. */
  private keepWhisper(line: ChatLine, words: string): boolean {
    const isOwn = line.senderId === Game.player.id;
    const partner = isOwn ? line.receiverId : line.senderId;
    const { showFriendsMess, showFriendsLev } = Logics.systemSetLogic;
    if (isOwn && !this.writtenTo.has(partner)) {
      this.writtenTo.add(partner);
      this.letKnownIn();
    }
    if (!isOwn && showFriendsMess && line.level < showFriendsLev && !this.knows(partner)) {
      keep(this.keptOut, { line, words });
      return false;
    }
    // The other one's realm is not among what a line tells.
    if (!isOwn) this.know({ ...senderOf(line), moXiuTitleLev: this.nameStr[partner]?.moXiuTitleLev ?? 0 });
    const isUndelivered = isOwn && !line.online && (this.marksReached || Logics.commonLogic.friendsInfo[partner]?.online === 0);
    keep((this.chatMess[partner] ??= []), new ChatBangInfo(line, words, isUndelivered));
    this.keepTalksSoon();
    if (isUndelivered) Common.evtMgr.dispatch(ModuleEvent.chatUserOffline, this.nameStr[partner]?.name ?? '', line.text);
    if (isOwn) Common.evtMgr.dispatch(ModuleEvent.privateLine, partner);
    else this.chatCountUpdate(partner);
    return true;
  }

  private knows(partner: number): boolean {
    return partner in Logics.commonLogic.friendsInfo || this.writtenTo.has(partner);
  }

  private letKnownIn(): void {
    const late = this.keptOut.filter(({ line }) => this.knows(line.senderId));
    this.keptOut = this.keptOut.filter((one) => !late.includes(one));
    for (const { line, words } of late) this.onMessage(line, words);
  }

  /** Somebody has left the guild: if it was the player, nothing of its talk waits for him any more. */
  private forgetGuild(): void {
    if (Logics.commonLogic.myxianmengInfo) return;
    this.bangInfo = [];
    this.tipsBangCount = 0;
  }

  // ---- what is unread ----

  get tipsBangCount(): number {
    return this.unreadOfGuild;
  }
  set tipsBangCount(count: number) {
    this.unreadOfGuild = count;
    this.tellUnread();
  }

  getTtipsCount(): number {
    return Logics.distributeLogic.isFunctionOpen(GameFunNumber.CHATGATHER) ? this.chatCount + this.tipsBangCount : 0;
  }

  get chatCount(): number {
    return this.messCount(true) + this.messCount();
  }

  /** Unread lines from friends, or from all others. */
  messCount(fromFriends = false): number {
    const { friendsInfo } = Logics.commonLogic;
    return Object.entries(this.tipsChatCount).reduce((sum, [id, count]) => sum + (id in friendsInfo === fromFriends ? count : 0), 0);
  }

  /** A line came from a partner. The open private chat hears of it first and may have read it already. */
  chatCountUpdate(partner: number): void {
    this.tipsChatCount[partner] = (this.tipsChatCount[partner] ?? 0) + 1;
    Common.evtMgr.dispatch(ModuleEvent.privateLine, partner);
    this.tellUnread();
  }

  /** The player sees the partner's lines. */
  read(partner: number): void {
    if (!this.tipsChatCount[partner]) return;
    this.tipsChatCount[partner] = 0;
    this.tellUnread();
    this.keepTalksSoon();
  }

  private tellUnread(): void {
    Common.evtMgr.dispatch(ModuleEvent.chatTipsCountChange, this.getTtipsCount());
  }

  // ---- partners ----

  /** Forgets a talk. */
  removeMess(partner: number): void {
    this.writtenTo.delete(partner);
    delete this.chatMess[partner];
    delete this.tipsChatCount[partner];
    Common.evtMgr.dispatch(ModuleEvent.privateTalkGone, partner);
    this.tellUnread();
    this.keepTalksSoon();
  }

  private keepTalksSoon(): void { frames.callLater(this, this.keepTalks); }

  private keepTalks(): void {
    keepTalks(Object.entries(this.chatMess).flatMap(([id, lines]) => {
      const partner = this.nameStr[Number(id)];
      const [unread, isAnswered] = [this.tipsChatCount[Number(id)] ?? 0, this.writtenTo.has(Number(id))];
      return partner ? { partner, unread, isAnswered, lines: lines.slice(-RECALLED_LINES) } : [];
    }));
  }

  /** The page was loaded anew: what was said in private before stands there again, and what was unread still is. */
  private recallTalks(): void {
    for (const { partner, unread, isAnswered, lines } of keptTalks()) {
      const { id } = partner;
      const before = lines.flatMap(({ line, sendTime, isUndelivered }) => {
        const words = playerWords(line);
        return typeof words === 'string' ? assign(new ChatBangInfo(line, words, isUndelivered), { sendTime }) : [];
      });
      this.nameStr[id] ??= partner;
      this.chatMess[id] = [...before, ...(this.chatMess[id] ?? [])];
      this.tipsChatCount[id] = unread + (this.tipsChatCount[id] ?? 0);
      if (isAnswered) this.writtenTo.add(id);
    }
    this.tellUnread();
  }

  private talkTo(partner: ChatPartner): void {
    Common.dlgMgr.openByName('chat', 'ChatDialog', this.know(partner), false);
  }

  /** A partner as he is now: he may have another name, or have grown. */
  private know(partner: ChatPartner): ChatPartner {
    return assign((this.nameStr[partner.id] ??= partner), partner);
  }

  /** Opens anybody's profile. */
  requestOtherPlayerDialog(id: number): void {
    if (Logics.distributeLogic.isFunctionOpen(GameFunNumber.RANK, 'tell')) Common.dlgMgr.openByName('rank', 'RankProfileDialog', id);
  }

  // ---- into the input ----

  private insertTag(kind: string, id: number, name: string, text = '', number = 0, prefix = ''): void {
    Logics.messageLogic.messageView?.appendTagInput(inputTag(kind, name), getLinkString(kind, id, name, text, number), prefix);
  }
}

function keep<Info>(list: Info[], info: Info): void {
  list.push(info);
  if (list.length > KEPT_LINES) list.shift();
}

/** Gains of every fight and every task would drown what people say. */
function isMinor(channel: number, words: string): boolean {
  const [before, rest] = words.split(` ${moneyName()}`);
  return channel === Channel.system && (/\d EXP/.test(words) || (rest !== undefined && /\d$/.test(before)));
}

/** Where a line was said. Whoever looks for companions or calls them speaks to a team, wherever he says it. */
export function lineTag(channel: number, words: string): string {
  return channelTag(channels[channel]?.isChat && words.includes("<a href='event:team") ? Channel.team : channel);
}

/** All news are the system's. */
function channelTag(channel: number): string {
  const { name = '', color = '#ffffff' } = channels[channels[channel]?.isChat ? channel : Channel.system]!;
  return name && `<font color='${color}'>[${name}]</font>`;
}

/** Whom the player speaks to in private; nobody for all other lines. */
function toWhom({ channel, senderId, receiverId }: ChatLine): string {
  return channel === Channel.whisper && senderId === Game.player.id ? (Logics.chatLogic.nameStr[receiverId]?.name ?? '') : '';
}

/** Who speaks, to be pressed; nothing before the game's own lines. */
function speaker(line: ChatLine): string {
  const { senderId, senderName, receiverId, channel } = line;
  if (senderName === SYSTEM) return '';
  if (channel === Channel.whisper && senderId === Game.player.id) return `${link(receiverId, toWhom(line), channel)} ←&nbsp;`;
  return `${link(senderId, senderName, channel)}:&nbsp;`;
}

function link(id: number, name: string, channel: number): string {
  return `<a href='event:player,,${id},,,,,,${channel}'><font color='${NAME_COLOR}'>${escapeMarkup(name)}</font></a>`;
}

/** Players of the same publisher see each other's level there. */
function platformBadge({ platformLevel, pf }: ChatLine): string {
  const badge = badgePlatforms[Game.webParam.channelKey];
  if (!badge || platformLevel <= 0 || pf <= 0 || pf !== Number(Game.webParam.pf)) return '';
  return StringUtils.format(StringTable.MSG_IMAG, `message/img_pt_${badge(platformLevel)}.png`, 20, 20);
}

function senderOf(line: ChatLine): ChatPartner {
  return {
    id: line.senderId, name: line.senderName, profession: line.profession, bangName: line.guildName, level: line.level, moXiuTitleLev: 0,
    fightPower: line.fightPower, headunreal: line.head, headframeunreal: line.headFrame, headbubbleunreal: line.headBubble,
  };
}
