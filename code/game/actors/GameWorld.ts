import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { whenIdle } from '#engine/whenIdle';
import { paintAhead } from '#engine/world/effects/brushes';
import { EffectLayer, effectShapes } from '#engine/world/effects/EffectLayer';
import { planarShadow } from '#engine/world/planarShadow';
import { UIScene3D } from '#engine/world/UIScene3D';
import { chosenFigure, openFigure, usualShapes } from '#engine/world/usualShapes';
import { World } from '#engine/world/World';
import { WorldRenderer } from '#engine/world/WorldRenderer';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { GameCamera } from '#game/map/GameCamera';
import type { Actor } from './Actor';

const BEST_QUALITY = 3;

/** The world with the game's actors in it. */
export class GameWorld extends World {
  declare readonly mapCamera: GameCamera;
  /** Those who have something to do each frame: names, life bars, companions. */
  readonly actors = new Set<Actor>();
  renderer: WorldRenderer | null = null;
  /** It will be seen, but the graphics card is not ready yet. */
  isAwaited = false;
  private finest = BEST_QUALITY;
  /** Least time between two pictures: nobody looks at an idle client. */
  pictureMs = 0;
  private sincePictureMs = 0;
  /** The page's scale, for which names were painted. */
  private lettersFor = 0;

  protected override makeCamera(): GameCamera { return new GameCamera(); }

  /** Makes the world and its places in `Common`. Everything but the drawing goes on from here. */
  static open(): GameWorld {
    const world = new GameWorld();
    Common.world = world;
    Common.scene3D = world.scene3D;
    Common.mapCamera = world.mapCamera;
    Common.screen3D = world.layer(undefined);
    // What flies to the bars stays behind open windows.
    if (Game.dlgSprite?.parent === stage) stage.addChildAt(Common.screen3D, stage.getChildIndex(Game.dlgSprite));
    Common.screendlg3D = world.layer(Game.screen3DSprite);
    Common.blowScreen3D = world.layer(Game.blow3DSprite);
    stage.on(Events.resize, world, world.fitStage);
    world.fitStage();
    frames.onDraw(() => {
      if (Common.world === world) world.frame(frames.sinceDrawn);
    });
    return world;
  }

  /** Draws the world on a canvas at the end of each frame, effects from a calm moment on. Fails where the page cannot draw 3D. */
  drawOn(canvas: HTMLCanvasElement, whenCalm = whenIdle): void {
    const renderer = new WorldRenderer(canvas, this);
    renderer.quality = this.finest;
    this.renderer = renderer;
    this.fitStage();
    void this.prepareShapes(renderer, whenCalm);
  }

  /** 1 to 3. Lower levels draw fewer pixels. */
  set quality(level: number) {
    this.finest = level;
    if (this.renderer) this.renderer.quality = level;
  }

  /** What is drawn before its program is there would stop the game. Effects wait until it is their turn. */
  private async prepareShapes(renderer: WorldRenderer, whenCalm: typeof whenIdle): Promise<void> {
    EffectLayer.isAwaited = true;
    await renderer.prepare(usualShapes(), this.marks.mesh, this.overlay.scene);
    this.isAwaited = false;
    await new Promise<void>(whenCalm);
    renderer.smoothEdges();
    await renderer.prepare(effectShapes(), openFigure(), chosenFigure());
    EffectLayer.isAwaited = false;
    paintAhead();
  }

  /** 3D layers over the whole screen. */
  private readonly layers: UIScene3D[] = [];

  private layer(parent: Sprite | undefined): UIScene3D {
    const layer = new UIScene3D();
    layer.mouseEnabled = false;
    parent?.addChild(layer);
    this.layers.push(layer);
    return layer;
  }

  private fitStage(): void {
    // Letters over heads can be read on small screens, too.
    if (stage.pageScale !== this.lettersFor) for (const actor of this.actors) actor.fitName();
    this.lettersFor = stage.pageScale;
    this.resizePage(stage.width * stage.pageScale, stage.height * stage.pageScale, stage.pageScale);
  }

  /** Size of the page, and the page pixels of one stage pixel. */
  resizePage(width: number, height: number, stageScale = 1): void {
    if (this.renderer) this.renderer.resize(width, height, stageScale);
    else this.resize(width / stageScale, height / stageScale);
    for (const layer of this.layers) layer.updateViewport(width / stageScale, height / stageScale);
  }

  frame(elapsedMs: number): void {
    this.mapCamera.zoom = Common.GLOBAL_CAMERA_SCALE;
    this.marks.showShadows = planarShadow().visible = Common.castShadow;
    this.animate(elapsedMs);
    for (const actor of this.actors) actor.render(elapsedMs);
    this.settle(elapsedMs);
    this.sincePictureMs += elapsedMs;
    if (this.isAwaited || !stage.isVisible || this.sincePictureMs < this.pictureMs) return;
    this.sincePictureMs = 0;
    this.renderer?.draw();
  }
}
