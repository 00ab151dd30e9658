import { assign } from '#engine/assign';
import { REG } from '#engine/ClassRegistry';
import { Ease, type EaseFunction } from '#engine/Ease';
import { EngineViewBase } from '#engine/EngineViewBase';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import type { Tween } from '#engine/Tween';
import { Item } from '#game/items/Item';
import type { RenderData } from './RenderData';
import type { MoodName, SceneName } from './scenery';
import { fillWithPlace } from './fillWithPlace';
import { ItemIconRender } from './ItemIconRender';
import { ItemList } from './ItemList';
import { windowOf } from './windowOf';

interface Coming {
  /** The place in the window. */
  scene: SceneName;
  /** How large its picture is, from the size of the window and the room above it, and how far its middle stands from that of the window. */
  size(width: number, height: number, above: number): { width: number; height: number; y?: number };
  /** Where the picture begins, and the way to its place. */
  from: Readonly<Partial<Record<'scale' | 'scaleY' | 'rotation' | 'alpha' | 'pivotY', number>>>;
  ms: number;
  ease: EaseFunction;
}

/**
 * A picture of this form sits on the head of the window, and hangs down on both sides; where it is low above, more of it stands behind. Of
 * what hangs down beside it nothing is to be seen over a window that is wider: there it sits lower.
 */
const over = (width: number, height: number, above: number): { width: number; height: number; y: number } => {
  const wide = Math.min(1000, Math.max(760, 1.5 * width));
  const tall = (wide * 380) / 860;
  return { width: wide, height: tall, y: Math.max((width > wide ? 0.19 : 0.08) * tall, 0.48 * tall - above) - height / 2 };
};

const comings: Readonly<Record<MoodName, Coming>> = {
  prize: {
    scene: 'treasury',
    size: (width, height) => ({ width: 1.6 * Math.max(width, height), height: 1.6 * Math.max(width, height) }),
    from: { rotation: -70 },
    ms: 9000,
    ease: Ease.quadOut,
  },
  victory: { scene: 'summit', size: over, from: { pivotY: 90 }, ms: 500, ease: Ease.backOut },
  rise: {
    scene: 'cloudSea',
    size: (width, height) => ({ width: 1.5 * width, height: height + 300, y: -0.08 * height }),
    from: { scaleY: 0.2, alpha: 0 },
    ms: 900,
    ease: Ease.quadOut,
  },
  defeat: { scene: 'frostLake', size: over, from: { alpha: 0 }, ms: 1500, ease: Ease.quadOut },
};

/** The frame of the window. */
const RIM = 4;
/** The place stands back behind the words. */
const FAR = 0.6;

/** The window has opened by then. */
const OPENS_MS = 260;
/** Between two prizes; the last of many come together. */
const STEP_MS = 100;
const SINGLY = 10;
const COMES_MS = 260;
const SMALL = 0.4;
/** From gold on a prize flashes. */
const RARE = 5;
const FLASH = 150;

/**
 * What stands behind a window in which something has come out well or badly. The prizes in the window come one after the other, the rare ones
 * with a flash; a press anywhere shows them all.
 */
export class Mood extends EngineViewBase {
  private readonly picture = this.addChild(new Image());
  private readonly body = this.addChild(new Image());
  private readonly place = this.addChild(new Image());
  private readonly running = new Set<Tween>();
  private kind: MoodName | '' = '';

  get mood(): MoodName | '' { return this.kind; }
  set mood(mood: MoodName | '') {
    if (mood === this.kind) return;
    this.kind = mood;
    if (this.onStage) this.begin();
  }

  protected override onEnable(): void {
    super.onEnable();
    // Its window is placed and filled after it.
    this.callLater(this.begin);
    this.callLater(this.bringPrizes);
    this.hear(stage, Events.mouseDown, this.showAll);
    // Cells that the window keeps must not stay half seen.
    this.whileShown(this.showAll.bind(this));
  }

  private begin(): void {
    const { kind, picture, body, place, width, height } = this;
    body.skin = 'common/tips_dk1.png';
    body.size(width, height);
    picture.visible = place.visible = kind !== '';
    if (!kind) return;
    const { scene, size: sizeOf, from, ms, ease } = comings[kind];
    const { y = 0, ...size } = sizeOf(width, height, roomAbove(this));
    fillWithPlace(place, `scene/${scene}.jpg`, { x: RIM, y: RIM, width: width - 2 * RIM, height: height - 2 * RIM });
    place.alpha = FAR;
    picture.skin = `mood/${kind}.png`;
    assign(picture, { ...size, anchorX: 0.5, anchorY: 0.5, x: width / 2, y: height / 2 + y, rotation: 0, alpha: 1, scale: 1 });
    const ends = Object.fromEntries(Object.keys(from).map((key) => [key, picture[key as keyof typeof from]]));
    assign(picture, from);
    this.tween(picture, ends, ms, ease);
  }

  /** Again for a window that gets more while it is open. */
  bringPrizes(): void {
    const window = windowOf(this);
    if (!window || !this.isPopup) return;
    this.showAll();
    const cells = window.children.flatMap((child) => (child instanceof ItemList ? child.shownCells : [child]))
      .filter((cell): cell is ItemIconRender => cell instanceof ItemIconRender && cell.visible && cell.dataSource?.id !== undefined);
    cells.forEach((cell, i) => {
      const { x, y, width, height, scale } = cell;
      const at = window.pointFrom(cell, { x: width / 2, y: height / 2 });
      const delay = OPENS_MS + STEP_MS * Math.min(i, SINGLY);
      assign(cell, { alpha: 0, scale: SMALL * scale, x: x + 0.5 * (1 - SMALL) * scale * width, y: y + 0.5 * (1 - SMALL) * scale * height });
      this.run(cell, { alpha: 1, scaleX: scale, scaleY: scale, x, y }, delay, Ease.backOut);
      if (isRare(cell.dataSource)) this.flash(window, at, delay);
    });
  }

  private run(target: Sprite, values: Record<string, number>, delay: number, ease: EaseFunction, ms = COMES_MS, done?: () => void): void {
    const tween = this.tween(target, values, ms, ease, () => {
      this.running.delete(tween);
      done?.();
    }, delay);
    this.running.add(tween);
  }

  private flash(window: Sprite, { x, y }: { x: number; y: number }, delay: number): void {
    const light = window.addChild(new Image());
    assign(light, { skin: 'mood/flash.png', width: FLASH, height: FLASH, anchorX: 0.5, anchorY: 0.5, x, y, scale: 0, alpha: 1, mouseEnabled: false });
    const end = this.whileShown(() => light.destroy());
    this.run(light, { scaleX: 1, scaleY: 1, rotation: 45 }, delay, Ease.quadOut, COMES_MS, () =>
      this.run(light, { alpha: 0, rotation: 90 }, 0, Ease.quadIn, 2 * COMES_MS, end),
    );
  }

  private showAll(): void {
    for (const tween of [...this.running]) tween.complete();
  }
}
REG('code/game/ui/Mood', Mood);

const isRare = ({ data }: RenderData): boolean => data instanceof Item && data.color >= RARE;

/** What is free above its window once that stands in the middle, in the window's units. */
function roomAbove(mood: Mood): number {
  const window = windowOf(mood);
  const layer = window?.parent;
  if (!layer) return 0;
  const screen = layer.globalToLocal({ x: 0, y: stage.height }).y - layer.globalToLocal({ x: 0, y: 0 }).y;
  return (screen / window.lastingScale - window.height) / 2;
}
