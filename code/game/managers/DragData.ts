/** What is dragged, for drags that carry several kinds of data: one value per format. For features that are added: those here drag one kind each. */
export class DragData {
  private readonly values = new Map<string, unknown>();

  setDataForFormat(format: string, value: unknown): void {
    this.values.set(format, value);
  }

  getDataForFormat(format: string): unknown {
    return this.values.get(format);
  }

  hasDataForFormat(format: string): boolean {
    return this.values.has(format);
  }

  /** Takes the value out and gives it back. */
  clearDataForFormat(format: string): unknown {
    const value = this.values.get(format);
    this.values.delete(format);
    return value;
  }
}
