import { postForm } from '#engine/Http';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { TimeUtils } from '#game/utils/TimeUtils';

/** Channels whose players must prove who they are, with what follows their page's address: the server behind a letter. */
const channels: Readonly<Record<number, (server: number) => string>> = {
  14013: (server) => String(server),
  14017: (server) => `s${server}`,
  14012: (server) => `s${server}`,
  14009: () => '',
};
const Adult = { unknown: 0, yes: 1, minor: 2 } as const;
/** The notice with a link to the channel's page, and the cover that nobody gets past. */
export const RealNameKind = { notice: 1, cover: 2 } as const;

/** Minors may play from 8 to 22 o'clock of the server. */
const MINORS_FROM = 8;
const MINORS_UNTIL = 22;
/** Platform rights, of which one is the reward for a proven identity. */
const REWARD_MESSAGE = 21;
const VERIFIED = 1;
const NOT_NOW = 2;

const NO_PAGE = 'Kênh này chưa có trang xác minh. Hãy liên hệ nhà phát hành để được hỗ trợ.';
const PAGE_OPENED = 'Hãy xác minh ở trang vừa mở, rồi tải lại trò chơi để tiếp tục.';

/** What the notice says after its button was pressed, and what the button does then. */
export interface NextStep {
  text: string;
  label: string;
  press(): void;
}

/** Whole names: Chinese ones, and such of several words in letters, as Vietnamese are. */
const FULL_NAME = /^(?:[\u4E00-\u9FA5]{2,10}|(?=.{3,50}$)(?!.*\p{Script=Han})[\p{L}\p{M}'’-]+(?: +[\p{L}\p{M}'’-]+)+)$/u;
/** A Vietnamese identity number: that of a province, which begins with 0, then sex, year of birth and a count. */
const CITIZEN = /^0\d{11}$/;
const ID_WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
const ID_CHECKS = '10X98765432';

/** The player's proof of identity, which some channels and laws ask for. */
export class RealName {
  // Refusals and item tips must show above the form.
  private readonly form = new SingleView('realname', 'RealNameView', (view) => Game.tipsSprite.addChildAt(view, 0));
  private readonly notice = new SingleView<Sprite & { type: number }>('realname', 'RealNameView1', (view) => Game.uiTopSprite.addChild(view));
  /** An answer is awaited: the button pressed again sends nothing. */
  private submitting = false;

  /** What a proven identity is rewarded with. */
  readonly rewards = rewardsOf('980000715*6,980000761*1,8*5000');

  /** A minor may not play now, and nobody gets past what says so. */
  get isCovered(): boolean { return this.notice.shown?.type === RealNameKind.cover; }

  /** At each login: tells those who have not proved who they are, and stops minors outside their hours. */
  check(): void {
    const { adult, authsubmit, channelKey } = Game.webParam;
    if (!(channelKey in channels)) {
      if (adult === Adult.unknown && authsubmit) this.open();
      return;
    }
    if (adult === Adult.unknown) this.cover(RealNameKind.notice);
    else if (adult === Adult.minor) this.checkHours();
  }

  /** The first login comes before the server has told its zone. */
  private checkHours(): void {
    const { timMgr, evtMgr } = Common;
    if (!timMgr.openServerTime) evtMgr.listen(ModuleEvent.server_time_init, this, this.checkHours, 1);
    else if (!minorMayPlay(TimeUtils.timesToZone().hour)) this.cover(RealNameKind.cover);
  }

  /** Opens the form. */
  open(): void {
    if (!this.form.shown) this.form.show();
  }

  close(): void {
    this.form.close();
  }

  claim(): void {
    Game.commander.msgAction.sendPlatFormRight(REWARD_MESSAGE, 1);
  }

  /** Sends the form. A refusal is told to the player and leaves the form open. */
  async submit(name: string, idNumber: string): Promise<void> {
    const refusal = this.refusal(name, idNumber);
    if (refusal) {
      Logics.messageLogic.showSystemTips(refusal);
      return;
    }
    const { authsubmit, accountId, server } = Game.webParam;
    if (!authsubmit || this.submitting) return;
    this.submitting = true;
    try {
      this.onAnswer(await postForm(authsubmit, { username: accountId, idcard: idNumber, realname: name, server }));
    } catch (error) {
      console.warn('the identity service gave no answer', error);
      Logics.messageLogic.showSystemTips(StringTable.identityNotProved);
    } finally {
      this.submitting = false;
    }
  }

  /** What speaks against what was typed. */
  refusal(name: string, idNumber: string): string | undefined {
    if (!FULL_NAME.test(name)) return StringTable.wrongFullName;
    return CITIZEN.test(idNumber) || (idNumber.length === 18 && this.isIdCard(idNumber)) ? undefined : StringTable.wrongIdNumber;
  }

  /** Seventeen digits with a date of birth in them, and a check mark. */
  isIdCard(text: string): boolean {
    if (!/^\d{17}[\dXx]$/.test(text)) return false;
    const [year, month, day] = [text.slice(6, 10), text.slice(10, 12), text.slice(12, 14)].map(Number);
    const birth = new Date(Date.UTC(year, month - 1, day));
    if (year < 1900 || birth.getUTCMonth() !== month - 1 || birth.getUTCDate() !== day) return false;
    const sum = ID_WEIGHTS.reduce((total, weight, i) => total + weight * Number(text[i]), 0);
    return ID_CHECKS[sum % 11] === text[17].toUpperCase();
  }

  /** Leads to where the player can prove who he is: his channel's page, or the form of the game, which takes the notice's place. */
  openChannelPage(): NextStep | undefined {
    const { channelKey, server, realnameUrl, authsubmit } = Game.webParam;
    if (realnameUrl) {
      Game.gotoURL(realnameUrl + channels[channelKey](server));
      // What was found out there comes with the launch parameters.
      return { text: PAGE_OPENED, label: 'Tải lại', press: () => Game.forceReload() };
    }
    if (authsubmit) {
      this.notice.close();
      this.open();
      return undefined;
    }
    console.warn(`players of channel ${channelKey} must prove who they are and cannot: the launch parameters name neither "realnameUrl" nor "authsubmit"`);
    // Who cannot prove anything need not look at that for ever; the next login tells him again.
    return { text: NO_PAGE, label: 'Đã hiểu', press: () => this.notice.close() };
  }

  private onAnswer(text: string): void {
    const { errno, data } = readAnswer(text);
    const status = Number(data?.status);
    // The next login, after a lost connection, goes by what was found out here.
    if (status === NOT_NOW) {
      Game.webParam.adult = Adult.minor;
      this.close();
      this.cover(RealNameKind.cover);
      return;
    }
    if (status === VERIFIED) {
      Game.webParam.adult = Adult.yes;
      this.claim();
      this.close();
    } else console.warn(`the identity service proves nobody: errno ${String(errno)}, status ${String(data?.status)}`);
    if (status !== VERIFIED || Number(errno) < 0) Logics.messageLogic.showSystemTips(StringTable.identityNotProved);
  }

  /** One stands at a time, however often the client logs in again. */
  private cover(type: number): void {
    this.notice.show({ type });
  }
}

interface Answer {
  errno?: unknown;
  data?: { status?: unknown } | null;
}

/** Nothing, where it is no record. */
function readAnswer(text: string): Answer {
  try {
    return (JSON.parse(text) as Answer | null) ?? {};
  } catch {
    console.warn(`the identity service's answer is no JSON: it begins with ${JSON.stringify(text.slice(0, 40))}`);
    return {};
  }
}

export function minorMayPlay(hour: number): boolean {
  return hour >= MINORS_FROM && hour < MINORS_UNTIL;
}
