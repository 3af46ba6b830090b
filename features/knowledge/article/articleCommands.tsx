/*
 * Builds the function that turns an article into its menu items. The section's usual commands come
 * from `useRecordCommands`, and one extra command opens the access dialog in a modal. The dialog
 * takes no props: the article's id and visibility reach it as the modal's data.
 */
import { PersonKeyRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { lazyNamed } from "#core/lazy.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { useRecordCommands } from "#kit/section/commands.tsx";
import { knowledge, type Article } from "../store.ts";

/**
 * The dynamic import keeps the code of the dialog out of the menu's own chunk.
 */
const AccessDialog = lazyNamed(() => import("../access/AccessDialog.tsx"), "AccessDialog");

/** Returns the actions for the open article. */
export function useArticleCommands(): (article: Article) => ActionsMenuItem[] {
  const { t } = useTranslation("knowledge");
  const { open } = useModalManager();

  // Opens in the `loading` status because the data passed here holds only the id and the
  // visibility, not the access rights.
  const share = ({ id, isPublic }: Article) =>
    open({
      title: t("knowledge:modals.getAccess.title"),
      component: <AccessDialog />,
      data: { knowledgeId: id, isPublic },
      status: "loading",
      buttons: [
        { title: t("core:modals.defaultCancel"), action: "close", color: "error", variant: "outlined" },
        {
          id: "knowledge-get-access-submit",
          title: t("knowledge:modals.getAccess.buttons.submit"),
          action: "submit",
          variant: "contained",
        },
      ],
    });
  return useRecordCommands(knowledge, {
    context: "page",
    // Evaluated for each article, so a user whose access is `edit` gets no such item, while one
    // with `full` does.
    extraCommands: (article) => [
      {
        type: "action",
        text: t("knowledge:components.actionMenu.title.access"),
        icon: <PersonKeyRegular />,
        show: article.access === "full",
        action: () => void share(article),
      },
    ],
  });
}
