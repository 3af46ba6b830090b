import type { Employee } from "#core/records/employee.ts";
import type { RequestStatus } from "#core/requests/errors.ts";

export type PersonSurveyResult = NonNullable<Employee["surveyResults"]>[number];
export type PersonRun = NonNullable<Employee["evaluationResults"]>[number];

export type PersonBoxProps<T> = {
  results: readonly T[];
  title?: string;
  status?: RequestStatus;
  fullList?: boolean;
  /** How many are shown of a list that is not full. */
  hiddenSize?: number;
  returnTo?: string;
  returnToTitle?: string;
  /** Leads to where all of them are shown. */
  onShowMore?: () => void;
};

const order = ["inReview", "assigned", "started", "completed"];

/** First what waits for a reviewer, last what is completed; of the same status the one first that has rested longest. */
export const runsInOrder = (runs: readonly PersonRun[] | null | undefined) =>
  (runs ?? []).toSorted(
    (one, other) => order.indexOf(one.status) - order.indexOf(other.status) || one.updatedAt.localeCompare(other.updatedAt),
  );
