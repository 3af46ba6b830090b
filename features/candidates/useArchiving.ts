import { useEffect, useMemo, useRef } from "react";
import type { Id } from "#common/api.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import type { EndingsReason } from "./hiring/menu/EndingsForm.tsx";
import { hiringsToSend, openHirings, type StepChanges } from "./hiring/menu/endings.ts";
import { useHiringEndings } from "./hiring/menu/useHiringEndings.tsx";
import { useCandidateOperations, useCandidatesList, type CandidateEntry } from "./store.ts";

/** Archives and restores candidates. Asks first how their open hirings have ended. `isListed` is true on the page of the list. */
export function useArchiving({ isListed }: { isListed: boolean }) {
  const { can } = useAuth();
  const store = useAppStore();
  const { load, get, update } = useCandidateOperations();
  const askEndings = useHiringEndings();
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => void (isMounted.current = false);
  }, []);

  return useMemo(() => {
    const canMove = can("candidates.information.vacancies.write");
    /** Reloads the candidate, since colleagues may have added hirings. */
    const loadLatest = async (id: Id) => ((await load(id)) ? get(id) : undefined);

    async function save(id: Id, values: Record<string, unknown>) {
      const saved = await update(id, values);
      // the response contains the candidate, but not the new position in the list
      if (isListed) void useCandidatesList.load(store);
      return !!saved;
    }
    const openHiringsOf = (candidate: CandidateEntry) => (canMove && candidate.status === "active" ? openHirings(candidate) : []);
    /** Returns the cached candidate if it has open hirings, so that the dialog opens immediately; otherwise loads it. */
    async function findCandidate(id: Id, reason: EndingsReason) {
      // the form for a new employee needs more data than the list contains
      const needsMoreData = isListed && reason === "statusDetermination";
      const cached = needsMoreData ? undefined : get(id);
      if (!cached || openHiringsOf(cached).length === 0) return loadLatest(id);
      void load(id);
      return cached;
    }

    async function endOpenHirings(id: Id, reason: EndingsReason) {
      const candidate = await findCandidate(id, reason);
      if (!candidate) return undefined;
      const hirings = openHiringsOf(candidate);
      const status = reason === "archive" ? "archived" : undefined;
      async function send(changes: StepChanges) {
        const change = canMove ? hiringsToSend(get(id) ?? candidate!, changes, status) : [];
        const hasChanges = !!status || change.length > 0;
        if (!hasChanges) return true;
        return save(id, { ...(status && { status }), ...(change.length > 0 && { vacancies: { change } }) });
      }
      const opensDialog = hirings.length > 0;
      const hasLeftPage = !isMounted.current;
      if (opensDialog && hasLeftPage) return undefined;
      const isSaved = await (opensDialog ? askEndings(reason, hirings, send) : send({}));
      return isSaved && isMounted.current ? candidate : undefined;
    }
    return {
      archive: (id: Id) => endOpenHirings(id, "archive"),
      activate: (id: Id) => save(id, { status: "active" }),
      /** Ends the hirings without archiving. Resolves with the candidate once they are saved, if the user is still on the page. */
      endHirings: (id: Id) => endOpenHirings(id, "statusDetermination"),
    };
  }, [isListed, get, store, load, askEndings, can, update]);
}
