/** The reasons with which the client cancels a request itself. */
export const AbortReason = { ABORT_PREVIOUS_REQUEST: "previousRequestCancellation" } as const;
export type AbortReason = (typeof AbortReason)[keyof typeof AbortReason];

const reasons: readonly string[] = Object.values(AbortReason);

/** Tells the rejection of a request that a newer one replaced; it says nothing about the state of a list. */
export const isAbortedRequest = (error?: { message?: string } | null) => reasons.includes(error?.message ?? "");
