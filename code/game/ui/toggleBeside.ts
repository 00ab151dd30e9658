import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import type { DialogClass } from '#game/managers/DialogManager';
import type { FeatureName, ScreenOf } from '#game/module/ScreenName';
import { DialogBase } from './DialogBase';

/** Opens another window at the side of the one in which a page stands, or closes it; with `stays` it shows other data instead. Small screens have no room for two. */
export function toggleBeside<Feature extends FeatureName>(page: Sprite, feature: Feature, name: ScreenOf<Feature>, data?: unknown, stays = false): void {
  withOther(page, feature, name, (dialog, Other) => {
    const other = Common.dlgMgr.getDialog(Other, true);
    joinIfFits(dialog, other);
    if (stays) Common.dlgMgr.open(Other, data);
    else Common.dlgMgr.toggleOpenDialog(Other, data);
  });
}

/** Opens it there too where both have room, and leaves it open; what one can do without, only where both do in full `size`, 1. */
export function openBeside<Feature extends FeatureName>(page: Sprite, feature: Feature, name: ScreenOf<Feature>, data?: unknown, size?: 1): void {
  withOther(page, feature, name, (dialog, Other) => {
    const other = Common.dlgMgr.getDialog(Other, true);
    if (!fits(dialog, other, size)) return;
    join(dialog, other);
    if (!other.isPopup) Common.dlgMgr.open(Other, data);
  });
}

/** Side by side where both have room; else the other one stands before it. */
export function joinIfFits(dialog: DialogBase, other: DialogBase): void {
  if (fits(dialog, other)) join(dialog, other);
  else if (dialog.sister === other) dialog.sister = other.sister = null;
}

/** The store of a line of gear goes with the page that it stands beside. */
export function closeStore(): void {
  Common.dlgMgr.getDialogByName('common', 'GearStoreDialog')?.close();
}

function withOther<Feature extends FeatureName>(
  page: Sprite,
  feature: Feature,
  name: ScreenOf<Feature>,
  run: (dialog: DialogBase, Other: DialogClass<DialogBase>) => void,
): void {
  let host: Sprite | null = page;
  while (host && !(host instanceof DialogBase)) host = host.parent;
  const dialog = host as DialogBase | null;
  Common.moduleMgr.getScreen(feature, name, (screen) => {
    // The player may have left the page while it came.
    if (screen && dialog?.isPopup && page.onStage) run(dialog, screen as DialogClass<DialogBase>);
  });
}

const fits = (dialog: DialogBase, other: DialogBase, size?: number): boolean =>
  !stage.onMobile && Common.layerMgr.haveRoom(dialog, other, Game.scaleWidth, size);

function join(dialog: DialogBase, other: DialogBase): void {
  dialog.sister = other;
  other.sister = dialog;
}
