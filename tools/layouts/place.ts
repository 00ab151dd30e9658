/*
 * Works out where the elements of a layout stand, how large they are and which properties their
 * components get. placeAll measures an element against its box, anchors it and hands it to place,
 * which dissolves rows, columns, grids and areas into their children and dresses everything else.
 * Size comes before place throughout, because right, bottom and centring are reckoned from it.
 * Places count from the nearest parent that stays a component, so a dissolved container adds its
 * own place to those of its children.
 */
import { LOOKS } from '#game/ui/buttonLooks';
import { skins, type Skin } from '../../layouts/skins';
import { alike, faultIn } from './faultIn';
import { kinds } from './kinds';
import type { ButtonLook, Element, TextKind } from './elements';
import { estimateText, textKinds } from './texts';

interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** A component with its absolute place in its parent. */
export interface Placed extends Box {
  /**
   * Kept beside the dressed properties because the record builder still reads attributes that
   * dress takes away, such as states, words and glyph.
   */
  element: Element;
  /** Its record's properties, without place and size. */
  props: Record<string, unknown>;
  children: Placed[];
}

type Props = Readonly<Record<string, unknown>>;

/**
 * Strings, NaN and infinite values count as not given, so the usual value applies instead of
 * spoiling the sums.
 */
const number = (value: unknown): number | undefined => (typeof value === 'number' && Number.isFinite(value) ? value : undefined);
const names = (value: unknown): string[] => (typeof value === 'string' ? value.trim().split(/\s+/).flatMap(spread) : []);

/** "__item2..4" names three members. */
export function spread(name: string): string[] {
  // The stem is matched lazily so that the whole first number stays together: "__item12..14" gives
  // __item12, __item13 and __item14. A greedy stem would take the 1 as well and count from 2.
  const range = /^(.*?)(\d+)\.\.(\d+)$/.exec(name);
  if (!range) return [name];
  const [, stem, from, to] = range;
  return Array.from({ length: Number(to) - Number(from) + 1 }, (_, i) => `${stem}${Number(from) + i}`);
}

/** Gives the children of a box their places, rows and columns dissolved, later ones on top. */
export function placeAll(elements: readonly Element[], box: { width: number; height: number }): Placed[] {
  return elements.flatMap(each).flatMap((element) => {
    const size = sizeOf(element, box);
    return place(element, { ...anchor(element.props, size, box), ...size });
  });
}

/** An element with several members stands for as many elements. */
export function each(element: Element): Element[] {
  // With one name or none the element itself is returned; otherwise each copy has a single name
  // and shares its children with the others.
  const members = names(element.props.var);
  return members.length < 2 ? [element] : members.map((name) => ({ ...element, props: { ...element.props, var: name } }));
}

function place(element: Element, box: Box): Placed[] {
  const flow = element.tag === 'row' || element.tag === 'column' || element.tag === 'grid' ? flowPlaces(element, box) : undefined;
  // A child of a flow does not pass through anchor, so right, bottom and center have no effect
  // there. Calling place again dissolves flows within flows: a child at 50 in a row at 20 ends at
  // 70.
  if (flow) return flow.flatMap(({ child, ...at }) => place(child, { ...at, x: box.x + at.x, y: box.y + at.y }));
  // Children are anchored within the area as if it were a component, then moved by its place,
  // since no node of its own will carry them.
  if (element.tag === 'area') return placeAll(element.children, box).map((placed) => ({ ...placed, x: placed.x + box.x, y: placed.y + box.y }));
  // Needs the final box, because button pictures, caption sizes and the spacing of scrolling lists
  // depend on it.
  const { props, children } = dress(element, box);
  if (element.tag === 'input' && props.skin !== '') {
    // The field's ground is a picture of its own; the text stands a little inside.
    const { skin = skins.field.path, ...text } = props;
    // Has no var, so the member's name stays with the text alone.
    const ground: Element = { tag: 'image', props: { skin }, children: [], at: element.at };
    // 12 on either side: a field of 200 gets a text of 176.
    const inner = { x: box.x + 12, y: box.y, width: box.width - 24, height: box.height };
    // The ground comes first and so lies below the text.
    return [{ element: ground, ...box, props: { skin }, children: [] }, { element, ...inner, props: text, children: [] }];
  }
  // Only width and height of the box are used for the children, whose places start at 0 again.
  // What dress adds comes after the element's own children and lies above them.
  return [{ element, ...box, props, children: placeAll([...element.children, ...children], box) }];
}

function anchor(props: Props, size: { width: number; height: number }, box: { width: number; height: number }): { x: number; y: number } {
  // The far edge goes before centring, and centring before a plain place; with centring, x and y
  // are offsets. An element of 100 in a box of 300 stands at 190 with right 10, and at 105 with
  // center "x" and x 5.
  const right = number(props.right);
  const bottom = number(props.bottom);
  const center = typeof props.center === 'string' ? props.center : '';
  const x =
    right !== undefined
      ? box.width - size.width - right
      : center.includes('x')
        ? (box.width - size.width) / 2 + (number(props.x) ?? 0)
        : (number(props.x) ?? 0);
  const y =
    bottom !== undefined
      ? box.height - size.height - bottom
      : center.includes('y')
        ? (box.height - size.height) / 2 + (number(props.y) ?? 0)
        : (number(props.y) ?? 0);
  // Centring an odd remainder gives halves: 100.5 becomes 101.
  return { x: Math.round(x), y: Math.round(y) };
}

// ---- sizes ----

function sizeOf(element: Element, box: { width: number; height: number }): { width: number; height: number } {
  const { props, tag } = element;
  const [w, h] = Array.isArray(props.size) ? (props.size as number[]) : [];
  // A single side goes before the same side in size, and only a side that neither gives is
  // measured.
  const width = number(props.width) ?? w;
  const height = number(props.height) ?? h;
  if (width !== undefined && height !== undefined) return { width, height };
  // These four fill the box they stand in; all others are measured by what they show.
  const own = naturalSize(element, width, tag === 'group' || tag === 'area' || tag === 'frame' || tag === 'panel' ? box : undefined);
  return { width: width ?? own.width, height: height ?? own.height };
}

function naturalSize(element: Element, width: number | undefined, box: { width: number; height: number } | undefined): { width: number; height: number } {
  const { tag, props } = element;
  if (box) return box;
  if (tag === 'row' || tag === 'column' || tag === 'grid') return flowSize(element);
  if (tag === 'text' || tag === 'label') {
    const fontSize = number(props.fontSize) ?? textKinds[(props.kind as TextKind) ?? 'text'].fontSize;
    // A written backslash and n count as a line break. A text that is still empty is measured by a
    // sample phrase, and the width limits the estimate only where lines may wrap.
    return estimateText(String(props.text ?? '').replaceAll('\\n', '\n') || 'Mười hai chữ', fontSize, props.wordWrap ? width : undefined);
  }
  if (tag === 'check') return { width: CHECK_BOX + 8 + estimateText(String(props.label ?? ''), CHECK_LABEL).width, height: CHECK_BOX };
  if (tag === 'list') return listSize(props);
  if (tag === 'tabs') return tabsSize(props);
  // The size is just being sought, so a button's picture is chosen as for the usual 130 by 44;
  // dress chooses again with the real box.
  const skin = tag === 'button' ? buttonSkin(props, { width: 130, height: 44 }) : skinOf(props.skin ?? props.texture);
  // The picture holds all states below one another, so one state is its height divided by their
  // number.
  const states = number(props.states) ?? skin?.states ?? 1;
  if (skin && !kinds[tag]?.size) return { width: skin.w, height: skin.h / states };
  if (tag === 'button' && skin && isWhole(props.look)) return { width: skin.w, height: skin.h / states };
  const [defaultWidth, defaultHeight] = kinds[tag]?.size ?? [0, 0];
  return { width: defaultWidth, height: defaultHeight };
}

function listSize(props: Props): { width: number; height: number } {
  const [cellWidth, cellHeight] = (props.cell as number[] | undefined) ?? [64, 64];
  const [across, down] = gaps(props.gap);
  const columns = number(props.columns) ?? 1;
  const rows = number(props.rows) ?? 1;
  // Each cell brings a gap and the last one is taken off: 3 columns of 64 with a gap of 10 make 3
  // * 74 - 10 = 212.
  return { width: columns * (cellWidth + across) - across, height: rows * (cellHeight + down) - down };
}

function tabsSize(props: Props): { width: number; height: number } {
  const { w, h, states = 3 } = skins[(props.look as 'tab' | undefined) ?? 'tab'];
  // Labels are one string parted by commas, so "A,B,C" counts as 3 tabs.
  const count = Math.max(1, String(props.labels ?? '').split(',').length);
  const gap = number(props.gap) ?? 0;
  return props.down ? { width: w, height: count * (h / states + gap) - gap } : { width: count * (w + gap) - gap, height: h / states };
}

/**
 * One number serves both directions, while a pair is taken as across and down.
 */
function gaps(gap: unknown, usual = 10): [across: number, down: number] {
  return Array.isArray(gap) ? (gap as [number, number]) : [number(gap) ?? usual, number(gap) ?? usual];
}

/** Rows that scroll share what is left over: they stand a little wider or closer, and none is cut before the first step. */
function wholeRows(gap: number, cell: unknown, height: number): number {
  // Rows without a gap would let the ground through.
  if (gap <= 1) return gap;
  const [, high] = (cell as number[] | undefined) ?? [64, 64];
  // A gap already smaller than the least is kept as the lower bound.
  const least = Math.min(gap, LEAST_GAP);
  // Counts the rows that fit at the closest spacing. A height of 500 with cells of 64 and a gap of
  // 10 gives 503 / 67, so 7 rows; the 52 left over make 6 gaps of 8.
  const rows = Math.floor((height + least) / (high + least));
  const even = Math.floor((height - rows * high) / (rows - 1));
  // With one row the division above is by zero, which the first condition discards. If the gap
  // would grow by more than the limit, the asked one stays: a height of 190 fits 2 rows, but a gap
  // of 62 is too wide for 10.
  return rows > 1 && even <= gap + MOST_WIDER ? even : gap;
}

// ---- rows, columns, grids ----

interface FlowPlace extends Box {
  child: Element;
}

/**
 * While a flow is measured its own size is not known yet, so a child that would fill its box
 * counts as 0 unless it has a size.
 */
const NO_BOX = { width: 0, height: 0 };

function flowSize(element: Element): { width: number; height: number } {
  const sizes = element.children.flatMap(each).map((child) => sizeOf(child, NO_BOX));
  // Without children the largest of nothing would be minus infinity.
  if (!sizes.length) return { width: 0, height: 0 };
  const widest = Math.max(...sizes.map(({ width }) => width));
  const highest = Math.max(...sizes.map(({ height }) => height));
  if (element.tag === 'grid') {
    const [across, down] = gaps(element.props.gaps ?? element.props.gap);
    // Fewer children than columns make the grid narrower: 2 children in 4 columns are measured as
    // 2 columns.
    const columns = Math.min(sizes.length, number(element.props.columns) ?? 1);
    const rows = Math.ceil(sizes.length / columns);
    return { width: columns * (widest + across) - across, height: rows * (highest + down) - down };
  }
  const gap = number(element.props.gap) ?? 10;
  // Starts from the gaps, one fewer than the children: 40 and 60 with a gap of 10 make 110.
  const total = (along: 'width' | 'height'): number => sizes.reduce((sum, size) => sum + size[along], gap * (sizes.length - 1));
  return element.tag === 'row' ? { width: total('width'), height: highest } : { width: widest, height: total('height') };
}

function flowPlaces(element: Element, box: Box): FlowPlace[] {
  const { props, tag } = element;
  // Here the box is known, so a group without a size gets that of the whole flow, not the 0 it had
  // in flowSize.
  const children = element.children.flatMap(each).map((child) => ({ child, ...sizeOf(child, box) }));
  // Moves one child out of its place; the places of its neighbours do not change.
  const shift = ({ props: own }: Element): { x: number; y: number } => ({ x: number(own.x) ?? 0, y: number(own.y) ?? 0 });
  if (tag === 'grid') {
    const [across, down] = gaps(props.gaps ?? props.gap);
    const columns = number(props.columns) ?? 1;
    // Every cell is as large as the largest child. The leading 0 serves a grid without children.
    const widest = Math.max(0, ...children.map(({ width }) => width));
    const highest = Math.max(0, ...children.map(({ height }) => height));
    return children.map((item, i) => ({
      ...item,
      x: Math.round((i % columns) * (widest + across) + shift(item.child).x),
      y: Math.round(Math.floor(i / columns) * (highest + down) + shift(item.child).y),
    }));
  }
  const isRow = tag === 'row';
  // Names the side that the flow runs along and the one across it, so one calculation serves rows
  // and columns.
  const [along, over] = isRow ? (['width', 'height'] as const) : (['height', 'width'] as const);
  const used = children.reduce((sum, item) => sum + item[along], 0);
  const usual = number(props.gap) ?? 10;
  // What is left with the usual gap. It is negative when the children need more than the box, and
  // centred ones then begin before its edge.
  const room = box[along] - used - usual * (children.length - 1);
  const justify = props.justify ?? 'start';
  // Three children of 80 in a box of 300 stand 30 apart. A single child has no gap to stretch, so
  // the usual one is kept and it stands at the start.
  const gap = justify === 'between' && children.length > 1 ? (box[along] - used) / (children.length - 1) : usual;
  let at = justify === 'center' ? room / 2 : justify === 'end' ? room : 0;
  const align = props.align ?? (isRow ? 'center' : 'start');
  return children.map((item) => {
    const spare = box[over] - item[over];
    const beside = align === 'center' ? spare / 2 : align === 'end' ? spare : 0;
    const { x, y } = shift(item.child);
    // Only the result is rounded. The running position keeps its fraction, so errors do not add up
    // along the flow.
    const placed = { ...item, x: Math.round((isRow ? at : beside) + x), y: Math.round((isRow ? beside : at) + y) };
    at += item[along] + gap;
    return placed;
  });
}

// ---- looks ----

function skinOf(skin: unknown): Skin | undefined {
  // Asks for own keys, so that a word like "constructor" does not find something inherited.
  return typeof skin === 'string' && Object.hasOwn(skins, skin) ? skins[skin as keyof typeof skins] : undefined;
}

/** Looks that come in one size. */
const wholeLooks = ['tab', 'sideTab', 'edgeTab', 'upTab', 'close', 'arrow'] as const;
const isWhole = (look: unknown): look is (typeof wholeLooks)[number] => wholeLooks.includes(look as 'tab');

function buttonSkin(props: Props, { width, height }: { width: number; height: number }): Skin | undefined {
  // A picture of its own goes before any look; if it is a file and not a shared look, the result
  // is undefined.
  if (props.skin !== undefined) return skinOf(props.skin);
  const look = (props.look as ButtonLook | undefined) ?? 'quiet';
  if (look === 'plain') return undefined;
  if (isWhole(look)) return skins[look];
  // The larger ones have ornaments at both ends, which want room beside the caption.
  const size = height < 42 || width < 126 ? 'S' : height > 56 ? 'L' : 'M';
  // Pale replaces the colour but not the size: a red, pale button of 100 by 40 takes "paleS".
  return skins[`${props.pale ? 'pale' : look}${size}`];
}

const TAB = { labelColors: '#d8ccb4,#fff4de,#fff4de' };
/** How captions are coloured. All others are as on a quiet button. */
const captions: Partial<Record<ButtonLook | 'pale', { labelColors: string }>> = {
  ...LOOKS,
  red: { labelColors: '#ffffdd,#ffffff,#ffffdd' },
  tab: TAB,
  sideTab: TAB,
  edgeTab: TAB,
  upTab: TAB,
};

/** Rows of a list stand so close at least, and so much wider than asked at most. */
const [LEAST_GAP, MOST_WIDER] = [3, 18];

const CHECK_BOX = 32;
/**
 * Used for measuring the label as well as for its default size in the record, which have to agree.
 */
const CHECK_LABEL = 16;

const digitSheets = {
  power: ['0123456789+', -13],
  level: ['0123456789', -8],
  damage: ['0123456789-+', -13],
  critical: ['0123456789-+', -17],
  heal: ['0123456789-+', -13],
} as const;

/** Attributes that only place or only the compiler reads; all others are the component's own properties. */
const notProperties = new Set([
  'x', 'y', 'right', 'bottom', 'center', 'size', 'width', 'height', 'kind', 'look', 'dot', 'pale', 'keeps', 'states', 'words', 'emblem', 'columns',
  'as', 'mark', 'glyph', 'rows', 'gap', 'gaps', 'scroll', 'cell', 'shows', 'items', 'fill', 'down', 'justify', 'tick',
]);

/** Turns looks into properties; may add components of its own, as a button's red dot. */
function dress(element: Element, box: Box): { props: Record<string, unknown>; children: Element[] } {
  const { tag, props } = element;
  // Must come first, because a mistyped look would otherwise simply find no shared picture below.
  checkPictures(element);
  const own: Record<string, unknown> = {};
  // Attributes set to undefined are skipped, so that the defaults below still apply to them.
  for (const name in props) if (!notProperties.has(name) && props[name] !== undefined) own[name] = props[name];
  const skin = tag === 'button' ? buttonSkin(props, box) : skinOf(props.skin);
  if (skin) own.skin = skin.path;
  const texture = skinOf(props.texture);
  if (texture) own.texture = texture.path;
  const children: Element[] = [];

  switch (tag) {
    case 'text':
    case 'label':
    case 'input':
      // Own values are spread a second time so that they win over those of the text kind.
      Object.assign(own, { ...textKinds[(props.kind as TextKind) ?? 'text'], ...own });
      // A line with a set width must not run over its neighbour, however long the name.
      if (tag !== 'input' && !props.wordWrap && (props.width !== undefined || props.size)) own.overflow ??= 'shrink';
      break;
    case 'button': {
      const look = (props.look as ButtonLook | undefined) ?? 'quiet';
      own.stateNum = number(props.states) ?? skin?.states ?? 3;
      if (props.skin === undefined || props.label !== undefined) {
        // A lone plus or minus is drawn large. Other captions change size at the same heights of
        // 42 and 56 as the button pictures, so a height of 44 gets 18.
        own.labelSize ??= /^[+-]$/.test(String(own.label)) ? 24 : box.height < 42 ? 16 : box.height > 56 ? 22 : 18;
        own.labelColors ??= (captions[props.pale ? 'pale' : look] ?? LOOKS.quiet).labelColors;
      }
      // The record builder looks for exactly this string to import the module of the class.
      if (props.keeps) own.runtime ??= 'core.ListButton';
      break;
    }
    case 'digits': {
      const look = (props.look as keyof typeof digitSheets | undefined) ?? 'power';
      if (props.skin === undefined) Object.assign(own, { skin: skins[look].path, sheet: digitSheets[look][0], spaceX: digitSheets[look][1], ...own });
      // A sign missing from the sheet has no glyph. The power look has a plus but no minus, so
      // "-5" is refused while compiling.
      const lost = [...String(own.value ?? '')].find((sign) => !String(own.sheet).includes(sign));
      if (lost) throw faultIn(element, `shows "${lost}", which its picture of "${own.sheet}" lacks`);
      break;
    }
    case 'clip':
      // The record builder reads this number as the count of states when it works out the
      // picture's height.
      own.clipY ??= number(props.states) ?? (props.skin === undefined ? skins.star : skin)?.states ?? 3;
      own.skin ??= skins.star.path;
      break;
    case 'bar': {
      const fill = (props.fill as string | undefined) ?? 'gold';
      // The first letter is raised to form the key: "gold" becomes fillGold.
      own.skin ??= skins[`fill${fill[0].toUpperCase()}${fill.slice(1)}` as 'fillGold'].path;
      break;
    }
    case 'slider':
      own.skin ??= skins.slider.path;
      own.step = number(props.tick) ?? 1;
      break;
    case 'check':
      own.skin ??= skins.check.path;
      own.labelSize ??= CHECK_LABEL;
      break;
    case 'tabs':
      own.skin ??= skins[(props.look as 'tab' | undefined) ?? 'tab'].path;
      own.space = number(props.gap) ?? 0;
      if (props.down) own.direction = 'vertical';
      break;
    case 'list': {
      const [spaceX, gap] = gaps(props.gap);
      // Only a scrolling list spreads its rows over the height; others keep the gap as asked,
      // which is also what listSize measured with.
      const spaceY = props.scroll ? wholeRows(gap, props.cell, box.height) : gap;
      Object.assign(own, { repeatX: number(props.columns), repeatY: props.scroll ? undefined : number(props.rows), spaceX, spaceY });
      if (props.scroll) own.vScrollBarSkin = props.scroll === 'hidden' ? '' : skins.scroll.path;
      // The added cell is 64 by 64 whatever the list's cell says.
      if (props.items) children.push({ tag: 'item', props: { name: 'render', size: [64, 64] }, children: [], at: element.at });
      break;
    }
    case 'panel':
    case 'tree':
      if (props.scroll) own.vScrollBarSkin = props.scroll === 'hidden' ? '' : skins.scroll.path;
      break;
  }
  // Comes after the switch, which may itself set undefined, as with repeatY of a scrolling list.
  for (const name in own) if (own[name] === undefined) delete own[name];
  return { props: own, children };
}

function checkPictures(element: Element): void {
  for (const picture of [element.props.skin, element.props.texture]) {
    // A name passes if it is a shared look or ends in .png or .jpg; whether such a file exists is
    // not looked up.
    if (typeof picture !== 'string' || !picture || skinOf(picture) || /\.(png|jpg)$/.test(picture)) continue;
    throw faultIn(element, `shows "${picture}", which is neither a picture ("vip/img_bg.png") nor a shared look: ${alike(picture, Object.keys(skins))}`);
  }
}
