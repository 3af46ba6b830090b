import {
  AddRegular,
  ArchiveRegular,
  BriefcaseRegular,
  CheckmarkCircleRegular,
  HistoryRegular,
  PersonAddRegular,
} from "@fluentui/react-icons";
import { useEffect, useMemo, useRef } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Id } from "#common/api.ts";
import type { ReturnState } from "#core/navigation/useReturnTo.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { usePersonCommands } from "#kit/person/usePersonCommands.tsx";
import { useRecordCommands } from "#kit/section/commands.tsx";
import { useLatest } from "#kit/select/useLatest.ts";
import { useAddToVacancy } from "./hiring/fields/useAddToVacancy.tsx";
import type { EndingsOf } from "./hiring/menu/EndingsForm.tsx";
import { hiringsToSend, openHirings, type StepChanges } from "./hiring/menu/endings.ts";
import { useHiringEndings } from "./hiring/menu/useHiringEndings.tsx";
import { candidates, useCandidateOperations, useCandidatesList, type CandidateEntry } from "./store.ts";

type Options = {
  /** Where the forms lead back to that begin with the candidate, where that is not the list or the candidate's page. */
  back?: ReturnState;
  onDeleted?: () => void;
};

const divider = { type: "divider" } as const;

/** What the form of a new employee takes over. The company keeps other fields of its own for employees. */
function toEmployee(candidate: CandidateEntry) {
  const { id, name } = candidate;
  return { ...candidate, linkedVacancies: undefined, fieldsValues: undefined, candidate: { id, name } };
}

/** What can be done with a candidate, from the list, on the candidate's page or in a dialog. */
export function useCandidateCommands(
  place: "list" | "page" | "dialog",
  { back, onDeleted }: Options = {},
): (item: CandidateEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("candidates");
  const { can, permissions } = useAuth();
  const navigate = useNavigate();
  const store = useAppStore();
  const { load, get, update } = useCandidateOperations();
  const askEndings = useHiringEndings();
  const addToVacancy = useAddToVacancy();
  const given = useLatest(back);
  const isHere = useRef(false);
  useEffect(() => {
    isHere.current = true;
    return () => void (isHere.current = false);
  }, []);
  const isListed = place === "list";

  const backTo = (id: Id): ReturnState =>
    given.current ?? (isListed ? {} : { returnTo: `/candidates/${id}`, returnToTitle: "candidates:pages.info.goBackButtonTitleSingle" });

  const added = usePersonCommands("candidates");
  const more = useMemo(() => {
    const text = (name: string) => t(`candidates:components.actionMenu.title.${name}`);
    const mayMove = can("candidates.information.vacancies.write");
    // there is nothing to choose for those who may not know of vacancies
    const mayAddVacancy = mayMove && can("vacancies.module.read");
    /** As the service has the candidate now: colleagues add hirings. */
    const latestOf = async (id: Id) => ((await load(id)) ? get(id) : undefined);

    async function save(id: Id, values: Record<string, unknown>) {
      const saved = await update(id, values);
      // the reply brings the candidate, but not the place in the list
      if (isListed) void useCandidatesList.load(store);
      else if (!saved) void load(id);
      return !!saved;
    }
    /** Has it said how open hirings have ended, and gives the candidate once that is stored. */
    async function settle(id: Id, of: EndingsOf, status?: "archived") {
      const openOf = (candidate: CandidateEntry) => (mayMove && candidate.status === "active" ? openHirings(candidate) : []);
      // what is known to be open is asked about at once; a list knows too little for a new employee
      const held = status || !isListed ? get(id) : undefined;
      const known = held && openOf(held).length > 0 ? held : await latestOf(id);
      if (!known) return undefined;
      if (known === held) void load(id);
      async function send(changes: StepChanges) {
        if (!status && Object.keys(changes).length === 0) return true;
        const now = await latestOf(id);
        return !!now && save(id, { ...(status && { status }), vacancies: hiringsToSend(now, changes, status) });
      }
      const open = openOf(known);
      // nobody is asked on another page
      if (open.length > 0 && !isHere.current) return undefined;
      return (await (open.length > 0 ? askEndings(of, open, send) : send({}))) ? known : undefined;
    }
    async function employ(id: Id) {
      const known = await settle(id, "statusDetermination");
      if (known && isHere.current) void navigate("/users/new", { state: { item: toEmployee(known), ...backTo(id) } });
    }

    return (item: CandidateEntry): ActionsMenuItem[] => {
      const { id, status, readonly, associatedUser } = item;
      const { add, others } = added(item);
      const isActive = status === "active";
      return [
        divider,
        {
          type: "action",
          text: text("createUser"),
          icon: <PersonAddRegular />,
          show: can("users.module.write") && can("candidates.information.vacancies.read") && !readonly && !associatedUser,
          action: () => employ(id),
        },
        divider,
        {
          type: "action",
          text: t(`candidates:constants.status.${isActive ? "archiveAction" : "activateAction"}`),
          icon: isActive ? <ArchiveRegular /> : <CheckmarkCircleRegular />,
          show: can("candidates.archive.delete") && !readonly,
          action: () => (isActive ? settle(id, "archive", "archived") : save(id, { status: "active" })),
        },
        divider,
        {
          type: "submenu",
          text: text("add"),
          icon: <AddRegular />,
          show: !readonly && (mayAddVacancy || add.some(({ show }) => show !== false)),
          submenu: [
            {
              type: "action",
              text: text("addVacancy"),
              icon: <BriefcaseRegular />,
              show: mayAddVacancy,
              action: () => addToVacancy({ candidateId: id }),
            },
            ...add,
          ],
        },
        divider,
        {
          type: "url",
          text: text("history"),
          icon: <HistoryRegular />,
          show: place !== "dialog" && can("candidates.information.history.read"),
          url: () => `/candidates/${id}/history`,
        },
        divider,
        ...others,
      ];
    };
  }, [t, permissions, place, added]);

  function leave(id: Id) {
    onDeleted?.();
    // the page below a dialog shows the candidate, too
    if (place === "dialog") store.dispatch(forgetRecords({ kind: "candidate", ids: [id] }));
  }
  return useRecordCommands(candidates, { place, more, onDeleted: leave, backTo: ({ id }) => backTo(id) });
}
