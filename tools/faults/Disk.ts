/** The machine's disk, as far as the host writes on it. It outlives the host. */
export class Disk {
  private readonly files = new Map<string, string>();

  readonly fs = {
    mkdirSync: () => undefined,
    openSync: (path: string) => path,
    writeFileSync: (path: string, text: string) => void this.files.set(path, text),
    fsyncSync: () => undefined,
    closeSync: () => undefined,
    renameSync: (from: string, to: string) => {
      this.files.set(to, this.read(from));
      this.files.delete(from);
    },
    readFileSync: (path: string) => this.read(path),
  };

  remove(path: string): void {
    this.files.delete(path);
  }

  private read(path: string): string {
    const text = this.files.get(path);
    if (text === undefined) throw Object.assign(new Error(`there is no ${path}`), { code: 'ENOENT' });
    return text;
  }
}
