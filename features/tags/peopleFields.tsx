import type { PersonFilterExtension } from "#kit/person/peopleExtensions.ts";
import { TagsMultiSelectField } from "./pickers.tsx";

const tagsFilter = (application: "users" | "candidates", after: string): PersonFilterExtension => ({
  after: { [application]: after },
  name: "tagIds",
  reads: "tags",
  needs: ["tags.module.read"],
  Several: (props) => <TagsMultiSelectField {...props} application={application} />,
});
export const filters = [tagsFilter("users", "skillIds"), tagsFilter("candidates", "hiringStatus")];
