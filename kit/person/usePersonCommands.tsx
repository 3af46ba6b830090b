import { TaskListAddRegular } from "@fluentui/react-icons";
import { useMemo, type ReactElement } from "react";
import { useTranslation } from "react-i18next";
import type { PeopleSection } from "#core/people.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useSnackbarInitiator } from "../feedback/SnackbarHost.tsx";
import type { ActionsMenuItem } from "../menu/types.ts";
import { useModalManager, type ModalManagerValue } from "../modal/ModalManagerContext.ts";
import { useNavigateAfterResponse } from "../page/useNavigateAfterResponse.ts";
import { useIsCurrentPage } from "../page/useIsCurrentPage.ts";
import { usePeopleExtensions, type Person } from "./peopleExtensions.ts";

type Tools = {
  section: PeopleSection;
  navigate: ReturnType<typeof useNavigateAfterResponse>;
  isCurrentPage: ReturnType<typeof useIsCurrentPage>;
  open: ModalManagerValue["open"];
  /** Shows a snackbar. */
  showMessage: ReturnType<typeof useSnackbarInitiator>["show"];
};

/** Command that a feature adds to the menus of people. */
export type PersonCommandExtension = {
  /** Sections whose menus contain the command. */
  of: { [S in PeopleSection]?: true };
  /** Position: with the account's commands, or in the submenu "Add" or "Assign". By default, with the other commands. */
  menuGroup?: "account" | "add" | "assign";
  /** Translation key in the feature's namespace, which is loaded before the menu. */
  text: string;
  icon: ReactElement;
  isVisible?: (person: Person, session: Pick<ReturnType<typeof useAuth>, "can" | "id">) => boolean;
} & ({ to: (person: Person) => string } | { run: (person: Person, tools: Tools) => unknown });

declare module "#core/people.ts" {
  interface PeopleExtensions {
    commands: PersonCommandExtension[];
  }
}

/** Returns the commands that features add to a section's menus, by position. */
export function usePersonCommands(section: PeopleSection) {
  const extensions = usePeopleExtensions("commands", section);
  const { t } = useTranslation("core");
  const { can, id } = useAuth();
  const navigate = useNavigateAfterResponse();
  const isCurrentPage = useIsCurrentPage();
  const { open } = useModalManager();
  const { show: showMessage } = useSnackbarInitiator();
  return useMemo(() => {
    const items = (person: Person, position?: PersonCommandExtension["menuGroup"]) =>
      extensions
        .filter(({ menuGroup }) => menuGroup === position)
        .map((extension): ActionsMenuItem => {
          const shared = { text: t(extension.text), icon: extension.icon, show: extension.isVisible?.(person, { can, id }) };
          return "to" in extension
            ? { ...shared, type: "url", url: () => extension.to(person) }
            : { ...shared, type: "action", action: () => extension.run(person, { section, navigate, isCurrentPage, open, showMessage }) };
        });
    return (person: Person) => {
      const submenu = items(person, "assign");
      const assign: ActionsMenuItem = {
        type: "submenu",
        text: t("core:components.actionsMenu.submenu.assign"),
        icon: <TaskListAddRegular />,
        show: submenu.some(({ show }) => show !== false),
        submenu,
      };
      return { account: items(person, "account"), add: items(person, "add"), assign, others: items(person) };
    };
  }, [extensions, t, id, showMessage, can, navigate, isCurrentPage, open, section]);
}
