/*
 * Shows and hides views whose load list is a fake, and checks when they load, build and release.
 * `PlayedList` holds back the arrival until a test calls `arrive`, which then leads through the
 * view's `hide_loadTotalComplete` to `onConstruct`.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { EngineViewBase, type ViewLoadList } from './EngineViewBase';
import { stage } from './Stage';

/** Loads when the test says so. */
class PlayedList implements ViewLoadList {
  length = 0;
  loads = 0;
  releases = 0;
  arrive = (): void => {};
  addLoad(): void { this.length += 1; }
  startLoad(caller: object, _each: unknown, all: () => void): void {
    this.loads += 1;
    // Disarms itself first, so a load arrives once. A show that starts no load finds the empty
    // function here, and `built` stays as it was.
    this.arrive = () => {
      this.arrive = () => {};
      all.call(caller);
    };
  }
  destroy(): void { this.releases += 1; }
}

class Panel extends EngineViewBase {
  built = 0;
  protected override onConstruct(): void { this.built += 1; }
  keepResources(): void { this._destroyRes = false; }
}

const before = EngineViewBase.loadListClass;
beforeAll(() => { EngineViewBase.loadListClass = PlayedList as unknown as typeof before; });
// The list class is static and thus shared by all views, so the former one is put back.
afterAll(() => { EngineViewBase.loadListClass = before; });

test.each([
  { resources: 'released at each hiding', keeps: false, loads: 2, built: 2, releases: 2 },
  { resources: 'kept through hiding', keeps: true, loads: 1, built: 1, releases: 0 },
])('shown twice, with resources $resources, a view loads and builds $loads times', ({ keeps, loads, built, releases }) => {
  const view = new Panel();
  if (keeps) view.keepResources();
  view.addLoad(3, 'activityicon');
  // Held here because `destroy` makes the view forget its list, and `_hideLoadUI` would then
  // create a new one.
  const list = view._hideLoadUI as PlayedList;
  for (let time = 0; time < 2; time++) {
    stage.addChild(view);
    list.arrive();
    view.removeSelf();
  }
  expect([list.loads, view.built, list.releases]).toEqual([loads, built, releases]);
  view.destroy();
  // Destroying releases even resources that were kept through hiding.
  expect(list.releases).toBeGreaterThan(releases);
});

test('a view that keeps its resources loads what is added later', () => {
  const view = new Panel();
  view.keepResources();
  stage.addChild(view);
  view.addLoad(3, 'activityicon');
  // The show found an empty list and counted as complete with 0 entries; now there is 1, so the
  // view loads despite keeping its resources.
  view.startLoad();
  const list = view._hideLoadUI as PlayedList;
  list.arrive();
  expect([list.loads, view.built]).toEqual([1, 1]);
  view.destroy();
});

test('what arrives after the view was hidden builds nothing; a view without resources of its own builds nothing either', () => {
  const view = new Panel();
  view.addLoad(3, 'activityicon');
  expect(view.isPopup).toBe(false);
  stage.addChild(view);
  expect(view.isPopup).toBe(true);
  view.removeSelf();
  // Hiding has dropped the load, so its late arrival must not reach `onConstruct`.
  (view._hideLoadUI as PlayedList).arrive();
  expect([view.built, view.isPopup]).toEqual([0, false]);
  const plain = stage.addChild(new Panel());
  // An empty list marks the loading as complete without calling `checkConstruct`.
  expect(plain.built).toBe(0);
  plain.destroy();
});

test('what a view begins after it has closed itself ends at once', () => {
  const log: string[] = [];
  class Shy extends EngineViewBase {
    protected override onEnable(): void {
      super.onEnable();
      this.removeSelf();
      // Filed after the view has left. Unless the endings run once more, this one would wait for
      // another hide and the log would stay empty.
      this.whileShown(() => log.push('ended'));
    }
  }
  stage.addChild(new Shy());
  expect(log).toEqual(['ended']);
});
