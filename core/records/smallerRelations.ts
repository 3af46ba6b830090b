import type { Capability } from "#common/capabilities.ts";
import { serverSupports } from "../requests/capabilities.ts";

type Replacement = { if: Capability; by: string[] };

/** Relations that can contain thousands of records, by kind, with what requests name instead if the server offers it. */
const replacements: Record<string, Record<string, Replacement>> = {
  location: { users: { if: "officeCounts", by: ["users.count"] } },
  group: { member: { if: "peopleLists", by: [] } },
  leavePolicy: { accruals: { if: "peopleLists", by: [] } },
  process: { assigned: { if: "peopleLists", by: ["assigned.count"] } },
  survey: { tokens: { if: "linkLists", by: ["tokens.reusable"] } },
  quiz: { tokens: { if: "linkLists", by: [] } },
  user: { groups: { if: "peopleLists", by: ["group_heads"] } },
};

/** Replaces the relations of a request by smaller ones. */
export const withSmallerRelations = (kind: string, names: readonly string[]): string[] =>
  names.flatMap((name) => {
    const replacement = replacements[kind]?.[name];
    return replacement && serverSupports(replacement.if) ? replacement.by : name;
  });
