import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';

const PACKAGE = /^.*[\\/]node_modules[\\/](?:@[^\\/]+[\\/])?[^\\/]+/;

/** Names the makers of whatever the build holds, `licenses.txt`: their terms ask for it. A file of others that lies among our own has its terms beside it. */
export function licenses(): Plugin {
  return {
    name: 'licenses',
    apply: 'build',
    generateBundle() {
      const notices = new Set([...this.getModuleIds()].map((id) => noticeFor(id.replace(/\?.*/, ''))));
      this.emitFile({ type: 'asset', fileName: 'licenses.txt', source: [...notices].filter(Boolean).sort().join(`\n\n${'='.repeat(80)}\n\n`) });
    },
  };
}

function noticeFor(file: string): string | undefined {
  const [folder] = PACKAGE.exec(file) ?? [];
  if (!folder) return existsSync(`${file}.LICENSE`) ? readFileSync(`${file}.LICENSE`, 'utf8') : undefined;
  const { name, version, license, homepage } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8')) as Record<string, string>;
  const terms = readdirSync(folder).find((entry) => /^licen[cs]e/i.test(entry));
  return `${name} ${version}, ${license}, ${homepage}\n\n${terms ? readFileSync(join(folder, terms), 'utf8') : ''}`;
}
