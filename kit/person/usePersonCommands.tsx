import { TaskListAddRegular } from "@fluentui/react-icons";
import { useMemo, type ReactElement } from "react";
import { useTranslation } from "react-i18next";
import type { PeopleSection } from "#core/people.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useSnackbarInitiator } from "../feedback/SnackbarHost.tsx";
import type { ActionsMenuItem } from "../menu/types.ts";
import { useModalManager, type ModalManagerValue } from "../modal/ModalManagerContext.ts";
import { useNavigateAfterResponse } from "../page/useNavigateAfterReply.ts";
import { useIsCurrentPage } from "../page/useStillHere.ts";
import { usePeopleParts, type Person } from "./peopleParts.ts";

type Tools = {
  section: PeopleSection;
  navigate: ReturnType<typeof useNavigateAfterResponse>;
  isStillHere: ReturnType<typeof useIsCurrentPage>;
  open: ModalManagerValue["open"];
  /** Shows a message. */
  tell: ReturnType<typeof useSnackbarInitiator>["show"];
};

/** Something that a feature does with people, in the menu of each. */
export type PersonCommandPart = {
  /** In whose menus it stands. */
  of: { [S in PeopleSection]?: true };
  /** Beside what concerns the account, or in a submenu that features share. */
  under?: "account" | "add" | "assign";
  /** A key of the feature's own words, which are there before the menu is. */
  text: string;
  icon: ReactElement;
  shows?: (person: Person, session: Pick<ReturnType<typeof useAuth>, "can" | "id">) => boolean;
} & ({ to: (person: Person) => string } | { run: (person: Person, tools: Tools) => unknown });

declare module "#core/people.ts" {
  interface PeopleParts {
    commands: PersonCommandPart[];
  }
}

/** What features do with one of these people, by the place in the menu. */
export function usePersonCommands(section: PeopleSection) {
  const parts = usePeopleParts("commands", section);
  const { t } = useTranslation("core");
  const { can, id } = useAuth();
  const navigate = useNavigateAfterResponse();
  const isStillHere = useIsCurrentPage();
  const { open } = useModalManager();
  const { show: tell } = useSnackbarInitiator();
  return useMemo(() => {
    const items = (person: Person, place?: PersonCommandPart["under"]) =>
      parts
        .filter(({ under }) => under === place)
        .map((part): ActionsMenuItem => {
          const shared = { text: t(part.text), icon: part.icon, show: part.shows?.(person, { can, id }) };
          return "to" in part
            ? { ...shared, type: "url", url: () => part.to(person) }
            : { ...shared, type: "action", action: () => part.run(person, { section, navigate, isStillHere, open, tell }) };
        });
    return (person: Person) => {
      const assign = items(person, "assign");
      return {
        account: items(person, "account"),
        add: items(person, "add"),
        others: [
          ...items(person),
          {
            type: "submenu",
            text: t("core:components.actionsMenu.submenu.assign"),
            icon: <TaskListAddRegular />,
            show: assign.some(({ show }) => show !== false),
            submenu: assign,
          } satisfies ActionsMenuItem,
        ],
      };
    };
  }, [parts, t, id, tell, can, navigate, isStillHere, open, section]);
}
