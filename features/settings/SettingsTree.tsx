/*
 * Renders the settings tabs as nested links with buttons that expand or collapse their children.
 * The selection comes from the URL through `selected`, while the expanded ids are the tree's own
 * state. Ids in `expand` are added to that state, so a search or a link can open branches without
 * closing those that the user has opened.
 */
import { ChevronRight16Regular } from "@fluentui/react-icons";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Link, useLocation, useNavigate } from "react-router";
import type { SettingsTab } from "#core/feature.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";

type SettingsTreeProps = {
  tabs: SettingsTab[];
  /** Ids of tabs to expand, in addition to those that the user has expanded. */
  expand: string[];
  selected?: string;
  onSelect: () => void;
};

/**
 * The bar is positioned absolutely, so it depends on the class "relative" on the row.
 */
const accentBar = "before:absolute before:inset-y-1.5 before:-left-3 before:w-[3px] before:rounded-r-[3px] before:bg-accent-mark";
const rowClassNames = {
  current: `bg-accent-soft font-semibold text-accent-ink ${accentBar}`,
  other: "text-text hover:bg-hover hover:text-ink",
};

export function SettingsTree({ tabs, expand, selected, onSelect }: SettingsTreeProps) {
  const { t } = useTranslation("settings");
  // Kept in every link and in `toggle`, so that changing tabs does not drop the query string.
  const { search } = useLocation();
  const navigate = useNavigate();
  const [expanded, setExpanded] = useState(expand);
  // Merges and never removes: with "a" expanded and "b" passed, both are open, and "a" stays open
  // when `expand` becomes empty. The ids are joined into a string because the array can be a new
  // one on each render, which would run the effect every time.
  useEffectOn(() => setExpanded((ids) => [...new Set([...ids, ...expand])]), [expand.join()]);

  // Expanding leaves the selection alone; only collapsing navigates. Both the arrow button and a
  // double click on a branch end up here.
  function toggle(id: string) {
    const isOpen = expanded.includes(id);
    setExpanded(isOpen ? expanded.filter((other) => other !== id) : [...expanded, id]);
    // selects the parent, since the selected child may be hidden now
    if (isOpen) void navigate({ pathname: `/settings/${id}`, search });
  }
  // Calls itself for the children of an open branch. The indentation knows only two steps, so rows
  // below the second level would line up with it.
  const renderRows = (list: SettingsTab[], { isChild }: { isChild: boolean }) =>
    list.map(({ id, title, children }) => {
      const isOpen = expanded.includes(id);
      // An empty `children` array counts as none, so such a tab gets no arrow.
      const isBranch = !!children?.length;
      return (
        <li key={id}>
          <div className={`relative flex h-10 items-center rounded-md lg:h-8 ${rowClassNames[id === selected ? "current" : "other"]}`}>
            <Link
              to={{ pathname: `/settings/${id}`, search }}
              aria-current={id === selected ? "page" : undefined}
              onClick={onSelect}
              onDoubleClick={isBranch ? () => toggle(id) : undefined}
              className={`flex h-full min-w-0 flex-1 items-center rounded-md pr-2 ${isChild ? "pl-12" : "pl-6.5"}`}
            >
              <span className="truncate">{t(title)}</span>
            </Link>
            {isBranch && (
              <button
                type="button"
                aria-expanded={isOpen}
                aria-label={t(title)}
                onClick={() => toggle(id)}
                className="absolute inset-y-0 left-0 flex w-6.5 items-center justify-center rounded-md text-muted"
              >
                <ChevronRight16Regular className={`transition-transform duration-80 ${isOpen ? "rotate-90" : ""}`} />
              </button>
            )}
          </div>
          {isBranch && isOpen && <ul>{renderRows(children, { isChild: true })}</ul>}
        </li>
      );
    });
  return (
    <nav aria-label={t("settings:pages.info.title")} className="px-3 py-2">
      <ul>{renderRows(tabs, { isChild: false })}</ul>
    </nav>
  );
}
