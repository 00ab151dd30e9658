/*
 * Reminds the player that somebody of the guild calls for help, and opens the shared
 * TeamHelpDialog when pressed. The words are made anew from teamLogic's calls when it appears and
 * at each helpChanged.
 */
import { Logics } from '#game/Logics';
import { placeReminder, Urgency } from '#game/mainscreen/placeReminder';
import { openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { StringUtils } from '#game/utils/StringUtils';
import { TeamHelpViewUI } from '#layouts/team/TeamHelpViewUI';
import { isEscort } from '../TeamLogic';
import { TeamStringTable } from '../TeamStringTable';

/** Somebody of the guild calls for help. */
export class TeamHelpView extends TeamHelpViewUI {
  constructor() {
    super();
    placeReminder(this, Urgency.help);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => openShared('TeamHelpDialog'));
    this.listen(ModuleEvent.helpChanged, this.updateText);
    this.updateText();
  }

  updateText(): void {
    // A boss call of the player's own team is left out, since he needs no reminder of it; escort
    // calls are all kept.
    const names = Logics.teamLogic.getHelpArray().filter((call) => isEscort(call) || !Logics.teamLogic.isOwn(call)).map(({ name }) => name);
    // One may call several times, and there is room for two.
    const callers = [...new Set(names)];
    // With A, B and C calling, the text gets A and the number 2; with two callers it is "A, B".
    const all = callers.length > 2 ? StringUtils.format(TeamStringTable.others, callers[0], callers.length - 1) : callers.join(', ');
    this.__txtWords.text = StringUtils.format(TeamStringTable.needsHelp, all);
  }
}
