import type { Sprite } from '#engine/Sprite';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';

/** Of a guild's window, for `keepDrawn`: who has no guild sees the layout piece `Guildless` in place of empty shelves. */
export function showGuildless({ __guildless }: { __guildless: Sprite }): void {
  __guildless.visible = !Logics.commonLogic.myxianmengInfo;
}

export const findGuild = (): void => void DialogUtils.show(GameFunNumber.XIANMENG);
