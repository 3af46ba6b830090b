/*
 * Gallery examples of the page frame, built from the real layout components with sample data. Two
 * of them are whole pages that hold the open state of their drawer; the others line up variants of
 * the title and of the empty state. The pages show both places for a drawer: inside `PageWrapper`,
 * or next to it as a sibling.
 */
import { AddRegular, BoxRegular, CloudOffRegular, CommentRegular, FilterRegular, SearchRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useState } from "react";
import { CardBox } from "../card/CardBox.tsx";
import { TooltipIconButton } from "../feedback/TooltipIconButton.tsx";
import { gallery } from "../gallery/gallery.ts";
import { EmptyStateBox } from "./EmptyStateBox.tsx";
import { GoBackButton } from "./GoBackButton.tsx";
import { NavListItem } from "./NavListItem.tsx";
import { PageBody } from "./PageBody.tsx";
import { PageContainer } from "./PageContainer.tsx";
import { PageTitleHeader } from "./PageTitleHeader.tsx";
import { PageWithDrawer } from "./PageWithDrawer.tsx";
import { PageWrapper } from "./PageWrapper.tsx";

/**
 * The names double as React keys in the list, so they have to be unique.
 */
const people = ["Oksana Marchenko", "Jonas Lindqvist", "Amara Okafor", "Tomasz Wrona", "Lucía Ferrer", "Dmytro Savchuk"];
/**
 * The fixed height gives the `h-full` elements inside something to fill, and a page that is higher
 * scrolls within the frame instead of the gallery.
 */
const frame = "-mx-6 -mb-6 flex h-[640px] overflow-auto border-y border-line";

/**
 * `onClick` is optional, so that a button can be shown for its look alone, as "Add employee" is.
 */
type ToolProps = { title: string; icon: React.ReactNode; onClick?: () => void; isPrimary?: boolean };
const Tool = ({ title, icon, onClick, isPrimary = false }: ToolProps) => (
  <TooltipIconButton
    title={title}
    onClick={onClick}
    buttonProps={isPrimary ? { className: "bg-accent text-on-accent hover:bg-accent-hover" } : {}}
  >
    {icon}
  </TooltipIconButton>
);

/**
 * The drawer comes before the container in the row of `PageWrapper`, so it sits on the left,
 * matching its default anchor. The first four rows (`index < 4`) are links and the last two plain,
 * to compare both kinds. The links pass a `returnTo` without a title, for which `GoBackButton`
 * shows its generic label.
 */
function ListPage() {
  // Starts open. The filter button toggles it, and the drawer's `onClose` only ever closes it.
  const [isOpen, setOpen] = useState(true);
  return (
    <div className={frame}>
      <PageWrapper fullHeight>
        <PageWithDrawer title="Filter" open={isOpen} onClose={() => setOpen(false)} isSticky>
          {["Departments", "Roles", "Languages", "Skills"].map((name) => (
            <div key={name} className="border-b border-line py-1.5">
              <div className="text-ink">{name}</div>
              <div className="text-xs text-faint">Select {name.toLowerCase()}</div>
            </div>
          ))}
        </PageWithDrawer>
        <PageContainer maxWidth="4xl" fullHeight>
          <PageTitleHeader
            title="Employees"
            count="148"
            end={
              <>
                <Tool title="Toggle filter panel" icon={<FilterRegular />} onClick={() => setOpen(!isOpen)} />
                <Tool title="Add employee" icon={<AddRegular />} isPrimary />
              </>
            }
          />
          <PageBody asPaper disablePadding fullHeight>
            <ul className="p-2">
              {people.map((name, index) => (
                <NavListItem key={name} canNavigate={index < 4} to="/CardBox" state={{ returnTo: "/PageWithDrawer" }}>
                  {name}
                </NavListItem>
              ))}
            </ul>
          </PageBody>
        </PageContainer>
      </PageWrapper>
    </div>
  );
}

/**
 * The drawer follows `PageWrapper` in the flex row, so it is at the right edge and takes its width
 * from the whole page, including the coloured band. `isVariantTemporary` makes it cover the page
 * below the "2xl" breakpoint instead of "md". With the status "loading" it shows a placeholder, so
 * it needs no children. The overlong title shows how the header copes with lack of space.
 */
function RecordPage() {
  const [isOpen, setOpen] = useState(true);
  return (
    <div className={frame}>
      <PageWrapper>
        <PageContainer maxWidth="2lg">
          <PageTitleHeader
            title="Daria Kovalenko, lead product designer for the instruments that are read in rain, in fog and at night"
            subtitle={<GoBackButton to="/CardBox" text="Back to employees" />}
            end={<Tool title="Comments" icon={<CommentRegular />} onClick={() => setOpen(!isOpen)} />}
          />
          <CardBox title="Main information">daria.kovalenko@northbeam.com</CardBox>
        </PageContainer>
      </PageWrapper>
      <PageWithDrawer
        title="Comments"
        open={isOpen}
        onClose={() => setOpen(false)}
        anchor="right"
        size="large"
        isVariantTemporary
        isOverflow={false}
        status="loading"
      />
    </div>
  );
}

/**
 * In order: a count of "0", which is still displayed; a spinner in place of the count, with the
 * chevron kept; a spinner alone; and the bare title, since an error adds nothing here.
 */
const Titles = () => (
  <>
    <PageTitleHeader title="Positions" count="0" status="success" />
    <PageTitleHeader title="Positions" count="25" status="loading" />
    <PageTitleHeader title="Positions" status="loading" />
    <PageTitleHeader title="Positions" status="error" />
  </>
);

/**
 * A common height and border, so that the variants can be compared side by side.
 */
const box = "h-78 rounded-lg border border-line bg-surface";
/**
 * Covers the default reason, "noMatch", "failed" with a button among the children, and the loading
 * state.
 */
const EmptyStates = () => (
  <div className="grid gap-6 md:grid-cols-4">
    <EmptyStateBox className={box} icon={<BoxRegular />}>
      No data
    </EmptyStateBox>
    <EmptyStateBox className={box} icon={<SearchRegular />} reason="noMatch">
      There are no items matching search parameters...
    </EmptyStateBox>
    <EmptyStateBox className={box} icon={<CloudOffRegular />} reason="failed">
      Uncaught server error, please try again later
      <Button variant="outlined">Reload</Button>
    </EmptyStateBox>
    <EmptyStateBox className={`relative ${box}`} icon={<BoxRegular />} loading>
      No data
    </EmptyStateBox>
  </div>
);

/**
 * The shorthand properties pass each component under its own name, so renaming a function also
 * renames its key.
 */
export default gallery("Page frame", { ListPage, RecordPage, Titles, EmptyStates });
