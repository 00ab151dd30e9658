/** The machine's disk, as far as the host writes on it. It outlives the host. */
export class Disk {
  /** As it was written: most of it is never read. */
  private readonly files = new Map<string, string | Buffer>();

  readonly fs = {
    existsSync: (path: string) => this.files.has(path),
    mkdirSync: () => undefined,
    openSync: (path: string) => path,
    writeFileSync: (path: string, content: string | Buffer) => void this.files.set(path, typeof content === 'string' ? content : Buffer.from(content)),
    fsyncSync: () => undefined,
    closeSync: () => undefined,
    renameSync: (from: string, to: string) => {
      const content = this.files.get(from);
      if (content === undefined) throw missing(from);
      this.files.set(to, content);
      this.files.delete(from);
    },
    readFileSync: (path: string, encoding?: BufferEncoding) => (encoding ? this.read(path).toString(encoding) : this.read(path)),
  };

  remove(path: string): void {
    this.files.delete(path);
  }

  private read(path: string): Buffer {
    const content = this.files.get(path);
    if (content === undefined) throw missing(path);
    return Buffer.from(content as string);
  }
}

const missing = (path: string): Error => Object.assign(new Error(`there is no ${path}`), { code: 'ENOENT' });
