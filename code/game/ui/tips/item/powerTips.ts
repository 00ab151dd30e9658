import { Logics } from '#game/Logics';
import { MiniKerunPowerTipsUI } from '#layouts/item/MiniKerunPowerTipsUI';
import { digits, lit } from './said';
import { miniBeastLevel } from './miniBeastLevel';

const GAP = 6;
const LEVELS_IN_STAGE = 5;
/** The stages of the suppression. */
const miniKerunSpeYazhiDesc = ['Chưa trấn áp', 'Trấn áp sơ cấp', 'Trấn áp trung cấp', 'Trấn áp cao cấp', 'Trấn áp tuyệt đỉnh'].map((name, stage) =>
  stage ? `${name} (từ cấp ${LEVELS_IN_STAGE * stage})` : name,
);

/** The tip of a power figure. It is made once and shown again. */
abstract class PowerTips extends MiniKerunPowerTipsUI {
  override autoDestroyAtClosed = false;

  protected abstract get texts(): readonly [name: string, type: string, condition: string];

  protected override onEnable(): void {
    super.onEnable();
    this.mouseEnabled = false;
  }

  protected override fill(): void {
    const { __bg, __name, __lbltype, __lblcondition } = this;
    [__name.innerHTML, __lbltype.innerHTML, __lblcondition.innerHTML] = this.texts;
    __lblcondition.y = __lbltype.y + __lbltype.contextHeight + GAP;
    this.height = __bg.height = __lblcondition.y + __lblcondition.contextHeight + __name.y;
    this.syncPosition();
    // Records are for the tips of items.
    if (this._content === 'dataSource') this.close();
  }
}

/** How far the mini rare beasts suppress those of others: the present stage and the one before it. */
export class MiniKerunPowerTips extends PowerTips {
  protected override get texts() {
    const level = miniBeastLevel() + (Logics.commonLogic.minikerunEquipPill[2] || 0);
    const stage = Math.min(Math.floor(level / LEVELS_IN_STAGE), miniKerunSpeYazhiDesc.length - 1);
    const shown = miniKerunSpeYazhiDesc.slice(Math.max(0, stage - 1), stage + 1);
    return [
      'Trấn Áp Dị Thú',
      `Cấp trấn áp đến từ trang bị đặc biệt và Đan Thần Phẩm. Hiện tại: ${level}`,
      shown.map((text, i) => lit(text, i === shown.length - 1)).join('<br/>'),
    ] as const;
  }
}

/** What the power of the rare beasts counts for. */
export class KerunPowerTips extends PowerTips {
  protected override get texts() {
    return [
      'Sức Mạnh Dị Thú',
      'Tổng sức mạnh của mọi Dị Thú đã kích hoạt. Kích hoạt, tăng cấp và học kỹ năng cho chúng để tăng thêm.',
      `Hiện tại: ${digits(Logics.commonLogic.kerunPower)}`,
    ] as const;
  }
}
