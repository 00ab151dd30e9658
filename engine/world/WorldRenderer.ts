import {
  CanvasTexture,
  Color,
  LinearFilter,
  Mesh,
  NoColorSpace,
  Vector2,
  Vector4,
  WebGLRenderer,
  type InstancedBufferGeometry,
  type Object3D,
  type Texture,
} from 'three';
import { ScreenColorEffect } from './ScreenColorEffect';
import { SmoothEdges } from './SmoothEdges';
import type { Sheet } from './Sheet';
import { surfaces, type Surface3D } from './Surface3D';
import type { World } from './World';

/** How often programs are asked whether they have been translated. */
const ASK_MS = 16;
/** The most pixels that are drawn along one of the page. */
const FINEST = 2;
const SKY = new Color('#0b0e14');

/** Draws the world and the panel figures onto the one canvas below the interface. The only part that needs a page. */
export class WorldRenderer {
  private readonly gl: WebGLRenderer;
  private readonly scratch: HTMLCanvasElement;
  private readonly scratchTexture: CanvasTexture;
  private sheetTexture: Texture | null = null;
  private sheetGeneration = -1;
  private width = 0;
  private height = 0;
  private ratio = 1;
  /** What colours the world, while something does. */
  private screenColor: ScreenColorEffect | null = null;
  private edges: SmoothEdges | null = null;
  /** Page pixels of one stage pixel: phones show the stage scaled as a whole. */
  stageScale = 1;

  constructor(readonly canvas: HTMLCanvasElement, private readonly world: World) {
    // Given its size afterwards, it would wait for the graphics card once more.
    canvas.width = Math.floor(innerWidth * this.finest);
    canvas.height = Math.floor(innerHeight * this.finest);
    this.gl = new WebGLRenderer({ canvas, antialias: false, alpha: true, stencil: true, powerPreference: 'high-performance' });
    this.gl.autoClear = false;
    this.gl.info.autoReset = false;
    // Reading a shader's messages waits for the graphics card, a second at the start: only developers do.
    this.gl.debug.checkShaderErrors = Boolean((globalThis as { debug?: boolean }).debug);
    // What has been set is not asked for when pieces are copied: the answer would wait for all that is being drawn.
    const context = this.gl.getContext() as WebGL2RenderingContext;
    const { state } = this.gl as unknown as { state: { pixelStorei(name: number, value: number): void } };
    for (const name of ['UNPACK_ROW_LENGTH', 'UNPACK_IMAGE_HEIGHT', 'UNPACK_SKIP_PIXELS', 'UNPACK_SKIP_ROWS', 'UNPACK_SKIP_IMAGES'] as const)
      state.pixelStorei(context[name], 0);
    // What has been painted so far lies on another card.
    world.overlay.sheet.rebuild();
    this.scratch = document.createElement('canvas');
    this.scratchTexture = new CanvasTexture(this.scratch);
    canvas.addEventListener('webglcontextrestored', () => {
      this.world.overlay.sheet.rebuild();
      if (this.edges) this.smoothEdges();
      void this.prepare(...this.prepared.splice(0));
    });
  }

  /** From now on edges are smooth. */
  smoothEdges(): void {
    this.edges = new SmoothEdges(this.gl.getContext() as WebGL2RenderingContext);
  }

  /** 1 to 3. Lower levels draw fewer pixels. */
  set quality(level: number) {
    this.most = level >= 3 ? FINEST : level === 2 ? 1.5 : 1;
    if (this.width) this.resize(this.width, this.height, this.stageScale);
  }
  private most = FINEST;

  private get finest(): number {
    return Math.min(this.most, globalThis.devicePixelRatio || 1);
  }

  /** Tints the world below names and windows; nothing given takes the tint away. */
  tint(color?: readonly [red: number, green: number, blue: number], gray = false): void {
    this.screenColor?.destroy();
    this.screenColor = color ? new ScreenColorEffect() : null;
    if (!this.screenColor) return;
    this.screenColor.color.set(...color!, 1);
    this.screenColor.gray = gray;
  }

  /** Size of the page in its own pixels, and how large it shows a stage pixel. */
  resize(width: number, height: number, stageScale = 1): void {
    const ratio = this.finest;
    const across = Math.floor(width * ratio);
    const down = Math.floor(height * ratio);
    // A canvas that is given its size, even the same again, waits for the graphics card.
    if (across !== this.canvas.width || down !== this.canvas.height) {
      this.gl.setDrawingBufferSize(across, down, 1);
      this.edges?.fit();
    }
    this.width = width;
    this.height = height;
    this.ratio = ratio;
    this.stageScale = stageScale;
    this.world.resize(width / stageScale, height / stageScale);
  }

  get info(): { calls: number; triangles: number; geometries: number; textures: number; programs: number } {
    const { render, memory, programs } = this.gl.info;
    return { calls: render.calls, triangles: render.triangles, geometries: memory.geometries, textures: memory.textures, programs: programs?.length ?? 0 };
  }

  /** Lets the graphics card translate its programs for these things while nobody waits for a picture of them. Done when it has. */
  async prepare(...shapes: Object3D[]): Promise<void> {
    this.prepared.push(...shapes);
    try {
      for (const each of shapes) this.gl.compile(each, this.world.mapCamera.lens, this.world.scene3D.stage);
      do await new Promise((later) => setTimeout(later, ASK_MS));
      while (!this.askPrograms());
      // The card finishes a program only when it first draws with it.
      for (const each of shapes) this.drawOnce(each);
    } catch (error) {
      // Some browsers make no programs while the card is lost. When it comes back, it gets all of them anew.
      if (!this.isLost) throw error;
    }
  }
  private readonly prepared: Object3D[] = [];

  private drawOnce(shapes: Object3D): void {
    const restore: (() => void)[] = [];
    shapes.traverse((shape) => {
      if (!(shape instanceof Mesh)) return;
      const { frustumCulled } = shape;
      const geometry = shape.geometry as InstancedBufferGeometry;
      const { instanceCount } = geometry;
      shape.frustumCulled = false;
      if (instanceCount === 0) geometry.instanceCount = 1;
      restore.push(() => {
        shape.frustumCulled = frustumCulled;
        if (instanceCount === 0) geometry.instanceCount = 0;
      });
    });
    this.gl.render(shapes, this.world.mapCamera.lens);
    for (const each of restore) each();
  }

  /** The first question about a program waits for all that is being drawn: asked now, it stops no frame later. */
  private askPrograms(): boolean {
    if (this.isLost) return true;
    const programs = (this.gl.info.programs ?? []) as unknown as readonly Program[];
    return programs.every((program) => {
      if (!program.isReady()) return false;
      program.getUniforms();
      program.getAttributes();
      return true;
    });
  }

  /** The browser has taken the graphics card away, as phones do. Mostly it gives it back by itself; then everything is made anew. */
  get isLost(): boolean { return this.gl.getContext().isContextLost(); }

  draw(): void {
    // Figures in windows keep their last picture meanwhile.
    if (!this.width || !this.height || this.isLost) return;
    this.gl.info.reset();
    this.drawSurfaces();
    const { world } = this;
    this.paintSheet(world.overlay.sheet);
    world.mapCamera.update(this.ratio * this.stageScale);
    this.gl.setScissorTest(false);
    this.gl.setViewport(0, 0, this.canvas.width, this.canvas.height);
    this.gl.setClearColor(SKY, 1);
    this.gl.clear();
    this.gl.render(world.scene3D.stage, world.mapCamera.lens);
    this.screenColor?.render(this.gl, this.canvas.width, this.canvas.height, this.edges);
    this.gl.render(world.overlay.scene, world.overlay.camera);
    this.edges?.show();
  }

  /** Panel figures are drawn side by side first and copied together: every switch between drawing and copying waits. */
  private drawSurfaces(): void {
    if (surfaces.size === 0) return;
    let left = 0;
    let top = 0;
    let shelf = 0;
    drawn.length = 0;
    this.gl.setScissorTest(true);
    this.gl.setClearColor(SKY, 0);
    for (const surface of surfaces) {
      if (surface.beforeDraw?.() === false) continue;
      if (!hasContent(surface.scene)) {
        surface.clear();
        continue;
      }
      const width = Math.min(this.width, Math.ceil(surface.width * surface.scale));
      const height = Math.min(this.height, Math.ceil(surface.height * surface.scale));
      if (width <= 0 || height <= 0) continue;
      if (left + width > this.width) {
        left = 0;
        top += shelf;
        shelf = 0;
      }
      if (top + height > this.height) {
        this.copySurfaces();
        left = top = shelf = 0;
      }
      // The renderer counts from below.
      corners.set(left, this.height - top - height, width, height).multiplyScalar(this.ratio);
      this.gl.setViewport(corners);
      this.gl.setScissor(corners);
      this.gl.clear();
      surface.update();
      this.gl.render(surface.scene.stage, surface.lens);
      surface.tile.set(left, top, width, height);
      drawn.push(surface);
      left += width;
      shelf = Math.max(shelf, height);
    }
    this.copySurfaces();
  }

  private copySurfaces(): void {
    if (drawn.length && this.edges) {
      this.gl.setScissorTest(false);
      this.edges.show();
      this.gl.setScissorTest(true);
    }
    for (const surface of drawn) surface.copyFrom(this.canvas, this.ratio);
    drawn.length = 0;
  }

  /** Paints the pieces of the sheet that have changed and hands just those to the graphics card. */
  private paintSheet(sheet: Sheet): void {
    const density = Math.max(1, this.ratio * this.stageScale);
    if (density !== sheet.density) sheet.rebuild(sheet.side, density);
    if (sheet.generation !== this.sheetGeneration) {
      this.sheetGeneration = sheet.generation;
      this.sheetTexture?.dispose();
      const blank = document.createElement('canvas');
      blank.width = blank.height = sheet.side;
      const texture = (this.sheetTexture = new CanvasTexture(blank));
      texture.flipY = false;
      texture.premultiplyAlpha = true;
      texture.generateMipmaps = false;
      texture.minFilter = texture.magFilter = LinearFilter;
      texture.colorSpace = NoColorSpace;
      // Only its place on the graphics card is wanted: nothing need be sent there.
      texture.source.dataReady = false;
      this.gl.initTexture(texture);
      blank.width = blank.height = 1;
      this.world.overlay.texture = texture;
    }
    if (sheet.changed.size === 0) return;
    for (const picture of sheet.changed) {
      picture.dirty = false;
      if (picture.left < 0) continue;
      const { scratch } = this;
      scratch.width = Math.ceil(picture.width * density);
      scratch.height = Math.ceil(picture.height * density);
      if (!scratch.width || !scratch.height) continue;
      const pen = scratch.getContext('2d', { willReadFrequently: true })!;
      pen.scale(density, density);
      picture.paint(pen);
      this.gl.copyTextureToTexture(this.scratchTexture, this.sheetTexture!, null, corner.set(picture.left, picture.top));
    }
    sheet.changed.clear();
  }

  destroy(): void {
    this.sheetTexture?.dispose();
    this.gl.dispose();
  }
}

/** A program of the graphics card, as the library knows it. */
interface Program { isReady(): boolean; getUniforms(): unknown; getAttributes(): unknown }

/** Drawn since the last copying. */
const drawn: Surface3D[] = [];
const corner = new Vector2();
const corners = new Vector4();

function hasContent(node: Object3D): boolean {
  return node.children.some((child) => child.visible);
}
