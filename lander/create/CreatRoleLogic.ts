import { EventManager } from '#core/EventManager';
import { TrackingManager } from '#core/TrackingManager';
import { WebParam } from '#core/WebParam';
import { postForm } from '#engine/Http';
import { LanderEvent } from '../LanderEvent';
import { readServiceAnswer } from '../serviceAnswer';

const NO_ROLE = -20;
/** After so many refusals the account may have a role already. */
const DOUBTFUL = 3;

/**
 * Whose answer the role waits for that he has asked for: the login service's, whether there is one already; the game line, which is still being
 * made; or the game server's.
 */
type Waiting = 'login' | 'line' | 'server' | undefined;

/** The role that is being created, and the way it is asked for: over HTTP where there is an address, else over the game line. */
export class CreatRoleLogic {
  private static instance: CreatRoleLogic | undefined;
  static Inst(): CreatRoleLogic {
    return (CreatRoleLogic.instance ??= new CreatRoleLogic());
  }

  /** The creation screen is open. */
  isInCreating = false;
  waitsFor: Waiting;
  /** The last press came from the countdown. */
  isAutoCreat = false;
  creatrolename = '';
  /** 1 the male figure, 2 the female one. */
  creatrolesex = 1;
  invateCode = '';
  private isSending = false;
  /** The role may exist, though its creation seemed to fail: the answer may have been lost on the way. */
  private isUnsure = false;
  private refusals = 0;

  private constructor() {
    const bus = EventManager.Inst();
    bus.listen(LanderEvent.CREAT_REFUSED, this, (_sentence: string) => this.answered('server'));
    bus.listen(LanderEvent.RANDOMAGAIN, this, () => this.answered('server'));
    // Also after the game line was lost: nobody else tells the player then.
    bus.listen(LanderEvent.server_error, this, (code) => {
      if (!this.isInCreating || code === NO_ROLE) return;
      this.isUnsure = true;
      this.answered('login');
      this.refused(Number.isNaN(code) ? 'Máy chủ chưa trả lời, xin thử lại' : 'Đăng nhập thất bại, xin thử lại');
    });
  }

  /** It waits for the game line. */
  get isCreating(): boolean { return this.waitsFor === 'line'; }
  /** The game server has not answered yet. */
  get isWaiting(): boolean { return this.isCreating || this.waitsFor === 'server'; }

  /** Two platforms ask for an invite code once a server is three days old. */
  isShowCode(): boolean {
    const { platform, opendate } = WebParam.Inst();
    return (platform === 2 || platform === 24) && opendate >= 3;
  }

  createRole(name: string, sex: number, invateCode: string, auto = false): void {
    this.creatrolename = name;
    this.creatrolesex = sex;
    this.invateCode = invateCode;
    const track = TrackingManager.Inst();
    track.trackPV('createrole/createlogic/clickcreate');
    track.trackPV(`createrole/createlogic/${WebParam.Inst().roleselectType === 0 ? 'clickbyone' : 'clickbytwo'}`);
    if (auto) track.trackPV('createrole/createlogic/autoclick');
    if (WebParam.Inst().creaturl) {
      this.waitsFor = this.isUnsure ? 'login' : undefined;
      if (this.isUnsure) EventManager.Inst().dispatch(LanderEvent.LOGIN_PHP);
      else void this.createOverHttp();
      return;
    }
    this.waitsFor = 'line';
    track.trackEvent(10004, '离开创角界面 开始登录游戏', `离开时间 = ${Date.now()}`);
    EventManager.Inst().dispatch(LanderEvent.CONNECT_SOCKET);
  }

  /** The login service knows no role of this account: what waits for that goes out, else a fresh name is drawn. */
  onNoRole(): void {
    if (this.waitsFor === 'login') void this.createOverHttp();
    else EventManager.Inst().dispatch(LanderEvent.RANDOMAGAIN);
  }

  /** Asks for the role that waits, once: when the game line has found that there is none, or at once on a line that knows. */
  createRoleToServer(): void {
    if (!this.isCreating) return;
    this.waitsFor = 'server';
    EventManager.Inst().dispatch(LanderEvent.REQUEST_CREAT, [this.creatrolename, String(this.creatrolesex), this.invateCode]);
  }

  completeHandler(text: string): void {
    const answer = readServiceAnswer(text);
    if (answer?.code === 0) EventManager.Inst().dispatch(LanderEvent.ENTERGAME);
    else {
      console.warn(`the role was not created: code ${answer?.code}, ${answer?.detail.text ?? text}`);
      this.refusals += 1;
      this.isUnsure = !answer || this.refusals % DOUBTFUL === 0;
      this.refused(answer?.detail.text);
    }
  }

  errorHandler(error: unknown): void {
    console.error('the role-creation service did not answer', error);
    this.isUnsure = true;
    this.answered('login');
    TrackingManager.Inst().trackInTime('http创角请求失败', `创角路径:${WebParam.Inst().creaturl}`);
    this.refused();
  }

  /** 20261222 as "2026/12/22". */
  toTimeFormat(date: number): string {
    const text = String(date);
    return `${text.slice(0, 4)}/${text.slice(4, 6)}/${text.slice(6, 8)}`;
  }

  private async createOverHttp(): Promise<void> {
    if (this.isSending) return;
    this.isSending = true;
    this.isUnsure = false;
    this.waitsFor = undefined;
    const { creaturl, platform, server, accountId, adult, time, sign } = WebParam.Inst();
    try {
      this.completeHandler(await postForm(creaturl, {
        platform, server, username: accountId, adult, time, sign,
        rolename: this.creatrolename, profession: 1, sex: this.creatrolesex, invate: this.invateCode,
      }));
    } catch (error) {
      this.errorHandler(error);
    } finally {
      this.isSending = false;
    }
  }

  private answered(by: Waiting): void {
    if (this.waitsFor === by) this.waitsFor = undefined;
  }

  /** The player gets a sentence, then a fresh name and free buttons. */
  private refused(reason = ''): void {
    EventManager.Inst().dispatch(LanderEvent.CREAT_REFUSED, reason);
  }
}
