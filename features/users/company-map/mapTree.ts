import { hierarchy, tree, type HierarchyPointNode } from "d3-hierarchy";
import type { Id } from "#common/api.ts";

/** Represents the company itself in place of a department's id. */
export const companyId = "company";

export type MapPerson = {
  id: Id;
  name: string;
  email?: string | null;
  avatar?: Id | null;
  /** Whether only the name is known. */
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
export type MapBranch = { id: Id; below: MapBranch[] } & (
  | { type: "department"; department: MapDepartment; canOpen: boolean }
  | { type: "people"; column: MapColumn }
  | { type: "room" }
);
export type MapNode = HierarchyPointNode<MapBranch>;

const [cardWidth, levelHeight] = [325, 250];
/** Distance between two people in a column. */
export const personStep = 80;

export const isColumnLoaded = ({ people, total }: MapColumn) => people.length >= total;

/** Lays out the expanded part of the company: departments side by side below their parents, with employees in a column. */
export function layOutMap(company: string, departments: MapDepartment[], columns: MapColumns, open: ReadonlySet<Id>): MapNode {
  const known = new Set(departments.map(({ id }) => id));
  const byParent = Map.groupBy(departments, ({ parentId }) => (parentId && known.has(parentId) ? parentId : companyId));

  function grow(department: MapDepartment): MapBranch {
    const { id, usersCount = 0 } = department;
    const column = columns[id];
    const below = byParent.get(id) ?? [];
    const people = column && !column.isLoading ? column.total : usersCount;
    const branches = open.has(id) ? below.map(grow) : [];
    if (open.has(id) && column?.people.length) branches.push({ id: `${id}/people`, type: "people", column, below: keepRoom(column) });
    return { id, type: "department", department, canOpen: below.length > 0 || people > 0, below: branches };
  }
  const place = tree<MapBranch>()
    .nodeSize([cardWidth, levelHeight])
    .separation((left, right) => (left.parent === right.parent ? 1 : 1.25));
  return place(hierarchy(grow({ id: companyId, name: company }), ({ below }) => below));
}

/** Reserves space on the levels that a long column covers, so that no neighbouring departments are placed there. */
function keepRoom({ people }: MapColumn): MapBranch[] {
  const levels = Math.ceil(((people.length + 1) * personStep) / levelHeight) - 1;
  let below: MapBranch[] = [];
  for (let level = 0; level < levels; level++) below = [{ id: "", type: "room", below }];
  return below;
}

type Point = { x: number; y: number };

/** Returns an SVG path that runs vertically at both ends and crosses half-way, with rounded corners. */
export function linkPath(from: Point, to: Point) {
  const [width, height] = [to.x - from.x, to.y - from.y];
  const corner = Math.min(Math.abs(width) / 2, Math.abs(height) / 2, 35);
  const [aside, along] = [Math.sign(width) * corner, Math.sign(height) * corner];
  const middle = from.y + height / 2;
  const turn = (x: number, end: string) => `C${x} ${middle} ${x} ${middle} ${end}`;
  return (
    `M${from.x} ${from.y}L${from.x} ${middle - along}${turn(from.x, `${from.x + aside} ${middle}`)}` +
    `L${to.x - aside} ${middle}${turn(to.x, `${to.x} ${middle + along}`)}L${to.x} ${to.y}`
  );
}

/** Returns the line from a card to its parent. That of a column starts at its last person. */
export function linkOf({ x, y, data, parent }: MapNode) {
  const path = linkPath({ x, y }, parent!);
  return data.type === "people" ? `M${x} ${y + (data.column.people.length - 1) * personStep}L${path.slice(1)}` : path;
}
