/*
 * Draws the side panel of the file manager: two tabs and, below them, either the links to the
 * sections with a storage meter or the filters. The tabs and the contents are separate components
 * that meet only in the `panel` state from `useFilesPage`, so both must be rendered inside
 * `FilesModule`. The filters come from a dynamic import, hence the Suspense boundary around them.
 */
import { Delete20Regular, HardDrive20Regular, Home20Regular, Person20Regular } from "@fluentui/react-icons";
import Tab from "@mui/material/Tab";
import Tabs from "@mui/material/Tabs";
import { memo, Suspense } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import { lazyNamed } from "#core/lazy.ts";
import { formatByteSize } from "../fileTypes.ts";
import { useFilesPage } from "./FilesModule.tsx";
import { sections } from "./location.ts";
import { useStatisticsRequest } from "./statistics.ts";

const FilesFilters = lazyNamed(() => import("./FilesFilters.tsx"), "FilesFilters");

/**
 * Keyed by the names in `sections`: a section added there needs an icon here, since React throws
 * when asked to render an undefined component.
 */
const icons = { home: Home20Regular, personal: Person20Regular, trash: Delete20Regular, storage: HardDrive20Regular };
/**
 * Each name goes into a tab's id, such as `files-filters`, which the panel refers to in
 * `aria-labelledby`, and into the key of its label.
 */
const tabs = ["navigation", "filters"] as const;
type Panel = ReturnType<typeof useFilesPage>["panel"];

/** Switches the contents of the panel beside the files. */
export function FilesTabs() {
  const { tab, setTab } = useFilesPage().panel;
  // Passes the two values one by one, because the `panel` object is new at each rendering and
  // would defeat the memo. `setTab` is a state setter with a stable identity, so the parent causes
  // a new rendering only when `tab` changes.
  return <PanelTabs {...{ tab, setTab }} />;
}

/** Memoized, since tabs measure themselves at each rendering, which forces a layout of the whole page. */
const PanelTabs = memo(({ tab, setTab }: Pick<Panel, "tab" | "setTab">) => {
  const { t } = useTranslation("files");
  return (
    <Tabs value={tab} onChange={(_, next) => setTab(next)} variant="fullWidth" className="-ml-4 min-h-11!">
      {tabs.map((name) => (
        <Tab
          key={name}
          value={name}
          id={`files-${name}`}
          aria-controls="files-panel"
          label={t(`files:components.filters.tab.${name}`)}
          className="min-h-11!"
        />
      ))}
    </Tabs>
  );
});

/** Shows the sections and the used storage, or the filter by type. */
export function FilesNavigation() {
  const { tab } = useFilesPage().panel;
  return (
    <div id="files-panel" role="tabpanel" aria-labelledby={`files-${tab}`}>
      {tab === "navigation" ? (
        <Sections />
      ) : (
        <Suspense>
          <FilesFilters />
        </Suspense>
      )}
    </div>
  );
}

/**
 * Positioned against the link, which therefore has to be `relative`. The negative left offset
 * equals the `p-3` padding of the nav, which puts the bar at the nav's edge.
 */
const markerClasses = "before:absolute before:inset-y-1.5 before:-left-3 before:w-[3px] before:rounded-r-[3px] before:bg-accent-mark";
const linkClasses = {
  current: `bg-accent-soft font-semibold text-accent-ink ${markerClasses}`,
  other: "text-text hover:bg-hover [&>svg]:text-muted",
};

function Sections() {
  const { t } = useTranslation("files");
  const { currentLocation, systemFolder, list } = useFilesPage();
  return (
    <nav aria-label={t("files:navMenu.files")} className="p-3">
      {sections.map((section) => {
        const Icon = icons[section];
        // In a system folder no section is marked, whatever `currentLocation` holds. The same goes
        // for the time until the location is known.
        const isCurrent = !systemFolder && currentLocation?.section === section;
        return (
          <Link
            key={section}
            to={`/files/${section}`}
            aria-current={isCurrent ? "page" : undefined}
            onClick={() => list.updateFilters({})}
            className={`relative flex h-10 items-center gap-3 rounded-md px-3 lg:h-8 ${linkClasses[isCurrent ? "current" : "other"]}`}
          >
            <Icon />
            {t(`files:components.filesNavigation.${section}`)}
          </Link>
        );
      })}
      <StorageGauge />
    </nav>
  );
}

function StorageGauge() {
  const { t } = useTranslation("files");
  const { result } = useStatisticsRequest("load");
  // Stays 0 until the statistics arrive, as does `total`. A total of 0 gives a width of 0% instead
  // of a division by zero. Otherwise 30 of 120 gives 25%, and 150 of 120 is capped at 100%. Tiny
  // shares still show, as `min-w-1` applies once anything is used.
  const used = (result?.sizeByType ?? []).reduce((sum, { totalSize }) => sum + totalSize, 0);
  const total = result?.totalStorage ?? 0;
  return (
    <div className="mt-4 border-t border-line px-3 pt-4">
      <div
        role="meter"
        aria-label={t("files:components.filesNavigation.storage")}
        aria-valuenow={used}
        aria-valuemax={total}
        aria-valuetext={`${formatByteSize(used)} / ${formatByteSize(total)}`}
        className="h-1 overflow-hidden rounded-sm bg-press"
      >
        <div
          className={`h-full bg-accent-mark ${used ? "min-w-1" : ""}`}
          style={{ width: `${total ? Math.min(100, (used / total) * 100) : 0}%` }}
        />
      </div>
      <p className="mt-2 text-xs text-muted">{result && `${formatByteSize(used)} / ${formatByteSize(total)}`}</p>
    </div>
  );
}
