import type { Permission } from "#common/permissions/index.ts";
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { Section } from "#kit/section/Section.tsx";

const KanbanBoardPage = lazyNamed(() => import("./KanbanBoardPage.tsx"), "KanbanBoardPage");
const VacanciesPage = lazyNamed(() => import("./vacancies/KanbanVacanciesPage.tsx"), "KanbanVacanciesPage");

const permissions: Permission[] = ["kanban.module"];

export const kanbanRoutes: RouteDescriptor[] = [
  {
    path: "kanban",
    permissions,
    element: <Section module="recruiting" />,
    children: [
      {
        index: true,
        element: <VacanciesPage />,
        async prefetch(visit) {
          const [{ prefetchList }, hooks] = await Promise.all([import("#kit/section/prepared.ts"), import("./vacancies/store.ts")]);
          return prefetchList({ url: "/kanban", hooks: { useList: hooks.useKanbanVacancies } }, visit);
        },
      },
      {
        path: ":vacancyId",
        element: <KanbanBoardPage />,
        permissions,
        prefetch: async (visit) => (await import("./prefetchBoard.ts")).prefetchBoard(visit),
        // dialogs open above the board, which stays mounted
        children: [
          // the form for a new candidate
          { path: "new", permissions },
          // adds existing candidates to the vacancy
          { path: "add", permissions },
          // the profile of a candidate, or the "comments" or "history" as `modalMode`
          { path: ":candidateId", permissions },
          { path: ":candidateId/:modalMode", permissions },
        ],
      },
    ],
  },
];
