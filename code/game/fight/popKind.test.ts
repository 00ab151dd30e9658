/*
 * Checks which look popKind gives the number of a hurt, with one table row for each case and the
 * expected kind in the row itself.
 */
import { expect, test } from 'vitest';
import { EEfectFontType as Kind } from '#game/floats/EEfectFontType';
import { DamageBit } from '#game/net/MagicRecords';
import { popKind } from './popKind';

// A positive amount counts as healing unless the special bit is set, so 500 gives BLESS1 in the
// first row but an attack kind in the two special ones. Critical companion rows hold because
// companions are matched before the general critical look.
test.each([
  { what: 'life that comes back', type: 0, value: 500, isOwn: true, kind: Kind.BLESS1 },
  { what: 'a blow at another', type: 0, value: -500, isOwn: false, kind: Kind.ATT_NORMAL },
  { what: 'a special hit, told by its amount', type: DamageBit.special, value: 500, isOwn: false, kind: Kind.ATT_NORMAL },
  { what: 'the same at the player', type: DamageBit.special, value: 500, isOwn: true, kind: Kind.SELF_BE_ATT },
  { what: "a companion's blow", type: 0, value: -500, isOwn: false, skill: 2900, kind: Kind.KERUN_ATT },
  { what: 'his critical one', type: DamageBit.critical, value: -500, isOwn: false, skill: 2900, kind: Kind.KERUN_ATT_CRIT },
  { what: "a magic weapon's blow", type: 0, value: -500, isOwn: false, skill: 5000, kind: Kind.MAGICWEAPON_HURT },
  { what: 'its critical one', type: DamageBit.critical, value: -500, isOwn: false, skill: 5000, kind: Kind.MAGICWEAPON_CRIT },
])('$what looks like what it is', ({ type, value, isOwn, skill = 0, kind }) => {
  expect(popKind(type, value, skill, isOwn)).toBe(kind);
});
