import { PersonLinksPage } from "#features/tokens/public.ts";
import { useCandidate } from "../store.ts";

/** What a candidate was asked to answer. */
export function CandidatesAssignedLinksPage() {
  const person = useCandidate();
  return <PersonLinksPage of="candidates" person={person} links={person.item?.tokens} />;
}
