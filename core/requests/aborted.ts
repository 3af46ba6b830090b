/** Reasons for which the client cancels requests. */
export const AbortReason = { ABORT_PREVIOUS_REQUEST: "previousRequestCancellation" } as const;
export type AbortReason = (typeof AbortReason)[keyof typeof AbortReason];

const reasons: readonly string[] = Object.values(AbortReason);

/** Checks whether a request was replaced by a newer one. Such rejections do not change the state of a list. */
export const isAbortedRequest = (error?: { message?: string } | null) => reasons.includes(error?.message ?? "");
