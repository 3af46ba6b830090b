/** Names shared by the section's descriptor and store. */
export const names = { key: "posts" } as const;
