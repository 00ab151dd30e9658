import type { SKRSContext2D } from '@napi-rs/canvas';
import { Brush, type Point } from './scenes/Brush';
import { crown } from './scenes/things';

/** Leaves of a tree, dark and light, and its blossoms: one set for each day on which it changes. */
const leaves: readonly (readonly [dark: string, light: string, blossom: string])[] = [
  ['#24502c', '#5fa14a', '#d8f0b0'], ['#5a5a1c', '#b7bd3f', '#fff3a8'], ['#7a4a14', '#f0a63c', '#ffe9b0'], ['#7a2a1a', '#e0633a', '#ffd2a0'],
  ['#7a2446', '#e889ac', '#ffdbe6'], ['#4a2a7a', '#a97be8', '#ecd9ff'], ['#1d4a7a', '#5fb4ec', '#d5f0ff'], ['#1c665b', '#7ce0c8', '#f8e7b6'],
];

/** A tree on its small hill: `size` from 0, a seedling, to 1. */
export function paintTree(pen: SKRSContext2D, w: number, h: number, size: number, colours: number): void {
  const [dark, light, blossom] = leaves[Math.min(colours, leaves.length - 1)];
  pen.save();
  pen.scale(w / 300, h / 380);
  // The same tree at each size.
  const b = new Brush(pen, 'festival tree');
  b.glow(150, 330 - 150 * size, 80 + 110 * size, light, 0.34);
  b.oval(150, 354, 118, 19, ['#4d6a3c', '#131f17']);
  b.oval(150, 348, 84, 10, ['#6b8a4c', '#36502f']);
  const tips: Point[] = [];
  const grow = (x: number, y: number, turn: number, length: number, width: number, forks: number): void => {
    const end: Point = [x + Math.sin(turn) * length, y - Math.cos(turn) * length];
    b.line([[x, y], [(x + end[0]) / 2 + length * b.next(-0.12, 0.12), (y + end[1]) / 2], end], width, '#3a2718');
    b.line([[x - width * 0.2, y], [end[0] - width * 0.15, end[1]]], width * 0.3, '#8a6240');
    if (!forks) return void tips.push(end);
    for (const side of [-1, 1]) grow(...end, turn + side * b.next(0.34, 0.62), length * b.next(0.66, 0.8), width * 0.64, forks - 1);
  };
  grow(150, 350, 0.03, 26 + 64 * size, 3 + 21 * size, 1 + Math.round(2 * size));
  for (const [x, y] of tips.sort((one, other) => one[1] - other[1])) crown(b, x, y, 12 + 30 * size, dark, light, 0.82, 16);
  for (const [x, y] of tips)
    b.strew(3 + Math.round(5 * size), blossom, [x - 34 * size - 8, y - 26 * size - 6, x + 34 * size + 8, y + 22 * size + 6], 2.4, 0.95);
  b.strew(Math.round(14 * size), blossom, [60, 200, 240, 350], 1.6, 0.6);
  pen.restore();
}

/** How far the knobs of a picture's pieces reach over the next one, as a part of a piece's height. */
const KNOB = 0.2;

/** A piece of a picture that is still covered: it joins its neighbours by knobs. `place` counts from 0, row by row. */
export function paintPiece(pen: SKRSContext2D, w: number, h: number, place: number, columns: number, rows: number): void {
  // The knobs have the same size on all sides.
  const edge = (h * KNOB) / (1 + 2 * KNOB);
  const [wide, high] = [w - 2 * edge, h - 2 * edge];
  const [column, row] = [place % columns, Math.floor(place / columns)];
  const isOut = (column + row) % 2 === 0;
  const r = edge * 0.62;
  const sides = [row > 0, column < columns - 1, row < rows - 1, column > 0];
  pen.beginPath();
  pen.moveTo(edge, edge);
  sides.forEach((joins, i) => {
    const length = i % 2 ? high : wide;
    // Upper and lower sides go the other way than left and right ones, so that each knob finds its hollow.
    const bulge = (i % 2 ? isOut : !isOut) ? -1 : 1;
    const at = (along: number, off: number): Point => {
      if (i === 0) return [edge + along, edge + off];
      if (i === 1) return [edge + wide - off, edge + along];
      if (i === 2) return [edge + wide - along, edge + high - off];
      return [edge + off, edge + high - along];
    };
    if (joins) {
      pen.lineTo(...at(length / 2 - r * 0.7, 0));
      const [neck, head] = [bulge * r * 0.4, bulge * r * 1.5];
      pen.bezierCurveTo(...at(length / 2 - r * 0.5, neck), ...at(length / 2 - r * 1.7, head), ...at(length / 2, head));
      pen.bezierCurveTo(...at(length / 2 + r * 1.7, head), ...at(length / 2 + r * 0.5, neck), ...at(length / 2 + r * 0.7, 0));
    }
    pen.lineTo(...at(length, 0));
  });
  pen.closePath();
  const ground = pen.createLinearGradient(0, 0, 0, h);
  ground.addColorStop(0, '#243044');
  ground.addColorStop(1, '#0f1520');
  pen.fillStyle = ground;
  pen.fill();
  pen.lineWidth = 1.6;
  pen.strokeStyle = '#c9a35a99';
  pen.stroke();
}
