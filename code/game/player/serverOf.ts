/** The server that a role belongs to stands in its id. */
export const serverOf = (roleId: number): number => Math.floor((roleId % 1e12) / 1e8);

/** A player's name behind the number of his server, unless it has one already: "S7.Mai". */
export const wholeName = (roleId: number, name: string): string => (name.includes('.') ? name : `S${serverOf(roleId)}.${name}`);
