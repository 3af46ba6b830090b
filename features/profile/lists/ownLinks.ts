import { linkedRecordOf, type AssignedLink, type Links } from "#features/tokens/public.ts";
import type { Profile } from "../hooks.ts";

type Token = NonNullable<Profile["tokens"]>[number];

/** Returns the links to the forms or tests that the user still has to answer. */
export function ownLinks({ type, kind }: Pick<Links, "type" | "kind">, { id, tokens }: Pick<Profile, "id" | "tokens">) {
  // a link to a test must name the user as its respondent; links to anonymous forms name nobody
  const isRespondent = ({ payload }: Token) => kind === "survey" || payload?.entity_id === id;
  const links = (tokens ?? []).filter((link) => link.type === type && isRespondent(link)) as AssignedLink[];
  // leaves out links whose form or test was deleted
  return links.filter((link) => !!linkedRecordOf(link));
}
