/*
 * Joins the entries of `TAB_NAMES` with pages and lets `HubPages` switch between them. An entry
 * whose part is not 0 gets `HuaXinView` with that part as its data, and part 0 gets `SuitView`.
 * What the dialog was opened with goes on to the pages, also when it is opened again.
 */
import { HubPages } from '#game/ui/HubPages';
import { HubTabRender } from '#game/ui/HubTabRender';
import { HXDialogUI } from '#layouts/hxui/HXDialogUI';
import { HXEName } from '../HXEName';
import { hxModule } from '../HXModule';
import { TAB_NAMES } from '../HXStringTable';
import { HuaXinView } from './HuaXinView';
import { SuitView } from './SuitView';

/**
 * The place of a tab is not its part: third stands part 4, fourth part 3.
 */
const tabs = TAB_NAMES.map(({ funId, name, part }) => ({
  fun: funId,
  name,
  page: part ? HuaXinView : SuitView,
  data: part,
  when: () => true,
  dot: () => hxModule.waitsOn(part),
}));

/** Looks of mount, weapon, clothes and wings, and their suits, each on a page. */
export class HXDialog extends HXDialogUI {
  override _need3D = true;
  private readonly pages = new HubPages(this, tabs, this.__tabList.of(HubTabRender, 'selectable'));

  protected override onEnable(): void {
    super.onEnable();
    this.listen(HXEName.updataWaring, () => this.pages.refresh());
    this.pages.open(this.data);
  }

  reOpen(): void {
    this.pages.open(this.data);
  }
}
