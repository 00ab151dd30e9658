import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { itemTypes } from '#game/items/itemTables';
import { summed } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { showView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { choose, once } from '#game/net/once';
import { EmailEName } from './EmailEName';
import { type EmailInfo, inList } from './EmailInfo';
import { EmailProxy } from './EmailProxy';

/** Equipment of this quality counts as rare. */
const RARE = 4;

/** The player's mails, as the server last told them. */
export class EmailModule extends ModuleBase {
  readonly proxy = new EmailProxy(this);
  /** The list keeps its order and its choice while the player works on a mail. */
  isRead = false;
  /** The player has his mails before him. */
  isOpen = false;
  /** Mails that are unread or hold something to take. */
  emailsUnReadedOrGet: EmailInfo[] = [];
  private emails: EmailInfo[] = [];
  /** Mails that the player has been reminded of. */
  private readonly reminded = new Set<number>();

  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber.EMAIL_BASE, 'email.SocialDialog');
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.openemail, () => DialogUtils.openDialogBySystmeId(GameFunNumber.EMAIL_BASE, 0));
    this.listen(ModuleEvent.emailwaringquest, this.tellCount);
    this.listen(ModuleEvent.reademail, () => { this.isRead = false; });
  }

  override loginOk(): void {
    this.emails = [];
    this.isRead = false;
    this.soon(this.changed);
    this.proxy.queryEmail();
  }

  // ---- questions ----

  /** All mails in the store's own array; 0 those for the list, 1 the unread ones. */
  getEmailInfoPart(kind?: number): EmailInfo[] {
    if (kind === undefined) return this.emails;
    return this.emails.filter(({ readed }) => kind === 0 || !readed);
  }

  readonly sortEmail = inList;

  // ---- requests ----

  readEmail(id: number): void {
    this.isRead = true;
    this.proxy.readEmail(id);
  }

  awardEmailPrize(id: number): void {
    this.isRead = true;
    const ask = (): void => this.proxy.awardEmailPrize(id);
    const mail = this.emails.find((one) => one.id === id);
    const types = mail?.attachments().map(({ item }) => item) ?? [];
    // Prizes are official, and what he has offered for sale comes back alone. Several other things together are loot that found no room.
    if (types.length > 1 && !mail?.isOfficial) once(ask);
    else choose(ask, types);
  }

  // ---- what the server tells ----

  onEmailAccepted(mail: EmailInfo): void {
    const known = this.emails.find(({ id }) => id === mail.id);
    // The player may have it before him, or ticked.
    if (known) assign(known, mail, { isSelected: known.isSelected });
    // A new one is seen at the top of a list that keeps its order.
    else this.emails = [mail, ...this.emails];
    this.soon(this.changed);
  }

  onEmailReaded(id: number): void {
    this.change(id, { readed: 1 });
  }

  onEmailAwarded(id: number): void {
    this.change(id, { isHaveAttach: 0 });
  }

  onEmailDeleted(id: number): void {
    this.emails = this.emails.filter((mail) => mail.id !== id);
    this.soon(this.changed);
  }

  // ---- reminder ----

  /** Takes the corner reminder away. */
  removeremind(): void {
    Common.evtMgr.dispatch(EmailEName.closeRemind);
  }

  /** Rare equipment that waits is told of once, and the reminder goes when none waits any more. */
  private remind(): void {
    const waiting = this.emails.filter((mail) => mail.isHaveAttach && mail.attachments().some(({ item }) => isRare(item)));
    const isNew = waiting.some(({ id }) => !this.reminded.has(id));
    for (const { id } of waiting) this.reminded.add(id);
    // While the player looks through his mails he sees it there.
    if (isNew && !this.isOpen) showView('email', 'EmailGetAllDialog');
    else if (!waiting.length) this.removeremind();
  }

  private change(id: number, values: Partial<EmailInfo>): void {
    const mail = this.emails.find((one) => one.id === id);
    if (!mail) return;
    assign(mail, values);
    this.soon(this.changed);
  }

  private readonly changed = (): void => {
    this.emailsUnReadedOrGet = this.emails.filter(({ readed, isHaveAttach }) => !readed || isHaveAttach > 0);
    const waiting = this.emails.filter(({ isHaveAttach, needEMoney }) => isHaveAttach > 0 && !needEMoney).flatMap((mail) => mail.attachments());
    Logics.commonLogic.inLetters = Object.fromEntries(summed(waiting).map(({ item, num }) => [item, num]));
    this.tellCount();
    this.remind();
    Common.evtMgr.dispatch(EmailEName.refreshUI);
  };

  private tellCount(): void {
    Common.evtMgr.dispatch(ModuleEvent.emailwaring, this.emailsUnReadedOrGet.length);
  }
}

function isRare(typeId: number): boolean {
  const row = itemTypes.row(typeId);
  return Boolean(row?.equipposition) && (row?.color ?? 0) >= RARE;
}

export const emailModule = new EmailModule();
