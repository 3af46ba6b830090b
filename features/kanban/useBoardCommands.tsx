/*
 * Builds the list of commands for an open board from the vacancy's state and the user's
 * permissions. The commands either lead to a URL or call a function of the page. Adding candidates
 * only changes the URL, and the board's dialogs open in response to it.
 */
import {
  Add20Regular,
  ArrowClockwise20Regular,
  Board20Regular,
  Briefcase20Regular,
  PersonAvailable20Regular,
  TextBulletListLtr20Regular,
} from "@fluentui/react-icons";
import type { ReactElement } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useCan } from "#core/session/useAuth.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";

type Options = {
  vacancyId: Id;
  /** Whether the vacancy was deleted. */
  isDeleted: boolean;
  /** Animates and disables "Reload". */
  isLoading: boolean;
  togglePanel: () => void;
  reload: () => void;
};

/** Returns the actions of a board's page. */
export function useBoardCommands({ vacancyId, isDeleted, isLoading, togglePanel, reload }: Options): ActionsMenuItem[] {
  const { t } = useTranslation("kanban");
  const can = useCan();
  // `name` must be a key below `pages.board.tooltip`, as the label is looked up by it. `options`
  // is spread last, so it overrides the defaults: "addCandidate" becomes "primary" instead of
  // "white".
  const createTool = (
    name: string,
    icon: ReactElement,
    target: { url: string } | { action: () => void },
    options: Partial<ActionsMenuItem> = {},
  ) => {
    const text = t(`kanban:pages.board.tooltip.${name}`);
    const action = "url" in target ? ({ type: "url", url: () => target.url } as const) : ({ type: "action", ...target } as const);
    // separate buttons from the window width "md", and menu items in narrower windows
    return { text, tooltip: text, icon, color: "white", separate: "md", ...action, ...options } as const;
  };
  // For a deleted vacancy, only the way back and the list panel keep showing. The two permissions
  // are the ones that the dialogs check again when their URL is opened directly.
  return [
    createTool("backToKanbanMain", <Board20Regular />, { url: "/kanban" }),
    createTool("vacancy", <Briefcase20Regular />, { url: `/vacancies/${vacancyId}` }, { show: !isDeleted }),
    createTool("toggleListPanel", <TextBulletListLtr20Regular />, { action: togglePanel }),
    createTool(
      "reloadPage",
      <ArrowClockwise20Regular />,
      { action: reload },
      { show: !isDeleted, animate: "spin", isAnimate: isLoading, isDisabled: isLoading },
    ),
    createTool(
      "addExistsCandidate",
      <PersonAvailable20Regular />,
      { url: `/kanban/${vacancyId}/add` },
      { show: !isDeleted && can("candidates.information.vacancies.write") },
    ),
    createTool(
      "addCandidate",
      <Add20Regular />,
      { url: `/kanban/${vacancyId}/new` },
      { show: !isDeleted && can("candidates.create"), color: "primary" },
    ),
  ];
}
