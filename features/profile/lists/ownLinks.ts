import { linkedRecordOf, type AssignedLink, type Links } from "#features/tokens/public.ts";
import type { Profile } from "../hooks.ts";

/** Returns the links to forms or tests that the user has not answered yet. Excludes tests that the user only passes on to somebody else. */
export const ownLinks = ({ type, kind }: Pick<Links, "type" | "kind">, { id, tokens }: Pick<Profile, "id" | "tokens">) =>
  (tokens ?? []).filter(
    (link) => link.type === type && !!linkedRecordOf(link as AssignedLink) && (kind === "survey" || link.payload.entity_id === id),
  ) as AssignedLink[];
