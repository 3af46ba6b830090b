/** What the news wall goes by. */
export const names = { key: "posts" } as const;
