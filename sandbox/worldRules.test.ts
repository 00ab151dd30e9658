import { expect, test } from 'vitest';
import { openWorld } from './testInWorld';
import {
  bossesTold, dungeonsTold, eventsTold, fightsTold, frameTold, helpTold, kindsTold, learn, looksTold, mapsTold, monstersTold, statusesTold, tasksTold,
} from './testWorldRules';

const HEAD = `What the world does with what happens in it. Written by "npx vitest run sandbox/worldRules -u": read there whether you meant each line that has changed.
"usually" is what most of them say, the lines below who says something else; "asks" is what the server is asked, "opens" which screen comes, in quotes
what he reads, with "?" what he is asked; behind it stands what follows when he agrees. Seconds in brackets: when that happens.`;

test('the world does what stands in its list', async () => {
  await openWorld();
  learn();
  const parts: readonly (readonly [title: string, tell: () => string[]])[] = [
    ['What maps are', kindsTold],
    ['What happens on each kind of map', mapsTold],
    ['Whom he fights by himself: by how many nodes before him, and where he stands then', fightsTold],
    ['What somebody looks like, by the numbers that are told of him', looksTold],
    ['Monsters', monstersTold],
    ['The frame of a boss', frameTold],
    ['Statuses', statusesTold],
    ['Tasks: what each step says, what is left of it, and what comes of it', tasksTold],
    ['Families of bosses', bossesTold],
    ['Dungeons', dungeonsTold],
    ['Events on maps', eventsTold],
    ['Help for the guild', helpTold],
  ];
  const lines = parts.flatMap(([title, tell]) => ['', `# ${title}`, ...tell()]);
  await expect([HEAD, ...lines, ''].join('\n')).toMatchFileSnapshot('worldRules.txt');
}, 240_000);
