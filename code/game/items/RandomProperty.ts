/** One of the properties that a piece was found with. */
export class RandomProperty {
  constructor(
    readonly type: number,
    readonly value: number,
  ) {}

  /** Reads "type-value" or a random-property id; an empty or unusable text gives nothing. */
  static fromString(text: string): RandomProperty | undefined {
    const [type, value] = text.includes('-') ? text.split('-').map(Number) : RandomProperty.fromId(Number(text));
    return type > 0 && value > 0 ? new RandomProperty(type, value) : undefined;
  }

  /** Type and value in one number, as item texts in the chat carry them. */
  static getRandomPropertyId(type: number, value: number): number {
    return type * VALUES + Math.min(value, VALUES - 1);
  }

  /** Reads the ids that an item text carries, a blank between them; 0 is an unused place. */
  static listFromIds(text: string): RandomProperty[] {
    return text.split(' ').flatMap((id) => RandomProperty.fromString(id) ?? []);
  }

  private static fromId(id: number): [number, number] {
    return [Math.floor(id / VALUES), id % VALUES];
  }
}

const VALUES = 1e9;
