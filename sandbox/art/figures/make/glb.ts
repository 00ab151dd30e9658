// Writes glTF 2.0 binary.
import type { PackedClip } from './bake';
import type { Turn, Vector } from './math';
import type { Surface } from './surface';

/**
 * Places are measured in the whole figure, not from the parent; treeOf turns them into steps from
 * parent to child.
 */
export interface FigureNode {
  name: string;
  /** Its number, or -1. */
  parent: number;
  /** Where it is in the figure at rest. */
  at: Vector;
  turn?: Turn;
  move?: Vector;
}

export interface FigureParts {
  name: string;
  surface: Surface;
  nodes: readonly FigureNode[];
  /** So many of the nodes, from the first on, move the surface. */
  skinned: number;
  clips?: readonly PackedClip[];
  /** Name of the clips, where other figures have the same ones. */
  moves?: string;
  /** For lamps, with normals. */
  lit?: boolean;
  outline?: boolean;
  scale?: number;
}

// Numbers finer than anyone sees only make the file harder to pack.
const MILLIMETRE = 1024;
const TURN = 64;
/**
 * Since 65535 / 257 is 255, rounding to this step leaves 256 levels inside 16 bits.
 */
const SHADE = 257;
/**
 * The step counts parts of one unit: with 1024, 0.1234 becomes 126 / 1024. Steps that are powers
 * of two give short binary fractions, which repeat more often and so pack better.
 */
function coarse(list: ArrayLike<number>, step: number): Float32Array {
  const rounded = new Float32Array(list.length);
  for (let i = 0; i < list.length; i++) rounded[i] = Math.round(list[i] * step) / step;
  return rounded;
}
/**
 * The limits matter at the ends: 32767 / 64 rounds to 512, and 512 * 64 is 32768, which would wrap
 * to a negative number in an Int16Array.
 */
const coarseTurn = (x: number): number => Math.max(-32767, Math.min(32767, Math.round(x / TURN) * TURN));
const digits = (x: number, count: number): number => Number(x.toFixed(count));

type Numbers = Float32Array | Uint32Array | Uint16Array | Int16Array | Uint8Array;
const sizes = { SCALAR: 1, VEC3: 3, VEC4: 4, MAT4: 16 };
type Shape = keyof typeof sizes;
/** What a view is for, where it is for points or triangles. */
const VERTICES = 34962;
const TRIANGLES = 34963;

function componentOf(data: Numbers): number {
  if (data instanceof Uint8Array) return 5121;
  if (data instanceof Int16Array) return 5122;
  if (data instanceof Uint16Array) return 5123;
  return data instanceof Uint32Array ? 5125 : 5126;
}

/** The binary part, and what the JSON part says of it. */
class Content {
  readonly accessors: object[] = [];
  readonly bufferViews: object[] = [];
  readonly chunks: Buffer[] = [];
  size = 0;

  /**
   * Every view starts at a multiple of four bytes, as its accessors need. Six bytes of data are
   * declared as six, but two zero bytes follow and size grows by eight, so the next offset is
   * aligned again.
   */
  view(data: Numbers, target?: number): number {
    // This shares memory with the typed array instead of copying it, so the data must stay
    // unchanged until write joins the chunks.
    const bytes = Buffer.from(data.buffer, data.byteOffset, data.byteLength);
    const gap = (4 - (bytes.length % 4)) % 4;
    this.bufferViews.push({ buffer: 0, byteOffset: this.size, byteLength: bytes.length, ...(target && { target }) });
    this.chunks.push(bytes);
    if (gap) this.chunks.push(Buffer.alloc(gap));
    this.size += bytes.length + gap;
    return this.bufferViews.length - 1;
  }

  /** Answers the number by which nodes and clips name these numbers. `normalized`: the largest whole number stands for 1. */
  add(data: Numbers, type: Shape, { target, normalized, limits }: { target?: number; normalized?: true; limits?: object } = {}): number {
    const facts = { componentType: componentOf(data), ...(normalized && { normalized }), count: data.length / sizes[type], type };
    return this.accessors.push({ bufferView: this.view(data, target), ...facts, ...limits }) - 1;
  }
}

interface JsonNode {
  name: string;
  mesh?: number;
  skin?: number;
  translation?: readonly number[];
  rotation?: readonly number[];
  children?: number[];
}

export function glb({ name, surface, nodes, skinned, clips = [], moves, lit = false, outline = true, scale = 1 }: FigureParts): Buffer {
  const content = new Content();
  const attributes: Record<string, number> = pointsOf(content, surface, lit);
  const tree = treeOf(name, nodes, scale);
  const body: JsonNode = { name: 'body', mesh: 0 };
  let skins: object[] | undefined;
  if (skinned) {
    // Joint numbers are stored as bytes, so they must not pass 255. They count within the skin's
    // list, which is the first `skinned` nodes in order.
    attributes.JOINTS_0 = content.add(new Uint8Array(surface.joints), 'VEC4', { target: VERTICES });
    attributes.WEIGHTS_0 = content.add(new Uint8Array(surface.weights), 'VEC4', { target: VERTICES, normalized: true });
    skins = [skinOf(content, nodes.slice(0, skinned), scale)];
    body.skin = 0;
  }
  // The body joins the tree after all joints, so joint i keeps node number i + 1, which the skin
  // and the clips rely on. It hangs on the figure's own node, beside the root joint.
  tree[0].children!.push(tree.push(body) - 1);
  // With 65535 points the highest index is 65534, which still fits 16 bits and stays clear of
  // 65535, a value glTF does not allow as an index.
  const Indices = surface.positions.length / 3 > 65535 ? Uint32Array : Uint16Array;
  const indices = content.add(new Indices(surface.indices), 'SCALAR', { target: TRIANGLES });
  const animations = clips.map((clip) => animationOf(content, clip, scale));
  const paint = {
    name: 'paint',
    pbrMetallicRoughness: { metallicFactor: 0, roughnessFactor: 0.9 },
    ...(!outline && { doubleSided: true }),
    ...(!lit && { extensions: { KHR_materials_unlit: {} } }),
  };
  return write(content, {
    asset: { version: '2.0', generator: 'figures' },
    scene: 0,
    scenes: [{ nodes: [0], ...(moves && { extras: { moves, scale } }) }],
    nodes: tree,
    materials: [paint],
    ...(!lit && { extensionsUsed: ['KHR_materials_unlit'] }),
    ...(skins && { skins }),
    meshes: [{ name: 'body', primitives: [{ attributes, indices, material: 0 }] }],
    ...(clips.length && { animations }),
  });
}

function pointsOf(content: Content, { positions, normals, colours }: Surface, lit: boolean): Record<string, number> {
  const target = VERTICES;
  // The limits must be those of the stored numbers, so they are taken from the rounded places and
  // not from the surface's own.
  const places = coarse(positions, MILLIMETRE);
  const shades = new Uint16Array(colours.map((x) => Math.round(x / SHADE) * SHADE));
  return {
    POSITION: content.add(places, 'VEC3', { target, limits: limitsOf(places) }),
    ...(lit && { NORMAL: content.add(new Float32Array(normals), 'VEC3', { target }) }),
    COLOR_0: content.add(shades, 'VEC4', { target, normalized: true }),
  };
}

function limitsOf(places: Float32Array): { min: number[]; max: number[] } {
  const min = [1e9, 1e9, 1e9];
  const max = [-1e9, -1e9, -1e9];
  places.forEach((x, i) => {
    const axis = i % 3;
    if (x < min[axis]) min[axis] = x;
    if (x > max[axis]) max[axis] = x;
  });
  return { min, max };
}

/** The figure's own node, and all others in their order below it. */
function treeOf(name: string, nodes: readonly FigureNode[], scale: number): JsonNode[] {
  const tree: JsonNode[] = [{ name, children: [] }];
  nodes.forEach(({ name: joint, parent, at, turn, move }, i) => {
    const from = parent < 0 ? undefined : nodes[parent].at;
    // With a parent at height 1, a node at 1.5 and a scale of 2, the step is 1. A rest move is
    // added before scaling. Steps that come to zero on all axes are left out, as glTF takes zero
    // for granted.
    const translation = at.map((x, axis) => digits((x - (from?.[axis] ?? 0) + (move?.[axis] ?? 0)) * scale, 5));
    tree.push({
      name: joint,
      ...(translation.some((x) => x) && { translation }),
      ...(turn && Math.abs(turn[3]) < 0.99999 && { rotation: turn.map((x) => digits(x, 5)) }),
    });
    // A parent of -1 picks node 0, the figure itself. Other parents must come earlier in the list
    // than their children, or their entry in the tree would not exist yet.
    (tree[parent + 1].children ??= []).push(i + 1);
  });
  return tree;
}

/** Says where each joint is at rest. */
function skinOf(content: Content, joints: readonly FigureNode[], scale: number): object {
  // Each matrix is written column by column and only moves a point back by the joint's place. It
  // needs the same scale as the node translations, or the surface would tear away from its joints.
  const rests = joints.flatMap(({ at: [x, y, z] }) => [1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, -x * scale, -y * scale, -z * scale, 1]);
  return { inverseBindMatrices: content.add(new Float32Array(rests), 'MAT4'), joints: joints.map((_, i) => i + 1), skeleton: 1 };
}

function animationOf(content: Content, { name, loop, speed, times, turns, moves, sizes: scales }: PackedClip, scale: number): object {
  const samplers: object[] = [];
  const channels: object[] = [];
  // One list of times serves all channels of the clip. Its first and last entries are taken as the
  // limits, so the times must rise and there must be at least one.
  const input = content.add(times, 'SCALAR', { limits: { min: [times[0]], max: [times[times.length - 1]] } });
  const put = (node: number, path: string, output: number): void => {
    samplers.push({ input, output });
    channels.push({ sampler: samplers.length - 1, target: { node: node + 1, path } });
  };
  if (turns.size) {
    // All turns of a clip lie in one view.
    const long = times.length * 4;
    // Each joint takes four numbers for every time. A clip with 10 times gives 40 numbers or 80
    // bytes a joint, so the third joint's accessor starts at byte 160.
    const all = new Int16Array(turns.size * long);
    [...turns.values()].forEach((list, i) => all.set(list.map(coarseTurn), i * long));
    const facts = { componentType: componentOf(all), normalized: true, count: times.length, type: 'VEC4' };
    const bufferView = content.view(all);
    [...turns.keys()].forEach((node, i) => {
      const byteOffset = i * long * all.BYTES_PER_ELEMENT;
      put(node, 'rotation', content.accessors.push({ bufferView, ...(byteOffset && { byteOffset }), ...facts }) - 1);
    });
  }
  // Scaling comes before rounding, so the step is the same in the finished figure whatever its
  // scale. Moves get a step four times finer than the points. Sizes below are ratios and take no
  // scale.
  for (const [node, list] of moves) put(node, 'translation', content.add(coarse(list.map((x) => x * scale), MILLIMETRE * 4), 'VEC3'));
  for (const [node, list] of scales) put(node, 'scale', content.add(list, 'VEC3'));
  return { name, samplers, channels, extras: { loop, ...(speed && { speed: digits(speed * scale, 2) }) } };
}

const MAGIC = 0x46546c67;
const SPACE = 32;
function write({ accessors, bufferViews, chunks, size }: Content, facts: object): Buffer {
  const json = Buffer.from(JSON.stringify({ ...facts, accessors, bufferViews, buffers: [{ byteLength: size }] }));
  // The JSON part is filled up to a multiple of four with spaces, which a JSON reader skips. Its
  // length is counted in bytes, so names beyond ASCII are measured rightly.
  const text = Buffer.concat([json, Buffer.alloc((4 - (json.length % 4)) % 4, SPACE)]);
  const head = Buffer.alloc(20);
  head.writeUInt32LE(MAGIC, 0);
  head.writeUInt32LE(2, 4);
  // The 28 bytes are 12 for the file's head and 8 for the head of each of the two parts.
  head.writeUInt32LE(28 + text.length + size, 8);
  head.writeUInt32LE(text.length, 12);
  head.write('JSON', 16);
  const middle = Buffer.alloc(8);
  middle.writeUInt32LE(size, 0);
  middle.write('BIN\0', 4, 'latin1');
  return Buffer.concat([head, text, middle, ...chunks]);
}
