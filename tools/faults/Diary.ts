interface Page {
  readonly reads: string;
  readonly sinceMs: number;
  /** Addresses, each with how often. */
  readonly asked: Map<string, number>;
  /** What the publisher's page hears, and what he does himself. */
  readonly told: string[];
}

/** Shorter pages follow one another as fast as the line lets them. */
const STANDS_MS = 5000;

/** His way into the game, page by page: what he reads and for how long, what he presses there, and what is asked and told meanwhile. */
export class Diary {
  isOpen = false;
  private readonly pages: Page[] = [];

  constructor(private readonly nowMs: () => number) {}

  begin(how: string): void {
    this.isOpen = true;
    this.reads(`- ${how}`);
  }

  end(how: string): void {
    this.reads(`- ${how}`);
    this.isOpen = false;
  }

  /** Numbers go on while he looks at them. */
  reads(text: string): void {
    const reads = text.replaceAll(/\d+/g, '#') || 'nothing';
    if (this.isOpen && reads !== this.pages.at(-1)?.reads) this.pages.push({ reads, sinceMs: this.nowMs(), asked: new Map(), told: [] });
  }

  tells(what: string): void {
    if (this.isOpen) this.pages.at(-1)!.told.push(what);
  }

  /** What the publisher's page and his shell are told, of the last steps when he plays already. */
  hears(lines: readonly string[]): void {
    for (const line of lines) this.pages.at(-1)?.told.push(`hears ${line}`);
  }

  /** The ground of a map comes in pieces, those near him first. */
  asks(address: string): void {
    if (!this.isOpen) return;
    const { asked } = this.pages.at(-1)!;
    const plain = address.replace(/_v\d+/, '').replace(/\d+_\d+\.jpg$/, 'ground');
    asked.set(plain, (asked.get(plain) ?? 0) + 1);
  }

  /** `isWhole`: with all files and all that the publisher hears, not only what he does and which services are asked. */
  write(isWhole: boolean): string {
    const lines = this.pages.flatMap(({ reads, sinceMs, asked, told }, i) => {
      const standsMs = (this.pages[i + 1]?.sinceMs ?? sinceMs) - sinceMs;
      // What is asked at once has no order.
      const addresses = [...asked.keys()].filter((address) => isWhole || /^(service|js)\//.test(address)).sort();
      const times = (address: string): string => (asked.get(address)! > 1 && !address.endsWith('ground') ? ` x${asked.get(address)}` : '');
      return [
        reads + (standsMs < STANDS_MS ? '' : ` (${Math.round(standsMs / 1000)} s)`),
        ...addresses.map((address) => `    asks ${address}${times(address)}`),
        ...told.filter((what) => isWhole || /^(presses|loads) /.test(what)).map((what) => `    ${what}`),
      ];
    });
    return lines.join('\n');
  }
}
