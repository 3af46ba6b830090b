/*
 * Registers one extension of `tag` and checks its effect on both joined records and request
 * relations.
 */
import { expect, test } from "vitest";
import { extend, link, many } from "#common/record.ts";
import { tag } from "#common/records/tag.ts";
import { registerExtension, allRequestRelations } from "./additions.ts";
import { joinRecord } from "./join.ts";
import { joinsOf } from "./joined.ts";

// Runs before the tests because additions are kept in a map of the module, which both tests read.
registerExtension(extend(tag, { vacancyId: link("vacancy"), experts: many("user", "positionId") }, ["vacancy.department.headUser"]));

// No paths are passed to `joinsOf`, so the links come from the extension alone. `vacancySteps` is
// joined as an owned relation, while the user's department stays the id "4".
test("records contain the relations that a feature added, with their nested relations and owned rows", () => {
  const records = {
    tag: { 1: { id: "1", vacancy: "2", experts: ["3"] } },
    vacancy: { 2: { id: "2", name: "Baker", department: "4", vacancySteps: ["5"] } },
    department: { 4: { id: "4", headUser: "3" } },
    vacancyStep: { 5: { id: "5", ordering: 0 } },
    user: { 3: { id: "3", name: "Iryna", department: "4" } },
  };
  expect(joinRecord(records as never, "tag", "1", joinsOf("tag", []))).toEqual({
    id: "1",
    vacancy: { id: "2", name: "Baker", department: { id: "4", headUser: records.user[3] }, vacancySteps: [records.vacancyStep[5]] },
    experts: [records.user[3]],
  });
});

// "vacancy" is given and added but appears once, at its first position. A kind without additions
// keeps its list.
test("requests include the relations that a feature added to the kind", () => {
  expect(allRequestRelations("tag", ["vacancy", "users"])).toEqual(["vacancy", "users", "experts"]);
  expect(allRequestRelations("level", ["users"])).toEqual(["users"]);
});
