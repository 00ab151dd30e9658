import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { StringTable } from '#game/data/StringTable';
import { StringUtils } from '#game/utils/StringUtils';
import { NewFigureDialogUI } from '#layouts/common/NewFigureDialogUI';
import { type Figure, Showcase } from '../Showcase';

const [LEFT, RIGHT, FIGURE_Y] = [180, 540, 262];
const BEFORE_SIZE = 0.8;

interface Named {
  /** Rich text. */
  name: string;
  figure: Figure;
}

/** What has come to the player, or what it has become. */
export interface NewFigure extends Named {
  title: string;
  before?: Named;
  /** What it brings. */
  text?: string;
  /** It closes by itself. */
  seconds: number;
  /** So does a press anywhere, not on its button alone. */
  isBrief?: boolean;
}

/** Something new shows itself for a while: `openShared('NewFigureDialog', { title, name, figure, seconds: 10 } satisfies NewFigure)`. */
export class NewFigureDialog extends NewFigureDialogUI<NewFigure> {
  override _need3D = true;
  override _closeOther = false;
  override _isInTurn = true;

  protected override onEnable(): void {
    super.onEnable();
    const { before, figure, isBrief, name, seconds, text = '', title } = this.data;
    const x = before ? RIGHT : this.width / 2;
    this.__frame.title = title;
    for (const part of [this.__drum1, this.__name1]) part.visible = before !== undefined;
    for (const part of [this.__drum2, this.__name2]) part.x = x - part.width / 2;
    this.__name1.innerHTML = before?.name ?? '';
    this.__name2.innerHTML = name;
    this.__text.innerHTML = text;
    if (before) this.stand(before.figure, LEFT, BEFORE_SIZE);
    this.stand(figure, x, 1);
    if (isBrief) this.hear(stage, Events.click, () => { if (this._onOpened) this.close(); });
    else this.onClick(this.__btn, () => this.close());
    this.countSeen(seconds, (left) => {
      this.__labTime.text = StringUtils.format(StringTable.AUTO_CLOSE_IN_SECONDS, left);
      if (!left) this.close();
    });
  }

  private stand(figure: Figure, x: number, size: number): void {
    const showcase = new Showcase(this._scene3D, x, FIGURE_Y, size);
    showcase.show(figure);
    this.whileShown(() => showcase.clear());
  }
}
