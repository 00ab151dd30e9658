/** Something that can be done with the piece in a cell. */
export interface PackAction {
  name: string;
  /** With a red dot. */
  dot?: boolean;
  run(record: unknown): void;
}

/** What can be done with a record now. */
export type PackActions = (record: unknown) => readonly PackAction[];

/**
 * The menus that other features open too, by the show types of cells. What only one feature opens needs no number: its
 * cells take the actions themselves.
 */
export const CellMenus = { pack: 1, worn: 3, compose: 4, besideStorage: 5, storage: 6, awaken: 7 } as const;

const actionsByType = new Map<number, PackActions>();

/** Says what cells of a show type offer. Each equipment line registers its own. */
export function registerPackActions(showType: number, actions: PackActions): void {
  actionsByType.set(showType, actions);
}

export const packActions = (showType: number | PackActions, record: unknown): readonly PackAction[] =>
  (typeof showType === 'function' ? showType : actionsByType.get(showType))?.(record) ?? [];
