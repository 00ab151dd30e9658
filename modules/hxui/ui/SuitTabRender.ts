import { heldText } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { SuitTabRenderUI } from '#layouts/hxui/SuitTabRenderUI';
import { hxModule } from '../HXModule';
import { HXTabString } from '../HXStringTable';
import { suits } from '#game/looks/divineLooks';

/** A suit, by its skill. */
interface Suit {
  id: number;
}

export class SuitTabRender extends SuitTabRenderUI<Suit> {
  override draw(): void {
    super.draw();
    const { id } = this.dataSource;
    const count = hxModule.countInSuit(id, 'maxstar');
    this.__suitname.innerHTML = suits.row(id)?.desc ?? '';
    const progress = StringUtils.format(HXTabString.suitProgress, count);
    this.__bartext.innerHTML = count === 4 ? heldText(true, progress) : progress;
    this.__btnwarn.visible = hxModule.dots.has('suits', id);
  }
}
