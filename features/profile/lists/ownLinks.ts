import { linkedRecordOf, type AssignedLink, type Links } from "#features/tokens/public.ts";
import type { Profile } from "../hooks.ts";

type Token = NonNullable<Profile["tokens"]>[number];

/** Returns the links to the forms or tests that the user still has to answer. */
export function ownLinks({ type, kind }: Pick<Links, "type" | "kind">, { id, tokens }: Pick<Profile, "id" | "tokens">) {
  // only links to tests always name their respondent: those to anonymous forms do not
  const isRespondent = ({ payload }: Token) => kind === "survey" || payload.entity_id === id;
  const links = (tokens ?? []).filter((link) => link.type === type && isRespondent(link)) as AssignedLink[];
  return links.filter(linkedRecordOf);
}
