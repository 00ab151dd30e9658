/*
 * Puts the number of the new GM level, centred, into the dialog that `announcement` builds on the
 * layout.
 */
import { announcement, type Announced } from '#game/ui/notice/announcement';
import { GMsuccessDialogUI } from '#layouts/privilege/GMsuccessDialogUI';

/** Celebrates a new GM level, its `type`. */
export class GMsuccessDialog extends announcement(GMsuccessDialogUI<Announced | undefined>) {
  override draw(level: number): void {
    this.__fontFight.align = 'center';
    this.__fontFight.value = level;
  }
}
