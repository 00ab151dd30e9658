import { NO_WORLD, page } from '#core/page';
import { Page } from '#engine/dom/Page';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { UIScene3D } from '#engine/world/UIScene3D';
import { World } from '#engine/world/World';
import { WorldRenderer } from '#engine/world/WorldRenderer';
import { Actor } from './Actor';
import { Effect } from './Effect';
import { figures } from './figures';

/** Feet of a figure below the middle of the panel, and how large it stands there, in scene units. */
const FLOOR = -0.55;
const SIZE = 2.4;
const TURN_PER_S = 14;
/** What a new role wears: the game finds the figure loaded. */
const FIRST_CLOTHES = 400;

/** Where the figures of role creation stand. It brings its own renderer, as the game's world does not exist yet. */
export class FigureStage extends UIScene3D {
  private readonly figure = new Actor();
  private readonly arrival = new Effect();
  private readonly world = new World();
  private renderer: WorldRenderer | null = null;
  /** The browser has no WebGL, and the player has been told. */
  isBlind = false;

  constructor() {
    super();
    const { node } = this.figure;
    node.position.y = FLOOR;
    node.scale.setScalar(SIZE);
    this.addChild3D(node);
    this.figure.on(Actor.MESH_OK_EVENT, this, () => this.arrival.reload('arrival', '', this.figure));
  }

  /** Sex 1 the man, 2 the woman. */
  show(sex: number): void {
    this.figure.resourceId = sex * 10000 + FIRST_CLOTHES;
    this.figure.node.rotationY = 0;
    this.figure.load();
  }

  protected override onEnable(): void {
    super.onEnable();
    if (!globalThis.document) return;
    const canvas = document.createElement('canvas');
    try {
      this.renderer = new WorldRenderer(canvas, this.world);
    } catch (error) {
      console.error('no WebGL:', error);
      this.isBlind = true;
      page.startFault?.(NO_WORLD);
      return;
    }
    Page.open().worldCanvas = canvas;
    this.renderer.smoothEdges();
    frames.loop(this, this.drawFrame);
  }

  protected override onDisable(): void {
    frames.clear(this, this.drawFrame);
    this.renderer?.destroy();
    this.renderer = null;
    super.onDisable();
  }

  private drawFrame(): void {
    if (!frames.isDrawn) return;
    const { width, height, pageScale } = stage;
    this.renderer!.resize(width * pageScale, height * pageScale, pageScale);
    this.figure.node.rotationY = Math.sin(frames.time / 2500) * TURN_PER_S;
    this.world.animate(frames.sinceDrawn);
    this.renderer!.draw();
  }

  protected override onDestroy(): void {
    this.arrival.reset();
    this.figure.reset();
    figures.clear();
    super.onDestroy();
  }
}
