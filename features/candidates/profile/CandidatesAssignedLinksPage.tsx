import { PersonLinksPage } from "#features/tokens/public.ts";
import { useCandidate } from "../store.ts";

/** Lists the forms and tests assigned to a candidate. */
export function CandidatesAssignedLinksPage() {
  const person = useCandidate();
  return <PersonLinksPage of="candidates" person={person} links={person.item?.tokens} />;
}
