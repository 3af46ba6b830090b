import type { RouteDescriptor } from "#core/feature.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="messages:navMenu.messages" />;

type Guard = Pick<RouteDescriptor, "permissions" | "compare">;
const read: Guard = { permissions: ["messages.module.users.read", "messages.module.candidates.read"], compare: "some" };
const write: Guard = { permissions: ["messages.module.users.write", "messages.module.candidates.write"], compare: "some" };

export const messagesRoutes: RouteDescriptor[] = [
  {
    path: "messages",
    element: <Section module="messages" />,
    ...read,
    children: [
      { index: true, element: unbuilt, ...read },
      {
        path: ":type",
        element: unbuilt,
        ...read,
        // the page stays while a chat is opened or begun
        children: [{ path: ":chatId" }, { path: "new", ...write }, { path: ":chatId/new", ...write }],
      },
    ],
  },
];
