import {
  AddRegular,
  BriefcaseRegular,
  ArchiveRegular,
  CheckmarkCircleRegular,
  HistoryRegular,
  PersonAddRegular,
} from "@fluentui/react-icons";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Id } from "#common/api.ts";
import type { ReturnState } from "#core/navigation/useReturnTo.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { useRecordCommands } from "#kit/section/commands.tsx";
import { useLatest } from "#kit/select/useLatest.ts";
import { toCopy, toEmployee } from "./copies.ts";
import { useAddToVacancy } from "./hiring/fields/useAddToVacancy.tsx";
import { hiringsToSend, openHirings, type StepChanges } from "./hiring/menu/endings.ts";
import { useHiringEndings } from "./hiring/menu/useHiringEndings.tsx";
import { candidates, useCandidate, useCandidatesList, type CandidateEntry } from "./store.ts";

type Options = {
  /** Where the forms lead back to that begin with the candidate, where that is not the list or the candidate's page. */
  back?: ReturnState;
  onDeleted?: () => void;
};

const divider = { type: "divider" } as const;

/** What can be done with a candidate, from the list, on the candidate's page or in a dialog. */
export function useCandidateCommands(
  place: "list" | "page" | "dialog",
  { back, onDeleted }: Options = {},
): (item: CandidateEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("candidates");
  const { can, permissions } = useAuth();
  const navigate = useNavigate();
  const store = useAppStore();
  const { load, get, update } = useCandidate();
  const askEndings = useHiringEndings();
  const addToVacancy = useAddToVacancy();
  const given = useLatest(back);
  const isListed = place === "list";

  const backTo = (id: Id): ReturnState =>
    given.current ?? (isListed ? {} : { returnTo: `/candidates/${id}`, returnToTitle: "candidates:pages.info.goBackButtonTitleSingle" });

  const more = useMemo(() => {
    const text = (name: string) => t(`candidates:components.actionMenu.title.${name}`);
    const mayMove = can("candidates.information.vacancies.write");
    /** As the service has the candidate now: a list knows too little, and what is missing in a change of the hirings is deleted. */
    const latestOf = async (id: Id) => ((await load(id)) ? get(id) : undefined);
    const openOf = (known: CandidateEntry) => (mayMove && known.status === "active" ? openHirings(known) : []);

    async function changeStatus(id: Id) {
      const known = await latestOf(id);
      if (!known) return;
      async function archive(changes: StepChanges) {
        const now = await latestOf(id);
        return !!now && !!(await update(id, { status: "archived", vacancies: hiringsToSend(now, changes, "archived") }));
      }
      const open = openOf(known);
      if (known.status !== "active") await update(id, { status: "active" });
      else if (open.length > 0) await askEndings("archive", open, archive);
      else await archive({});
      // the reply has brought the candidate, but not the place in the list
      if (isListed) void useCandidatesList.load(store);
    }

    async function employ(id: Id) {
      const known = await latestOf(id);
      if (!known) return;
      async function end(changes: StepChanges) {
        if (Object.keys(changes).length === 0) return true;
        const now = await latestOf(id);
        return !!now && !!(await update(id, { vacancies: hiringsToSend(now, changes) }));
      }
      const open = openOf(known);
      if (open.length > 0 && !(await askEndings("statusDetermination", open, end))) return;
      void navigate("/users/new", { state: { item: toEmployee(known), ...backTo(id) } });
    }

    return ({ id, status, readonly, associatedUser }: CandidateEntry): ActionsMenuItem[] => {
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
          action: () => changeStatus(id),
        },
        divider,
        {
          type: "submenu",
          text: text("add"),
          icon: <AddRegular />,
          show: mayMove && !readonly,
          submenu: [
            { type: "action", text: text("addVacancy"), icon: <BriefcaseRegular />, action: () => addToVacancy({ candidateId: id }) },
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
      ];
    };
  }, [t, permissions, place]);

  return useRecordCommands(candidates, {
    place,
    more,
    onDeleted,
    toCopy: (item) => ({ item: toCopy(item), ...backTo(item.id) }),
  });
}
