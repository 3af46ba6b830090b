import type { PersonFilterExtension } from "#kit/person/peopleExtensions.ts";
import { TagsMultiSelectField } from "./pickers.tsx";

const tagsOf = (application: "users" | "candidates", after: string): PersonFilterExtension => ({
  after: { [application]: after },
  name: "tagIds",
  reads: "tags",
  needs: ["tags.module.read"],
  Several: (props) => <TagsMultiSelectField {...props} application={application} />,
});
export const filters = [tagsOf("users", "skillIds"), tagsOf("candidates", "hiringStatus")];
