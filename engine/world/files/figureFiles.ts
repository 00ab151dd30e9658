import {
  Bone, BufferAttribute, BufferGeometry, DoubleSide, FrontSide, Group, Matrix4, Mesh, MeshBasicMaterial, Object3D, Skeleton, SkinnedMesh, type Texture,
} from 'three';
import { assign } from '../../assign';
import type { Clip } from '../Clip';
import { Model } from '../Model';
import { packArrays, unpackArrays } from './packArrays';

/*
 * A figure as several files, as actor archives carry it:
 *   .lh    the hierarchy (JSON): nodes, and which mesh, material and clips they use
 *   .lmat  a material (JSON): how it is painted, and its pictures
 *   .lm    a mesh, .lani an animation: a record with its lists of numbers
 * Paths are relative to the file that names them.
 */

/** One picture of a material. */
export interface TextureEntry {
  name: string;
  path: string;
  /** Width, height, format, smaller copies. */
  constructParams?: unknown[];
  /** How it repeats and is smoothed. */
  propertyParams?: Record<string, unknown>;
}

export interface MaterialFile {
  /** 1 to 3; they differ in what else they may hold. */
  version: number;
  props: { vertexColors?: boolean; doubleSided?: boolean; textures?: TextureEntry[] };
}

export interface NodeEntry {
  name: string;
  /** Place in the list; -1 hangs on the figure itself. */
  parent: number;
  position?: number[];
  rotation?: number[];
  scale?: number[];
  isBone?: boolean;
  mesh?: string;
  material?: string;
  /** Places in the list of the bones that bend the mesh. */
  joints?: number[];
}

export interface HierarchyFile {
  version: number;
  nodes: NodeEntry[];
  clips: { name: string; path: string; loop: boolean; speed: number }[];
}

/** A mesh, and where its bones were when it was bound to them. */
export interface MeshContent {
  geometry: BufferGeometry;
  binds: Matrix4[];
}

// ---- reading ----

/** What a hierarchy needs besides itself, in four levels: meshes, materials, nothing so far, animation clips. */
export function innerFiles(hierarchy: HierarchyFile): [meshes: string[], materials: string[], other: string[], clips: string[]] {
  const unique = (paths: (string | undefined)[]): string[] => [...new Set(paths.filter((path) => path !== undefined))];
  return [
    unique(hierarchy.nodes.map((node) => node.mesh)),
    unique(hierarchy.nodes.map((node) => node.material)),
    [],
    unique(hierarchy.clips.map((clip) => clip.path)),
  ];
}

export function readMesh(bytes: Uint8Array): MeshContent {
  const { head, arrays } = unpackArrays(bytes);
  const { attributes, joints } = head as { attributes: Record<string, { size: number; normalized: boolean }>; joints: number };
  const geometry = new BufferGeometry();
  for (const [name, { size, normalized }] of Object.entries(attributes)) geometry.setAttribute(name, new BufferAttribute(arrays[name], size, normalized));
  if (arrays.index) geometry.setIndex(new BufferAttribute(arrays.index, 1));
  const binds = Array.from({ length: joints }, (_, i) => new Matrix4().fromArray(arrays.binds, i * 16));
  return { geometry, binds };
}

export function readClip(bytes: Uint8Array): Clip {
  const { head, arrays } = unpackArrays(bytes);
  const { name, duration, tracks } = head as { name: string; duration: number; tracks: string[] };
  return { name, duration, tracks: tracks.map((track, i) => ({ name: track, times: arrays[`t${i}`], values: arrays[`v${i}`] })), userData: {} };
}

/** `get` answers the textures that the material names. */
export function readMaterial(file: MaterialFile, get: (path: string) => unknown): MeshBasicMaterial {
  const picture = file.props.textures?.[0];
  return new MeshBasicMaterial({
    vertexColors: file.props.vertexColors ?? false,
    side: file.props.doubleSided ? DoubleSide : FrontSide,
    map: picture ? ((get(picture.path) as Texture | undefined) ?? null) : null,
  });
}

/** Hangs the nodes together. `get` answers their meshes and materials; what is missing is left out. */
export function buildNodes(entries: readonly NodeEntry[], get: (path: string) => unknown): Group {
  const root = new Group();
  const binds = new Map<Object3D, Matrix4[]>();
  const nodes = entries.map((entry) => {
    const mesh = entry.mesh ? (get(entry.mesh) as MeshContent | undefined) : undefined;
    const material = entry.material ? (get(entry.material) as MeshBasicMaterial | undefined) : undefined;
    const node = mesh
      ? new (entry.joints ? SkinnedMesh : Mesh)(mesh.geometry, material ?? new MeshBasicMaterial())
      : entry.isBone
        ? new Bone()
        : new Object3D();
    if (mesh) binds.set(node, mesh.binds);
    node.name = entry.name;
    if (entry.position) node.position.fromArray(entry.position);
    if (entry.rotation) node.quaternion.fromArray(entry.rotation);
    if (entry.scale) node.scale.fromArray(entry.scale);
    return node;
  });
  entries.forEach(({ parent }, i) => (nodes[parent] ?? root).add(nodes[i]));
  root.updateMatrixWorld(true);
  entries.forEach(({ joints }, i) => {
    const node = nodes[i];
    if (node instanceof SkinnedMesh && joints) node.bind(new Skeleton(joints.map((at) => nodes[at] as Bone), binds.get(node)), new Matrix4());
  });
  return root;
}

/** Puts a figure together. `get` answers its meshes, materials and clips; what is missing is left out. */
export function readHierarchy(file: HierarchyFile, get: (path: string) => unknown): Model {
  const root = buildNodes(file.nodes, get);
  const clips = file.clips.flatMap(({ name, path, loop, speed }) => {
    const clip = get(path) as Clip | undefined;
    if (!clip) return [];
    clip.name = name;
    clip.userData = { loop, speed };
    return [clip];
  });
  return new Model(root, clips);
}

// ---- writing ----

/** All nodes of a figure. `add` keeps a mesh and answers where it and its material lie. */
export function nodesOf(model: Model, add: (mesh: Mesh) => Pick<NodeEntry, 'mesh' | 'material'>): NodeEntry[] {
  const order: Object3D[] = [];
  for (const child of model.source.children) child.traverse((node) => order.push(node));
  return order.map((node) => {
    const entry: NodeEntry = { name: node.name, parent: order.indexOf(node.parent!) };
    if (node.position.lengthSq()) entry.position = node.position.toArray();
    if (node.quaternion.w !== 1) entry.rotation = node.quaternion.toArray() as number[];
    if (node.scale.x !== 1 || node.scale.y !== 1 || node.scale.z !== 1) entry.scale = node.scale.toArray();
    if (node instanceof Bone) entry.isBone = true;
    if (node instanceof Mesh) assign(entry, add(node));
    if (node instanceof SkinnedMesh) entry.joints = node.skeleton.bones.map((bone) => order.indexOf(bone));
    return entry;
  });
}

/** Takes a figure apart into its files, by path. */
export function writeFigure(model: Model): Record<string, string | Uint8Array> {
  const files: Record<string, string | Uint8Array> = {};
  let number = 0;
  const nodes = nodesOf(model, (node) => {
    const [mesh, material] = [`mesh/${number}.lm`, `material/${number}.lmat`];
    number += 1;
    files[mesh] = writeMesh(node);
    files[material] = JSON.stringify(materialOf(node.material as MeshBasicMaterial));
    return { mesh, material };
  });
  const clips = model.animations.map((clip) => {
    const path = `clip/${clip.name}.lani`;
    files[path] = writeClip(clip);
    return { name: clip.name, path, loop: clip.userData.loop !== false, speed: Number(clip.userData.speed) || 0 };
  });
  files['figure.lh'] = JSON.stringify({ version: 1, nodes, clips } satisfies HierarchyFile);
  return files;
}

function writeMesh(mesh: Mesh): Uint8Array {
  const { geometry } = mesh;
  const attributes: Record<string, { size: number; normalized: boolean }> = {};
  const arrays: Record<string, never> = {};
  for (const [name, attribute] of Object.entries(geometry.attributes)) {
    attributes[name] = { size: attribute.itemSize, normalized: attribute.normalized };
    arrays[name] = (attribute as BufferAttribute).array as never;
  }
  if (geometry.index) arrays.index = geometry.index.array as never;
  const binds = mesh instanceof SkinnedMesh ? mesh.skeleton.boneInverses : [];
  if (binds.length) arrays.binds = new Float32Array(binds.flatMap((matrix) => matrix.elements)) as never;
  return packArrays({ head: { attributes, joints: binds.length }, arrays });
}

function writeClip(clip: Clip): Uint8Array {
  const arrays: Record<string, Float32Array> = {};
  clip.tracks.forEach(({ times, values }, i) => {
    arrays[`t${i}`] = Float32Array.from(times);
    arrays[`v${i}`] = Float32Array.from(values);
  });
  return packArrays({ head: { name: clip.name, duration: clip.duration, tracks: clip.tracks.map(({ name }) => name) }, arrays });
}

export function materialOf(material: MeshBasicMaterial): MaterialFile {
  return { version: 3, props: { vertexColors: material.vertexColors, doubleSided: material.side === DoubleSide, textures: [] } };
}
