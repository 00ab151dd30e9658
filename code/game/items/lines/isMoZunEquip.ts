import { EProperty } from '#game/data/attributes';
import type { Gain } from '#game/data/gains';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { maybeNum, num, table } from '#game/data/table';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { StringUtils } from '#game/utils/StringUtils';
import { EquipBaseStringTable as T } from '../EquipBaseStringTable';
import type { EquipLine } from '../EquipLine';
import type { Gear, GrowthStep } from '../growthSteps';
import { ItemPosition as P } from '../ItemPosition';

/** Moon spirits, by 100 x spirit + level: each gives one attribute. Row 600 is what all five of a place bring together. */
export const moonSpirits = table('moonspirit', { id: num, attrtype: num, attr: num, needitem: maybeNum, neednum: maybeNum });
export const SPIRITS = 5;
export const TOP_SPIRIT = 5;
export const TOGETHER = 600;

const places = { first: P.ITEMPOSITION_MOZUNEQUIP_BEGIN, last: P.ITEMPOSITION_MOZUNEQUIP_END };

/** The colour that a piece needs for its first spirit, its second... */
export const colourFor = (spirit: number): number => spirit + 1;

const spirit = (n: number) =>
  ({
    level: 'param1',
    digit: n - 1,
    rows: moonSpirits,
    key: (_, level) => 100 * n + level,
    gives: 'named',
    act: Act.EquipForgeAction_MoonSpirit,
    ask: ['place', n],
    gate: (_row: object, position: number, gear: Gear) =>
      (gear.worn(position)?.color ?? 0) < colourFor(n) ? StringUtils.format('Đạt phẩm chất %1 kích hoạt Khảm', T.colours[colourFor(n)]) : undefined,
  }) as const satisfies GrowthStep;

/** How many spirits of a place are at their top. */
export const fullSpirits = (gear: Gear, position: number): number =>
  [...String(gear.growth(position).param1)].filter((level) => Number(level) === TOP_SPIRIT).length;

/** The demon lord's gear: five ranks a colour, and moon spirits in every piece. */
export const line = {
  name: 'Ma Tôn', lowest: 1000, ...places, fn: F.MOZUNEQUIP, sum: ['row', 'special'], better: 'type',
  sets: [places],
  up: { isInPack: true },
  steps: { moonSpirit1: spirit(1), moonSpirit2: spirit(2), moonSpirit3: spirit(3), moonSpirit4: spirit(4), moonSpirit5: spirit(5) },
  also(gear): Gain[] {
    const { attrtype = 0, attr = 0 } = moonSpirits.row(TOGETHER) ?? {};
    let full = 0;
    for (let position = places.first; position <= places.last; position++) if (gear.worn(position) && fullSpirits(gear, position) === SPIRITS) full += 1;
    return full && EProperty[attrtype] ? [[attrtype, full * attr]] : [];
  },
} as const satisfies EquipLine;
