import { hierarchy, tree, type HierarchyPointNode } from "d3-hierarchy";
import type { Id } from "#common/api.ts";

/** Represents the company itself in place of a department's id. */
export const companyId = "company";

export type MapPerson = {
  id: Id;
  name: string;
  email?: string | null;
  avatar?: Id | null;
  /** Whether the user may only see the person's name. */
  readonly?: boolean;
};

export type MapDepartment = {
  id: Id;
  name: string;
  parentId?: Id | null;
  head?: MapPerson | null;
  usersCount?: number;
};

/** Employees of a department that are loaded so far, and their total number. */
export type MapColumn = { people: MapPerson[]; total: number; isLoading?: boolean };
export type MapColumns = { [department: Id]: MapColumn | undefined };

/** A department with its children, a column of employees, or reserved space. */
export type MapBranch = { id: Id; children: MapBranch[] } & (
  | { type: "department"; department: MapDepartment; canOpen: boolean }
  | { type: "people"; column: MapColumn }
  | { type: "spacer" }
);
export type MapNode = HierarchyPointNode<MapBranch>;

/** Space for a card with its margins. */
const [columnWidth, levelHeight] = [325, 250];
/** Distance between two people in a column. @internal */
export const personStep = 80;

export const isColumnLoaded = ({ people, total }: MapColumn) => people.length >= total;

/** Lays out the expanded part of the company: departments side by side below their parents, with employees in a column. */
export function layOutMap(company: string, departments: MapDepartment[], columns: MapColumns, open: ReadonlySet<Id>): MapNode {
  const departmentIds = new Set(departments.map(({ id }) => id));
  const byParent = Map.groupBy(departments, ({ parentId }) => (parentId && departmentIds.has(parentId) ? parentId : companyId));

  function toBranch(department: MapDepartment): MapBranch {
    const { id, usersCount = 0 } = department;
    const column = columns[id];
    const subdepartments = byParent.get(id) ?? [];
    // `usersCount` includes employees whom the map does not show, so the total of the column is more exact
    const peopleCount = column && !column.isLoading ? column.total : usersCount;
    const branches = open.has(id) ? subdepartments.map(toBranch) : [];
    if (open.has(id) && column?.people.length)
      branches.push({ id: `${id}/people`, type: "people", column, children: reserveSpace(column) });
    return { id, type: "department", department, canOpen: subdepartments.length > 0 || peopleCount > 0, children: branches };
  }
  const layout = tree<MapBranch>()
    .nodeSize([columnWidth, levelHeight])
    .separation((left, right) => (left.parent === right.parent ? 1 : 1.25));
  return layout(hierarchy(toBranch({ id: companyId, name: company }), ({ children }) => children));
}

/** Reserves space on the levels that a long column covers, so that no neighbouring departments are placed there. */
function reserveSpace({ people }: MapColumn): MapBranch[] {
  const levels = Math.ceil(((people.length + 1) * personStep) / levelHeight) - 1;
  let spacers: MapBranch[] = [];
  for (let level = 0; level < levels; level++) spacers = [{ id: "", type: "spacer", children: spacers }];
  return spacers;
}

type Point = { x: number; y: number };

const maxCornerRadius = 35;

/** Returns an SVG path that runs vertically at both ends and crosses half-way, with rounded corners. @internal */
export function linePath(from: Point, to: Point) {
  const [width, height] = [to.x - from.x, to.y - from.y];
  const corner = Math.min(Math.abs(width) / 2, Math.abs(height) / 2, maxCornerRadius);
  const [cornerX, cornerY] = [Math.sign(width) * corner, Math.sign(height) * corner];
  const middle = from.y + height / 2;
  const curve = (x: number, end: string) => `C${x} ${middle} ${x} ${middle} ${end}`;
  return (
    `M${from.x} ${from.y}L${from.x} ${middle - cornerY}${curve(from.x, `${from.x + cornerX} ${middle}`)}` +
    `L${to.x - cornerX} ${middle}${curve(to.x, `${to.x} ${middle + cornerY}`)}L${to.x} ${to.y}`
  );
}

/** Returns the line from a card to its parent. That of a column starts at its last person. */
export function lineToParent({ x, y, data, parent }: MapNode) {
  const path = linePath({ x, y }, parent!);
  return data.type === "people" ? `M${x} ${y + (data.column.people.length - 1) * personStep}L${path.slice(1)}` : path;
}
