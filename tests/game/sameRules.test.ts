/*
 * Runs the client's rules and the sandbox server's rules on the same inputs and fails where their
 * answers differ. The functions in `same` build pairs of a client's and a server's answer, with a
 * third element that tells the input for the report. The test loads the tables, hands them to
 * `testGame`, sets the shared `world` and only then calls these functions, because they read
 * tables and `world` as they run. All this happens twice: with our tables, and with the other
 * publisher's after `asTheyMayBe` has altered them.
 */
import { carnivalItem, carnivalTurn } from '#game/activity/carnival';
import { BOUGHT } from '#game/activity/mountainSeaSeason';
import { gemTypes } from '#game/items/gemPlaces';
import { expect, test } from 'vitest';
import { activityOf, activityRows, indexOf } from '#game/activity/activityTables';
import { bossTiers } from '#game/activity/rechargeBosses';
import { digPrice, MISSING_MAP, rechargeFor } from '#game/activity/treasureBoard';
import { HOURS, killsForTask, OPEN_HOURS, WAIT_MS } from '#game/activity/hours';
import { buyersByNow, exchangeOf, goalsReached, OfferContent, subsidyLeft } from '#game/activity/offers';
import { overlordRanks, raisesPool } from '#game/activity/overlordPool';
import { levelRefusal as passRefusal } from '#game/activity/passLevels';
import { forLevel, pickList, rebateOf, tierPrize, tierPrizes } from '#game/activity/recharges';
import { forSuit, unionLimit } from '#game/activity/shops';
import { asksRecharge, namesPlace, TargetContent, weekdayTimes } from '#game/activity/targets';
import { blessedKnb } from '#game/activity/themed';
import { keySteps, WheelContent } from '#game/activity/wheels';
import { TRIES as BOSS_TRIES } from '#game/boss/TicketBossLogic';
import { DAY_GUARDS } from '#game/boss/wilderness';
import { conditionKinds, type ConditionRow, type Standing } from '#game/data/conditions';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { anyPieces, typesOf } from '#game/items/anyPieces';
import { equipLines } from '#game/items/equipLines';
import { prizeAfter } from '#game/eventmap/pointPrizes';
import { growing } from '#game/items/growing';
import { type Gear, growsBy, type GrowthStep, growthSteps, nextRow, takenBy } from '#game/items/growthSteps';
import { ItemPosition } from '#game/items/ItemPosition';
import { enchants, itemTypes, upLevels } from '#game/items/itemTables';
import { between } from '#game/items/places';
import { piecesFor, priceOf, recipes } from '#game/items/recipes';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { RealName } from '#game/player/RealName';
import { type Cost, costs, isMoney } from '#game/shop/costs';
import { THANKS } from '#game/team/ui/TeamResultView';
import { BountyTaskConst } from '#modules/bountytask/tasks';
import { G, lesserOf, pillCosts, wornKinds } from '#modules/compose/rules';
import { lockPrices, priceOfUpgrade } from '#modules/forge/gems';
import { battleRewards, FIGHTS_A_DAY as BATTLES, pointsFor } from '#modules/crossserver3v3/rules';
import { MAKE_UP_PRICE } from '#modules/dailysign/days';
import { DOUBLE_COST, sweepsPerDay, sweepWorth } from '#modules/exptest/trial';
import { DOUBLE_PRICE, TIMES } from '#modules/expvase/bottle';
import { MOST_HELPS } from '#modules/hefuactchuangong/transfer';
import * as assistant from '#modules/helper/ui/prizes';
import { TURNING_PLACES } from '#modules/lunzhuan/turns';
import { TRAIL_TRIES } from '#modules/putitrail/trail';
import { demandLeft } from '#modules/realm/RealmModule';
import { DAY_CHALLENGES } from '#modules/shanhaidup/floors';
import { DAY_TRIES } from '#modules/shanhailingjie/regions';
import { meltings, yieldOf } from '#modules/resolveequip/melting';
import { enchantPrice } from '#modules/shenqiequipment/enchanting';
import { FREE, priceOf as riseCosts, revelations } from '#modules/shenqiequipment/making';
import { FIGHTS_A_DAY as DUELS } from '#modules/singlecross/rules';
import { TRIES } from '#modules/tongtiantai/tower';
import { shovelsFor } from '#modules/valdboss/bottles';
import { AWARDS as SEVENTH_DAY } from '#modules/vipcard/ui/HaolibuyDialog';
import { FREE_DOUBLES, isTenth, tasksAtOnce, TENTH_PRIZE } from '#modules/vltask/rules';
import { arrivedWith, lootOf, ROBBERIES_A_DAY } from '#modules/westernheaven/rules';
import { bookPrice, fullBookPrice } from '#modules/waiguan/books';
import { FOUND_KNB } from '#modules/xianmeng/XianmengRecords';
import { UNIT } from '#modules/zhanling/pass';
import { payersOf, pillsFor, priceFor, wornFirst } from '#sandbox/features/compose';
import { locks } from '#sandbox/features/gems';
import { placesTurned } from '#sandbox/features/lunzhuan';
import { enchantedFor, silverFor } from '#sandbox/features/shenqiequipment';
import { shovelsAfter } from '#sandbox/features/valdboss';
import { askedIn } from '#sandbox/server/conditions';
import { knbPrices, timesADay } from '#sandbox/priceList';
import * as rules from '#sandbox/server/eventRules';
import { raisedWith } from '#sandbox/server/gems';
import { anyPieces as chosenFor } from '#sandbox/server/growth';
import { growingFor } from '#sandbox/server/growing';
import { levelRefusal } from '#sandbox/server/passes';
import type { Player } from '#sandbox/server/Player';
import { askedBy, askedForLevel, tablesTold } from '#sandbox/server/tablePrices';
import type { World } from '#sandbox/server/World';
import * as yields from '#sandbox/server/yields';
import { loadTables } from '../play/loadTables';

/*
 * Client and server each have words of their own for what things cost, hold and count. Here both say them for all rows that there are, in our tables
 * and in another publisher's: where they differ, one of them is wrong.
 */

type Pair = readonly [client: unknown, server: unknown, about?: unknown];
/**
 * Both ends are included: `upTo(4)` gives 0, 1, 2, 3, 4. `upTo(-1)` gives an empty list.
 */
const upTo = (most: number): number[] => Array.from({ length: most + 1 }, (_, i) => i);
/**
 * Sorts a copy, so lists that belong to tables or rules keep their order. A missing list becomes
 * an empty one, which makes "no list" and "empty list" equal in the comparison.
 */
const sorted = (all: readonly number[] = []): number[] => [...all].sort((a, b) => a - b);
/**
 * Brings costs of both sides into one form, since the comparison goes by JSON text: fixed places
 * instead of named fields, and sorted lists, so that the order of stores or of alternatives makes
 * no difference. The order of the costs themselves still counts. For money the stores are left
 * out, so the two sides may name different ones there.
 */
const plain = (price: readonly Cost[]) =>
  price.map(({ item, num, stores, anyOf }) => [item, num, isMoney(item) ? [] : sorted(stores), sorted(anyOf)]);
/** Numbers of the client's beside the server's of the same names. */
const named = <Name extends string>(server: Readonly<Record<Name, number>>, client: Readonly<Record<NoInfer<Name>, number>>): Pair[] =>
  (Object.keys(client) as Name[]).map((name) => [client[name], server[name], name]);
/**
 * Keeps only item and number, so other fields that one side's rewards carry don't count as a
 * difference.
 */
const amounts = (things: readonly Reward[]) => things.map(({ item, num }) => [item, num]);
/**
 * Gives the rows of each activity in which at least one row has this content type. The type is
 * looked for per activity, not per row, so rows whose own `contenttype` is another or missing come
 * along too.
 */
const rowsOf = (contenttype: number) => {
  const found = activityRows.rows();
  const activities = new Set(found.filter((row) => row.contenttype === contenttype).map(({ id }) => activityOf(id)));
  // Rows with index 0 are left out here, even when they are the ones that name the content type.
  return found.filter(({ id }) => indexOf(id) && activities.has(activityOf(id)));
};

/**
 * Assigned by the test before any pair is built. Entries of `same` may use it only inside their
 * functions; read while the module loads, it would still be undefined.
 */
let world: World;
/**
 * A stand for a worn piece with just what the growth rules are given here. Both `param1` and
 * `param2` hold the level, so it doesn't matter which of them a step counts by.
 */
const gearWith = (level: number, type = 0): Gear =>
  ({ growth: () => ({ param1: level, param2: level }), worn: () => itemTypes.row(type), owner: {} }) as unknown as Gear;

/** What places and pieces have to pay for their next step. */
function* steps(): Generator<Pair> {
  // The client is given gear at its present level and finds the next row itself, while the server
  // is asked for the level to be reached. Hence `level` on one side and `level + 1` on the other.
  for (const step of Object.values<GrowthStep>(growthSteps)) {
    // These steps go by the type of the piece and not by a number that counts up, so levels 0 to
    // 30 mean nothing to them. The loop over `upLevels` below asks by item id instead.
    if (step.level === 'type') continue;
    for (const position of Object.values(equipLines).flatMap(between).filter((one) => growsBy(step, one)))
      for (const level of upTo(30)) {
        // Several steps may share a number, a digit each.
        const gear = gearWith(level * 10 ** (step.digit ?? 0));
        // A step with a digit of its own can't go past 9, so 8 is the last level with a next one.
        // With `digit` 2 and level 3 the gear holds 300, and the server is asked for level 4.
        // Level 9 would carry into the neighbouring digit. Steps without a digit run through all
        // levels up to 30.
        if (step.digit === undefined || level < 9)
          yield [plain(takenBy(step, position, costs(nextRow(step, position, gear)))), plain(askedForLevel(step, position, level + 1)), { position, level }];
      }
  }
  for (const { id } of upLevels.rows()) {
    const { equipposition = 0 } = itemTypes.row(id) ?? {};
    // Types without a position can't be matched to a place and are passed over. Rows where the
    // player chooses the pieces have no fixed price to compare; they are compared under 'pieces
    // that the player chooses'.
    if (equipposition && !anyPieces(upLevels.row(id)!))
      yield [plain(takenBy(growthSteps.up, equipposition, costs(upLevels.row(id)))), plain(askedForLevel(growthSteps.up, equipposition, id)), id];
  }
}

/**
 * Each key is the name that a failing rule gets in the report. The values are functions, not
 * finished lists, so that they are worked out anew for each set of tables. An entry must yield at
 * least one pair with either set, or the test fails.
 */
const same: Readonly<Record<string, () => Iterable<Pair>>> = {
  'what rows of tables ask for': () => tablesTold().map((row): Pair => [plain(costs(row)), plain(askedBy(row)), row]),
  'what gear takes to grow': steps,
  'pieces that the player chooses': () =>
    upLevels.rows().map((row): Pair => {
      // The two sides describe a choice differently: the client lists types, the server has a test
      // for a single id. To compare them, the client's list is cut down to types that exist, and
      // the server's test is tried on all item types. Where a row offers no choice, both must say
      // so with the same empty value.
      const [any, chosen] = [anyPieces(row), chosenFor(row)];
      return [
        any && [sorted(typesOf(any).filter((type) => itemTypes.row(type))), any.num],
        chosen && [sorted(itemTypes.rows().flatMap(({ id = 0 }) => (chosen.isOne(id) ? id : []))), chosen.num],
        row,
      ];
    }),
  // Compares what a recipe costs and also which pieces may pay for it. The pieces are sorted
  // because only the set matters.
  recipes: () => recipes.rows().map((row): Pair => [[plain(priceOf(row)), sorted(piecesFor(row))], [plain(priceFor(row)), sorted(payersOf(row))], row.id]),
  'pills that are made on the way': () =>
    recipes
      .rows()
      .filter(({ group }) => group === G.pills)
      .flatMap((row) =>
        [0, 1, 9, 10, 25].flatMap((held) =>
          [1, 2, 3].map((count): Pair => [
            amounts(pillCosts(row, lesserOf(recipes.rows(), row), held, count)),
            amounts(pillsFor(world, row, held, count)),
            { held, count },
          ]),
        ),
      ),
  // Only gems with a next id in the table can be raised. The packs held cover several cases:
  // enough of the same gem, one of it with lesser ones, lesser ones of two grades, only a higher
  // gem, and nothing at all.
  gems: () => gemTypes.rows().filter(({ id }) => gemTypes.row(id + 1)).flatMap(({ id }) =>
    [{ [id]: 2 }, { [id]: 1, [id - 1]: 2 }, { [id]: 1, [id - 1]: 9, [id - 2]: 9 }, { [id + 1]: 9 }, {}].map((held): Pair => {
      // For the lowest gems `id - 1` or `id - 2` is no gem. Such entries are dropped, so that
      // neither side is asked about items that the table doesn't know.
      const pack = Object.fromEntries(Object.entries(held).filter(([gem]) => gemTypes.row(gem)));
      // The client takes the level apart from the id, as its last four digits: an id ending in
      // 0003 is level 3. Where the client has no price, the empty list stands for it, and the
      // server has to answer with an empty list too.
      return [priceOfUpgrade({ set: { 1: { id, level: id % 10_000 } }, pack, masks: [] }, 1) ?? [], raisedWith(world, pack, id), { id, pack }];
    })),
  'places for gems': () => [3, 4, 5, 6].map((slot): Pair => [lockPrices[slot], locks[slot], slot]),
  // Progress is tried at nothing, one short of full, and full, because the price may change just
  // when the slot is filled.
  enchants: () =>
    enchants.rows().flatMap((row) =>
      [0, row.maxprogess! - 1, row.maxprogess!].map((progress): Pair => {
        // An id holds two numbers: 305 is slot 5 of 3. The part before the last two digits goes to
        // `enchantPrice` as its first argument.
        const slot = row.id % 100;
        // Marks the slots before this one as perfect, so for slot 3 these are 0, 1 and 2. For slot
        // 0 the list is empty.
        const perfect = Object.fromEntries(upTo(slot - 1).map((before) => [before, 1]));
        return [
          amounts(enchantPrice(Math.floor(row.id / 100), { param1: 0, param2: 0, shenqipro: { [slot]: progress }, shenqiproisMax: perfect })),
          amounts(enchantedFor(row, progress >= row.maxprogess!)),
          { row, progress },
        ];
      }),
    ),
  'prices of features': () => named(knbPrices, {
    bountiesAnew: BountyTaskConst.YBCount, expDoubled: DOUBLE_PRICE, guildFounded: FOUND_KNB, missedDay: MAKE_UP_PRICE, passExp: UNIT.price,
    skillBook: fullBookPrice[0].num, skillBookWithCard: bookPrice[0].num, seasonPoints: BOUGHT.price, trialDoubled: DOUBLE_COST,
  }),
  'gifts that are shown beforehand': () => {
    // The keys have to be those of `yields.gifts`, which the next line walks through. A gift that
    // is added there without an entry here is compared with undefined and makes the test fail.
    const shown = { identity: new RealName().rewards, help: [THANKS], seventhDay: SEVENTH_DAY, assistant: assistant.first, assistantAgain: assistant.further };
    return Object.entries(yields.gifts).map(([name, gift]): Pair => [shown[name as keyof typeof shown], rewardsOf(gift), name]);
  },
  'silver for better gods\' gear': () => revelations.rows().flatMap((row) => [[], [FREE]].map((held): Pair => [
    amounts(riseCosts(row, held).filter(({ item }) => isMoney(item))), amounts(silverFor(row, held)), { row, held },
  ])),
  'pieces to wear before the next one': () => Object.entries(wornKinds).map(([group, kind]): Pair => [kind?.pieces, wornFirst[Number(group)]?.pieces, group]),
  'places that turn': () => [[TURNING_PLACES, placesTurned]],
  'demands of realms': () => upTo(4).flatMap((met) => upTo(4).map((days): Pair => [demandLeft(met, days), yields.demandLeft(met, days), { met, days }])),
  'shovels for bottles': () => upTo(7).map((opened): Pair => [shovelsFor(opened + 1), shovelsAfter(opened), opened]),
  'what a day lets players do': () => named(timesADay, {
    battles: BATTLES, bossTries: BOSS_TRIES, bottleOpened: TIMES, duels: DUELS, godFloors: DAY_CHALLENGES, guardsOfWilderness: DAY_GUARDS,
    helpsThanked: MOST_HELPS, killsDoubled: FREE_DOUBLES, regionFights: DAY_TRIES, robberies: ROBBERIES_A_DAY, towerTries: TRIES, trailTries: TRAIL_TRIES,
  }),
  'what carriages bring': () =>
    [0, 1, 2, 3].flatMap((robberies) =>
      [false, true].flatMap((isBlessed) =>
        [false, true].map((isDouble): Pair => {
          // The amounts are chosen so that rounding shows: halves of 1001 and 7 are not whole, so
          // a side that rounds up differs from one that rounds down.
          const load = [
            { item: 4, num: 1001 },
            { item: 5, num: 30 },
            { item: 6, num: 7 },
          ];
          // Two results are compared at once. The robber's loot depends on the blessing and on
          // doubling, what arrives depends on the blessing and on the number of robberies.
          return [
            [amounts(lootOf(load, { isBlessed, isDouble })), amounts(arrivedWith(load, isBlessed, robberies))],
            [amounts(yields.robbed(load, isBlessed, isDouble)), amounts(yields.arrives(load, isBlessed, robberies))],
            { robberies, isBlessed, isDouble },
          ];
        }),
      ),
    ),
  'sweeps of the trial': () =>
    [0, 1, 7, 999].flatMap((won) =>
      upTo(12).map((level): Pair => [
        [sweepsPerDay(won, level), sweepWorth(won, level)],
        [yields.sweepsOfTrial(world, won, level), yields.sweptInTrial(world, won, level)],
        { won, level },
      ]),
    ),
  'battles between three': () =>
    [1, 6, 7].flatMap((nth) =>
      [24, 25].flatMap((day) =>
        [false, true].flatMap((hasWon) =>
          [false, true].map((isBest): Pair => [
            [pointsFor(hasWon, isBest), battleRewards(nth, day).join()],
            [yields.battlePoints(hasWon, isBest), yields.battleThings(nth, day)],
            { nth, day, hasWon, isBest },
          ]),
        ),
      ),
    ),
  'tasks done at once': () =>
    [0, 2, 3, 5].flatMap((gm) =>
      [false, true].flatMap((hasCard) =>
        [0, 4, 17, 40].map((left): Pair => [tasksAtOnce(gm, hasCard, left), yields.killsAtOnce(gm, hasCard, left), { gm, hasCard, left }]),
      ),
    ),
  'each tenth task': () =>
    upTo(40).map((done): Pair => [
      [TENTH_PRIZE.item, TENTH_PRIZE.num * upTo(6).filter((more) => isTenth(done + more + 1)).length],
      Object.values(yields.tenthsBring(done, 7)),
      done,
    ]),
  "packs of the snake's blessing": () =>
    ['0', '30'].flatMap((condition) =>
      [0, 0.06, 12].map((points): Pair => [
        amounts(blessedKnb({ id: 1, condition }, points)),
        amounts(yields.snakeAdds({ condition }, points)),
        { condition, points },
      ]),
    ),
  'what things melt into': () =>
    meltings
      .rows()
      .flatMap((row) =>
        [false, true].map((isOpen): Pair => [amounts(yieldOf(row, () => isOpen)), amounts(yields.meltsInto(world, row.id, () => isOpen)), { row, isOpen }]),
      ),
  // Goes through all kinds of conditions that the client knows, with one made-up row for each.
  conditions: () => Object.keys(conditionKinds).flatMap((type): Pair[] => {
    // The three parameters differ, so a side that reads the wrong one gives another number.
    const row: ConditionRow = { id: 1, type: Number(type), param1: 120, param2: 3450, param3: 7, desc: '', isfightcon: 0, function: '', realmjump: '' };
    const asked = askedIn(row);
    // Kinds for which the server names no amount are left out. The client's target is asked with
    // an empty standing, so it has to come from the row alone for the kinds that are compared.
    return asked === undefined ? [] : [[conditionKinds[row.type]!.target(row, {} as Standing, false), asked, row]];
  }),
  'prizes for points': () =>
    ['devilbosspointawards', 'Imperialpointawards'].flatMap((table) =>
      upTo(12).map((taken): Pair => {
        const prize = prizeAfter(table, taken, 0);
        const next = yields.nextForPoints(world, table, taken);
        // When nothing is left to take, the client still returns a prize, with `isTaken` set, and
        // the server returns none. Both become false here. A client that returned undefined would
        // count as different, since undefined and false don't have the same JSON text.
        return [prize && !prize.isTaken && [prize.points, amounts(prize.rewards)], next ? [next.points, amounts(next.rewards)] : false, { table, taken }];
      }),
    ),
  'prizes that grow': () =>
    [1, 60, 400, 99_999].flatMap((level) =>
      [0, 1, 25].map((rebirth): Pair => [
        amounts(growing('7*10.4,45*3.7,4*2', { level, rebirth })),
        growingFor({ world } as Player, '7*10.4,45*3.7,4*2', { level, rebirth }),
        { level, rebirth },
      ]),
    ),
  'passes': () =>
    [0, 1, 3].flatMap((bits) =>
      [4, 5, 6].flatMap((value) =>
        [false, true].flatMap((isBought) =>
          ([0, 1] as const).map((track): Pair => {
            // With 5 needed, the values 4, 5 and 6 lie just below, at and just above the limit.
            // Both tracks get the same bits, so `track` alone decides which gift is asked about.
            const [state, level] = [
              { value, isBought, taken: [bits, bits] as [number, number] },
              { level: 2, need: 5, gifts: ['', ''] as const },
            ];
            return [passRefusal(state, level, track), levelRefusal(state, level, track), { state, track }];
          }),
        ),
      ),
    ),

  'hours of events': () => [
    [HOURS, rules.openHours],
    [WAIT_MS, rules.chestOpensMs(0)],
    ...upTo(23).map((hour): Pair => [hour >= 12 && hour < 12 + OPEN_HOURS, rules.isPacketOpen(hour, { condition: '12' }), hour]),
  ],
  'buyers that come by themselves': () =>
    rowsOf(OfferContent.group).flatMap((row) =>
      upTo(48).map((half): Pair => [buyersByNow(indexOf(row.id), half * 1_800_000), rules.buyersSinceMidnight(row, half * 1_800_000), { row, half }]),
    ),
  // The client says how much is missing after `bought` purchases, the server whether a subsidy
  // with a given number opens, counted from 1. After one purchase the server is therefore asked
  // about number 2. Nothing missing on the client's side has to mean open on the server's. Sums
  // run from 0 to 600 in steps of 10.
  subsidies: () =>
    rowsOf(OfferContent.subsidy).flatMap((row) =>
      upTo(60).flatMap((tens) =>
        [0, 1, 2].map((bought): Pair => [!subsidyLeft(row, 10 * tens, bought), rules.opensSubsidy(row, 10 * tens, bought + 1), { row, tens, bought }]),
      ),
    ),
  // The text added at the end holds two exchanges parted by a bar, so this form is compared even
  // if no row of the tables has it.
  exchanges: () =>
    [...rowsOf(OfferContent.exchange).map(({ items = '' }) => items), '4*1=5*2|4*3=5*4'].map((text): Pair => [
      amounts(exchangeOf(text).gives), amounts(rules.comesOut(text)), text,
    ]),
  'lists of several': () =>
    [
      ['a', 0],
      ['a', 2],
      ['a|b|c', 0],
      ['a|b|c', 2],
      ['a|b', 2],
    ].map(([text, place]): Pair => [pickList(String(text), Number(place)), rules.listFor(String(text), Number(place)), text]),
  'lists for suits': () => [1, 2, 3].map((suit): Pair => [forSuit('a|b', suit), rules.listFor('a|b', suit - 1) || rules.listFor('a|b', 0), suit]),
  'lists for high levels': () =>
    ['a', 'a-b'].flatMap((text) => [1600, 1601].map((level): Pair => [forLevel(text, level), rules.listForLevel(text, level), { text, level }])),
  'what comes back of KNB spent': () => [0, 9, 10, 12_345].map((spent): Pair => [rebateOf(spent), rules.comesBack(spent), spent]),
  'bosses that a recharge opens': () => bossTiers.map(({ type, recharge }): Pair => [recharge, rules.rechargeBosses[type]?.recharge, type]),
  "the overlord's amounts": () =>
    upTo(20).flatMap((n) =>
      [1, 30, 31, 60, 61, 120, 121, 180, 181, 270, 271].flatMap((serverDay) =>
        [0, 17, 18, 24, 30].map((rebirth): Pair => {
          // An id is the activity followed by two digits of index, so n = 3 gives 33102: activity
          // 331, index 2. The activities tried are 328 to 348, and only 331 to 344 have prizes.
          // Outside them the server must answer undefined by itself, as it gets just the id.
          const id = 100 * (328 + n) + 2;
          return [
            n < 3 || n > 16 ? undefined : tierPrize(tierPrizes(328 + n, serverDay, rebirth), 2),
            rules.overlordPrize({ rows: world.rows, serverDay } as World, { id }, rebirth),
            { id, serverDay, rebirth },
          ];
        }),
      ),
    ),
  'gifts of weekdays': () =>
    rowsOf(TargetContent.weekday).flatMap((row) =>
      [0, 5, 99].map((realm): Pair => [
        rewardsOf(row.items ?? '').map(({ item, num }) => [item, Math.round(num * weekdayTimes(activityOf(row.id), realm))]),
        amounts(rules.weekdayGift(world, row, row.items ?? '', realm)),
        { row, realm },
      ]),
    ),
  'kills that count for a task': () =>
    upTo(6)
      .slice(1)
      .map((task): Pair => [killsForTask([1, 2, 4, 8, 16, 32], task), rules.killsFor(task, [1, 2, 4, 8, 16, 32]), task]),
  'goals of draws': () =>
    rowsOf(OfferContent.goals).flatMap((row) =>
      [0, 20, 100, 1000].flatMap((a) =>
        [0, 50, 100, 1000].map((b): Pair => {
          // The counters are given different multiples, so that mixing up today's with the total,
          // or spins with recharges, shows: a = 20 and b = 50 give 40 spins in all, 100 recharged
          // today and 150 in all.
          const done = { todayTurnTimes: a, todayHuoYue: b, todayRecharge: 2 * b, allTurnTimes: 2 * a, allRecharge: 3 * b };
          // The client's function also takes masks, which the server's is not given. They stay
          // zero, so that the answers rest on the counters alone.
          const masks = { todayMask1: 0, todayMask2: 0, todayMask3: 0, allMask1: 0, allMask2: 0, allMask3: 0 };
          const { condition = '', param1 = '' } = row;
          return [goalsReached({ index: indexOf(row.id), condition, param1, maindata: { ...done, ...masks } }), rules.goalsDone(row, done), { row, done }];
        }),
      ),
    ),
  'exchanges of the union': () =>
    [undefined, 2].flatMap((limitvalue) =>
      [1, 2].flatMap((rank) =>
        [undefined, '3', '3|5'].flatMap((giftcondition) =>
          [3, 4, 5].map((rebirth): Pair => [
            unionLimit({ limitvalue, rank, giftcondition }, rebirth),
            rules.unionTimes({ id: 1, limitvalue, rank, giftcondition }, rebirth),
            { limitvalue, rank, giftcondition, rebirth },
          ]),
        ),
      ),
    ),
  'places of races': () =>
    activityRows
      .rows()
      .filter(({ contenttype }) => contenttype === TargetContent.race)
      .flatMap((race): Pair[] => [
        [asksRecharge(race.fun), rules.countsRecharge(race), race],
        ...rowsOf(TargetContent.race).flatMap((row) =>
          upTo(12).map((place): Pair => [
            namesPlace(row.condition ?? '', place),
            rules.placesOf(row).from <= place && place <= rules.placesOf(row).to,
            { row, place },
          ]),
        ),
      ]),
  // Board numbers run from 1 to 7 while the condition lists only four amounts, so both sides must
  // also agree on boards beyond the end of the list.
  digs: () => [
    ...upTo(8).map((open): Pair => [amounts(digPrice(open)), [[rules.digging.map, rules.digging.maps[open]]], open]),
    [[MISSING_MAP.knb, MISSING_MAP.exp], [rules.digging.knb, rules.digging.exp]],
    ...upTo(7)
      .slice(1)
      .map((board): Pair => [rechargeFor(board, { condition: '0,10,30,50' }), rules.digging.recharge({ condition: '0,10,30,50' }, board), board]),
  ],
  'wheels for keys': () =>
    rowsOf(WheelContent.keys).flatMap((row) =>
      upTo(60).map((spins): Pair => {
        const { full, amounts: prizes } = keySteps(row);
        const { step, amount, last } = rules.stepOfWheel(row, spins);
        // The client's step is worked out from the ends of the steps: the first end above the
        // number of spins. With ends 5, 15, 30, five spins are already in step 2. From 30 on
        // `findIndex` gives -1, which plus 1 is 0, so the last step stays in force. Amounts are
        // indexed from 0, steps from 1.
        return [[full.findIndex((end) => end > spins) + 1 || prizes.length, prizes[step - 1], full.at(-1)], [step, amount, last], { row, spins }];
      }),
    ),
  "the overlord's pool": () =>
    [
      [1, 1],
      [0, 0],
      [0, 2],
      [2, 3],
      [3, 3],
    ].flatMap(([one, others]) =>
      [1, 2, 3].map((pool): Pair => {
        const [first, last] = [ItemPosition.ITEMPOSITION_LORDEQUIPB, ItemPosition.ITEMPOSITION_PUTONGEND];
        // The first place gets the rank `one` and the rest get `others`. The pair [0, 2] thus
        // shows whether a single low piece holds the whole set back in the same way on both sides.
        const worn = new Map(between({ first, last }).map((position, i) => [position, { rank: i ? others : one }]));
        return [
          raisesPool(
            overlordRanks((position) => worn.get(position)),
            pool,
          ),
          rules.pullsPoolUp(worn, pool),
          { one, others, pool },
        ];
      }),
    ),
  'turns of the carnival': () =>
    upTo(8).flatMap((day) =>
      Object.values(world.rows<Record<string, number>>('skinevents')[1] ?? {})
        .concat(4)
        .map((item): Pair => [carnivalItem(item, carnivalTurn(day)), rules.inTurn(world, item, day), { item, day }]),
    ),
};

/**
 * Name of a table, then id of a row, then the row.
 */
type Jsons = Record<string, Record<number, object>>;
type Row = Record<string, unknown> & { id?: number };

/** What tables may say, too: no two amounts of a row are alike, so that a wrong column shows; some name a second thing, or have a gap before the third. */
const further: Readonly<Record<string, ((row: Row) => Row) | undefined>> = {
  // Rows that already name a material type or a second item stay as they are.
  publicequipuplevel: (row) => (row.materialtype || row.item2 ? row : { ...row, item2: 4, num2: 7 }),
  // Ids that divide by 3 get the gap: nothing in the second place, 7 of item 4 in the third. A
  // reader that stops at the first empty column would miss that cost. The other rows get a fourth
  // cost.
  synthesis: (row) => (Number(row.id) % 3 ? { ...row, needitem4: 4, needcount4: 9 } : { ...row, needitem2: 0, needitem3: 4, needcount3: 7 }),
};
/**
 * Adds a column's place in the row to its amount: counts of 1 in the columns at places 2 and 4
 * become 3 and 5. Zeros stay zero, so that an unused cost doesn't turn into a real one, and texts
 * are not touched.
 */
const unlike = (row: Row): Row => Object.fromEntries(
  Object.entries(row).map(([column, value], i) => [column, typeof value === 'number' && value > 0 && /num|count/.test(column) ? value + i : value]),
);
/**
 * The additions from `further` come first and go through `unlike` as well, so their amounts are
 * shifted like the rest. Both steps build new rows and leave the loaded tables unchanged.
 */
const asTheyMayBe = (tables: Jsons): Jsons => Object.fromEntries(Object.entries(tables).map(([table, rows]) => [
  table, Object.fromEntries(Object.entries(rows).map(([id, row]) => [id, unlike(further[table]?.(row as Row) ?? (row as Row))])),
]));

const ours = loadTables();
for (const isOther of [false, true])
  test(`client and server say the same, by ${isOther ? "another publisher's" : 'our'} tables`, async () => {
    const tables = await (isOther ? loadTables(true) : ours);
    // Where both groups have a table of the same name, the one from 'modules' wins.
    const jsons = { ...tables.all('res'), ...tables.all('modules') } as Jsons;
    // Has to run before the pairs are built, as the rules read the tables that are set up here.
    testGame(isOther ? asTheyMayBe(jsons) : jsons);
    // The server's rules get a world with just tables and a day. `rows` looks into `Game.jsons` at
    // each call, so client and server read the same tables, altered ones included. An unknown
    // table gives an empty object.
    world = { rows: (name: string) => (Game.jsons as unknown as Jsons)[name] ?? {}, serverDay: 1 } as unknown as World;
    const said = Object.entries(same).map(([name, pairs]) => [name, [...pairs()]] as const);
    // A rule without pairs would pass without having compared anything, for example when a filter
    // no longer finds rows. Its name is reported here instead.
    expect(said.filter(([, pairs]) => !pairs.length).map(([name]) => name)).toEqual([]);
    const differ = said.flatMap(([rule, pairs]) => {
      // Compares by JSON text, so the order of list entries and of object keys counts, and 1
      // differs from '1'. Inside lists undefined and null are the same, because JSON writes both
      // as null.
      const found = pairs.filter(([client, server]) => JSON.stringify(client) !== JSON.stringify(server));
      // One example for each rule keeps the report short; the count tells how many pairs differ.
      // All rules are gone through before the check, so one run shows each rule that fails.
      return found.slice(0, 1).map(([client, server, about]) => ({ rule, about, client, server, 'differ in all': found.length }));
    });
    expect(differ).toEqual([]);
  });
