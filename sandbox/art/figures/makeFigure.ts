import { strToU8 } from 'fflate';
import { GLTFLoader } from 'three/addons/loaders/GLTFLoader.js';
import { writeClipsFile, writeFigureFile } from '#engine/world/files/figureFile';
import { writeFigure } from '#engine/world/files/figureFiles';
import { Model } from '#engine/world/Model';
import { archive } from '../archive';
import { figure, isFigure } from './make/figure';
import type { Bearing } from './make/peoplePoses';

/** `actor`: the folder that the client names; `id`: for roles "<1 man or 2 woman>/<look>". */
export interface FigureOrder {
  actor: string;
  id: string;
  /** What to draw, where the folder's usual kind and the id should not decide. */
  kind?: string;
  type?: string;
  /** What it is called: it shows what the words say. */
  name?: string;
  /** For pictures: a clip and its second, "magic0:0.4". */
  pose?: string;
  /** As one small file where nothing is said: else as an archive of several files, or as glTF, which other programs read. */
  form?: 'archive' | 'gltf';
}

// Which of our kinds stands in for each kind of actor, and of which type where the id should not choose.
const kinds: Record<string, { kind: string; type?: string }> = {
  npc: { kind: 'npc' },
  monster: { kind: 'monster' },
  wing: { kind: 'wing' },
  weapon: { kind: 'weapon' },
  godweapon: { kind: 'weapon' },
  mount: { kind: 'mount' },
  pet: { kind: 'pet' },
  godanm: { kind: 'pet', type: 'qilin' },
  yuangod: { kind: 'pet', type: 'dragon' },
  xixuekerun: { kind: 'pet', type: 'dragon' },
  demongod: { kind: 'monster', type: 'ogre' },
  demonsoul: { kind: 'monster', type: 'wraith' },
  wuhun: { kind: 'monster', type: 'vixen' },
};

const LAST_DEMON = 900;

/** The clips of people lie in a folder of their own, as "<1 man or 2 woman>-<bearing>": what one sees at once, and in "more" what they do later. */
const CLIPS = 'clips';
const MORE = 'more/';
const first = ['stand', 'idle', 'walk', 'run', 'die'];
/** Players, who have no bearing, are also found riding or giving strength to others. */
const foundIn: ReadonlySet<string> = new Set([...first, 'ride', 'rrun', 'chuangong']);
const firstOf = (id: string): ReadonlySet<string> => (id.includes('-') ? new Set(first) : foundIn);

export async function make(order: FigureOrder): Promise<Uint8Array | undefined> {
  const file = makeFile(order);
  if (!file || order.form === 'gltf') return file;
  const model = await readGltf(file);
  if (order.actor === CLIPS) return writeClipsFile(model.animations.filter(({ name }) => firstOf(order.id).has(name) !== order.id.startsWith(MORE)));
  if (order.form !== 'archive') {
    const { moves, scale } = model.source.userData as { moves?: string; scale: number };
    return writeFigureFile(model, moves ? { file: `res/actors/${CLIPS}/${moves}.lh`, more: `res/actors/${CLIPS}/${MORE}${moves}.lh`, scale } : undefined);
  }
  return archive(
    Object.fromEntries(Object.entries(writeFigure(model)).map(([path, content]) => [path, typeof content === 'string' ? strToU8(content) : content])),
  );
}

export async function readGltf(file: Uint8Array): Promise<Model> {
  const { scene, animations } = await new GLTFLoader().parseAsync(file.slice().buffer as ArrayBuffer, '');
  return new Model(scene, animations);
}

/** Whether there is a figure of this type; where none is named, its name or number chooses one of the kind. */
export function canMake({ actor, kind, type }: FigureOrder): boolean {
  const known = kinds[actor];
  return known !== undefined && (type === undefined || isFigure(kind ?? known.kind, type));
}

/** A figure as glTF; `lit`: with the normals that a lamp needs. */
export function makeFile({ actor, id, kind, type, name }: FigureOrder, lit = false): Uint8Array | undefined {
  if (actor === 'role') {
    const [sex, look] = id.split('/');
    return figure('role', `${sex === '1' ? 'm' : 'f'}_${look}`, { name });
  }
  if (actor === CLIPS) {
    const [sex, bearing] = id.replace(MORE, '').split('-');
    return figure('role', sex === '1' ? 'm' : 'f', { scale: 1, look: { bearing: bearing as Bearing } });
  }
  if (actor === 'replace') return figure('drop', 'replace', { type: 'mist', outline: false });
  // Umbrellas fly beside a role like demon gods.
  if (actor === 'demongod' && Number(id) > LAST_DEMON) return figure('umbrella', id);
  const known = kinds[actor];
  return known && figure(kind ?? known.kind, id, { type: type ?? known.type, name, lit });
}
