/** Who reads each number of something that several features share. */
export class Readers<Read> {
  private readonly known = new Map<number, Read>();
  private readonly names = new Map<number, string>();

  constructor(private readonly what: string) {}

  get(id: number): Read | undefined {
    return this.known.get(id);
  }

  /** A number given twice goes to the newer one, and the console tells who lost it. */
  join(readers: Readonly<Record<number, Read>>, who: string): void {
    for (const [key, read] of Object.entries(readers)) {
      const id = Number(key);
      const older = this.known.get(id);
      if (older && older !== read) console.error(`${who} takes the ${this.what} ${id} away from ${this.names.get(id)}`);
      this.known.set(id, read);
      this.names.set(id, who);
    }
  }
}
