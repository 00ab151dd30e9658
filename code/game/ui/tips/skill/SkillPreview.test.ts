/*
 * Plays the preview with a stroke, a dash and a blink while moving the test world's time by hand,
 * and checks where the figure stands after each cast.
 */
import { afterAll, expect, onTestFinished, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import '#engine/world/UIScene3D';
import { PlayerRole } from '#game/actors/PlayerRole';
import { TestWorld } from '#game/actors/testWorld';
import type { SkillRow } from '#game/fight/skills';
import { Logics } from '#game/Logics';
import { SkillPreview } from './SkillPreview';

const t = new TestWorld({ effect: { slash: { time: 1200 } } as never });
afterAll(() => t.close());

test.each([
  { kind: 'a stroke', type: 101, isMoving: false },
  { kind: 'a dash', type: 109, isMoving: true },
  { kind: 'a blink', type: 110, isMoving: true },
])('the small figure shows $kind again and again, each time from its own place, until the tip goes', ({ type, isMoving }) => {
  Object.assign(Logics.storyLogic, { player: new PlayerRole() });
  const cast = vi.spyOn(PlayerRole.prototype, 'attack').mockReturnValue(undefined as never);
  const preview = new SkillPreview();
  onTestFinished(() => {
    preview.close();
    cast.mockRestore();
  });
  preview.show(stage, 0, { id: type, type, effect: 'slash', showeffect: 'slash' } as SkillRow);
  const figure = preview['figure']!;
  const home = figure.position.x;
  const isAway = (ms: number): boolean => (t.run(ms), figure.position.x > home);
  const rounds = [1, 2, 3].map((round) => {
    // Waits for the round's cast, then looks 800 ms and 1500 ms after it. By 800 ms a dash, begun
    // at 500 ms and 150 ms long, is over. A blink casts 300 ms into its 1200 ms, so it goes home
    // 900 ms after the cast.
    while (cast.mock.calls.length < round) t.run(20);
    return [isAway(800), isAway(700)];
  });
  expect(rounds).toEqual(Array(3).fill([isMoving, false]));
  preview.close();
  // Several rounds would fit in here if a timer had outlived the close.
  t.run(5000);
  expect(cast).toHaveBeenCalledTimes(3);
});
