import { PersonKeyRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { lazyNamed } from "#core/lazy.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { useNavigateAfterReply } from "#kit/page/useNavigateAfterReply.ts";
import { useRecordCommands } from "#kit/section/commands.tsx";
import { knowledge, useArticleOperations, type Article } from "../store.ts";

const AccessDialog = lazyNamed(() => import("../access/AccessDialog.tsx"), "AccessDialog");

/** What can be done with the article on the page. */
export function useArticleCommands(): (article: Article) => ActionsMenuItem[] {
  const { t } = useTranslation("knowledge");
  const { open } = useModalManager();
  const { remove } = useArticleOperations();
  const navigate = useNavigateAfterReply();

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
  async function erase(id?: string) {
    if (id) await remove(id);
    void navigate(knowledge.address, { replace: true });
  }

  const commandsOf = useRecordCommands(knowledge, {
    place: "page",
    more: (article) => [
      {
        type: "action",
        text: t("knowledge:components.actionMenu.title.access"),
        icon: <PersonKeyRegular />,
        show: article.access === "full",
        action: () => void share(article),
      },
    ],
  });
  return (article) => commandsOf(article).map((item) => (item.isDelete ? { ...item, action: erase } : item));
}
