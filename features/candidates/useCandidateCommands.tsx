import { DeleteRegular, EyeRegular, HistoryRegular } from "@fluentui/react-icons";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { useCan } from "#core/session/useAuth.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { useCandidate, type CandidateEntry } from "./store.ts";

/** What can be done with a candidate, from the list or on the candidate's page. */
export function useCandidateCommands(from: "list" | "info"): (item: CandidateEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("candidates");
  const can = useCan();
  const navigate = useNavigate();
  const { remove } = useCandidate();
  const isOnPage = from === "info";
  return useMemo(() => {
    const text = (name: string) => t(`candidates:components.actionMenu.title.${name}`);
    async function erase(id?: string) {
      if (id && (await remove(id)) && isOnPage) void navigate("/candidates", { replace: true });
    }
    return ({ readonly }) => [
      { type: "url", text: text("view"), icon: <EyeRegular />, isDefault: true, show: !isOnPage, url: (id) => `/candidates/${id}` },
      {
        type: "url",
        text: text("history"),
        icon: <HistoryRegular />,
        show: can("candidates.information.history.read"),
        url: (id) => `/candidates/${id}/history`,
      },
      { type: "divider" },
      {
        type: "action",
        text: text("delete"),
        icon: <DeleteRegular />,
        color: "error",
        isDelete: true,
        show: can("candidates.archive.delete") && !readonly,
        action: erase,
      },
    ];
  }, [t, can, isOnPage]);
}
