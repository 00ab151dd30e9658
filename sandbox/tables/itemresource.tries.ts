/*
 * Collects pairs of item and way for tickets, tokens and coins, then turns them into rows in one
 * last step. Each item here has a single way, so ways stay numbers until String. Should an id
 * occur twice, the later pair wins.
 */
import { BountyTaskConst } from '#modules/bountytask/tasks';
import { SWEEP_TICKET } from '#modules/singlecross/rules';
import { EscortItem } from '#modules/westernheaven/rules';
import { MARKET_COIN } from '#modules/xianmeng/MarketRecords';
import { DRAGON_ITEM } from '#game/boss/temples';
import { toDuels } from './consumerguideresource.points';
import { toBounties, toGarden, toKeys, toMaps, toRoad, toSeasonPass, toTemples } from './consumerguideresource.tries';
import { DUEL_TICKET } from './itemtype.arenas';
import { huntTickets } from './itemtype.dungeons';
import type { Rows } from './Tables';

/**
 * Hunt tickets and escort items are read from their objects whole, so one added there gets a shop
 * row here by itself.
 */
const [shop, guild] = [1, 14];
/**
 * These ids are written out here, so they must be kept equal to those of the items themselves.
 */
const [ROAD_TOKEN, SEASON_TOKEN, FERTILIZER, TREASURE_MAP, BRONZE_KEY] = [960_000_951, 980_007_013, 990_000_090, 990_000_300, 980_007_014];

/** Where to get what a further try takes, and what features and events are paid with. */
export const rows: Rows = Object.fromEntries([
  ...[...Object.values(huntTickets), ...Object.values(EscortItem)].map((id) => [id, shop] as const), [DUEL_TICKET, toDuels], [SWEEP_TICKET, toDuels], [MARKET_COIN, guild],
  [DRAGON_ITEM, toTemples], [ROAD_TOKEN, toRoad], [SEASON_TOKEN, toSeasonPass], [FERTILIZER, toGarden], [TREASURE_MAP, toMaps], [BRONZE_KEY, toKeys],
  [BountyTaskConst.BoxItemTypeID, toBounties],
].map(([id, way]) => [id, { id, linktype: String(way) }]));
