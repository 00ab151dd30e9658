/** Addresses of the start-up scripts. The page's `gameversion` and the native shell may name others than the boot loader. */
export interface ScriptPaths {
  /** Shared services. */
  coreJs: string;
  /** Launcher. */
  landerJs: string;
  /** Main script; the launcher loads it. */
  Bundle: string;
  /** Background worker; the shared services start it. */
  Workertimer: string;
}

/** What the page around the game, the boot loader and the launcher leave on the global object for the scripts after them. */
export interface HostPage {
  /** A developer's page; one on a private network. */
  debug?: boolean;
  debugWeb?: boolean;
  isAndroidNative?: boolean;
  isIOSNative?: boolean;
  /** The launch parameters. */
  flashvars?: Record<string, unknown>;
  gameversion?: Partial<ScriptPaths>;
  /** Stands before the addresses of all scripts. */
  baseurl?: string;
  screenOrientation?: string;
  /** Address of the main script. */
  bundle?: string;
  /** How much of the way into the game the page's own bar has shown, from 0 to 1. */
  cameSoFar?: number;
  /** Done when the main script has nearly come, or cannot be had: it waits for the launcher to run it. */
  mainScript?: Promise<unknown>;
  loadLib?(url: string, callback?: () => void): void;
  /** Covers the page with a sentence and a button that opens the page again. What is slow may still come (`mayPass`), else nothing takes the cover away. */
  startFault?(sentence: string, mayPass?: boolean): void;
  hiddenLoadGif?(): void;
  forceReload?(): void;
  feedbackApp?(): void;
  /** The page's own recharge. */
  flashpay?(): void;
  /** Shows a code at this place of the page, by which a phone logs in, and takes it off again. */
  qrcodelogin?(x: number, y: number): void;
  closeqrodelogin?(): void;
  lander?: {
    showScene?(scene: null): void;
    CreatRoleLogic?: { Inst(): { isInCreating: boolean; isWaiting: boolean; createRoleToServer(): void } };
  };
}

export const page = globalThis as HostPage;

/** What a player reads whose browser has no WebGL. */
export const NO_WORLD = 'Trình duyệt không vẽ được thế giới 3D. Hãy bật tăng tốc phần cứng (WebGL) hoặc dùng trình duyệt khác.';
