/*
 * Shows one source as a button that follows it when pressed, with a tag picked by its title.
 */
import { StringTable } from '#game/data/StringTable';
import { followSource, type Source } from '#game/module/sources';
import { MobileHintRenderUI } from '#layouts/mobilemain/MobileHintRenderUI';

/** A way to get something. */
export class MobileHintRender extends MobileHintRenderUI {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => followSource(this.dataSource.data as Source));
  }

  override draw(): void {
    super.draw();
    const { txt = '', title } = (this.dataSource.data ?? {}) as Partial<Source>;
    this.__btn.label = txt;
    // A title that TAGSKIN does not know gives the same skin as no title.
    this.__imgtag.skin = title ? (StringTable.TAGSKIN[Number(title)] ?? '') : '';
  }
}
