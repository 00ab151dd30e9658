import { stage } from '#engine/Stage';
import { channels } from '#game/chat/channels';
import { type ChatLine, SYSTEM } from '#game/chat/ChatLine';
import type { ChatLogic, ChatView } from '#game/chat/ChatLogic';
import { ChatSender } from '#game/chat/ChatSender';
import { announcedWords, playerWords } from '#game/chat/chatWords';
import { MessageView } from '#game/chat/ui/MessageView';
import { Common } from '#game/Common';
import { SystemConst } from '#game/data/SystemConst';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { chatLine } from '#game/net/ChatRecords';
import type { TaskInfo } from '#game/net/TaskInfo';
import { tasks, TaskType } from '#game/task/taskTables';
import { TaskUtils } from '#game/task/TaskUtils';
import { MessageUtils } from '#game/utils/MessageUtils';
import { MessageProxy } from './MessageProxy';
import { PopupKind } from './PopUpTextField';

const GATHER_MS = 500;
const ONE_BLOW_MS = 200;

/** Tasks whose count is told at each kill. */
const hunts: readonly number[] = [TaskType.kill, TaskType.kills, TaskType.ownMonsters];

/** Tells the player what happens: tips, floating texts, news. */
export class MessageLogic extends LogicBase {
  /** There from the first login on. */
  private proxy: MessageProxy | null = null;
  private powerTask = -1;
  private progressTask = -1;
  private readonly sender = new ChatSender();
  /** Where the chat's lines appear. */
  messageView: ChatView | null = null;
  private lastProgress = '';

  override initLogin(): void {
    if (!this.proxy) {
      this.proxy = new MessageProxy();
      Common.evtMgr.listen(ModuleEvent.mutipleskill, this, this.onMutipleKill);
      Common.evtMgr.listen(ModuleEvent.opendlg, this, this.onMutipleKillClear);
    }
    // Phones have their strip.
    if (!stage.onMobile) this.messageView ??= Common.viewManager.showView(MessageView);
  }

  /** Never across a window. */
  private onMutipleKill(count: string): void { this.proxy?.showKills(Common.dlgMgr.isOpenDlg() ? 0 : Number(count)); }
  private onMutipleKillClear(): void { this.proxy?.showKills(0); }
  override onMapChanged(): void { this.onMutipleKillClear(); }

  /** One line in the upper middle. Takes plain text and the markup of tables. */
  showSystemTips(text: string, seconds?: number): void {
    this.proxy?.showSystemTips(MessageUtils.formatString(text), seconds);
  }

  /** A text that floats up from a place, or from the pointer. */
  showMouseTips(text: string, x = 0, y = 0, _scale = 1, _alpha = 1, stayMs = 100): void {
    this.proxy?.showMultiLineTips(text, x, y, stayMs, PopupKind.mouse, 250);
  }

  showMultiLineTips(text: string, x = 0, y = 0, stayMs = 500, delayMs = 2500): void {
    this.proxy?.showMultiLineTips(text, x, y, stayMs, PopupKind.lines, delayMs);
  }

  showPosLineTips(text: string, x = 0, y = 0, riseHeight = 0): void {
    this.proxy?.showMultiLineTips(text, x, y, 100, PopupKind.place, 100, riseHeight);
  }

  /** How far a hunt is: each count is told once, and of those that one blow brings the last. Phones have the tracker alone. */
  taskProgress(task: number, progress: number, info: TaskInfo): void {
    const row = tasks.row(task);
    const count = `${task}.${progress}`;
    if (!row || !hunts.includes(row.type) || progress <= 0 || count === this.lastProgress || stage.onMobile) return;
    this.lastProgress = count;
    Common.timMgr.clearTask(this.progressTask);
    this.progressTask = Common.timMgr.setTimeout(this, () => {
      // Nobody reads it across a window or a talk.
      if (!Common.dlgMgr.isOpenDlg()) this.proxy?.showHuntCount(TaskUtils.getTaskString(row, info).replace('|', ''));
    }, ONE_BLOW_MS);
  }

  /** News that run across the screen. */
  showBroadcastText(text: string, atHead = false): void {
    this.proxy?.showBroadcastText(text, atHead);
  }

  /** Shows nothing, on purpose: what is said here the player sees for himself. */
  showUserSystemTips(_text: string): void {}

  /** Of several changes within half a second the first is shown. */
  showCombatPower(power: number, before: number, changes: readonly number[]): void {
    if (this.powerTask >= 0) return;
    this.powerTask = Common.timMgr.setTimeout(this, () => {
      this.powerTask = -1;
      this.proxy?.showCombatPowerSprite(power, before, changes);
    }, GATHER_MS);
  }

  // ---- chat ----

  /** The publisher, with his sub-platform. */
  get platform(): number {
    return Game.webParam.channelKey;
  }

  get chatLogic(): ChatLogic {
    return Logics.chatLogic;
  }

  /** A line of the server, value by value as the packet holds them. */
  onMessage(
    colour: number, channel: number, style: number, time: number, senderId: number, vipLevel: number, profession: number, level: number,
    platformLevel: number, sendFlag: number, senderName: string, receiverId: number, online: number, text: string, needMarqueeText = true,
    titleLevel = 0, fightPower = 0, guildName = '', ip = 0, head = 0, headFrame = 0, headBubble = 0, pf = 0,
  ): void {
    if (FORBIDDEN.test(text)) return;
    this.receive({
      colour, channel, style, time, senderId, vipLevel, profession, level, platformLevel, sendFlag, senderName, receiverId, online, text,
      needMarqueeText, titleLevel, fightPower, guildName, ip, head, headFrame, headBubble, pf,
    });
  }

  /**
   * Writes a line into the player's own chat: `post({ channel: Channel.guild, text: 'Tiên Minh đã lên cấp 5' })`. The game itself
   * speaks, with the markup of tables and links, unless a sender is named. News also run across the screen.
   */
  post(line: Partial<ChatLine> & Pick<ChatLine, 'channel' | 'text'>): void {
    this.receive({ ...blank, ...line });
  }

  /** Says something as if the player had, and to him alone. */
  vItemConsumeShow(channel: number, receiverId: number, text: string, colour = 0, sendFlag = 0): void {
    const { id, vipLevel, profession, playerName } = Game.player;
    const { gmlev } = Logics.commonLogic;
    this.post({
      channel,
      receiverId,
      text,
      colour,
      sendFlag,
      senderId: id,
      vipLevel,
      profession,
      level: gmlev,
      senderName: playerName,
      online: 1,
      time: Common.timMgr.serverTime,
    });
  }

  /** Sends what the player typed. False when it was refused: he has been told why. */
  sendMessage(channel: number, receiverId: number, text: string, colour = 0, sendFlag = 0): boolean {
    return this.sender.send(channel, receiverId, text, colour, sendFlag);
  }

  filterWord(text: string): string {
    return Game.wordFilter.filter(text);
  }

  private receive(line: ChatLine): void {
    const { channel, senderId, senderName, text } = line;
    if (!this.proxy || !text || !senderName) return;
    const facts = channels[channel];
    if (facts?.needs && !Game.player.isPMorGM() && !Logics.distributeLogic.isFunctionOpen(facts.needs)) return;
    if (facts?.isChat && senderId) {
      const words = playerWords(line);
      if (typeof words === 'string') this.chatLogic.onMessage(line, words);
      else void words.then((later) => { if (later) this.chatLogic.onMessage(line, later); });
      return;
    }
    // What follows the separator is for the chat alone.
    const short = announcedWords(text.split(SystemConst.KEY_ESCAPE, 1)[0]);
    if (facts) {
      const whole = announcedWords(text.replaceAll(SystemConst.KEY_ESCAPE, ''));
      this.chatLogic.onMessage(line, facts.isChat || text.includes('COLOR') ? whole : `<font color='${NEWS_COLOR}'>${whole}</font>`);
    }
    if (line.needMarqueeText && !facts?.isChat) this.proxy.onMessage(channel, short);
  }
}

/** What no server sends: line breaks, and letters of any size. */
const FORBIDDEN = /[\n\r]|<font/i;
const NEWS_COLOR = '#ffea00';
const blank: ChatLine = { ...chatLine.zero, senderName: SYSTEM, text: '', needMarqueeText: true };
