import { Common } from '#game/Common';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { StringUtils } from '#game/utils/StringUtils';
import { TouXianFallStarViewUI } from '#layouts/touxianui/TouXianFallStarViewUI';
import { module } from '../TouXianModule';
import { TouXianStringTable as T } from '../TouXianStringTable';

export { TouXianTaskView } from './TouXianTaskView';
export { TouXianEquipUpLevelView, TouXianView } from './TouXianView';

/** The window of the title. It opens on the tasks while one of them waits. */
export class TouXianDialog extends HubDialogBase {
  override _need3D = true;
  override _closeOther = false;
  override readonly hub = module.hub;

  protected override get asked(): unknown {
    const { data } = this;
    const { pages } = module.hub;
    // Links name a tab by its place.
    const named = typeof data === 'object' ? undefined : pages[Number(data)];
    return named ? { page: named } : (data ?? (module.dots.has('tasks') ? { page: pages[1] } : undefined));
  }
}

/** Counts down until a fallen title comes back. */
export class TouXianFallStarView extends TouXianFallStarViewUI {
  data!: { endsAtMs: number };

  protected override onEnable(): void {
    super.onEnable();
    this.__title.innerHTML = T.fall;
    this.onClick(this.__close, () => this.removeSelf());
    this.every(1000, this.count);
  }

  private count(): void {
    const left = Math.ceil((this.data.endsAtMs - Common.timMgr.serverTime) / 1000);
    if (left > 0) this.__labTime.text = StringUtils.format(T.fallLeft, left);
    else this.removeSelf();
  }
}
