// One line per domain: its member of `Logics` and its class. Sorted by hand only loosely; order has no meaning.
export const logicList = {
};
