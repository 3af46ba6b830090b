/*
 * Draws the header of an open chat: the correspondent's avatar and name, the subject, a tooltip
 * with the chat's details, and the actions. The correspondent comes from the people linked to the
 * chat, with the chat's first address as the fallback for the name. That address is also compared
 * with the one in the person's record, to warn if they differ. The menu is built by the function
 * that `useChatCommands` returns, applied to the current chat.
 */
import { ContactCard20Regular, WarningRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { ChatType } from "#common/records/message.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import type { ChatEntry } from "../store.ts";
import { useChatCommands } from "./useChatCommands.tsx";

const texts = "messages:components.messagesChat";

function ChatDetails({ chat: { email, account, name, createdAt, id } }: { chat: ChatEntry }) {
  const { t } = useTranslation("messages");
  const { timezone } = useTimezone();
  // The keys are also the last part of the translation keys, so renaming one requires a matching
  // text under `infoIcon`. Their order is the order of the lines. An empty list of addresses joins
  // to an empty string, which `||` replaces with the dash and `??` would not.
  const details = {
    from: email?.join(", ") || "-",
    to: account?.email ?? "-",
    subject: name,
    createdAt: <DateText value={createdAt} timezone={timezone} />,
    id,
  };
  return (
    <span className="block text-left">
      {Object.entries(details).map(([key, value]) => (
        <span key={key} className="block wrap-anywhere">
          <span className="uppercase">{t(`${texts}.infoIcon.${key}`)}:</span> {value}
        </span>
      ))}
    </span>
  );
}

/**
 * Without `onTogglePerson` the button for the person's details is left out, and `isPersonOpen` has
 * no effect.
 */
type ChatHeaderProps = { chat: ChatEntry; type: ChatType; isPersonOpen: boolean; onTogglePerson?: () => void };

/** Shows the correspondent of the open chat and the available actions. */
export function ChatHeader({ chat, type, isPersonOpen, onTogglePerson }: ChatHeaderProps) {
  const { t } = useTranslation("messages");
  const commandsOf = useChatCommands(type);
  const { id, name } = chat;
  // responses to a new chat may not contain its addresses yet
  const address = chat.email?.[0] ?? "";
  // Candidates come first, so a chat linked to both kinds shows its first candidate. With nobody
  // linked, `person` is undefined.
  const [person] = [...(chat.candidates ?? []), ...(chat.users ?? [])];
  // The `in` check narrows the union of record types before `email` is read. A record without that
  // field causes no warning.
  const profileEmail = person && "email" in person ? person.email : undefined;
  // Letter case is ignored, and both addresses must be known, so a new chat without addresses
  // shows no warning.
  const usesOtherEmail = !!profileEmail && !!address && profileEmail.toLowerCase() !== address.toLowerCase();
  return (
    <div className="flex min-w-0 flex-1 items-center gap-2.5">
      <InitialsAvatar text={person?.name || address} fileId={person?.avatar} />
      <div className="min-w-0 flex-1 leading-4">
        <div className="flex items-center gap-1">
          <span className="truncate text-[13px] font-semibold text-ink">{person?.name || address}</span>
          <TooltipIcon title={<ChatDetails chat={chat} />} label={t(`${texts}.infoIcon.subject`)} />
        </div>
        <div className="flex items-center gap-1 text-xs text-muted">
          <span className="truncate">{name}</span>
          {usesOtherEmail && <TooltipIcon icon={WarningRegular} title={t(`${texts}.informText.diffEmail`)} className="text-error" />}
        </div>
      </div>
      {onTogglePerson && (
        <TooltipIconButton
          title={t(`${texts}.buttons.viewContacts`)}
          onClick={onTogglePerson}
          buttonProps={{ "aria-expanded": isPersonOpen, className: isPersonOpen ? "bg-press text-ink" : "" }}
        >
          <ContactCard20Regular />
        </TooltipIconButton>
      )}
      <ActionsMenu id={id} items={commandsOf(chat)} />
    </div>
  );
}
