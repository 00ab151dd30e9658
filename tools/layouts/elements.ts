import type { Clip } from '../../engine/Sprite';
import type { SkinName } from '../../layouts/skins';
import type { MoodName } from '#game/ui/scenery';

/** What a layout source may write. */
export interface Element {
  tag: keyof Attributes;
  props: Readonly<Record<string, unknown>>;
  children: readonly Element[];
  /** File and line. */
  at?: string;
}

export type Markup = Element | readonly Markup[] | string | number | boolean | null | undefined;

/** Where an element stands in its parent, or what it adds to the place that a row, column or grid gives it. */
export interface Place {
  x?: number;
  y?: number;
  /** Distance from the parent's right and lower edge instead. */
  right?: number;
  bottom?: number;
  /** In the middle of the parent, across, down or both. */
  center?: 'x' | 'y' | 'xy';
  width?: number;
  height?: number;
  size?: readonly [width: number, height: number];
}

/** Looks of a component that the game's screens can read and set by the same names. */
interface Common extends Place {
  /** Members of the screen's class: "__btn", several "__labAtk __labDef", or numbered "__item1..4" for one element each. */
  var?: string;
  as?: Variant;
  /** Name on the stage: "selectBox" is the mark of a chosen cell. */
  name?: string;
  visible?: boolean;
  /** A dot, stamp or frame that its screen shows at times: hidden at first, but for inline layouts, whose screens expect to see it. */
  mark?: boolean;
  alpha?: number;
  gray?: boolean;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  pivotX?: number;
  pivotY?: number;
  anchorX?: number;
  anchorY?: number;
  /** What shows of it, in its own pixels. */
  clipRect?: Readonly<Clip>;
  mouseEnabled?: boolean;
  mouseThrough?: boolean;
  children?: Markup;
}

/** One of the shared looks (`layouts/skins.ts`), a picture by its address ("vip/img_bg.png"), or "" for none. */
export type SkinChoice = SkinName | (string & {});

interface Skinned extends Common {
  skin?: SkinChoice;
  /** States or frames in the picture, one below the other. */
  states?: number;
  sizeGrid?: string;
  /** Words and emblem that the local host paints on the picture. */
  words?: string;
  emblem?: string;
}

export type TextKind = 'text' | 'dim' | 'note' | 'name' | 'heading' | 'title' | 'value' | 'good' | 'bad' | 'price' | 'time';

interface TextLook extends Common {
  text?: string;
  /** Size, weight and colour by what the text says; single values below go before it. */
  kind?: TextKind;
  fontSize?: number;
  color?: string;
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
  align?: 'left' | 'center' | 'right';
  valign?: 'top' | 'middle' | 'bottom';
  wordWrap?: boolean;
  leading?: number;
  overflow?: 'visible' | 'hidden' | 'scroll' | 'shrink';
  stroke?: number;
  strokeColor?: string;
}

export type ButtonLook = 'gold' | 'jade' | 'red' | 'quiet' | 'tab' | 'sideTab' | 'edgeTab' | 'upTab' | 'close' | 'arrow' | 'plain';

interface ButtonAttributes extends Skinned {
  label?: string;
  look?: ButtonLook;
  labelSize?: number;
  labelColors?: string;
  labelAlign?: 'left' | 'center' | 'right';
  /** Moves the caption's room inwards: "top,right,bottom,left". */
  labelPadding?: string;
  labelStroke?: number;
  labelStrokeColor?: string;
  /** Member of the red dot on its corner; hidden until the screen shows it. */
  dot?: string;
  /** A gold one is pale while its dot is off: a press would only tell what is missing. */
  pale?: boolean;
  /** Keeps its chosen look by itself, as tabs do. */
  keeps?: boolean;
}

interface ListAttributes extends Common {
  /** Cells in a row and rows; left out: as many as fit. */
  columns?: number;
  rows?: number;
  gap?: number | readonly [across: number, down: number];
  /** Scrolls, with the usual bar; "hidden" without a picture. */
  scroll?: boolean | 'hidden';
  /** Heads stand over its columns: the cells stay below them, also where no scroll bar is needed. */
  hasHeads?: boolean;
  /** Size of the cells that the screen puts in, for the list's own size. */
  cell?: readonly [width: number, height: number];
  /** The layout of those cells, as "vip.VipTabRender", for pages that show the layout with sample content. */
  shows?: string;
  /** Its cells are item cells from the layout. */
  items?: boolean;
}

interface Flow extends Place {
  /** Between neighbours; 10 when not given. */
  gap?: number;
  /** Across the direction of the row or column. */
  align?: 'start' | 'center' | 'end';
  /** Along it, when there is room to spare. */
  justify?: 'start' | 'center' | 'end' | 'between';
  children?: Markup;
}

interface Root {
  size: readonly [width: number, height: number];
  /** The record travels with the class itself instead of under a scene path. */
  inline?: boolean;
  /** Class that the record names for its root. */
  binding?: string;
  autoDestroyAtClosed?: boolean;
  /** Pictures that only the screen names. */
  loads?: readonly string[];
  /** Named key-frame animations; without key frames they end at once. */
  animations?: readonly Animation[];
  mouseThrough?: boolean;
  /** What is different about single members of the shared pieces: place, text, kind. */
  members?: Readonly<Record<string, Difference>>;
  children?: Markup;
}

/**
 * Kinds that no element has: a text in one style without markup, by either of its names; a rich text under the label's name;
 * a plain node that draws a picture; the skill cell of the beasts.
 */
export type Variant = 'plainText' | 'label' | 'richLabel' | 'sprite' | 'beastSkill' | 'readyDot';

export type Difference = Omit<TextLook & ListAttributes & Skinned, 'var' | 'children'> & { label?: string; value?: string | number };

export interface Animation {
  name: string;
  /** By member and property: times in ms, values, and the ease to the next key. */
  tracks?: readonly { member: string; property: string; keys: readonly (readonly [ms: number, value: number, ease?: string])[] }[];
}

export interface Attributes {
  // What the whole layout is.
  dialog: Root;
  view: Root;
  cell: Root;
  tips: Root;
  plain: Root;
  content: Root;
  hub: Root;
  scene: Root;
  // Places only: their children stand in the parent itself.
  row: Flow;
  column: Flow;
  grid: Flow & { columns: number; gaps?: readonly [across: number, down: number] };
  /** Children choose their places in it, or lie on top of each other. */
  area: Place & { children?: Markup };
  // Components.
  group: Common;
  image: Skinned;
  /** A plain node; with `texture` it draws that picture. */
  sprite: Common & { texture?: SkinChoice; words?: string; emblem?: string };
  text: TextLook;
  label: TextLook;
  button: ButtonAttributes;
  digits: Skinned & {
    value?: string | number;
    sheet?: string;
    glyph?: readonly [width: number, height: number];
    spaceX?: number;
    align?: 'left' | 'center' | 'right';
    look?: 'power' | 'level' | 'damage' | 'critical' | 'heal';
  };
  clip: Skinned & { clipY?: number; index?: number };
  bar: Skinned & { value?: number; fill?: 'gold' | 'jade' | 'red' | 'blue' | 'violet' };
  /** Stands on a field of its own; `skin=""` leaves that out. */
  input: TextLook & { skin?: SkinChoice; prompt?: string; restrict?: string; maxChars?: number };
  check: Common & { label?: string; selected?: boolean };
  slider: Common & { min?: number; max?: number; value?: number; tick?: number };
  tabs: Common & { labels?: string; look?: 'tab' | 'sideTab' | 'edgeTab'; gap?: number; down?: boolean };
  panel: Common & { scroll?: boolean | 'hidden' };
  list: ListAttributes;
  tree: Common & { scroll?: boolean | 'hidden' };
  item: Common;
  cost: Common;
  skill: Common;
  pages: Common;
  /** Window frame with title and close button; closes its dialog by itself, where `closes` doesn't leave that to a button beside it. */
  frame: Common & { title?: string; closes?: boolean; look?: 'window' | 'small' | 'bare' };
  /** Behind a window in which something has come out well or badly, as large as that; it brings the prizes. */
  mood: Common & { mood: MoodName | '' };
}
