/*
 * Builds the cards that stand for candidates on small screens. `cardOf` is called first with the
 * view and the permission flags and returns the function that turns one candidate into a card, so
 * these choices are made once for the whole list. The "contacts" view shows the phone number,
 * while "main" shows tags and the time of the last change. Hirings appear in both views if the
 * user may read them.
 */
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { ChipList } from "#kit/list/ChipList.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";
import { candidateStatusStyles } from "../statusStyles.ts";
import type { CandidateEntry } from "../store.ts";
import type { CandidatesListView } from "../vocabulary.ts";
import { HiringsFold } from "./HiringsFold.tsx";

/**
 * A candidate without an `updatedAt` shows the creation time, so the card is not left without a
 * time.
 */
function UpdatedTime({ updatedAt, createdAt }: CandidateEntry) {
  const { timezone } = useTimezone();
  return (
    <time className="self-end text-xs text-muted">
      <RelativeTimeText value={updatedAt || createdAt} timezone={timezone} />
    </time>
  );
}

/** Returns the mobile card of a candidate for a view of the list. */
export const cardOf =
  (view: CandidatesListView, { showTags, showHirings }: Record<"showTags" | "showHirings", boolean>) =>
  (item: CandidateEntry): CardListEntry => ({
    icon: <InitialsAvatar text={item.name} fileId={item.avatar} className="size-10 text-sm" />,
    name: (
      <>
        <OverflowText className="text-base font-semibold text-ink">{item.name}</OverflowText>
        <OverflowText className="text-xs text-muted">{item.email}</OverflowText>
      </>
    ),
    line: candidateStatusStyles[item.status],
    content: (
      <div className="flex min-w-0 flex-col gap-1">
        {view === "contacts" ? (
          <span className="text-xs">{item.phone || "-"}</span>
        ) : (
          showTags && !!item.tags?.length && <ChipList list={item.tags} isResizing />
        )}
        {showHirings && <HiringsFold of={item} />}
        {view === "main" && <UpdatedTime {...item} />}
      </div>
    ),
  });
