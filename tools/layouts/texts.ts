/*
 * Holds the font size, colour and optional weight for each kind of text, and estimates the box a
 * text fills from its characters alone, without measuring any font.
 */
import type { TextKind } from './elements';

interface TextStyle {
  fontSize: number;
  color: string;
  weight?: number;
}

/** How the game's texts look, by what they say. */
export const textKinds: Record<TextKind, TextStyle> = {
  text: { fontSize: 16, color: '#fff4de' },
  dim: { fontSize: 16, color: '#d8ccb4' },
  note: { fontSize: 14, color: '#d8ccb4' },
  name: { fontSize: 20, color: '#fff4de', weight: 700 },
  heading: { fontSize: 18, color: '#f0d596', weight: 600 },
  title: { fontSize: 24, color: '#f8e7b6', weight: 700 },
  value: { fontSize: 16, color: '#fff4de', weight: 600 },
  good: { fontSize: 16, color: '#6bff1b' },
  bad: { fontSize: 16, color: '#ff3d3d' },
  price: { fontSize: 18, color: '#f8e7b6', weight: 700 },
  time: { fontSize: 18, color: '#f0d596', weight: 600 },
};

/**
 * Height of a line as a multiple of its font size.
 */
const LINE_HEIGHT = 1.35;

/** Room that a text takes, near enough to place neighbours by. */
export function estimateText(text: string, fontSize: number, wrapWidth = Infinity): { width: number; height: number } {
  const lines = text.replace(/<br\/?>/g, '\n').replace(/<[^>]*>/g, '').split('\n');
  // Spreading counts code points, so a surrogate pair counts once. "Hello" at 16 gives 5 * 16 *
  // 0.56 = 44.8.
  const widths = lines.map((line) => [...line].length * fontSize * 0.56);
  // An empty line still takes one row. A width of 44.8 with wrapWidth 40 takes two, so the height
  // becomes 44.
  const count = widths.reduce((sum, width) => sum + Math.max(1, Math.ceil(width / wrapWidth)), 0);
  return { width: Math.ceil(Math.min(wrapWidth, Math.max(...widths))), height: Math.ceil(count * fontSize * LINE_HEIGHT) };
}
