/** The machine's disk, as far as the host writes on it. It outlives the host. */
export class Disk {
  private readonly files = new Map<string, Buffer>();

  readonly fs = {
    existsSync: (path: string) => this.files.has(path),
    mkdirSync: () => undefined,
    openSync: (path: string) => path,
    writeFileSync: (path: string, content: string | Buffer) => void this.files.set(path, Buffer.from(content as string)),
    fsyncSync: () => undefined,
    closeSync: () => undefined,
    renameSync: (from: string, to: string) => {
      this.files.set(to, this.read(from));
      this.files.delete(from);
    },
    readFileSync: (path: string, encoding?: BufferEncoding) => (encoding ? this.read(path).toString(encoding) : this.read(path)),
  };

  remove(path: string): void {
    this.files.delete(path);
  }

  private read(path: string): Buffer {
    const content = this.files.get(path);
    if (!content) throw Object.assign(new Error(`there is no ${path}`), { code: 'ENOENT' });
    return content;
  }
}
