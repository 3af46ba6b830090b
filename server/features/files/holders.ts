/** How requests call the records of a kind: "users", "inventories". */
export const pluralOf = (kind: string) => (kind.endsWith("y") ? `${kind.slice(0, -1)}ies` : `${kind}s`);
