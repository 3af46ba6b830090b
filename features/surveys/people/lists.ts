import type { Employee } from "#core/records/employee.ts";
import type { RequestStatus } from "#core/requests/errors.ts";

export type PersonSurveyResult = NonNullable<Employee["surveyResults"]>[number];
export type PersonRun = NonNullable<Employee["evaluationResults"]>[number];

export type PersonBoxProps<T> = {
  results: readonly T[];
  title?: string;
  status?: RequestStatus;
  fullList?: boolean;
  /** Number of rows unless the full list is shown. */
  hiddenSize?: number;
  returnTo?: string;
  returnToTitle?: string;
  /** Opens the page with the full list. */
  onShowMore?: () => void;
};

const statusOrder = ["inReview", "assigned", "started", "completed"];

/** Sorts evaluation runs by status: those in review first, completed ones last. Within a status, the least recently updated come first. */
export const runsInOrder = (runs: readonly PersonRun[] | null | undefined) =>
  (runs ?? []).toSorted(
    (one, other) => statusOrder.indexOf(one.status) - statusOrder.indexOf(other.status) || one.updatedAt.localeCompare(other.updatedAt),
  );
