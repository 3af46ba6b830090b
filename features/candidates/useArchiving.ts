import { useEffect, useMemo, useRef } from "react";
import type { Id } from "#common/api.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import type { EndingsOf } from "./hiring/menu/EndingsForm.tsx";
import { hiringsToSend, openHirings, type StepChanges } from "./hiring/menu/endings.ts";
import { useHiringEndings } from "./hiring/menu/useHiringEndings.tsx";
import { useCandidateOperations, useCandidatesList, type CandidateEntry } from "./store.ts";

/** Archives and restores candidates. Asks first how their open hirings have ended. */
export function useArchiving(isListed: boolean) {
  const { can } = useAuth();
  const store = useAppStore();
  const { load, get, update } = useCandidateOperations();
  const askEndings = useHiringEndings();
  const isHere = useRef(false);
  useEffect(() => {
    isHere.current = true;
    return () => void (isHere.current = false);
  }, []);

  return useMemo(() => {
    const canMove = can("candidates.information.vacancies.write");
    /** Reloads the candidate, since colleagues may have added hirings. */
    const latestOf = async (id: Id) => ((await load(id)) ? get(id) : undefined);

    async function save(id: Id, values: Record<string, unknown>) {
      const saved = await update(id, values);
      // the response contains the candidate, but not the new position in the list
      if (isListed) void useCandidatesList.load(store);
      return !!saved;
    }
    async function settle(id: Id, of: EndingsOf, status?: "archived") {
      const openOf = (candidate: CandidateEntry) => (canMove && candidate.status === "active" ? openHirings(candidate) : []);
      // known open hirings are asked about immediately; the list contains too little data for a new employee
      const held = status || !isListed ? get(id) : undefined;
      const known = held && openOf(held).length > 0 ? held : await latestOf(id);
      if (!known) return undefined;
      if (known === held) void load(id);
      const open = openOf(known);
      async function send(changes: StepChanges) {
        const change = hiringsToSend(open, changes, status);
        if (!status && change.length === 0) return true;
        return save(id, { ...(status && { status }), ...(change.length > 0 && { vacancies: { change } }) });
      }
      // the question must not appear on another page
      if (open.length > 0 && !isHere.current) return undefined;
      return (await (open.length > 0 ? askEndings(of, open, send) : send({}))) && isHere.current ? known : undefined;
    }
    return {
      archive: (id: Id) => settle(id, "archive", "archived"),
      activate: (id: Id) => save(id, { status: "active" }),
      /** Ends the hirings only. Resolves with the candidate once they are saved, if the user is still on the page. */
      endHirings: (id: Id) => settle(id, "statusDetermination"),
    };
  }, [isListed, get, store, load, askEndings, can, update]);
}
