import { type Figure, figureOfLook } from './Showcase';
import { gradeAt, lookOf } from './grades';

/** The look that a kind has at a star, as its window stands it up. */
export function gradeFigure(kind: number, star: number): Figure {
  const { widthui, heightui, rotationx, rotationy, rotationz, scaleui } = gradeAt(kind, star) ?? {};
  return { ...figureOfLook(lookOf(kind, star)), ...(scaleui && { place: { widthui, heightui, rotationx, rotationy, rotationz, scaleui } }) };
}
