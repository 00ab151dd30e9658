import type { View } from '#engine/View';
import { popupManager } from '#engine/PopupManager';
import { DisplayObject3DBox } from '#game/actors/DisplayObject3DBox';
import { DialogBase } from '#game/ui/DialogBase';
import { quietly, stands } from './testPresses';

/*
 * The figures in a screen's scene: they go with it, and stand there again whenever it opens.
 */

const standing = new Map<DisplayObject3DBox, string>();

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
}

const figures = (): string => [...standing.values()].sort().join(', ');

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
  return [first, left && `${left} stays when it has gone`, second === first ? '' : `then ${second || 'nobody'}`].filter(Boolean);
}
