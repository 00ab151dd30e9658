import { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import { RichText } from '#engine/RichText';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Text } from '#engine/Text';

/** All that can be read on the page, each with what it is written on. */
export function read(node: Sprite = stage, found: [text: string, on: Sprite][] = []): [text: string, on: Sprite][] {
  if (!node.visible || node.alpha === 0) return found;
  const text = node instanceof Button ? node.label : node instanceof Text ? node.text : node instanceof RichText ? node.innerHTML.replace(/<[^>]*>/g, '') : '';
  if (text.trim()) found.push([text.trim(), node]);
  for (const child of node.children) read(child as Sprite, found);
  return found;
}

const ODD = /NaN|undefined|\bnull\b|\[object|Infinity|(?<!\d)%\d/;
/** What nobody should ever read: a value that was missing. */
export const oddTexts = (): string[] => read().flatMap(([text, on]) => (ODD.test(text) ? [`${text.slice(0, 200)} (${pathOf(on)})`] : []));

const pathOf = (node: Sprite): string => [node, ...ancestors(node)].map((one) => one.constructor.name).slice(0, 5).join(' in ');
const ancestors = ({ parent }: Sprite): Sprite[] => (parent ? [parent as Sprite, ...ancestors(parent as Sprite)] : []);

/** Whether a press on it brings something: it reaches what hears it, and nothing lies over it. */
export function canPress(node: Sprite): boolean {
  const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  for (let hit = stage.hitTest(x, y); hit && hit !== stage; hit = hit.parent as Sprite | null)
    if (hit.hasListener(Events.click) && (hit === node || [...ancestors(node), ...ancestors(hit)].some((one) => one === hit || one === node))) return true;
  return false;
}

/** A press reaches what lies around the text, too. */
export function press(node: Sprite): void {
  node.passUp({
    type: Events.click, target: node, currentTarget: node, stageX: 0, stageY: 0, touchId: 0, delta: 0, shiftKey: false, ctrlKey: false,
    stopped: false, stopPropagation() { this.stopped = true; },
  });
}
