import { template } from "#common/records/template.ts";
import { pick } from "../engine/data/kind.ts";
import { dictionary } from "../engine/dictionary.ts";

export const templates = dictionary("templates", template, {
  sorts: ["status"],
  // whoever sends a letter that the steps of hiring prepare reads it before
  reduce: (row) => pick(row, ["id", "name", "text"]),
});
