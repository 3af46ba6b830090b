import { afterAll, beforeAll, expect, test } from "vitest";
import { startTesting, type Testing } from "../testing.ts";

let vorkan: Testing;
beforeAll(async () => void (vorkan = await startTesting()));
afterAll(() => vorkan.close());

test("a form is kept with its scale and questions, which come only when asked for", async () => {
  const hr = vorkan.person(["surveys.forms.read", "surveys.module.write"]);
  const made = await hr.post("/surveys/common", {
    name: "After the first month",
    type: "survey",
    scale: { type: "rating", payload: { min: 1, max: 5 } },
    fields: [{ fieldType: "survey", question: "How was it?", isRequired: true, ordering: 0 }],
  });
  expect(made.status).toBe(200);
  const [plain, whole] = [
    await hr.get(`/surveys/common/${made.body.result}`),
    await hr.get(`/surveys/common/${made.body.result}?relations=fields`),
  ];
  expect(plain.body.data).not.toHaveProperty("surveysField");
  expect(Object.values(whole.body.data.surveysField)).toMatchObject([{ question: "How was it?", isRequired: true, options: [] }]);
  expect(Object.values(whole.body.data.surveyScale)).toMatchObject([{ type: "rating", payload: { min: 1, max: 5 } }]);
});
