import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { Offer } from '#game/activity/claim';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { ArenaModule } from '#game/arena/ArenaModule';
import type { Dungeon } from '#game/dungeon/dungeon';
import { equipLines, type EquipLineName } from '#game/items/equipLines';
import { stepsOf } from '#game/items/growthSteps';
import { RecipeBook } from '#game/items/RecipeBook';
import { SlotStep } from '#game/items/SlotStep';
import { Collected } from '#game/looks/Collected';
import { features } from '#game/module/features';
import { Hub, type HubPage, isShown } from '#game/module/hub';
import { actionRequests } from '#game/net/actionRequests';
import { FeatureHandler } from '#game/net/FeatureHandler';
import type { Ranking } from '#game/rank/RankList';
import type { Goods } from '#game/shop/UnrushInfo';
import type { Shop } from '#game/ui/shop/GoodsView';
import { type Ask, asksOf, isOwnRequest, requestsOf } from './requestsOf';

/*
 * The members of the game's families, as the player's open features have them: a new one is played with by itself.
 */

/** Every way in which any line of gear grows. */
export const steps: readonly SlotStep[] = (Object.keys(equipLines) as EquipLineName[]).flatMap((line) =>
  stepsOf(line).map(([, step]) => new SlotStep(step, line)),
);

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
export const arenas = (): ArenaModule[] => held<ArenaModule>(ArenaModule);
export const recipeBooks = (): RecipeBook[] => held<RecipeBook>(RecipeBook);
export const dungeons = (): Dungeon[] => [...(Logics.commonduplicateLogic['dungeons'] as Map<number, Dungeon>).values()];
export const activities = (): CommonActivityMainData[] =>
  [...(Logics.funnyActLogic['byId'] as Map<number, CommonActivityMainData>).values()].filter((record) => Logics.funnyActLogic.isRunning(record));

/** All that an event, a pass or a feature's own offers let him take or buy now, whatever it is asked for. */
export function offersOf(record: CommonActivityMainData, isCalling = false): Offer[] {
  const { content, page } = record;
  // The rows of a race are places: their prizes come by themselves.
  if ((page.data as Partial<Ranking> | undefined)?.tiers) return [];
  const parts = record.lines().flatMap((line) => (isCalling && line.calls === false ? [] : line.parts));
  return [...parts, ...(content.steps?.(record) ?? []), ...(content.wheel ? [content.wheel.spin(record)] : [])].filter(
    (offer): offer is Offer => offer.send !== undefined,
  );
}

const isShop = (data: unknown): data is Shop => typeof (data as Shop | undefined)?.goods === 'function';

/** Every page that stands in a window of pages or shows an event, and what it is about. */
export function pages(): Pick<HubPage, 'page' | 'data'>[] {
  const pagesOf = (some: readonly HubPage[]): HubPage[] => some.filter(isShown).flatMap((page) => [page, ...pagesOf(page.pages ?? [])]);
  return [...held<Hub>(Hub).flatMap((hub) => pagesOf(hub.pages)), ...activities().map((record) => record.page)];
}

/** What every shop that stands open sells. */
export const goods = (): Goods[] => pages().map(({ data }) => data).filter(isShop).flatMap((shop) => shop.goods());

/** Who is asked for a way into the game, and where he stands there: it asks by itself. */
export const ownWays = ['login', 'world', 'crossServer', 'crossServerUtilAction', 'msgAction'];
const ofTheLogin = ['enterMap', 'loginOK'];

/** Every request that the game itself and its open features can make. */
export function requests(): [name: string, ask: Ask][] {
  const own = Object.entries(Game.commander).flatMap(([name, handler]) =>
    handler instanceof FeatureHandler && !ownWays.includes(name)
      ? asksOf(handler, isOwnRequest).map(([request, ask]): [string, Ask] => [`${name}.${request}`, ask])
      : [],
  );
  const asks = Game.commander.msgAction as unknown as Record<string, Ask>;
  const named = Object.keys(actionRequests)
    .filter((name) => !ofTheLogin.includes(name))
    .map((name): [string, Ask] => [name, (...values) => asks[name](...values)]);
  const ofFeatures = openFeatures().flatMap(([name, script]) => requestsOf(script).map(([request, ask]): [string, Ask] => [`${name}.${request}`, ask]));
  return [...own, ...named, ...ofFeatures];
}
