/*
 * Gathers the rebirth pages and cells for export and adds the dialog that tells of a rebirth,
 * which closes by its button or by its countdown.
 */
import { STARS_OF_A_REBIRTH as STARS } from '#game/player/rebirths';
import { StringUtils } from '#game/utils/StringUtils';
import { ReincarnationTipsDialogUI } from '#layouts/reincarnationui/ReincarnationTipsDialogUI';
import { ReincarnationStringTable } from '../ReincarnationStringTable';
import { showRebirthSkill } from './rebirthSkill';

export { ReincarnationBuyRender } from './ReincarnationBuyRender';
export { ReincarnationStarView } from './ReincarnationStarView';
export { ReincarnationSynthesisView, ReincarnationView } from './ReincarnationView';

const STAYS_S = 10;

/** The player is reborn: opened with the number of his rebirths. */
export class ReincarnationTipsDialog extends ReincarnationTipsDialogUI<number> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.__fontFight.text = `${this.data} ${ReincarnationStringTable.rebirth}`;
    // The skill is looked up by stars, so the number of rebirths is turned back into them: 2 asks
    // for the row of 2 * STARS.
    this.__skillNeed.innerHTML = showRebirthSkill(this.__skill, STARS * this.data);
    this.onClick(this.__btnok, () => this.close());
    this.countSeen(STAYS_S, (left) => {
      this.__labeltime.text = StringUtils.format(ReincarnationStringTable.time, left);
      // The countdown ends at 0, which closes the dialog for a player who pressed nothing.
      if (!left) this.close();
    });
  }
}
