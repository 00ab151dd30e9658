import { type Beast, readName, type Said } from '../../words';
import { ghostgeneral, seadragonking, templeguardian } from './armedLords';
import { namedWeapon } from './arms';
import type { BodyMotion } from './bake';
import { beastLook, type BeastLook, type BeastName, BEASTS } from './beastLooks';
import { beast } from './beasts';
import { CARTS } from './carts';
import { PETS } from './companions';
import { drop, type Drop, DROP_JOINTS, DROPS } from './drops';
import { flySword } from './flysword';
import { type FigureNode, glb } from './glb';
import { thunderroc, vermilionbird } from './greatBirds';
import { dressedBeasts } from './legends';
import type { Look } from './look';
import { dressed, role } from './looks';
import { dice as diceOf, type Dice } from './math';
import type { Mesh } from './mesh';
import { isOre, ore } from './ores';
import { person } from './people';
import { peopleMotion } from './peopleClips';
import { jointsOf, SKINNED } from './peopleSkeleton';
import type { JointRow } from './rig';
import { scorpionqueen } from './scorpionQueen';
import { seaserpent } from './snakes';
import { mountaingiant, stoneape } from './stoneLords';
import { DEMONS, FOLK } from './tables/folk';
import { PROPS } from './props';
import { TREASURES } from './treasures';
import { weapon, type WeaponForm, WEAPONS } from './weapons';
import { kun } from './whale';
import { wingMotion, type WingForm, wings, WINGS } from './wings';
import { namedWings } from './wingspan';

export interface FigureOptions {
  /** What it is called: its words choose form, colours and what it wears. */
  name?: string;
  /** One of its kind in `KINDS`, any of `FOLK` and `DEMONS`, or one of those who look the same every time. */
  type?: string;
  woman?: boolean;
  scale?: number;
  /** Single parameters of people or beasts. */
  look?: Partial<Look> | Partial<BeastLook>;
  /** With normals and a material that needs lamps. */
  lit?: boolean;
  /** Without the ink line a figure has half the triangles, for crowds. */
  outline?: boolean;
}

/** A figure that looks the same every time. */
export interface Made {
  mesh: Mesh;
  motion: BodyMotion;
  scale: number;
}
type Makers = Readonly<Record<string, () => Made>>;
/** Each type of these kinds has a maker of its own. Any other kind may ask for them too, as pets and mounts in a smaller size. */
const own: Readonly<Record<'boss' | 'companion' | 'treasure' | 'prop', Makers>> = {
  boss: {
    ...dressedBeasts, vermilionbird, thunderroc, seaserpent, kun,
    stoneape, mountaingiant, ghostgeneral, templeguardian, seadragonking, scorpionqueen,
  },
  companion: PETS,
  treasure: TREASURES,
  prop: { ...PROPS, ...CARTS },
};
const makers: Makers = Object.assign({}, ...Object.values(own).reverse());
const sizes: Readonly<Record<string, number>> = { pet: 0.36, mount: 0.62 };

/** The types that an id may pick, in the order of how often they come up. Other folk and demons come by their name only. */
export const KINDS: Readonly<Record<string, readonly string[]>> = {
  role: ['man', 'woman'],
  npc: ['villager', 'villager', 'villager', 'scholar', 'scholar', 'guard', 'guard', 'elder', 'child'],
  monster: [...BEASTS.filter((name) => name !== 'crane' && name !== 'deer'), 'ogre', 'vixen', 'wraith'],
  weapon: WEAPONS,
  wing: WINGS,
  mount: BEASTS,
  pet: BEASTS.filter((name) => name !== 'buffalo'),
  drop: DROPS,
  flysword: WEAPONS,
  umbrella: ['umbrella'],
  ...Object.fromEntries(Object.entries(own).map(([kind, types]) => [kind, Object.keys(types)])),
};

/** Whether there is such a figure; further folk, demons and ores come by their names alone. */
export function isFigure(kind: string, type: string): boolean {
  if (type in makers || KINDS[kind]?.includes(type)) return true;
  return (kind === 'npc' && type in FOLK) || (kind === 'monster' && type in DEMONS) || (kind === 'drop' && isOre(type));
}

/** Beasts that names tell, by ours. */
const otherNames: Partial<Record<Beast, BeastName>> = { kylin: 'qilin', ox: 'buffalo' };
/** The type that a name tells, if this kind has it. */
function toldType(kind: string, { beast: name }: Said): string | undefined {
  const type = name && (otherNames[name] ?? name);
  return type && BEASTS.includes(type as BeastName) && KINDS[kind].includes(type) ? type : undefined;
}

/**
 * Makes one figure as the bytes of a .glb file. The same kind and id give the same bytes.
 * The id is any text or number; for a role "m..." is a man, "f..." a woman ("f_12"), anything else is decided by the id.
 */
export function figure(kind: string, id: string | number, options: FigureOptions = {}): Buffer {
  if (!KINDS[kind]) throw new RangeError(`unknown kind of figure: ${kind}`);
  const dice = diceOf(`${kind}/${id}`);
  const said = options.name ? readName(options.name) : undefined;
  const type = options.type ?? (said && toldType(kind, said)) ?? dice.pick(KINDS[kind]);
  if (!isFigure(kind, type)) throw new RangeError(`unknown type of ${kind}: ${type}`);
  const name = `${kind}-${type}`;
  if (type in makers) {
    const { mesh, motion, scale } = makers[type]();
    const size = options.scale ?? scale * (sizes[kind] ?? 1);
    return moving(name, mesh, { ...motion, joints: crowned(mesh, motion.joints, size) }, { ...options, scale: size }, 0.8);
  }
  switch (kind) {
    case 'weapon':
    case 'umbrella':
      return still(name, armed(dice, type, said), [{ name: 'root', parent: -1, at: [0, 0, 0] }], options);
    case 'drop':
      return still(name, isOre(type) ? ore(type) : drop(dice, type as Drop), DROP_JOINTS, options);
    case 'wing':
      return moving(name, said && !options.type ? namedWings(said) : wings(dice, type as WingForm), wingMotion(), options, 1);
    case 'flysword': {
      const { mesh, motion } = flySword(armed(dice, type, said));
      return moving(name, mesh, motion, options, 1);
    }
  }
  const look = personLook(dice, kind, type, id, options, said);
  return look ? somebody(name, { ...look, ...(options.look as Partial<Look>) }, options) : animal(name, dice, kind, type as BeastName, options, said);
}

const armed = (dice: Dice, type: string, said: Said | undefined): Mesh =>
  said ? namedWeapon(said, type as WeaponForm) : weapon(dice, type as WeaponForm);

/** How a person or demon looks; nothing for beasts. */
function personLook(
  dice: Dice,
  kind: string,
  type: string,
  id: string | number,
  { woman, type: asked }: FigureOptions,
  said: Said | undefined,
): Look | undefined {
  if (kind === 'role') {
    const [, sign] = /^([mf])(?![a-z])/i.exec(String(id)) ?? [];
    const isWoman = woman ?? (asked || !sign ? type === 'woman' : sign.toLowerCase() === 'f');
    return { ...role(dice, isWoman), ...(said && dressed(said)) };
  }
  if (kind === 'npc') return FOLK[type as keyof typeof FOLK](dice, woman ?? dice.chance(type === 'guard' ? 0.15 : 0.5));
  return type in DEMONS ? DEMONS[type as keyof typeof DEMONS](dice) : undefined;
}

/** People of one sex and bearing share their clips. */
function somebody(name: string, look: Look, options: FigureOptions): Buffer {
  const sex = look.woman ? 1 : 0;
  const motion = { ...peopleMotion(sex, look.bearing), joints: jointsOf(sex), skinned: SKINNED };
  const moves = `${sex + 1}${look.bearing ? `-${look.bearing}` : ''}`;
  return moving(name, person(look), motion, { ...options, scale: options.scale ?? look.scale }, undefined, moves);
}

function animal(name: string, dice: Dice, kind: string, type: BeastName, options: FigureOptions, said: Said | undefined): Buffer {
  const look = { ...beastLook(dice, type, kind, said), ...(options.look as Partial<BeastLook>) };
  const { mesh, motion } = beast(type, look);
  return moving(name, mesh, motion, { ...options, scale: options.scale ?? look.scale }, 0.8);
}

/** Names hang over the joint "head": it goes on top of crests and horns, and what turns the skull is called so. */
function crowned(mesh: Mesh, joints: readonly JointRow[], scale: number): readonly JointRow[] {
  if (!mesh.carriers.includes('head')) return joints;
  const [, , [x, , z]] = joints.find(([name]) => name === 'head')!;
  const top = mesh.points.reduce((high, at) => (Math.hypot(at[0] - x, at[2] - z) < 0.72 ? Math.max(high, at[1]) : high), 0);
  const skull = <T extends string | null>(name: T): T | 'skull' => (name === 'head' ? 'skull' : name);
  return [...joints.map(([name, parent, at]): JointRow => [skull(name), skull(parent), at]), ['head', 'skull', [x, top - 0.4 / scale, z]]];
}

/** `foot`: how light the feet are. */
function moving(name: string, mesh: Mesh, motion: BodyMotion, { scale = 1, lit, outline }: FigureOptions, foot?: number, moves?: string): Buffer {
  const { rest, turns, clips, joints, skinned } = motion;
  const numbers = new Map(joints.map(([joint], i) => [joint, i]));
  const nodes = joints.map(([joint, parent, at], i): FigureNode => ({
    name: joint,
    parent: parent ? numbers.get(parent)! : -1,
    at,
    turn: rest.turns[i],
    move: rest.moves[i],
  }));
  const surface = mesh.finish({ normals: lit, outline, foot, turns, scale });
  return glb({ name, surface, nodes, skinned, clips, moves, scale, lit, outline });
}

function still(name: string, mesh: Mesh, nodes: readonly FigureNode[], { scale, lit, outline }: FigureOptions): Buffer {
  return glb({ name, surface: mesh.finish({ normals: lit, outline, foot: 1, scale }), nodes, skinned: 0, lit, outline });
}
