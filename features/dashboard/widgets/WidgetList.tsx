/*
 * Renders entries as rows inside a `WidgetFrame`, with the scrolling limited to the rows so that
 * title and footer stay in place. Callers decide through functions how an entry is keyed, drawn,
 * linked and explained, and the remaining props go to the frame unchanged. When the list is empty,
 * the request's status decides what takes its place.
 */
import Alert from "@mui/material/Alert";
import type { ReactNode } from "react";
import { Link } from "react-router";
import type { RequestStatus } from "#core/requests/errors.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { ListSkeletonRows } from "#kit/list/ListSkeletonRows.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { useNewDay } from "#kit/text/useToday.ts";
import { WidgetFrame, type WidgetFrameProps } from "./WidgetFrame.tsx";

type WidgetListProps<Entry> = Omit<WidgetFrameProps, "children"> & {
  list: readonly Entry[];
  /**
   * Must be unique within the list, since it becomes the React key of the row.
   */
  keyOf: (entry: Entry) => string;
  /** Returns the link of an entry if the user may open it. If omitted, entries cannot be clicked. */
  to?: ((entry: Entry) => string | undefined) | false;
  render: (entry: Entry) => ReactNode;
  tooltipOf?: (entry: Entry) => ReactNode;
  /** Status of the request, for entries from the service. */
  status?: RequestStatus;
  onReload?: () => void;
  /** Text for an empty list. */
  empty: string;
  /** Stays below the entries while they scroll. */
  footer?: ReactNode;
};

/** Renders a widget with a list. */
export function WidgetList<Entry>({
  list,
  keyOf,
  to,
  render,
  tooltipOf,
  status,
  onReload,
  empty,
  footer,
  ...frame
}: WidgetListProps<Entry>) {
  const rowClasses = "flex min-h-11 items-center gap-3 px-5 py-1 text-text";
  // Entries may depend on the date, so a new day triggers a reload if the caller has passed
  // `onReload`.
  useNewDay(() => onReload?.());
  function renderRow(entry: Entry) {
    // False or undefined, whether from `to` itself or from its result, leads to a plain row
    // without a link or hover colour.
    const url = to && to(entry);
    if (!url) return <div className={rowClasses}>{render(entry)}</div>;
    return (
      <Link to={url} className={`${rowClasses} hover:bg-hover`}>
        {render(entry)}
      </Link>
    );
  }
  // Called for an empty list alone: entries that are already there stay visible whatever the
  // status is.
  function renderEmptyState() {
    if (status === "error") return <EmptyList isFailed onReload={onReload} />;
    // An omitted status also ends here, so a caller whose list needs no request must pass
    // "success" to have the `empty` text shown.
    if (status !== "success") return <ListSkeletonRows rows={3} />;
    return (
      <Alert severity="info" className="m-4">
        {empty}
      </Alert>
    );
  }
  return (
    <WidgetFrame {...frame}>
      <div className="min-h-0 flex-1 overflow-y-auto border-t border-line-soft">
        {!list.length && renderEmptyState()}
        <ul>
          {list.map((entry) => (
            <li key={keyOf(entry)} className="border-b border-line-soft last:border-transparent">
              {tooltipOf ? <ClampedTooltip title={tooltipOf(entry)}>{renderRow(entry)}</ClampedTooltip> : renderRow(entry)}
            </li>
          ))}
        </ul>
      </div>
      {footer}
    </WidgetFrame>
  );
}
