import { ProfileColumns } from "#kit/person/ProfileColumns.tsx";
import type { CandidateEntry } from "../store.ts";
import { useCanRead } from "../useCanRead.ts";
import { candidateCards } from "./profileCards.tsx";

// awaited before the profile renders
export { ready } from "#kit/person/ProfileColumns.tsx";

/** Shows everything about a candidate that the user can read. */
export const CandidateProfile = ({ item }: { item: CandidateEntry }) => (
  <ProfileColumns section="candidates" cards={candidateCards} item={item} canRead={useCanRead()} />
);
