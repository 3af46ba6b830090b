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
  /** Total number of records. */
  count: number;
  records: { status: RequestStatus; search?: string; updateSearch?: (search: string) => void };
  /** Placeholder of the search field. If undefined, the list has no search. */
  searchPlaceholder?: string;
  /** Filter panel with its title. `isClosed` forces it closed. */
  filter?: { title: string; panel: ReactNode; isClosed?: boolean };
  /** Returns the commands next to the title, one of which toggles the filters. */
  tools?: (toggleFilter: () => void) => ReactNode;
  /** Removes the background behind the rows, unless `renderWithSidebar` is set. */
  isTransparent?: boolean;
  /** Card between title and list. */
  above?: ReactNode;
  bottom?: ReactNode;
  /** Renders rows and search next to other content, such as a tree. */
  renderWithSidebar?: (list: { rows: ReactNode; search: ReactNode }) => ReactNode;
  maxWidth?: PageWidth;
  children: ReactNode;
};

/** Frame of a list: title, count, commands, search and filters. */
export function ListFrame(props: ListFrameProps) {
  const { title, subtitle, count, records, searchPlaceholder, filter, tools, isTransparent = false, above, bottom } = props;
  const { renderWithSidebar, maxWidth = "4xl", children } = props;
  const { status, search = "", updateSearch = noop } = records;
  // A list with a subtitle is a page below its section, so it needs its own name.
  usePageName(subtitle ? title : null);
  const [isFilterOpen, setFilterOpen] = useState(false);
  if (filter?.isClosed && isFilterOpen) setFilterOpen(false);
  const hasBackground = !isTransparent || !!renderWithSidebar;
  let searchClassName;
  if (isTransparent) searchClassName = "mb-2";
  if (renderWithSidebar) searchClassName = "border-b-0";
  const searchField = searchPlaceholder && (
    <SearchField
      placeholder={searchPlaceholder}
      search={search}
      onChange={updateSearch}
      withBg={!hasBackground}
      className={searchClassName}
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
        <PageBody asPaper={hasBackground} disablePadding fullHeight top={!renderWithSidebar && searchField} bottom={bottom}>
          {renderWithSidebar ? renderWithSidebar({ rows: children, search: searchField }) : children}
        </PageBody>
      </PageContainer>
    </PageWrapper>
  );
}
