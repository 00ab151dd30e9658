import type { Picture } from '#engine/Picture';
import { buffs } from '#game/actors/actorTables';
import { SarnetTequanTips } from '#game/buff/SarnetTequanTips';
import { SpecialElixirBuffTips } from '#game/buff/SpecialElixirBuffTips';
import { YbRedPacketBuffTips } from '#game/buff/YbRedPacketBuffTips';
import { Common } from '#game/Common';
import type { TipClass } from '#game/managers/TipsManager';
import { CommonTips } from '#game/ui/tips/CommonTips';
import type { TipTarget } from '#game/ui/TipsBase';
import { BuffImgRenderUI } from '#layouts/profle/BuffImgRenderUI';

/** Buffs that tell more than their row. */
const tips: Readonly<Record<number, TipClass | undefined>> = { 10028: SarnetTequanTips, 10029: YbRedPacketBuffTips, 10031: SpecialElixirBuffTips };

/** A buff that is always listed: grey while it does nothing. */
export class BuffImgRender extends BuffImgRenderUI {
  override _type = 'buff';

  override draw(): void {
    super.draw();
    const { id = 0, param0 } = this.dataSource;
    this.__icon.gray = !param0;
    this.__icon.alpha = param0 ? 1 : 0.7;
    this.setIconSkin(id);
    (this as TipTarget).inRow = true;
    const row = buffs.row(id);
    if (tips[id] || row) Common.tipsManager.register(this, tips[id] ?? CommonTips, row && `<span style='color:#f0d596'>${row.name}</span><br/>${row.desc}`);
    else Common.tipsManager.unregister(this);
  }

  override updateIconTxture({ url }: Picture): void {
    this.__icon.skin = url;
  }
}
