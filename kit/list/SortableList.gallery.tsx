/*
 * Gallery examples of `SortableList`, each a component with its own state and fixed sample data.
 * They cover a sorted dictionary, rows that can be moved, a list in a dialog, a thousand rows with
 * a search, and the states without rows. `SortableList` only reports a move, so the examples that
 * keep a new order hold the list in state and update it through `applyMove`. The functions that
 * render row ends are declared at module level, which keeps them stable and lets memoized rows
 * skip rendering.
 */
import { AddRegular, ArrowClockwiseRegular, CopyRegular, DeleteRegular, EditRegular, NoteRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import Dialog from "@mui/material/Dialog";
import { useState } from "react";
import type { RequestStatus } from "#core/requests/errors.ts";
import type { OrderDirection } from "#core/requests/query.ts";
import { gallery } from "../gallery/gallery.ts";
import { ActionsMenu } from "../menu/ActionsMenu.tsx";
import { PageBody } from "../page/PageBody.tsx";
import { PageTitleHeader } from "../page/PageTitleHeader.tsx";
import { positionNames } from "./gallery/records.ts";
import { sortByIds, moveId } from "./moves.ts";
import { SortableList, type SortableListMove } from "./SortableList.tsx";
import { SortingControl } from "./SortingControl.tsx";

type Position = { id: string; name: string; usersCount: number; note?: string };
/**
 * The values derive from the index, so they are the same on every load. Index 3 gives 25 % 23 = 2
 * users, and indexes 1, 5 and 9 get a note.
 */
const positions: Position[] = positionNames.map((name, index) => ({
  id: `position-${index}`,
  name,
  usersCount: (index * 7 + 4) % 23,
  note: index % 4 === 1 ? "Asked for by the customer care team" : undefined,
}));

/**
 * Needs nothing but an id, so the same function serves both the positions and the steps.
 */
const menu = ({ id }: { id: string }) => (
  <ActionsMenu
    id={id}
    items={[
      { type: "url", text: "Edit", icon: <EditRegular />, isDefault: true },
      { type: "action", text: "Copy", icon: <CopyRegular /> },
      { type: "divider" },
      { type: "action", text: "Delete", icon: <DeleteRegular />, color: "error", isDelete: true },
    ]}
  />
);

/**
 * The minimum width keeps short numbers aligned on the right across rows, whether or not a note
 * icon precedes them.
 */
const renderEnd = (position: Position) => (
  <>
    {position.note && <NoteRegular fontSize={16} />}
    <span className="min-w-6 text-right">{position.usersCount}</span>
    {menu(position)}
  </>
);

/**
 * The input is uncontrolled: it keeps its own text and only reports changes, so the parent cannot
 * reset it through a prop.
 */
const SearchRow = ({ placeholder, onChange }: { placeholder: string; onChange: (text: string) => void }) => (
  <input
    placeholder={placeholder}
    aria-label={placeholder}
    className="h-11 w-full border-b border-line px-4"
    onChange={({ target }) => onChange(target.value)}
  />
);

/**
 * Sorting compares `field`, not `id`: the second entry is `created_at` in the order state,
 * although its id is `created`.
 */
const fields = [
  { id: "name", text: "Name", field: "name" },
  { id: "created", text: "Created at", field: "created_at" },
  { id: "updated", text: "Updated at", field: "updated_at" },
];

/**
 * Only the direction affects the rows here. The chosen field is displayed in the control, while
 * the sample data keeps its fixed sequence.
 */
function Dictionary() {
  const [order, setOrder] = useState<{ field: string; direction: OrderDirection }>({ field: "name", direction: "asc" });
  // Keeps the field and flips the direction. Choosing the active field again also ends up here,
  // whereas another field starts with `asc`.
  const reverse = () => setOrder(({ field, direction }) => ({ field, direction: direction === "asc" ? "desc" : "asc" }));
  // `toReversed` returns a copy. Reversing in place would change `positions` for the other
  // examples and again with every render.
  const sorted = order.direction === "asc" ? positions : positions.toReversed();
  return (
    <>
      <PageTitleHeader
        title="Positions"
        count={String(positions.length)}
        end={
          <>
            <SortingControl
              sortingFields={fields}
              orderBy={order.field}
              orderDir={order.direction}
              updateOrderDir={reverse}
              updateOrder={({ field }) => (field === order.field ? reverse() : setOrder({ field, direction: "asc" }))}
            />
            <ActionsMenu
              items={[
                // `separate`: a button of its own from this window width, and an entry of the menu below it
                { type: "action", icon: <ArrowClockwiseRegular />, tooltip: "Reload positions list", text: "Reload", separate: "md" },
                {
                  type: "url",
                  url: () => "/new",
                  icon: <AddRegular />,
                  tooltip: "Add position",
                  text: "Add position",
                  color: "primary",
                  separate: "md",
                },
              ]}
            />
          </>
        }
      />
      <PageBody asPaper disablePadding>
        <SortableList list={sorted} status="success" itemEndElement={renderEnd} />
      </PageBody>
    </>
  );
}

const steps = [
  { id: "screening", name: "Screening", color: "lime", ordering: 0 },
  { id: "interview", name: "Interview", color: "sky", ordering: 1 },
  { id: "task", name: "Test task", color: "amber", ordering: 2 },
  { id: "offer", name: "Offer", color: "purple", ordering: 3 },
  { id: "hired", name: "Hired", color: "green", ordering: 4 },
];

/**
 * Goes by ids instead of indexes, because a move can come from a filtered list, where index 2 may
 * be another record than in the full list.
 */
function applyMove<T extends { id: string }>(list: T[], { id, overId }: SortableListMove) {
  const order = list.map((record) => record.id);
  return sortByIds(list, moveId(order, id, overId));
}

function Movable() {
  const [list, setList] = useState(steps);
  // Undefined until the first drop, so the output below the list starts empty.
  const [lastMove, setLastMove] = useState<SortableListMove>();
  // The dropped row stays at its new position only because the list is updated here.
  function handleMove(move: SortableListMove) {
    setLastMove(move);
    setList(applyMove(list, move));
  }
  return (
    <>
      <PageBody asPaper disablePadding>
        <SortableList list={list} status="success" isDraggable onDragEnd={handleMove} itemEndElement={menu} />
      </PageBody>
      <output className="mt-3 block text-muted">{lastMove && JSON.stringify(lastMove)}</output>
    </>
  );
}

/** The dragged copy has to be above the dialog. */
function InDialog() {
  // The list in the dialog is constant and has no `onDragEnd`, so a dropped row returns to its old
  // place.
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Button onClick={() => setOpen(true)}>Open</Button>
      <Dialog open={isOpen} onClose={() => setOpen(false)} slotProps={{ paper: { "aria-label": "Steps", className: "w-120" } }}>
        <SortableList list={steps} status="success" isDraggable itemEndElement={menu} />
      </Dialog>
    </>
  );
}

/**
 * Repeats the positions until there are 1000 records. The remainder keeps the index in range,
 * provided that `positions` is not empty, which the non-null assertion relies on.
 */
const thousand = Array.from({ length: 1000 }, (_, index) => {
  const { name, ...position } = positions[index % positions.length]!;
  // The new id has to come after the spread to replace the copied one, since repeated ids would
  // clash as row keys. Index 0 becomes `many-0` with a name ending in 1.
  return { ...position, id: `many-${index}`, name: `${name} ${index + 1}`, ordering: index };
});

function Thousand() {
  const [search, setSearch] = useState("");
  const [isDraggable, setDraggable] = useState(false);
  const query = search.toLowerCase();
  // Holds the full list. The search narrows it only while rendering, so clearing the text brings
  // all records back, and a move is applied to all records, not just the matches.
  const [list, setList] = useState(thousand);
  return (
    <div className="flex h-150 flex-col">
      <PageBody asPaper disablePadding fullHeight top={<SearchRow placeholder="Search positions" onChange={setSearch} />}>
        <SortableList
          list={list.filter(({ name }) => name.toLowerCase().includes(query))}
          status="success"
          isFiltered={!!search}
          isDraggable={isDraggable && !search}
          onDragEnd={(move) => setList(applyMove(list, move))}
          itemEndElement={renderEnd}
        />
      </PageBody>
      <label className="mt-3">
        <input type="checkbox" checked={isDraggable} onChange={() => setDraggable(!isDraggable)} /> Rows can be moved
      </label>
    </div>
  );
}

function States() {
  // Reloading switches the failed list to `loading` and leaves it there, which shows how the list
  // looks while it retries after an error.
  const [failedStatus, setFailedStatus] = useState<RequestStatus>("error");
  // `narrowed` is not a request status. It maps to `success` like the plain empty list, and
  // differs only by `isFiltered`.
  const statuses = { unset: "unset", success: "success", narrowed: "success", error: failedStatus } as const;
  return (
    <div className="grid gap-5 md:grid-cols-2 xl:grid-cols-4">
      {(["unset", "success", "narrowed", "error"] as const).map((state) => (
        <div key={state} className="h-78 overflow-hidden rounded-lg border border-line bg-surface *:h-full">
          <SortableList list={[]} status={statuses[state]} isFiltered={state === "narrowed"} onReload={() => setFailedStatus("loading")} />
        </div>
      ))}
    </div>
  );
}

export default gallery("Lists of one column", { Dictionary, Movable, InDialog, Thousand, States });
