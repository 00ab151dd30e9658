import { WebParam } from '#core/WebParam';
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
    width: 1920,
    height: 1080,
    scaleMode: 'full',
    screenMode: 'none',
    alignV: 'top',
    alignH: 'left',
    exportSceneToJson: false,
    startScene: 'Loading.scene',
  },
};

/** What the boot loader and the host page leave on the page's global object. */
export interface LanderPage {
  debug?: boolean;
  flashvars?: Record<string, unknown>;
  /** Address of the main script. */
  bundle?: string;
  loadLib?(url: string, callback?: () => void): void;
  /** Covers the page with a sentence and a button that opens the page again. */
  startFault?(sentence: string): void;
  hiddenLoadGif?(): void;
  forceReload?(): void;
}

export const page = globalThis as LanderPage;
