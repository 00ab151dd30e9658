import type { Picture } from '../Picture';
import { pictures } from '../pictures';

/** Rules in one style sheet: a new rule has the browser read its whole sheet again. */
const SHEET_RULES = 200;

const known = new Map<string, string>();
const byPicture = new Map<Picture, string>();
let sheet: CSSStyleSheet | null = null;

/** A class with these styles. Many elements alike are taken in twice as fast by class as with styles of their own. */
export function cssClass(css: string): string {
  let name = known.get(css);
  if (name) return name;
  name = `c${known.size}`;
  known.set(css, name);
  if (!sheet || sheet.cssRules.length >= SHEET_RULES) sheet = document.head.appendChild(document.createElement('style')).sheet!;
  sheet.insertRule(`.${name}{${css}}`, sheet.cssRules.length);
  return name;
}

/** The class that gives an element a picture as its background. */
export function pictureClass(picture: Picture): string {
  let name = byPicture.get(picture);
  if (!name) byPicture.set(picture, (name = cssClass(`background:url(${JSON.stringify(pictures.addressOf(picture))}) 0 0/100% 100% no-repeat`)));
  return name;
}
