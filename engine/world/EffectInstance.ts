/*
 * Plays one effect by drawing each part of its model's look as a mesh with a material of its own.
 * The materials hold the same uniform objects, so `advance` writes the time and the share of the
 * run once and every part follows. A part's kind picks its vertex shader and, through defines, the
 * branch of the common fragment shader. Geometries live at module level and outlast the instance,
 * while the materials end with it in `destroy`.
 */
import {
  Color, CustomBlending, DoubleSide, InstancedBufferAttribute, InstancedBufferGeometry, Mesh, OneFactor, PlaneGeometry,
  ShaderMaterial, SrcAlphaFactor, ZeroFactor, type BufferGeometry, type IUniform,
} from 'three';
import type { EffectModel, EffectPart } from './EffectModel';
import { live } from './live';
import { ModelInstance } from './ModelInstance';

/** One effect at play. */
export class EffectInstance extends ModelInstance {
  /** Called when an effect that does not repeat has come to its end, once per play. */
  onEnd: (() => void) | null = null;
  /** Held still. */
  paused = false;
  /**
   * Milliseconds of the present run, counted only while it is neither paused nor ended.
   */
  private passed = 0;
  private ended = false;
  /**
   * The value holders themselves are handed to each material, so change their `value` and never
   * replace a holder, or the parts would keep reading the old one.
   */
  private readonly shared: Record<'time' | 'part' | 'color' | 'core' | 'strength', IUniform>;

  constructor(override readonly model: EffectModel) {
    super(model);
    const { look } = model;
    // With `part` at 0.5 an endless effect is at full strength: the shaders' growing is over by
    // 0.4, and the common fade is complete at 0.12 and begins to fall only at 0.6.
    this.shared = {
      time: { value: 0 },
      /** How much of the run has passed; endless effects stay in the middle of theirs. */
      part: { value: look.loop ? 0.5 : 0 },
      color: { value: new Color(look.color) },
      core: { value: new Color(look.core) },
      strength: { value: 1 },
    };
    for (const part of look.parts) this.add(this.draw(part));
    live.add(this);
  }

  /**
   * `onEnd` stays set and is called again at the end of the new run. Becoming visible serves
   * callers that hid the effect when it ended; the class does not hide it by itself.
   */
  restart(): void {
    this.passed = 0;
    this.ended = false;
    this.visible = true;
  }

  set opacity(value: number) { this.shared.strength.value = value; }

  override advance(elapsedMs: number): void {
    if (this.paused || this.ended) return;
    const { look } = this.model;
    this.passed += elapsedMs;
    this.shared.time.value = this.passed / 1000;
    if (look.loop) return;
    // With a duration of 800, 600 passed gives 0.75; a further step of 300 makes 900, which is
    // held at 1 so that the shaders stay within their range.
    this.shared.part.value = Math.min(1, this.passed / look.duration);
    if (this.passed < look.duration) return;
    // Set before the call, so that a callback which calls `restart` does not have its fresh start
    // overwritten.
    this.ended = true;
    this.onEnd?.();
  }

  private draw(part: EffectPart): Mesh {
    // Sparks get two defines, such as SPARKS and SWIRL, the other kinds one. RISE has no branch of
    // its own in the shader: it is what remains when neither BURST nor SWIRL is defined. A ring
    // has no height, so its `reach` ends in 0.
    const mesh = new Mesh(geometryOf(part), new ShaderMaterial({
      vertexShader: part.kind === 'sparks' ? SPARKS : part.kind === 'ring' ? PLAIN : UPRIGHT,
      fragmentShader: FRAGMENT,
      defines: { [part.kind.toUpperCase()]: '', ...(part.kind === 'sparks' ? { [part.way.toUpperCase()]: '' } : {}) },
      uniforms: {
        ...this.shared,
        reach: { value: [part.radius, 'height' in part ? part.height : 0] },
        size: { value: part.kind === 'sparks' ? part.size : 1 },
      },
      // Light adds to what is behind it and leaves the cover alone: on a clear panel it must not darken the picture.
      transparent: true,
      depthWrite: false,
      side: DoubleSide,
      blending: CustomBlending,
      blendSrc: SrcAlphaFactor,
      blendDst: OneFactor,
      blendSrcAlpha: ZeroFactor,
      blendDstAlpha: OneFactor,
    }));
    // The vertex shaders move and stretch the corners, so the bounds of the bare geometry say
    // nothing about where the part is seen; culling by them could drop it while it is in view.
    mesh.frustumCulled = false;
    // Lower numbers are drawn first: flat rings come after the ground marks, which use -1, and
    // before the standing parts.
    mesh.renderOrder = part.kind === 'ring' && part.flat ? 0 : 2;
    if (part.kind === 'ring' && part.flat) {
      // The sheet stands upright by nature; a quarter turn lays it face up. The small lift keeps
      // it from flickering against the ground and puts it above the marks, which lie at 0.012.
      mesh.rotation.x = -Math.PI / 2;
      mesh.position.y = 0.03;
    }
    return mesh;
  }

  override destroy(): void {
    if (this.destroyed) return;
    this.onEnd = null;
    // Only the materials are released. The geometries are shared, and other effects may still be
    // drawing with them.
    for (const child of this.children.slice()) {
      if (child instanceof Mesh && child.material instanceof ShaderMaterial) child.material.dispose();
    }
    super.destroy();
  }
}

/**
 * Corners run from -1 to 1, so in the shaders the length of `at` is 0 in the middle and 1 at the
 * rim.
 */
const sheet = new PlaneGeometry(2, 2);
/**
 * Keyed by the number of sparks; a swarm stays here for later effects once it has been made.
 */
const swarms = new Map<number, BufferGeometry>();

/** Quads are shared by all effects, swarms by those of one number. */
function geometryOf(part: EffectPart): BufferGeometry {
  if (part.kind !== 'sparks') return sheet;
  let swarm = swarms.get(part.count) as InstancedBufferGeometry | undefined;
  if (!swarm) {
    // One quad is drawn `count` times. Index and corners are borrowed from the sheet, and only the
    // four seed numbers differ from spark to spark.
    swarm = new InstancedBufferGeometry();
    swarm.index = sheet.index;
    swarm.setAttribute('position', sheet.getAttribute('position'));
    const seeds = new Float32Array(part.count * 4);
    // A fixed scatter from 0 to just below 1 instead of random numbers, so a swarm of a given size
    // looks the same each time. The absolute value comes before the remainder, which would
    // otherwise keep the minus sign.
    for (let i = 0; i < seeds.length; i++) seeds[i] = Math.abs(Math.sin(i * 12.9898 + 4.1414) * 43758.5453) % 1;
    swarm.setAttribute('seed', new InstancedBufferAttribute(seeds, 4));
    swarm.instanceCount = part.count;
    swarms.set(part.count, swarm);
  }
  return swarm;
}

/**
 * Put before both vertex and fragment shaders, so that the varyings match on the two sides.
 * `bright` matters only to sparks; the other vertex shaders set it to 1.
 */
const COMMON = `
uniform float time;
uniform float part;
uniform vec2 reach;
varying vec2 at;
varying float bright;
`;

/** Lies where its node lies. */
const PLAIN = `${COMMON}
void main() {
  at = position.xy;
  bright = 1.0;
  float grow = 0.55 + 0.45 * smoothstep(0.0, 0.35, part);
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position.xy * reach.x * grow, 0.0, 1.0);
}`;

/** Faces the viewer and stands upright. */
const UPRIGHT = `${COMMON}
void main() {
  at = position.xy;
  bright = 1.0;
  float scale = length(modelMatrix[0].xyz);
  #if defined(PILLAR) || defined(BOLT)
    vec4 foot = modelViewMatrix * vec4(0.0, 0.0, 0.0, 1.0);
    vec4 top = modelViewMatrix * vec4(0.0, reach.y, 0.0, 1.0);
    vec4 seen = mix(foot, top, position.y * 0.5 + 0.5);
    seen.x += position.x * reach.x * scale;
  #else
    vec4 seen = modelViewMatrix * vec4(0.0, reach.y, 0.0, 1.0);
    float grow = 0.4 + 0.6 * smoothstep(0.0, 0.4, part);
    seen.xy += position.xy * reach.x * scale * grow;
  #endif
  gl_Position = projectionMatrix * seen;
}`;

/** Each spark finds its own way from its seed and the time. */
const SPARKS = `${COMMON}
attribute vec4 seed;
uniform float size;
void main() {
  at = position.xy;
  float turn = seed.x * 6.2832;
  vec3 place;
  #ifdef BURST
    float age = clamp(part * 1.25 - seed.w * 0.2, 0.0, 1.0);
    float far = reach.x * (1.0 - pow(1.0 - age, 3.0)) * (0.4 + 0.6 * seed.y);
    float lift = (seed.z * 2.0 - 0.6) * 0.6;
    place = vec3(cos(turn) * far, reach.y + lift * far - age * age * 0.35, sin(turn) * far);
    bright = (1.0 - age) * step(0.001, age);
  #else
    float age = fract(time * (0.35 + 0.3 * seed.w) + seed.y);
    #ifdef SWIRL
      turn += time * 1.7 + age * 3.0;
    #endif
    float far = reach.x * (0.35 + 0.65 * sqrt(seed.z)) * (1.0 - age * 0.35);
    place = vec3(cos(turn) * far, age * reach.y, sin(turn) * far);
    bright = sin(age * 3.1416) * smoothstep(0.0, 0.15, part) * (1.0 - smoothstep(0.75, 1.0, part));
  #endif
  vec4 seen = modelViewMatrix * vec4(place, 1.0);
  seen.xy += position.xy * size * (0.5 + seed.w) * length(modelMatrix[0].xyz);
  gl_Position = projectionMatrix * seen;
}`;

/**
 * One kind is defined for each material, and its branch sets `light` and `white`. `light` becomes
 * the alpha, which the blending uses as the amount of colour to add, so 0 leaves the picture
 * behind untouched; `white` moves the colour towards `core`. In the common `fade`, a `part` of 0.8
 * lies halfway between 0.6 and 1 and gives half strength. Lightning ignores `fade` for its own two
 * flashes, and its seed changes eleven times a second, which makes it jump.
 */
const FRAGMENT = `${COMMON}
uniform vec3 color;
uniform vec3 core;
uniform float strength;
#ifdef BOLT
float chance(float seed) { return fract(sin(seed * 12.9898) * 43758.5453) - 0.5; }
/** How far aside a jagged line is at a height, with so many corners. */
float aside(float up, float corners, float seed) {
  float corner = floor(up * corners);
  return mix(chance(corner + seed), chance(corner + 1.0 + seed), fract(up * corners));
}
#endif
void main() {
  float far = length(at);
  float fade = smoothstep(0.0, 0.12, part) * (1.0 - smoothstep(0.6, 1.0, part));
  float light = 0.0;
  float white = 0.0;
  #ifdef RING
    // The bronze drum: a star in the middle, saw teeth at the rim, all slowly turning.
    float angle = atan(at.y, at.x) + time * 0.5;
    float star = smoothstep(0.06, 0.0, far - (0.16 + 0.30 * pow(abs(cos(angle * 4.0)), 6.0))) * 0.55;
    float teeth = smoothstep(0.05, 0.0, abs(far - 0.72 - 0.05 * abs(fract(angle * 24.0 / 6.2832) * 2.0 - 1.0)));
    float rims = smoothstep(0.025, 0.0, abs(far - 0.88)) + smoothstep(0.018, 0.0, abs(far - 0.6));
    float breath = 0.75 + 0.25 * sin(time * 2.4);
    light = (star + teeth * 0.6 + rims * 0.8 + 0.22 * (1.0 - smoothstep(0.2, 1.0, far))) * breath * fade;
    white = star * 0.5;
  #endif
  #ifdef GLOW
    light = pow(max(0.0, 1.0 - far), 2.2) * fade * 0.95;
    white = pow(max(0.0, 1.0 - far * 2.0), 2.0);
  #endif
  #ifdef PILLAR
    float across = pow(max(0.0, 1.0 - abs(at.x)), 1.8);
    float up = at.y * 0.5 + 0.5;
    float streaks = 0.65 + 0.35 * sin(at.x * 21.0 + sin(up * 7.0 - time * 6.0) * 1.3);
    light = across * streaks * pow(1.0 - up, 1.3) * fade;
    white = across * across * (1.0 - up) * 0.6;
  #endif
  #ifdef BOLT
    float rise = at.y * 0.5 + 0.5;
    float seed = floor(time * 11.0) * 7.0 + reach.x * 31.0;
    float way = (aside(rise, 5.0, seed) * 0.9 + aside(rise, 17.0, seed + 3.0) * 0.35) * min(1.0, rise * 5.0);
    float near = abs(at.x - way);
    // It strikes twice, the second time weaker and dying away.
    float flash = smoothstep(0.0, 0.03, part) * (1.0 - smoothstep(0.12, 0.24, part)) + 0.8 * smoothstep(0.3, 0.33, part) * (1.0 - smoothstep(0.4, 0.85, part));
    light = (smoothstep(0.07, 0.0, near) + 0.4 * pow(max(0.0, 1.0 - near * 1.6), 3.0)) * flash * (1.0 - smoothstep(0.9, 1.0, rise));
    white = smoothstep(0.09, 0.02, near);
  #endif
  #ifdef SPARKS
    light = pow(max(0.0, 1.0 - far), 1.6) * bright;
    white = max(0.0, 1.0 - far * 1.8);
  #endif
  gl_FragColor = vec4(mix(color, core, clamp(white, 0.0, 1.0)), clamp(light * strength, 0.0, 1.0));
  #include <colorspace_fragment>
}`;
