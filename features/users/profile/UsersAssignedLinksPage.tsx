import { PersonLinksPage } from "#features/tokens/public.ts";
import { useUser } from "../store.ts";

/** What an employee was asked to answer. */
export function UsersAssignedLinksPage() {
  const person = useUser();
  return <PersonLinksPage of="users" person={person} links={person.item?.tokens} />;
}
