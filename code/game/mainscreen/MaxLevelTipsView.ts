/*
 * Shows a bubble with the experience gathered at the last level, writes it anew when the server
 * changes the player's attributes, and goes when closed or when its time is up.
 */
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { ModuleEvent } from '#game/ModuleEvent';
import { StringUtils } from '#game/utils/StringUtils';
import { MaxLevelTipsViewUI } from '#layouts/mainscreen/MaxLevelTipsViewUI';
import { bob } from './bob';
import { expProgress, expText } from './expProgress';

const STAYS_S = 20;

/** The player has reached the last level: tells what he gains from now on. */
export class MaxLevelTipsView extends MaxLevelTipsViewUI {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__close, () => this.removeSelf());
    this.listen(ModuleEvent.player_attribute_change_from_server, () => this.showExp(expProgress(Game.player.level, Game.player.exp).exp));
    this.__label1.text = StringTable.atTopLevel;
    this.showExp(StringUtils.format(StringTable.exp, expText(Game.player.exp)));
    // With 20 or 1 left nothing happens; 0 is falsy and takes the tip away.
    this.countSeen(STAYS_S, (left) => { if (!left) this.removeSelf(); });
    this.whileShown(bob(this));
  }

  private showExp(exp: string): void {
    this.__label2.text = StringUtils.format(StringTable.gathering, exp);
  }
}
