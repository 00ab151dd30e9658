/*
 * Shows the arena's main window: the base class is told which arena and place it stands for, and
 * each opening writes the description and asks the server for the current state.
 */
import { ArenaDialogBase } from '#game/arena/ui/ArenaDialogBase';
import { crossserver3v3Module } from '../Crossserver3v3Module';
import { Crossserver3v3StringTable as T } from '../Crossserver3v3StringTable';

export class Crossserver3v3Dialog extends ArenaDialogBase {
  protected override readonly arena = crossserver3v3Module;
  protected override readonly place = 'swordPeak';

  protected override onEnable(): void {
    super.onEnable();
    this.__labdesc.text = T.desc;
    // A battle that he has left may have ended since.
    crossserver3v3Module.askAll();
  }
}
