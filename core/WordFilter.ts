const SPECIAL_WORD: ReadonlySet<string> = new Set(['@', '{', '}', '|', '<', '>', '-']);
const LINK = /http|www|com/i;
/** Carriage return, U+0020 to U+249B and the common CJK ideographs. */
const ALLOWED = /^[\r\u0020-\u249B\u4E00-\u9FA5]*$/;

/** Masks dirty words in chat and tells which texts cannot be names. */
export class WordFilter {
  private static instance: WordFilter | undefined;
  static Inst(): WordFilter {
    return (WordFilter.instance ??= new WordFilter());
  }

  /** Rests of the words by their first character, longest first; a word of one character has an empty rest. */
  private words = new Map<string, string[]>();

  /** The words as their table holds them: a list, or one text with "|" between them. */
  take(table: unknown): void {
    if (Array.isArray(table)) this.init2(table.map(String));
    else if (typeof table === 'string') this.init(table);
    else throw new TypeError('the word list is neither a list nor a text');
  }

  init(text: string): void {
    this.init2(text.split('|'));
  }

  init2(list: readonly string[]): void {
    this.words = new Map();
    for (const word of [...new Set(list.map((one) => one.trim()))].sort()) {
      // An empty word would be found everywhere.
      if (!word) continue;
      const rests = this.words.get(word[0]);
      if (rests) rests.push(word.slice(1));
      else this.words.set(word[0], [word.slice(1)]);
    }
    for (const rests of this.words.values()) rests.sort((a, b) => b.length - a.length);
  }

  /** The text with every dirty word replaced by as many "*". */
  filter(text: string): string {
    let clean = '';
    for (let at = 0; at < text.length;) {
      const length = this.dirtyAt(text, at);
      clean += length ? '*'.repeat(length) : text[at];
      at += length || 1;
    }
    return clean;
  }

  hasDirtyWord(text: string): boolean {
    for (let at = 0; at < text.length; at++) if (this.dirtyAt(text, at)) return true;
    return false;
  }

  checkHTTPString(text: string): boolean {
    return LINK.test(text);
  }

  checkSpecialWord(text: string): boolean {
    for (const character of text) if (SPECIAL_WORD.has(character)) return true;
    return false;
  }

  /** Whether names may hold all characters of the text. */
  checkIdentifiableWord(text: string): boolean {
    return ALLOWED.test(text);
  }

  /** Whether the text must be refused as a name. */
  checkDirtyWord(text: string): boolean {
    return this.checkHTTPString(text) || this.hasDirtyWord(text) || !this.checkIdentifiableWord(text) || this.checkSpecialWord(text);
  }

  /** Length of the longest dirty word that begins there; 0 for none. */
  private dirtyAt(text: string, at: number): number {
    const rest = this.words.get(text[at])?.find((word) => text.startsWith(word, at + 1));
    return rest === undefined ? 0 : rest.length + 1;
  }
}
