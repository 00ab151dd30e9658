import { PriceQuestionDialog } from '#game/ui/ask/PriceQuestionDialog';

/** A privilege at two prices. It stays until one of them is paid. */
export class PrivilegeRemindDialog extends PriceQuestionDialog {
  protected override readonly staysOpen = true;
  protected override readonly coins = [true, false] as const;
}
