import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { ModuleEvent } from '#game/ModuleEvent';
import { HubPages } from '#game/ui/HubPages';
import { HubTabRender } from '#game/ui/HubTabRender';
import { openBeside, toggleBeside } from '#game/ui/toggleBeside';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ShanhaiDialogUI } from '#layouts/shanhai/ShanhaiDialogUI';
import { mountainSeaHub } from '../index';
import { ShanhaiStringTable } from '../ShanhaiStringTable';

export { ShanhaiAttrDialog } from './ShanhaiAttrDialog';

/** All that counts in the mountain-sea, a page for each; beside it stands what that adds up to. */
export class ShanhaiDialog extends ShanhaiDialogUI {
  override _need3D = true;
  // What its pages show may be of another month then.
  override _isNeedMidNightClose = true;
  private readonly pages = new HubPages(this, mountainSeaHub, this.__tabList.of(HubTabRender, 'selectable'), {
    // The season's page tells the power itself.
    turned: ({ fun }) => { this.__power.visible = fun !== GameFunNumber.SHANHAIPROCESS; },
  });

  protected override onEnable(): void {
    super.onEnable();
    this.pages.open(this.data);
    this.onClick(this.__btnAttr, () => toggleBeside(this, 'shanhai', 'ShanhaiAttrDialog'));
    this.hear(Game.player.ShanhaiBaseAttirbute, 'AttribDirty', () => this.callLater(this.weigh));
    this.listen(ModuleEvent.player_property_change, () => this.callLater(this.weigh));
    this.keepDrawn(this.weigh);
    // Until something is raised there, it would show zeros alone.
    if (Game.player.ShanhaiBaseAttirbute.fightPower > 0) openBeside(this, 'shanhai', 'ShanhaiAttrDialog');
  }

  reOpen(): void {
    this.pages.open(this.data);
  }

  private weigh(): void {
    this.__power.text = StringUtils.format(ShanhaiStringTable.power, digits(Game.player.getShanHai()));
  }
}
