/*
 * Plays two gear lines against a sandbox server: one that is barred on the god island, one that is
 * held back by realm and level. Both tests share one play, started once at level 80, so the second
 * goes on from what the first has left.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { ownGear } from '#game/items/gearOf';
import { growthRefusal, growthSteps } from '#game/items/growthSteps';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { growingType, materialOf } from '#sandbox/gearLines';
import { gearOf } from '#sandbox/server/growth';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { module as demonBreath } from '../moqiequip/index';
import { module } from './index';

const tiger = P.ITEMPOSITION_SHENQIEQUIP_BEGIN;
const breath = P.ITEMPOSITION_MOQIEQUIP_BEGIN;
const GOD_ISLAND = 47_501;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 80');
  for (const script of [module, demonBreath]) play.open({ module: script });
});
afterAll(() => play.stop());

test('on the god island nothing rises, on either side of the line', async () => {
  play.cheat('gear tigerdragon 1 50');
  await play.until(() => ownGear.worn(tiger) && Logics.itemLogic.itemPack.countOf(materialOf('isTigerDragonEquip', 0)) === 50);
  const up = module.steps.up!;
  expect(up.can(tiger)).toBe(true);
  const { mapId } = Logics.mapLogic;
  // Only the client's map changes here, and it is put back before the server's side is asked.
  Object.assign(Logics.mapLogic, { mapId: GOD_ISLAND });
  expect(up.refusal(tiger)).toBe('Không thể nâng trang bị ở Lục Địa Thần');
  Object.assign(Logics.mapLogic, { mapId });
  const { saved, world } = play.there;
  // The server's side gets a copy of the saved role with another map, so the play itself never
  // moves.
  expect(growthRefusal(growthSteps.up, tiger, gearOf({ ...saved, map: GOD_ISLAND }, world))).toBe('Không thể nâng trang bị ở Lục Địa Thần');
});

test('demon breath rises from its realm on, and calls for the player from its level on', async () => {
  const dots = (): boolean => { demonBreath.dots.count(); return demonBreath.dots.any; };
  play.cheat(`give ${growingType(breath, 'isMoQiEquip', 1)} 1`);
  play.cheat(`give ${materialOf('isMoQiEquip', 0)} 50`);
  await play.until(() => demonBreath.steps.up!.isThere(breath));
  // The piece and its material are there, so the realm is what refuses. The dot then comes with
  // the level, before the realm is raised.
  expect([demonBreath.steps.up!.refusal(breath), dots()]).toEqual(['Đạt Cảnh Giới Chân Tiên tầng 115 mới nâng được', false]);
  play.cheat('level 1601');
  await play.until(dots);
  play.cheat('realmlevel 145');
  await play.until(() => demonBreath.steps.up!.can(breath));
});
