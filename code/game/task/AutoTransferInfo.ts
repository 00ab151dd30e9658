/** What is done on arrival. */
export const TransferTarget = { none: -1, npc: 1, task: 2, transport: 3, place: 4 } as const;

/** Where a fly button leads. */
export class AutoTransferInfo {
  constructor(
    public nodeX = 0,
    public nodeY = 0,
    public mapID = -1,
    /** One of `TransferTarget`. */
    public type: number = TransferTarget.none,
    /** The NPC to talk to, or the task to go on with. */
    public data: unknown = 0,
  ) {}
}
