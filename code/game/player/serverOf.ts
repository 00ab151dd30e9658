/** The server that a role belongs to stands in its id. */
export const serverOf = (roleId: number): number => Math.floor((roleId % 1e12) / 1e8);
