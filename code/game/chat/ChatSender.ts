import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { StatusType } from '#game/status/StatusType';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { Channel, channels } from './channels';
import { SendFlag } from './ChatLine';
import { ChatStringTable } from './ChatStringTable';

const GAP_MS = 3000;
/** Two who talk alone disturb nobody. */
const WHISPER_GAP_MS = 2000;
/** After one long line too many that said the same. */
const LONG_GAP_MS = 60_000;
const LONG_LINE = 15;
const ALIKE = 70;
const MOST_ALIKE = 3;
const MOST_STRANGE = 2;
const MINOR_PLATFORM = 2;

/** Everything else is strange: one or two such signs are an accident, more are an advertisement in disguise. */
const ORDINARY = /[\u4E00-\u9FA5\p{Script=Latin}\p{M}0-9\s'"~!@#%&=<>,;:/\-|*.?[\]()+{}，。！？；：、【】（）『』《》“”‘’✦·—]/gu;
/** An address by its form: "com" in a word is none. */
const ADDRESS = /https?:|\bwww\s*\.|(?<![\p{L}\d])[a-z\d-]+\s?\.\s?(?:com|net|org|vn|info|xyz|io|cc|gg|club|shop|site|online|link)(?![\p{L}\d])/iu;

function hasAddress(text: string): boolean {
  return ADDRESS.test(text);
}

/** Some publishers let nobody speak who has not paid or grown enough. */
const moneyGates: readonly { on(): boolean; channels?: readonly number[]; paid: number; level: number; text: string }[] = [
  { on: () => [14009, 14012].includes(Game.webParam.channelKey), channels: [2000, 2004, 2022, 2005], paid: 10, level: 1000, text: StringTable.RECHAGE_TIPS },
  { on: () => Game.webParam.platform === 24, paid: 1000, level: 1100, text: StringTable.RECHAGE_TIPS1 },
  { on: () => Game.webParam.platform === 71, paid: 10_000, level: Infinity, text: StringTable.RECHAGE_TIPS2 },
];

/** What the player says, held against the rules of speaking. */
export class ChatSender {
  private lastMs = -Infinity;
  private gapMs = GAP_MS;
  private lastLong = '';
  private alike = 0;

  /** False when it was refused; the player has been told why. */
  send(channel: number, receiverId: number, text: string, colour: number, sendFlag: number): boolean {
    if (!text) return false;
    const isStaff = Game.player.isPMorGM();
    if (!isStaff && !mayPay(channel)) return false;
    if (command(text, isStaff)) return true;
    if (channel === Channel.tip) return tell(StringTable.channelClosed);
    // The link behind a player's words is the game's own.
    const typed = sendFlag & SendFlag.linked ? text.replace(/\[\[[^[\]]*\]\]$/, '') : text;
    if ([...typed.replace(ORDINARY, '')].length > MOST_STRANGE || hasAddress(typed)) return refuse(channel, StringTable.SYS_CHAR_ERROR);
    if (Game.server && !Game.server.connected) return refuse(channel, ChatStringTable.OFFLINE);
    // The muted hear themselves.
    if (Logics.statusLogic.hasStatus(Game.player.id, StatusType.muted)) {
      Logics.messageLogic.vItemConsumeShow(channel, receiverId, text, colour, sendFlag);
      return true;
    }
    const now = Common.timMgr.serverTime;
    const gapMs = channel === Channel.whisper && this.gapMs === GAP_MS ? WHISPER_GAP_MS : this.gapMs;
    if (!isStaff && now - this.lastMs < gapMs) {
      if (channel === Channel.whisper) return tell(StringTable.chatTooFast);
      // The player reads it where his line would have stood, as his own.
      Logics.messageLogic.vItemConsumeShow(channel, receiverId, StringTable.chatTooFast);
      return false;
    }
    this.lastMs = now;
    if (!isStaff && !sendFlag && this.repeats(text)) {
      this.gapMs = LONG_GAP_MS;
      return refuse(channel, StringTable.chatRepeated);
    }
    this.gapMs = GAP_MS;
    if (!isStaff && Game.webParam.platform === MINOR_PLATFORM && !Game.webParam.adult) return refuse(channel, StringTable.SYS_REAL_NAME_CHECK_GROUP);
    const { id, playerName, vipLevel, profession, level, fightPower } = Game.player;
    const { gmlev, xianmengName, headUnreal, headFrameUnreal, headBubbleUnreal } = Logics.commonLogic;
    Game.commander.message.talkTo(
      colour,
      channel,
      0,
      id,
      playerName,
      receiverId,
      text,
      0,
      false,
      vipLevel,
      profession,
      level,
      shownPlatformLevel(),
      sendFlag,
      gmlev,
      fightPower,
      xianmengName,
      headUnreal,
      headFrameUnreal,
      headBubbleUnreal,
    );
    return true;
  }

  /** Whether the player says nearly the same over and over. */
  private repeats(text: string): boolean {
    if (text.length < LONG_LINE) return false;
    if (this.lastLong) this.alike = Math.max(0, Math.min(MOST_ALIKE, this.alike + (StringUtils.matchString(this.lastLong, text) > ALIKE ? 1 : -1)));
    this.lastLong = text;
    return this.alike >= MOST_ALIKE;
  }
}

function mayPay(channel: number): boolean {
  const gate = moneyGates.find(({ on }) => on());
  if (gate) {
    const isClosed = (!gate.channels || gate.channels.includes(channel)) && Logics.vipCardLogic.rmbRecharge < gate.paid && Game.player.level < gate.level;
    return isClosed ? tell(gate.text) : true;
  }
  const needs = channel === Channel.whisper ? GameFunNumber.PRIVATECHAT : channels[channel]?.needs;
  return !needs || Logics.distributeLogic.isFunctionOpen(needs, 'tell');
}

/** Lines that are orders to the client; true when it was one. */
function command(text: string, isStaff: boolean): boolean {
  if (text === '//openservertime') tell(StringUtils.format('Mở SV: %1', TimeUtils.timeTostring(Common.timMgr.openServerTime)));
  else if (text === '//feedbackApp') Game.feedbackApp();
  else if (text === '//showPopupEvent') Game.showPopupEvent();
  else if (isStaff && text.includes('//unequip'))
    for (const position of Object.keys(Logics.itemLogic.itemEquip.container)) Game.commander.item.unEquip(Game.player.id, Number(position));
  else if (isStaff && text.includes('//opendialog')) DialogUtils.show(Number(text.slice(12)));
  else return false;
  return true;
}

/** Says why a line was not sent: where it would have stood, or over the game while two talk alone. */
function refuse(channel: number, reason: string): false {
  if (channel === Channel.whisper) return tell(reason);
  Logics.messageLogic.post({ channel, text: reason });
  return false;
}

function tell(text: string): false {
  Logics.messageLogic.showSystemTips(text);
  return false;
}

function shownPlatformLevel(): number {
  const { playerSuperPlayLevel, platformLevel } = Game.player;
  return Game.webParam.needHidePlatformVipTag() ? playerSuperPlayLevel : platformLevel;
}
