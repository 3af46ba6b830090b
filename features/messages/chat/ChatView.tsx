import { ChatRegular, InfoRegular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import { useEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { useSearchParams } from "react-router";
import type { ChatType } from "#common/records/message.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { MessageForm } from "../form/MessageForm.tsx";
import { useUnsentEmails, type ChatEntry } from "../store.ts";
import { Bubble } from "./Bubble.tsx";

const texts = "messages:components.messagesChat.informText";

/** Shows the text of an email that the user was writing when the chat was deleted, so that they can copy it. */
function UnsentText({ chatId }: { chatId: string }) {
  const { t } = useTranslation("messages");
  const { first } = useUnsentEmails(chatId);
  if (!first?.message) return null;
  return (
    <figure className="w-full text-left">
      <figcaption className="text-center">{t(`${texts}.unsent`)}</figcaption>
      <p className="mt-2 max-h-[40dvh] overflow-y-auto rounded-md border border-line bg-surface px-4 py-2.5 wrap-anywhere whitespace-pre-wrap text-text">
        {first.message}
      </p>
    </figure>
  );
}

/** `id` is that of the open chat. */
type ChatViewProps = { id?: string; chat?: ChatEntry; type: ChatType; status: RequestStatus; reload: () => unknown };

/** Shows the emails of a chat and the form for a new one. */
export function ChatView({ id, chat, type, status, reload }: ChatViewProps) {
  const { t } = useTranslation("messages");
  const scroller = useRef<HTMLDivElement>(null);
  // hides emails without content
  const emails = (chat?.messages?.filter(({ messageRaw }) => messageRaw) ?? []).toSorted((one, other) =>
    one.createdAt.localeCompare(other.createdAt),
  );
  const lastId = emails.at(-1)?.id;
  // shows the latest email: in the reversed layout, 0 is the end of the list
  useEffect(() => void scroller.current?.scrollTo(0, 0), [chat?.id, lastId]);
  // a notification about an email links to it with the parameter "letter"
  const [search] = useSearchParams();
  const linkedId = emails.find(({ id }) => id === search.get("letter"))?.id;
  useEffect(() => {
    if (linkedId) scroller.current?.querySelector(`[data-message="${linkedId}"]`)?.scrollIntoView({ block: "center" });
  }, [linkedId]);

  const isDeleted = !!id && status === "success" && !chat;
  if (!id || isDeleted)
    return (
      <EmptyStateBox icon={<ChatRegular />} reason="noMatch" className="flex-1 bg-canvas">
        {t(`${texts}.${isDeleted ? "deleted" : "selectChat"}`)}
        {isDeleted && <UnsentText chatId={id} />}
      </EmptyStateBox>
    );
  // chats loaded by the list have no emails yet
  if (!chat?.messages)
    return (
      <div className="flex flex-1 items-center justify-center bg-canvas">
        {status === "error" ? <LoadErrorMessage retry={reload} /> : <Spinner />}
      </div>
    );
  const people = (type === "users" ? chat.users : chat.candidates) ?? [];
  const isClosed = chat.status === "archived" && people.length === 0;
  return (
    <>
      {/* the reversed layout keeps the list scrolled to its end when the form below changes its height */}
      <div ref={scroller} className="flex min-h-0 flex-1 flex-col-reverse overflow-y-auto bg-canvas">
        <ol className="flex flex-col gap-3 p-3 sm:p-5">
          {emails.map((email) => (
            <Bubble key={email.id} email={email} mailbox={chat.account?.email} />
          ))}
        </ol>
      </div>
      <div className="flex-none border-t border-line p-3 sm:px-5 sm:py-4 print:hidden">
        {chat.account ? (
          <MessageForm key={chat.id} chat={chat} type={type} disabled={isClosed} />
        ) : (
          <Alert severity="info" variant="outlined" icon={<InfoRegular />}>
            {t(`${texts}.noAccount`)}
            <span className="block text-muted">{t(`${texts}.description`)}</span>
          </Alert>
        )}
      </div>
    </>
  );
}
