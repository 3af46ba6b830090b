/*
 * Combines a searchable tree of tabs in a drawer with the content of the tab whose id is in the
 * URL. The tabs come from the settings store, are reduced to those the user may open, and are then
 * narrowed by the search text. The same text goes on to the open tab, which can highlight the
 * matching fields. Selecting a tab only changes the URL, from which the page derives the tab, its
 * parent and the path in the toolbar.
 */
import { ArrowClockwise20Regular, ChevronRight16Regular, Info20Regular } from "@fluentui/react-icons";
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { Suspense, useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import type { SettingsTab } from "#core/feature.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { matchesSearch } from "#core/lib/search.ts";
import { ColumnDrawer } from "#kit/drawer/ColumnDrawer.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { SearchField } from "#kit/form/SearchField.tsx";
import { LogoLoader } from "#kit/icons/LogoLoader.tsx";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { PageBody } from "#kit/page/PageBody.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { ChildrenBlock } from "./ChildrenBlock.tsx";
import { SettingsTree } from "./SettingsTree.tsx";
import { useSettings } from "./store.ts";
import { filterTabs, findTabs, namespacesOf, parentOf, withChildren } from "./tabs.ts";
import { useTabAccess } from "./useTabAccess.ts";

const icon = <Info20Regular />;

/** Shows the settings tabs of all features as a tree, and the content of the tab in the URL. */
export function SettingsPage() {
  const { pages, status, load } = useSettings();
  // The tabs' titles and keywords are translated with this `t`, so the namespaces used by the
  // pages are requested along with the page's own.
  const { t } = useTranslation(["settings", "core", ...namespacesOf(pages)]);
  const { settingId } = useParams();
  const canOpen = useTabAccess();
  const isNarrow = useMediaQuery((theme: Theme) => theme.breakpoints.down("lg"));
  // The screen width only decides the first state. After that, the toggle buttons and
  // `closeTreeOnNarrow` change it.
  const [isTreeOpen, setTreeOpen] = useState(!isNarrow);
  const [typed, setTyped] = useState("");
  // Trimmed, so that typing only spaces counts as no search and leaves the whole tree visible.
  const search = typed.trim();

  const tabs = useMemo(() => filterTabs(pages, canOpen), [pages, canOpen]);
  // The search compares translated texts, so the result also depends on `t` and is computed again
  // when the language changes.
  const shownTabs = useMemo(() => (search ? findTabs(tabs, (keywords) => matchesSearch(search, keywords, t)) : tabs), [tabs, search, t]);
  // Requires a search text, so a user who simply has no tabs does not get the message that nothing
  // was found.
  const hasNoMatch = !!search && !shownTabs.length;
  // Looks through all pages, not just the permitted or found ones. The open tab therefore stays in
  // place while the search hides it from the tree; `TabContent` checks the access.
  const tab = withChildren(pages).find(({ id }) => id === settingId);
  const parent = parentOf(pages, settingId);

  // on narrow screens the tree covers the page, so it closes after a selection
  const closeTreeOnNarrow = () => isNarrow && setTreeOpen(false);
  // Closes the tree when the window becomes narrow. Widening it again does not reopen the tree.
  // `void` drops the result, since an effect may only return a cleanup function or nothing.
  useEffectOn(() => void closeTreeOnNarrow(), [isNarrow]);
  const toggleTree = () => setTreeOpen(!isTreeOpen);

  const parentIds = parent ? [parent.id] : [];
  // While searching, every tab found is expanded so that matching children are visible. Without a
  // search, only the parent of the open tab is, for instance when a link leads straight to a
  // child.
  const tree = hasNoMatch ? (
    <EmptyStateBox icon={icon} reason="noMatch">
      {t("settings:components.settingsTree.searchNotFound")}
    </EmptyStateBox>
  ) : (
    <SettingsTree
      tabs={shownTabs}
      expand={search ? shownTabs.map(({ id }) => id) : parentIds}
      selected={settingId}
      onSelect={closeTreeOnNarrow}
    />
  );
  const searchField = (
    <SearchField
      placeholder={t("settings:pages.info.textField.placeholder.search")}
      error={hasNoMatch}
      onChange={setTyped}
      className="border-b-0"
    />
  );
  // Disabled during loading, so that repeated clicks do not start further requests.
  const reloadButton = (
    <TooltipIconButton
      title={t("settings:pages.list.tooltip.reloadList")}
      onClick={() => void load()}
      buttonProps={{ disabled: status === "loading" }}
    >
      <ArrowClockwise20Regular className={status === "loading" ? "animate-spin" : ""} />
    </TooltipIconButton>
  );
  return (
    <PageWrapper fullHeight>
      <PageContainer maxWidth="2lg" fullHeight>
        <PageTitleHeader title={t("settings:pages.info.title")} status={status} end={reloadButton} />
        <PageBody asPaper disablePadding fullHeight>
          <ColumnDrawer
            leftDrawer={{
              open: isTreeOpen,
              width: "small",
              sticky: true,
              toolbar: { children: searchField, onLeftDrawer: toggleTree },
              children: tree,
            }}
            toolbar={{ children: !hasNoMatch && tab && <TabPath tab={tab} parent={parent} />, onLeftDrawer: toggleTree }}
            isHeightFull
          >
            <Suspense fallback={<LogoLoader className="m-auto" />}>
              {hasNoMatch && <EmptyStateBox icon={icon}>{t("settings:components.settingsInfoPage.searchNotFound")}</EmptyStateBox>}
              {/* hidden instead of removed when the search finds nothing, so that unsaved input is kept */}
              <div className={hasNoMatch ? "hidden" : "contents"}>{tab && <TabContent tab={tab} search={search} />}</div>
            </Suspense>
          </ColumnDrawer>
        </PageBody>
      </PageContainer>
    </PageWrapper>
  );
}

/**
 * A tab without a component gets the list of its children, which does its own filtering by access.
 * Otherwise nothing is rendered if the user may not open the tab, even if they enter its URL by
 * hand.
 */
function TabContent({ tab, search }: { tab: SettingsTab; search: string }) {
  const canOpen = useTabAccess();
  // The capital letter matters, because JSX takes a lower-case name for an HTML element. The
  // component may be loaded lazily, in which case the page's `Suspense` shows the loader.
  const Pane = tab.component;
  if (!Pane) return <ChildrenBlock tab={tab} search={search} />;
  return canOpen(tab) && <Pane search={search} />;
}

/**
 * Shows "Parent > Tab" for a child tab and just the title for a tab at the top level. Long titles
 * are cut off, while the arrow keeps its size.
 */
function TabPath({ tab, parent }: { tab: SettingsTab; parent?: SettingsTab }) {
  const { t } = useTranslation("settings");
  return (
    <p className="flex min-w-0 items-center gap-1 font-semibold text-ink">
      {parent && (
        <>
          <span className="truncate text-muted">{t(parent.title)}</span>
          <ChevronRight16Regular className="flex-none text-faint" />
        </>
      )}
      <span className="truncate">{t(tab.title)}</span>
    </p>
  );
}
