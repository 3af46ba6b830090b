import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import { DurationText } from "#kit/text/DurationText.tsx";
import { leaveAmountOf, leaveIconOf, leaveRequestStatusStyles } from "../marks.ts";
import type { PersonRequest } from "./lists.ts";

type RequestBoxProps = {
  list: readonly PersonRequest[];
  status?: RequestStatus;
  returnTo?: string;
  returnToTitle?: string;
  fullList?: boolean;
  onShowMore?: () => void;
  /** The rows lead nowhere. */
  disable?: boolean;
  /** Of a list that is not full the newest among so many are shown. */
  hiddenSize?: number;
};

const shown = 3;

export const newestFirst = (requests: readonly PersonRequest[] | null | undefined) =>
  (requests ?? []).toSorted((one, other) => other.createdAt.localeCompare(one.createdAt));

/** What was taken back concerns nobody any more. */
const colorOf = ({ status }: PersonRequest) => (status === "canceled" ? "gray" : leaveRequestStatusStyles[status].color);

function Time({ request }: { request: PersonRequest }) {
  const { startDate, endDate, daysCount } = request;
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
      {daysCount !== 1 && endDate !== startDate && (
        <span className="block">
          <DateText value={endDate} />
        </span>
      )}
    </>
  );
}

/** What somebody has asked for lately. */
export function LeaveRequestInfoBox(props: RequestBoxProps) {
  const { list, status, returnTo, returnToTitle, fullList = false, onShowMore, disable = false, hiddenSize = 5 } = props;
  const { t } = useTranslation("leave");
  const requests = fullList ? newestFirst(list) : newestFirst(list.slice(0, hiddenSize)).slice(0, shown);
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
