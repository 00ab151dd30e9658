import type { Picture } from '../Picture';
import { pictures } from '../pictures';
import { retryMs } from '../retryMs';

/** Rules in one style sheet: a new rule has the browser read its whole sheet again. */
const SHEET_RULES = 200;

const known = new Map<string, string>();
const byPicture = new Map<Picture, string>();
let count = 0;
let sheet: CSSStyleSheet | null = null;

/** A class with these styles. Many elements alike are taken in twice as fast by class as with styles of their own. */
export function cssClass(css: string): string {
  let name = known.get(css);
  if (!name) known.set(css, (name = addRule(css).name));
  return name;
}

/** The class that gives an element a picture as its background. */
export function pictureClass(picture: Picture): string {
  let name = byPicture.get(picture);
  if (!name) {
    const address = pictures.addressOf(picture);
    const added = addRule(`background:url(${JSON.stringify(address)}) 0 0/100% 100% no-repeat ${picture.ground}`);
    name = added.name;
    byPicture.set(picture, name);
    picture.isAwaited = true;
    watch(picture, added.rule, 0);
  }
  return name;
}

function addRule(css: string): { name: string; rule: CSSStyleRule } {
  const name = `c${count++}`;
  if (!sheet || sheet.cssRules.length >= SHEET_RULES) sheet = document.head.appendChild(document.createElement('style')).sheet!;
  const at = sheet.insertRule(`.${name}{${css}}`, sheet.cssRules.length);
  return { name, rule: sheet.cssRules[at] as CSSStyleRule };
}

/** A background tells nobody that it failed; an image element, which shares its transfer, does. */
function watch(picture: Picture, rule: CSSStyleRule, failures: number): void {
  const address = pictures.addressOf(picture);
  const image = document.createElement('img');
  image.onload = () => {
    picture.isAwaited = false;
    rule.style.backgroundColor = '';
    if (failures) rule.style.backgroundImage = `url(${JSON.stringify(image.src)})`;
  };
  image.onerror = () => void setTimeout(() => watch(picture, rule, failures + 1), retryMs(failures));
  // The browser remembers the failure under the old address.
  image.src = failures ? `${address}${address.includes('?') ? '&' : '?'}again=${failures}` : address;
}
