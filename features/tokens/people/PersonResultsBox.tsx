import Button from "@mui/material/Button";
import type { Id } from "#common/api.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import type { InfoBoxRow } from "#kit/card/InfoBoxRow.tsx";

export type PersonResult = { id: Id; createdAt: string };

type PersonResultsBoxProps<T> = {
  title: string;
  /** Results of the person, newest first. */
  results: readonly T[];
  status?: RequestStatus;
  /** Returns the row for a result. Rows without a text are omitted. */
  rowOf: (result: T) => InfoBoxRow;
  fullList?: boolean;
  /** Number of rows unless the full list is shown. */
  hiddenSize?: number;
  /** Caption of the button that opens the full list. */
  showAllCaption: string;
  onShowMore?: () => void;
};

/** Lists the latest results of a person, the newest one at the end. */
export function PersonResultsBox<T extends PersonResult>(props: PersonResultsBoxProps<T>) {
  const { title, results, status, rowOf, fullList = false, hiddenSize = 5, showAllCaption, onShowMore } = props;
  const rows = (fullList ? results : results.slice(0, hiddenSize))
    .toSorted((one, other) => one.createdAt.localeCompare(other.createdAt))
    .map((result) => ({ id: result.id, ...rowOf(result) }))
    .filter(({ text }) => text);
  return (
    <InfoBox
      title={title}
      status={status}
      list={rows}
      footer={
        !fullList &&
        rows.length > 1 && (
          <Button variant="outlined" fullWidth onClick={onShowMore}>
            {showAllCaption}
          </Button>
        )
      }
    />
  );
}
