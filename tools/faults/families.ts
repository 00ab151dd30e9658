import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import type { Dungeon } from '#game/dungeon/dungeon';
import { equipLines, type EquipLineName } from '#game/items/equipLines';
import { stepsOf } from '#game/items/growthSteps';
import { RecipeBook } from '#game/items/RecipeBook';
import { SlotStep } from '#game/items/SlotStep';
import { Collected } from '#game/looks/Collected';
import { features } from '#game/module/features';

/*
 * The members of the game's families, as the player's open features have them: a new one is played with by itself.
 */

/** Every way in which any line of gear grows. */
export const steps: readonly SlotStep[] = (Object.keys(equipLines) as EquipLineName[]).flatMap((line) => stepsOf(line).map(([, step]) => new SlotStep(step, line)));

export const openFeatures = (): [name: string, script: object][] =>
  Object.keys(features).filter((name) => Common.moduleMgr.hasModule(name)).map((name) => [name, (globalThis as unknown as Record<string, object>)[name]]);

/** All of a kind that features hold, themselves or in lists of theirs. */
function held<T extends object>(kind: abstract new (...values: never[]) => T): T[] {
  const found = new Set<T>();
  const look = (value: unknown, depth: number): void => {
    if (value instanceof kind) found.add(value);
    else if (depth && value instanceof Map) for (const one of value.values()) look(one, depth - 1);
    else if (depth && value && typeof value === 'object') for (const one of Object.values(value)) look(one, depth - 1);
  };
  for (const [, script] of openFeatures()) look(script, 3);
  return [...found];
}

export const collections = (): Collected[] => held<Collected>(Collected);
export const recipeBooks = (): RecipeBook[] => held<RecipeBook>(RecipeBook);
export const dungeons = (): Dungeon[] => [...(Logics.commonduplicateLogic['dungeons'] as Map<number, Dungeon>).values()];
export const activities = (): CommonActivityMainData[] => [...(Logics.funnyActLogic['byId'] as Map<number, CommonActivityMainData>).values()].filter((record) => Logics.funnyActLogic.isRunning(record));

