import { Events } from '#engine/Events';
import { AccountInputViewUI } from '#layouts/mobile/AccountInputViewUI';
import { Mobile } from './Mobile';
import { MobileStringTable } from './MobileStringTable';

const LONGEST_ACCOUNT = 12;

/** Takes the account's name; raises completion with a good one. */
export class AccountInputView extends AccountInputViewUI {
  protected override onAwake(): void {
    super.onAwake();
    this.account.prompt = MobileStringTable.input;
    this.account.isCode = true;
    this.enter.on(Events.click, this, this._creat);
    this.account.on(Events.enter, this, this._creat);
  }

  private _creat(): void {
    // A phone's keyboard would cover what is wrong with the name.
    this.account.focus = false;
    const fault = accountFault(this.account.text);
    if (fault) return Mobile.Inst().showSystemTips(MobileStringTable.inputError[fault]);
    Mobile.Inst().usename = this.account.text;
    this.event(Events.complete);
  }
}

/** Which of the refusals an account's name meets: empty, wrong character, too long. */
export function accountFault(name: string): 1 | 2 | 3 | null {
  if (!name) return 1;
  if (!/^[A-Za-z0-9]+$/.test(name)) return 2;
  return name.length > LONGEST_ACCOUNT ? 3 : null;
}
