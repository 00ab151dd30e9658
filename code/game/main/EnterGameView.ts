import { LoadManager } from '#core/LoadManager';
import type { LoadTask } from '#core/LoadTask';
import { page } from '#core/page';
import type { Session } from '#core/Session';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { Graphics } from '#engine/Graphics';
import { Loader } from '#engine/Loader';
import { PictureNode } from '#engine/PictureNode';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { whenIdle } from '#engine/whenIdle';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { EnterGameViewUI } from '#layouts/loading/EnterGameViewUI';

const LOADING_FILES = 'Đang tải tài nguyên game';
const LOADING_DATA = 'Đang tải dữ liệu…';
/** Who still waits then gets a picture to look at. */
const PICTURE_MS = 2500;
/** Length of the bar that its head takes. */
const HEAD = 20;
/** Covers the game until the picture has come, as the page did before. */
const GROUND = 'var(--night, #0b0e14)';
/** Where on the bar each part of the way ends: it only ever grows. */
const FILES = 0.6;
const DATA = 0.8;
const MAP = 0.95;
/** The story begins with a talk: its button would come behind all pictures of the main screen. */
const FIRST_TALK = ['commonuncompress/btn_ggaj_yellow_m.png', 'common/img_ggdk_thin.png'];
/** The first window would stand without its frame for a moment. */
const FIRST_WINDOW = ['common/img_ggdk_window.png', 'common/img_ggdk_title.png', 'common/img_ggdk_panel.png', 'common/img_ggdk_row.png'];
/** Pictures of the world before the main screen comes. */
const WORLD_ALONE = 3;
/** Its texts would change before the player's eyes if their letters came after them. */
const WEIGHTS = [400, 600, 700];
const MOST_LETTERS_MS = 3000;
const MOST_FRAMES_MS = 4000;
/** Whoever cannot see himself after so long is let in all the same. */
const MOST_WAIT_MS = 25_000;

/** The entry screen: first the game's files, then the first map. */
export class EnterGameView extends EnterGameViewUI {
  private firstIsOver = false;
  /** Where the page's own bar has ended. */
  private readonly start = page.cameSoFar ?? 0;
  private reached = this.start;
  private stopPicture: (() => void) | null = null;

  constructor() {
    super();
    this.autoDestroyAtClosed = true;
    // Nothing below can be clicked.
    this.mouseThrough = false;
  }

  showFirst(session: Session): void {
    session.on(Events.progress, this, this.onFirstProgress);
    session.on(Events.complete, this, this.onFirstComplete);
    stage.addChild(this);
  }

  showSecend(session: Session): void {
    this.tips.text = LOADING_FILES;
    session.on(Events.progress, this, this.onMapProgress);
    session.on(Events.complete, this, this.onMapComplete);
    session.on(Events.error, this, skip);
  }

  /** A share of the way from one place on the bar to another. */
  private advance(from: number, to: number, part: number): void {
    this.reached = Math.max(this.reached, from + (to - from) * part);
    this.setProgressBar(this.reached);
  }

  /** From 0 to 1. */
  setProgressBar(part: number): void {
    const { __imgBar: bar } = this;
    const length = Math.max(0, Math.min(1, part)) * (bar.width - HEAD);
    bar.clipRect = { x: 0, y: 0, width: length, height: bar.height };
    this.__imgFlower.x = bar.x + length - 60;
    this.__imgLight.x = bar.x + length - 10;
  }

  protected override onEnable(): void {
    super.onEnable();
    // Pictures of the main screen would delay what the player waits for.
    mainScreen.hide();
    this.__imgBar.skin = LoadManager.addVersion('loading/jz1_img_jd.png');
    this.__imgBarBg.skin = LoadManager.addVersion('loading/jz1_img_jdbg.png');
    this.__imgFlower.skin = 'loading/jz1_img_lh.png';
    this.__imgLight.skin = 'loading/jz1_img_gd.png';
    this.tips.text = LOADING_FILES;
    // Whoever has just made his role still has it before him.
    if (Loader.getRes(Game.webParam.loaderBgImage)) this.bg.skin = Game.webParam.loaderBgImage;
    this.setProgressBar(this.reached);
    this.layOut();
    Common.evtMgr.listen(ModuleEvent.gameResizeChange, this, this.layOut);
  }

  protected override onDisable(): void {
    super.onDisable();
    this.stopPicture?.();
    mainScreen.show();
    if (Common.world) Common.world.pictureMs = 0;
    Common.evtMgr.cancel(ModuleEvent.shaderloading, this);
    Common.evtMgr.cancel(ModuleEvent.gameResizeChange, this);
  }

  /** The picture covers the page whatever its shape; the bar stands near its lower edge. */
  private layOut(): void {
    const { bg, bottomSprite } = this;
    const { onMobile, width, height } = stage;
    const edge = onMobile ? 30 : 0;
    this.pos(edge, edge);
    this.size(width, height);
    Graphics.of(this).clear().drawRect(-edge, -edge, width, height, GROUND);
    const cover = Math.max(width / bg.width, height / bg.height);
    bg.scale = cover;
    bg.pos(Math.floor((width - bg.width * cover) / 2) - edge, Math.floor((height - bg.height * cover) / 2) - edge);
    const scale = Math.min(Common.GLOBAL_UI_SCALE, width / (bottomSprite.width + 40));
    bottomSprite.scale = scale;
    const bottom = onMobile ? Game.viewHeight - 80 - edge : height - 100 * scale;
    bottomSprite.pos(Math.floor((width - bottomSprite.width * scale) / 2) - edge, Math.floor(bottom));
  }

  private onFirstProgress(part: number): void {
    this.advance(this.start, FILES, part);
    Common.evtMgr.listen(ModuleEvent.shaderloading, this, this.onDataProgress);
  }

  private onFirstComplete(session: Session): void {
    session.offAllCaller(this);
    this.firstIsOver = true;
    // Who is in the game in a moment would only be delayed by it. It shows only whole: on slow lines it comes in strips.
    const picture = Game.webParam.loaderBgImage;
    const task = Common.timMgr.setTimeout(this, () => {
      this.stopPicture = Loader.load(picture, 'auto', () => { this.bg.skin = picture; });
    }, PICTURE_MS);
    this.stopPicture = () => Common.timMgr.clearTask(task);
  }

  private onDataProgress(part: number): void {
    if (!this.firstIsOver) return;
    this.advance(FILES, DATA, part);
    this.tips.text = LOADING_DATA;
  }

  private onMapProgress(part: number): void {
    this.advance(DATA, MAP, part);
    this.tips.text = `Đang tải game, tiến độ hiện tại: ${Math.round(this.reached * 100)}%!`;
  }

  private onMapComplete(session: Session): void {
    session.offAllCaller(this);
    FIRST_TALK.forEach(fetchAhead);
    Logics.mapLogic.whenSeen(() => {
      this.removeSelf();
      whenIdle(() => FIRST_WINDOW.forEach(fetchAhead));
      Logics.progressLogic.clearEnterGame();
    }, MOST_WAIT_MS);
  }
}

/** The first picture of the main screen takes long on slow devices: before it the player sees the world, and can walk. */
const mainScreen = {
  pictures: 0,
  hasLetters: false,
  hide(): void {
    frames.clear(mainScreen, mainScreen.await);
    Game.uiSprite.visible = false;
  },
  show(): void {
    mainScreen.pictures = 0;
    const come = (): void => { mainScreen.hasLetters = true; };
    const { fonts } = globalThis.document ?? {};
    if (fonts) Promise.all(WEIGHTS.map((weight) => fonts.load(`${weight} 16px "Be Vietnam Pro"`, 'aạ'))).then(come, come);
    Common.timMgr.setTimeout(mainScreen, come, fonts ? MOST_LETTERS_MS : 0);
    frames.loop(mainScreen, mainScreen.await);
  },
  await(): void {
    if (frames.isDrawn) mainScreen.pictures += 1;
    if (mainScreen.pictures < WORLD_ALONE || !mainScreen.hasLetters) return;
    frames.clear(mainScreen, mainScreen.await);
    Game.uiSprite.visible = true;
    mainScreen.awaitFrames();
  },
  /** The page fetches pictures only for what it shows: until they are there, words would stand on the bare map. */
  awaitFrames(): void {
    Game.uiSprite.alpha = 0;
    const untilMs = frames.time + MOST_FRAMES_MS;
    const look = (): void => {
      if (frames.time < untilMs && isAwaited(Game.uiSprite)) return;
      frames.clear(mainScreen, look);
      Game.uiSprite.alpha = 1;
    };
    frames.loop(mainScreen, look);
  },
};

/** Whether a picture in it has still to come. */
const isAwaited = (node: Sprite): boolean =>
  node.visible && ((node instanceof PictureNode && node.isAwaited) || node.children.some(isAwaited));

const fetchAhead = (picture: string): void => Loader.fetchAhead(picture);

/** One missing file of a map does not keep the player out. */
function skip(task: LoadTask): void {
  (task.session as Session | null)?.skip(task);
}
