import { useState, type ReactNode } from "react";
import { noop, type RequestStatus } from "#core/requests/errors.ts";
import { usePageName } from "#core/navigation/usePageTitle.ts";
import { SearchField } from "../form/SearchField.tsx";
import { PageBody } from "../page/PageBody.tsx";
import { PageContainer, type PageWidth } from "../page/PageContainer.tsx";
import { PageTitleHeader } from "../page/PageTitleHeader.tsx";
import { PageWithDrawer } from "../page/PageWithDrawer.tsx";
import { PageWrapper } from "../page/PageWrapper.tsx";

type ListFrameProps = {
  title: string;
  subtitle?: ReactNode;
  /** How many records there are. */
  count: number;
  records: { status: RequestStatus; search?: string; updateSearch?: (search: string) => void };
  /** Without it the list cannot be searched. */
  searchPlaceholder?: string;
  /** The panel beside the list, with its title. It closes where it would change what must stand still. */
  filter?: { title: string; panel: ReactNode; isClosed?: boolean };
  /** The commands at the end of the title's line; one of them opens the filters. */
  tools?: (toggleFilter: () => void) => ReactNode;
  /** On the page itself, not on a sheet. */
  isBare?: boolean;
  /** A card of its own between title and list. */
  above?: ReactNode;
  bottom?: ReactNode;
  /** Puts the rows and their search beside something else on the sheet, such as a tree. */
  beside?: (list: { rows: ReactNode; search: ReactNode }) => ReactNode;
  maxWidth?: PageWidth;
  children: ReactNode;
};

/** What stands around every list: title and number, commands, search and filters. */
export function ListFrame(props: ListFrameProps) {
  const { title, subtitle, count, records, searchPlaceholder, filter, tools, isBare = false, above, bottom } = props;
  const { beside, maxWidth = "4xl", children } = props;
  const { status, search = "", updateSearch = noop } = records;
  // a list with a way back is one of several pages below its section
  usePageName(subtitle ? title : null);
  const [isFilterOpen, setFilterOpen] = useState(false);
  if (filter?.isClosed && isFilterOpen) setFilterOpen(false);
  const field = searchPlaceholder && (
    <SearchField
      placeholder={searchPlaceholder}
      search={search}
      onChange={updateSearch}
      withBg={isBare && !beside}
      className={beside ? "border-b-0" : isBare ? "mb-2" : undefined}
    />
  );
  const toggleFilter = () => setFilterOpen((isOpen) => !isOpen);

  return (
    <PageWrapper fullHeight>
      {filter && (
        <PageWithDrawer open={isFilterOpen} onClose={toggleFilter} title={filter.title} isSticky>
          {filter.panel}
        </PageWithDrawer>
      )}
      <PageContainer maxWidth={maxWidth} fullHeight>
        <PageTitleHeader
          title={title}
          subtitle={subtitle}
          count={status === "error" ? undefined : String(count)}
          status={status}
          end={tools?.(toggleFilter)}
        />
        {above && <div className="relative z-10 mb-3 flex-none">{above}</div>}
        <PageBody asPaper={!isBare || !!beside} disablePadding fullHeight top={!beside && field} bottom={bottom}>
          {beside ? beside({ rows: children, search: field }) : children}
        </PageBody>
      </PageContainer>
    </PageWrapper>
  );
}
