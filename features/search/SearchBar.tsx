/*
 * Shows a search field in a modal over the page, with the matches grouped by kind below it. The
 * field keeps the text in local state, while the results and the request status come from the
 * search slice. The result list is mounted once enough has been typed, and mounting it is what
 * starts the debounced request. Choosing a result, changing the page, clearing the field or
 * dismissing the modal closes the search.
 */
import { InfoRegular } from "@fluentui/react-icons";
import Modal from "@mui/material/Modal";
import { useRef, useState, type KeyboardEvent } from "react";
import { useTranslation } from "react-i18next";
import { Link, useLocation } from "react-router";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useDebouncedRequest } from "#core/hooks/useDebouncedRequest.ts";
import { useAppDispatch } from "#core/state/hooks.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { SearchField } from "#kit/form/SearchField.tsx";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { useCloseOnBack } from "#kit/page/useCloseOnBack.ts";
import { search, useSearchResults } from "./store.ts";

/** Minimum length of the search text. Shorter ones match nearly everybody. */
const minLength = 3;
/** Debounce of the search request, in milliseconds. */
const searchDelay = 500;

/** Moves the focus with the arrow keys: from the search field to the first result, and from one result to the next or previous one. */
function moveFocus(event: KeyboardEvent<HTMLElement>) {
  // Other keys have no entry and give undefined, so they keep their normal effect.
  const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
  if (!step) return;
  const links = [...event.currentTarget.querySelectorAll("a")];
  // While the field has the focus, indexOf returns -1: arrow down gives index 0, the first result,
  // and arrow up gives -2, which finds nothing. Past either end of the list the focus also stays
  // where it is.
  const next = links[links.indexOf(document.activeElement as HTMLAnchorElement) + step];
  if (!next) return;
  // Called after a target was found, so that the arrow key doesn't scroll the list as well.
  event.preventDefault();
  next.focus();
}

/** Shows the search field and its results over the page. */
export function SearchBar({ close }: { close: () => void }) {
  const { t } = useTranslation("search");
  const [text, setText] = useState("");
  /** Whether the text was changed since the field got the focus. Until then, results are hidden. */
  const [hasTyped, setHasTyped] = useState(false);
  const { status } = useSearchResults();
  const { pathname } = useLocation();
  // Remembers the page on which the search was opened, so that the effect doesn't close it on the
  // first render.
  const initialPath = useRef(pathname);
  useEffectOn(() => {
    if (pathname !== initialPath.current) close();
  }, [pathname]);

  // the search bar is only rendered while it is open
  const isOpen = true;
  useCloseOnBack(isOpen, close);

  // Spaces around the text don't count: " ab " has two characters and starts no search.
  const isSearching = hasTyped && text.trim().length >= minLength;
  const label = t("search:components.search.placeholder.search");
  return (
    <Modal open={isOpen} onClose={close} slotProps={{ backdrop: { invisible: !isSearching } }}>
      <div
        role="dialog"
        aria-label={label}
        onKeyDown={moveFocus}
        className="absolute inset-x-0 top-0 mx-auto flex max-h-full max-w-160 animate-[appear_0.2s] flex-col gap-1 p-2 outline-none"
      >
        <SearchField
          disableFormWrapper
          search={text}
          placeholder={label}
          onChange={(next) => {
            setText(next);
            // Focusing the field resets this, so results of an earlier text stay hidden until the
            // user types again.
            setHasTyped(true);
          }}
          onClear={close}
          clearLabel={t("search:components.search.buttons.close")}
          inputProps={{ autoFocus: true, onFocus: () => setHasTyped(false) }}
          endAdornments={isSearching && status === "loading" ? [<Spinner key="loading" />] : []}
          className="flex-none rounded-lg border border-line-raised bg-raised shadow-float"
        />
        {isSearching && <SearchResultList text={text.trim()} close={close} />}
      </div>
    </Modal>
  );
}

function SearchResultList({ text, close }: { text: string; close: () => void }) {
  const { t } = useTranslation("search");
  const dispatch = useAppDispatch();
  const { results, status } = useSearchResults();
  // The text arrives trimmed, so a space typed at the end doesn't change the request.
  useDebouncedRequest({ text }, search, { delay: searchDelay });

  // The order of the checks matters: an error also leaves the results null, and would show nothing
  // if it were checked later.
  function content() {
    // Retrying dispatches the search directly, without waiting for the debounce.
    if (status === "error") return <LoadErrorMessage retry={() => void dispatch(search({ text }))} />;
    // Nothing has been found or ruled out yet. The box around it then has no content and is hidden
    // by "empty:hidden".
    if (!results) return null;
    if (results.length === 0)
      return <EmptyStateBox icon={<InfoRegular />}>{t("search:components.resultList.infoPlug.notFound")}</EmptyStateBox>;
    // The kind serves as both the key of the heading and the first part of the link, so a match
    // with id 7 in "vacancies" leads to /vacancies/7.
    return results.map(({ kind, matches }) => (
      <section key={kind} aria-labelledby={`found-${kind}`} className="py-1">
        <h2 id={`found-${kind}`} className="px-3 py-1 text-xs font-semibold text-muted">
          {t(`search:components.resultList.subheader.${kind}`)}
        </h2>
        <ul>
          {matches.map(({ id, name, email }) => (
            <li key={id}>
              <Link
                to={`/${kind}/${id}`}
                onClick={close}
                className="block truncate rounded-md px-3 py-1.5 text-text hover:bg-menu-hover focus-visible:outline-2 focus-visible:-outline-offset-2 focus-visible:outline-accent-focus"
              >
                {name} {email && <span className="ml-1 text-xs text-muted">{email}</span>}
              </Link>
            </li>
          ))}
        </ul>
      </section>
    ));
  }
  return (
    <div className="max-h-[min(480px,70vh)] min-h-0 overflow-y-auto rounded-lg border border-line-raised bg-raised p-1 shadow-float empty:hidden">
      {content()}
    </div>
  );
}
