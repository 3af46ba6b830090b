/*
 * Renders one list of employees either as a month grid or as a table of totals, with a button
 * below it while more employees can be loaded. Filters and period are combined into a query, and
 * whenever its content changes it is handed to the employees hook, whose result feeds both views.
 * The leave types are also passed on separately, because both views narrow the absences of the
 * listed employees by them.
 */
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import { useEffectOn, useMountEffect } from "#core/hooks/useEffectOn.ts";
import { useUsersTimeOffCalendar } from "#features/users/public.ts";
import type { DaySpan } from "#kit/calendar/items.ts";
import { toTimeOffQuery, type TimeOffFilters } from "./filters.ts";
import { TimeOffGrid } from "./TimeOffGrid.tsx";
import { TimeOffTable } from "./TimeOffTable.tsx";

type TimeOffCalendarViewProps = {
  view: "grid" | "table";
  /** One month for the grid, any period for the table. */
  days: DaySpan;
  filters: TimeOffFilters;
  hasTallRows: boolean;
  onSelectDays: (days: DaySpan) => void;
};

/** Shows the employees' absences as a grid of days or as totals. */
export function TimeOffCalendarView({ view, days, filters, hasTallRows, onSelectDays }: TimeOffCalendarViewProps) {
  const { t } = useTranslation("core");
  // `background`: an error does not replace the page
  const people = useUsersTimeOffCalendar({ background: true });
  const { updateFilters, restart, setAutoload } = people;
  const query = toTimeOffQuery(filters, days);
  useMountEffect(() => restart());
  // The query is a new object on each render, so its JSON text serves as the dependency. Comparing
  // the object itself would count every render as a change.
  useEffectOn(() => {
    updateFilters(query);
    setAutoload(true);
  }, [JSON.stringify(query)]);

  const shared = { people, days, typeIds: filters.policyTypeIds, hasTallRows };
  return (
    <>
      {view === "grid" ? <TimeOffGrid {...shared} /> : <TimeOffTable {...shared} onSelectDays={onSelectDays} />}
      {people.hasMore && (
        <div className="flex flex-none justify-center border-t border-line p-1.5">
          <Button onClick={people.loadMore} loading={people.status === "loading"}>
            {t("core:modals.selectModal.buttonLabel.loadMore")}
          </Button>
        </div>
      )}
    </>
  );
}
