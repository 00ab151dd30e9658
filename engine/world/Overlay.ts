import {
  CustomBlending, DoubleSide, DynamicDrawUsage, InstancedBufferGeometry, InstancedInterleavedBuffer, InterleavedBufferAttribute, Mesh,
  OneFactor, OneMinusSrcAlphaFactor, OrthographicCamera, PlaneGeometry, RawShaderMaterial, Scene, Vector2, type Texture,
} from 'three';
import type { Rectangle } from '../Sprite';
import { Sheet, type SheetPiece } from './Sheet';

/** Layers over the world, from back to front. */
export const OverlayLayer = { red: 0, name: 1, number: 2 } as const;

/** A flat picture over the world, placed in stage pixels by its upper left corner. */
export class Quad {
  x = 0;
  y = 0;
  /** Of the picture's own size. */
  scaleX = 1;
  scaleY = 1;
  visible = true;
  alpha = 1;
  red = 1;
  green = 1;
  blue = 1;
  /** The part of the picture that shows, as fractions: life bars end where the life ends, digits are one cell of a row. */
  from = 0;
  to = 1;
  /** 1 in full. It goes while a nearer one of its layer stands where it stands, where the layer thins out. Below 0: not looked at yet. */
  room = 1;
  /** Where another one stands it may stand above it: so far, in pixels. */
  rises = 0;
  lift = 0;
  /** Higher ones stand before lower ones of the same layer. */
  depth = 0;
  /** The layer it is on; -1 for none. */
  layer = -1;

  /** What it is drawn on, and goes with; most stand alone. */
  on: Quad = this;

  constructor(public picture: SheetPiece | null = null) {}

  get width(): number { return (this.picture?.width ?? 0) * (this.to - this.from) * this.scaleX; }
  get height(): number { return (this.picture?.height ?? 0) * this.scaleY; }
}

/** A name comes or goes within this time, and moves by so many pixels in a millisecond. */
const FADE_MS = 130;
const LIFT = 0.25;
/** Plates may overlap so far, which leaves a gap between their letters. One that has gone or risen comes back only to more room, so that none flickers at an edge. */
const TOUCH = -8;
const APART = 0;
/** Between the letters of one that has risen and those below: low marks reach out of a plate. */
const GAP = 6;

/** x, y, width, height; u, v, width, height in the sheet; red, green, blue, alpha. */
const FIELDS = 12;

/** Names, life bars and floating numbers of everyone, drawn with the world in one go. */
export class Overlay {
  /** Parts of the stage that something else lies over, letting light through: neither names nor life bars are seen there. */
  covered: readonly Rectangle[] = [];
  /** The words that point something out to the player: they move. */
  pointing: Rectangle | undefined;
  readonly sheet = new Sheet();
  readonly scene = new Scene();
  readonly camera = new OrthographicCamera();
  private readonly layers: Quad[][] = [[], [], []];
  private readonly corner = new PlaneGeometry(1, 1).translate(0.5, 0.5, 0);
  private readonly mesh: Mesh<InstancedBufferGeometry, RawShaderMaterial>;
  private readonly material: RawShaderMaterial;
  private buffer = new InstancedInterleavedBuffer(new Float32Array(0), FIELDS);
  private readonly stage = new Vector2(1920, 1080);
  private readonly standing: Quad[] = [];
  drawn = 0;

  constructor() {
    this.material = new RawShaderMaterial({
      vertexShader: VERTEX,
      fragmentShader: FRAGMENT,
      transparent: true,
      depthTest: false,
      depthWrite: false,
      // Counting rows downwards turns the quads over.
      side: DoubleSide,
      blending: CustomBlending,
      blendSrc: OneFactor,
      blendDst: OneMinusSrcAlphaFactor,
      uniforms: { sheet: { value: null }, stage: { value: this.stage } },
    });
    this.mesh = new Mesh(new InstancedBufferGeometry(), this.material);
    this.mesh.frustumCulled = false;
    this.scene.add(this.mesh);
    this.hold(128);
  }

  add(quad: Quad, layer: number): void {
    if (quad.layer === layer) return;
    this.remove(quad);
    quad.layer = layer;
    if (layer === OverlayLayer.name) quad.room = -1;
    this.layers[layer].push(quad);
  }

  remove(quad: Quad): void {
    if (quad.layer < 0) return;
    const list = this.layers[quad.layer];
    const at = list.indexOf(quad);
    if (at >= 0) list.splice(at, 1);
    quad.layer = -1;
  }

  get count(): number { return this.layers.reduce((sum, list) => sum + list.length, 0); }

  resize(width: number, height: number): void {
    this.stage.set(width, height);
  }

  set texture(value: Texture | null) { this.material.uniforms.sheet.value = value; }

  /** Writes what stands in view for the next drawing. */
  update(elapsedMs: number): void {
    const most = this.count;
    if (most > this.buffer.count) this.hold(most * 2);
    const to = this.buffer.array as Float32Array;
    const { side, density } = this.sheet;
    let at = 0;
    for (const [layer, list] of this.layers.entries()) {
      sortByDepth(list);
      if (layer === OverlayLayer.name) this.thinOut(list, elapsedMs);
      else if (layer === OverlayLayer.red) for (const quad of list) quad.room = this.isCovered(quad.on, APART) ? 0 : 1;
      for (const quad of list) {
        const { picture } = quad;
        if (!quad.visible || !picture || picture.left < 0 || quad.alpha <= 0 || quad.room <= 0) continue;
        const part = quad.to - quad.from;
        const width = picture.width * part * quad.scaleX;
        const height = picture.height * quad.scaleY;
        const top = quad.y - quad.lift;
        if (width <= 0 || quad.x > this.stage.x || quad.y > this.stage.y || quad.x + width < 0 || quad.y + height < 0) continue;
        to[at] = quad.x;
        to[at + 1] = top;
        to[at + 2] = width;
        to[at + 3] = height;
        to[at + 4] = (picture.left + picture.width * density * quad.from) / side;
        to[at + 5] = picture.top / side;
        to[at + 6] = (picture.width * density * part) / side;
        to[at + 7] = (picture.height * density) / side;
        to[at + 8] = quad.red;
        to[at + 9] = quad.green;
        to[at + 10] = quad.blue;
        to[at + 11] = quad.alpha * quad.room;
        at += FIELDS;
      }
    }
    this.drawn = at / FIELDS;
    this.mesh.geometry.instanceCount = this.drawn;
    this.buffer.clearUpdateRanges();
    this.buffer.addUpdateRange(0, at);
    this.buffer.needsUpdate = true;
  }

  /** Of those that stand in each other's place the nearest stays; the others rise above it, or fade until there is room again. Who has just come does so at once. */
  private thinOut(list: readonly Quad[], elapsedMs: number): void {
    const { standing, stage } = this;
    const [most, fade] = [LIFT * elapsedMs, elapsedMs / FADE_MS];
    let kept = 0;
    for (let i = list.length - 1; i >= 0; i--) {
      const quad = list[i];
      const { x, y, width, height } = quad;
      if (!quad.visible || width <= 0 || x > stage.x || y > stage.y || x + width < 0 || y + height < 0) continue;
      const least = quad.room < 0.5 || quad.lift > 0 ? TOUCH : APART;
      const below = this.inPlaceOf(quad, y, kept, least);
      const lift = below && quad.rises ? Math.max(0, y + height + GAP - (below.y - below.lift)) : 0;
      const hasPlace = !below || (quad.rises > 0 && lift <= quad.rises && !this.inPlaceOf(quad, y - lift, kept, APART));
      const isFree = hasPlace && !this.isCovered(quad, least);
      const isNew = quad.room < 0;
      if (isFree) {
        standing[kept++] = quad;
        quad.lift = isNew ? lift : quad.lift + Math.min(most, Math.max(-most, lift - quad.lift));
      }
      quad.room = isNew ? Number(isFree) : Math.min(1, Math.max(0, quad.room + (isFree ? fade : -fade)));
    }
  }

  /** Who of those that stand already takes the place of another one, were it at that height. */
  private inPlaceOf(quad: Quad, y: number, kept: number, least: number): Quad | undefined {
    for (let i = 0; i < kept; i++) {
      const other = this.standing[i];
      if (overlap(quad, y, other, other.y - other.lift, least)) return other;
    }
    return undefined;
  }

  private isCovered(quad: Quad, least: number): boolean {
    const { covered, pointing } = this;
    for (const part of covered) if (overlap(quad, quad.y, part, part.y, least)) return true;
    return pointing !== undefined && overlap(quad, quad.y, pointing, pointing.y, least);
  }

  private hold(count: number): void {
    this.buffer = new InstancedInterleavedBuffer(new Float32Array(count * FIELDS), FIELDS);
    this.buffer.setUsage(DynamicDrawUsage);
    // A new one: the renderer never draws more than a geometry held when it first saw it.
    const geometry = new InstancedBufferGeometry();
    geometry.index = this.corner.index;
    geometry.setAttribute('position', this.corner.getAttribute('position'));
    geometry.setAttribute('place', new InterleavedBufferAttribute(this.buffer, 4, 0));
    geometry.setAttribute('part', new InterleavedBufferAttribute(this.buffer, 4, 4));
    geometry.setAttribute('tint', new InterleavedBufferAttribute(this.buffer, 4, 8));
    this.mesh.geometry.dispose();
    this.mesh.geometry = geometry;
  }
}

/** Whether they share more than so many pixels either way, each with its upper edge at that height. */
function overlap(a: Rectangle, aTop: number, b: Rectangle, bTop: number, least: number): boolean {
  return Math.min(a.x + a.width, b.x + b.width) - Math.max(a.x, b.x) > least && Math.min(aTop + a.height, bTop + b.height) - Math.max(aTop, bTop) > least;
}

/** Nearly in order from the frame before, so this is one pass and takes no memory. */
function sortByDepth(list: Quad[]): void {
  for (let i = 1; i < list.length; i++) {
    const quad = list[i];
    let at = i;
    for (; at > 0 && list[at - 1].depth > quad.depth; at--) list[at] = list[at - 1];
    list[at] = quad;
  }
}

const VERTEX = `
precision highp float;
uniform vec2 stage;
attribute vec3 position;
attribute vec4 place;
attribute vec4 part;
attribute vec4 tint;
varying vec2 at;
varying vec4 colour;
void main() {
  at = part.xy + position.xy * part.zw;
  colour = vec4(tint.rgb * tint.a, tint.a);
  vec2 pixel = place.xy + position.xy * place.zw;
  gl_Position = vec4(pixel.x / stage.x * 2.0 - 1.0, 1.0 - pixel.y / stage.y * 2.0, 0.0, 1.0);
}`;

const FRAGMENT = `
precision highp float;
uniform sampler2D sheet;
varying vec2 at;
varying vec4 colour;
void main() {
  gl_FragColor = texture2D(sheet, at) * colour;
}`;
