/*
 * Describes the messages section to the app: texts, routes, menu entry, background worker, the
 * permissions offered for roles and a settings tab. The texts, the person extensions, the worker
 * and the settings component sit behind dynamic imports, so their code is not part of this
 * module's static imports.
 */
import { MailFilled, MailRegular } from "@fluentui/react-icons";
import { candidateChats, userChats } from "#common/records/added/messages.ts";
import { feature } from "#core/feature.ts";
import { lazyNamed, loadNamedExport } from "#core/lazy.ts";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";
import { messagesRoutes } from "./routes.tsx";

/**
 * `as const` keeps the exact strings as types; without it they would widen to `string`. The names
 * are reused below, so the menu, the worker, the roles and the settings cannot drift apart.
 */
const [usersRead, candidatesRead] = ["messages.module.users.read", "messages.module.candidates.read"] as const;
/**
 * In the list for roles, each write permission also names the read permission of the same kind in
 * its last argument.
 */
const [usersWrite, candidatesWrite] = ["messages.module.users.write", "messages.module.candidates.write"] as const;
/**
 * Spread into both the menu entry and the worker. With "some", a user who may read only the
 * candidates' messages gets both.
 */
const readAccess = { permissions: [usersRead, candidatesRead], compare: "some" as const };

export default feature({
  key: "messages",
  // The language becomes part of the file name, so "de" would load `./texts/de.ts`. A language
  // without such a file makes the promise reject.
  texts: (language) => import(`./texts/${language}.ts`),
  routes: messagesRoutes,
  adds: [candidateChats, userChats],
  people: { texts: ["messages"], extensions: [() => import("./people.tsx")] },
  menu: {
    modules: [
      {
        ...readAccess,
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
  workers: [{ ...readAccess, id: "messages", worker: loadNamedExport(() => import("./useMessagesWorker.ts"), "useMessagesWorker") }],
  modules: {
    roles: {
      permissions: [
        {
          title: "messages:rolesBlock.title",
          list: [
            permissionEntry("messages", usersRead, ["users.information.general.other.read"]),
            permissionEntry("messages", candidatesRead, ["candidates.information.main.read"]),
            permissionEntry("messages", usersWrite, ["users.module.read", usersRead]),
            permissionEntry("messages", candidatesWrite, ["candidates.information.main.read", candidatesRead]),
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
