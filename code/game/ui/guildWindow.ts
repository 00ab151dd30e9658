import type { Button } from '#engine/Button';
import type { Sprite } from '#engine/Sprite';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import type { DialogBase } from './DialogBase';

type GuildLayout = DialogBase & { __guildless: Sprite; __btnGuild: Button };

/** A guild's window: who has no guild sees the layout piece `Guildless` in place of empty shelves, and is led to one. */
export function guildWindow<Window extends GuildLayout>(Layout: abstract new () => Window) {
  abstract class GuildWindow extends (Layout as abstract new () => GuildLayout) {
    protected override onEnable(): void {
      super.onEnable();
      this.keepDrawn(this.showGuildless);
      this.onClick(this.__btnGuild, () => DialogUtils.show(GameFunNumber.XIANMENG));
    }

    private showGuildless(): void { this.__guildless.visible = !Logics.commonLogic.myxianmengInfo; }
  }
  return GuildWindow as unknown as abstract new () => Window;
}
