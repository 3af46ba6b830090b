/*
 * Draws the rows of the chat list: a link for a single chat, and a button for a person that
 * expands to that person's chats. `PersonRow` passes `type` and `onSelect` on to nested
 * `ChatRow`s, which build the URL from the type and the chat's id. The open chat comes from
 * outside as an id, whereas each person row keeps its own expanded state.
 */
import { ArchiveRegular, ChevronDownRegular, ChevronRightRegular, MailRegular } from "@fluentui/react-icons";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import type { ChatType, MessageChat } from "#common/records/message.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import type { ChatPerson } from "../store.ts";

/**
 * `onSelect` runs in addition to the link's navigation and does not replace it. It takes no
 * argument, since the chosen chat is found in the URL.
 */
type SelectProps = { type: ChatType; onSelect: () => void };

/**
 * Draws a bar at the left of the open chat's row. It is positioned absolutely, so the link needs
 * its `relative` class. The offset `-left-3` equals the list's `px-3` padding in `ChatList`;
 * changing one of them moves the bar away from the edge.
 */
const currentMarker = "before:absolute before:inset-y-1.5 before:-left-3 before:w-[3px] before:rounded-r-sm before:bg-accent-mark";

type ChatRowProps = SelectProps & {
  chat: MessageChat;
  isCurrent: boolean;
  /** Whether the row is nested below the row of a person. */
  isNested?: boolean;
};

export function ChatRow({ chat, type, isCurrent, isNested, onSelect }: ChatRowProps) {
  const { t } = useTranslation("messages");
  const { id, name, status } = chat;
  // The two styles exclude each other, so the open chat gets no hover color.
  const stateStyle = isCurrent ? `bg-accent-soft font-semibold text-accent-ink ${currentMarker}` : "text-text hover:bg-hover";
  return (
    <li>
      <Link
        to={`/messages/${type}/${id}`}
        aria-current={isCurrent ? "page" : undefined}
        onClick={onSelect}
        className={`relative flex h-8 items-center gap-2 rounded-md pr-2 text-[13px] max-sm:h-11 ${isNested ? "pl-10.5" : "pl-2"} ${stateStyle}`}
      >
        <MailRegular fontSize={16} className="flex-none" />
        <span className="min-w-0 flex-1 truncate">{name}</span>
        {status === "archived" && (
          <ClampedTooltip title={t("messages:components.chatListItem.tooltip.archived")}>
            <span className="flex flex-none">
              <ArchiveRegular fontSize={16} />
            </span>
          </ClampedTooltip>
        )}
      </Link>
    </li>
  );
}

type PersonRowProps = SelectProps & {
  person: ChatPerson;
  /**
   * Shown in the given order, so the caller has to sort them.
   */
  chats: MessageChat[];
  /** Id of the open chat. */
  current?: string;
};

/** Shows a person whose chats can be expanded. */
export function PersonRow({ person: { id, name, avatar }, chats, current, ...selectProps }: PersonRowProps) {
  const { t } = useTranslation("messages");
  // Evaluated only when the row is mounted: with chats "a" and "b" and "b" open, the row starts
  // expanded. Opening another chat later neither expands nor collapses it, so the user's own
  // choice is kept.
  const [isOpen, setOpen] = useState(() => chats.some((chat) => chat.id === current));
  const Chevron = isOpen ? ChevronDownRegular : ChevronRightRegular;
  // The nested list is rendered only while the row is expanded. `aria-controls` is therefore left
  // out when it is collapsed, as it would point to an id that does not exist. Without a name there
  // is no avatar, and a default title takes its place.
  return (
    <li>
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={isOpen ? `chats-${id}` : undefined}
        onClick={() => setOpen(!isOpen)}
        className="flex h-10 w-full items-center gap-2.5 rounded-md px-1 text-left text-sm font-semibold text-ink hover:bg-hover max-sm:h-12"
      >
        {name && <InitialsAvatar text={name} fileId={avatar} />}
        <span className="min-w-0 flex-1 truncate">{name || t("messages:components.chatListItem.default.title")}</span>
        <Chevron fontSize={16} className="mr-1.5 flex-none text-muted" />
      </button>
      {isOpen && (
        <ul
          id={`chats-${id}`}
          className="relative pb-1 after:pointer-events-none after:absolute after:inset-y-0 after:left-4.5 after:w-px after:bg-line"
        >
          {chats.map((chat) => (
            <ChatRow key={chat.id} isNested chat={chat} isCurrent={chat.id === current} {...selectProps} />
          ))}
        </ul>
      )}
    </li>
  );
}
