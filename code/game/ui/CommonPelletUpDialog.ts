/*
 * Tells which function's line was raised and from which level to which, filled on opening and
 * again when reopened with other data.
 */
import { functionTable } from '#game/mainscreen/functionTable';
import { CommonPelletUpDialogUI } from '#layouts/common/CommonPelletUpDialogUI';

interface PelletUp {
  /** Function of the line that was raised, and its part. */
  funID: number;
  type: number;
  star: number;
  oldStar: number;
}

/** A pill has raised a line. */
export class CommonPelletUpDialog extends CommonPelletUpDialogUI<PelletUp> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnOk, () => this.close());
    this.fill();
  }

  reOpen(): void {
    this.fill();
  }

  private fill(): void {
    // Without data it shows levels of 0 and no name.
    const { funID, star, oldStar } = this.data ?? { funID: 0, star: 0, oldStar: 0 };
    this.__name.text = functionTable.row(funID)?.name ?? '';
    this.__old.text = `Cấp ${oldStar}`;
    this.__new.text = `Cấp ${star}`;
    // From 3 to 5 it tells of 2 levels.
    this.__desc.text = `Đan dược giúp tăng ${star - oldStar} cấp!`;
  }
}
