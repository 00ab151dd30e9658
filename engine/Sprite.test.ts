/*
 * Checks how nodes, the stage, tweens, end-of-frame calls and events behave together. The tests
 * share one stage and one frame clock, so each has to leave both as it found them. Time passes
 * only where a test calls `frames.step`, which makes the tween values exact.
 */
import { afterEach, describe, expect, test } from 'vitest';
import { EventDispatcher } from './EventDispatcher';
import { frames } from './frames';
import { Changed, Sprite } from './Sprite';
import { stage } from './Stage';
import { Tween } from './Tween';

/**
 * Writes its life-cycle hooks into a log from outside. Parent and child get the same array, so the
 * order between them can be compared as well.
 */
class Watched extends Sprite {
  constructor(private readonly log: string[], name: string) {
    super();
    this.name = name;
  }
  protected override onAwake(): void { this.log.push(`awake ${this.name}`); }
  protected override onEnable(): void { this.log.push(`on ${this.name}`); }
  protected override onDisable(): void { this.log.push(`off ${this.name}`); }
  protected override onDestroy(): void { this.log.push(`gone ${this.name}`); }
}

// Destroys what a test left on the shared stage, so that it cannot take hits or run hooks in the
// next one.
afterEach(() => stage.removeChildren(true));

describe('life on the stage', () => {
  test('hooks run once per real change, children before parents', () => {
    const log: string[] = [];
    const parent = new Watched(log, 'parent');
    parent.addChild(new Watched(log, 'child'));
    expect(log).toEqual([]);
    stage.addChild(parent);
    // Adding a node again where it already is must log nothing.
    stage.addChild(parent);
    stage.removeChild(parent);
    stage.addChild(parent);
    parent.destroy();
    // Awake comes only with the first entry, while on and off come with each one. Going on and off
    // runs from child to parent, but "gone" runs from parent to child.
    expect(log).toEqual([
      'awake child', 'on child', 'awake parent', 'on parent', 'off child', 'off parent', 'on child', 'on parent',
      'off child', 'off parent', 'gone parent', 'gone child',
    ]);
  });

  test('a node may take itself or its parent off while coming onto the stage', () => {
    const log: string[] = [];
    const parent = new Watched(log, 'parent');
    const child = new (class extends Watched {
      protected override onEnable(): void {
        super.onEnable();
        // Runs while the parent is still coming onto the stage. The parent must then neither wake
        // nor be enabled, and the child, already enabled, gets its "off".
        parent.removeSelf();
      }
    })(log, 'child');
    parent.addChild(child);
    stage.addChild(parent);
    expect(parent.onStage).toBe(false);
    expect(log).toEqual(['awake child', 'on child', 'off child']);
  });
});

test('stage coordinates hold through pivot, scale and rotation', () => {
  const outer = stage.addChild(new Sprite()).pos(100, 50);
  outer.scale = 2;
  outer.rotation = 90;
  const inner = outer.addChild(new Sprite()).pos(10, 0);
  inner.pivotX = 5;
  // Less the pivot, (8, 4) is (3, 4); the inner position makes it (13, 4), the scale (26, 8), the
  // quarter turn (-8, 26), and the outer position (92, 76).
  const point = inner.localToGlobal({ x: 8, y: 4 });
  expect(point.x).toBeCloseTo(92);
  expect(point.y).toBeCloseTo(76);
  const back = inner.globalToLocal(point);
  expect(back.x).toBeCloseTo(8);
  expect(back.y).toBeCloseTo(4);
});

test('hits: full-size layers let the pointer through until someone listens, nodes scaled to nothing take none', () => {
  const ground = stage.addChild(new Sprite()).size(500, 500);
  // The listener is what makes the ground take hits; the layer above it has none and is passed
  // through at (100, 100).
  ground.on('click', null, () => undefined);
  const layer = stage.addChild(new Sprite()).size(500, 500);
  const button = layer.addChild(new Sprite()).size(20, 20).pos(10, 10);
  button.mouseEnabled = true;
  expect(stage.hitTest(15, 15)).toBe(button);
  expect(stage.hitTest(100, 100)).toBe(ground);
  button.scale = 0;
  expect(stage.hitTest(15, 15)).toBe(ground);
  // Switching the layer off takes its button out too, though that is back at full scale and
  // enabled itself.
  layer.mouseEnabled = false;
  button.scale = 1;
  expect(stage.hitTest(15, 15)).toBe(ground);
});

test('on a page of another scale letters are drawn anew, those of a window that is away when it comes back', () => {
  const window = stage.addChild(new Sprite());
  const [open, away] = [stage, window].map((parent) => parent.addChild(new Sprite()));
  window.removeSelf();
  const drawn = (): Sprite[] => [open, away].filter((node) => node.dirty & Changed.content);
  const draw = (): void => void ([open, away].forEach((node) => { node.dirty = 0; }));
  // Clears the marks the nodes got from being set up, so that only those made by the new scale are
  // seen.
  draw();
  stage.pageScale = 0.5;
  expect(drawn()).toEqual([open]);
  draw();
  stage.addChild(window);
  expect(drawn()).toEqual([away]);
  // The scale belongs to the shared stage and `afterEach` does not reset it.
  stage.pageScale = 1;
});

describe('tweens', () => {
  test('start values are read after the delay, the end runs once and may start anew', () => {
    const target = { x: 0 };
    let ends = 0;
    // The end callback starts a second tween on the same target, with no duration. It takes effect
    // only with the next step, so x still reads 10 after both calls of `complete`.
    const tween = Tween.to(target, { x: 10 }, 100, null, () => { ends += 1; Tween.to(target, { x: 0 }, 0); }, 50);
    frames.step(40);
    target.x = 5;
    frames.step(60);
    // 100 ms have passed, 50 of them delay, so the tween is half way from 5, the value set during
    // the delay, to 10.
    expect(target.x).toBeCloseTo(7.5);
    tween.complete();
    tween.complete();
    expect([target.x, ends]).toEqual([10, 1]);
    frames.step(1);
    expect([target.x, Tween.count]).toEqual([0, 0]);
  });

  test('a destroyed node is left alone', () => {
    const node = stage.addChild(new Sprite());
    // The callback throws, since the end must not run for a destroyed node.
    Tween.to(node, { x: 10 }, 100, null, () => { throw new Error('must not run'); });
    node.destroy();
    frames.step(200);
    expect([node.x, Tween.count]).toEqual([0, 0]);
  });
});

test('end-of-frame calls run once with the last values, also those asked for meanwhile', () => {
  const log: unknown[] = [];
  const note = (value: unknown) => {
    log.push(value);
    // Asked for while the calls are running, and still served within the same step.
    if (value === 2) frames.callLater(null, note, 'again');
  };
  frames.callLater(null, note, 1);
  // Same caller and function as before, so it replaces the waiting call: 1 is never logged.
  frames.callLater(null, note, 2);
  frames.step(16);
  expect(log).toEqual([2, 'again']);
});

test('who is taken off an event while it runs hears it no more', () => {
  const [events, log] = [new EventDispatcher(), [] as string[]];
  // Kept in a constant because `off` needs the very function that was given to `on`.
  const second = (): void => void log.push('second');
  events.on('told', null, () => {
    log.push('first');
    events.off('told', null, second);
  });
  events.on('told', null, second);
  events.event('told');
  expect(log).toEqual(['first']);
});
