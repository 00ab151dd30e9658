import type { Image } from '#engine/Image';
import { HeadUrealView } from './HeadUrealView';

/** What is known of a player's head; his profession's last digit tells man (1) from woman. */
export interface HeadOf {
  profession: number;
  headunreal?: number;
  headframeunreal?: number;
}

/** The round part of the chosen looks, in their own units. */
const ROUND = { size: 108, edge: 20 };
const views = new WeakMap<Image, HeadUrealView>();

/** The picture of who has chosen no avatar. */
export const plainHead = (profession: number): string => `userInfo/img_zjm_txq_tx${profession % 10 === 1 ? 1 : 2}.png`;

/** The same of who attacks. */
export const attackersHead = (profession: number): string => `userInfo/img_ggqp_tx${profession % 10 === 1 ? 'nan' : 'nv'}.png`;

/** Shows a player's head in a square image of a screen: his profession's, and over it the avatar and frame that he has chosen. */
export function showHead(image: Image, { profession, headunreal = 0, headframeunreal = 0 }: HeadOf, plain = plainHead): void {
  image.skin = plain(profession);
  let view = views.get(image);
  if (headunreal <= 0 && headframeunreal <= 0) return void view?.removeSelf();
  if (!view || view.destroyed) views.set(image, (view = new HeadUrealView()));
  const scale = image.width / ROUND.size;
  view.scale = scale;
  view.pos(image.x - ROUND.edge * scale, image.y - ROUND.edge * scale);
  view.setHeadInfo(headunreal, headframeunreal, profession % 10);
  const { parent } = image;
  if (parent && view.parent !== parent) parent.addChildAt(view, parent.getChildIndex(image) + 1);
}
