/*
 * Decides what follows the rows of the selection dialog. The checks run in a fixed order: waiting
 * comes first, then a failure, and only then the button for more rows and the empty states. The
 * number of rows above chooses between a large display for an empty list and a single line below
 * existing rows.
 */
import { Search20Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import CircularProgress from "@mui/material/CircularProgress";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { EmptyList } from "../../list/NoDataPlaceholder.tsx";
import { EmptyStateBox } from "../../page/EmptyStateBox.tsx";
import { NoRecords, type CreationPage } from "./NoRecords.tsx";

type SelectEndProps = {
  /** Number of rows above. */
  count: number;
  /** Whether there are no records at all, rather than none that match. */
  hasNoRecords: boolean;
  status?: RequestStatus | null;
  isWaiting: boolean;
  /**
   * Independent of `count`: with no rows but more to load, the button appears above the empty
   * state.
   */
  hasMore: boolean;
  onLoadMore?: () => void;
  /**
   * Also passed to `NoRecords`, which calls it when the window regains the focus.
   */
  onReload?: () => void;
  creationPage?: CreationPage;
};

const texts = "core:modals.selectModal";
/**
 * Shared by the button, the messages and the placeholder rows, so they all have the same height.
 */
const row = "h-9 w-full max-sm:h-11";

/** Content below the rows: a button to load more, an empty state, or a loading indicator. */
export function SelectEnd({ count, hasNoRecords, status, isWaiting, hasMore, onLoadMore, onReload, creationPage }: SelectEndProps) {
  const { t } = useTranslation("core");
  const hasFailed = status === "error";
  // Comes before the failure checks, so a retry shows the loading indicator even if `status` is
  // still "error".
  if (isWaiting) return <Waiting isFirst={!count} />;
  if (hasFailed && !count) return <EmptyList isFailed onReload={onReload} />;
  // Rows that are already loaded stay, with the message below them. Without `onReload` there is
  // nothing to offer, so the content below is shown as if nothing had failed.
  if (hasFailed && onReload)
    return (
      <div role="alert" className={`flex items-center justify-center gap-1 text-muted ${row}`}>
        {t("core:components.loadFailed.message")}
        <Button size="small" onClick={onReload}>
          {t("core:components.loadFailed.reload")}
        </Button>
      </div>
    );
  return (
    <>
      {hasMore && (
        <Button className={row} onClick={onLoadMore}>
          {t(`${texts}.buttonLabel.loadMore`)}
        </Button>
      )}
      {!count &&
        (hasNoRecords ? (
          <EmptyList>{creationPage && <NoRecords page={creationPage} onReload={onReload} />}</EmptyList>
        ) : (
          <EmptyStateBox reason="noMatch" icon={<Search20Regular />}>
            {t(`${texts}.infoText.noMatchingItems`)}
          </EmptyStateBox>
        ))}
    </>
  );
}

/**
 * Widths of the placeholder bars, one row for each. They are also the React keys, so they must
 * differ.
 */
const widths = ["w-40", "w-56", "w-32", "w-48", "w-36", "w-44"];

/**
 * Without rows, placeholder bars fill the list, and the text becomes their label for screen
 * readers. With rows above, one line with a spinner is enough.
 */
function Waiting({ isFirst }: { isFirst: boolean }) {
  const text = useTranslation("core").t(`${texts}.buttonLabel.loading`);
  if (!isFirst)
    return (
      <div role="status" className={`flex items-center justify-center gap-2 text-muted ${row}`}>
        <CircularProgress aria-hidden size={16} thickness={5} />
        {text}
      </div>
    );
  return (
    <div role="status" aria-label={text}>
      {widths.map((width) => (
        <div key={width} className={`flex items-center px-3 ${row}`}>
          <div className={`h-3 animate-pulse rounded-sm bg-skeleton ${width}`} />
        </div>
      ))}
    </div>
  );
}
