/*
 * Lists the player's attributes by rank in a dialog that stands beside the character panel without
 * closing it. The list's rows are set once on opening and merely refreshed when a property
 * changes, while showRole writes the name, guild, level and kill points above them.
 */
import { attributeTexts } from '#game/data/attributeNames';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ProfileStringTable as T } from '#game/player/ProfileStringTable';
import { ModuleEvent } from '#game/ModuleEvent';
import { ProfileAttrDialogUI } from '#layouts/profle/ProfileAttrDialogUI';
import { ProfileTextRender } from './ProfileTextRender';

const GREEN = '#6bff1b';

/** Its list has room for the longest names. */
class WideTextRender extends ProfileTextRender {
  constructor() {
    super();
    // Set in the constructor, so that cells have the wider size from the start.
    this.width = 350;
    this.__txt.width = 334;
  }
}

/** All attributes of the player, beside the panel. */
export class ProfileAttrDialog extends ProfileAttrDialogUI {
  override _closeOther = false;
  override _isneedEffect = false;
  override _sisterPosition = 1;
  private readonly lines = this.__list.of(WideTextRender);

  /** The panel stays. */
  override get needCloseSister(): boolean { return false; }

  protected override onEnable(): void {
    super.onEnable();
    // Sorting works in place, so it is done on a copy to leave the table's own order alone.
    this.lines.array = [...attributeTexts.rows()].sort((a, b) => a.rank - b.rank).map((row) => ({ row, color: GREEN }));
    this.listen(ModuleEvent.player_property_change, () => this.lines.refresh());
    this.keepDrawn(this.showRole);
  }

  private showRole(): void {
    const { player } = Game;
    const texts = [
      [this.__name, T.name, player.playerName],
      [this.__bang, T.guild, Logics.commonLogic.xianmengName || '—'],
      [this.__lev, T.level, player.level],
      [this.__pk, T.pkPoints, player.pkValue],
    ] as const;
    // The value is put in as markup to give it a colour apart from its label.
    for (const [label, text, value] of texts) label.innerHTML = `${text}<font color='${GREEN}'>${value}</font>`;
  }
}
