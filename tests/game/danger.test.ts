import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { helpsMost } from '#game/mainscreen/hints/HintMiniLogic';
import { entriesOf } from '#sandbox/entries';
import { firstField } from '#sandbox/maps';
import { powerOf } from '#sandbox/server/strengthOf';
import { startHost } from '#sandbox/startHost';
import type { ConditionRow } from '#sandbox/tables/conditionalunlocking';
import { firstBosses } from '#sandbox/tables/monstertype.bosses';
import { ladderMaster, ladderMasters, levelFor } from '#sandbox/towers';
import { TestLife } from '../play/TestLife';

const [LORD, BOSS, GHOST] = [20_013, 20_014, 20_008];

test("fights are as hard as one's preparation is poor: fields cost little, bosses beat whoever uses nothing, and nobody is ready for what lives thirty levels above", async () => {
  const data = mkdtempSync(join(tmpdir(), 'danger-'));
  const host = await startHost({ data, story: true });
  const lives = [await TestLife.begin(host, 'nothing'), await TestLife.begin(host, 'some'), await TestLife.begin(host, 'all')];
  const advised = await TestLife.begin(host, 'nothing', 'advised');
  host.world.stop();
  const field = host.world.room(firstField);
  const { spawn } = field.facts;
  // On foot, and nobody meets them by chance. In a corner of the ground such a large one could not step aside, and would hide whom it fights.
  const around = Array.from({ length: 13 * 13 }, (_, i) => [(i % 13) - 6, Math.floor(i / 13) - 6] as const);
  for (const { x, y } of firstBosses) {
    expect([field.region(x, y), Math.min(...field.camps.map(({ column, row, radius }) => Math.hypot(column - x, row - y) - radius)) > 15]).toEqual([
      field.region(spawn.column, spawn.row),
      true,
    ]);
    expect(around.filter(([across, down]) => field.isClear(x, y, x + across, y + down)).length).toBeGreaterThan(around.length / 2);
  }
  // Who is as strong and as high as a stage advises beats its master.
  const advice = host.world.rows<ConditionRow>('conditionalunlocking');
  const beatsHighest = (life: TestLife): boolean => {
    const power = powerOf(life.me.saved, host.world);
    const foes = ladderMasters.map((_, i) => life.monsters[ladderMaster(0, i + 1)]);
    return life.fight(foes.findLast(({ level, fightpower = 0 }) => advice[levelFor(level)].param1! <= life.me.level && fightpower <= power)!.id).won;
  };
  const [nothing, some, all] = lives.map((life) => {
    life.liveTo(15);
    const early = life.fight(GHOST).won;
    const advised = beatsHighest(life);
    life.liveTo(30);
    const [field, lord] = [life.fight(life.prey.id), life.fight(LORD)];
    life.liveTo(42);
    const boss = life.fight(BOSS);
    // What is claimed of him comes true.
    const share = powerOf(life.me.saved, host.world) / life.monsters[BOSS].fightpower!;
    if (Math.abs(share - 1) > 0.15) expect([share, boss.won]).toEqual([share, share > 1]);
    return { early, advised, field, lord, boss };
  });
  for (const { early, advised, field } of [nothing, some, all]) {
    expect([early, advised]).toEqual([false, true]);
    expect(field.least).toBeGreaterThan(0.8);
    expect(field.blows).toBeGreaterThan(1);
  }
  expect(some.field.blows).toBeLessThan(6);
  // Who has found good gear by luck may just beat a boss with it.
  expect([nothing, some, all].map(({ lord, boss }) => [lord.won, boss.won && boss.least > 0.25])).toEqual([[false, false], [true, true], [true, true]]);
  // Long enough to see what goes wrong.
  expect(Math.min(nothing.lord.seconds, nothing.boss.seconds)).toBeGreaterThan(20);
  // Who falls to the lord reads how to grow stronger: the first way that is named is enough, with what the story has given him.
  advised.liveTo(30);
  expect([helpsMost.some((fun) => advised.raise(fun)), advised.fight(LORD).won]).toEqual([true, true]);
  // Whoever pays for a fight and wins it has the better of it.
  expect(entriesOf(host.world).filter(({ costs, brings }) => brings < costs)).toEqual([]);
  await host.stop();
  rmSync(data, { recursive: true });
}, 300_000);
