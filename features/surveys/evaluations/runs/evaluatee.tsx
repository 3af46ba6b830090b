/*
 * Presents the person evaluated in a run, who is either an employee or a candidate. If both are
 * set, the kind and the job follow the employee; if neither is, the name becomes "-" and the job
 * stays empty.
 */
import { InitialsAvatar } from "#features/files/public.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { PersonLine } from "#kit/list/PersonLine.tsx";
import { evaluateeOf } from "../../evaluatee.ts";
import type { SurveyEvaluationResultEntry } from "../../store.ts";

type Run = Pick<SurveyEvaluationResultEntry, "evaluatee" | "evaluatee_candidate">;

export function evaluateeKind({ evaluatee, evaluatee_candidate }: Run) {
  if (evaluatee) return "user";
  return evaluatee_candidate ? "candidate" : undefined;
}

export function EvaluateeAvatar(run: Run) {
  const person = evaluateeOf(run);
  return <InitialsAvatar text={person?.name} fileId={person?.avatar} />;
}

/** Shows the position of an evaluated employee, or the vacancies of a candidate. */
export function EvaluateeJob({ evaluatee, evaluatee_candidate }: Run) {
  if (evaluatee) return evaluatee.position?.name;
  // `|| []` drops vacancies without a name, since `flatMap` flattens an empty array to nothing.
  const vacancies = (evaluatee_candidate?.linkedVacancies ?? []).flatMap(({ vacancy }) => vacancy?.name || []);
  const [first, ...others] = vacancies;
  // One vacancy is shown as it is, and none gives undefined, which renders nothing. Three
  // vacancies A, B and C become "A + 2", with "A, B, C" in the tooltip.
  if (!others.length) return first;
  return (
    <ClampedTooltip title={vacancies.join(", ")}>
      <span>
        {first} + {others.length}
      </span>
    </ClampedTooltip>
  );
}

export const Evaluatee = (run: Run) => (
  <PersonLine avatar={<EvaluateeAvatar {...run} />} name={evaluateeOf(run)?.name ?? "-"} details={<EvaluateeJob {...run} />} />
);
