/*
 * Tests that a View has its components during construction and that its animations move them.
 * Screen hands the record to createView from createChildren, which View's constructor calls, so
 * the members exist when Screen's own constructor body goes on. The animation test advances time
 * by hand through frames.step.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { REG } from './ClassRegistry';
import { frames } from './frames';
import type { List } from './List';
import type { SceneRecord } from './SceneRecord';
import { Sprite } from './Sprite';
import { stage } from './Stage';
import type { Timeline } from './Timeline';
import { View } from './View';
import './widgets';

afterEach(() => stage.removeChildren(true));

class Bound extends Sprite {
  text = '';
}
REG('test/Bound', Bound);

/**
 * The root's runtime needs no registered class: buildScene fills the screen it is given and passes
 * over that property.
 */
const record: SceneRecord = {
  type: 'View', compId: 2, loadList: [], loadList3D: [],
  props: { width: 300, height: 80, runtime: 'test/Unheard', autoDestroyAtClosed: true },
  child: [
    {
      type: 'Box', compId: 3, props: { var: '__box', x: 10 },
      child: [{ type: 'Sprite', compId: 4, props: { var: '__text', runtime: 'test/Bound', text: 'Xin chào', glue: 5 } }],
    },
    { type: 'List', compId: 5, props: { var: '__list', repeatX: 2 }, child: [{ type: 'Box', compId: 6, props: { name: 'render', width: 64, height: 64 } }] },
  ],
  animations: [{ name: 'ani1', tracks: [{ compId: 3, property: 'x', keys: [{ ms: 0, value: 0 }, { ms: 100, value: 50 }] }] }],
};

class Screen extends View {
  declare __box: Sprite;
  declare __text: Bound;
  declare __list: List;
  declare ani1: Timeline;
  readonly seen: string;

  constructor() {
    super();
    // Read here, not in the test, to show that the components exist this early.
    this.seen = this.__text.text;
  }

  protected override createChildren(): void {
    super.createChildren();
    this.createView(record);
  }
}

test('a layout is whole before the constructor of its screen goes on', () => {
  const screen = new Screen();
  expect(screen).toMatchObject({ seen: 'Xin chào', width: 300, autoDestroyAtClosed: true, _viewCreated: true });
  expect(screen.__text.parent).toBe(screen.__box);
  // Bound has no such member, so the builder drops the property.
  expect('glue' in screen.__text).toBe(false);
  expect(screen.__list.getChildByName('render')).toBeNull();
  screen.__list.array = [1, 2, 3];
  // Three cells at two per row make two rows of 64.
  expect(screen.__list.height).toBe(128);
});

test('an animation of a layout moves its components and tells its end once', () => {
  const screen = stage.addChild(new Screen());
  const ended = vi.fn();
  screen.ani1.on('complete', null, ended);
  screen.ani1.play();
  frames.step(50);
  // Halfway through 100 ms, on a straight line from 0 to 50.
  expect(screen.__box.x).toBe(25);
  frames.step(80);
  // The run ended with the step before, at 130 ms; this frame would show a second "complete".
  frames.step(16);
  expect(screen.__box.x).toBe(50);
  expect(ended).toHaveBeenCalledTimes(1);
});
