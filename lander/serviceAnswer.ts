interface AnswerElement {
  text: string;
  attributes: Readonly<Record<string, string>>;
}

const ATTRIBUTE = /([\w:.-]+)\s*=\s*(?:"([^"]*)"|'([^']*)')/g;
const CHILD = /\s*<([\w:.-]+)((?:\s+[\w:.-]+\s*=\s*(?:"[^"]*"|'[^']*'))*)\s*(?:\/>|>([^<]*)<\/\1\s*>)\s*/y;
/** What says nothing, and text that stands as it is. */
const ASIDE = /<!--.*?-->|<\?.*?\?>|<!DOCTYPE[^>]*>|<!\[CDATA\[(.*?)\]\]>/gs;
const ENTITIES: Readonly<Record<string, string>> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'" };

/**
 * Reads an answer of the login and creation services: a root with two elements, known by their place alone.
 * The first holds the code, the second what belongs to it; a refusal may come without. Null when the answer has another form.
 */
export function readServiceAnswer(xml: string): { code: number; detail: AnswerElement } | null {
  const plainXml = xml.replace(ASIDE, (_all, text?: string) => (text ?? '').replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`));
  const root = /^\uFEFF?\s*<([\w:.-]+)[^>]*>(.*)<\/\1\s*>\s*$/s.exec(plainXml);
  // A page that a web server shows for itself is none.
  if (!root || /^html$/i.test(root[1])) return null;
  const children: AnswerElement[] = [];
  CHILD.lastIndex = 0;
  while (CHILD.lastIndex < root[2].length) {
    const child = CHILD.exec(root[2]);
    if (!child) return null;
    const attributes: Record<string, string> = {};
    for (const [, name, double, single] of child[2].matchAll(ATTRIBUTE)) attributes[name] = plain(double ?? single);
    children.push({ text: plain(child[3] ?? ''), attributes });
  }
  const code = children[0]?.text.trim();
  if (children.length > 2 || !/^-?\d+$/.test(code)) return null;
  return { code: Number(code), detail: children[1] ?? { text: '', attributes: {} } };
}

function plain(text: string): string {
  return text.replace(/&(?:#(\d+)|#x([\da-f]+)|(\w+));/gi, (whole, decimal, hex, name) => {
    if (name) return ENTITIES[name] ?? whole;
    const point = decimal ? Number(decimal) : Number.parseInt(hex, 16);
    return point <= 0x10ffff ? String.fromCodePoint(point) : whole;
  });
}
