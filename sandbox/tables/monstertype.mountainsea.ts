import { numbers } from '#game/data/numbers';
import { equipLines } from '#game/items/equipLines';
import { shapeNames } from '#game/looks/mountainSeaShapes';
import { figureOf } from '../bossFamilies';
import type { MonsterRow } from './monstertype';
import { boss } from './monstertype.bosses';
import type { Rows } from './Tables';

export const firstBeast = numbers.mountainSeaGear.monster;
/** The Kun, and its looks behind it. */
export const kunFigure = firstBeast + 20;
export const kunNames = ['Bắc Minh Côn', 'Thùy Thiên Bằng', 'Hải Giao Côn', 'Long Vương Côn'] as const;
const kuns = ['whale', 'roc', 'serpent', 'sea'] as const;
const beasts = ['ox', 'fox', 'qilin', 'dragon', 'whale', 'phoenix', 'tiger', 'sea'] as const;
/** The little snake beside its owner, and behind it one for each page of the snake's gear. */
const SNAKE = 80_300;
const figure = (id: number, name: string, rid: number): MonsterRow => ({ ...boss([id, name, 1, rid], 1, 1), showtube: 0 });

/** Whose shape mountain-sea gear lends, and the snakes of the snake's year: nobody fights them. */
export const rows: Rows<MonsterRow> = Object.fromEntries([
  ...shapeNames.map((name, i) => figure(firstBeast + i, name, figureOf(beasts[i]))),
  ...kunNames.map((name, i) => figure(kunFigure + i, name, figureOf(kuns[i]))),
  { ...figure(SNAKE, 'Kim Xà', SNAKE), scale: 0.6 },
  ...equipLines.isSnakeEquip.pages.names.map((name, page) => figure(SNAKE + 1 + page, name, SNAKE + 1 + page)),
].map((row) => [row.id, row]));
