/*
 * Defines the URLs of the section, all shown by one lazily loaded page. The child routes have no
 * element: they supply the URL parameters and, for new chats, a stricter permission.
 */
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { Section } from "#kit/section/Section.tsx";

const MessagesPage = lazyNamed(() => import("./MessagesPage.tsx"), "MessagesPage");

type Guard = Pick<RouteDescriptor, "permissions" | "compare">;
const read: Guard = { permissions: ["messages.module.users.read", "messages.module.candidates.read"], compare: "some" };
const write: Guard = { permissions: ["messages.module.users.write", "messages.module.candidates.write"], compare: "some" };

/**
 * React Router ranks the fixed segment "new" above `:chatId`, so `/messages/users/new` is not read
 * as a chat with the id "new".
 */
export const messagesRoutes: RouteDescriptor[] = [
  {
    path: "messages",
    element: <Section module="messages" />,
    ...read,
    children: [
      {
        // one page for all chats, so that the lists keep their state
        element: <MessagesPage />,
        children: [
          { index: true },
          { path: ":type", children: [{ path: ":chatId" }, { path: "new", ...write }, { path: ":chatId/new", ...write }] },
        ],
      },
    ],
  },
];
