import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

/** The window of a function's events, for a feature that has several: `export const OpenGiftPackDialog = hubWindow('OPENGIFTPACK')`. */
export const hubWindow = (name: Parameters<typeof actHub>[0]) => class extends ActHubDialogUI {
  override readonly hub = actHub(name);
};
