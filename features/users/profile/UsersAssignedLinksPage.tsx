import { PersonLinksPage } from "#features/tokens/public.ts";
import { useUser } from "../store.ts";

/** Lists the surveys and tests that are assigned to an employee. */
export function UsersAssignedLinksPage() {
  const person = useUser();
  return <PersonLinksPage of="users" person={person} links={person.item?.tokens} />;
}
