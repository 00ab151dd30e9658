/*
 * Shows eight lines: attack, defence and life of the player's own sum, the same three of the
 * season, the season's progress, and a share of combat power. Enabling wires the buttons and asks
 * for the drawing; later changes of the sum or the role's properties call for it again. Each
 * drawing reads everything afresh, so no figures are kept here.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { digits, percent } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ShanhaiattrDialogUI } from '#layouts/shanhaiprocessui/ShanhaiattrDialogUI';
import { ShanhaiStringTable } from '../ShanhaiStringTable';

const { attrNames, desc } = ShanhaiStringTable;
/** So little of the role's own combat power counts there. */
const OWN_SHARE = 0.001;

/** What all lines of the mountain-sea add up to, and the season's progress. */
export class ShanhaiAttrDialog extends ShanhaiattrDialogUI {
  override _closeOther = false;
  override _sisterPosition = -1;
  override get needCloseSister(): boolean { return false; }

  protected override onEnable(): void {
    super.onEnable();
    for (const [button, fun] of [[this.__tujian, F.SHANHAITUJIAN], [this.__equip, F.SHANHAIEQUIP], [this.__tunshi, F.SHANHAITUNSHI]] as const) {
      // Looked up at the click, as the island may be closed while this dialog stands.
      this.onClick(button, () => { if (DialogUtils.getDialogOpened(F.SHANHAIISLAND)) DialogUtils.show(fun); });
    }
    this.hear(Game.player.ShanhaiBaseAttirbute, 'AttribDirty', () => this.callLater(this.fill));
    this.listen(ModuleEvent.player_property_change, () => this.callLater(this.fill));
    this.keepDrawn(this.fill);
    this.__miaoshu.text = desc;
  }

  /**
   * Values, text fields and `attrNames` are matched by index, so a new line needs the same place
   * in all three. A season without a sum counts as 0, and a fight power of 1,234,567 gives 1234 in
   * the last line.
   */
  private fill(): void {
    const { fightPower, ShanhaiBaseAttirbute: sum } = Game.player;
    const { shanhaiProAttr: season, shanhaiProPre } = Logics.commonLogic;
    const values = [
      sum.atk,
      sum.def,
      sum.life,
      season?.atk ?? 0,
      season?.def ?? 0,
      season?.life ?? 0,
      percent(shanhaiProPre),
      Math.floor(fightPower * OWN_SHARE),
    ];
    const texts = [this.__atk, this.__def, this.__life, this.__proatk, this.__prodef, this.__prolife, this.__proper, this.__fightpower];
    texts.forEach((text, i) => { text.innerHTML = StringUtils.format(attrNames[i], typeof values[i] === 'number' ? digits(values[i]) : values[i]); });
  }
}
