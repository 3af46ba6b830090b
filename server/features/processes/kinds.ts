import {
  processAssign,
  processAssignTread,
  processAssignTreadQuiz,
  processAssignTreadResponsible,
  processAssignTreadSurvey,
} from "#common/records/processAssign.ts";
import { token, type Token } from "#common/records/token.ts";
import type { Id } from "#common/api.ts";
import type { Cause } from "../../engine/call.ts";
import type { Context } from "../../engine/context.ts";
import type { Kind } from "../../engine/data/kind.ts";
import { visibleTo } from "../../engine/data/load.ts";
import type { Resource } from "../../engine/resource.ts";
import { byEmployeeName } from "../people/public.ts";
import { canSeeLink, isOpen, linkOf } from "../tokens/public.ts";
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
  // a process cannot be shown without its employee, and the employee's templates cannot be assigned again
  included: ["user", "process"],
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

type StepLink = { assignTreadId: Id; tokenId: Id | null };

/**
 * Checks whether the user may see the link of a step. Users who assign processes create such links, too. The employee of a hidden process
 * does not get the link, so the people responsible for the step need it.
 */
const canSeeStepLink = ({ person, store }: Context, link: Token, { assignTreadId }: StepLink): boolean =>
  canSeeLink(person, link, store) ||
  person.can("processes.users.other.assign") ||
  (link.isUntold && store.find(processAssignTreadResponsible, "assignTreadId = ? AND userId = ?", assignTreadId, person.id).length > 0);

/** Returns the link to a form or test, unless it has ended or the user may not see it. */
function activeLinkOf(step: StepLink, context: Context): string | null {
  const { store, clientUrl = "" } = context;
  const found = step.tokenId ? store.get(token, step.tokenId) : undefined;
  return found && isOpen(store, found) && canSeeStepLink(context, found, step) ? (linkOf(clientUrl, found) ?? null) : null;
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
  derive: ({ description }) => ({ description: description ?? "" }),
};

export const surveyLinkKind: Kind<typeof processAssignTreadSurvey> = {
  record: processAssignTreadSurvey,
  included: ["survey"],
  derive: (row, context) => ({ link: activeLinkOf(row, context) }),
};

export const quizLinkKind: Kind<typeof processAssignTreadQuiz> = {
  record: processAssignTreadQuiz,
  included: ["quiz"],
  derive: (row, context) => ({ link: activeLinkOf(row, context) }),
};
