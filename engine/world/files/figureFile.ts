import { BufferAttribute, BufferGeometry, Matrix4, SkinnedMesh, type Mesh, type MeshBasicMaterial } from 'three';
import { Loader } from '../../Loader';
import type { Clip, Track } from '../Clip';
import { Model } from '../Model';
import { buildNodes, materialOf, nodesOf, readMaterial, type MaterialFile, type MeshContent, type NodeEntry } from './figureFiles';
import { packArrays, unpackArrays } from './packArrays';
import { packSteps, unpackSteps } from './steps';

/*
 * A figure as one small file: places are whole parts of a metre, turns whole parts of the largest, and the pictures of a
 * movement follow each other evenly. Figures that move alike name one file with the clips of them all.
 */

interface ClipEntry {
  name: string;
  loop: boolean;
  /** Ground speed at which the feet do not slide. */
  speed: number;
  seconds: number;
  pictures: number;
  /** Names of the joints that turn, move and change their size. */
  joints: Record<Channel, string[]>;
}

/** Where the clips of a figure lie that others share, and its own size. What `more` holds comes when nobody waits for a first view. */
interface SharedClips {
  file: string;
  more: string;
  scale: number;
}

interface FigureHead {
  nodes: NodeEntry[];
  materials: MaterialFile[];
  clips: ClipEntry[];
  shared?: SharedClips;
}

type Lists = Record<string, Uint8Array>;

/** A corner's place, and what joints do: what moves must not shake. */
const PLACE = 1 / 512;
const MOVE = 1 / 2048;
/** Colours of corners run into each other: more of them nobody sees. */
const SHADES = 64;
const channels = {
  quaternion: { size: 4, unit: 64 / 32767 },
  position: { size: 3, unit: MOVE },
  scale: { size: 3, unit: MOVE },
} as const;
type Channel = keyof typeof channels;
const channelNames = Object.keys(channels) as Channel[];

// ---- reading ----

export async function readFigure(bytes: ArrayBuffer): Promise<Model> {
  const { head, arrays } = unpackArrays(new Uint8Array(bytes));
  const { nodes, materials, clips, shared } = head as FigureHead;
  const lists = arrays as Lists;
  const played = shared ? await sharedClips(shared.file, shared.scale) : readClips(clips, lists);
  const root = buildNodes(nodes, (name) => (name.startsWith('mesh') ? readGeometry(name, lists) : readMaterial(materials[Number(name)], () => null)));
  const model = new Model(root, played);
  if (shared) moreClips.when(() => void addMore(shared, model, played));
  return model;
}

/** When clips may come that no first view needs; the game knows. */
export const moreClips = { when: (load: () => void): void => load() };

const RETRY_MS = 10_000;

async function addMore({ more, scale }: SharedClips, model: Model, played: Clip[]): Promise<void> {
  while (!model.destroyed) {
    const clips = await sharedClips(more, scale).catch(() => null);
    if (clips) return void played.push(...clips);
    await new Promise((done) => setTimeout(done, RETRY_MS));
  }
}

function readGeometry(name: string, lists: Lists): MeshContent {
  const geometry = new BufferGeometry();
  const places = new Int16Array(unpackSteps(lists[`${name}.position`], 3).buffer);
  geometry.setAttribute('position', new BufferAttribute(Float32Array.from(places, (place) => place * PLACE), 3));
  geometry.setAttribute('color', new BufferAttribute(lists[`${name}.color`], 4, true));
  if (lists[`${name}.skinIndex`]) {
    geometry.setAttribute('skinIndex', new BufferAttribute(lists[`${name}.skinIndex`], 4));
    geometry.setAttribute('skinWeight', new BufferAttribute(lists[`${name}.skinWeight`], 4, true));
  }
  geometry.setIndex(new BufferAttribute(unpackSteps(lists[`${name}.index`], 3), 1));
  const binds = lists[`${name}.binds`] as unknown as Float32Array | undefined;
  return {
    geometry,
    binds: Array.from({ length: (binds?.length ?? 0) / 3 }, (_, i) => new Matrix4().makeTranslation(binds![i * 3], binds![i * 3 + 1], binds![i * 3 + 2])),
  };
}

function readClips(entries: readonly ClipEntry[], lists: Lists): Clip[] {
  return entries.map(({ name, loop, speed, seconds, pictures, joints }) => {
    const times = Float32Array.from({ length: pictures }, (_, i) => (i / (pictures - 1)) * seconds);
    const tracks = channelNames.flatMap((channel): Track[] => {
      const { size, unit } = channels[channel];
      const names = joints[channel];
      if (!names.length) return [];
      const numbers = new Int16Array(unpackSteps(lists[`${name}.${channel}`], size).buffer);
      const length = pictures * size;
      return names.map((joint, i) => ({
        name: `${joint}.${channel}`,
        times,
        values: Float32Array.from(numbers.subarray(i * length, (i + 1) * length), (number) => number * unit),
      }));
    });
    return { name, duration: seconds, tracks, userData: { loop, speed } };
  });
}

const files = new Map<string, Promise<readonly Clip[]>>();

/** The clips of a file, of a figure as large as a man. Whoever knows that they will be needed can ask for them earlier. */
export function clipsIn(file: string): Promise<readonly Clip[]> {
  let clips = files.get(file);
  if (!clips) {
    clips = fetchClips(file);
    clips.catch(() => files.delete(file));
    files.set(file, clips);
  }
  return clips;
}

/** Turns are the same for large and small; what moves goes as far as the figure is large. */
async function sharedClips(file: string, scale: number): Promise<Clip[]> {
  return (await clipsIn(file)).map(({ name, duration, tracks, userData }) => {
    const sized = tracks.map((track) =>
      track.name.endsWith('.position') ? { ...track, values: Float32Array.from(track.values, (value) => value * scale) } : track,
    );
    return { name, duration, tracks: sized, userData: { ...userData, speed: Number(userData.speed) * scale } };
  });
}

async function fetchClips(file: string): Promise<Clip[]> {
  const bytes = await new Promise<unknown>((done) => { Loader.load(file, 'buffer', done); });
  if (!bytes) throw new Error(`${file} did not arrive`);
  Loader.drop(file, 'buffer');
  const { head, arrays } = unpackArrays(new Uint8Array(bytes as ArrayBuffer));
  return readClips((head as FigureHead).clips, arrays as Lists);
}

// ---- writing ----

type Written = Record<string, Uint8Array | Float32Array>;

/** A figure painted in the colours of its corners. With `shared` its clips are left out. */
export function writeFigureFile(model: Model, shared?: SharedClips): Uint8Array {
  const arrays: Written = {};
  const materials: MaterialFile[] = [];
  const nodes = nodesOf(model, (mesh) => {
    const name = `mesh${materials.length}`;
    writeGeometry(name, mesh, arrays);
    return { mesh: name, material: String(materials.push(materialOf(mesh.material as MeshBasicMaterial)) - 1) };
  });
  const clips = shared ? [] : writeClips(model.animations, arrays);
  return packArrays({ head: { nodes, materials, clips, shared } satisfies FigureHead, arrays });
}

/** Clips alone, for all figures that move like this one. */
export function writeClipsFile(clips: readonly Clip[]): Uint8Array {
  const arrays: Written = {};
  return packArrays({ head: { nodes: [], materials: [], clips: writeClips(clips, arrays) } satisfies FigureHead, arrays });
}

function writeGeometry(name: string, mesh: Mesh, arrays: Written): void {
  const { attributes, index } = mesh.geometry;
  const bytes = (attribute: string, most: number, steps = 255): Uint8Array =>
    Uint8Array.from(attributes[attribute].array, (value) => Math.round((Math.round((value / most) * steps) * 255) / steps));
  arrays[`${name}.position`] = packSteps(whole(attributes.position.array, PLACE), 3);
  arrays[`${name}.color`] = bytes('color', 65535, SHADES - 1);
  arrays[`${name}.index`] = packSteps(index!.array, 3);
  if (!(mesh instanceof SkinnedMesh)) return;
  arrays[`${name}.skinIndex`] = bytes('skinIndex', 255);
  arrays[`${name}.skinWeight`] = bytes('skinWeight', 255);
  arrays[`${name}.binds`] = Float32Array.from((mesh.skeleton.boneInverses as Matrix4[]).flatMap(({ elements }) => elements.slice(12, 15)));
}

function writeClips(clips: readonly Clip[], arrays: Written): ClipEntry[] {
  return clips.map(({ name, duration, tracks, userData }) => {
    const joints = { quaternion: [], position: [], scale: [] } as Record<Channel, string[]>;
    for (const channel of channelNames) {
      const own = tracks.filter((track) => track.name.endsWith(`.${channel}`));
      joints[channel] = own.map((track) => track.name.slice(0, track.name.lastIndexOf('.')));
      const { size, unit } = channels[channel];
      if (own.length) arrays[`${name}.${channel}`] = packSteps(whole(own.flatMap(({ values }) => Array.from(values)), unit), size);
    }
    return { name, loop: userData.loop !== false, speed: Number(userData.speed) || 0, seconds: duration, pictures: tracks[0]?.times.length ?? 0, joints };
  });
}

function whole(values: ArrayLike<number>, unit: number): number[] {
  return Array.from(values, (value) => {
    const number = Math.round(value / unit);
    if (Math.abs(number) > 32767) throw new RangeError(`${value} is too far for a figure`);
    return number;
  });
}
