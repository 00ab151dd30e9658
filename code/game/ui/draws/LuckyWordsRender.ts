import { assign } from '#engine/assign';
import { CommonLuckyRender } from '#game/ui/CommonLuckyRender';

/** Who was lucky, told in the words of the draw. */
export class LuckyWordsRender extends CommonLuckyRender {
  constructor(width = 240, height = 40) {
    super();
    this.size(width, height);
    assign(this.__lblDesc, { width, height, wordWrap: true });
  }

  protected override words(): string {
    const words: unknown = this.dataSource?.param2;
    return typeof words === 'string' ? words : super.words();
  }
}
