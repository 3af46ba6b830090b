import { MailFilled, MailRegular } from "@fluentui/react-icons";
import { candidateChats, userChats } from "#common/records/added/messages.ts";
import { feature } from "#core/feature.ts";
import { lazyNamed, loadNamedExport } from "#core/lazy.ts";
import { rightsLine } from "#kit/section/sectionFeature.tsx";
import { messagesRoutes } from "./routes.tsx";

const [usersRead, candidatesRead] = ["messages.module.users.read", "messages.module.candidates.read"] as const;
const [usersWrite, candidatesWrite] = ["messages.module.users.write", "messages.module.candidates.write"] as const;
const toRead = { permissions: [usersRead, candidatesRead], compare: "some" as const };

export default feature({
  key: "messages",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: messagesRoutes,
  adds: [candidateChats, userChats],
  people: { texts: ["messages"], parts: [() => import("./people.tsx")] },
  menu: {
    modules: [
      {
        ...toRead,
        path: "/messages",
        title: "messages:navMenu.messages",
        icon: MailRegular,
        activeIcon: MailFilled,
        ordering: 1,
        create: "/messages/candidates/new",
        createPermissions: [usersWrite, candidatesWrite],
        modules: ["messages"],
      },
    ],
  },
  workers: [{ ...toRead, id: "messages", worker: loadNamedExport(() => import("./useMessagesWorker.ts"), "useMessagesWorker") }],
  modules: {
    roles: {
      permissions: [
        {
          title: "messages:rolesBlock.title",
          list: [
            rightsLine("messages", usersRead, ["users.information.general.other.read"]),
            rightsLine("messages", candidatesRead, ["candidates.information.main.read"]),
            rightsLine("messages", usersWrite, ["users.module.read", usersRead]),
            rightsLine("messages", candidatesWrite, ["candidates.information.main.read", candidatesRead]),
          ],
        },
      ],
    },
    settings: [
      {
        id: "messages",
        title: "messages:settings.tab.messages",
        ordering: 10,
        permissions: [usersRead],
        children: [
          {
            id: "messages-accounts",
            title: "messages:settings.tab.accounts",
            keywords: ["messages:components.settings.accounts.status.title"],
            component: lazyNamed(() => import("./settings/MessagesAccountsSettings.tsx"), "MessagesAccountsSettings"),
          },
        ],
      },
    ],
  },
});
