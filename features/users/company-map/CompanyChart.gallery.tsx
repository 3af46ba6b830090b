/*
 * Shows the company map in the gallery with generated people and a simulated server. `sizes` is
 * the single source: the people, the departments and their nesting are derived from it when the
 * module loads. `Company` then keeps the loaded columns in state and answers the chart's requests
 * with slices of those people after a delay. A second example shows the chart with no departments
 * and no columns.
 */
import { useState } from "react";
import { gallery } from "#kit/gallery/gallery.ts";
import { CompanyChart } from "./CompanyChart.tsx";
import { companyId, type MapColumns, type MapDepartment, type MapPerson } from "./mapTree.ts";

const firstNames = ["Oksana", "Jonas", "Amara", "Tomasz", "Lucía", "Dmytro", "Hannah", "Priya", "Marek", "Sofiia", "Elliot", "Yuki"];
const lastNames = ["Marchenko", "Lindqvist", "Okafor", "Wrona", "Ferrer", "Savchuk", "Weiss", "Raman", "Dvořák", "Bondar", "Grant"];

/**
 * The 12 first names and 11 last names share no factor, so a pair repeats only after 132 people.
 * Person 132 has the name and email of person 0, but the ids, which serve as React keys, still
 * differ.
 */
const makePeople = (count: number, firstIndex: number): MapPerson[] =>
  Array.from({ length: count }, (_, index) => {
    const personIndex = firstIndex + index;
    const first = firstNames[personIndex % firstNames.length]!;
    const last = lastNames[personIndex % lastNames.length]!;
    return { id: `person-${personIndex}`, name: `${first} ${last}`, email: `${first}.${last}@northbeam.com`.toLowerCase() };
  });

/** 150 employees: a large department, nested ones, an empty one, and a few employees without a department. */
const sizes: [id: string, size: number, parentId?: string][] = [
  ["People", 3],
  ["Engineering", 46],
  ["Design", 2],
  ["Sales", 21],
  ["Legal", 0],
  ["Platform", 12, "Engineering"],
  ["Quality & release", 9, "Engineering"],
  ["Incident response", 4, "Platform"],
  ["Customer care", 28, "Sales"],
  ["Key accounts of the northern and eastern regions", 7, "Sales"],
  [companyId, 18],
];
/**
 * Continues across departments so that no id occurs twice: "People" takes 0 to 2, and
 * "Engineering" starts at 3.
 */
let nextIndex = 0;
const everybody = Object.fromEntries(
  sizes.map(([id, size]) => {
    const people = makePeople(size, nextIndex);
    nextIndex += size;
    return [id, people];
  }),
);
/**
 * "Sales" has null as its head and the empty "Legal" gets undefined. Both cards then show the text
 * for a missing head.
 */
const departments: MapDepartment[] = sizes
  .filter(([id]) => id !== companyId)
  .map(([id, usersCount, parentId]) => ({ id, name: id, parentId, usersCount, head: id === "Sales" ? null : everybody[id]![0] }));

const pageSize = 25;

function Company() {
  const withoutDepartment = everybody[companyId]!;
  // Starts complete, because the chart doesn't call `onOpen` for `companyId`.
  const [columns, setColumns] = useState<MapColumns>({ [companyId]: { people: withoutDepartment, total: withoutDepartment.length } });
  function loadMore(id: string) {
    const people = columns[id]?.people ?? [];
    const all = everybody[id]!;
    // The functional update keeps columns of other departments that arrived during the delay.
    const showPeople = (count: number, isLoading: boolean) =>
      setColumns((columns) => ({ ...columns, [id]: { people: all.slice(0, count), total: all.length, isLoading } }));
    showPeople(people.length, true);
    // For "Engineering", the count goes from 0 to 25 and then to 50, where `slice` stops at the 46
    // existing people.
    setTimeout(() => showPeople(people.length + pageSize, false), 300);
  }
  return (
    <div className="h-[700px] border border-line">
      <CompanyChart
        company="Northbeam"
        departments={departments}
        columns={columns}
        linkTo={({ id }) => ({ to: `/CompanyChart?person=${id}` })}
        onOpen={(id) => {
          // A reopened department keeps its people. An empty one isn't requested again either,
          // since its column object exists.
          if (!columns[id]) loadMore(id);
        }}
        onMore={loadMore}
      />
    </div>
  );
}

const nothing = () => undefined;

export default gallery("Company map", {
  Company,
  "Without departments": () => (
    <div className="h-52 border border-line">
      <CompanyChart company="Northbeam" departments={[]} columns={{}} linkTo={nothing} onOpen={nothing} onMore={nothing} />
    </div>
  ),
});
