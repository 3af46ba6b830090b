import Tab from "@mui/material/Tab";
import Tabs from "@mui/material/Tabs";
import { memo, type ReactNode } from "react";
import { CountBadge } from "../feedback/CountBadge.tsx";

export type PageTab<N extends string> = { name: N; label: ReactNode; /** Number of pending entries. */ count?: number };

type PageTabsProps<N extends string> = {
  tabs: readonly PageTab<N>[];
  selected: N;
  onSelect: (name: N) => void;
  className?: string;
};

/** Highest number shown; larger ones appear as "9+". */
const maxCount = 9;

/** Badge with a count; hidden for zero. */
export const PendingCount = ({ count = 0, className }: { count?: number; className?: string }) =>
  count > 0 && <CountBadge className={className}>{count > maxCount ? `${maxCount}+` : count}</CountBadge>;

/** Tabs of a page. `TabPanel` shows the content of the selected one. Memoized, because tabs measure their size on each render. */
export const PageTabs = memo(({ tabs, selected, onSelect, className = "" }: PageTabsProps<string>) => (
  <Tabs
    value={selected}
    onChange={(_, name: string) => onSelect(name)}
    variant="scrollable"
    className={`min-w-0 [&_.MuiTab-root]:px-0 [&_.MuiTabs-list]:gap-5 ${className}`}
  >
    {tabs.map(({ name, label, count }) => (
      <Tab
        key={name}
        value={name}
        id={`tab-${name}`}
        aria-controls="panel"
        label={
          <span className="flex items-center gap-1.5">
            <span className="max-w-60 truncate">{label}</span>
            <PendingCount count={count} />
          </span>
        }
      />
    ))}
  </Tabs>
)) as <N extends string>(props: PageTabsProps<N>) => ReactNode;

export const TabPanel = ({ of, children, className }: { of: string; children?: ReactNode; className?: string }) => (
  <div id="panel" role="tabpanel" aria-labelledby={`tab-${of}`} className={className}>
    {children}
  </div>
);
