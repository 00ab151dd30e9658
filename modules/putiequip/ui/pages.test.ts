/*
 * Checks what the two raising pages draw from small tables made for each case. The start helper
 * sets the tables and puts on a single piece; a page is then added to the stage and its stars or
 * texts are read. Which piece or light comes next depends on the extra tables alone.
 */
import { expect, test } from 'vitest';
import type { Clip } from '#engine/Clip';
import { wear } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { numbered } from '#game/ui/numbered';
import { testScreens } from '#game/ui/testScreens';
import { module } from '../index';
import { PutiEquipOpenLightView, PutiEquipUpLevView } from './index';

const [, position] = module.positions;
/** Puts on the only piece that there is. */
function start(color: number, rank: number, tables: Record<string, Record<number, object>> = {}): void {
  // Place, colour and rank are packed into the id: place 2, colour 5 and rank 23 give 100205023.
  const id = 100_000_000 + 100_000 * position + 1000 * color + rank;
  // The caller's tables are spread last, so an itemtype among them replaces this one whole.
  testScreens({ itemtype: { [id]: { id, name: '', equipposition: position, equippositionname: 'Căn', color, rank, atk: 1000 } }, ...tables });
  wear(id);
}

test.each([
  { color: 5, rank: 20, lit: 10, of: 10 }, { color: 5, rank: 23, lit: 3, of: 10 }, { color: 5, rank: 0, lit: 0, of: 10 },
  { color: 4, rank: 3, lit: 0, of: 0 }, { color: 5, rank: 8, isTop: true, lit: 8, of: 8 },
])('a bodhi piece of colour $color and rank $rank has $lit stars of $of', ({ color, isTop, lit, of, rank }) => {
  const id = 100_000_000 + 100_000 * position + 1000 * color + rank;
  // A row that leads back to the same piece is enough for a next step to exist; an empty table
  // makes the piece the top one.
  start(color, rank, { publicequipuplevel: isTop ? {} : { [id]: { id, targetequip: id } } });
  const page = Game.uiSprite.addChild(new PutiEquipUpLevView());
  // Hidden stars are dropped first; of the others, those at index 1 count as lit.
  const stars = numbered<Clip>(page, '__star').filter(({ visible }) => visible);
  expect([stars.filter(({ index }) => index === 1).length, stars.length]).toEqual([lit, of]);
});

test('a light is called as the row of its own place says, in its colour; what it adds by itself is told without the share of the piece', () => {
  const row = (level: number, colorname: string) => ({
    [100 * position + level]: { id: 100 * position + level, color: level + 1, rank: 1, colorname, atk: 400 * level, baseadd: 200 * level },
  });
  start(5, 1, { bodhiequipopenlight: { ...row(1, 'Lam'), ...row(2, 'Tím') } });
  // Sets the light of the place to level 1, so row 1 is the present light and row 2 the next.
  Logics.partLogic.setSlot(position, { param2: 1 });
  const page = Game.uiSprite.addChild(new PutiEquipOpenLightView());
  expect([page.__txtNow.innerHTML, page.__txtNext.innerHTML]).toEqual(
    [
      ['Lam·Căn', 2],
      ['Tím·Căn', 3],
    ].map(([name, color]) => Logics.forgeLogic.colorString1(String(name), Number(color))),
  );
  // Attack goes from 400 to 800, hence +400; the baseadd of 200 must not show up in either text.
  expect([page.__labAtk.text, page.__labAtkUp.text]).toEqual(['400', '+400']);
});

test('a piece tells the skill that its set gives it, and that of the next one', () => {
  // The same number that start builds for colour 5 and rank 1, so the piece put on is found in the
  // table given here.
  const id = 100_000_000 + 100_000 * position + 5001;
  const piece = (grown: number) => ({ id: id + grown, name: '', equipposition: position, color: 5, rank: 1 + grown, equipsetid1: 1 + grown });
  const skill = (desc: string, i: number) => ({ id: 7000 + i, desc });
  start(5, 1, {
    itemtype: { [id]: piece(0), [id + 1]: piece(1) }, publicequipuplevel: { [id]: { id, targetequip: id + 1 } },
    reelsuit: { 1: { id: 1, magic1_1: 7000 }, 2: { id: 2, magic1_1: 7001 } }, magiceffecttype: { 7000: skill('Đỡ một đòn', 0), 7001: skill('Đỡ hai đòn', 1) },
  });
  // The worn piece leads by set 1 to skill 7000, its successor by set 2 to 7001. The pattern
  // leaves room for the colour tag around the second.
  expect(Game.uiSprite.addChild(new PutiEquipUpLevView()).__txtDesc.innerHTML).toMatch(/^Đỡ một đòn<br\/>.*Đỡ hai đòn/);
});
