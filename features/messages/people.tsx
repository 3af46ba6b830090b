import { MailAddRegular } from "@fluentui/react-icons";
import { translate } from "#core/i18n/translator.ts";
import type { PersonCardPart } from "#kit/person/peopleParts.ts";
import type { PersonCommandPart } from "#kit/person/usePersonCommands.tsx";
import { openAddChat } from "./form/openAddChat.tsx";
import { MessagesListInfoBox } from "./MessagesListInfoBox.tsx";

const boxOf = (section: "candidates" | "users", after: string): PersonCardPart => ({
  after: { [section]: after },
  isBeside: true,
  reads: "chats",
  draw: (person) =>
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

export const cards: PersonCardPart[] = [
  { ...boxOf("candidates", "note"), afterInColumn: "pastHirings" },
  boxOf("users", "assignedProcesses"),
];

const addChat: PersonCommandPart = {
  of: { candidates: true },
  under: "add",
  text: "messages:modals.addChat.command",
  icon: <MailAddRegular />,
  shows: (_, { can }) => can("messages.module.candidates.write"),
  async run({ id, email }, { section, open, tell, ...tools }) {
    if (!email) return tell({ message: translate("messages:modals.addChat.noEmail") }, "error");
    await openAddChat(open, { entityId: id, entityType: section === "users" ? "user" : "candidate", ...tools });
  },
};

export const commands = [
  addChat,
  { ...addChat, of: { users: true }, shows: (_, { can }) => can("messages.module.users.write") } satisfies PersonCommandPart,
];
