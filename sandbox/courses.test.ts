/*
 * Compares the told course of events and battles with the snapshot courses.txt, after a test world
 * has been opened for them.
 */
import { test } from 'vitest';
import { tellCourses } from './testCourses';
import { openWorld } from './testInWorld';
import { expectList } from './testStates';

const HEAD = `How events and battles go, step by step: what the server is asked, what opens and goes, what the player reads, where he runs. Seconds stand before what
comes later. A feature names the steps under "courses" in its samples.ts. Written by "npx vitest run sandbox/courses -u": read there whether you meant each
line that has changed.`;

test('events and battles go on as their list tells', async () => {
  // Awaited before tellCourses is called, so the world is open by the time the courses are told.
  await openWorld();
  await expectList([HEAD, ...(await tellCourses())], 'courses.txt');
}, 240_000);
