import { Color, DoubleSide, FrontSide, MeshBasicMaterial, type IUniform, type Texture, type WebGLProgramParametersWithUniforms } from 'three';
import { assign } from '../assign';

/** Brightness at which a figure looks as it was painted. */
const PLAIN_INTENSITY = 1.2;

/** What a figure was told of its look; it keeps that from model to model. */
export interface ActorLook {
  readonly alpha: number;
  readonly gray: boolean;
  readonly alphaTestValue: number;
  readonly albedoIntensity: number;
  readonly flowSpeed: number;
  readonly flowAlbedoTexture: Texture | null;
  readonly flowMaskTexture: Texture | null;
  readonly addTexture: Texture | null;
}

type Uniforms = Record<'gray' | 'flowAlbedo' | 'flowMask' | 'addMap' | 'flowShift', IUniform>;

/**
 * How one figure is painted. Every figure has its own, so that greying one leaves its twins alone; the program on the
 * graphics card is shared by all that use the same features.
 */
export class ActorMaterial extends MeshBasicMaterial {
  private readonly own: Uniforms = {
    gray: { value: 0 },
    flowAlbedo: { value: null },
    flowMask: { value: null },
    addMap: { value: null },
    flowShift: { value: 0 },
  };
  private readonly tint = new Color(1, 1, 1);
  private intensity = PLAIN_INTENSITY;
  private cutOut = 0.5;
  /** Turns of the flowing light a second. */
  flowSpeed = 0;

  constructor(from?: { map?: Texture | null; side?: number; vertexColors?: boolean; name?: string }) {
    super();
    this.defines = {};
    this.name = from?.name ?? '';
    this.map = from?.map ?? null;
    this.vertexColors = from?.vertexColors ?? true;
    this.side = from?.side === DoubleSide ? DoubleSide : FrontSide;
    this.applyCutOut();
  }

  /** Takes a whole look over, as a fresh model needs it. */
  wear(look: ActorLook): void {
    this.gray = look.gray;
    this.alphaTestValue = look.alphaTestValue;
    this.alpha = look.alpha;
    this.albedoIntensity = look.albedoIntensity;
    this.flowSpeed = look.flowSpeed;
    this.flowAlbedoTexture = look.flowAlbedoTexture;
    this.flowMaskTexture = look.flowMaskTexture;
    this.addTexture = look.addTexture;
  }

  setTint(red: number, green: number, blue: number): void {
    this.tint.setRGB(red, green, blue);
    this.applyColor();
  }

  set albedoIntensity(value: number) {
    this.intensity = value;
    this.applyColor();
  }

  /** Below 1 the figure is seen through. */
  set alpha(value: number) {
    const seenThrough = value < 1;
    if (seenThrough !== this.transparent) {
      this.transparent = seenThrough;
      this.needsUpdate = true;
    }
    this.opacity = value;
    this.applyCutOut();
  }

  set alphaTestValue(value: number) {
    this.cutOut = value;
    this.applyCutOut();
  }

  set gray(value: boolean) { this.own.gray.value = value ? 1 : 0; }

  /** Light that runs over the figure; without a mask, over all of it. */
  set flowAlbedoTexture(value: Texture | null) {
    this.own.flowAlbedo.value = value;
    this.feature('ACTOR_FLOW', value !== null);
  }

  set flowMaskTexture(value: Texture | null) {
    this.own.flowMask.value = value;
    this.feature('ACTOR_FLOW_MASK', value !== null);
  }

  /** A picture whose colours are added to the figure's own. */
  set addTexture(value: Texture | null) {
    this.own.addMap.value = value;
    this.feature('ACTOR_ADD', value !== null);
  }

  /** Called each frame while light runs over the figure. */
  advance(elapsedMs: number): void {
    if (this.flowSpeed) this.own.flowShift.value = (this.own.flowShift.value + (this.flowSpeed * elapsedMs) / 1000) % 1;
  }

  get flows(): boolean { return this.flowSpeed !== 0 && this.own.flowAlbedo.value !== null; }

  override onBeforeCompile(shader: WebGLProgramParametersWithUniforms): void {
    assign(shader.uniforms, this.own);
    // Figures carry no texture coordinates: the place on the resting body serves.
    shader.vertexShader = `varying vec2 vRest;\n${shader.vertexShader}`.replace(
      '#include <begin_vertex>',
      '#include <begin_vertex>\nvRest = position.xy;',
    );
    shader.fragmentShader = `${DECLARATIONS}\n${shader.fragmentShader}`.replace('#include <opaque_fragment>', `${PAINT}\n#include <opaque_fragment>`);
  }

  override customProgramCacheKey(): string { return 'actor'; }

  private feature(name: string, on: boolean): void {
    const defines = this.defines as Record<string, unknown>;
    if (name in defines === on) return;
    if (on) defines[name] = '';
    else delete defines[name];
    this.needsUpdate = true;
  }

  private applyColor(): void {
    this.color.copy(this.tint).multiplyScalar(this.intensity / PLAIN_INTENSITY);
  }

  /** Only pictures have holes; a figure that fades must not vanish at the threshold. */
  private applyCutOut(): void {
    this.alphaTest = this.map ? this.cutOut * this.opacity : 0;
  }
}

const DECLARATIONS = `
varying vec2 vRest;
uniform float gray;
uniform float flowShift;
uniform sampler2D flowAlbedo;
uniform sampler2D flowMask;
uniform sampler2D addMap;
`;

const PAINT = `
#ifdef ACTOR_ADD
  outgoingLight += texture2D(addMap, vRest * 0.8).rgb;
#endif
#ifdef ACTOR_FLOW
  vec3 flowing = texture2D(flowAlbedo, vRest * 0.8 + vec2(flowShift * 0.35, flowShift)).rgb;
  #ifdef ACTOR_FLOW_MASK
    flowing *= texture2D(flowMask, vRest * 0.8).rgb;
  #endif
  outgoingLight += flowing;
#endif
outgoingLight = mix(outgoingLight, vec3(dot(outgoingLight, vec3(0.2125, 0.7154, 0.0721))), gray);
`;
