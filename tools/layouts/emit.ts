/*
 * Turns the element tree of one layout into a scene record and the source text of the class that
 * shows it. compileLayout first settles what the root says of single members, then has the tree
 * placed, and a RecordBuilder makes a node of each placed element while it gathers members, types
 * and pictures. Animations and the check of the root's members come after the nodes, since both
 * look up names that only the finished walk knows. writeClass then joins record, imports and
 * declarations into one string, which is returned and not written to disk.
 */
import { existsSync, readFileSync } from 'node:fs';
import type { SceneAnimation, SceneNode, SceneRecord } from '../../engine/SceneRecord';
import type { PictureWish, Skin } from '../../layouts/skins';
import { skins } from '../../layouts/skins';
import type { Animation, Difference, Element } from './elements';
import { alike, faultIn } from './faultIn';
import { bases, kinds, variants } from './kinds';
import { each, placeAll, type Placed } from './place';

/** One compiled layout. */
export interface Layout {
  /** Folder words joined by dots, as in the registration name. */
  folder: string;
  name: string;
  base: string;
  record: SceneRecord;
  members: Record<string, string>;
  pictures: Record<string, PictureWish>;
  /** Layouts that its lists show, by member, for pages with sample content. */
  shows: Record<string, string>;
  code: string;
}

export function compileLayout(folder: string, name: string, root: Element, source: string): Layout {
  const base = bases[root.tag];
  if (!base) throw faultIn(root, `cannot be the outermost element; that is one of ${Object.keys(bases).join(', ')}`);
  // Without a size both are undefined, and a side of 0 is refused in the same way, because
  // children are anchored against these numbers.
  const [width, height] = (root.props.size as [number, number] | undefined) ?? [];
  if (!width || !height) throw faultIn(root, 'has no size, which every layout needs: size={[width, height]}');
  const builder = new RecordBuilder();
  // Settling must come before placing: a difference may change the place or size of a member, and
  // an added dot needs a place too.
  const child = placeAll(settle(root.children, root.props), { width, height }).map((placed) => builder.node(placed));
  const props: Record<string, unknown> = { width, height };
  if (root.props.binding) props.runtime = root.props.binding;
  if (root.props.autoDestroyAtClosed) props.autoDestroyAtClosed = true;
  if (root.props.mouseThrough !== undefined) props.mouseThrough = root.props.mouseThrough;
  const loads = (root.props.loads as string[] | undefined) ?? [];
  // An entry without a width adds the path to the pictures but is left out of the sizes that
  // writeClass passes on. Facts gathered from a node stay.
  for (const path of loads) builder.pictures[path] ??= {};
  const record: SceneRecord = { type: base.type, props, compId: 2, child, loadList: [...new Set([...builder.shown, ...loads])], loadList3D: [] };
  // Tracks name members while the record wants their ids, so this works only after builder.node
  // has seen the whole tree.
  const animations = (root.props.animations as Animation[] | undefined)?.map((animation) => builder.animation(animation, root));
  // Without this check a mistyped name would do nothing at all, as settle looks differences up
  // only by names that exist.
  const lost = Object.keys((root.props.members as object | undefined) ?? {}).find((member) => !(member in builder.members));
  if (lost) throw faultIn(root, `says what is different about ${lost}, which is none of its members: ${Object.keys(builder.members).join(', ')}`);
  if (animations) record.animations = animations;
  const layout = {
    folder: folder.replaceAll('/', '.'),
    name,
    base: base.type,
    record,
    members: builder.members,
    pictures: builder.pictures,
    shows: builder.shows,
  };
  return { ...layout, code: writeClass(layout, root, builder, source) };
}

/** Gives single members what the root says of them, and buttons their red dots. */
function settle(elements: readonly Element[], root: Element['props']): Element[] {
  // Names are split by each before the lookup, so "__item2..4" can have a difference for __item3
  // alone. The function calls itself for children, which puts nested members within the root's
  // reach.
  const { members = {}, inline } = root as { members?: Readonly<Record<string, Difference | undefined>>; inline?: boolean };
  return elements.flatMap(each).map(({ tag, props, children, at }) => {
    const difference = members[props.var as string];
    // The first that is set wins: the root's difference, the element's own value, then false for a
    // mark in a layout that is not inline. An undefined result is dropped later by dress.
    const visible = difference?.visible ?? props.visible ?? (props.mark && !inline ? false : undefined);
    const as = props.pale ? 'readyDot' : undefined;
    // The dot hangs 8 beyond the right edge and 6 above the top. As a mark it starts hidden unless
    // the layout is inline, and since it passes through settle as a child, the root can override
    // it by its name.
    const dot: Element[] = props.dot ? [{ tag: 'image', props: { var: props.dot, skin: 'dot', right: -8, y: -6, mark: true, as }, children: [], at }] : [];
    return { tag, at, props: { ...props, ...difference, visible }, children: settle([...children, ...dot], root) };
  });
}

/**
 * Holds what one walk over one tree gathers. Ids and member names must be unique within a layout,
 * so each compilation needs a new builder.
 */
class RecordBuilder {
  readonly members: Record<string, string> = {};
  readonly memberIds: Record<string, number> = {};
  readonly types = new Map<string, string>();
  /**
   * Modules that the generated class imports for their effect alone. A type import is erased, so
   * it would not load the class that a node names as its runtime.
   */
  readonly bound = new Set<string>();
  readonly pictures: Record<string, PictureWish> = {};
  readonly shows: Record<string, string> = {};
  /**
   * Paths in order of first use, shared looks included; pictures leaves those out.
   */
  readonly shown: string[] = [];
  /**
   * The root record has 2 itself, so the first node gets 3.
   */
  private lastId = 2;

  node({ element, x, y, width, height, props, children }: Placed): SceneNode {
    // Read from the source element, because dress strips this attribute from the placed
    // properties.
    const variant = element.props.as as Difference['as'];
    const kind = variant ? variants[variant] : kinds[element.tag];
    if (!kind) throw faultIn(element, 'cannot stand inside a layout');
    // Taken before the children are visited, so a parent's id is lower than those of its
    // descendants.
    const compId = ++this.lastId;
    const member = props.var as string | undefined;
    const runtime = (props.runtime as string | undefined) ?? kind.runtime;
    if (member) {
      if (member in this.members) throw faultIn(element, 'is not the only one of that name in its layout');
      this.members[member] = kind.from[0];
      this.memberIds[member] = compId;
      this.types.set(kind.from[0], kind.from[1]);
      if (element.props.shows) this.shows[member] = element.props.shows as string;
    }
    // The module is known only for the kind's own runtime. If the source names another, the kind's
    // module is not loaded on its account.
    if (runtime && runtime === kind.runtime) this.bound.add(kind.from[1]);
    if (runtime === 'core.ListButton') this.bound.add('#engine/ListButton');
    this.picture(element, width, height, props);
    // Place and size come last in the literal, so they win over properties of the same name.
    const all: Record<string, unknown> = { ...props, x, y, width, height };
    if (runtime) all.runtime = runtime;
    // Texts without a set size keep the size of what they say.
    if ((element.tag === 'text' || element.tag === 'label') && !element.props.size) {
      // Each side is judged alone: a text with only a width set keeps it and loses the estimated
      // height.
      if (element.props.width === undefined) delete all.width;
      if (element.props.height === undefined) delete all.height;
    }
    if (element.tag === 'list' && !element.props.size) {
      if (element.props.width === undefined && element.props.columns !== undefined) delete all.width;
      // A scrolling list keeps its height even if that was only estimated.
      if (element.props.height === undefined && !element.props.scroll) delete all.height;
    }
    if (element.tag === 'digits' || element.tag === 'clip') {
      if (!element.props.size) { delete all.width; delete all.height; }
    }
    if (variant === 'sprite' && all.skin) {
      all.texture = all.skin;
      delete all.skin;
    }
    // A place of 0 is left out, so whoever reads the record must take a missing x or y as 0.
    if (!all.x) delete all.x;
    if (!all.y) delete all.y;
    const node: SceneNode = { type: kind.type, props: all, compId };
    if (children.length) node.child = children.map((child) => this.node(child));
    return node;
  }

  animation({ name, tracks = [] }: Animation, root: Element): SceneAnimation {
    this.members[name] = 'Timeline';
    this.types.set('Timeline', '#engine/Timeline');
    return {
      name,
      tracks: tracks.map(({ member, property, keys }) => {
        // Compared with undefined to tell an unknown member from an id.
        const compId = this.memberIds[member];
        if (compId === undefined) throw faultIn(root, `has an animation ${name} of ${member}, which is none of its members`);
        return { compId, property, keys: keys.map(([ms, value, ease]) => (ease ? { ms, value, ease } : { ms, value })) };
      }),
    };
  }

  private picture(element: Element, width: number, height: number, props: Record<string, unknown>): void {
    const path = (props.skin ?? props.texture) as string | undefined;
    if (!path) return;
    if (!this.shown.includes(path)) this.shown.push(path);
    // Shared looks have their facts in sharedPictures, so they are only listed for loading here.
    if (shared.has(path)) return;
    const states = (element.props.states as number | undefined) ?? (element.tag === 'button' ? 3 : element.tag === 'clip' ? (props.clipY as number) : 1);
    const facts: PictureWish = (this.pictures[path] ??= {});
    if (element.tag !== 'digits') {
      facts.w = Math.max(facts.w ?? 0, width);
      // States lie below one another in one picture: a button of 130 by 44 with 3 states wants 130
      // by 132. Among several uses the largest counts.
      facts.h = Math.max(facts.h ?? 0, height * states);
    }
    if (element.tag === 'digits' && props.sheet) {
      facts.text = props.sheet as string;
      const glyph = element.props.glyph as readonly [number, number] | undefined;
      // One glyph per sign, side by side: a glyph of 20 by 30 and a sheet of ten signs make 200 by
      // 30.
      if (glyph) [facts.w, facts.h] = [glyph[0] * facts.text.length, glyph[1]];
    }
    if (states > 1) facts.states = states;
    if (props.sizeGrid) facts.slice = props.sizeGrid as string;
    if (element.props.words) facts.text = element.props.words as string;
    if (element.props.emblem) facts.emblem = knownEmblem(element);
  }
}

const shared = new Set(Object.values(skins as Record<string, Skin>).map(({ path }) => path));

export function sharedPictures(): Record<string, PictureWish> {
  return Object.fromEntries(Object.values(skins as Record<string, Skin>).map(({ path, ...facts }) => [path, facts]));
}

function writeClass({ folder, name, record, members, pictures }: Omit<Layout, 'code'>, root: Element, { types, bound }: RecordBuilder, source: string): string {
  // The tag has an entry, since compileLayout threw for any other.
  const { from: [base, baseModule], data } = bases[root.tag]!;
  const className = `${name}UI`;
  const path = `modules/${folder.replaceAll('.', '/')}/${name}`;
  // Pictures without a width, such as those only named in loads, have no size to tell and are
  // dropped.
  const known = Object.fromEntries(Object.entries(pictures).filter(([, { w }]) => w).map(([url, { w, h, states, slice }]) => [url, { w, h, states, slice }]));
  // Modules and types are sorted so that the output does not change with the order of elements.
  // The base is left out of the type imports because it is already imported as a value.
  const imports = [
    `import { REG } from '#engine/ClassRegistry';`,
    root.props.inline ? `import type { SceneRecord } from '#engine/SceneRecord';` : `import { addScene } from '#engine/SceneRecord';`,
    ...(Object.keys(known).length ? [`import { pictures } from '#engine/pictures';`] : []),
    `import '#engine/widgets';`,
    `import '#layouts/sharedPictures';`,
    ...[...bound].sort().map((module) => `import '${module}';`),
    `import { ${base} } from '${baseModule}';`,
    ...[...types].filter(([type]) => type !== base).sort().map(([type, module]) => `import type { ${type} } from '${module}';`),
    ...(data === 'RenderData' ? [`import type { RenderData } from '#game/ui/RenderData';`] : []),
  ];
  const json = JSON.stringify(record);
  // An inline layout carries its record as a static field; others register it under a path, and
  // the same path must be used in loadScene. Members are written with declare so that the subclass
  // does not define fields that could reset what the base constructor's work assigned.
  return `// Made from ${source}: change that, not this.
${imports.join('\n')}
${Object.keys(known).length ? `\npictures.know(${JSON.stringify(known)});\n` : ''}${root.props.inline ? '' : `\naddScene('${path}', ${json});\n`}
export class ${className}${data ? `<Data = ${data}>` : ''} extends ${base}${data ? '<Data>' : ''} {
${root.props.inline ? `  static readonly uiView: SceneRecord = ${json};\n` : ''}${Object.entries(members)
    .map(([member, type]) => `  declare ${member}: ${type};\n`)
    .join('')}
  protected override createChildren(): void {
    super.createChildren();
    ${root.props.inline ? `this.createView(${className}.uiView)` : `this.loadScene('${path}')`};
  }
}
REG('ui.modules.${folder}.${className}', ${className});
`;
}

/** Those that the local host can paint; whoever has none of it paints what he likes. */
const emblemFile = new URL('../../sandbox/art/look/emblems.json', import.meta.url);
/**
 * Filled at the first emblem and kept for all later layouts of the same run.
 */
let emblems: readonly string[] | undefined;

/** An emblem that can be painted; else its name and those like it are told. */
function knownEmblem(element: Element): string {
  const name = element.props.emblem as string;
  // Without the file there is nothing to compare with, so the name passes unchecked.
  if (!existsSync(emblemFile)) return name;
  emblems ??= Object.keys(JSON.parse(readFileSync(emblemFile, 'utf8')) as object);
  if (emblems.includes(name)) return name;
  throw faultIn(element, `has the emblem "${name}", which does not exist; there are ${alike(name, emblems)}`);
}
