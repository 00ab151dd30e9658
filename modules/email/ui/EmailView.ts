import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { confirm } from '#game/module/screens';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';
import { once } from '#game/net/once';
import { showRewards } from '#game/ui/cell/showRewards';
import { MessageUtils } from '#game/utils/MessageUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { EmailViewUI } from '#layouts/social/EmailViewUI';
import type { EmailInfo } from '../EmailInfo';
import { emailModule } from '../EmailModule';
import { SocialStringTable } from '../SocialStringTable';
import { EmailRender } from './EmailRender';
import { EmailTipDialog } from './EmailTipDialog';

const BOUND = 2;
const CELLS_IN_ROW = 5;
/** The attachments' box with one row of cells, and with two. */
const BOX = [100, 172] as const;
const BOX_BOTTOM = 450;

/** The list of mails, and the chosen one with what it holds. */
export class EmailView extends EmailViewUI {
  private readonly mails = this.__listEmail.of(EmailRender, 'selectable');
  private selected: EmailInfo | undefined;
  /** Cells of the chosen mail's attachments: each needs a place in the pack. */
  private cells = 0;
  private takesAll = false;
  /** The mail whose award is awaited, and those that "take all" has given up. */
  private taking = 0;
  private readonly passed = new Set<number>();
  private readonly award = new AwaitedAnswer(() => {
    this.passed.add(this.taking);
    this.selectNextEmailwhichHasAnnex();
  });

  constructor() {
    super();
    this.mails.selectHandler = () => this.select(this.mails.selectedItem);
  }

  protected override onEnable(): void {
    super.onEnable();
    emailModule.isOpen = true;
    emailModule.removeremind();
    this.listen(ModuleEvent.closeemail, this.deleteChosen);
    this.updateEmail();
    this.onClick(this.__btnAward, this.askPrice);
    this.onClick(this.__btnDelete, this.askDeletion);
    this.onClick(this.__btnAutoGain, this.takeAll);
    this.hear(this.__cbAll, Events.change, this.tickAll);
    this.hear(this.__cbUnread, Events.change, () => {
      emailModule.isRead = false;
      this.selected = undefined;
      this.fill(true);
    });
  }

  protected override onDisable(): void {
    emailModule.isOpen = false;
    this.endTaking();
    this.__cbUnread.selected = false;
    this.mails.selectedIndex = -1;
    this.mails.release();
    Common.evtMgr.dispatch(ModuleEvent.reademail);
    super.onDisable();
  }

  /** The mails have changed. */
  updateEmail(): void {
    const isGone = this.selected && !emailModule.getEmailInfoPart().includes(this.selected);
    this.fill(!emailModule.isRead || isGone);
    // Something else may have changed while the award is still on its way.
    if (this.takesAll && !this.waiting().some(({ id }) => id === this.taking)) this.selectNextEmailwhichHasAnnex();
  }

  // ---- list ----

  /** Shows all mails or the unread ones. `anew` sorts them and chooses the first; else the player's choice stays. */
  private fill(anew = false): void {
    const isUnreadOnly = this.__cbUnread.selected;
    const chosen = this.selected;
    if (anew) emailModule.getEmailInfoPart().sort(emailModule.sortEmail);
    // The one he reads stays, although it is no longer unread.
    const mails = emailModule.getEmailInfoPart(0).filter((mail) => !isUnreadOnly || !mail.readed || mail === chosen);
    this.mails.array = mails;
    this.__imgempty1.visible = !mails.length;
    this.__cbAll.selected = mails.length > 0 && mails.every(({ isSelected }) => isSelected);
    const index = anew && !isUnreadOnly && mails.length ? 0 : mails.indexOf(chosen!);
    if (index === this.mails.selectedIndex) this.select(mails[index]);
    else this.mails.selectedIndex = index;
  }

  private tickAll(isOn: boolean): void {
    for (const mail of this.mails.array) mail.isSelected = isOn;
    this.mails.refresh();
  }

  // ---- chosen mail ----

  private select(mail: EmailInfo | undefined): void {
    this.selected = mail;
    this.cells = 0;
    this.__detail.visible = Boolean(mail);
    if (!mail) return;
    // What comes while he reads does not take it from him.
    emailModule.isRead = true;
    if (!mail.readed) emailModule.readEmail(mail.id);
    const hasAttach = mail.isHaveAttach > 0;
    this.__btnAward.visible = hasAttach;
    this.__lblTitle.innerHTML = mail.title;
    this.__lblFrom.innerHTML = StringUtils.format(SocialStringTable.EMAIL_AUTHOR, mail.sendName);
    this.__lblDate.innerHTML = StringUtils.format(SocialStringTable.EMAIL_CONTENT, TimeUtils.timeTostring(mail.sendTime));
    this.__lblDesc.innerHTML = MessageUtils.formatString(mail.content);
    this.__lblNotice.innerHTML = hasAttach && mail.needEMoney > 0 ? StringUtils.format(SocialStringTable.EMAIL_AWARD_ATTACH, mail.needEMoney) : '';
    this.showAttachments(mail);
    this.__imgGet.visible = !hasAttach && this.__boxAward.visible;
  }

  private showAttachments(mail: EmailInfo): void {
    const items = mail.attachments();
    const all = [...items, ...mail.freshRenderData()];
    this.cells = items.length;
    // Two rows at most.
    this.__listAward.repeatX = Math.max(CELLS_IN_ROW, Math.ceil(all.length / 2));
    showRewards(this.__listAward, all, mail.flag & 1 ? BOUND : 0);
    const height = BOX[all.length > CELLS_IN_ROW ? 1 : 0];
    this.__boxAward.visible = all.length > 0;
    this.__boxAward.y = BOX_BOTTOM - height;
    this.__awardbg.height = height;
    this.__panel.height = (all.length ? this.__boxAward.y : BOX_BOTTOM) - this.__panel.y - 10;
  }

  /** What costs something is not bought by a slip. */
  private askPrice(): void {
    const mail = this.selected;
    const take = (): void => once(() => void (this.selected === mail && this.take()));
    if (mail && mail.needEMoney > 0 && !isTooDear(mail)) confirm(`${StringUtils.format(SocialStringTable.EMAIL_AWARD_ATTACH, mail.needEMoney)}?`, take);
    else take();
  }

  /** Asks for the chosen mail's attachments; false, and the player is told why, when he cannot have them. */
  private take(): boolean {
    const mail = this.selected;
    if (!mail) return false;
    const { itemLogic, messageLogic } = Logics;
    if (this.cells && !itemLogic.checkPackageCount(this.cells, 'tell')) return false;
    if (isTooDear(mail)) {
      messageLogic.showSystemTips(SocialStringTable.EMAIL_AWARD_ENOUGH);
      return false;
    }
    // Even awards that take no place want a free one.
    if (!itemLogic.checkPackageCount(1, 'tell')) return false;
    emailModule.awardEmailPrize(mail.id);
    return true;
  }

  // ---- take all ----

  private takeAll(): void {
    const waiting = this.waiting();
    if (!waiting.length) return Logics.messageLogic.showSystemTips(SocialStringTable.EMAIL_CANTAWARD);
    if (waiting.every(({ isOfficial }) => isOfficial)) return Logics.messageLogic.showSystemTips(SocialStringTable.GET_EMAIL);
    if (!Logics.itemLogic.checkPackageCount()) return Logics.messageLogic.showSystemTips(SocialStringTable.EMAIL_BAG);
    this.passed.clear();
    this.takesAll = true;
    this.selectNextEmailwhichHasAnnex();
  }

  /** Goes on to the next mail that holds something. Official ones, and those that cost KNB, are the player's own decision. */
  selectNextEmailwhichHasAnnex(): void {
    this.award.came();
    for (const [index, mail] of this.mails.array.entries()) {
      if (mail.isOfficial || (mail.readed && mail.canEmailSelect())) continue;
      this.mails.selectedIndex = index;
      if (mail.canEmailSelect() || mail.needEMoney > 0 || this.passed.has(mail.id)) continue;
      this.taking = mail.id;
      if (this.take()) this.award.ask();
      else this.endTaking();
      return;
    }
    this.endTaking();
    const left = this.waiting();
    if (left.some(({ isOfficial }) => isOfficial)) Logics.messageLogic.showSystemTips(SocialStringTable.GET_EMAIL);
    else if (left.some(isTooDear)) Logics.messageLogic.showSystemTips(SocialStringTable.EMAIL_AWARD_ENOUGH);
    // He is at the end of the list now, and they may stand above.
    if (left.length) this.mails.scrollTo(this.mails.array.indexOf(left[0]));
  }

  private endTaking(): void {
    this.takesAll = false;
    this.taking = 0;
    this.award.came();
  }

  /** Those in the list that still hold something. */
  private waiting(): EmailInfo[] {
    return this.mails.array.filter((mail) => !mail.canEmailSelect());
  }

  // ---- deletion ----

  private askDeletion(): void {
    const { array } = this.mails;
    const [ticked, all] = [array.filter(({ isSelected }) => isSelected).length, array.filter((mail) => mail.canEmailSelect()).length];
    if (ticked || all) Common.dlgMgr.open(EmailTipDialog, { ticked, all });
    else Logics.messageLogic.showSystemTips(SocialStringTable.EMAIL_STATE_CANT_DELETE);
  }

  /** The player has confirmed: the ticked mails go, or all where none is ticked. What holds something stays. */
  private deleteChosen(): void {
    if (this.takesAll) return;
    const { array } = this.mails;
    const ticked = array.filter(({ isSelected }) => isSelected);
    const chosen = ticked.length ? ticked : array;
    if (ticked.some((mail) => !mail.canEmailSelect())) Logics.messageLogic.showSystemTips(SocialStringTable.EMAIL_NOTICE_CANT_DELETE_ATTACH);
    for (const mail of chosen) if (mail.canEmailSelect()) emailModule.proxy.deleteEmail(mail.id);
    this.__cbAll.selected = false;
    this.tickAll(false);
  }
}

/** The player lacks the KNB that its attachments cost. */
function isTooDear({ needEMoney }: EmailInfo): boolean {
  return needEMoney > Game.player.moneySaved;
}
