import type { PersonFilterPart } from "#kit/person/peopleParts.ts";
import { TagsMultiSelectField } from "./pickers.tsx";

const tagsOf = (application: "users" | "candidates", place: number): PersonFilterPart => ({
  of: { [application]: place },
  name: "tagIds",
  reads: "tags",
  needs: ["tags.module.read"],
  Several: (props) => <TagsMultiSelectField {...props} application={application} />,
});
export const filters = [tagsOf("users", 5), tagsOf("candidates", 11)];
