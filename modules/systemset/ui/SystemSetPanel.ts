/*
 * Lists the settings of the page it is given and redraws list and button whenever a setting
 * changes.
 */
import { ModuleEvent } from '#game/ModuleEvent';
import { SystemSetPanelUI } from '#layouts/systemset/SystemSetPanelUI';
import { picturePage, type SettingsPage } from '../switches';
import { SystemSetRender } from './SystemSetRender';

/** A page of boxes, and a button for all of them. */
export class SystemSetPanel extends SystemSetPanelUI {
  data: SettingsPage = picturePage;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnall, () => this.data.setAll(!this.data.isAll()));
    this.listen(ModuleEvent.settingsChange, this.refreshUI);
    const { settings } = this.data;
    // The scene is shown only if the settings fit into one row of the list.
    this.__scene.visible = settings.length <= this.__list.repeatX;
    this.__list.of(SystemSetRender).array = [...settings];
    this.refreshUI();
  }

  refreshUI(): void {
    this.__list.refresh();
    // The first label stands while something is not set, the second once all is.
    this.__btnall.label = this.data.labels[Number(this.data.isAll())];
  }
}
