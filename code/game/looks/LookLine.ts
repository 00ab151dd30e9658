import type { UIScene3D } from '#engine/world/UIScene3D';
import type { Item } from '#game/items/Item';
import type { SceneName } from '#game/ui/scenery';
import type { Collected } from './Collected';
import type { Pellets } from './Pellets';
import type { Figure } from './Showcase';

/** A skill that comes with one of a collection. */
export interface LineSkill {
  id: number;
  isActive: boolean;
  /** Where its id does not say it. */
  level?: number;
  /** It lights up when this rises, where that is more often than its level does. */
  grown?: number;
  /** What it still needs: for its tip, and in a word below it. */
  needDesc?: string | readonly string[];
  note?: string;
  /** It can be learned now. */
  waits?: boolean;
  /** It has just been learned or raised, and lights up in this scene: the page says it by itself. */
  lit?: UIScene3D;
  learn?(): void;
  /** What a press on it opens; its tip then stands under the pointer only. */
  show?(): void;
}

/** Something below the figure that can be pressed: a pellet, a piece of the mount's gear. */
export interface LineThing {
  /** None: an empty place. */
  item: Item | undefined;
  /** It only shows what belongs there. */
  isSample?: boolean;
  note: string;
  waits: boolean;
  press(): void;
}

/**
 * What the page `common.LineView` shows of a collection that needs no page of its own. Its window is a hub:
 *
 *     { fun: GameFunNumber.FASHION, name: 'Thời Trang', page: 'common.LineView', data: fashion satisfies LookLine }
 */
export interface LookLine {
  name: string;
  // Each collection has rows and records of its own, which the page never looks into.
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  collected: Collected<any, any>;
  /** Left out where pictures show it. */
  figureOf?(id: number): Figure;
  /** The place behind the figure. */
  scene?: SceneName;
  /** So many degrees a frame the figure turns by itself, 0 where it moves anyway; without it buttons turn it. */
  spins?: number;
  /** What a button shows in place of the figure: somebody in its saddle (`inSaddle`). `once`: whoever turns to another one sees that by itself again. */
  ridden?: { of(id: number): Figure | undefined; once?: true };

  list?: ListForm;
  stars?: StarsForm;
  /** A line about the chosen one. */
  aboutOf?(id: number): string;
  skillsOf?(id: number): readonly LineSkill[];
  pellets?: Pellets;
  /** What the chosen one eats and wears besides. */
  gear?(id: number): readonly LineThing[];
  /** The button for wearing is there before one is owned, too: a press tells what is missing. */
  tellsWear?: boolean;
  /** Whether a red dot stands at it, where more than its star and skills decide. */
  waits?(id: number): boolean;
}

/** How they stand in the list; left out, all under the line's name. */
interface ListForm {
  /** Headings, with those that stand under each. */
  groups?(): readonly { name: string; ids: readonly number[] }[];
  /** The one to begin with; else the first that can be raised. */
  first?(): number | undefined;
  /** A line below a name. */
  noteOf?(id: number): string;
  /** A small picture before it, where the publisher has one. */
  headOf?(id: number): string;
  /** Whether it has its colour, where that does not tell that it is owned. */
  isLit?(id: number): boolean;
}

/** How what one has reached is shown. */
interface StarsForm {
  /** What raising one is called, if not by its star. */
  growing?: string;
  /** In place of stars so many lights, which begin dark again each time that all of them are lit; behind the last step there are none. */
  lights?: number;
  /** The first two stand alone until there is a third. */
  beginWithTwo?: true;
}
