import { processAssign, processAssignTread, processAssignTreadQuiz, processAssignTreadSurvey } from "#common/records/processAssign.ts";
import { quiz } from "#common/records/quiz.ts";
import { token } from "#common/records/token.ts";
import type { Id } from "#common/api.ts";
import type { Cause } from "../../engine/call.ts";
import type { Context } from "../../engine/context.ts";
import type { Kind } from "../../engine/data/kind.ts";
import { visibleTo } from "../../engine/data/load.ts";
import type { Resource } from "../../engine/resource.ts";
import { byEmployeeName } from "../people/public.ts";
import { linkOf } from "../tokens/public.ts";
import { visibleProcesses } from "./permissions.ts";

/** Notifies the open pages of users who may see a process that it has changed. */
export function broadcastProcess({ service, tenant, page }: Cause, id: Id): void {
  const { store } = tenant;
  const found = store.get(processAssign, id);
  if (!found) return;
  const data = { id, userId: found.userId };
  service.events.send(tenant, "process:assign.update", { data }, visibleTo(store, processKind, id), page);
}

export const processKind: Resource<typeof processAssign> = {
  record: processAssign,
  visible: visibleProcesses,
  write: "processes.module.write",
  // a process cannot be shown without its employee
  included: ["user"],
  // named here, so that steps are included only on request
  requestNames: { assignTreads: "assignTreads" },
  event: broadcastProcess,
  sorts: {
    createdAt: ["createdAt"],
    user: [byEmployeeName("processAssign")],
    process: ["name"],
    visibility: ["isHidden"],
  },
};

/** Returns the link to a form or test, unless it was used or the test is blocked. */
function activeLinkOf({ store, clientUrl = "" }: Context, tokenId: Id | null): string | null {
  const stored = tokenId ? store.get(token, tokenId) : undefined;
  const isBlocked = !!stored?.quizId && store.get(quiz, stored.quizId)?.status === "block";
  return stored && !isBlocked ? (linkOf(clientUrl, stored) ?? null) : null;
}

/** The relation "whole" includes all contents of a step. Only the page of a single process requests it. */
export const stepKind: Kind<typeof processAssignTread> = {
  record: processAssignTread,
  requestNames: {
    closedBy: ["closedBy", "whole"],
    responsible: "whole",
    relSurveys: "whole",
    relQuizzes: "whole",
    relChecklist: "whole",
    surveyResults: "whole",
    quizzesResults: "whole",
  },
};

export const surveyLinkKind: Kind<typeof processAssignTreadSurvey> = {
  record: processAssignTreadSurvey,
  included: ["survey"],
  derive: ({ tokenId }, context) => ({ link: activeLinkOf(context, tokenId) }),
};

export const quizLinkKind: Kind<typeof processAssignTreadQuiz> = {
  record: processAssignTreadQuiz,
  included: ["quiz"],
  derive: ({ tokenId }, context) => ({ link: activeLinkOf(context, tokenId) }),
};
