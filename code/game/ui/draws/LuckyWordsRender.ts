import { CommonLuckyRender } from '#game/ui/CommonLuckyRender';

/** Who was lucky, told in the words of the draw. */
export class LuckyWordsRender extends CommonLuckyRender {
  constructor(width = 240, height = 40) {
    super();
    this.size(width, height);
    Object.assign(this.__lblDesc, { width, height, wordWrap: true });
  }

  override draw(): void {
    super.draw();
    const words = this.dataSource?.param2;
    if (typeof words === 'string') this.__lblDesc.innerHTML = words;
  }
}
