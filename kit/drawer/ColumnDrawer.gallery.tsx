/*
 * Demonstrates ColumnDrawer in two layouts: a list beside an article, and a chat column between
 * two panels. Each example keeps the open flags in its own state and passes them down. The same
 * toggle goes to a panel's toolbar and to the column's toolbar, so both change one flag.
 */
import { useState } from "react";
import { SearchField } from "../form/SearchField.tsx";
import { gallery } from "../gallery/gallery.ts";
import { PageBody } from "../page/PageBody.tsx";
import { ColumnDrawer } from "./ColumnDrawer.tsx";

/**
 * The order matters: Entries highlights index 1, here "First week", which is also the heading of
 * Article.
 */
const articles = ["Welcome to Northbeam", "First week", "House rules", "People and pay", "Engineering handbook", "Security", "Office life"];

/**
 * Marks the second row as the current one, whatever the list contains. The text serves as the
 * React key, so entries must be unique within a list.
 */
const Entries = ({ list }: { list: string[] }) => (
  <ul className="p-3">
    {list.map((entry, index) => (
      <li
        key={entry}
        className={`flex h-8 items-center rounded-md px-3 ${index === 1 ? "bg-accent-soft font-semibold text-accent-ink" : "text-text hover:bg-hover"}`}
      >
        {entry}
      </li>
    ))}
  </ul>
);
const Article = () => (
  <div className="overflow-y-auto px-4 py-5 lg:px-12 lg:py-7">
    <h2 className="mb-3 text-[24px]/[32px] font-bold text-ink">First week</h2>
    <p className="text-base">
      You have arrived. Nobody expects results this week: meet people, get your tools running and read what is marked here.
    </p>
  </div>
);

function Knowledge() {
  const [isOpen, setOpen] = useState(true);
  // Negates the flag of the current render: the panel starts open, so the first call sets false
  // and the next render's toggle sets true.
  const toggle = () => setOpen(!isOpen);
  return (
    <div className="h-120">
      <PageBody asPaper disablePadding fullHeight>
        <ColumnDrawer
          leftDrawer={{
            open: isOpen,
            width: "small",
            sticky: true,
            toolbar: { children: <SearchField placeholder="Search" onChange={() => {}} className="border-b-0" />, onLeftDrawer: toggle },
            children: <Entries list={articles} />,
          }}
          toolbar={{ onLeftDrawer: toggle }}
          isHeightFull
        >
          <Article />
        </ColumnDrawer>
      </PageBody>
    </div>
  );
}

function Messages() {
  // Two separate flags, both false at first, so opening one panel does not close the other.
  const [isLeftOpen, setLeftOpen] = useState(false);
  const [isRightOpen, setRightOpen] = useState(false);
  const [toggleLeft, toggleRight] = [() => setLeftOpen(!isLeftOpen), () => setRightOpen(!isRightOpen)];
  return (
    <div className="h-120">
      <PageBody asPaper disablePadding fullHeight>
        <ColumnDrawer
          leftDrawer={{
            open: isLeftOpen,
            toolbar: { children: <b>Chats</b>, onLeftDrawer: toggleLeft },
            children: <Entries list={["Amara Okafor", "Jonas Lindqvist", "Lucía Ferrer"]} />,
          }}
          rightDrawer={{
            open: isRightOpen,
            isExist: true,
            width: "medium",
            alwaysShowClose: true,
            toolbar: { children: <b>Jonas Lindqvist</b>, onRightDrawer: toggleRight },
            children: <p className="p-4">Engineering manager, works from Kyiv</p>,
          }}
          toolbar={{ children: <b className="text-ink">Jonas Lindqvist</b>, onLeftDrawer: toggleLeft, onRightDrawer: toggleRight }}
        >
          <p className="p-4">Shall we meet on Monday?</p>
        </ColumnDrawer>
      </PageBody>
    </div>
  );
}

/**
 * The property names are part of what the gallery receives, so renaming a component here also
 * changes its key.
 */
export default gallery("Panels beside a column", { Knowledge, Messages });
