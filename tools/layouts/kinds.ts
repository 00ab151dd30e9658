/*
 * Tables that say what each layout tag becomes in the record and which class its member is typed
 * with. Elements inside a layout are looked up in kinds, or in variants if they carry an "as", and
 * the outermost one in bases. A tag missing from the table it is looked up in is refused by the
 * compiler, unless placing has dissolved it before. Since variants takes over entries of kinds
 * while the module loads, kinds must stand first.
 */
import type { Attributes, Variant } from './elements';

type Tag = keyof Attributes;

/** What an element becomes: a type in the record, maybe a class of the game bound to it, and a class to type members with. */
interface Kind {
  /**
   * Not unique: group, tree and pages are all a Box, and only the runtime tells them apart in the
   * record.
   */
  type: string;
  /**
   * A default; a runtime among the element's own properties goes before it.
   */
  runtime?: string;
  /** Class and the module it comes from. */
  from: readonly [name: string, module: string];
  /** When the source gives no size. */
  size?: readonly [width: number, height: number];
}

/**
 * Rows, columns, grids and areas have no entry because place replaces them by their children. A
 * size given here goes before that of the picture, save for buttons whose look comes in one size;
 * an image has none here and so takes its picture's.
 */
export const kinds: Partial<Record<Tag, Kind>> = {
  group: { type: 'Box', from: ['Sprite', '#engine/Sprite'] },
  sprite: { type: 'Sprite', from: ['Image', '#engine/Image'] },
  image: { type: 'Image', from: ['Image', '#engine/Image'] },
  text: { type: 'Text', runtime: 'code/game/ui/HTMLDivCustom', from: ['HTMLDivCustom', '#game/ui/HTMLDivCustom'] },
  label: { type: 'Label', from: ['Label', '#engine/Label'] },
  button: { type: 'Button', from: ['Button', '#engine/Button'], size: [130, 44] },
  digits: { type: 'FontClip', from: ['FontClip', '#engine/FontClip'], size: [160, 50] },
  clip: { type: 'Clip', from: ['Clip', '#engine/Clip'], size: [28, 28] },
  bar: { type: 'ProgressBar', from: ['ProgressBar', '#engine/ProgressBar'], size: [240, 14] },
  input: { type: 'TextInput', from: ['TextInput', '#engine/TextInput'], size: [200, 36] },
  check: { type: 'CheckBox', from: ['CheckBox', '#engine/CheckBox'] },
  slider: { type: 'Slider', from: ['Slider', '#engine/Slider'], size: [200, 24] },
  tabs: { type: 'Tab', from: ['Tab', '#engine/Tab'], size: [400, 46] },
  panel: { type: 'Panel', from: ['ScrollPanel', '#engine/ScrollPanel'] },
  list: { type: 'List', runtime: 'code/game/ui/ItemList', from: ['ItemList', '#game/ui/ItemList'] },
  tree: { type: 'Box', runtime: 'code/game/ui/TreeList', from: ['TreeList', '#game/ui/TreeList'], size: [221, 500] },
  item: { type: 'ItemIconRender', runtime: 'code/game/modules/item/ui/ItemIconRender', from: ['ItemIconRender', '#game/ui/ItemIconRender'], size: [64, 64] },
  cost: { type: 'ItemImgRender', runtime: 'code/game/modules/item/ui/ItemImgRender', from: ['ItemImgRender', '#game/ui/ItemImgRender'], size: [130, 24] },
  skill: {
    type: 'SkillIconRender',
    runtime: 'code/game/modules/skill/ui/SkillIconRender',
    from: ['SkillIconRender', '#game/ui/SkillIconRender'],
    size: [64, 64],
  },
  pages: { type: 'Box', runtime: 'code/game/ui/PageTurn', from: ['PageTurn', '#game/ui/PageTurn'], size: [180, 40] },
  frame: { type: 'Box', runtime: 'code/game/ui/DialogFrame', from: ['DialogFrame', '#game/ui/DialogFrame'] },
  mood: { type: 'Box', runtime: 'code/game/ui/Mood', from: ['Mood', '#game/ui/Mood'] },
};

/**
 * A variant changes only the node's type, runtime and member class. Size and dressing still follow
 * the tag: a text as richLabel is measured as a text and keeps its runtime, but is recorded as a
 * Label.
 */
export const variants: Record<Variant, Kind> = {
  plainText: { type: 'Text', from: ['Text', '#engine/Text'] },
  label: kinds.label!,
  richLabel: { ...kinds.text!, type: 'Label' },
  sprite: kinds.sprite!,
  readyDot: { type: 'Image', runtime: 'code/game/ui/ReadyDot', from: ['ReadyDot', '#game/ui/ReadyDot'] },
  beastSkill: {
    type: 'GodAnmSkillRender',
    runtime: 'code/game/modules/godanimal/ui/GodAnmSkillRender',
    from: ['GodAnmSkillRender', '#game/ui/GodAnmSkillRender'],
  },
};

/** Classes that a whole layout can extend. */
export const bases: Partial<Record<Tag, { type: string; from: readonly [name: string, module: string]; data?: string }>> = {
  dialog: { type: 'DialogBase', from: ['DialogBase', '#game/ui/DialogBase'], data: 'unknown' },
  view: { type: 'ViewBase', from: ['ViewBase', '#game/ui/ViewBase'] },
  cell: { type: 'RenderBase', from: ['RenderBase', '#game/ui/RenderBase'], data: 'RenderData' },
  tips: { type: 'TipsBase', from: ['TipsBase', '#game/ui/TipsBase'] },
  plain: { type: 'View', from: ['View', '#engine/View'] },
  content: { type: 'CommonContentPanel', from: ['CommonContentPanel', '#game/ui/CommonContentPanel'], data: 'object' },
  hub: { type: 'CommonActDialog', from: ['CommonActDialog', '#game/ui/CommonActDialog'], data: 'unknown' },
  scene: { type: 'Scene', from: ['Scene', '#engine/Scene'] },
};
