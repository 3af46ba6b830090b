/*
 * Shows the table as four kinds of page would use it: paged, searched, changing single records,
 * and empty in several request states. The demos play the part of the page: they keep page, order
 * and search in React state and pass the resulting records down, because the table itself neither
 * slices nor filters its list. What a user does in the bars or the column titles comes back
 * through callbacks, changes that state and renders the table again.
 */
import Button from "@mui/material/Button";
import { useEffect, useState } from "react";
import type { OrderDirection } from "#core/requests/query.ts";
import { SearchField } from "../form/SearchField.tsx";
import { gallery } from "../gallery/gallery.ts";
import type { CommonTableColumn } from "./columns.ts";
import { CommonTable } from "./CommonTable.tsx";
import { columns } from "./gallery/people.tsx";
import { makePeople, type Person } from "./gallery/records.ts";
import { ListPanel } from "./ListPanel.tsx";
import { TablePagination } from "./TablePagination.tsx";

/**
 * Built once for the module, so records keep their identity between renders and unchanged rows can
 * be skipped.
 */
const everybody = makePeople(1000);
const urlOf = ({ id }: { id: string }) => `/users/${id}`;

function Employees() {
  // A click on the active ascending column turns it to descending; any other click gives
  // ascending. From the initial state, clicking "updated_at" gives "asc", and clicking it again
  // "desc".
  const [{ by, dir }, setOrder] = useState<{ by: string; dir: OrderDirection }>({ by: "updated_at", dir: "desc" });
  // Counted from zero. Page 2 shows slice(50, 63), which is 13 records; 148 entries at 25 per page
  // make six pages, so the last is page 5 and starts at record 125.
  const [page, setPage] = useState(0);
  return (
    <ListPanel
      bottomBar={<TablePagination count={148} page={page} rowsPerPage={25} onPageChange={setPage} onRowsPerPageChange={() => {}} />}
      topBar={<SearchField placeholder="Search employees" onChange={() => {}} />}
    >
      <CommonTable
        // Only half of each page, to keep the gallery short.
        list={everybody.slice(page * 25, page * 25 + 13)}
        status="success"
        columns={columns}
        url={urlOf}
        active={by}
        direction={dir}
        onSort={(name) => setOrder({ by: name, dir: name === by && dir === "asc" ? "desc" : "asc" })}
      />
    </ListPanel>
  );
}

function Thousand() {
  const [search, setSearch] = useState("");
  // Names are lowercased as well, so case doesn't matter. An empty query is contained in every
  // name and keeps the whole list.
  const query = search.toLowerCase();
  return (
    <div className="h-150">
      <ListPanel topBar={<SearchField placeholder="Search employees" onChange={setSearch} />}>
        <CommonTable
          list={everybody.filter(({ name }) => name.toLowerCase().includes(query))}
          status="success"
          columns={columns}
          url={urlOf}
          scrollKey={search}
          isFiltered={!!search}
        />
      </ListPanel>
    </div>
  );
}

/**
 * Kept outside React state, because storing a name there would itself cause another render.
 * Reading it with splice(0) also empties it, so each report covers only the time since the
 * previous one.
 */
const renderedNames: string[] = [];
function TrackedName({ name }: Person) {
  // Without a dependency array, the effect runs after every committed render of the cell. `void`
  // drops the number that push returns, since an effect may only return a cleanup function.
  useEffect(() => void renderedNames.push(name));
  return name;
}
/**
 * Must stay outside the component: a new array on each render would count as changed columns and
 * re-render all rows, which would spoil the report.
 */
const live: CommonTableColumn<Person>[] = [{ title: "Name", type: "text", content: (person) => <TrackedName {...person} /> }];

/** Table that reports which rows a change has re-rendered. */
function Live() {
  const [list, setList] = useState(() => makePeople(4));
  const [output, setOutput] = useState("");
  // Only the record at index 1 is replaced by a new object. The other three keep their reference,
  // so their memoized rows can skip the render.
  const rename = () => setList(list.map((person, index) => (index === 1 ? { ...person, name: "Jonas Berg" } : person)));
  return (
    <>
      <ListPanel>
        <CommonTable list={list} status="success" columns={live} url={(person) => `/users/${person.id}`} state={{ returnTo: "/users" }} />
      </ListPanel>
      <Button onClick={rename}>Rename the second</Button>
      <Button onClick={() => setOutput(renderedNames.splice(0).join(", "))}>Which were drawn?</Button>
      <output>{output}</output>
    </>
  );
}

/**
 * Each entry holds a status and, optionally, `isFiltered`. `as const` keeps the statuses as
 * literal types instead of plain strings. The list is fixed, so its index can serve as key.
 */
const States = () => (
  <div className="grid gap-5 xl:grid-cols-2">
    {([["unset"], ["success"], ["success", true], ["error"]] as const).map(([status, isFiltered], index) => (
      <div key={index} className="h-90">
        <ListPanel>
          <CommonTable list={[]} status={status} columns={columns} perPage={7} isFiltered={isFiltered} onReload={() => {}} />
        </ListPanel>
      </div>
    ))}
  </div>
);

export default gallery("Tables", { Employees, Thousand, Live, States });
