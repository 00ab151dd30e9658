import { EventManager } from '#core/EventManager';
import { TimerManager } from '#core/TimerManager';
import { TrackingManager } from '#core/TrackingManager';
import { WordFilter } from '#core/WordFilter';
import { assign } from '#engine/assign';
import type { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import type { Image } from '#engine/Image';
import type { Label } from '#engine/Label';
import { RichText } from '#engine/RichText';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import type { TextInput } from '#engine/TextInput';
import { lander } from '../lander';
import { LanderEvent } from '../LanderEvent';
import { LanderInfoCheakAPI } from '#core/LanderInfoCheakAPI';
import { CreateMessageDialog } from './CreateMessageDialog';
import { CreatRoleLogic } from './CreatRoleLogic';
import { nameFault, randomName, type NameFault } from './roleName';

const AUTO_CREATE_MS = 7000;
/** Who is in the field, or whose own name was refused, thinks of one for so long. */
const THINKS_MS = 30_000;
const CHECK_WAIT_MS = 1000;
const MAX_DRAWS = 101;

const refusals: Readonly<Record<NameFault, string>> = {
  empty: 'Tên nhân vật không thể trống',
  character: 'Chứa ký tự không hợp lê',
  length: 'Nhập nhiều nhất 18 ký tự',
  word: 'Tên nhân vật không hợp lệ',
};
const reports: Readonly<Partial<Record<NameFault, string>>> = {
  empty: '点击创建，但角色名为空',
  character: '点击创建，但特殊字符检查未通过',
  length: '点击创建，但角色名长度超过12',
};
const NOT_CHECKED = 'Chưa kiểm tra được tên, hãy thử lại sau';
const NO_CODE = 'Mã mời vô hiệu';
const CODE_NOTICE = "<font color='#6bff1b'>Từ ngày 4 mở server, cần mã mời để tạo nhân vật</font>";
const ENTERING = "<font color='#fff4de'>Đang vào game…</font>";
const countdownText = (seconds: number): string =>
  `<font color='#6bff1b'>${seconds}s</font><font color='#fff4de'> sau tự động tạo!</font>`;

/** The creation scene around a name view. */
export interface Owner {
  /** Of the figure that is chosen now. */
  sex: number;
  bg?: Image;
}

/** The parts of a name view; its layout has them. */
interface NameParts extends Sprite {
  nameInput: TextInput;
  creat: Button;
  random: Button;
  lblDesc: Label;
  codeBg: Image;
  lblCode: Label;
  codeInput: TextInput;
}

/**
 * What a name view does: draws names, counts down to a creation by itself, checks and creates. The two creation pages
 * differ in pictures only, so both hand their parts over here.
 */
export class CreatRoleNaming {
  private readonly track = TrackingManager.Inst();
  private readonly countdown = new RichText();
  private drawnBefore = false;
  private endsAt = 0;
  private ticker = -1;
  private checking = 0;
  private busy = false;

  /** `marksAuto`: this page records who pressed. */
  constructor(private readonly view: NameParts & { owner: Owner | null }, private readonly marksAuto: boolean) {
    const { nameInput, codeInput, creat, random, lblDesc } = view;
    assign(this.countdown.style, { fontSize: 20, align: 'center', stroke: 2 });
    this.countdown.size(lblDesc.width, lblDesc.height);
    view.addChild(this.countdown).pos(lblDesc.x, lblDesc.y);
    lblDesc.visible = false;
    codeInput.isCode = true;
    creat.on(Events.click, this, () => this.onCreat());
    random.on(Events.click, this, () => this.onRandom(true));
    nameInput.on(Events.input, this, this.onChange);
    nameInput.on(Events.enter, this, () => this.onCreat());
    // Whoever moves is still looking: at the field, at the figures, or at the page.
    for (const event of [Events.mouseMove, Events.mouseDown]) stage.on(event, this, () => this.moveEnd());
    EventManager.Inst().listen(LanderEvent.RANDOMAGAIN, this, this.onrandomname);
    EventManager.Inst().listen(LanderEvent.CREAT_REFUSED, this, this.refuse);
    // The scene hears of the choice before its name view. A name that was drawn follows the figure, a typed one stays.
    EventManager.Inst().listen(LanderEvent.CREATROLE_SELECTED, this, () => this.onRandom());
    this.showCode();
    nameInput.isProposed = true;
    this.onRandom();
    this.startCountdown();
  }

  destroy(): void {
    this.stopCountdown();
    this.checking += 1;
    stage.offAllCaller(this);
    EventManager.Inst().cancel(LanderEvent.RANDOMAGAIN, this);
    EventManager.Inst().cancel(LanderEvent.CREAT_REFUSED, this);
    EventManager.Inst().cancel(LanderEvent.CREATROLE_SELECTED, this);
  }

  // ---- names ----

  onRandom(clicked = false): void {
    this.moveEnd();
    // While a role is being created, its name stays in sight.
    const { nameInput } = this.view;
    if (!clicked && (!nameInput.isProposed || this.busy)) return;
    for (let draws = 0; draws < MAX_DRAWS; draws++) {
      nameInput.text = this.creatRandomName();
      if (!nameFault(nameInput.text, isRefused)) break;
    }
    nameInput.isProposed = true;
    if (!clicked) return;
    this.track.trackEvent(10003, 'click random', '点击随机名字');
    if (!this.drawnBefore) this.track.trackPV('/creatRole/creatRoleName/randomname');
    this.drawnBefore = true;
  }

  private get sex(): number { return this.view.owner?.sex ?? 1; }

  creatRandomName(): string {
    return randomName(lander.name, this.sex);
  }

  private onChange(): void {
    this.view.nameInput.isProposed = false;
    this.moveEnd();
  }

  /** A refusal was read: a fresh name, and the buttons work again. */
  private onrandomname(): void {
    const { nameInput } = this.view;
    const wasOwn = !nameInput.isProposed;
    nameInput.isProposed = true;
    this.busy = false;
    this.onRandom();
    this.setEnabled(true);
    this.startCountdown();
    if (wasOwn) this.moveEnd(THINKS_MS);
  }

  // ---- countdown ----

  /** Never nearer: a pointer that passes the field takes no time from whoever thinks of another name. */
  private moveEnd(ms = AUTO_CREATE_MS): void {
    this.endsAt = Math.max(this.endsAt, TimerManager.Inst().serverTime + ms);
  }

  private startCountdown(): void {
    this.stopCountdown();
    this.endsAt = 0;
    this.moveEnd();
    if (CreatRoleLogic.Inst().isShowCode()) return;
    this.ticker = TimerManager.Inst().setInterval(this, this.tick, 1000);
    this.tick();
  }

  private stopCountdown(): void {
    TimerManager.Inst().clearTask(this.ticker);
    this.ticker = -1;
  }

  /** Nobody gets a name for good from a page that he cannot see, nor while he puts one of his own together. A phone's keyboard covers the countdown. */
  private get waits(): boolean {
    const { creat, nameInput, owner } = this.view;
    const isThinking = nameInput.focus && (stage.onMobile || frames.time - stage.pressedAtMs < THINKS_MS);
    return !stage.isVisible || nameInput.isComposing || isThinking || creat.isAwaited || owner?.bg?.isAwaited === true;
  }

  private tick(): void {
    if (this.waits) this.moveEnd();
    const left = this.endsAt - TimerManager.Inst().serverTime;
    this.countdown.innerHTML = countdownText(Math.max(0, Math.floor(left / 1000)));
    if (left <= 0) this.onCreat(true);
  }

  // ---- creation ----

  private onCreat(auto = false): void {
    if (this.busy) return;
    this.busy = true;
    this.stopCountdown();
    this.setEnabled(false);
    const { nameInput, codeInput } = this.view;
    // A phone's keyboard would cover what is said about the name.
    nameInput.focus = codeInput.focus = false;
    const code = CreatRoleLogic.Inst().isShowCode() ? codeInput.text.trim() : '';
    if (CreatRoleLogic.Inst().isShowCode() && !code) return this.refuse(NO_CODE);
    const fault = nameFault(nameInput.text, isRefused);
    if (fault) {
      if (reports[fault]) this.track.trackEvent(10003, 'click create but error', reports[fault]);
      return this.refuse(refusals[fault]);
    }
    this.track.trackEvent(10003, 'click create', `点击创建 创建时间${Date.now()}`);
    this.countdown.innerHTML = ENTERING;
    if (this.marksAuto) CreatRoleLogic.Inst().isAutoCreat = auto;
    this.checkThenCreate(nameInput.text, code, auto);
  }

  /** The publisher's check has a second; without an answer the creation goes on. The first outcome counts. */
  private checkThenCreate(name: string, code: string, auto: boolean): void {
    const run = ++this.checking;
    const first = (then: () => void) => () => {
      if (run !== this.checking) return;
      this.checking += 1;
      then();
    };
    const create = first(() => CreatRoleLogic.Inst().createRole(name, this.sex, code, auto));
    TimerManager.Inst().setTimeout(this, create, CHECK_WAIT_MS);
    LanderInfoCheakAPI.checkName(name, (answer) => {
      if (LanderInfoCheakAPI.accepts(answer)) create();
      else first(() => this.refuse(refusals.word))();
    }, first(() => {
      this.track.trackEvent(10003, 'click create but error', reports.character!);
      this.refuse(NOT_CHECKED);
    }));
  }

  private refuse(reason: string): void {
    // Not every server says why.
    CreateMessageDialog.open(reason || 'Tạo nhân vật thất bại, xin thử lại');
  }

  private setEnabled(enabled: boolean): void {
    for (const button of [this.view.creat, this.view.random]) button.disabled = !enabled;
  }

  private showCode(): void {
    const shown = CreatRoleLogic.Inst().isShowCode();
    const { codeBg, codeInput, lblCode } = this.view;
    for (const part of [codeBg, codeInput]) part.visible = shown;
    this.countdown.visible = !shown;
    if (!shown) return;
    const notice = new RichText();
    assign(notice.style, { fontSize: lblCode.fontSize, align: lblCode.align, wordWrap: false, stroke: 2 });
    notice.size(lblCode.width, lblCode.height);
    notice.innerHTML = CODE_NOTICE;
    this.view.addChild(notice).pos(lblCode.x, lblCode.y);
  }
}

function isRefused(text: string): boolean {
  return WordFilter.Inst().checkDirtyWord(text);
}
