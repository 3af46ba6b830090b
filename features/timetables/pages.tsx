/*
 * Builds the pages of the timetables section from the common dictionary pages, supplying its own
 * list and form. The list adds the week's bar and total to each row, and the form adds the hours
 * of each day and converts them to text before sending.
 */
import type { Timetable } from "#common/records/timetable.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { dictionaryPages } from "#kit/dictionary/dictionaryPages.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { timetables } from "./store.ts";
import { WeekBar, WeekTotal } from "./Week.tsx";
import { WeekDaysField } from "./WeekDaysField.tsx";

/** What has no room beside the name stands below it. */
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
 * Complements `title`: whatever is hidden here at some width is visible below the name, so the
 * classes of both have to be changed together.
 */
const rowEnd = (record: Timetable) => (
  <>
    <WeekTotal item={record} className="max-sm:hidden" />
    <WeekBar item={record} className="max-md:hidden" />
  </>
);
/** Hours travel as decimal text. */
const toBody = (values: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name, typeof value === "number" ? String(value) : value]));

/**
 * The generated pages are exported under fixed names, with `timetables` as their shared section.
 */
export const { Root, List, Create, View, Edit } = dictionaryPages(timetables, {
  List: () => <DictionaryListPage of={timetables} title={title} rowEnd={rowEnd} />,
  // The given props are passed on first, so `toBody` here wins over one among them.
  Form: (props) => (
    <DictionaryForm {...props} toBody={toBody}>
      <WeekDaysField markDirty />
    </DictionaryForm>
  ),
});
