/*
 * Lists timetables with their name, a bar of the week's days and the total hours. The bar and the
 * total are rendered twice, under the name and at the row's end, and CSS breakpoints decide which
 * copy is visible.
 */
import type { Timetable } from "#common/records/timetable.ts";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { timetables } from "./store.ts";
import { WeekBar, WeekTotal } from "./Week.tsx";

/** Shows the name. On narrow screens, the values of hidden columns are below it. */
const title = (record: Timetable) => (
  <>
    <OverflowText component="span" variant="inherit" className="block">
      {record.name}
    </OverflowText>
    <span className="flex items-center gap-3 text-xs text-muted md:hidden">
      <WeekBar item={record} />
      <WeekTotal item={record} className="sm:hidden" />
    </span>
  </>
);
/**
 * These classes mirror those in `title` and must change together with them. Between `sm` and `md`,
 * for example, the total is here and the bar is still below the name.
 */
const rowEnd = (record: Timetable) => (
  <>
    <WeekTotal item={record} className="max-sm:hidden" />
    <WeekBar item={record} className="max-md:hidden" />
  </>
);

export const TimetablesList = () => <DictionaryListPage of={timetables} title={title} afterNote={rowEnd} />;
