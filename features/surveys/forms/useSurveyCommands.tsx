/*
 * Builds the survey-specific menu entries: a preview, a switch between enabled and disabled, and
 * the link actions appended from useLinkCommands. The hook returns a function that is called for
 * each survey, so one call serves a whole list as well as a single page.
 */
import { CheckmarkCircleRegular, PreviewLinkRegular, ProhibitedRegular } from "@fluentui/react-icons";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useAuth } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { surveys, type SurveyEntry } from "../store.ts";
import { useLinkCommands } from "./useLinkCommands.tsx";

/** Returns the actions for a survey besides the common ones: preview, disabling and links. */
export function useSurveyCommands(context: "list" | "page"): (survey: SurveyEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("surveys");
  const { can } = useAuth();
  // The store is fetched during render because the action runs later, in a click handler, where
  // hooks cannot be used.
  const store = useAppStore();
  const { update } = surveys.hooks.useOperations();
  const linkCommands = useLinkCommands();

  // The function keeps its identity while its dependencies do, which relies on useLinkCommands
  // returning a stable callback.
  return useMemo(() => {
    const text = (name: string) => t(`surveys:components.actionMenu.title.${name}`);
    return (survey) => {
      const { id, status } = survey;
      // Any status other than "enable" counts as inactive and is offered "enable".
      const isActive = status === "enable";
      return [
        { type: "url", text: text("preview"), icon: <PreviewLinkRegular />, url: () => `/forms/${id}/preview` },
        {
          type: "action",
          text: text(isActive ? "disable" : "enable"),
          icon: isActive ? <ProhibitedRegular /> : <CheckmarkCircleRegular />,
          show: can("surveys.module.write"),
          // Sends the opposite status, so "enable" becomes "disable". A failed update does not
          // reload the list, and neither does a call from a page.
          async action() {
            // reloads the list, since the survey may have another position in it now
            if ((await update(id, { status: isActive ? "disable" : "enable" })) && context === "list")
              void surveys.hooks.useList.load(store);
          },
        },
        ...linkCommands(survey),
      ];
    };
  }, [t, context, linkCommands, update, can, store]);
}
