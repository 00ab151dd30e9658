/*
 * Fills its labels whenever it is enabled and leaves the screen at a press, by way of the main
 * screen's logic, which keeps the one instance and shows it again later.
 */
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { StringUtils } from '#game/utils/StringUtils';
import { JingYanBubbleViewUI } from '#layouts/expbottle/JingYanBubbleViewUI';
import { bob } from './bob';
import { expText } from './expProgress';

/** Reminds a player at the last level of the next realm. */
export class JingYanBubbleView extends JingYanBubbleViewUI {
  protected override onEnable(): void {
    super.onEnable();
    // A press takes the bubble away but leaves the logic's interval running, so it can return.
    for (const part of [this.__imgBg, this.__label, this.__btn]) this.onClick(part, () => Logics.mainScreenLogic._removeJingYanBubbleView());
    this.listen(ModuleEvent.jingYanTipChange, (text) => void (this.__label3.text = text));
    this.__label.text = StringTable.atTopLevel;
    this.__label1.text = StringTable.expGoesOn;
    this.__label2.text = StringTable.breakThroughNext;
    // Reads the experience once per showing; until the next one, jingYanTipChange replaces this
    // text.
    this.__label3.text = StringUtils.format(StringTable.exp, expText(Game.player.exp));
    this.whileShown(bob(this));
  }
}
