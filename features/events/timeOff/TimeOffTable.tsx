/*
 * Lists employees with their absent days by leave type, holidays and working days in a period of
 * any length. countTimeOff does the counting once per employee, and the columns only pick a number
 * from the result and format it. The date fields above the table pass a picked date up through
 * onSelectDays; it comes back as new days, which leads to a new count. Search, order and reloading
 * are left to the shared list of employees.
 */
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useMemo } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { formatNumber } from "#core/i18n/numbers.ts";
import { roundToHundredths } from "#core/lib/numbers.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { leaveIconOf, useLeavePolicyTypesList } from "#features/leave/public.ts";
import { userStatusStyles, useUrlOfPerson, type TimeOffEmployee } from "#features/users/public.ts";
import type { DaySpan } from "#kit/calendar/items.ts";
import { monthAround } from "#kit/calendar/periods.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { DateField } from "#kit/form/DateField.tsx";
import { toDay } from "#kit/form/day.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { SearchField } from "#kit/form/SearchField.tsx";
import { CommonTable } from "#kit/list/CommonTable.tsx";
import type { CommonTableColumn } from "#kit/list/columns.ts";
import { PersonLine } from "#kit/list/PersonLine.tsx";
import { countTimeOff, type TimeOffCounts } from "./days.ts";
import type { TimeOffProps } from "./TimeOffGrid.tsx";

/**
 * Carries the finished counts, so that rendering a cell never counts days again.
 */
type Row = { id: string; person: TimeOffEmployee; counts: TimeOffCounts };
type Column = CommonTableColumn<Row>;

const texts = "events:page.list.calendar.timeOffTable";
/**
 * Aligns the title and the numbers to the right, with digits of equal width so that they line up
 * between rows.
 */
const numberClasses = "justify-end tabular-nums [&>div]:ml-auto";
/** Width in pixels of the column of a leave type, and minimum width of all other columns together. */
const [typeWidth, minOtherWidth] = [64, 560];

/**
 * The default covers leave types for which an employee has no entry in the map; they appear as a
 * muted zero. Rounding hides the inaccuracy of adding fractions, where 0.1 + 0.2 gives
 * 0.30000000000000004.
 */
const renderCount = (count = 0) => <span className={count ? "text-ink" : "text-muted"}>{formatNumber(roundToHundredths(count))}</span>;

/** Shows the employees' absences in a period, by reason. */
export function TimeOffTable({
  people,
  days,
  typeIds,
  hasTallRows,
  onSelectDays,
}: TimeOffProps & { onSelectDays: (days: DaySpan) => void }) {
  const { t } = useTranslation("events");
  const urlOf = useUrlOfPerson();
  const { list, status, search, updateSearch, orderBy, orderDir, updateOrder, load } = people;
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  // all types: a search on their own page must not hide any here, and an error must not replace the calendar
  const types = useLeavePolicyTypesList({ autoload: true, appliesSearch: false, background: true }).list;
  // Taken apart so that the memo below depends on the dates, not on the identity of the span.
  const { first, last } = days;
  const rows = useMemo(
    () =>
      list.map((person) => ({
        id: person.id,
        person,
        counts: countTimeOff(person, { first, last }, typeIds),
      })),
    [list, first, last, typeIds],
  );
  // Rebuilt when the leave types arrive, as each of them gets a column. The numbers are read from
  // the row, so a new period or search leaves the columns as they are.
  const columns = useMemo((): Column[] => {
    const countColumn = (name: string, width: string, content: Column["content"]): Column => ({
      title: t(`${texts}.columns.${name}`),
      type: "text",
      width,
      className: numberClasses,
      noTypography: true,
      content,
    });
    // The only column with a field name; the other columns show numbers computed here from leave
    // and holidays.
    const name: Column = {
      title: t(`${texts}.columns.name`),
      name: "first_name",
      type: "text",
      width: "minmax(160px, 1fr)",
      noTypography: true,
      line: ({ person }) => userStatusStyles[person.status],
      content: ({ person: { name, avatar, email } }) =>
        hasTallRows ? <PersonLine avatar={<InitialsAvatar text={name} fileId={avatar} />} name={name} details={email} /> : name,
    };
    // Follows the filter by leave type, unlike the working days next to it, which take all leave
    // into account.
    const total = countColumn("timeOffCount", "80px", ({ counts }) => <b className="font-semibold">{renderCount(counts.total)}</b>);
    const workdays = countColumn("workdaysCount", "120px", ({ counts }) => renderCount(counts.workdays));
    // Phones get three columns only and no minimum width; the leave types and holidays are left
    // out.
    if (isPhone) return [name, total, workdays];
    return [
      name,
      ...types.map(({ id, name, icon }): Column => ({
        title: <ActionIcon icon={leaveIconOf({ icon })} title={name} />,
        type: "text",
        width: `${typeWidth}px`,
        className: numberClasses,
        // A type that is excluded by the filter has no entry either, so its column stays but shows
        // zeros.
        content: ({ counts }) => renderCount(counts.byType.get(id)),
      })),
      total,
      countColumn("holidaysCount", "168px", ({ counts }) => renderCount(counts.holidays)),
      workdays,
    ];
  }, [types, hasTallRows, isPhone, t]);

  // The minimum width grows with the leave types: 3 of them need 560 + 3 * 64 = 752 pixels. The
  // other columns take at least 160 + 80 + 168 + 120 = 528 pixels, which fits into the 560
  // reserved for them. Change that constant together with the column widths.
  return (
    <>
      <div className="flex flex-none flex-wrap items-end gap-3 border-b border-line p-3 sm:px-4">
        <div className="min-w-48 flex-1">
          <SearchField disableFormWrapper search={search} onChange={updateSearch} placeholder={t(`${texts}.head.search`)} />
        </div>
        <Dates days={days} onSelectDays={onSelectDays} />
      </div>
      {/* scrolls, since a company may have more leave types than fit into the window */}
      <div className="flex min-h-0 flex-1 overflow-x-auto">
        <div className="flex min-h-0 flex-1 flex-col" style={{ minWidth: isPhone ? undefined : minOtherWidth + typeWidth * types.length }}>
          <CommonTable
            {...{ list: rows, status, columns }}
            active={orderBy}
            direction={orderDir}
            onSort={(field) => updateOrder({ field })}
            url={({ person }) => urlOf(person)}
            // a company always has employees, so the list is only empty because of a search or filters
            isFiltered
            onReload={load}
          />
        </div>
      </div>
    </>
  );
}

/** Selects the period. If a date passes the other one, the other moves to the start or the end of the same month. */
function Dates({ days, onSelectDays }: { days: DaySpan; onSelectDays: (days: DaySpan) => void }) {
  const { t } = useTranslation("events");
  // Passing the dates as values, not as default values, updates the fields when the period changes
  // from outside or when one date has moved the other.
  const methods = useForm({ values: { start: days.first, end: days.last } });
  return (
    <FormWrapper methods={methods} className="flex min-w-0 gap-3 max-sm:w-full [&>*]:min-w-0 [&>*]:flex-1">
      <DateField
        name="start"
        label={t(`${texts}.head.startDate.label`)}
        placeholder={t(`${texts}.head.startDate.placeholder`)}
        onChange={(picked) => {
          // With July 1 to July 31 selected, picking August 10 as the start gives August 10 to
          // August 31. If the picked value yields no day, the period stays unchanged.
          const first = toDay(picked);
          if (first) onSelectDays({ first, last: first > days.last ? monthAround(first).last : days.last });
        }}
      />
      <DateField
        name="end"
        label={t(`${texts}.head.endDate.label`)}
        placeholder={t(`${texts}.head.endDate.placeholder`)}
        onChange={(picked) => {
          // The mirror case: picking June 20 as the end of July 1 to July 31 gives June 1 to June
          // 20.
          const last = toDay(picked);
          if (last) onSelectDays({ first: last < days.first ? monthAround(last).first : days.first, last });
        }}
      />
    </FormWrapper>
  );
}
