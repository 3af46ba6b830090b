/*
 * Shows the company's text and below it one page of vacancies as cards. The career store holds the
 * list, the page and the status; useListPhase turns length and status into one phase, which picks
 * the skeleton, the cards with their pagination, or the empty box. A page change goes to the
 * store, and the new list comes back through the same hook.
 */
import { useRef } from "react";
import { useTranslation } from "react-i18next";
import { CardListSkeleton } from "#kit/list/CardSkeletons.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { TablePagination } from "#kit/list/TablePagination.tsx";
import { useListPhase } from "#kit/list/useListPhase.ts";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { PublicPage } from "#kit/page/PublicPage.tsx";
import { CareerCard } from "./CareerCard.tsx";
import { career, useCareerPage } from "./store.ts";

/** Public career page with the company's description and its open vacancies. */
export function VacanciesPublicListPage() {
  const { t } = useTranslation("vacancies");
  const { company, description } = useCareerPage();
  const { list, total, page, perPage, status, load, changePage, changeRowsPerPage } = career.useList();
  // The phases `empty` and `failed` share one box, where `isFailed` tells them apart and `load` is
  // the way to try again.
  const phase = useListPhase(list.length, status);
  // Target for scrolling. The heading is outside the phases, so it is there even while the next
  // page loads.
  const heading = useRef<HTMLHeadingElement>(null);

  // scrolls up, since the buttons for changing the page are at the end of the list
  function showPage(next: number) {
    // Only a change of page scrolls; a new number of rows goes straight to the store.
    changePage(next);
    heading.current?.scrollIntoView();
  }
  return (
    <PublicPage company={company} isStartPage>
      {description && (
        <section className="rounded-lg border border-line bg-surface px-4 py-3 sm:px-5 sm:py-4">
          <MarkdownViewer text={description} className="text-base/6" />
        </section>
      )}
      <h2
        ref={heading}
        className="mt-6 mb-3 text-center text-[20px]/7 font-bold tracking-[-0.025em] text-ink sm:mt-8 sm:mb-4 sm:text-[24px]/8"
      >
        {t("vacancies:pages.public.list.title")}
      </h2>
      {phase === "waiting" && <CardListSkeleton />}
      {phase === "rows" && (
        <>
          <ul className="flex flex-col gap-2">
            {list.map((item) => (
              <CareerCard key={item.id} item={item} />
            ))}
          </ul>
          <div className="mt-1 *:border-0">
            <TablePagination
              count={total}
              page={page}
              rowsPerPage={perPage}
              onPageChange={showPage}
              onRowsPerPageChange={changeRowsPerPage}
            />
          </div>
        </>
      )}
      {(phase === "empty" || phase === "failed") && (
        <EmptyList isFailed={phase === "failed"} onReload={load}>
          {t("vacancies:pages.public.list.empty")}
        </EmptyList>
      )}
    </PublicPage>
  );
}
