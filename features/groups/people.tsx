import { useCan } from "#core/session/useAuth.ts";
import type { Person, PersonCardExtension } from "#kit/person/peopleExtensions.ts";
import { GroupsViewBox } from "./GroupsViewBox.tsx";

/** The service sends a person's groups to everybody, for the names of their heads, but this card requires a permission. */
function Groups({ person }: { person: Person }) {
  const can = useCan();
  if (!("groups" in person) || !can("users.information.groups.other.read")) return null;
  return (
    <GroupsViewBox
      groups={person.groups}
      // shows names without links to users who cannot open groups
      disable={!can("groups.module.read")}
      returnTo={`/users/${person.id}`}
      returnToTitle="users:pages.info.goBackButtonTitleSingle"
    />
  );
}

export const cards: PersonCardExtension[] = [
  {
    name: "groups",
    after: { users: "leaders" },
    afterInColumn: "chats",
    isInSidebar: true,
    render: (person) => <Groups person={person} />,
  },
];
