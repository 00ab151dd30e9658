import { Button } from '#engine/Button';
import { Image } from '#engine/Image';
import type { Rectangle, Sprite } from '#engine/Sprite';
import type { View } from '#engine/View';
import { DialogFrame } from '#game/ui/DialogFrame';

/** Marks and frames that may stand over others or reach beyond their screen. */
const MARK = /img|select|dot|tisp|warn|bubble|over|lock|mask|tag|light|stamp|bg|frame|effect|title/i;
/** A line of text may lean over an edge by this much without being cut. */
const SLACK = 6;

/** Tells members that stand outside their screen or on top of each other. */
export function findFaults(view: View, members: Readonly<Record<string, string>>): string[] {
  const faults: string[] = [];
  const placed: Array<Placed & { name: string; node: Sprite }> = [];
  for (const [name, type] of Object.entries(members)) {
    const node = (view as unknown as Record<string, Sprite | undefined>)[name];
    if (!node || !('localToGlobal' in node) || !isShown(node, view)) continue;
    // The window lies below all others.
    if (type === 'DialogFrame' || type === 'Mood') continue;
    // Groups mark places; what hangs by its middle on the corner is put elsewhere by the screen.
    if (type === 'Sprite' || ((node.pivotX || node.pivotY) && !node.x && !node.y)) continue;
    const area = areaIn(view, node);
    // Tabs hang on the outside of their window.
    if ((type === 'Image' && MARK.test(name)) || /tab/i.test(name)) continue;
    if (area.x < -SLACK || area.y < -SLACK || area.x + area.width > view.width + SLACK || area.y + area.height > view.height + SLACK) {
      faults.push(`${name} stands outside: ${describe(area)} in ${view.width} x ${view.height}`);
    }
    if (type !== 'Image') placed.push({ name, type, node, area });
  }
  placed.forEach((one, i) => {
    for (const other of placed.slice(i + 1)) {
      if (one.node.contains(other.node) || other.node.contains(one.node)) continue;
      if (isCaption(one, other) || isCaption(other, one)) continue;
      // The middle of a text is what matters: its box is higher than its letters.
      if (overlap(one.area, other.area) > SLACK)
        faults.push(`${one.name} and ${other.name} stand on top of each other: ${describe(one.area)}, ${describe(other.area)}`);
    }
  });
  return [...faults, ...coveredByPlace(view, members)];
}

/** The place behind a page covers what comes before it in the layout: only panels and frames may. */
function coveredByPlace(view: View, members: Readonly<Record<string, string>>): string[] {
  const { __scene: place, ...others } = view as unknown as Record<string, Sprite | undefined>;
  if (!place?.parent || !members.__scene) return [];
  const nameOf = (node: Sprite): string => Object.keys(members).find((name) => others[name] === node) ?? '';
  const before = place.parent.children.slice(0, place.parent.children.indexOf(place));
  const isGround = (node: Sprite): boolean => node instanceof DialogFrame || (node instanceof Image && /^$|bg$/.test(nameOf(node)));
  return before.filter((node) => !isGround(node) && overlap(areaIn(view, node), areaIn(view, place)) > SLACK)
    .map((node) => `${nameOf(node) || node.constructor.name} lies below the place`);
}

interface Placed { type: string; area: Rectangle }

/** Words or digits that lie within a button, a bar or a cell belong to it. */
function isCaption(words: Placed, ground: Placed): boolean {
  if (!/^(HTMLDivCustom|Label|Text|FontClip|Clip)$/.test(words.type) || !/Button|Render$|^ProgressBar$/.test(ground.type)) return false;
  const { x, y, width, height } = words.area;
  const around = ground.area;
  return x >= around.x - SLACK && y >= around.y - SLACK && x + width <= around.x + around.width + SLACK && y + height <= around.y + around.height + SLACK;
}

/** What is seen of a node, within its screen. */
function areaIn(view: Sprite, node: Sprite): Rectangle {
  const { x, y, width, height } = node.clipRect ?? { x: 0, y: 0, width: node.width, height: node.height };
  const from = view.globalToLocal(node.localToGlobal({ x, y }));
  const to = view.globalToLocal(node.localToGlobal({ x: x + width, y: y + height }));
  return { x: Math.min(from.x, to.x), y: Math.min(from.y, to.y), width: Math.abs(to.x - from.x), height: Math.abs(to.y - from.y) };
}

function isShown(node: Sprite, view: Sprite): boolean {
  for (let at: Sprite | null = node; at && at !== view; at = at.parent) if (!at.visible || (at instanceof Button && at !== node)) return false;
  return true;
}

/** How deep two areas lie in each other, in pixels. */
function overlap(a: Rectangle, b: Rectangle): number {
  const wide = Math.min(a.x + a.width, b.x + b.width) - Math.max(a.x, b.x);
  const high = Math.min(a.y + a.height, b.y + b.height) - Math.max(a.y, b.y);
  return Math.min(wide, high);
}

const describe = ({ x, y, width, height }: Rectangle): string => `${[x, y, width, height].map(Math.round).join(' ')}`;
