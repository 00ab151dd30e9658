/** What is done on arrival. */
export const TransferTarget = { none: -1, npc: 1, task: 2, transport: 3, place: 4 } as const;

/** Where a fly button leads. */
export class AutoTransferInfo {
  mapID = -1;
  /** One of `TransferTarget`. */
  type: number = TransferTarget.none;
  /** The NPC to talk to, or the task to go on with. */
  data: unknown = 0;

  constructor(public nodeX = 0, public nodeY = 0) {}
}
