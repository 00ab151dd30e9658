/*
 * Draws the ground marks of all figures as copies of one flat quad in a single mesh. On each
 * `update` the marks that are to be seen are written without gaps to the front of two instance
 * attributes, and the instance count is set to their number. The vertex shader puts each copy at
 * its place in the world, and the fragment shader paints a shadow, a ring or a range by its kind.
 */
import { DynamicDrawUsage, InstancedBufferAttribute, InstancedBufferGeometry, Mesh, PlaneGeometry, RawShaderMaterial, type Object3D } from 'three';
import { isShown } from './live';
import type { Node3D } from './Node3D';

/** What lies flat on the ground under a figure. */
export const MarkKind = { shadow: 0, ringAttackable: 1, ringOther: 2, range: 3 } as const;

/**
 * Marks are read anew at each update, so `kind` and `radius` may change while a mark is held. The
 * object itself is the key: remove the same one that was added.
 */
export interface GroundMark {
  readonly node: Node3D;
  kind: number;
  /** Map units, before the node's own scale. */
  radius: number;
}

/** Round shadows and selection rings of all figures, drawn in one go. */
export class GroundMarks {
  private readonly marks = new Set<GroundMark>();
  private readonly geometry = new InstancedBufferGeometry();
  /**
   * Four numbers a mark: world x, world z, radius and strength.
   */
  private places = new InstancedBufferAttribute(new Float32Array(64 * 4), 4);
  private kinds = new InstancedBufferAttribute(new Float32Array(64), 1);
  readonly mesh: Mesh;
  private time = 0;
  /** Shadows can be switched off at any time; rings stay. */
  showShadows = true;

  constructor(private readonly scene: Object3D) {
    // Turned to lie flat, so that x and z run from -1 to 1; the shaders take these two as the
    // position within the mark.
    const sheet = new PlaneGeometry(2, 2).rotateX(-Math.PI / 2);
    this.geometry.index = sheet.index;
    this.geometry.setAttribute('position', sheet.getAttribute('position'));
    this.geometry.instanceCount = 0;
    this.hold(64);
    this.mesh = new Mesh(this.geometry, new RawShaderMaterial({
      vertexShader: VERTEX, fragmentShader: FRAGMENT, transparent: true, depthWrite: false, uniforms: { time: { value: 0 } },
    }));
    // The geometry's bounds know only the quad at the origin, not where its copies lie.
    this.mesh.frustumCulled = false;
    // Above the ground, below everyone.
    this.mesh.renderOrder = -1;
  }

  add(mark: GroundMark): void { this.marks.add(mark); }

  remove(mark: GroundMark): void { this.marks.delete(mark); }

  /**
   * Reads the nodes' world matrices as they stand, so these must be up to date before the call.
   */
  update(elapsedMs: number): void {
    // Hidden marks count too, so there is room whatever is shown: the 65th mark brings room for
    // 130. This must come before the arrays are fetched below, since `hold` replaces them.
    if (this.marks.size > this.kinds.count) this.hold(this.marks.size * 2);
    this.time = (this.time + elapsedMs / 1000) % 3600;
    (this.mesh.material as RawShaderMaterial).uniforms.time.value = this.time;
    const places = this.places.array as Float32Array;
    const kinds = this.kinds.array as Float32Array;
    let count = 0;
    for (const mark of this.marks) {
      if ((mark.kind === MarkKind.shadow && !this.showShadows) || !isShown(mark.node, this.scene)) continue;
      const at = mark.node.matrixWorld.elements;
      // The length of the first column is the scale along x, and it stands for the whole node;
      // uneven scaling would not show in the mark.
      const scale = Math.sqrt(at[0] * at[0] + at[1] * at[1] + at[2] * at[2]);
      const height = Math.max(0, at[13]);
      // Who rises leaves a smaller, weaker shadow behind, and none from the clouds.
      if (height > 6) continue;
      // At height 3 a shadow of radius 1 shrinks to 0.75 and its strength falls to 0.5. Rings keep
      // their radius, and their branches of the shader do not read the strength.
      places[count * 4] = at[12];
      places[count * 4 + 1] = at[14];
      places[count * 4 + 2] = mark.radius * scale * (mark.kind === MarkKind.shadow ? 1 - height / 12 : 1);
      places[count * 4 + 3] = 1 - height / 6;
      kinds[count] = mark.kind;
      count += 1;
    }
    this.geometry.instanceCount = count;
    upload(this.places, count);
    upload(this.kinds, count);
  }

  /**
   * Nothing is copied over from the old arrays, as `update` fills the new ones from the start in
   * the same call.
   */
  private hold(count: number): void {
    this.places = new InstancedBufferAttribute(new Float32Array(count * 4), 4).setUsage(DynamicDrawUsage);
    this.kinds = new InstancedBufferAttribute(new Float32Array(count), 1).setUsage(DynamicDrawUsage);
    this.geometry.setAttribute('place', this.places);
    this.geometry.setAttribute('kind', this.kinds);
  }
}

/**
 * Sends only the filled front: three marks make 12 numbers of `places` and 3 of `kinds`. Earlier
 * ranges are cleared first, or they would pile up over updates that were not drawn.
 */
function upload(attribute: InstancedBufferAttribute, count: number): void {
  attribute.clearUpdateRanges();
  attribute.addUpdateRange(0, count * attribute.itemSize);
  attribute.needsUpdate = true;
}

/**
 * A raw material gets no declarations from three, so precision, matrices and attributes are all
 * declared here. There is no model matrix, because the places are already in world coordinates;
 * the fixed height keeps a mark on the ground when its figure rises.
 */
const VERTEX = `
precision highp float;
uniform mat4 viewMatrix;
uniform mat4 projectionMatrix;
attribute vec3 position;
attribute vec4 place;
attribute float kind;
varying vec2 at;
varying float strength;
varying float what;
void main() {
  at = position.xz;
  strength = place.w;
  what = kind;
  gl_Position = projectionMatrix * viewMatrix * vec4(place.x + position.x * place.z, 0.012, place.y + position.z * place.z, 1.0);
}`;

/**
 * Kinds arrive as floats and are told apart at the halves: below 0.5 a shadow, above 2.5 a range,
 * and between them 1.5 parts the red ring from the green one. Each shape fades out before or at
 * distance 1, so the quad's corners stay empty.
 */
const FRAGMENT = `
precision highp float;
uniform float time;
varying vec2 at;
varying float strength;
varying float what;
void main() {
  float far = length(at);
  if (what < 0.5) {
    float dark = 1.0 - smoothstep(0.25, 1.0, far);
    gl_FragColor = vec4(0.024, 0.047, 0.094, dark * 0.8 * strength);
    return;
  }
  if (what > 2.5) {
    // Strokes that wander slowly round a wide piece of ground.
    float line = smoothstep(0.972, 0.978, far) * (1.0 - smoothstep(0.988, 0.994, far));
    float strokes = smoothstep(-0.2, 0.1, sin(atan(at.y, at.x) * 36.0 + time * 0.8));
    float inside = smoothstep(0.8, 0.98, far) * (1.0 - step(0.98, far)) * 0.16;
    gl_FragColor = vec4(0.55, 0.95, 0.85, line * strokes * 0.85 + inside);
    return;
  }
  // A thin ring with four bright arcs that wander round it, the way the drum star turns.
  float ring = smoothstep(0.78, 0.84, far) * (1.0 - smoothstep(0.92, 0.98, far));
  float arcs = smoothstep(0.2, 0.9, sin(atan(at.y, at.x) * 4.0 + time * 1.6));
  float glow = (1.0 - smoothstep(0.5, 1.0, far)) * smoothstep(0.2, 0.8, far) * 0.35;
  vec3 colour = what < 1.5 ? vec3(1.0, 0.33, 0.2) : vec3(0.42, 0.93, 0.82);
  gl_FragColor = vec4(mix(colour, vec3(1.0, 0.96, 0.87), arcs * 0.45), min(1.0, ring * (0.55 + 0.45 * arcs) + glow));
}`;
