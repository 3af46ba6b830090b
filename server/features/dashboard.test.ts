/*
 * Tests panels and widgets through HTTP requests of two people to one running service. The tests
 * share its data, and panels created by one remain for the next. The first test compares complete
 * lists of panels, so it has to run before others create any. Most tests create a panel with
 * `createPanel`, change it, and read the stored state back with `widgetsOf`.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { department } from "#common/records/department.ts";
import { startTesting, type SignedIn, type Testing } from "../testing.ts";

let vorkan: Testing;
/**
 * Has just the permissions to read users and departments, which shows that own panels need no
 * permission for dashboards. `other` has all permissions, and is still refused access to the
 * panels of `reader`.
 */
let reader: SignedIn;
let other: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting();
  [reader, other] = [vorkan.person(["users.module.read", "departments.module.read"]), vorkan.person(["all"])];
});
afterAll(() => vorkan.close());

/**
 * A valid widget. `more` replaces whole properties, so a given payload is not merged with the
 * empty one.
 */
const countWidget = (more: object = {}) => ({
  type: "usersCount",
  name: "Team",
  size: "1:1",
  coordinates: ["0", "0"],
  payload: {},
  ...more,
});

/**
 * Returns the ids that the service assigned to the panel and its widgets, in the order of the
 * response.
 */
async function createPanel(person: SignedIn, ...widgets: object[]) {
  // The panel belongs to `person`: the service ignores the `userId` of the request.
  const { data, result } = (await person.post("/dashboard?relations=widgets", { name: "Main", userId: other.id, widgets })).body;
  return { id: result as string, widgets: data.dashboardPanels[result].widgets as string[] };
}
/**
 * Reads the panel from the person's own list. If it no longer belonged to them, the lookup would
 * throw and the test would fail.
 */
const widgetsOf = async (person: SignedIn, panel: string) => {
  const { data } = (await person.get(`/dashboard/user/${person.id}?relations=widgets`)).body;
  return data.dashboardPanels[panel].widgets.map((id: string) => data.dashboardPanelsWidgets[id]);
};

it("gives access to own panels only, whatever user a request names", async () => {
  const { id, widgets } = await createPanel(reader, countWidget());
  // Exact comparison: the panel is in the list of its creator, although the request named `other`
  // as its user.
  expect((await reader.get(`/dashboard/user/${reader.id}`)).body.result).toEqual([id]);
  expect((await other.get(`/dashboard/user/${other.id}`)).body.result).toEqual([]);
  const widget = `/dashboard/widgets/${widgets[0]}`;
  const requests = [
    other.get(`/dashboard/user/${reader.id}`),
    other.get(`/dashboard/${id}`),
    other.patch(`/dashboard/${id}`, { name: "Mine" }),
    other.delete(`/dashboard/${id}`),
    other.get(widget),
    other.patch(widget, { name: "Mine" }),
    other.get(`/users/widget/count/${widgets[0]}`),
  ];
  // Every request has to be refused, including those that only read and the one that counts for a
  // widget.
  expect((await Promise.all(requests)).map(({ status }) => status)).toEqual(requests.map(() => 403));

  // Next, the owner tries to move a widget to another person's panel, and to give the panel away.
  const foreign = await createPanel(other);
  await reader.patch(widget, { name: "Moved", panelId: foreign.id });
  await reader.patch(`/dashboard/${id}`, { name: "Given away", userId: other.id });
  // The new name was saved, but the widget is still on its old panel, and the panel is still in
  // the reader's list.
  expect(await widgetsOf(reader, id)).toMatchObject([{ name: "Moved" }]);
});

it("replaces the widgets of a panel by those in the request, and keeps them if the request has none", async () => {
  // A type that the service does not know, with settings of its own, has to be stored and returned
  // unchanged.
  const unknown = { type: "weather", size: "3:2", coordinates: ["3", "4"], payload: { town: "Lviv" } };
  const { id } = await createPanel(reader, countWidget(), unknown);
  await reader.patch(`/dashboard/${id}`, { name: "Morning" });
  // The request with only a name left both widgets in place. Stored widgets have further
  // properties, such as an id, so only the listed ones are compared.
  expect(await widgetsOf(reader, id)).toMatchObject([countWidget({ panelId: id }), unknown]);
  await reader.patch(`/dashboard/${id}`, { widgets: [unknown, countWidget({ name: "Everybody" })] });
  // `everybody` is the stored widget with its id, which the next request sends back with another
  // position.
  const [weather, everybody] = await widgetsOf(reader, id);
  expect([weather, everybody]).toMatchObject([unknown, { name: "Everybody" }]);
  await reader.patch(`/dashboard/${id}`, {
    widgets: [
      // The client gives new widgets an id of its own.
      { ...unknown, id: crypto.randomUUID() },
      { ...everybody, coordinates: ["1", "0"] },
    ],
  });
  // A sent widget with a stored id keeps it, so that a dialog with its settings can still save them.
  expect((await reader.patch(`/dashboard/widgets/${everybody.id}`, { name: "All" })).status).toBe(200);
  // The order does not matter here. The id, the name from the separate request and the new
  // position must all belong to the same widget.
  expect(await widgetsOf(reader, id)).toEqual(
    expect.arrayContaining([
      expect.objectContaining(unknown),
      expect.objectContaining({ id: everybody.id, name: "All", coordinates: ["1", "0"] }),
    ]),
  );
});

// Covers settings that are not an object, a position with one coordinate, a negative coordinate,
// and an unknown size.
it.each([{ payload: ["x"] }, { payload: "x" }, { coordinates: ["0"] }, { coordinates: ["0", "-1"] }, { size: "9:9" }])(
  "refuses a widget with %o",
  async (wrong) => {
    // The same mistake is sent in both ways, with the whole panel and to the widget alone, because
    // each has its own check.
    const { id, widgets } = await createPanel(reader, countWidget());
    expect((await reader.patch(`/dashboard/${id}`, { widgets: [countWidget(wrong)] })).status).toBe(422);
    expect((await reader.patch(`/dashboard/widgets/${widgets[0]}`, wrong)).status).toBe(422);
  },
);

it("merges changed settings of a widget filter by filter, and broadcasts the change", async () => {
  const names = { departments: { sales: { id: "sales", name: "Sales" } } };
  const payload = { color: "lime", filters: { departments: ["sales"], status: "active" }, additionalInfo: names };
  const { id, widgets } = await createPanel(reader, countWidget({ payload }));
  // Opened before the change, so that it is there to receive the event.
  const page = await reader.page("another");
  await reader.patch(`/dashboard/widgets/${widgets[0]}`, { payload: { filters: { status: null } } });
  // A null is stored as the filter's value and does not remove the filter. The departments, the
  // color and the names were not sent, and stay.
  expect((await widgetsOf(reader, id))[0].payload).toEqual({ ...payload, filters: { departments: ["sales"], status: null } });
  // The event names the panel, although only a widget was changed.
  expect(await page.received()).toMatchObject([{ name: "dashboard:item.update", payload: { data: { id } } }]);

  // Merging goes one level deep: the empty object replaces all names of departments, so single
  // names can be removed.
  await reader.patch(`/dashboard/widgets/${widgets[0]}`, { payload: { additionalInfo: { departments: {} } } });
  expect((await widgetsOf(reader, id))[0].payload.additionalInfo).toEqual({ departments: {} });
});

it("counts by the stored filters of a widget, not by those in the request", async () => {
  const [sales, design] = ["Sales", "Design"].map((name) => vorkan.store.insert(department, { name }));
  // Two people are in Sales and one is in Design.
  for (const departmentId of [sales, sales, design]) vorkan.person([], { departmentId: departmentId! });
  const { widgets } = await createPanel(reader, countWidget({ payload: { filters: { departments: [sales] } } }));
  // The request asks for Design, which would give 1 if it were used instead of the stored filter.
  const count = async () => (await reader.get(`/users/widget/count/${widgets[0]}?departments=${design}`)).body.data;
  expect(await count()).toBe(2);
  await reader.patch(`/dashboard/widgets/${widgets[0]}`, { payload: { filters: { departments: [sales, design] } } });
  expect(await count()).toBe(3);
});
