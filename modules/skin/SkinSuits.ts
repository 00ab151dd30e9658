/*
 * Presents suits as a line of looks, though each is put together from skins of the other lines and
 * perhaps a mount. What is owned, what it adds and what can be worn is read from those lines and
 * from the ridden skins whenever it is asked for, so no ownership is stored here. Wearing a suit
 * is passed on to the lines of its members.
 */
import { skinModel, skinunreal } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import type { Owned } from '#game/looks/collection';
import type { LineSkill, LookLine } from '#game/looks/LookLine';
import type { Figure } from '#game/looks/Showcase';
import type { LineName } from './lines';
import type { SkinLine } from './SkinModule';
import { previewOf, skinSuits, type SuitRow, suitSkins } from './suits';

interface Member {
  name: string;
  isOwned: boolean;
}

const TEXTS = { has: 'đã có', lacks: 'chưa có', preview: 'Xem thử', skill: 'Cần đủ mọi món của bộ', missing: 'Còn thiếu: ' };
/**
 * The fashion shown on the figure of a suit that names none.
 */
const PLAIN_FASHION = 101;

/** Suits of skins and a mount. Nobody owns one: he wears what he has of it, and reads what is missing. */
export class SkinSuits implements LookLine {
  readonly name = 'Bộ Linh Trang';
  readonly collected: Collected<SuitRow, Owned>;

  constructor(private readonly lines: Readonly<Record<LineName, SkinLine>>) {
    // A suit cannot be raised, so raise does nothing, and it reports 0 as worn because its members
    // are worn one by one in their own lines.
    this.collected = new Collected<SuitRow, Owned>(
      { rows: skinSuits, brings: (id) => this.gains(id) },
      { raise() {}, wear: (id) => this.wear(id), worn: () => 0 },
    );
  }

  /** All there are, once their table has come. */
  fill(): void {
    // Star 0 enters each suit in the collection so that it can be listed; it does not say that the
    // player has its members.
    for (const id of skinSuits.ids()) this.collected.put(id, { star: 0 });
  }

  readonly ridden: LookLine['ridden'] = {
    of: (id) => {
      const { riding } = skinSuits.row(id) ?? {};
      return riding ? { ...this.figureOf(id), mount: riding } : undefined;
    },
  };

  figureOf(id: number): Figure {
    const { fashion, godarms = 0, wing = 0 } = skinSuits.row(id) ?? {};
    // Gives 0 for a skin that its table lacks or that has no model.
    const model = (line: LineName, skin: number): number => this.lines[line].facts.form.rows.row(skin)?.rid3d ?? 0;
    // A fashion named by the suit but without a model falls to skinModel(400), not to the plain
    // one.
    return {
      code: 8,
      id,
      wears: { fashion: model('fashion', fashion || PLAIN_FASHION) || skinModel(400), wing: model('wing', wing), weapon: model('godArms', godarms) },
    };
  }

  aboutOf(id: number): string {
    return this.members(id)
      .map(({ name, isOwned }) => `${name}: <font color='${isOwned ? '#6bff1b' : '#ff3d3d'}'>${isOwned ? TEXTS.has : TEXTS.lacks}</font>`)
      .join('<br/>');
  }

  skillsOf(id: number): LineSkill[] {
    const { skill } = skinSuits.row(id) ?? {};
    if (!skill) return [];
    const preview = previewOf(skill);
    const shown = preview ? { note: TEXTS.preview, show: () => Common.dlgMgr.openByName('hxui', 'HXSkillPreDialog', { skill, preview }) } : {};
    // The skill counts as active once every member is owned, the mount included.
    return [{ id: skill, isActive: this.members(id).every(({ isOwned }) => isOwned), needDesc: TEXTS.skill, ...shown }];
  }

  /**
   * The mount comes first and is owned if its id is a key of rideSkins; the others are looked up
   * in the collection of their line.
   */
  private members(id: number): Member[] {
    const row = skinSuits.row(id);
    if (!row) return [];
    const mount = row.riding ? [{ name: skinunreal.row(row.riding)?.name ?? '', isOwned: row.riding in Logics.commonLogic.rideSkins }] : [];
    return [
      ...mount,
      ...suitSkins(row).map(([line, skin]) => ({
        name: this.lines[line].facts.form.rows.row(skin)?.name ?? '',
        isOwned: this.lines[line].collected.own(skin) !== undefined,
      })),
    ];
  }

  /** All that its members add together. */
  private gains(id: number): [type: number, value: number][] {
    const row = skinSuits.row(id);
    const gains: [number, number][] = [];
    if (!row) return gains;
    // `own` is asked for so that the sum follows each new star.
    const totals = [
      Logics.commonLogic.rideSkins[row.riding ?? 0],
      ...suitSkins(row).map(([line, skin]) => this.lines[line].collected.own(skin) && this.lines[line].collected.totals[skin]),
    ];
    // Members not owned give undefined and are skipped. Pairs are not summed here: two members
    // with the same attribute add two entries.
    for (const total of totals) total?.forEach(null, (type, value) => void gains.push([type, value]));
    return gains;
  }

  /** The mount is chosen in its own window. */
  private wear(id: number): void {
    const row = skinSuits.row(id);
    if (!row) return;
    // Skins worn already are passed over, so no request goes out for them.
    for (const [line, skin] of suitSkins(row))
      if (this.lines[line].collected.own(skin) && !this.lines[line].collected.isWorn(skin)) this.lines[line].collected.wear(skin);
    // The members that are owned have been put on by now, so an incomplete suit is worn in part
    // and the rest is named.
    const missing = this.members(id).filter(({ isOwned }) => !isOwned);
    if (missing.length) Logics.messageLogic.showSystemTips(TEXTS.missing + missing.map(({ name }) => name).join(', '));
  }
}
