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
  keyOf: (entry: Entry) => string;
  /** Returns the address of an entry if the user may open it. Without it, entries cannot be clicked. */
  to?: ((entry: Entry) => string | undefined) | false;
  draw: (entry: Entry) => ReactNode;
  tipOf?: (entry: Entry) => ReactNode;
  /** Status of the request, for entries from the service. */
  status?: RequestStatus;
  onReload?: () => void;
  /** Text for an empty list. */
  empty: string;
  /** Stays below the entries while they scroll. */
  foot?: ReactNode;
};

/** Renders a widget with a list. */
export function WidgetList<Entry>({ list, keyOf, to, draw, tipOf, status, onReload, empty, foot, ...frame }: WidgetListProps<Entry>) {
  const look = "flex min-h-11 items-center gap-3 px-5 py-1 text-text";
  useNewDay(() => onReload?.());
  function line(entry: Entry) {
    const address = to && to(entry);
    if (!address) return <div className={look}>{draw(entry)}</div>;
    return (
      <Link to={address} className={`${look} hover:bg-hover`}>
        {draw(entry)}
      </Link>
    );
  }
  function nothing() {
    if (status === "error") return <EmptyList isFailed onReload={onReload} />;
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
        {!list.length && nothing()}
        <ul>
          {list.map((entry) => (
            <li key={keyOf(entry)} className="border-b border-line-soft last:border-transparent">
              {tipOf ? <ClampedTooltip title={tipOf(entry)}>{line(entry)}</ClampedTooltip> : line(entry)}
            </li>
          ))}
        </ul>
      </div>
      {foot}
    </WidgetFrame>
  );
}
