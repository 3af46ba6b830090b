/*
 * Renders links to the boards of the vacancies it is given, marks the one that is open, and offers
 * a button for more entries. It fetches nothing itself: the caller runs the store's hook and
 * passes the result in.
 */
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { PageLink } from "#core/navigation/PageLink.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import type { useOtherVacancies } from "./store.ts";

/**
 * `of` takes its type from the hook's return value, so a change to the hook shows up here at
 * compile time. `onSelect` runs on a click on any entry, including the current one.
 */
type SideListProps = { of: ReturnType<typeof useOtherVacancies>; currentId: Id; onSelect?: () => void };

/** Lists the vacancies beside an open board. */
export function KanbanVacanciesSideList({ of: records, currentId, onSelect }: SideListProps) {
  const { t } = useTranslation("kanban");
  // Vacancies with the status "open" are set in semibold, independently of the accent color that
  // marks the current board.
  return (
    <nav className="flex h-full flex-col gap-3 overflow-y-auto">
      <ul className="divide-y divide-line-soft border-b border-line-soft">
        {records.list.map(({ id, name, status }) => (
          <li key={id}>
            <PageLink
              to={`/kanban/${id}`}
              onClick={onSelect}
              aria-current={id === currentId ? "page" : undefined}
              className={`-mx-2 flex h-9 items-center max-md:h-10 rounded-sm px-2 hover:bg-hover ${id === currentId ? "text-accent-ink" : "text-text"}`}
            >
              <OverflowText component="span" className={status === "open" ? "font-semibold" : ""}>
                {name}
              </OverflowText>
            </PageLink>
          </li>
        ))}
      </ul>
      {records.hasMore && (
        <Button variant="outlined" fullWidth className="flex-none" loading={records.status === "loading"} onClick={records.loadMore}>
          {t("kanban:components.vacanciesSidebarList.buttonLabel.loadMore")}
        </Button>
      )}
    </nav>
  );
}
