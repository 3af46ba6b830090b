/*
 * Tests over HTTP that saving a changed schema keeps the ids of its figures. One test server is
 * shared by the file. The test creates a schema, reads its field ids back through `sectionsOf`,
 * then patches and deletes the schema. Removed fields can no longer be reached through a section,
 * so they are looked up in the store directly.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { analyticSectionField } from "#common/records/analyticSchema.ts";
import { startTesting, type Testing } from "../../testing.ts";

let testing: Testing;
beforeAll(async () => void (testing = await startTesting()));
afterAll(() => testing.close());

const field = (category: string, property: string, more: object = {}) => ({ category, property, details: {}, ...more });
const people = (...properties: string[]) => properties.map((property) => field("users", property));
const body = (...sections: object[]) => ({ name: "People", entity: "User", period: "range", format: "text", sections });

/** Returns the sections of a schema, with ids and properties of their fields. */
async function sectionsOf(person: Awaited<ReturnType<Testing["person"]>>, id: string) {
  const { data } = (await person.get(`/analytics/schema/${id}`)).body;
  const { analyticSchema: schemas, analyticSection: sections, analyticSectionField: fields } = data;
  return schemas[id].sections.map((section: string) => ({
    name: sections[section].name,
    fields: sections[section].fields.map((one: string) => [fields[one].property, one]),
  }));
}

it("keeps the ids of figures when the schema changes, also of removed ones", async () => {
  const writer = testing.person(["analytics.schemas.write", "analytics.schemas.read"]);
  const sent = body({ name: "Staff", fields: people("newUsersCount", "averageStaff") }, { name: "More", fields: people("retentionRate") });
  const { result: id } = (await writer.post("/analytics/schema", sent)).body;
  const [staff, more] = await sectionsOf(writer, id);
  const [[, newcomers], [, average]] = staff.fields;
  const [[, retention]] = more.fields;

  // No ids are sent, so fields are matched by category and property. "retentionRate" and
  // "averageStaff" swap sections, "newUsersCount" is dropped, and "netHireRatio" is new. The last
  // section has no name, which is returned as "".
  const changed = body(
    { name: "First", fields: people("retentionRate") },
    { name: "", fields: people("averageStaff") },
    { fields: people("netHireRatio") },
  );
  expect((await writer.patch(`/analytics/schema/${id}`, changed)).status).toBe(200);
  expect(await sectionsOf(writer, id)).toEqual([
    { name: "First", fields: [["retentionRate", retention]] },
    { name: "", fields: [["averageStaff", average]] },
    { name: "", fields: [["netHireRatio", expect.any(String)]] },
  ]);
  // The row of a dropped figure stays, without a section.
  expect(testing.store.get(analyticSectionField, newcomers)).toMatchObject({ property: "newUsersCount", sectionId: null });
  expect((await writer.delete(`/analytics/schema/${id}`)).status).toBe(200);
  // Deleting the whole schema detaches its remaining fields in the same way.
  expect(testing.store.get(analyticSectionField, average)).toMatchObject({ property: "averageStaff", sectionId: null });
});
