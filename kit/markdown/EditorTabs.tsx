import type { KeyboardEvent } from "react";
import { useTranslation } from "react-i18next";

const tabs = ["editor", "preview"] as const;
export type EditorTab = (typeof tabs)[number];

const looks = {
  idle: "text-muted hover:text-ink",
  current: "text-accent-ink after:absolute after:inset-x-0 after:-top-px after:h-[3px] after:rounded-b-[3px] after:bg-accent-mark",
};

/** With two tabs, either arrow leads to the other one. */
function changeByKey({ key, currentTarget }: KeyboardEvent<HTMLElement>) {
  if (key !== "ArrowLeft" && key !== "ArrowRight") return;
  const other = currentTarget.querySelector<HTMLElement>("[aria-selected=false]")!;
  other.focus();
  other.click();
}

/** The bar below a long text. The ids join it to the panel above, which is "<id>-panel". */
export function EditorTabs({ id, current, onOpen }: { id: string; current: EditorTab; onOpen: (tab: EditorTab) => void }) {
  const { t } = useTranslation("core");
  return (
    <div role="tablist" tabIndex={-1} onKeyDown={changeByKey} className="flex gap-4 border-t border-line px-3">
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
          className={`relative h-8 text-xs font-semibold focus-visible:-outline-offset-2 max-sm:h-10 max-sm:min-w-10 ${looks[tab === current ? "current" : "idle"]}`}
        >
          {t(`core:components.textEditor.tabLabel.${tab}`)}
        </button>
      ))}
    </div>
  );
}
