/*
 * Builds tooltip parts for gear whose places hold numbered extras: awakenings, an open light,
 * enchant slots and the counted effects of spirit beasts. The awakening parts share one chain: the
 * item gives a step and a place, the bits of the place's growth tell which steps are done, and
 * stepsOf joins both into rows that are on or off. An item that brings an awakening is measured
 * against the viewer's own gear, a piece against its wearer's. Revelation and enchant parts also
 * come in a second form that describes the piece belonging to a piece of body gear.
 */
import { Common } from '#game/Common';
import { attributeName } from '#game/data/attributeNames';
import { listOf } from '#engine/counts';
import { skills } from '#game/fight/skills';
import { putiAwakenings } from '#game/items/activationTables';
import { ownGear } from '#game/items/gearOf';
import type { Item } from '#game/items/Item';
import { mainAttribute } from '#game/items/equipLines';
import { effectsOf, spiritBeastEffect, spiritBeasts } from '#game/items/itemSums';
import { openLights } from '#game/items/lineTables';
import { suits } from '#game/items/suits';
import { enchants, pairsOf } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { enchantSlot, wornWith } from '#game/ui/cell/marks';
import { MessageUtils } from '#game/utils/MessageUtils';
import { StringUtils } from '#game/utils/StringUtils';
import type { RowOf } from '#game/data/table';
import { amountOf, attributeLine, basics, coloured, digits, type Line, lit, type Part, percent, plus, tone, unlessEmpty, valueLines, valueOf } from '../said';
import { awakeningPower } from './awakened';
import { skillSaid } from './usual';

// ---- Bodhi gear: six awakenings in any order, and its open light

type Step = RowOf<typeof putiAwakenings>;

/**
 * A step is both the last digits of a table key and a bit in the place's param1, shifted down by
 * one. A param1 of 5, binary 101, means that steps 1 and 3 are done, so they can be reached in any
 * order.
 */
const STEPS = [1, 2, 3, 4, 5, 6];

/** The awakening that an item of the line brings, or that a screen shows a piece with. */
const stepOf = (item: Item): Step | undefined =>
  item.isPutiEquipActItem() ? putiAwakenings.row(item.typeData.qualityorder ?? 0) : (item.param0 as Step | undefined);
/**
 * An item that brings an awakening has its place in the row id: 305 is step 5 of place 3. Without
 * a row the place is 0.
 */
const placeOf = (item: Item): number => (item.isPutiEquipActItem() ? Math.floor((stepOf(item)?.id ?? 0) / 100) : item.equipposition);
/** Whether the wearer's place has reached an awakening; for an item that brings one, the viewer's. */
const isDone = (item: Item, step: number): boolean =>
  Boolean((item.isPutiEquipActItem() ? ownGear : item.gear).growth(placeOf(item)).param1 & (1 << (step - 1)));

/** How many awakenings an item's place has reached. */
export const getNumHasJueXing = (item: Item): number => STEPS.filter((step) => isDone(item, step)).length;

/** All awakenings of the place, with those that are done or would be. */
function stepsOf(item: Item): { row: Step; isOn: boolean }[] {
  const place = placeOf(item);
  return STEPS.flatMap((step) => {
    const row = putiAwakenings.row(100 * place + step);
    // A step is on when it is done or when it is the one the item brings or is shown with, so the
    // lists include the previewed step. Steps without a row are dropped and do not count towards
    // the total.
    return row ? [{ row, isOn: isDone(item, step) || stepOf(item)?.id === row.id }] : [];
  });
}

/**
 * A piece tells all steps that are on. An item that brings an awakening tells just its own, even
 * if the viewer has others done already.
 */
const doneOnly = (item: Item): Step[] =>
  stepsOf(item)
    .filter(({ row, isOn }) => isOn && (!item.isPutiEquipActItem() || row.id === stepOf(item)?.id))
    .map(({ row }) => row);

const bodhiBase: Part = (item) => {
  // Asks isDone again instead of using isOn, because a step that is merely previewed must not
  // raise the values.
  const done = stepsOf(item).filter(({ row }) => isDone(item, row.id % 100));
  const lines = basics.flatMap((type) => {
    const own = valueOf(item.typeData, type);
    const more = done.reduce((sum, { row }) => sum + (row.attrtype === type ? (row.attrvalue ?? 0) : 0), 0);
    // With 500 of its own and done awakenings of 30 and 20, the line says 550 and names the 50 in
    // brackets. An attribute that the piece itself lacks gets no line, even if an awakening gives
    // it.
    return own > 0 ? [attributeLine(type, own + more, more ? `(gồm thức tỉnh ${plus(more)})` : '')] : [];
  });
  return unlessEmpty({ title: 'Thuộc tính', lines });
};

/**
 * Place 12 at light level 3 reads row 1203; with no such row the part is left out.
 */
const openLight: Part = (item) => {
  const row = openLights.row(100 * item.equipposition + item.bless2);
  return (
    row && {
      title: 'Khai quang',
      mark: row.colorname,
      lines: [...valueLines(row), ...(row.baseadd ? [['Thuộc tính cơ bản', `+${percent(row.baseadd)}`] as const] : [])],
    }
  );
};

/**
 * A skill of the set takes precedence. Only without one is the piece's first special attribute
 * told, and further pairs are ignored.
 */
const bodhiExtra: Part = (item) => {
  const { magic1_1 } = suits.row(item.equipsetid1) ?? {};
  const skill = magic1_1 ? skills.row(magic1_1) : undefined;
  if (skill) return { title: 'Thuộc tính đặc biệt', text: coloured(MessageUtils.formatString(skill.desc), tone.percent) };
  return unlessEmpty({
    title: 'Thuộc tính đặc biệt',
    lines: pairsOf(item.typeData)
      .slice(0, 1)
      .map(([type, value]) => [attributeName(type), coloured(amountOf(type, value), tone.percent)]),
  });
};

const bodhiSteps: Part = (item) =>
  unlessEmpty({
    title: 'Thức tỉnh',
    lines: doneOnly(item).map(({ attrtype2 = 0, attrvalue2 = 0 }) => [
      coloured(attributeName(attrtype2), tone.bad),
      coloured(`+${percent(attrvalue2)}`, tone.bad),
    ]),
    text: item.isPutiEquipActItem() ? lit(stepOf(item)?.wakendesc ?? '', true) : '',
  });

const bodhiEffects: Part = (item) => {
  const steps = stepsOf(item);
  return unlessEmpty({
    title: 'Hiệu quả thức tỉnh',
    mark: `${steps.filter(({ isOn }) => isOn).length}/${steps.length}`,
    text: steps.map(({ row, isOn }) => lit(row.wakendesc ?? '', isOn)).join('<br/>'),
  });
};

/** The skill grows with every second awakening. */
const bodhiSkill: Part = (item) => {
  const place = placeOf(item);
  const type = (item.isPutiEquipActItem() ? stepOf(item) : putiAwakenings.row(100 * place + 1))?.skill;
  // A piece shown with an awakening counts it on top of those done, so the skill appears as it
  // would be afterwards. An item that brings one adds nothing here.
  const count = getNumHasJueXing(item) + (item.isPutiEquipActItem() || !item.param0 ? 0 : 1);
  const row = type ? skills.row(1000 * type + Math.max(1, count)) : undefined;
  if (!row) return undefined;
  const [now = '', next = ''] = (row.otherdesc ?? '').split('~').map(MessageUtils.formatString);
  // Two awakenings make a tier, up to three tiers. At count 1 the first text is still ahead,
  // marked 1/2; at count 3 the first text is lit and the second stands ahead, marked 3/4; at count
  // 6 nothing is ahead.
  const tier = Math.floor(count / 2);
  const ahead = tier < 3 ? `${coloured(`${tier ? next : now} (${count}/${2 * (tier + 1)})`, tone.off)}` : '';
  const text = [coloured(MessageUtils.formatString(row.desc), tone.dim), tier ? lit(now, true) : '', ahead].filter(Boolean).join('<br/>');
  return skillSaid(row.id, tier > 0, { title: 'Kỹ năng thức tỉnh', text });
};

/** What the awakenings listed above are worth together. */
export const bodhiPower = (item: Item): number =>
  doneOnly(item).reduce(
    (power, { attrtype = 0, attrvalue = 0, attrvalue2 = 0 }) => power + awakeningPower(placeOf(item), attrtype, attrvalue, attrvalue2, attrvalue2),
    0,
  );

const bodhiStep: Part = (item) => {
  const step = stepOf(item);
  return step?.attrtype ? { title: 'Thuộc tính', lines: [attributeLine(step.attrtype, step.attrvalue ?? 0)] } : undefined;
};

// ---- Revelation gear: nine enchant slots

/** The revelation piece that belongs to a piece of body gear. */
const beside = (item: Item): Item | undefined => wornWith(item)[Logics.itemLogic.normaltoshenqiequip[item.equipposition]];
/**
 * Hands the wrapped part the revelation piece in place of the item, and leaves the part out when
 * none is found.
 */
const ofBeside = (part: Part): Part => (item, tip) => {
  const piece = beside(item);
  return piece && part(piece, tip);
};

const revelation = (title: string): Part => (item) => {
  // The tens digit of the type id gives the stars: an id ending in 27 shows 2, one ending in 57 is
  // held to 3, and a digit of 0 shows none.
  const stars = Math.floor(item.itemTypeId / 10) % 10;
  return unlessEmpty({
    title, mark: [`Bậc ${item.rank}`, stars ? `${Math.min(3, stars)} sao` : ''].filter(Boolean).join(' · '),
    lines: [
      ...valueLines(item.typeData),
      ...pairsOf(item.typeData).map(([type, value]): Line => {
        const colour = Common.tipsManager.attrtypeColor[type];
        return [coloured(attributeName(type), colour), coloured(amountOf(type, value), colour)];
      }),
    ],
  });
};

const enchanted = (title: string): Part => (item) => {
  const name = attributeName(mainAttribute(item.equipposition));
  const open = enchantSlot(item);
  const lines = Object.entries(item.shenqiPro).flatMap(([slot, progress]) => {
    // Slots beyond the open ones and slots without progress get no line. All lines carry the same
    // name, as every slot of a place raises its main attribute: progress 4 with a row value of 25
    // gives 100.
    const row = Number(slot) <= open && progress > 0 ? enchants.row(100 * item.equipposition + Number(slot)) : undefined;
    const isPerfect = item.shenqiProisMax[Number(slot)] > 0;
    return row ? [[name, plus(progress * row.attrvalue), isPerfect && row.maxaddattrvalue ? `(hoàn mỹ +${percent(row.maxaddattrvalue)})` : ''] as const] : [];
  });
  return unlessEmpty({ title, lines });
};

// ---- Spirit beasts: effects that count what the role has done

const beastEffects: Part = (item) => {
  const desc = spiritBeasts.row(item.itemTypeId)?.desc ?? '';
  const places = (desc.match(/%\d/g) ?? []).length;
  const counted = effectsOf(item).flatMap(({ kind, p2 }) => spiritBeastEffect(item.equipposition, kind, p2)?.value ?? []);
  // When no effect yields a value, each placeholder in the description is filled with 0, so a text
  // with %1 and %2 gets two zeros. A counted value of 0 is kept, as only a missing one is dropped.
  const values = counted.length ? counted : listOf(places, () => 0);
  return unlessEmpty({ title: 'Hiệu quả', text: MessageUtils.formatString(StringUtils.format(desc, ...values.map(digits))) });
};

/** What the numbered places of a piece hold. */
export const slotParts = {
  TPartPutiEquipBaseProperty: bodhiBase,
  TPartOpenLight: openLight,
  TpartPutiAttr: bodhiExtra,
  TpartBodhiProperty: bodhiSteps,
  TpartBodhiBaseProperty: bodhiStep,
  TpartBodhiSkill: bodhiSkill,
  TpartBodiEffecttips: bodhiEffects,
  TpartBodhifightImg: (item) => { const power = bodhiPower(item); return power ? { title: 'Lực chiến thức tỉnh', power } : undefined; },
  TPartShenQiEquipBaseProperty: revelation('Thuộc tính'),
  TPartShenQiEquipFuLingProperty: enchanted('Phụ linh'),
  TPartShenQiEquipBaseProperty1: ofBeside(revelation('Thần Khởi')),
  TPartShenQiEquipFuLingProperty1: ofBeside(enchanted('Phụ linh Thần Khởi')),
  TPartLingShouProperty: beastEffects,
} satisfies Record<string, Part>;
