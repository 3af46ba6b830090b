/*
 * Renders the tab bar of a text field, and reports the chosen tab without storing it. The parent
 * passes the selection back as `current`, from which the styles, ARIA state and tab order follow.
 * Arrow keys take the same path as the pointer, because they click the other tab.
 */
import type { KeyboardEvent, ReactNode } from "react";
import { useTranslation } from "react-i18next";

/**
 * These values are also part of the button ids and translation keys, so renaming one affects both.
 */
const tabs = ["editor", "preview"] as const;
export type EditorTab = (typeof tabs)[number];

const tabStyles = {
  idle: "text-muted hover:text-ink",
  current: "text-accent-ink after:absolute after:inset-x-0 after:-top-px after:h-[3px] after:rounded-b-[3px] after:bg-accent-mark",
};

/** With two tabs, both arrow keys select the other one. */
function changeByKey({ key, currentTarget }: KeyboardEvent<HTMLElement>) {
  if (key !== "ArrowLeft" && key !== "ArrowRight") return;
  // The handler is attached to the tab list, so this searches its buttons. A match exists because
  // exactly one of the two tabs is unselected.
  const other = currentTarget.querySelector<HTMLElement>("[aria-selected=false]")!;
  other.focus();
  other.click();
}

/** Bar with the tabs "Write" and "Preview". The element with their content needs the id "<id>-panel". */
export function EditorTabs({
  id,
  current,
  onOpen,
  end,
}: {
  /**
   * Prefix of the ids that connect tabs and panel. It must be unique on the page.
   */
  id: string;
  current: EditorTab;
  onOpen: (tab: EditorTab) => void;
  end?: ReactNode;
}) {
  const { t } = useTranslation("core");
  // Only the current tab is reachable with the Tab key; the other has index -1 and gets the focus
  // by arrow key.
  const list = (
    <div role="tablist" tabIndex={-1} onKeyDown={changeByKey} className={`flex gap-4 px-3 ${end ? "" : "border-t border-line"}`}>
      {tabs.map((tab) => (
        <button
          key={tab}
          type="button"
          role="tab"
          id={`${id}-${tab}`}
          aria-controls={`${id}-panel`}
          aria-selected={tab === current}
          tabIndex={tab === current ? 0 : -1}
          onClick={() => onOpen(tab)}
          className={`relative h-8 text-xs font-semibold focus-visible:-outline-offset-2 max-sm:h-10 max-sm:min-w-10 ${tabStyles[tab === current ? "current" : "idle"]}`}
        >
          {t(`core:components.textEditor.tabLabel.${tab}`)}
        </button>
      ))}
    </div>
  );
  // With `end`, the border moves to the wrapper, so that it spans both parts.
  if (!end) return list;
  return (
    <div className="flex items-center border-t border-line pr-1.5">
      {list}
      <div className="ml-auto">{end}</div>
    </div>
  );
}
