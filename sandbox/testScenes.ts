import { Events } from '#engine/Events';
import { popupManager } from '#engine/PopupManager';
import { pass } from '#engine/testTime';
import type { View } from '#engine/View';
import { DisplayObject3DBox } from '#game/actors/DisplayObject3DBox';
import { DialogBase } from '#game/ui/DialogBase';
import { lightsNow, watchLights } from './testLights';
import { look, quietly, stands } from './testPresses';

/*
 * The figures in a screen's scene: they go with it, and stand there again whenever it opens.
 */

const standing = new Map<DisplayObject3DBox, string>();
/** Lights and steps of figures take no longer. */
const MOVES_MS = 1000;

/** Notes from now on who stands in which scene, by the codes of `DisplayObject3DBox`. */
export function watchFigures(): void {
  const { updateContent, dispose } = DisplayObject3DBox.prototype;
  DisplayObject3DBox.prototype.updateContent = function (code, id = '', ...more) {
    if (this.scene3D) standing.set(this, `${code} ${id}`.trim());
    updateContent.call(this, code, id, ...more);
  };
  DisplayObject3DBox.prototype.dispose = function () {
    standing.delete(this);
    dispose.call(this);
  };
  watchLights();
}

/** Lights that play in scenes now, but for those on figures. */
export function lightsInScenes(): string[] {
  return lightsNow(false).map(
    ({ resourceId, position: { x, y }, scale }) => `plays ${resourceId} at ${rounded(x)},${rounded(y)}${scale === 1 ? '' : ` *${rounded(scale)}`}`,
  );
}

const rounded = (value: number): number => Math.round(100 * value) / 100 || 0;

/** Where a figure stands in its scene, how large it is, and how it is turned. */
function placeOf({ shown }: DisplayObject3DBox): string {
  if (!shown) return '';
  const { position: { x, y }, rotation, scale } = shown;
  const turned = [rotation.x, rotation.y, rotation.z].map(rounded);
  return ` at ${rounded(x)},${rounded(y)}${scale === 1 ? '' : ` *${rounded(scale)}`}${turned.some(Boolean) ? ` ${turned.join('/')}°` : ''}`;
}

const figures = (): string => [...standing].map(([box, who]) => who + placeOf(box)).sort().join(', ');

/** Whoever points at a part of the screen again sees what he has seen the first time: told is where the figures stand otherwise. */
function pointedAgain(view: View): string {
  for (const { path, node } of look(view)) {
    if (!node.hasListener(Events.mouseOver) || !node.hasListener(Events.mouseOut)) continue;
    const [first, again] = [1, 2].map(() => [Events.mouseOver, Events.mouseOut].map((event) => {
      quietly(() => void node.event(event));
      quietly(() => pass(MOVES_MS, 100));
      return figures();
    }).join(', then '));
    if (first !== again) return `${path} pointed at again: ${again}`;
  }
  return '';
}

/** Whether anybody comes into a scene meanwhile. */
export function bringsFigures(run: () => void): boolean {
  standing.clear();
  run();
  return standing.size > 0;
}

/** Who stands on a screen, who stays when it goes, and who is another one when the same screen opens again. */
export function figuresOn(view: View, open: () => void): string[] {
  standing.clear();
  quietly(open);
  const first = figures();
  if (!first || !stands(view)) return [];
  quietly(() => {
    if (view instanceof DialogBase) popupManager.close(view, undefined, true);
    else view.removeSelf();
  });
  const left = figures();
  standing.clear();
  quietly(open);
  const second = figures();
  return [first, left && `${left} stays when it has gone`, second === first ? '' : `then ${second || 'nobody'}`, pointedAgain(view)].filter(Boolean);
}
