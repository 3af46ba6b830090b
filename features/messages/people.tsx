import { MailAddRegular } from "@fluentui/react-icons";
import { translate } from "#core/i18n/translator.ts";
import type { PersonCardExtension } from "#kit/person/peopleExtensions.ts";
import type { PersonCommandExtension } from "#kit/person/usePersonCommands.tsx";
import { openAddChat } from "./form/openAddChat.tsx";
import { MessagesListInfoBox } from "./MessagesListInfoBox.tsx";

const chatsCard = (section: "candidates" | "users", after: string): PersonCardExtension => ({
  after: { [section]: after },
  isInSidebar: true,
  property: "chats",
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
  { ...chatsCard("candidates", "note"), afterInColumn: "pastHirings" },
  chatsCard("users", "assignedProcesses"),
];

/** Menu item of a candidate that opens the dialog for a new chat. */
const addChat: PersonCommandExtension = {
  of: { candidates: true },
  under: "add",
  text: "messages:modals.addChat.command",
  icon: <MailAddRegular />,
  isVisible: (_, { can }) => can("messages.module.candidates.write"),
  async run({ id, email }, { section, open, showMessage, ...tools }) {
    if (!email) return showMessage({ message: translate("messages:modals.addChat.noEmail") }, "error");
    await openAddChat(open, { entityId: id, entityType: section === "users" ? "user" : "candidate", ...tools });
  },
};

export const commands = [
  addChat,
  { ...addChat, of: { users: true }, isVisible: (_, { can }) => can("messages.module.users.write") } satisfies PersonCommandExtension,
];
