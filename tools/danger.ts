/**
 * How dangerous the world is: lets three roles live through it and fight whom they meet. `npm run danger -- 20 60` asks at these levels alone,
 * `npm run danger -- power` with how much power at least somebody of its level beats each foe, beside what is claimed of it, and
 * `npm run danger -- prices` what the fights that have a price bring.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { entriesOf } from '#sandbox/entries';
import { Host } from '#sandbox/Host';
import type { Feature } from '#sandbox/server/Feature';
import { rivalsNear } from '#sandbox/server/rivals';
import { powerOf } from '#sandbox/server/strengthOf';
import { lineBoss, STAGES } from '#sandbox/tables/monstertype.bosses';
import type { MonsterRow } from '#sandbox/tables/monstertype';
import { TestLife } from '#tests/play/TestLife';
import { roadMaster, roadMasters, towerMaster, towerMasters, trialMaster, trialMasters } from '#sandbox/towers';

/** Comes to who has nothing else: attack, and half as much defence, and nine times as much life. */
let gift = 0;
/**
 * The list is made from gift at each call and is empty for anyone without an account. Only
 * tellPower changes gift, so the fights level by level run without it.
 */
const gifts: Feature = {
  strengthens: ({ account }) =>
    account && gift
      ? [
          [PropertyEnum.PROPERTY_ATK, gift],
          [PropertyEnum.PROPERTY_PHYDEF, gift / 2],
          [PropertyEnum.PROPERTY_LIFE, 9 * gift],
        ]
      : [],
};

const [, , asked = ''] = process.argv;
/**
 * A word such as power leaves no levels, so the loop over them does nothing. Numbers are taken as
 * given, and no argument at all means the whole list.
 */
const levels = /^[a-z]/.test(asked)
  ? []
  : process.argv.length > 2
    ? process.argv.slice(2).map(Number)
    : [1, 5, 10, 15, 20, 25, 30, 35, 40, 50, 60, 80, 100, 120, 150, 180, 200, 220, 250, 280, 300];
const data = mkdtempSync(join(tmpdir(), 'danger-'));
const host = await Host.start({ port: 0, data, story: true, features: [gifts] });
const { world } = host;
const lives = [await TestLife.begin(host, 'nothing'), await TestLife.begin(host, 'some'), await TestLife.begin(host, 'all')];
world.stop();

const { monsters, camps } = lives[0];
const numbered = (count: number, idOf: (n: number) => number): number[] => Array.from({ length: count }, (_, i) => idOf(i + 1));
/**
 * Of each of these sets a life fights one foe, the highest within reach, while each ladder below
 * is climbed from the bottom until a fight is lost.
 */
const sets = {
  boss: Object.values(monsters).filter(({ id, isLord, lasts = 0 }) => id > 20_010 && id < 20_100 && !isLord && lasts > 20).map(({ id }) => id),
  lord: Object.values(monsters).filter(({ isLord }) => isLord).map(({ id }) => id),
  dream: numbered(STAGES, (stage) => lineBoss(1, stage)), tower: numbered(towerMasters.length, towerMaster),
};
const ladders = {
  field: [...new Set(camps.map(({ monster }) => monster))],
  trial: numbered(trialMasters.length, trialMaster),
  road: numbered(roadMasters.length, roadMaster),
};
const percent = (part: number): string => `${Math.round(100 * part)}%`;

if (asked === 'power') {
  // Who is as strong as another one need not be tried again.
  const kinds = new Map(Object.values(monsters).map((row) => [[row.level, row.life, row.atk, row.def, row.lasts, row.early].join(), row] as const));
  // The claimed power must not be 0 or absent, since tellPower divides by it.
  const foes = [...kinds.values()].filter(({ atk, blows, fightpower }) => atk > 1 && fightpower && !blows);
  for (const foe of foes.sort((a, b) => a.level - b.level)) tellPower(lives[0], foe);
}
if (asked === 'prices') {
  for (const { name, level, costs, brings } of entriesOf(world).sort((a, b) => a.level - b.level))
    console.log(`${level} ${name}: costs ${costs} KNB, brings ${brings}${brings < costs ? ', TOO DEAR' : ''}`);
}
for (const level of levels) {
  for (const life of lives) {
    life.liveTo(level);
    const { me, way, prey } = life;
    const told = (name: string, his: number, foe: Parameters<TestLife['fight']>[0], given?: number): string => {
      const { won, blows, seconds, least, potions } = life.fight(foe, given);
      return `${name} ${his} ${won ? `won ${percent(least)}` : 'LOST'} ${blows} blows ${seconds} s${potions ? ` ${potions} potions` : ''}`;
    };
    const { kills, potions, deaths } = life.hunt(prey);
    const met = Object.entries(sets).flatMap(([name, ids]) => {
      // At level 20 a foe of 21 still counts and one of 22 does not. A set without any adds
      // nothing to the line.
      const row = ids.map((id) => monsters[id]).filter((one) => one.level <= me.level + 1).sort((a, b) => b.level - a.level)[0];
      return row ? told(name, row.level, row.id) : [];
    });
    const reached = Object.entries(ladders).map(([name, ids]) => {
      const rows = ids.map((id) => monsters[id]).sort((a, b) => a.level - b.level);
      // The search stops at the first loss. A loss at index 3 gives the level of the row at 2, a
      // loss at index 0 gives 0, and no loss gives -1 and so the last row.
      const lost = rows.findIndex(({ id }) => !life.fight(id).won);
      return `${name} ${lost ? rows.at(lost < 0 ? -1 : lost - 1)!.level : 0}`;
    });
    const [rival] = rivalsNear(world, powerOf(me.saved, world), 1);
    // The fights called field and rival take place while this line is put together, after the
    // hunt, the sets and the ladders.
    console.log(
      [
        `${me.level} ${way}: power ${powerOf(me.saved, world)}, life ${me.strength.life}`,
        told('field', prey.level, prey.id, 0),
        `a minute's hunt ${kills} kills ${potions} potions ${deaths} deaths`,
        ...met,
        told('rival', rival.attributes[PlayerAttrib.ATTRIB_LEV], rival),
        `beats up to ${reached.join(', ')}`,
      ].join(' | '),
    );
  }
}
// The host stops first, since the data folder it was given is deleted next.
await host.stop();
rmSync(data, { recursive: true });
process.exit(0);

/**
 * Halves a range of gifts until it is narrow, then compares the power that its upper end gives
 * with the claimed one. The role is put early levels below the foe, but not under 1. The gift of
 * the foe before is still set on entry, hence the 0 ahead of the first fight.
 */
function tellPower(life: TestLife, { id, name, level, early = 0, fightpower = 0 }: MonsterRow): void {
  const { me } = life;
  world.cheat(me, `level ${Math.max(1, level - early)}`);
  gift = 0;
  world.skip(30_000);
  // A win without a gift makes both ends 0 and skips the loop. Otherwise 80 * level counts as
  // enough without a trial: at level 50 the range is 0 to 4000, 2000 is tried, and a win brings
  // the upper end down to it, a loss the lower end up.
  let [least, enough] = [0, life.fight(id).won ? 0 : 80 * level];
  while (enough - least > 0.04 * enough + 10) {
    gift = (least + enough) / 2;
    world.skip(30_000);
    if (life.fight(id).won) enough = gift;
    else least = gift;
  }
  // The last trial may have been a loss, so the upper end is put back before the power is read.
  gift = enough;
  // What he has is counted anew every few seconds.
  world.skip(30_000);
  const measured = powerOf(me.saved, world);
  // A measured 1200 against a claimed 1000 gives 0.2 and is marked as 20% OFF; 1100 gives 0.1 and
  // is not marked.
  const off = measured / fightpower - 1;
  console.log(`${level} ${name}: says ${fightpower}, falls to ${measured}${Math.abs(off) > 0.15 ? `, ${percent(off)} OFF` : ''}`);
}
