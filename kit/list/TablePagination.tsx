/*
 * Shows which rows of a list are visible, with buttons for the neighbouring pages and a select for
 * the page size. Page and page size are held by the caller: the component derives the range from
 * its props and reports changes through the callbacks. RowsPerPage keeps only the element that its
 * menu is anchored to, which also tells whether the menu is open.
 */
import { ChevronDown16Regular, ChevronLeft20Regular, ChevronRight20Regular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import { Suspense, useId, useState, type KeyboardEvent } from "react";
import { useTranslation } from "react-i18next";
import { formatNumber } from "#core/i18n/numbers.ts";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { useRestoredPage } from "#core/navigation/restoreScroll.ts";
import { useWasOpen } from "../page/useWasOpen.ts";

type TablePaginationProps = {
  count: number;
  /** Zero-based. */
  page: number;
  rowsPerPage: number;
  onPageChange: (page: number) => void;
  onRowsPerPageChange: (rowsPerPage: number) => void;
};

/** Pagination below a list. */
export function TablePagination({ count, page, rowsPerPage, onPageChange, onRowsPerPageChange }: TablePaginationProps) {
  const { t } = useTranslation("core");
  useRestoredPage(page, onPageChange);
  const text = (name: string, values = {}) => t(`core:components.paging.${name}`, values);
  // After a deletion, the page can exceed the last one until the list reloads.
  const lastPage = Math.max(0, Math.ceil(count / rowsPerPage) - 1);
  // With 51 rows, 25 per page and the last page open, `page` is 2. When one row is deleted,
  // `lastPage` becomes 1, and rows 26 to 50 are announced instead of an impossible range. The
  // buttons count from this value too, so "previous" leads to page 0.
  const shownPage = Math.min(page, lastPage);
  // An empty list gives 0 to 0 of 0, because `count` limits both ends, and both buttons are
  // disabled as the first page is also the last. With 148 rows and 25 per page, page 5 shows 126
  // to 148.
  const from = Math.min(count, shownPage * rowsPerPage + 1);
  const to = Math.min(count, (shownPage + 1) * rowsPerPage);
  return (
    <div className="flex h-11 flex-none items-center justify-end border-t border-line pr-2 pl-4 text-xs font-medium text-muted max-sm:h-13 print:hidden max-sm:justify-between max-sm:border-0 max-sm:pr-0 max-sm:pl-1">
      <RowsPerPage label={text("rowsPerPage")} value={rowsPerPage} onChange={onRowsPerPageChange} />
      <p>{text("shownRows", { from: formatNumber(from), to: formatNumber(to), total: formatNumber(count) })}</p>
      <div className="ml-5 flex flex-none">
        <IconButton
          aria-label={text("previous")}
          title={text("previous")}
          disabled={shownPage === 0}
          onClick={() => onPageChange(shownPage - 1)}
        >
          <ChevronLeft20Regular />
        </IconButton>
        <IconButton
          aria-label={text("next")}
          title={text("next")}
          disabled={shownPage === lastPage}
          onClick={() => onPageChange(shownPage + 1)}
        >
          <ChevronRight20Regular />
        </IconButton>
      </div>
    </div>
  );
}

const OptionMenu = lazyNamed(() => import("../menu/OptionMenu.tsx"), "OptionMenu");
loadWhenIdle(OptionMenu.preload);

/**
 * A page size that is not listed here still appears on the button, but no option corresponds to
 * it.
 */
const options = [5, 10, 25].map((count) => ({ id: count, text: count }));

/** Custom select, because MUI's would add too much code to the first screen. Its menu loads later. */
function RowsPerPage({ label, value, onChange }: { label: string; value: number; onChange: (value: number) => void }) {
  // Labels the button and, with the suffix "-list", identifies the menu's list. The button refers
  // to that list only while the menu is open.
  const id = useId();
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const wasOpen = useWasOpen(!!anchor);
  const close = () => setAnchor(null);

  function handleSelect(count: string | number) {
    close();
    // The menu's ids may be strings or numbers by type, while the caller expects a number.
    onChange(Number(count));
  }
  // Opens the menu with the arrow keys, as users expect of a select. Enter and Space need no
  // handling, because the browser turns them into a click on a button.
  function openByArrow(event: KeyboardEvent<HTMLElement>) {
    if (event.key !== "ArrowDown" && event.key !== "ArrowUp") return;
    // Keeps the arrow key from also scrolling the page.
    event.preventDefault();
    setAnchor(event.currentTarget);
  }
  return (
    <>
      <span id={id} className="max-lg:hidden">
        {label}
      </span>
      <button
        type="button"
        role="combobox"
        aria-labelledby={id}
        aria-haspopup="listbox"
        aria-controls={anchor ? `${id}-list` : undefined}
        aria-expanded={!!anchor}
        onClick={(event) => setAnchor(event.currentTarget)}
        onKeyDown={openByArrow}
        className="mr-5 ml-0.5 flex items-center gap-0.5 rounded-sm py-1 pl-1 font-semibold text-text max-sm:min-w-10 max-sm:py-3"
      >
        {value}
        <ChevronDown16Regular className="text-muted" />
      </button>
      <Suspense>
        {wasOpen && (
          <OptionMenu listId={`${id}-list`} anchorEl={anchor} onClose={close} options={options} selected={value} onSelect={handleSelect} />
        )}
      </Suspense>
    </>
  );
}
