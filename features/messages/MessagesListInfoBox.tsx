/*
 * Shows a person's chats in a scrolling box, ordered by newestFirst on the time of the last
 * letter. Each entry links to the chat's page and carries the URL and title for the way back.
 */
import { MailRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { MessageChat } from "#common/records/message.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { newestFirst } from "./newestFirst.ts";

type MessagesListInfoBoxProps = {
  /**
   * Null or undefined is treated as an empty list, so callers can pass it before the chats are
   * loaded.
   */
  list?: readonly Pick<MessageChat, "id" | "name" | "lastLetterAt">[] | null;
  /**
   * Becomes part of the link: "users" and chat 5 give /messages/users/5.
   */
  type: "candidates" | "users";
  /** URL and title of the back button in the chat. */
  returnTo?: string;
  returnToTitle?: string;
};

/** Lists the chats with a person on the person's page. */
export function MessagesListInfoBox({ list, type, returnTo, returnToTitle }: MessagesListInfoBoxProps) {
  const { t } = useTranslation("messages");
  return (
    <InfoBox
      title={t("messages:components.listInfoBox.title")}
      listClassName="max-h-96 grid-cols-1 overflow-y-auto"
      list={newestFirst(list ?? [], ({ lastLetterAt }) => lastLetterAt).map(({ id, name }) => ({
        id,
        icon: MailRegular,
        tooltip: t("messages:components.listInfoBox.iconTooltip.label"),
        text: name,
        to: `/messages/${type}/${id}`,
        returnTo,
        returnToTitle,
      }))}
    />
  );
}
