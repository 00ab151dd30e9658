/*
 * Shows the grade the player now has, with its picture and name, in a window that leaves by its
 * button or after ten seconds. It reads the module once on opening, so the new grade must be set
 * before.
 */
import { DuplicateStringTable } from '#game/dungeon/DuplicateStringTable';
import { leaveIn } from '#game/dungeon/leaveIn';
import { showInstead } from '#game/ui/showInstead';
import { Crossserver3v3UpDialogUI } from '#layouts/crossserver3v3ui/Crossserver3v3UpDialogUI';
import { crossserver3v3Module as module } from '../Crossserver3v3Module';

const SECONDS = 10;

/** The player has come into another grade. */
export class Crossserver3v3UpDialog extends Crossserver3v3UpDialogUI {
  override _closeOther = false;
  override _dragEnable = false;

  protected override onEnable(): void {
    super.onEnable();
    const { grade, gradePicture } = module;
    this.__mood.mood = module.hasRisen ? 'rise' : '';
    this.__imgGrade.skin = gradePicture;
    this.__labGrade.text = grade?.name ?? '';
    // Without a grade the picture of number 1 is asked for, while the label, filled just before,
    // stays empty.
    showInstead(this.__imgName, `crossserver3v3up/img_kfdfs_dwname${grade?.id ?? 1}.png`, this.__labGrade);
    leaveIn(this, SECONDS, { button: this.__btnOk, label: this.__labTime, text: DuplicateStringTable.CLOSE_MODEL });
  }
}
