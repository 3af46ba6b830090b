/*
 * Shows the user's events of today in a dashboard widget, or three invented ones in `mock` mode.
 * Loaded events take one of two paths: a list with a series goes through the lazily loaded
 * `SeriesOfDay`, which calculates the occurrences, while a list without one is converted to local
 * time and filtered here. Both paths end in the same function, which sorts the rows and passes
 * them to the common frame. Live server events trigger a debounced reload, and a change of the day
 * remounts the loading part.
 */
import { CalendarLtr16Regular, ArrowRepeatAll16Regular } from "@fluentui/react-icons";
import { useState } from "react";
import type { Id } from "#common/api.ts";
import type { PaletteColor } from "#common/kinds.ts";
import { event } from "#common/records/event.ts";
import { convertLocalTime, toLocalTime, formatLocalTime } from "#common/localTime.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { declareList } from "#core/entity/lists.ts";
import { useDebouncedCallback } from "#core/hooks/useDebouncedCallback.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { lazyNamed } from "#core/lazy.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { WidgetList } from "#features/dashboard/public.ts";
import { useToday } from "#features/users/public.ts";
import { isPaletteColor, markerColor } from "#kit/list/colors.ts";
import { DateTimeText } from "#kit/text/DateTimeText.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { occurrenceUrl } from "./urls.ts";
import type { CalendarEntry } from "./occurrences.ts";

const texts = "events:widgets.today";
/**
 * The import starts when the component is first rendered, so users without a series don't download
 * the code that calculates occurrences.
 */
const SeriesOfDay = lazyNamed(() => import("./SeriesOfDay.tsx"), "SeriesOfDay");

/** Loads today's events. */
const useTodayEvents = declareList({
  key: "events.today",
  record: event,
  relations: ["type", "children.type"],
  requestRelations: [],
  // without an id in the panel's form, where the widget may not be stored yet
  path: (widgetId) => ["events", "widget", ...(widgetId ? ["today", widgetId] : ["today-preview"])],
});

type WidgetProps = { id: Id; mode: "mock" | "edit" | "view"; name?: string };
/**
 * The sample rows have no `occurrence` and no `isRepeated`, so code that reads them has to allow
 * for their absence.
 */
type Row = Pick<CalendarEntry, "key" | "title" | "start" | "color" | "isRepeated" | "occurrence">;

/** Shows the user's events of today. */
export function TodayEventsWidget(props: WidgetProps) {
  const today = useToday();
  // windows stay open overnight, and the next day has other events
  return props.mode === "mock" ? <Sample {...props} /> : <Today key={today} today={today} {...props} />;
}

/**
 * The colours are also the keys of the sample rows, so they must be different. Adding one adds a
 * row.
 */
const sampleColors: PaletteColor[] = ["blue", "amber", "sky"];

function Sample(props: WidgetProps) {
  const translate = useMenuText();
  const { timezone } = useTimezone();
  // `Date.now` is passed as a function, so React calls it once for the first render and the
  // sample's time doesn't change on later renders.
  const [now] = useState(Date.now);
  const start = formatLocalTime(toLocalTime(now, timezone));
  const list = sampleColors.map((color, index) => ({
    key: color,
    title: translate(`${texts}.mock.title`, { number: index + 1 }),
    start,
    color,
  }));
  return <Frame {...props} list={list} />;
}

/**
 * Is mounted under a key made of the date, so its own state never carries over from one day to the
 * next.
 */
function Today({ today, ...props }: WidgetProps & { today: string }) {
  const { id, mode } = props;
  // Outside `view` mode the list's id is empty, and the path becomes `events/widget/today-preview`
  // instead of `events/widget/today/<id>`.
  const { timezone } = useTimezone();
  // `background`: an error does not replace the page
  const { list, status, load } = useTodayEvents({ list: mode === "view" ? id : "", autoload: true, background: true });
  // Both server events below can arrive for the same change, and the shared debounced function
  // merges calls that come close together into one request. The frame's own reload uses `load`
  // directly, without the delay.
  const reload = useDebouncedCallback(load);
  // for an invitation, some servers send only the notification
  useServerEvents({ "events:item.update": reload, "events:item.notification.new": reload });
  // Is used for both paths, so calculated occurrences and plain events get the same order. The
  // times are compared as text, which works because they begin with the date.
  const renderList = (rows: Row[]) => (
    <Frame {...props} list={rows.toSorted((one, other) => one.start.localeCompare(other.start))} status={status} onReload={load} />
  );
  // One series is enough to send the whole list to `SeriesOfDay`, which then handles the single
  // events too.
  if (list.some(({ recurrence }) => recurrence)) return <SeriesOfDay events={list} day={today} timezone={timezone} render={renderList} />;
  // After this, a row stays if it touches today, even if it began earlier. With today as
  // "2026-10-05", an event from "2026-10-04 21:00" to "2026-10-06 15:00" passes both tests, while
  // one that ended at "2026-10-04 23:00" fails the second. The start is cut to its date because
  // the full text, with a time, would sort after the bare date.
  const rows = list.map(({ id, title, type, start, end }) => {
    const [localStart, localEnd] = [start, end].map((time) => convertLocalTime(time, "utc", timezone)) as [string, string];
    const color = isPaletteColor(type?.color) ? type.color : undefined;
    // The row displays local times, but the occurrence keeps the original UTC ones, because
    // `occurrenceUrl` identifies it by them.
    return { key: id, title, color, start: localStart, end: localEnd, occurrence: { eventId: id, utc: { start, end } } };
  });
  // the store still contains yesterday's events until today's are loaded
  return renderList(rows.filter(({ start, end }) => start.slice(0, 10) <= today && end >= today));
}

/**
 * Rows are links only in `view` mode. That also justifies `occurrence!`, since rows without an
 * occurrence come from the sample, which is shown only in `mock` mode. An empty `name` falls back
 * to the translated title.
 */
function Frame({ mode, name, ...listProps }: WidgetProps & { list: Row[]; status?: RequestStatus; onReload?: () => void }) {
  const translate = useMenuText();
  return (
    <WidgetList
      title={name || translate(`${texts}.title`)}
      {...listProps}
      keyOf={({ key }) => key}
      to={mode === "view" && (({ occurrence }) => occurrenceUrl(occurrence!))}
      render={(entry) => <Content {...entry} />}
      empty={translate(`${texts}.empty`)}
    />
  );
}

/**
 * The default applies when the colour is `undefined`, as for an event without a type, so the
 * marker is blue then.
 */
function Content({ title, start, color = "blue", isRepeated }: Row) {
  return (
    <>
      <span className="flex flex-none" style={{ color: markerColor(color) }}>
        {isRepeated ? <ArrowRepeatAll16Regular /> : <CalendarLtr16Regular />}
      </span>
      <span className="min-w-0 flex-1">
        <OverflowText component="span" className="block font-semibold text-ink">
          {title}
        </OverflowText>
        <span className="block text-xs text-muted">
          {/* without a time zone, since `start` is already in the user's */}
          <DateTimeText value={start} />
        </span>
      </span>
    </>
  );
}
