/*
 * Shows the side panel with the chats of one kind, including search and loading more.
 * `useChatList` supplies the ids, the status and the search text. For candidates and users, the
 * ids are turned into person records with their chats joined, shown as expandable rows; chats of
 * unknown senders come straight from `list` and stay flat. Server events lead to a delayed reload,
 * and `content` decides between rows, spinner, error and the empty states.
 */
import { AddRegular, MailRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { ChatType, MessageChat } from "#common/records/message.ts";
import { useDebouncedCallback } from "#core/hooks/useDebouncedCallback.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { useRecords } from "#core/records/useRecords.ts";
import { useCan } from "#core/session/useAuth.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { SearchField } from "#kit/form/SearchField.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { RemovableRows } from "#kit/list/RemovableRows.tsx";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { useAddChat } from "../form/useAddChat.ts";
import { newestFirst } from "../newestFirst.ts";
import { permissionTo } from "../permissions.ts";
import { useChatList, type ChatPerson } from "../store.ts";
import { ChatRow, PersonRow } from "./rows.tsx";

const texts = "messages:components.chatList";
/**
 * Turns the plural used in chat types and URLs into the singular record kind that `useRecords` is
 * given.
 */
const recordKinds = { candidates: "candidate", users: "user" } as const;
/**
 * Defined outside the component, so `useRecords` gets the same object on every render.
 */
const chatJoins = { chats: "messageChat" };

/** Lists people with their chats. */
function People({
  ids,
  type,
  current,
  onSelect,
}: { ids: string[]; type: "candidates" | "users" } & Pick<ChatListProps, "current" | "onSelect">) {
  const people = useRecords<ChatPerson>(recordKinds[type], ids, chatJoins);
  // Sorts on two levels: people by `chattedAt` here, and the chats of each person by
  // `lastLetterAt` below. People whose chats are missing or empty are left out, so fewer rows than
  // `ids` may appear.
  const shown = useMemo(
    () =>
      newestFirst(
        people.filter(({ chats }) => chats?.length),
        ({ chattedAt }) => chattedAt,
      ),
    [people],
  );
  return shown.map((person) => (
    <PersonRow
      key={person.id}
      person={person}
      chats={newestFirst(person.chats ?? [], ({ lastLetterAt }) => lastLetterAt)}
      {...{ type, current, onSelect }}
    />
  ));
}

/**
 * These chats have no person to be grouped under, so each gets a row of its own. A chat without a
 * date is compared as an empty string and therefore comes last.
 */
const UnknownSenders = ({ list, current, onSelect }: { list: readonly MessageChat[] } & Pick<ChatListProps, "current" | "onSelect">) => (
  <>
    {newestFirst(list, ({ lastLetterAt }) => lastLetterAt).map((chat) => (
      <ChatRow key={chat.id} chat={chat} type="unknown" isCurrent={chat.id === current} onSelect={onSelect} />
    ))}
  </>
);

type ChatListProps = {
  type: ChatType;
  /** Id of the open chat. */
  current?: string;
  onSelect: () => void;
};

/** Lists the chats of one kind by their latest email. */
export function ChatList({ type, current, onSelect }: ChatListProps) {
  const { t } = useTranslation("messages");
  const can = useCan();
  const addChat = useAddChat();
  // `type` selects the list, so switching to another kind also switches the ids, the status and
  // the search text used below.
  const { ids, list, status, total, search, hasMore, load, loadMore, updateSearch } = useChatList(type, { autoload: true });
  const isEmpty = ids.length === 0;

  // a new email may add a correspondent to the list; several events can report it
  const reload = useDebouncedCallback(load);
  useServerEvents({ "messages:chats.update": reload, "messages:common.notification.income": reload });
  // after all loaded chats were deleted, loads the next ones
  useEffectOn(() => {
    // A `total` of 0 means that nothing is left to fetch. The check of the status prevents a
    // second request while one is running and an automatic retry after an error.
    if (status === "success" && isEmpty && total > 0) void load();
  }, [isEmpty]);

  // The order of the checks matters. Existing rows come first, so they stay visible while a reload
  // is running or after it has failed; the spinner and the error message appear only in an empty
  // list.
  function content() {
    if (!isEmpty)
      return (
        <RemovableRows className="px-3 py-2">
          {type === "unknown" ? <UnknownSenders {...{ list, current, onSelect }} /> : <People {...{ ids, type, current, onSelect }} />}
        </RemovableRows>
      );
    // "unset" is the state before the first load. It counts as loading, so that the text about
    // missing chats does not flash up too early.
    if (status === "loading" || status === "unset") return <Spinner className="mx-auto my-6" />;
    if (status === "error") return <LoadErrorMessage retry={load} />;
    // An empty search result gets its own text instead of the offer to create a chat. A search of
    // spaces only counts as no search.
    if (search.trim()) return <EmptyList isFiltered />;
    return (
      <EmptyStateBox icon={<MailRegular />}>
        {t(`${texts}.infoText.noChats`)}
        {type !== "unknown" && can(permissionTo(type, "write")) && (
          <Button variant="contained" startIcon={<AddRegular />} onClick={() => void addChat({ tab: type })}>
            {t(`${texts}.buttons.createNew`)}
          </Button>
        )}
      </EmptyStateBox>
    );
  }

  // The id "panel" is also used in a selector of `MessageForm`, which checks whether a link in
  // here has the keyboard focus. `aria-labelledby` expects a tab with the id `tab-` plus the type,
  // such as "tab-users". The key of the search field creates a new field for each kind, so that no
  // typed text is carried over.
  return (
    <div id="panel" role="tabpanel" aria-labelledby={`tab-${type}`} className="flex h-full min-h-0 flex-col">
      <SearchField
        key={type}
        search={search}
        placeholder={t(`${texts}.textField.placeholder.search`)}
        onChange={updateSearch}
        flexAuto={false}
      />
      <div className="min-h-0 flex-1 overflow-y-auto">{content()}</div>
      {hasMore && (
        <div className="flex-none border-t border-line p-1.5">
          <Button fullWidth loading={status === "loading"} onClick={loadMore}>
            {t(`${texts}.buttons.loadMore`)}
          </Button>
        </div>
      )}
    </div>
  );
}
