/*
 * Checks the geometry of the company map and which departments can be opened, by calling the
 * layout functions directly without rendering. Small builders create departments and columns,
 * `layOutMap` turns them into positioned nodes, and the assertions read ids, coordinates or SVG
 * paths from these. Card sizes are repeated here as plain numbers, so they must be kept in step
 * with the real cards by hand.
 */
import { expect, test } from "vitest";
import { companyId, layOutMap, lineToParent, linePath, personStep, type MapColumns, type MapDepartment } from "./mapTree.ts";

const department = (id: string, parentId: string | null = null, usersCount = 0): MapDepartment => ({ id, name: id, parentId, usersCount });
const column = (count: number, total = count) => ({
  people: Array.from({ length: count }, (_, index) => ({ id: `${index}`, name: `Person ${index}` })),
  total,
});
const openAll = (departments: MapDepartment[]) => new Set([companyId, ...departments.map(({ id }) => id)]);

test("cards do not overlap if all departments are open", () => {
  const names = ["a", "b", "c", "a1", "a2", "a11", "a111", "a1111", "b1", "b11", "b111", "c1"];
  // The parent is the name without its last character: "a111" goes below "a11", while "a" leaves
  // an empty string, which becomes null and puts it below the company.
  const departments = names.map((name) => department(name, name.slice(0, -1) || null));
  const columns: MapColumns = { [companyId]: column(30), a: column(4), b: column(12), a2: column(7), a1111: column(1), c1: column(40) };
  // departments are 275 by 150 pixels, people 250 by 60
  const cards = layOutMap("Company", departments, columns, openAll(departments))
    .descendants()
    .flatMap(({ x, y, data }) => {
      // A node's position is the centre of its card. For a column it is the centre of the first
      // person, so a column of 4 ends at y + 30 + 3 * 80.
      if (data.type === "department") return { left: x - 137.5, right: x + 137.5, top: y - 75, bottom: y + 75 };
      if (data.type === "people")
        return { left: x - 125, right: x + 125, top: y - 30, bottom: y + 30 + (data.column.people.length - 1) * personStep };
      return [];
    });
  const companyCount = 1;
  // Without this count, branches missing from the layout would let the overlap check pass. Here it
  // is 1 + 12 + 6 = 19, without spacers.
  expect(cards).toHaveLength(companyCount + names.length + Object.keys(columns).length);
  const overlapping = cards.flatMap((one, index) =>
    cards
      .slice(index + 1)
      .filter(({ left, right, top, bottom }) => one.left < right && left < one.right && one.top < bottom && top < one.bottom),
  );
  expect(overlapping).toEqual([]);
});

test("a department without a visible parent is placed below the company", () => {
  const root = layOutMap("Company", [department("lost", "gone"), department("top")], {}, new Set([companyId]));
  expect(root.children!.map(({ data }) => data.id)).toEqual(["lost", "top"]);
});

// While a column is loading, its total of 0 is ignored and the `usersCount` of 3 decides. Once it
// is loaded, a total of 0 outweighs the same `usersCount`.
test.each([
  ["no employees", false, department("a"), {}],
  ["employees who are not loaded yet", true, department("a", null, 3), {}],
  ["employees who are being loaded", true, department("a", null, 3), { a: { ...column(0), isLoading: true } }],
  ["employees whom the map does not show", false, department("a", null, 3), { a: column(0) }],
])("a department with %s can be opened: %s", (_, canOpen, one, columns) => {
  const [node] = layOutMap("Company", [one], columns, new Set([companyId])).children!;
  expect(node!.data).toMatchObject({ canOpen });
});

// The cards are 40 pixels apart horizontally, so the corner radius is limited to half of that, 20,
// instead of the maximum of 35. The crossing is half-way, at y = 125.
test("lines between cards side by side have round corners", () =>
  expect(linePath({ x: 40, y: 250 }, { x: 0, y: 0 })).toBe("M40 250L40 145C40 125 40 125 20 125L20 125C0 125 0 125 0 105L0 0"));

test("the line of a column is straight and starts at its last person", () => {
  const [people] = layOutMap("Company", [], { [companyId]: column(3) }, new Set([companyId])).children!;
  const line = lineToParent(people!);
  // the first of the three people is 250 pixels below the company, and each other one 80 pixels below the previous
  expect(line).toMatch(/^M0 410L0 250.*L0 0$/);
  // x and y, such as "0 410"
  const points = line.match(/[\d.-]+ [\d.-]+/g)!;
  expect(points.filter((point) => !point.startsWith("0 "))).toEqual([]);
});
