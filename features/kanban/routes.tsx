import type { Permission } from "#common/permissions/index.ts";
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const KanbanBoardPage = lazyNamed(() => import("./KanbanBoardPage.tsx"), "KanbanBoardPage");
const unbuilt = <UnbuiltSection title="kanban:navMenu.kanban" />;
const permissions: Permission[] = ["kanban.module"];

export const kanbanRoutes: RouteDescriptor[] = [
  {
    path: "kanban",
    permissions,
    element: <Section module="recruiting" />,
    children: [
      { index: true, element: unbuilt },
      {
        path: ":vacancyId",
        element: <KanbanBoardPage />,
        permissions,
        // dialogs over the board, which stays
        children: [
          { path: "new", permissions },
          { path: "add", permissions },
          { path: ":candidateId", permissions },
          { path: ":candidateId/:modalMode", permissions },
        ],
      },
    ],
  },
];
