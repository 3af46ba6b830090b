/*
 * Checks how report entries become form values, how form values become the two kinds of request,
 * and which fields the form's validation rejects. The tests share two schemas, one for a range of
 * days and one for a single day, with a matching block for each. They spread these blocks and
 * override only what they examine. The current day is passed in as a fixed string, so the expected
 * dates do not depend on the clock.
 */
import { expect, test } from "vitest";
import type { ReportEntry, SchemaEntry } from "../store.ts";
import { reportRules } from "./rules.ts";
import { emptyReport, newBlock, toReportBody, toReportValues, toScheduleBody, withPresets, type ReportValues } from "./values.ts";
import { safeParse } from "valibot";

const today = "2026-06-10";
/**
 * The id doubles as the property, and overrides come last so that a test can replace any default.
 */
const field = (id: string, overrides: object = {}) => ({
  id,
  category: "users",
  property: id,
  ordering: 0,
  details: {},
  options: {},
  ...overrides,
});
/**
 * The entity is the same for all test schemas, so only the period decides whether filters are
 * supported.
 */
const schema = (id: string, period: string, fields: object[]) =>
  ({
    id,
    name: id,
    entity: "User",
    format: "text",
    period,
    sections: [{ id: `${id}-part`, ordering: 0, fields }],
  }) as unknown as SchemaEntry;

/**
 * The skills are required but empty by default, so a block has to bring its own to be valid.
 */
const schemasById: Record<string, SchemaEntry> = {
  skills: schema("skills", "range", [field("withSkills", { details: { skills: [] }, required_details: ["skills"] })]),
  staff: schema("staff", "instance", [field("count")]),
};
/**
 * Returns undefined for an unknown id such as "gone", which is how a deleted schema looks to the
 * code under test.
 */
const findSchema = (id: string) => schemasById[id];
/**
 * The name is filled in so that the validation cases report only the problem they are about.
 */
const report = (values: Partial<ReportValues>): ReportValues => ({ ...emptyReport, name: "People", ...values });
const skillsBlock = { ...newBlock, schema_id: "skills", details: { withSkills: { skills: ["crane"] } } };
const staffBlock = { ...newBlock, schema_id: "staff", filters: { departments: ["sales"], positions: [] } };

test("a report is sent with the details and calendar days of its blocks", () => {
  // In UTC the second value is already 1 June, 07:00. The expected 31 May shows that the day is
  // taken as written, without conversion to another time zone.
  const days = ["2026-05-01", "2026-05-31T23:00:00.000-08:00"];
  expect(toReportBody(report({ blocks: [{ ...skillsBlock, date_range: days }, staffBlock] }), findSchema, today).blocks).toMatchObject([
    { ordering: 0, date_range: ["2026-05-01", "2026-05-31"], details: { withSkills: { skills: ["crane"] } } },
    { ordering: 1, date_range: [today] },
  ]);
});

// These are the schemas of employees with the period "instance".
test("filters are only sent for schemas that support them", () => {
  // Both blocks get the same filters, so the difference in the bodies can only come from their
  // schemas.
  const filters = { departments: ["sales"] };
  const blocks = [skillsBlock, staffBlock].map((block) => ({ ...block, filters }));
  const [skillsBody, staffBody] = toReportBody(report({ blocks }), findSchema, today).blocks;
  expect(skillsBody).not.toHaveProperty("filters");
  expect(staffBody).toMatchObject({ filters });
});

test("a schedule is sent with the period of each block, and with a frequency only if it is repeated", () => {
  const values = report({
    description: "For the board",
    schedule: true,
    regular: true,
    frequencyMetric: "yearly",
    frequencyValue: "1",
    frequencyValueDetails: { day: "5", month: "3" },
    firstReportDate: "2027-03-05",
    blocks: [{ ...skillsBlock, periodMetric: "monthly", periodValue: "2" }, staffBlock],
  });
  const body = toScheduleBody(values, findSchema, "Europe/Kyiv");
  // The form holds the number as the text "1", and the day and month separately. The body needs a
  // real number and the month first, padded to two digits: month 3 and day 5 become "03-05".
  expect(body).toMatchObject({
    description: "For the board",
    frequencyMetric: "yearly",
    frequencyValue: 1,
    frequencyValueDetails: "03-05",
  });
  // The block for a single day still has the empty period of `newBlock`. It has to be sent as
  // null, since converting "" to a number would give 0.
  expect(body.data).toMatchObject([
    { schemaId: "skills", periodMetric: "monthly", periodValue: 2 },
    { schemaId: "staff", periodMetric: null, periodValue: null, filters: { departments: ["sales"] } },
  ]);
  // The frequency stays in the form values when repetition is switched off, so the conversion has
  // to drop it.
  const once = { ...values, regular: false };
  expect(toScheduleBody(once, findSchema, "Europe/Kyiv")).toMatchObject({
    frequencyMetric: null,
    frequencyValueDetails: null,
  });
});

test("a copied report has the same blocks in order, with their dates, details, options and filters", () => {
  // Options arrive as JSON text and are parsed, while details are already an object. Both end up
  // under the id of the figure's field, here `withSkills`.
  const figure = {
    field: schemasById.skills!.sections![0]!.fields![0],
    details: { skills: ["crane"] },
    options: '{"xRange":"months"}',
    start: "2026-04-01T00:00:00.000Z",
    end: "2026-04-30T00:00:00.000Z",
  };
  // Listed in the opposite order of `ordering`, so the copy is only right if it sorts them.
  const blocks = [
    { ordering: 1, name: "Now", schema: schemasById.staff, filters: { departments: ["sales"] }, fieldsValues: [] },
    { ordering: 0, name: "April", schema: schemasById.skills, filters: {}, fieldsValues: [figure] },
  ];
  expect(toReportValues({ name: "Both", description: null, blocks } as unknown as ReportEntry)).toMatchObject({
    multi: true,
    blocks: [
      {
        name: "April",
        date_range: ["2026-04-01", "2026-04-30"],
        details: { withSkills: { skills: ["crane"] } },
        options: { withSkills: { xRange: "months" } },
      },
      { name: "Now", schema_id: "staff", filters: { departments: ["sales"] } },
    ],
  });
});

test("the defaults of a schema fill an empty block, but do not replace the block's own values", () => {
  const preset = schema("skills", "range", [field("withSkills", { details: { skills: ["welding"] } })]);
  // One month before 31 March would be 31 February, so the start falls back to the last day of
  // that month, 28 February.
  expect(withPresets(newBlock, preset, "2026-03-31")).toMatchObject({
    details: { withSkills: { skills: ["welding"] } },
    date_range: ["2026-02-28", "2026-03-31"],
  });
  // Defaults are applied per detail name and lists are not merged, so "welding" is not added to
  // "crane".
  expect(withPresets(skillsBlock, preset, today).details).toEqual({ withSkills: { skills: ["crane"] } });
});

/**
 * Both days are before `today`, so the reversed range breaks only the rule about their order.
 */
const range = ["2026-05-01", "2026-05-31"];
test.each<[string, Partial<ReportValues>, string[]]>([
  ["a report without blocks", {}, ["blocks"]],
  ["a block without a schema", { blocks: [newBlock] }, ["blocks.0.schema_id"]],
  ["a deleted schema", { blocks: [{ ...newBlock, schema_id: "gone" }] }, ["blocks.0.schema_id"]],
  ["a complete report", { blocks: [{ ...skillsBlock, date_range: range }, staffBlock] }, []],
  [
    "days in the wrong order",
    { blocks: [{ ...skillsBlock, date_range: range.toReversed() }] },
    ["blocks.0.date_range.0", "blocks.0.date_range.1"],
  ],
  ["a single day", { blocks: [{ ...skillsBlock, date_range: [today, today] }] }, []],
  ["a future date", { blocks: [{ ...skillsBlock, date_range: [today, "2026-06-11"] }] }, ["blocks.0.date_range.1"]],
  [
    "a figure without its required skills",
    { blocks: [{ ...skillsBlock, details: {}, date_range: range }] },
    ["blocks.0.details.withSkills.skills"],
  ],
  [
    "a schedule without a period (its hidden dates are ignored)",
    { schedule: true, firstReportDate: today, blocks: [{ ...skillsBlock, date_range: [null, null] }] },
    ["blocks.0.periodMetric", "blocks.0.periodValue"],
  ],
  ["a schedule that starts yesterday", { schedule: true, firstReportDate: "2026-06-09", blocks: [staffBlock] }, ["firstReportDate"]],
  [
    "a weekly schedule without a number of weeks and a weekday",
    {
      schedule: true,
      regular: true,
      frequencyMetric: "weekly",
      frequencyValue: 0,
      frequencyValueDetails: null,
      firstReportDate: today,
      blocks: [staffBlock],
    },
    ["frequencyValue", "frequencyValueDetails"],
  ],
])("the form validates %s", (_, values, expected) => {
  // A successful parse has no issues, hence the default for the valid cases.
  const { issues = [] } = safeParse(reportRules(findSchema, today), report(values));
  // Each path is joined to the name of a form field, such as `blocks.0.schema_id`. The comparison
  // includes the order, so expected names must be listed in the order in which the rules report
  // them.
  expect(issues.map(({ path }) => path?.map(({ key }) => key).join("."))).toEqual(expected);
});
