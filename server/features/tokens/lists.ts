import { NameFormat } from "#common/personName.ts";
import type { RecordDeclaration } from "#common/record.ts";
import { candidate } from "#common/records/candidate.ts";
import { token, type TokenType } from "#common/records/token.ts";
import { user } from "#common/records/user.ts";
import { signedIn, type Route } from "../../engine/call.ts";
import type { Kind } from "../../engine/data/kind.ts";
import type { Sort } from "../../engine/data/order.ts";
import type { Store } from "../../engine/data/store.ts";
import { answerList, existing, listFor } from "../../engine/records.ts";
import { forbidden } from "../../engine/refusal.ts";
import type { Resource } from "../../engine/resource.ts";
import { searchNames } from "../../engine/searchNames.ts";
import { settingOf } from "../../engine/settings.ts";
import { mayHandOut } from "./rights.ts";

/** The name of whoever a link names, as the company writes it. */
function nameOf(store: Store, kind: "user" | "candidate", member: string): string {
  const isLastFirst = settingOf(store, `${kind}s.formatName`) === NameFormat.lastFirstMiddle;
  const parts = isLastFirst ? ["lastName_key", "firstName_key"] : ["firstName_key", "lastName_key"];
  return `(SELECT ${parts.join(" || ' ' || ")} FROM ${kind} WHERE ${kind}.id = token.${member})`;
}

const sorts: Record<string, Sort[]> = {
  createdAt: ["createdAt"],
  name: [
    {
      of: "userId",
      value: ({ store }) => ({
        sql: `coalesce(${nameOf(store, "user", "userId")}, ${nameOf(store, "candidate", "candidateId")})`,
        values: [],
      }),
    },
  ],
  assignedBy: [{ of: "assignedById", value: ({ store }) => ({ sql: nameOf(store, "user", "assignedById"), values: [] }) }],
};

/** Who was asked by a form or a test and has not answered yet, page by page: there may be thousands. */
export const linksRoute = (path: string, kind: Resource, of: "survey" | "quiz", type: TokenType): Route =>
  signedIn("GET", `${path}/:id/links`, (call) => {
    if (!mayHandOut(call.person, of)) throw forbidden();
    const { id } = existing(call, kind as Kind<RecordDeclaration>, call.params.id!);
    const links: Resource<typeof token> = {
      ...(call.store.kinds.get(token.kind) as Kind<typeof token>),
      brings: ["user", "candidate", "assignedBy"],
      // of thousands who are asked the names will do
      inPart: ["user"],
      sorts,
      narrow: () => ({ sql: `${of}Id = ? AND type = ?`, values: [id, type] }),
    };
    const named = searchNames(call, { userId: user, candidateId: candidate, assignedById: user });
    return answerList(call, links, listFor(call, links, named));
  });
