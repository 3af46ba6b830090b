/*
 * Adds a person's tags to the cards of employees, candidates and profiles, after the skills.
 */
import type { Tag } from "#common/records/tag.ts";
import type { PeopleSection } from "#core/people.ts";
import { isTrueString } from "#core/forms/values.ts";
import { useSettings } from "#features/settings/public.ts";
import type { PersonCardExtension } from "#kit/person/peopleExtensions.ts";
import { TagsViewBox } from "./TagChip.tsx";

type TagsProps = { tags?: Tag[] | null; section: PeopleSection };

/** Shows the tags of a person. Tags of employees can be turned off in the settings. */
function Tags({ tags, section }: TagsProps) {
  const { data } = useSettings();
  // Candidates' tags ignore the setting. `String` also accepts a missing value, such as before the
  // settings have loaded, and passes it on as "undefined".
  const hasTags = section === "candidates" || isTrueString(String(data?.["users.tagsEnabled"]));
  return hasTags && <TagsViewBox list={tags} />;
}

export const cards: PersonCardExtension[] = [
  {
    after: { users: "skills", candidates: "skills", profile: "skills" },
    property: "tags",
    // Rendered as a component because `Tags` calls a hook.
    render: ({ tags }, section) => <Tags {...{ tags, section }} />,
  },
];
