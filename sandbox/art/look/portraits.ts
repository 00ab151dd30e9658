import { createCanvas, type Canvas } from '@napi-rs/canvas';
import { type AnimationClip, AnimationMixer, type BufferAttribute, Mesh, SkinnedMesh, Vector3 } from 'three';
import { type FigureOrder, makeFile, readGltf } from '../figures/makeFigure';

/** From where one looks. */
interface View {
  /** Round the figure, from its front to its left side, and up over it. */
  turn: number;
  tilt: number;
  /** How many times as wide as the face, or as the figure, the picture is. */
  room: number;
  /** How much lower the middle of the face is than the picture's, in pictures. */
  lower: number;
}

const headView: View = { turn: 0.5, tilt: 0.06, room: 2.1, lower: 0 };
const wholeView: View = { turn: 0.72, tilt: 0.3, room: 1.12, lower: 0 };

/** Heads that the usual view would cut or miss, by their types. */
const headViews: Readonly<Record<string, Partial<View>>> = {
  turtle: { room: 2.6 },
  deer: { room: 1.7, lower: 0.12 },
  crane: { room: 3.6, turn: 0.75 },
  fireox: { room: 1.35, lower: 0.16 },
  kun: { room: 1.9, turn: 0.8 },
  vermilionbird: { room: 1.8, lower: 0.08 },
  qilinlord: { room: 1.9, lower: 0.14 },
  azuredragon: { lower: 0.03 },
  seadragonking: { room: 1.9, lower: 0.03 },
  templeguardian: { lower: 0.04 },
  panda: { room: 1.7 },
  rabbit: { room: 1.8, lower: -0.06 },
};

/** What is shown of a figure: all of it on clear ground, or only its shade; its head before a ground of its own; the same in a round frame. */
export type Portrait = 'whole' | 'shade' | 'head' | 'medal';

export async function paintFigure(size: number, order: FigureOrder, shows: Portrait): Promise<Canvas> {
  const isWhole = shows === 'whole' || shows === 'shade';
  const figure = light(await standing(order), size, isWhole ? wholeView : { ...headView, ...headViews[order.type ?? ''] }, !isWhole);
  if (!isWhole) return framed(figure, size, shows === 'medal');
  const canvas = createCanvas(size, size);
  const pen = canvas.getContext('2d');
  pen.drawImage(figure, 0, 0, size, size);
  if (shows === 'shade') {
    const dark = pen.createLinearGradient(0, 0, 0, size);
    dark.addColorStop(0, '#1c2c44ee');
    dark.addColorStop(1, '#060a12f6');
    pen.globalCompositeOperation = 'source-atop';
    pen.fillStyle = dark;
    pen.fillRect(0, 0, size, size);
  }
  return canvas;
}

/** The ground lets the head's colours stand out. In a round frame it is a disc, and horns and crowns reach over its upper edge. */
function framed(head: Canvas, size: number, isRound: boolean): Canvas {
  const canvas = createCanvas(size, size);
  const pen = canvas.getContext('2d');
  const [x, y, r] = isRound ? [size / 2, size * 0.53, size * 0.46] : [size / 2, size / 2, size];
  const [hue, share] = hueOf(head);
  const ground = pen.createRadialGradient(x, y - 0.2 * r, 0, x, y, r);
  for (const [at, bright] of [[0, 44], [0.55, 24], [1, 9]]) ground.addColorStop(at, `hsl(${(hue + 180) % 360} ${Math.round(18 + 34 * share)}% ${bright}%)`);
  pen.fillStyle = ground;
  if (!isRound) pen.fillRect(0, 0, size, size);
  else {
    pen.arc(x, y, r, 0, 7);
    pen.fill();
    for (const [colour, width] of [['#14100a', 0.05], ['#c9a35a', 0.028]] as const) {
      pen.strokeStyle = colour;
      pen.lineWidth = size * width;
      pen.stroke();
    }
    pen.beginPath();
    pen.arc(x, y, r - size * 0.01, 0, Math.PI);
    pen.ellipse(x, y, r, y, 0, Math.PI, 2 * Math.PI);
    pen.clip();
  }
  pen.drawImage(head, 0, 0, size, size);
  return canvas;
}

/** The hue of a picture, in degrees, and how much of it there is. */
function hueOf(head: Canvas): [hue: number, share: number] {
  const { data } = head.getContext('2d').getImageData(0, 0, head.width, head.height);
  let [x, y, all] = [0, 0, 1];
  for (let i = 0; i < data.length; i += 64) {
    const [r, g, b] = [data[i], data[i + 1], data[i + 2]];
    x += r - (g + b) / 2;
    y += (Math.sqrt(3) / 2) * (g - b);
    all += Math.max(r, g, b);
  }
  return [(Math.atan2(y, x) * 180) / Math.PI + 360, Math.min(1, (2 * Math.hypot(x, y)) / all)];
}

/** A figure as it stands: places, normals and colours of its points, and which of them are its head. */
interface Standing {
  at: Float32Array;
  normal: Float32Array;
  colour: ArrayLike<number>;
  index: ArrayLike<number>;
  head: number[];
}

async function standing(order: FigureOrder): Promise<Standing> {
  const { source, animations } = await readGltf(makeFile(order, true)!);
  const [clip, second] = order.pose?.split(':') ?? [];
  const played = animations.find(({ name }) => name === clip);
  if (played) {
    const mixer = new AnimationMixer(source);
    mixer.clipAction(played as AnimationClip).play();
    mixer.setTime(Number(second));
  }
  source.updateMatrixWorld(true);
  let body!: Mesh;
  source.traverse((node) => { if (node instanceof Mesh) body = node; });
  const { position, normal, color, skinIndex, skinWeight } = body.geometry.attributes as Record<string, BufferAttribute>;
  const skin = body instanceof SkinnedMesh ? body : undefined;
  const joints = skin?.skeleton.bones.map(({ name }) => name) ?? [];
  const skull = joints.indexOf(joints.includes('skull') ? 'skull' : 'head');
  const found: Standing = {
    at: new Float32Array(3 * position.count),
    normal: new Float32Array(3 * position.count),
    colour: color.array,
    index: body.geometry.index!.array,
    head: [],
  };
  const [place, tip] = [new Vector3(), new Vector3()];
  for (let i = 0; i < position.count; i++) {
    place.fromBufferAttribute(position, i);
    tip.fromBufferAttribute(normal, i).multiplyScalar(0.01).add(place);
    skin?.applyBoneTransform(i, place);
    skin?.applyBoneTransform(i, tip);
    place.toArray(found.at, 3 * i);
    tip.sub(place).normalize().toArray(found.normal, 3 * i);
    for (let k = 0; k < 4; k++) if (skin && skinIndex.getComponent(i, k) === skull && skinWeight.getComponent(i, k) > 0.5) found.head.push(i);
  }
  return found;
}

/** Painted so many times as large as it is shown, for soft edges. */
const FINE = 3;
/** How far away one stands, in pictures. */
const FAR = 3.2;
/** Warm light from the front, golden light from behind, and how bright it is in the shade. */
const LAMP = unit(-0.55, 0.6, 0.65);
const BEHIND = unit(0.85, 0.45, -0.35);
const GLOW = [1.1, 0.82, 0.44];
const SHADE = 0.62;
const FULL = 65_535;

/** Paints a figure in its own light, so that it shows at the size of a thumbnail what it is. */
function light({ at, normal, colour, index, head }: Standing, size: number, { turn, tilt, room, lower }: View, isHead: boolean): Canvas {
  const side = size * FINE;
  const [sideways, ahead, up, level] = [Math.sin(turn), Math.cos(turn), Math.sin(tilt), Math.cos(tilt)];
  const seen = (from: Float32Array): Float32Array => {
    const to = new Float32Array(from.length);
    for (let i = 0; i < from.length; i += 3) {
      const deep = from[i + 2] * ahead - from[i] * sideways;
      to[i] = from[i] * ahead + from[i + 2] * sideways;
      to[i + 1] = from[i + 1] * level - deep * up;
      to[i + 2] = deep * level + from[i + 1] * up;
    }
    return to;
  };
  const [place, facing] = [seen(at), seen(normal)];
  // Antlers and crowns have few points: where most of the head is, there is the face.
  const [first, last] = isHead ? [0.12, 0.88] : [0, 1];
  const measured = isHead && head.length ? head : Array.from({ length: place.length / 3 }, (_, i) => i);
  const spans = [0, 1, 2].map((axis) => {
    const line = measured.map((i) => place[3 * i + axis]).sort((a, b) => a - b);
    return [line[Math.floor(first * (line.length - 1))], line[Math.floor(last * (line.length - 1))]];
  });
  const [x, y, z] = spans.map(([low, high]) => (low + high) / 2);
  const wide = Math.max(spans[0][1] - spans[0][0], spans[1][1] - spans[1][0]) * room;
  for (let i = 0; i < place.length; i += 3) {
    const near = (FAR * side) / (FAR * wide - (place[i + 2] - z));
    place[i] = side / 2 + (place[i] - x) * near;
    place[i + 1] = side / 2 - (place[i + 1] - y + lower * wide) * near;
  }
  const canvas = createCanvas(side, side);
  const pen = canvas.getContext('2d');
  const picture = pen.createImageData(side, side);
  const depth = new Float32Array(side * side).fill(-Infinity);
  for (let t = 0; t < index.length; t += 3) {
    const [a, b, c] = [3 * index[t], 3 * index[t + 1], 3 * index[t + 2]];
    const [ax, ay, bx, by, cx, cy] = [place[a], place[a + 1], place[b], place[b + 1], place[c], place[c + 1]];
    const area = (bx - ax) * (cy - ay) - (by - ay) * (cx - ax);
    // Turned away. The ink line is a shell of which only the far side is seen.
    if (area >= 0) continue;
    const [left, right] = [Math.max(0, Math.ceil(Math.min(ax, bx, cx))), Math.min(side - 1, Math.floor(Math.max(ax, bx, cx)))];
    const foot = Math.min(side - 1, Math.floor(Math.max(ay, by, cy)));
    for (let row = Math.max(0, Math.ceil(Math.min(ay, by, cy))); row <= foot; row++) {
      for (let column = left; column <= right; column++) {
        const u = ((bx - column) * (cy - row) - (by - row) * (cx - column)) / area;
        const v = ((cx - column) * (ay - row) - (cy - row) * (ax - column)) / area;
        const w = 1 - u - v;
        if (u < 0 || v < 0 || w < 0) continue;
        const spot = row * side + column;
        const deep = u * place[a + 2] + v * place[b + 2] + w * place[c + 2];
        if (deep <= depth[spot]) continue;
        depth[spot] = deep;
        const [nx, ny, nz] = unit(
          u * facing[a] + v * facing[b] + w * facing[c],
          u * facing[a + 1] + v * facing[b + 1] + w * facing[c + 1],
          u * facing[a + 2] + v * facing[b + 2] + w * facing[c + 2],
        );
        const lit = SHADE + 0.75 * Math.max(0, nx * LAMP[0] + ny * LAMP[1] + nz * LAMP[2]);
        const edge = Math.max(0, nx * BEHIND[0] + ny * BEHIND[1] + nz * BEHIND[2]) ** 1.5 * (1 - Math.max(0, nz)) ** 1.2;
        // Colours have four parts.
        const own = (part: number): number => (u * colour[(4 * a) / 3 + part] + v * colour[(4 * b) / 3 + part] + w * colour[(4 * c) / 3 + part]) / FULL;
        // Ink stays dark.
        const shine = edge * Math.sqrt(Math.max(0, own(1) - 0.01));
        for (let part = 0; part < 3; part++) picture.data[4 * spot + part] = 255 * Math.min(1, own(part) * lit + shine * GLOW[part]) ** (1 / 2.2);
        picture.data[4 * spot + 3] = 255;
      }
    }
  }
  pen.putImageData(picture, 0, 0);
  return canvas;
}

function unit(x: number, y: number, z: number): readonly [x: number, y: number, z: number] {
  const long = Math.hypot(x, y, z) || 1;
  return [x / long, y / long, z / long];
}
