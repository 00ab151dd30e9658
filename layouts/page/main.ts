/*
 * Fetches the catalogue of layouts, lists its entries as links and draws whatever the address hash
 * names. A link does nothing but change the hash; `hashchange` then runs `show`, which asks the
 * one `LayoutPage` for a sheet, a single layout or the item tips and writes what is left over or
 * faulty into `faults`.
 */
import { page } from '#core/page';
import type { CatalogueEntry } from '../../tools/layouts/compile';
import { LayoutPage } from './LayoutPage';

page.gameversion = { Workertimer: 'libs/workertimer.js' };
const entries = (await (await fetch('/layouts/.made/catalogue.json')).json()) as CatalogueEntry[];
const layouts = new LayoutPage(entries);
const names = document.getElementById('names')!;
const faults = document.getElementById('faults')!;

/** For programs that take pictures. */
Object.assign(window, { layoutPage: layouts, layoutNames: entries.map((entry) => layouts.keyOf(entry)) });

function list(filter = ''): void {
  names.querySelectorAll('a').forEach((link) => link.remove());
  let folder = '';
  add('Tất cả', '#*', 'folder');
  add('Gợi ý vật phẩm', '#itemtips', 'folder');
  for (const entry of entries) {
    const key = layouts.keyOf(entry);
    if (!key.toLowerCase().includes(filter.toLowerCase())) continue;
    // Arguments are evaluated left to right, so the href already has the new folder. Entries of
    // one folder must follow each other in the catalogue, or its heading comes again.
    if (entry.folder !== folder) add((folder = entry.folder), `#${folder}.*`, 'folder');
    add(entry.name, `#${key}`);
  }
}

function add(label: string, href: string, className = ''): void {
  const link = document.createElement('a');
  Object.assign(link, { textContent: label, href, className });
  names.append(link);
}

async function show(): Promise<void> {
  const wanted = decodeURIComponent(location.hash.slice(1)) || '*';
  names.querySelectorAll('a').forEach((link) => link.classList.toggle('now', link.getAttribute('href') === `#${wanted}`));
  if (wanted === 'itemtips') return layouts.showItemTips();
  const sheet = /^(.*)\*(\d*)$/.exec(wanted);
  if (sheet) {
    // "*" shows all from the first on, "*40" from the 41st.
    const [, start, from] = sheet;
    const keys = entries.map((entry) => layouts.keyOf(entry)).filter((key) => key.startsWith(start)).slice(Number(from));
    const left = await layouts.showSheet(keys);
    // With 100 entries, "*40" takes 60 keys; if 25 of them are left, the link says "#*75", since
    // 40 + 60 - 25 = 75.
    faults.innerHTML = left.length ? `<a href="#${start}*${Number(from) + keys.length - left.length}">${left.length} …</a>` : '';
  } else {
    faults.textContent = (await layouts.showOne(wanted)).faults.join('\n');
  }
}

const search = document.createElement('input');
search.placeholder = 'Tìm';
search.oninput = () => list(search.value);
// Goes in before the first `list()`, so it stands above the links; `list` removes only `a`
// elements and leaves it alone.
names.append(search);
list();
addEventListener('hashchange', () => void show());
await show();
