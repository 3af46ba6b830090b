import { CheckmarkCircleRegular, PreviewLinkRegular, ProhibitedRegular } from "@fluentui/react-icons";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useAuth } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { surveys, type SurveyEntry } from "../store.ts";
import { useLinkCommands } from "./useLinkCommands.tsx";

/** What can be done with a form besides what can be with any record: try it out, block it, hand it out. */
export function useSurveyCommands(place: "list" | "page"): (survey: SurveyEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("surveys");
  const { can } = useAuth();
  const store = useAppStore();
  const { update } = surveys.hooks.useOperations();
  const linkCommands = useLinkCommands();

  return useMemo(() => {
    const text = (name: string) => t(`surveys:components.actionMenu.title.${name}`);
    return (survey) => {
      const { id, status } = survey;
      const isActive = status === "enable";
      return [
        { type: "url", text: text("preview"), icon: <PreviewLinkRegular />, url: () => `/forms/${id}/preview` },
        {
          type: "action",
          text: text(isActive ? "disable" : "enable"),
          icon: isActive ? <ProhibitedRegular /> : <CheckmarkCircleRegular />,
          show: can("surveys.module.write"),
          async action() {
            // it may stand elsewhere in the list by now
            if ((await update(id, { status: isActive ? "disable" : "enable" })) && place === "list") void surveys.hooks.useList.load(store);
          },
        },
        ...linkCommands(survey),
      ];
    };
  }, [t, place, linkCommands, update, can, store]);
}
