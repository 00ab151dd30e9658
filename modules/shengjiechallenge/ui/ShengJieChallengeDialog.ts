/*
 * Opens the challenge window, on the tab of a line if one was asked for.
 */
import { Logics } from '#game/Logics';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { shengJieModule } from '../ShengJieChallengeModule';
import { ShengJieChallengeStringTable as T } from '../ShengJieChallengeStringTable';

/** Links can name the line to begin with, by its number. */
export class ShengJieChallengeDialog extends HubDialogBase {
  override readonly hub = shengJieModule.hub;

  protected override get asked(): unknown {
    // Missing or unreadable data gives 0 or NaN, and then no page is asked for.
    const line = Number(this.data);
    if (!line) return undefined;
    // A closed line is only told of here.
    if (!shengJieModule.isLineOpen(line)) Logics.messageLogic.showSystemTips(T.lineClosed);
    return { page: this.hub.pages.find(({ data }) => data === line) };
  }
}
