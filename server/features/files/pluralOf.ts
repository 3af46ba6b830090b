/** Returns the plural of a kind, as used in requests: "users", "inventories". */
export const pluralOf = (kind: string) => (kind.endsWith("y") ? `${kind.slice(0, -1)}ies` : `${kind}s`);
