/*
 * Joins the generic accounts pane to the mailbox requests and list of the messages store. The pane
 * gets the data and callbacks as props, while this component supplies the mail icon, the text keys
 * and a confirmation dialog.
 */
import { MailRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { AccountsPane } from "#features/settings/panes.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { useMessageRequest, useMessageRequests, useMessagesAccountsList } from "../store.ts";

const texts = "messages:components.settings.accounts";
/**
 * With the English texts, `title` under this path gives "Recommendations". These texts belong to
 * the dialog before connecting; the one before deletion has its own key, `confirm.delete`.
 */
const confirmTexts = `${texts}.confirm.recommendations`;

/** Connects the company's mailboxes. */
export function MessagesAccountsSettings({ search }: { search?: string }) {
  const { t } = useTranslation("messages");
  const { confirm } = useModalManager();
  // `delete` is a reserved word in JavaScript and cannot name a variable, so the request is
  // renamed here.
  const { authUrl, connectAccount, delete: deleteAccount } = useMessageRequests();
  return (
    <AccountsPane
      search={search}
      texts={texts}
      translationKeys={{ add: "button.addGoogleAcc", empty: "infoPlug.noData", confirm: "confirm.delete" }}
      kind="messageAccount"
      // `background`: an error does not replace the page
      accounts={useMessagesAccountsList({ autoload: true, background: true })}
      iconOf={({ adapter }) => adapter === "google" && <MailRegular fontSize={20} className="flex-none text-muted" />}
      requests={{ authUrl, connect: connectAccount, remove: deleteAccount }}
      isRedirecting={useMessageRequest("authUrl").status === "loading"}
      confirmFirst={(proceed) =>
        confirm({
          title: t(`${confirmTexts}.title`),
          message: t(`${confirmTexts}.message`),
          color: "primary",
          caption: t(`${confirmTexts}.button.caption`),
          onConfirm: proceed,
        })
      }
    />
  );
}
