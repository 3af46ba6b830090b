import { openedBy, type AssignedLink, type Links } from "#features/tokens/public.ts";
import type { Profile } from "../hooks.ts";

/** What somebody was asked to answer and has not yet. A test may be handed over to be passed on, and is then for somebody else. */
export const ownLinks = ({ type, kind }: Pick<Links, "type" | "kind">, { id, tokens }: Pick<Profile, "id" | "tokens">) =>
  (tokens ?? []).filter(
    (link) => link.type === type && !!openedBy(link as AssignedLink) && (kind === "survey" || link.payload.entity_id === id),
  ) as AssignedLink[];
