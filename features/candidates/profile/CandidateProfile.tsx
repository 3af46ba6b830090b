import { ProfileColumns } from "#kit/person/ProfileColumns.tsx";
import type { CandidateEntry } from "../store.ts";
import { useMayRead } from "../useMayRead.ts";
import { mainPieces, sidePieces } from "./pieces.tsx";

/** All that the viewer may know of a candidate. */
export const CandidateProfile = ({ item }: { item: CandidateEntry }) => (
  <ProfileColumns main={mainPieces} side={sidePieces} item={item} mayRead={useMayRead()} />
);
