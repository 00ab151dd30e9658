import { page } from '#core/page';
import { WebParam } from '#core/WebParam';
import { device } from '#engine/device';
import { stage } from '#engine/Stage';
import { nameLists } from './create/nameLists';

/** What the launcher shares with the page, its screens and tests. */
export const lander = {
  webParam: WebParam.Inst(),
  /** The page's development flag. */
  get debug(): boolean {
    return page.debug === true;
  },
  name: nameLists,
  GameConfig: {
    // Phones see the same part of the game, whatever their screen.
    width: device.onMobile ? 1440 : 1920,
    height: device.onMobile ? 720 : 1080,
    scaleMode: device.onMobile ? 'fixedheight' : 'full',
    screenMode: 'none',
    alignV: 'top',
    alignH: 'left',
    exportSceneToJson: false,
    startScene: 'Loading.scene',
  },
};

export { page };

/** How large the launcher's screens stand on the page: the design size fits into it. */
export function interfaceScale(): number {
  return Math.min(stage.width / 1920, stage.height / 1080);
}
