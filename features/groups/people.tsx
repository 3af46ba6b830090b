import { useCan } from "#core/session/useAuth.ts";
import type { Person, PersonCardPart } from "#kit/person/peopleParts.ts";
import { GroupsViewBox } from "./GroupsViewBox.tsx";

/** Everybody may know a person's heads; the groups themselves are shown only with permission. */
function Groups({ person }: { person: Person }) {
  const can = useCan();
  if (!("groups" in person) || !can("users.information.groups.other.read")) return null;
  return (
    <GroupsViewBox
      groups={person.groups}
      disable={!can("groups.module.read")}
      returnTo={`/users/${person.id}`}
      returnToTitle="users:pages.info.goBackButtonTitleSingle"
    />
  );
}

export const cards: PersonCardPart[] = [
  { name: "groups", after: { users: "leaders" }, isBeside: true, draw: (person) => <Groups person={person} /> },
];
