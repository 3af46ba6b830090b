/*
 * Chooses what fills the board's area: a notice of deletion, a failure, a skeleton, a hint to add
 * steps, or the columns. It combines two independent loads, the vacancy with its steps and the
 * cards. The order of the returns matters, as several of their conditions can hold at once.
 */
import { BranchForkRegular, Delete20Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useEffect, useEffectEvent, useMemo } from "react";
import { useTranslation } from "react-i18next";
import { Link, useParams } from "react-router";
import type { Id } from "#common/api.ts";
import { useVacancyById } from "#features/vacancies/public.ts";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { KanbanBoardColumns } from "./KanbanBoardColumns.tsx";
import { useBoard, useOpenBoard } from "./useBoard.ts";

const texts = "kanban:components.board.infoPlug";

type KanbanBoardProps = { onCardClick: (candidateId: Id) => void; onReload: () => void };

/** Shows the board of the vacancy in the URL. The vacancy itself is loaded by the page, and loaded again by `onReload`. */
export function KanbanBoard({ onCardClick, onReload }: KanbanBoardProps) {
  const { t } = useTranslation(["kanban", "vacancies"]);
  const vacancyId = useParams().vacancyId!;
  const { item: vacancy, status: vacancyStatus, isDeleted } = useVacancyById(vacancyId);
  const { setVisibleRows, loadVisibleCards } = useOpenBoard(vacancyId);
  const { columns, status: cardsStatus, isLoaded: areCardsLoaded } = useBoard();
  // `toSorted` leaves the stored array untouched, and the memo keeps the same array between
  // renders. A step without an ordering counts as 0, so 2, none, 1 becomes none, 1, 2.
  const steps = useMemo(
    () => (vacancy?.vacancySteps ?? []).toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0)),
    [vacancy?.vacancySteps],
  );
  // Once cards have been loaded, a later error keeps the columns in place and only passes them
  // `onRetry`.
  const haveCardsFailed = cardsStatus === "error" && !areCardsLoaded;
  // Likewise, an error does not matter here while the steps are known.
  const haveStepsFailed = vacancyStatus === "error" && !vacancy?.vacancySteps;
  const isFailed = haveCardsFailed || haveStepsFailed;
  // Reads the latest `isFailed` although the listener below is added only once. After a full
  // failure everything is loaded again, otherwise just the visible cards.
  const retryFailedRequest = useEffectEvent(() => (isFailed ? onReload() : loadVisibleCards()));
  useEffect(() => {
    const handleOnline = () => retryFailedRequest();
    addEventListener("online", handleOnline);
    return () => removeEventListener("online", handleOnline);
  }, []);
  if (isDeleted)
    return (
      <EmptyStateBox icon={<Delete20Regular />}>
        {t("vacancies:components.deleted")}
        <Button component={Link} to="/kanban" variant="outlined">
          {t("kanban:pages.board.tooltip.backToKanbanMain")}
        </Button>
      </EmptyStateBox>
    );
  // Must come before the skeleton: after a failed load the steps are missing as well, and the
  // skeleton would never go away.
  if (isFailed) return <EmptyList isFailed onReload={onReload} />;
  // Tests the vacancy's own list, because `steps` is empty both before loading and for a vacancy
  // without steps.
  if (!vacancy?.vacancySteps) return <ColumnsSkeleton />;
  if (!steps.length)
    return (
      <EmptyStateBox icon={<BranchForkRegular fontSize={20} />}>
        {t(`${texts}.noSteps`)}
        <span>{t(`${texts}.addStep`)}</span>
        <Button component={Link} to={`/vacancies/${vacancyId}`} variant="outlined">
          {t(`${texts}.goToVacancy`)}
        </Button>
      </EmptyStateBox>
    );
  // The key mounts new columns for another vacancy, so no state is carried over from the previous
  // one.
  return (
    <KanbanBoardColumns
      key={vacancyId}
      isPending={!areCardsLoaded}
      onVisibleRowsChange={setVisibleRows}
      onRetry={cardsStatus === "error" ? loadVisibleCards : undefined}
      {...{ steps, columns, onCardClick }}
    />
  );
}

/**
 * Each number is the count of placeholder cards in a column, so the first of the five has three.
 */
const ColumnsSkeleton = () => (
  <div aria-hidden className="-mr-(--frame) -ml-3 flex min-h-0 flex-1 animate-pulse overflow-hidden">
    {[3, 1, 2, 1, 1].map((cards, column) => (
      <div key={column} className="flex w-[268px] flex-none flex-col gap-2 px-3 max-sm:w-[292px]">
        <div className="mb-1 h-[55px] border-b-3 border-skeleton pt-2.5">
          <div className="h-3.5 w-2/3 rounded-sm bg-skeleton" />
        </div>
        {Array.from({ length: cards }, (_, card) => (
          <div key={card} className="h-[97px] flex-none rounded-lg bg-skeleton" />
        ))}
      </div>
    ))}
  </div>
);
