/*
 * Shows an employee's leave requests from newest to oldest, shortened to the first few unless the
 * full list is wanted. Each row combines the type, the amount and the dates, with the status given
 * by the icon colour and the tooltip. Rows link to their request unless links are disabled.
 */
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import { DurationText } from "#kit/text/DurationText.tsx";
import { leaveIconOf, leaveRequestStatusStyles } from "../icons.ts";
import { leaveAmountOf } from "../leaveAmount.ts";
import type { PersonRequest } from "./lists.ts";

/**
 * The return properties are only used when the rows are links, since they are passed along with
 * the target.
 */
type RequestBoxProps = {
  list: readonly PersonRequest[];
  status?: RequestStatus;
  returnTo?: string;
  returnToTitle?: string;
  fullList?: boolean;
  /**
   * The button that calls this appears only in the shortened list, even if that list already holds
   * all requests.
   */
  onShowMore?: () => void;
  /** Whether to show the rows without links. */
  disable?: boolean;
  /** Number of latest requests to show unless `fullList` is set. */
  hiddenSize?: number;
};

/**
 * Accepts a missing list and returns an empty one for it. Sorting works on a copy and compares the
 * creation times as text.
 */
export const newestFirst = (requests: readonly PersonRequest[] | null | undefined) =>
  (requests ?? []).toSorted((one, other) => other.createdAt.localeCompare(one.createdAt));

/** Cancelled requests are grey, since they need no attention. */
const colorOf = ({ status }: PersonRequest) => (status === "canceled" ? "gray" : leaveRequestStatusStyles[status].color);

/**
 * The amount is left out when it is 0, while the dates are still shown.
 */
function Time({ request }: { request: PersonRequest }) {
  const { startDate, endDate, daysCount } = request;
  // a period with only one working day counts as one day, even if it includes a weekend
  const isOneDay = daysCount === 1 || endDate === startDate;
  // A request from Friday to Sunday with a daysCount of 1 shows just the Friday. Half a day has a
  // daysCount of 0.5, but its equal start and end dates also leave a single date.
  return (
    <>
      {daysCount > 0 && (
        <span className="block">
          <DurationText {...leaveAmountOf(request)} disableFloor />
        </span>
      )}
      <span className="block">
        <DateText value={startDate} />
      </span>
      {!isOneDay && (
        <span className="block">
          <DateText value={endDate} />
        </span>
      )}
    </>
  );
}

/** Lists the recent leave requests of an employee. */
export function LeaveRequestInfoBox(props: RequestBoxProps) {
  const { list, status, returnTo, returnToTitle, fullList = false, onShowMore, disable = false, hiddenSize = 3 } = props;
  const { t } = useTranslation("leave");
  // Sorting has to come before cutting, or the newest requests could be lost. With five requests
  // and the default size, the three newest remain; an undefined end keeps them all.
  const requests = newestFirst(list).slice(0, fullList ? undefined : hiddenSize);
  return (
    <InfoBox
      title={t("leave:components.requestInfoBox.title")}
      status={status}
      list={requests.map((request) => ({
        id: request.id,
        icon: <ActionIcon icon={leaveIconOf(request.policy?.type)} color={colorOf(request)} />,
        tooltip: t(`leave:requests.components.status.${request.status}`),
        text: (
          <>
            <span className="block">{request.policy?.type?.name}</span>
            <span className="block text-xs text-muted">
              <Time request={request} />
            </span>
          </>
        ),
        disableTruncate: true,
        ...(!disable && { to: `/leave/${request.id}`, returnTo, returnToTitle }),
      }))}
      footer={
        !fullList &&
        onShowMore && (
          <Button variant="outlined" fullWidth onClick={onShowMore}>
            {t("leave:components.requestInfoBox.buttons.showFullList")}
          </Button>
        )
      }
    />
  );
}
