/*
 * Shows the history of an item as a vertical timeline. The list is first merged and sorted by
 * `mergeHistory`, then each remaining entry is drawn with a status badge, the person, the time, an
 * optional note and the state.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { DateTimeText } from "#kit/text/DateTimeText.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { StatusBadge } from "../StateBadge.tsx";
import { mergeHistory, type HistoryEntry } from "./history.ts";

/** Lists the changes of an item, newest first. */
export function InventoryHistorySection({ list }: { list: readonly HistoryEntry[] }) {
  // Sorting and merging run again only when a different list is passed, not on each render.
  const entries = useMemo(() => mergeHistory(list), [list]);
  return (
    <ol>
      {entries.map((entry) => (
        <Entry key={entry.id} {...entry} />
      ))}
    </ol>
  );
}

/**
 * The line between two badges is a pseudo-element positioned against the list item, which
 * therefore has to be `relative`. The last entry gets neither line nor bottom padding, as nothing
 * follows it.
 */
const connectorStyle =
  "not-last:pb-5 not-last:before:absolute not-last:before:top-6 not-last:before:bottom-1 not-last:before:left-[7.5px] not-last:before:w-px not-last:before:bg-line";

/**
 * Status and note are left out when they are empty, whereas the state is printed for every entry.
 */
function Entry({ user, status, state, note, changeDate }: HistoryEntry) {
  const { t } = useTranslation("inventory");
  const { timezone } = useTimezone();
  return (
    <li className={`relative flex gap-3 ${connectorStyle}`}>
      <span className="flex h-5 flex-none items-center">
        <StatusBadge status={status} />
      </span>
      <div className="min-w-0 flex-1">
        {/* if there is no space beside the name, the date is shown below */}
        <div className="flex flex-wrap items-center gap-x-3">
          <OverflowText component="span" className="max-w-full font-semibold text-ink">
            {user?.name}
          </OverflowText>
          <span aria-hidden className="h-px min-w-2 flex-1 bg-line-soft" />
          <time className="flex-none text-xs">
            <DateTimeText value={changeDate} timezone={timezone} />
          </time>
        </div>
        {status && <p className="text-ink">{t(`inventory:constants.status.${status}`)}</p>}
        {note && <MarkdownViewer text={note} />}
        <p className="text-xs text-muted">
          {t("inventory:components.historySection.state", { state: t(`inventory:constants.state.${state}`) })}
        </p>
      </div>
    </li>
  );
}
