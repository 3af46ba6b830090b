/*
 * Builds the tag filters for employees and candidates. They share the name `tagIds` and the
 * required permission, but each offers only tags for its own type of record.
 */
import type { PersonFilterExtension } from "#kit/person/peopleExtensions.ts";
import { TagsMultiSelectField } from "./pickers.tsx";

const tagsFilter = (application: "users" | "candidates", after: string): PersonFilterExtension => ({
  after: { [application]: after },
  name: "tagIds",
  properties: "tags",
  needs: ["tags.module.read"],
  MultiField: (props) => <TagsMultiSelectField {...props} application={application} />,
});
export const filters = [tagsFilter("users", "skillIds"), tagsFilter("candidates", "hiringStatus")];
