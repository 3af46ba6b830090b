/*
 * Shows the vacancies as a grid of cards, with search, reloading and loading of further entries.
 * The store's hook supplies the list together with its status and functions, and the phase derived
 * from the list's length and status decides between skeleton, cards and empty message. Failures
 * and the button for more entries depend on the status instead. Data may already have been
 * requested by the route's prefetch before the page mounts, which the page checks when it turns on
 * automatic loading.
 */
import { Box20Regular, Search20Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import { Link, useLocation } from "react-router";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { useCan } from "#core/session/useAuth.ts";
import { CardGridSkeleton } from "#kit/list/CardSkeletons.tsx";
import { ListFrame } from "#kit/list/ListFrame.tsx";
import { listTools } from "#kit/list/listTools.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { useListPhase } from "#kit/list/useListPhase.ts";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { wasRequested } from "#kit/section/prepared.ts";
import { KanbanVacancyCard } from "./KanbanVacancyCard.tsx";
import { useKanbanVacancies } from "./store.ts";

/**
 * Common start of the text keys below; it includes the namespace, so the keys are complete when
 * passed on as they are, such as `returnToTitle`.
 */
const texts = "kanban:pages.vacancies";

/** Lists the vacancies with links to their boards. */
export function KanbanVacanciesPage() {
  const { t } = useTranslation("kanban");
  const { key } = useLocation();
  const canAdd = useCan()("vacancies.module.write");
  const records = useKanbanVacancies();
  const { list, status, search, total, load, setAutoload } = records;
  const phase = useListPhase(list.length, status);
  // The brackets make the value of `streamReopened` the event's name; the list is loaded again
  // whenever that event arrives.
  useServerEvents({ [streamReopened]: load });
  // The URL must equal the one that the route's prefetch passes to `prefetchList`, and `key`
  // identifies the current navigation. Otherwise a list that was already requested would not be
  // recognized here.
  useMountEffect(() => setAutoload(true, { isLoaded: wasRequested("/kanban", key) }));

  // After a failure the button for more entries is hidden, which leaves reloading as the way on.
  // An empty list is worded differently with a search text than without one.
  return (
    <ListFrame
      isTransparent
      title={t(`${texts}.pageTitle.kanban`)}
      count={total}
      records={records}
      searchPlaceholder={t(`${texts}.inputPlaceholder.searchVacancies`)}
      tools={() => <ActionsMenu color="white" items={listTools({ list: { load, status }, reload: t(`${texts}.tooltip.reloadPage`) })} />}
    >
      <div className="-m-1 flex min-h-0 flex-1 flex-col gap-4 overflow-y-auto p-1 pt-2">
        {phase === "waiting" && <CardGridSkeleton />}
        {phase === "rows" && (
          <ul className="grid grid-cols-[repeat(auto-fill,minmax(240px,1fr))] gap-2">
            {list.map((vacancy) => (
              <li key={vacancy.id} className="grid min-w-0">
                <KanbanVacancyCard data={vacancy} />
              </li>
            ))}
          </ul>
        )}
        {status === "error" && (
          <div className="flex-auto">
            <EmptyList isFailed onReload={load} />
          </div>
        )}
        {phase === "empty" && (
          <EmptyStateBox reason={search ? "noMatch" : "nothing"} icon={search ? <Search20Regular /> : <Box20Regular />}>
            {t(`${texts}.infoPlug.${search ? "noDataBySearch" : "noData"}`)}
            {canAdd && (
              <Button
                variant="outlined"
                component={Link}
                to="/vacancies/new"
                state={{ returnTo: "/kanban", returnToTitle: `${texts}.returnText.toKanban` }}
              >
                {t(`${texts}.buttonLabel.createVacancy`)}
              </Button>
            )}
          </EmptyStateBox>
        )}
        {records.hasMore && status !== "error" && (
          <Button variant="outlined" className="flex-none self-center" loading={status === "loading"} onClick={records.loadMore}>
            {t("core:modals.selectModal.buttonLabel.loadMore")}
          </Button>
        )}
      </div>
    </ListFrame>
  );
}
