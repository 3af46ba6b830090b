/*
 * Serves a paged list of the links of one form or test. The route first checks the general
 * permission to create such links, then loads the form or test as far as the caller may see it,
 * and finally narrows the tokens to that record, one token type and the links this person could
 * create. Sorting by name and searching by name cover users and candidates alike.
 */
import type { RecordDeclaration } from "#common/record.ts";
import { candidate } from "#common/records/candidate.ts";
import { token, type TokenType } from "#common/records/token.ts";
import { user } from "#common/records/user.ts";
import { userRoute, type Route } from "../../engine/call.ts";
import type { Kind } from "../../engine/data/kind.ts";
import type { Sort } from "../../engine/data/order.ts";
import { listResponse, getVisible, listFor } from "../../engine/records.ts";
import { forbidden } from "../../engine/httpError.ts";
import type { Resource } from "../../engine/resource.ts";
import { searchNames } from "../../engine/searchNames.ts";
import { byEmployeeName, nameSortSql } from "../people/public.ts";
import { canCreateLinks, creatableLinks } from "./permissions.ts";

const sorts: Record<string, Sort[]> = {
  createdAt: ["createdAt"],
  name: [
    {
      of: "userId",
      // `coalesce` takes the user's name and falls back to the candidate's, so both kinds of
      // recipient sort in one sequence.
      value: ({ store }) => ({
        sql: `coalesce(${nameSortSql(store, "user", "token.userId")}, ${nameSortSql(store, "candidate", "token.candidateId")})`,
        values: [],
      }),
    },
  ],
  assignedBy: [byEmployeeName("token", "assignedById")],
};

/**
 * Creates a route that lists the open links of a form or test with their recipients, as far as the user could create them. It is paged,
 * since there can be thousands.
 */
export const linksRoute = (path: string, kind: Resource, of: "survey" | "quiz", type: TokenType): Route =>
  userRoute("GET", `${path}/:id/links`, (call) => {
    if (!canCreateLinks(call.person, of)) throw forbidden();
    const { id } = getVisible(call, kind as Kind<RecordDeclaration>, call.params.id!);
    const links: Resource<typeof token> = {
      ...(call.store.kinds.get(token.kind) as Kind<typeof token>),
      included: ["user", "candidate", "assignedBy"],
      // names are enough for thousands of recipients
      publicOnly: ["user"],
      sorts,
      // `of` is limited to "survey" or "quiz" by its type, so it can form the column name
      // `surveyId` or `quizId`, while the id and type are bound as values.
      restrict: (context) => [{ sql: `${of}Id = ? AND type = ?`, values: [id, type] }, creatableLinks(context)],
    };
    const nameSearch = searchNames(call, { userId: user, candidateId: candidate, assignedById: user });
    return listResponse(call, links, listFor(call, links, nameSearch));
  });
