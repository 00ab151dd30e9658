import { attributeTexts } from '#game/data/attributeNames';
import type { RowOf } from '#game/data/table';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ProfileConst } from '#game/player/ProfileConst';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { ProfileTextRenderUI } from '#layouts/profle/ProfileTextRenderUI';

interface AttributeLine {
  row: RowOf<typeof attributeTexts>;
  /** Of the value. */
  color: string;
}

/** The lines of these attributes. One without a text is left out. */
export function attributeLines(types: readonly number[], color: string): AttributeLine[] {
  return types.flatMap((type) => attributeTexts.row(type) ?? []).map((row) => ({ row, color }));
}

/** An attribute of the player: its name and value, and what it is good for while the pointer rests on it. */
export class ProfileTextRender extends ProfileTextRenderUI<AttributeLine> {
  override draw(): void {
    super.draw();
    const { row, color } = this.dataSource;
    this.__txt.innerHTML = `${row.name}：<font color='${color}'>${ProfileConst.valueText(row.id, Game.player.getAttribute(row.id))}</font>`;
    Common.tipsManager.register(this, CommonTips, row.declaration);
  }
}
