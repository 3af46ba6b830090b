/*
 * Checks the filling of email placeholders at two levels: from the recipients of a chat, and from
 * a plain map of replacements. The first table covers which names are chosen, the second how they
 * are inserted.
 */
import { expect, test } from "vitest";
import { fillForRecipient, fillTemplate } from "./emailTemplates.ts";

const ann = { firstName: "Ann", lastName: "Lee" };
/**
 * The null last name must be dropped before joining, or "Ann Lee Bo" would end in a space.
 */
const bo = { firstName: "Bo", lastName: null };
/** Placeholders are case-sensitive, so the last one always stays. */
const template = "{{Name}}, {{FullName}}, {{name}}";

// Empty lists mean loaded but without people, so placeholders become empty. A missing list leaves
// them in the text, since there are no replacements yet.
test.each([
  ["the first of two candidates", { candidates: [ann, bo], users: [] }, "Ann, Ann Lee, {{name}}"],
  // With a candidate and an employee, "{{Name}}" is the first known first name, and "{{FullName}}" joins both names.
  ["a candidate without first name, and an employee", { candidates: [{ lastName: "Lee" }], users: [bo] }, "Bo, Lee Bo, {{name}}"],
  ["a candidate and an employee", { candidates: [ann], users: [bo] }, "Ann, Ann Lee Bo, {{name}}"],
  ["nobody", { candidates: [], users: [] }, ", , {{name}}"],
  ["recipients that are not loaded", { candidates: [ann] }, "{{Name}}, {{FullName}}, {{name}}"],
  ["an unknown chat", undefined, "{{Name}}, {{FullName}}, {{name}}"],
])("an email to %s", (_, chat, filled) => expect(fillForRecipient(template, chat)).toBe(filled));

// Names are inserted by a replacer function in a single pass, so "$&" stays literal and an
// inserted "{{FullName}}" is not filled.
test.each([
  ["fills every placeholder", "{{Name}}, {{FullName}}! {{Name}}?", { "{{Name}}": "Ann", "{{FullName}}": "Ann Lee" }, "Ann, Ann Lee! Ann?"],
  ["inserts special characters of `replace` unchanged", "Hi {{Name}}", { "{{Name}}": "$& $1 $$" }, "Hi $& $1 $$"],
  [
    "does not fill a placeholder inside an inserted name",
    "Hi {{Name}}",
    { "{{Name}}": "{{FullName}}", "{{FullName}}": "Ann Lee" },
    "Hi {{FullName}}",
  ],
  ["removes a placeholder without a value", "Hi {{Name}}!", { "{{Name}}": undefined }, "Hi !"],
  ["returns an empty text for a missing template", undefined, undefined, ""],
])("`fillTemplate` %s", (_, text, replacements, filled) => expect(fillTemplate(text, replacements)).toBe(filled));
