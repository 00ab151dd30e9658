import { CommonLuckyRender } from '#game/ui/CommonLuckyRender';

/** Who was lucky, told in the words of the draw. */
export class LuckyWordsRender extends CommonLuckyRender {
  /** Some draws say it in three lines. */
  constructor(width = 240, height = 66) { super(width, height); }

  protected override words(): string {
    const words: unknown = this.dataSource?.param2;
    return typeof words === 'string' ? words : super.words();
  }
}
