/** What `requestTrans` asks for: its first value. The node is that of the transport or jump that the role stands on. */
export const TransferKind = { transport: 1, jump: 2, fly: 3 } as const;

/** How a transfer ended; the server's answer holds the kind and one of these. */
export const TransferResult = { done: 1, badPlace: 2 } as const;
