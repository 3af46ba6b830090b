import type { Id } from "#common/api.ts";
import { joinRecord } from "#core/records/join.ts";
import { get, post } from "#core/requests/ask.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { candidates, type CandidateEntry } from "./store.ts";

export const { useRequests: useCandidateRequests } = declareRequests(
  "candidates.requests",
  {
    /** Whose address it is, if any candidate's. */
    findByEmail: async (address: string, signal: AbortSignal) =>
      (await get<Id | null>(["candidates", "email", address.trim()], { signal })).result,
    /** Reads a stored CV; a scan tells of nobody. Who was read is no candidate yet: only the form that asks fills itself with it. */
    parseCv: async (fileId: Id) => {
      const { entities, result } = await post<Id | null>(["candidates", "parse"], { fileId });
      return result === null ? null : (joinRecord(entities, "candidate", result, candidates.store.joins) as CandidateEntry);
    },
  },
  { tell: candidates.store.item.actions.touchResponse },
);
