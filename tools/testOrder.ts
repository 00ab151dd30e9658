import { relative } from 'node:path';
import { BaseSequencer, type TestSequencerConstructor, type TestSpecification } from 'vitest/node';

/**
 * Where no run came before, files go by their size. Named ones, however small, take their places from `place` on, so that
 * nothing waits for a long one at the end. A name may be the beginning of several.
 */
export function early(place: number, ...names: readonly string[]): TestSequencerConstructor {
  return class extends BaseSequencer {
    override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
      const rank = ({ moduleId }: TestSpecification): number => names.findIndex((name) => relative(this.ctx.config.root, moduleId).startsWith(name));
      const sorted = await super.sort(files);
      const others = sorted.filter((file) => rank(file) < 0);
      const named = sorted.filter((file) => rank(file) >= 0).sort((a, b) => rank(a) - rank(b));
      return [...others.slice(0, place), ...named, ...others.slice(place)];
    }
  };
}
