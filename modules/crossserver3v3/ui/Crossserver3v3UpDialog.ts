import { gradePicture } from '#game/arena/ArenaModule';
import { DuplicateStringTable } from '#game/dungeon/DuplicateStringTable';
import { leaveIn } from '#game/dungeon/leaveIn';
import { Crossserver3v3UpDialogUI } from '#layouts/crossserver3v3ui/Crossserver3v3UpDialogUI';
import { crossserver3v3Module as module } from '../Crossserver3v3Module';

const SECONDS = 10;

/** The player has come into another grade. */
export class Crossserver3v3UpDialog extends Crossserver3v3UpDialogUI {
  override _closeOther = false;
  override _dragEnable = false;

  protected override onEnable(): void {
    super.onEnable();
    const { grade } = module;
    this.__mood.mood = module.hasRisen ? 'rise' : '';
    this.__imgGrade.skin = gradePicture(grade);
    this.__labGrade.text = grade?.name ?? '';
    leaveIn(this, SECONDS, { button: this.__btnOk, label: this.__labTime, text: DuplicateStringTable.CLOSE_MODEL });
  }
}
