/*
 * Adds messages to the pages of candidates and users: a card with the person's chats and a command
 * that starts a new chat. Both are built by one function per section, and the command ends in the
 * same dialog as the chat list's button.
 */
import { MailAddRegular } from "@fluentui/react-icons";
import { translate } from "#core/i18n/translator.ts";
import type { PersonCardExtension } from "#kit/person/peopleExtensions.ts";
import type { PersonCommandExtension } from "#kit/person/usePersonCommands.tsx";
import { openAddChat } from "./form/openAddChat.tsx";
import { MessagesListInfoBox } from "./MessagesListInfoBox.tsx";
import { permissionTo } from "./permissions.ts";

const chatsCard = (section: "candidates" | "users", previousCard: string): PersonCardExtension => ({
  after: { [section]: previousCard },
  isInSidebar: true,
  property: "chats",
  // The `in` check comes first because not every person type has `chats`. If there are none, the
  // result is false and no box is shown.
  render: (person) =>
    "chats" in person &&
    !!person.chats?.length && (
      <MessagesListInfoBox
        list={person.chats}
        type={section}
        returnTo={`/${section}/${person.id}`}
        returnToTitle={`${section}:pages.info.goBackButtonTitleSingle`}
      />
    ),
});

export const cards: PersonCardExtension[] = [
  { ...chatsCard("candidates", "events"), afterInColumn: "tokens" },
  chatsCard("users", "assignedProcesses"),
];

/** Returns the menu item that opens the dialog for a new chat with a person of a section. */
const addChatIn = (section: "candidates" | "users"): PersonCommandExtension => ({
  of: { [section]: true },
  menuGroup: "add",
  text: "messages:modals.addChat.command",
  icon: <MailAddRegular />,
  // Looks only at the permission. A missing email address does not hide the command but is
  // reported when it is run.
  isVisible: (_, { can }) => can(permissionTo(section, "write")),
  async run({ id, email }, { open, showMessage, navigate, isCurrentPage }) {
    // Stops before the dialog is loaded, also for an empty address.
    if (!email) return showMessage({ message: translate("messages:modals.addChat.noEmail") }, "error");
    await openAddChat(open, { entityId: id, entityType: section === "users" ? "user" : "candidate", navigate, isCurrentPage });
  },
});

export const commands = [addChatIn("candidates"), addChatIn("users")];
