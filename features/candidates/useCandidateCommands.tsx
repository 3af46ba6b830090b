/*
 * Builds the action menu of a candidate for the list, the page and dialogs. The hook prepares
 * permissions, navigation and the archiving functions once, and returns a function that turns a
 * candidate into menu items. Permissions and the candidate's state decide through show which items
 * appear. useRecordCommands receives these extra items together with the handler for deletion and
 * the return link.
 */
import {
  AddRegular,
  ArchiveRegular,
  BriefcaseRegular,
  CheckmarkCircleRegular,
  HistoryRegular,
  PersonAddRegular,
} from "@fluentui/react-icons";
import { useCallback, useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { ReturnState } from "#core/navigation/useReturnTo.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { useNavigateAfterResponse } from "#kit/page/useNavigateAfterResponse.ts";
import { usePersonCommands } from "#kit/person/usePersonCommands.tsx";
import { useRecordCommands } from "#kit/section/commands.tsx";
import { useLatest } from "#kit/select/useLatest.ts";
import { useAddToVacancy } from "./hiring/fields/useAddToVacancy.tsx";
import { candidates, type CandidateEntry } from "./store.ts";
import { useArchiving } from "./useArchiving.ts";

type Options = {
  /** Return link of the forms that are opened from the candidate. Defaults to the list or the candidate's page. */
  back?: ReturnState;
  /**
   * Runs before the deleted candidate is removed from the store.
   */
  onDeleted?: () => void;
};

/**
 * as const keeps the type as the literal "divider", which a union of menu items needs to recognize
 * it.
 */
const divider = { type: "divider" } as const;

/** Returns the actions for a candidate in the list, on the page or in a dialog. */
export function useCandidateCommands(
  context: "list" | "page" | "dialog",
  { back, onDeleted }: Options = {},
): (item: CandidateEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("candidates");
  const { can } = useAuth();
  const navigate = useNavigateAfterResponse();
  const store = useAppStore();
  const addToVacancy = useAddToVacancy();
  const customBack = useLatest(back);
  // A dialog counts as not listed, so its default return link leads to the candidate's page.
  const isListed = context === "list";
  // With isListed, each save also reloads the list, and endHirings loads the candidate first
  // because the list holds too little data for the employee form.
  const { archive, activate, endHirings } = useArchiving({ isListed });

  // A custom link wins over the defaults. It is read from the ref at call time, so a new back
  // object does not rebuild the menu.
  const backTo = useCallback(
    (id: Id): ReturnState =>
      customBack.current ??
      (isListed ? {} : { returnTo: `/candidates/${id}`, returnToTitle: "candidates:pages.info.goBackButtonTitleSingle" }),
    [customBack, isListed],
  );

  const personCommands = usePersonCommands("candidates");
  const extraCommands = useMemo(() => {
    // The name completes the key: text("history") looks up components.actionMenu.title.history. It
    // is a plain string, so the compiler does not catch a misspelled name.
    const text = (name: string) => t(`candidates:components.actionMenu.title.${name}`);
    // requires permission to read vacancies, because the user has to select one
    const canAddVacancy = can({ required: ["candidates.information.vacancies.write", "vacancies.module.read"] });
    async function createUser(id: Id) {
      // The form opens only if endHirings resolves with a candidate. It gives undefined when
      // loading or saving fails or the user has left the page. Without open hirings, no dialog
      // appears.
      if (await endHirings(id)) void navigate(`/users/new?candidate=${id}`, { state: backTo(id) });
    }

    return (item: CandidateEntry): ActionsMenuItem[] => {
      const { id, status, readonly, associatedUser } = item;
      // An entry of add without show counts as visible, so the submenu can appear even if the user
      // may not add a vacancy.
      const { add, assign, others } = personCommands(item);
      // Any status other than "active" offers activation.
      const isActive = status === "active";
      return [
        divider,
        {
          type: "action",
          text: text("createUser"),
          icon: <PersonAddRegular />,
          show: can("users.module.write") && can("candidates.information.vacancies.read") && !readonly && !associatedUser,
          action: () => createUser(id),
        },
        divider,
        {
          type: "action",
          text: t(`candidates:constants.status.${isActive ? "archiveAction" : "activateAction"}`),
          icon: isActive ? <ArchiveRegular /> : <CheckmarkCircleRegular />,
          show: can("candidates.archive.delete") && !readonly,
          // Archiving may first ask how open hirings ended; activating saves the status directly.
          action: () => (isActive ? archive(id) : activate(id)),
        },
        divider,
        {
          type: "submenu",
          text: text("add"),
          icon: <AddRegular />,
          show: !readonly && (canAddVacancy || add.some(({ show }) => show !== false)),
          submenu: [
            {
              type: "action",
              text: text("addVacancy"),
              icon: <BriefcaseRegular />,
              show: canAddVacancy,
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
          show: context !== "dialog" && can("candidates.information.history.read"),
          // The link stays available for readonly candidates, unlike the items that change data.
          url: () => `/candidates/${id}/history`,
        },
        divider,
        ...others,
        assign,
      ];
    };
  }, [t, context, personCommands, navigate, archive, backTo, addToVacancy, activate, can, endHirings]);

  function handleDeleted(id: Id) {
    onDeleted?.();
    // the page below the dialog shows the candidate too
    if (context === "dialog") store.dispatch(forgetRecords({ kind: "candidate", ids: [id] }));
  }
  return useRecordCommands(candidates, { context, extraCommands, onDeleted: handleDeleted, backTo: ({ id }) => backTo(id) });
}
