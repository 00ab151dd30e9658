import type { BaseAttribute } from '#game/data/BaseAttribute';
import { FightPowerConst } from '#game/data/FightPowerConst';
import type { Gain } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { skills } from '#game/fight/skills';
import { Game } from '#game/Game';
import type { EquipLine, GearSet } from '#game/items/EquipLine';
import { type KnownGear, ownGear } from '#game/items/gearOf';
import { type Gear, placesOf, setsWorn } from '#game/items/growthSteps';
import { setGains, suits } from '#game/items/suits';
import { ProfileConst } from '#game/player/ProfileConst';
import { MessageUtils } from '#game/utils/MessageUtils';
import { percent } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';

/** What a page of gear tells of what all of it gives. */
export interface ValueLooks {
  /** What it gives in percent of the player's own counts among its values. */
  isShared?: boolean;
  /** What the places in view give, where the page tells that instead of `all` that the line does. */
  totals?(places: readonly number[], all: readonly BaseAttribute[]): readonly BaseAttribute[];
  /** What stands first among the further attributes. */
  notes?(places: readonly number[]): readonly string[];
  /** Further attributes that are told while they are 0 too. */
  always?: readonly number[];
  /** How a further attribute is written, where it is not "Bạo Kích +0,5%". */
  written?(gain: Gain): string;
  /** A line about a page of places, above the further attributes. */
  about?(page: number): string | undefined;
}

interface InView {
  page: number;
  places: readonly number[];
  gear: KnownGear;
  all: readonly BaseAttribute[];
}

const ON = '#6bff1b';
const OFF = '#838375';
const basics: readonly number[] = [P.PROPERTY_ATK, P.PROPERTY_PHYDEF, P.PROPERTY_LIFE];
/** Attributes that have no place of their own on the pages of gear. */
export const isFurther = (type: number): boolean => !basics.includes(type);

/** What the gear in view gives: its figures, and in words what has no place of its own. */
export function valuesOf(
  line: EquipLine,
  { always = [], isShared, totals: inView, notes, about, written }: ValueLooks,
  { page, places, gear, all }: InView,
): { power: number; atk: number; def: number; life: number; more: string } {
  const isOwn = gear === ownGear;
  const totals = inView?.(places, all) ?? all;
  const sum = (value: (total: BaseAttribute) => number): number => Math.round(totals.reduce((before, total) => before + value(total), 0));
  const shares = isShared && isOwn ? ofHisOwn((type) => sum((total) => total.getAttribute(type))) : { power: 0, atk: 0, def: 0, life: 0 };
  const others = new Map(always.map((type) => [type, 0]));
  for (const total of totals) total.forEach(null, (type, value) => others.set(type, (others.get(type) ?? 0) + value));
  const told = about?.(page);
  const further = (isOwn ? notes?.(places) : undefined) ?? [...others].filter(([type]) => isFurther(type)).map(written ?? ProfileConst.gainText);
  const sets = line.sets?.filter(({ first }) => places.includes(first)) ?? [];
  return {
    power: sum(({ fightPower }) => fightPower) + shares.power,
    atk: sum(({ atk }) => atk) + shares.atk,
    def: sum(({ def }) => def) + shares.def,
    life: sum(({ life }) => life) + shares.life,
    more: [...(told ? [told] : []), ...further, ...sets.flatMap((set) => setText(set, gear))].join('<br/>'),
  };
}

/** What percentages bring the player, of his own attack, defence and life. */
function ofHisOwn(percent: (type: number) => number): Record<'power' | 'atk' | 'def' | 'life', number> {
  const { atk, def, life } = Game.player;
  const part = (own: number, type: number): number => Math.floor((own * percent(type)) / 10_000);
  const gained = { atk: part(atk, P.PROPERTY_ATK_PER), def: part(def, P.PROPERTY_PHYDEF_PER), life: part(life, P.PROPERTY_LIFE_PER) };
  const power = (
    [
      [gained.atk, P.PROPERTY_ATK],
      [gained.def, P.PROPERTY_PHYDEF],
      [gained.life, P.PROPERTY_LIFE],
    ] as const
  ).reduce((sum, [value, type]) => sum + FightPowerConst.getAttrByType(value, type) * FightPowerConst.getFactor(type), 0);
  return { ...gained, power: Math.floor(power / 10_000) };
}

const gainTexts = (gains: readonly Gain[]): string[] => gains.map(ProfileConst.gainText);

/** How far a set is, and what it brings: that of the weakest piece worn. */
function setText(of: GearSet, gear: Gear): string[] {
  const { bonus, counts, isSkill, need = placesOf(of).length, skillShare } = of;
  const worn = setsWorn(gear, of).filter(Boolean);
  const reached = Math.min(need, worn.length);
  const set = [...worn].sort((a, b) => b - a)[reached - 1];
  if (!set) return [];
  const colour = reached === need ? ON : OFF;
  const row = suits.row(set);
  const skill = skills.row(row?.[`magic${bonus ?? 1}_1`] ?? 0);
  const words = skillShare ? StringUtils.format(skill?.desc ?? '', percent(skill?.[skillShare] ?? 0)) : skill?.desc;
  const gains = [
    ...(isSkill ? [] : [gainTexts(setGains([set], 1, bonus, counts)).join('   ')]),
    ...(words && !words.includes('%1') ? [MessageUtils.formatString(words)] : []),
  ];
  return [`<br/><font color='${colour}'>Bộ ${row?.name ?? ''} (${reached}/${need})<br/>${gains.join('<br/>')}</font>`];
}
