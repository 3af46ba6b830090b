import type { ApiEnvelope, Id } from "#common/api.ts";
import { joinRecord } from "#core/records/join.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { httpClient } from "#core/requests/http.ts";
import { candidates, type CandidateEntry } from "./store.ts";

export const { useRequests: useCandidateRequests, useRequest: useCandidateRequest } = declareRequests(
  "candidates.requests",
  {
    /** Whose address it is, if any candidate's. */
    findByEmail: async (address: string, signal: AbortSignal) =>
      (
        await httpClient.get<ApiEnvelope<Id | null>>(`/candidates/email/${encodeURIComponent(address.trim())}`, {
          signal,
          background: true,
        })
      ).data.result,
    /** Reads a stored CV. Whom it tells of is no candidate yet: only the form that asks fills itself with what was read. */
    parseCv: async (fileId: Id) => {
      const { data, result } = (await httpClient.post<ApiEnvelope<Id>>("/candidates/parse", { fileId })).data;
      return joinRecord(data, "candidate", result, candidates.store.joins) as CandidateEntry;
    },
  },
  { tell: candidates.store.item.actions.touchResponse },
);
