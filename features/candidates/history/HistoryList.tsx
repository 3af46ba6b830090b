/*
 * Draws history entries in groups under a shared date and author. Each entry first gets its
 * details, then `groupHistory` bundles them, and each bundle becomes one list item whose heading
 * comes from its first entry. Within it, an entry shows an icon for the kind of change, while
 * `Change` renders the content.
 */
import { AddCircleRegular, ArrowSyncCircleRegular, PersonRegular, SubtractCircleRegular } from "@fluentui/react-icons";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import type { IconComponent } from "#core/feature.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useCan } from "#core/session/useAuth.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { DateTimeText } from "#kit/text/DateTimeText.tsx";
import { Change } from "./changes.tsx";
import { groupHistory, changeTypeOf, withDetails, type HistoryEntry, type ChangeType } from "./groups.ts";

/**
 * `text` is the last part of a translation key, which is why "changed" maps to "fixed".
 * `satisfies` makes a new change type fail to compile until it has an icon here.
 */
const changeIcons = {
  added: { icon: AddCircleRegular, color: "lime", text: "added" },
  removed: { icon: SubtractCircleRegular, color: "red", text: "removed" },
  changed: { icon: ArrowSyncCircleRegular, color: "sky", text: "fixed" },
} as const satisfies Record<ChangeType, { icon: IconComponent; color: string; text: string }>;

/**
 * Without the right to read other users, or without a user, the name is plain text. The link
 * carries the way back in its router state, so that the user's page can return to this history.
 */
function Author({ of: { user, candidateId } }: { of: HistoryEntry }) {
  const canOpen = useCan()("users.information.general.other.read");
  const back = { returnTo: `/candidates/${candidateId}/history`, returnToTitle: "candidates:pages.candidateHistory.goBackButtonTitle" };
  return (
    <span className="flex min-w-0 items-center gap-1 text-xs text-muted">
      <PersonRegular fontSize={16} className="flex-none" />
      {user && canOpen ? (
        <Link to={`/users/${user.id}`} state={back} className="truncate text-accent-ink hover:underline">
          {user.name}
        </Link>
      ) : (
        <span className="truncate">{user?.name}</span>
      )}
    </span>
  );
}

function Entry(entry: HistoryEntry) {
  const { t } = useTranslation("candidates");
  // Some entries may have no change type. Their icon column stays but is empty, so that the texts
  // remain aligned.
  const changeType = changeTypeOf(entry);
  const change = changeType && changeIcons[changeType];
  return (
    <li className="flex gap-3">
      <span className="flex h-5 w-4 flex-none items-center">
        {change && (
          <ActionIcon icon={change.icon} color={change.color} title={t(`candidates:components.history.defaultItem.${change.text}`)} />
        )}
      </span>
      <div className="flex min-w-0 flex-col gap-1 text-ink">
        <Change {...entry} />
      </div>
    </li>
  );
}

/** Lists changes of a candidate with their dates and authors. */
export function HistoryList({ list }: { list: HistoryEntry[] }) {
  const { timezone } = useTimezone();
  // Details are added before grouping, as `groupHistory` works on the detailed entries. The result
  // is kept until `list` itself changes, so a new timezone doesn't regroup.
  const groups = useMemo(() => groupHistory(list.map(withDetails)), [list]);
  return (
    <ol className="flex flex-col divide-y divide-line-soft">
      {groups.map((entries) => {
        // Relies on groups never being empty: this entry provides the key, the date and the author
        // for the whole group.
        const newest = entries[0]!;
        return (
          <li key={newest.id} className="flex flex-col gap-3 py-4 first:pt-0 last:pb-0">
            <div className="flex flex-wrap items-center gap-x-3 gap-y-1">
              <time className="font-semibold text-ink">
                <DateTimeText value={newest.createdAt} timezone={timezone} />
              </time>
              <Author of={newest} />
            </div>
            <ul className="flex flex-col gap-2.5">
              {entries.map((entry) => (
                <Entry key={entry.id} {...entry} />
              ))}
            </ul>
          </li>
        );
      })}
    </ol>
  );
}
