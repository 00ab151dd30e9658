/*
 * Draws one buff's icon and picks the tip that belongs to it, anew at each draw.
 */
import type { Picture } from '#engine/Picture';
import { buffs } from '#game/actors/actorTables';
import { Bufftips } from '#game/buff/Bufftips';
import type { StatusLine } from '#game/buff/statusLine';
import type * as telling from '#game/buff/tellingTips';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { LateTip } from '#game/managers/TipsManager';
import type { TipTarget } from '#game/ui/TipsBase';
import { BuffImgRenderUI } from '#layouts/profle/BuffImgRenderUI';

/**
 * The type-only import lets the compiler check the names, while the module itself is loaded only
 * when the tip's loader runs.
 */
const late = (name: keyof typeof telling): LateTip => new LateTip(async () => (await import('#game/buff/tellingTips'))[name]);

/** Buffs that tell more than their row. */
const tips: Readonly<Record<number, LateTip | undefined>> = {
  10028: late('SarnetTequanTips'),
  10029: late('YbRedPacketBuffTips'),
  10031: late('SpecialElixirBuffTips'),
};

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
    const line: StatusLine | undefined = row && { id, value: 0, nick: row.name ?? '' };
    // The buff logic's own tip comes first, then the table above, then the plain one with the
    // buff's name.
    const { tip, content } = Logics.buffLogic.tipOf(id) ?? { tip: tips[id] ?? Bufftips, content: line };
    // The plain tip needs a table row to tell about; special ones are registered even without it.
    // Otherwise a tip from an earlier draw is taken off.
    if (tip !== Bufftips || line) Common.tipsManager.register(this, tip, content);
    else Common.tipsManager.unregister(this);
  }

  override updateIconTxture({ url }: Picture): void {
    this.__icon.skin = url;
  }
}
