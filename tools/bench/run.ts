/** Prints one line a measure, name and figure. `npm run bench -- packets` runs those named alone. */
import { readdirSync } from 'node:fs';
import { compileLayouts } from '../setup.mjs';

interface Measure {
  name: string;
  run(): Promise<number> | number;
}

compileLayouts();
const wanted = process.argv.slice(2);
const folder = new URL('.', import.meta.url);
for (const file of readdirSync(folder).sort()) {
  if (!file.endsWith('.ts') || file === 'run.ts' || file.endsWith('.test.ts')) continue;
  const measure = (await import(new URL(file, folder).href)) as Partial<Measure>;
  if (!measure.name || !measure.run || (wanted.length && !wanted.includes(measure.name))) continue;
  const figure = await measure.run();
  console.log(`${measure.name} ${Number(figure.toFixed(2))}`);
}
// Some measures leave a browser or timers behind.
process.exit(0);
