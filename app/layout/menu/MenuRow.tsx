import { AddRegular } from "@fluentui/react-icons";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { focusPage } from "../SkipLink.tsx";
import type { MenuEntry } from "#core/feature.ts";
import { LAYOUT_HEADER_HEIGHT } from "#core/layout/layoutSlice.ts";
import { PageLink } from "#core/navigation/PageLink.tsx";
import { isIosDevice } from "#core/device/device.ts";

/**
 * Returns the translated title. The titles of all sections are copied into the namespace "menu", so that the menu does not load the texts
 * of each section. There, the title "quizzes:navMenu.tests" has the key "quizzes.navMenu.tests".
 */
function useEntryTitle({ title }: MenuEntry) {
  const { t } = useTranslation(["layouts", "menu"]);
  return t(title.startsWith("layouts:") ? title : `menu:${title.replace(":", ".")}`);
}

type MenuRowProps = {
  entry: MenuEntry;
  isActive: boolean;
  isSmall: boolean;
  isChild: boolean;
  /** Only for entries with children. */
  isOpen?: boolean;
  onToggle: () => void;
  /** Content at the end of the row. */
  children: ReactNode;
};

const rowClassName =
  "relative flex w-full items-center gap-2.5 rounded-md pr-1.5 text-left text-base hover:bg-hover focus-visible:-outline-offset-2 lg:text-sm";
const activeStripe =
  "before:absolute before:inset-y-[5px] before:-left-3 before:w-[3px] before:rounded-r-[3px] before:bg-accent-mark max-lg:before:inset-y-[9px]";
const stateClassNames = {
  current: `bg-accent-soft font-semibold text-accent-ink hover:bg-accent-soft ${activeStripe}`,
  containsCurrent: "font-semibold text-accent-ink",
  other: "text-text hover:text-ink",
};

/** Scrolls to the entry of the current page, if it is not visible. */
function scrollEntryIntoView(entry: HTMLElement | null) {
  if (!entry) return;
  // An observer instead of measuring, which would force a layout during rendering.
  const observer = new IntersectionObserver(
    ([intersection]) => {
      observer.disconnect();
      if (intersection!.intersectionRatio < 1) entry.scrollIntoView({ block: "center" });
    },
    { rootMargin: `-${LAYOUT_HEADER_HEIGHT}px 0px 0px` },
  );
  observer.observe(entry);
  return () => observer.disconnect();
}

export function MenuRow({ entry, isActive, isSmall, isChild, isOpen, onToggle, children }: MenuRowProps) {
  const title = useEntryTitle(entry);
  const Icon = (isActive && entry.activeIcon) || entry.icon;
  const isFolder = isOpen !== undefined;
  const activeClassName = isFolder ? stateClassNames.containsCurrent : stateClassNames.current;
  const heightClassName = isChild ? "h-10 lg:h-7" : "h-10 lg:h-[30px]";
  const paddingClassName = isSmall ? "pl-[13px]" : "pl-2.5";
  const className = `${rowClassName} ${isActive ? activeClassName : stateClassNames.other} ${heightClassName} ${paddingClassName}`;

  const content = (
    <>
      {!isChild && (
        <span className={`relative flex size-5 flex-none ${isActive ? "" : "text-muted"}`}>
          {Icon && <Icon fontSize={20} />}
          {entry.isInBeta && (
            <small className="absolute -top-1.5 -right-2 rounded-sm bg-accent px-0.5 text-[8px]/[10px] text-on-accent">Beta</small>
          )}
        </span>
      )}
      <span className="truncate folded:sr-only">{title}</span>
      <span className="ml-auto flex items-center folded:hidden">{children}</span>
    </>
  );
  if (isFolder)
    return (
      <button type="button" aria-expanded={isOpen} className={className} onClick={onToggle}>
        {content}
      </button>
    );
  return entry.path ? (
    <PageLink
      onClick={focusPage}
      ref={isActive ? scrollEntryIntoView : undefined}
      to={entry.path}
      aria-current={isActive ? "page" : undefined}
      className={className}
    >
      {content}
    </PageLink>
  ) : (
    <div className={className}>{content}</div>
  );
}

/** Link to the form for a new record. Touch and iOS devices always show it, others on hover and focus, or with `isShown`. */
export function CreateShortcut({ entry, to, isShown }: { entry: MenuEntry; to: string; isShown: boolean }) {
  const { t } = useTranslation("layouts");
  const title = useEntryTitle(entry);
  const shownOnHover = "opacity-0 group-hover/row:opacity-100 focus-visible:opacity-100 pointer-coarse:opacity-100";
  return (
    <PageLink
      to={to}
      onClick={focusPage}
      aria-label={`${t("layouts:navMenu.navBarItem.create")} ${title}`}
      className={`absolute inset-y-0 right-0 flex w-10 items-center justify-end rounded-md pr-1.5 text-accent-ink hover:text-accent-hover focus-visible:-outline-offset-2 lg:w-7 folded:hidden ${isShown || isIosDevice() ? "" : shownOnHover}`}
    >
      <AddRegular fontSize={16} />
    </PageLink>
  );
}
