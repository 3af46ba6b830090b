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
  isGone: boolean;
  isLoading: boolean;
  togglePanel: () => void;
  reload: () => void;
};

/** Returns the actions of a board's page. */
export function useBoardCommands({ vacancyId, isGone, isLoading, togglePanel, reload }: Options): ActionsMenuItem[] {
  const { t } = useTranslation("kanban");
  const can = useCan();
  const tool = (name: string, icon: ReactElement, does: { url: string } | { action: () => void }, more: Partial<ActionsMenuItem> = {}) => {
    const text = t(`kanban:pages.board.tooltip.${name}`);
    const what = "url" in does ? ({ type: "url", url: () => does.url } as const) : ({ type: "action", ...does } as const);
    return { text, tooltip: text, icon, color: "white", separate: "md", ...what, ...more } as const;
  };
  return [
    tool("backToKanbanMain", <Board20Regular />, { url: "/kanban" }),
    tool("vacancy", <Briefcase20Regular />, { url: `/vacancies/${vacancyId}` }, { show: !isGone }),
    tool("toggleListPanel", <TextBulletListLtr20Regular />, { action: togglePanel }),
    tool(
      "reloadPage",
      <ArrowClockwise20Regular />,
      { action: reload },
      { show: !isGone, animate: "spin", isAnimate: isLoading, isDisabled: isLoading },
    ),
    tool(
      "addExistsCandidate",
      <PersonAvailable20Regular />,
      { url: `/kanban/${vacancyId}/add` },
      { show: !isGone && can("candidates.information.vacancies.write") },
    ),
    tool(
      "addCandidate",
      <Add20Regular />,
      { url: `/kanban/${vacancyId}/new` },
      { show: !isGone && can("candidates.create"), color: "primary" },
    ),
  ];
}
