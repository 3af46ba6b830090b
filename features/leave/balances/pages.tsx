/*
 * Renders two pages below an employee's page, one with leave requests and one with the history of
 * balances. Both take the employee's id from the route. The requests are part of the employee's
 * record, whereas the history has a list of its own, which is loaded by the same id. Table columns
 * and cards of the requests page share the components for dates and amounts and the status styles,
 * so a change to one of these shows in both.
 */
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { useReturnTo } from "#core/navigation/useReturnTo.ts";
import { PersonListPage, type PersonListPageProps } from "#features/tokens/public.ts";
import { useUserById } from "#features/users/public.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { ChipText } from "#kit/list/ChipText.tsx";
import { ListFrame } from "#kit/list/ListFrame.tsx";
import { listTools } from "#kit/list/listTools.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { DateRangeText } from "#kit/text/DateRangeText.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import { DurationText } from "#kit/text/DurationText.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { mediumDate } from "#kit/text/dates.ts";
import { leaveIconOf, leaveRequestStatusStyles } from "../icons.ts";
import { leaveAmountOf } from "../leaveAmount.ts";
import { useLeaveRequestUrl } from "../requests/canOpen.ts";
import { LeaveAccrualHistoryBox } from "./LeaveAccrualHistoryBox.tsx";
import { newestFirst } from "./LeaveRequestInfoBox.tsx";
import { useLeaveAccrualsHistoryByUser, type PersonRequest } from "./lists.ts";

/**
 * Compares both values directly, so a request that starts and ends on the same day shows one date
 * instead of a range.
 */
const Dates = ({ startDate, endDate }: PersonRequest) =>
  startDate === endDate ? (
    <DateText value={startDate} format={mediumDate} />
  ) : (
    <DateRangeText start={startDate} end={endDate} fullFormat={mediumDate} />
  );

function Status({ request: { status } }: { request: PersonRequest }) {
  const { t } = useTranslation("leave");
  // The styles supply the icon and its colour. The icon has no text beside it, so the title is
  // what names the status.
  return <ActionIcon {...leaveRequestStatusStyles[status]} title={t(`leave:requests.components.status.${status}`)} />;
}

/**
 * Cards name the status in words, on the colour that the table gives to the icon.
 */
function StatusChip({ request: { status } }: { request: PersonRequest }) {
  const { t } = useTranslation("leave");
  return <ChipText bgColor={leaveRequestStatusStyles[status].color} label={t(`leave:requests.components.status.${status}`)} />;
}

const columns: PersonListPageProps<PersonRequest>["columns"] = [
  {
    title: "policy",
    type: "text",
    width: { xs: "3fr" },
    noTypography: true,
    // A request may lack its policy or the policy its type: then the default icon appears without
    // a name. The min-w-0 class lets the flex container shrink below the width of its text, so
    // that long names can be cut off.
    content: ({ policy }) => (
      <span className="flex min-w-0 items-center gap-3">
        <ActionIcon icon={leaveIconOf(policy?.type)} />
        <OverflowText className="font-semibold text-ink">{policy?.type?.name}</OverflowText>
      </span>
    ),
  },
  { title: "leaveRequest", type: "text", width: "90px", className: "text-center", content: (request) => <Status request={request} /> },
  {
    title: "date",
    type: "text",
    width: { md: "2fr" },
    noTypography: true,
    // The second line shows hours or days, depending on the value: 4 becomes 4 hours, 0.5 becomes
    // half a day, and without a value the request's daysCount is used.
    content: (request) => (
      <span className="block min-w-0 py-1.5 leading-4">
        <OverflowText className="text-text">
          <Dates {...request} />
        </OverflowText>
        <span className="text-xs text-muted">
          <DurationText {...leaveAmountOf(request)} disableFloor />
        </span>
      </span>
    ),
  },
  { title: "created", type: "date", width: { lg: "1fr" }, content: ({ createdAt }) => createdAt },
];

/** Lists all leave requests of an employee. */
export function PersonLeaveRequestsPage() {
  const person = useUserById(useParams().id);
  const urlOf = useLeaveRequestUrl();
  // The record is undefined until it is loaded, so the list must cope with missing requests. For
  // links, each request gets the employee's id as its userId, replacing one that it may contain.
  return (
    <PersonListPage
      of="users"
      page="leaveRequest"
      person={person}
      list={newestFirst(person.item?.leaveRequests)}
      columns={columns}
      card={(request) => ({
        name: request.policy?.type?.name,
        icon: <ActionIcon icon={leaveIconOf(request.policy?.type)} color={leaveRequestStatusStyles[request.status].color} />,
        statusElement: <StatusChip request={request} />,
        line: leaveRequestStatusStyles[request.status],
        content: (
          <span className="text-xs text-muted">
            <DurationText {...leaveAmountOf(request)} disableFloor />
            <br />
            <Dates {...request} />
          </span>
        ),
      })}
      url={(request) => urlOf(request.id, { ...request, userId: person.id ?? "" })}
      backTitle="users:pages.info.goBackButtonTitleLeaveRequests"
    />
  );
}

const texts = "users:pages.leaveAccrualsHistory";

/** Shows the history of an employee's balances. */
export function PersonAccrualsHistoryPage() {
  const { t } = useTranslation("users");
  // Without an id in the route, the empty string keeps the history from loading, since the hook
  // turns autoload off for it.
  const { id = "" } = useParams();
  const { item } = useUserById(id);
  // The list only supplies the count here, status and load serve the frame and the reload command.
  // The box below gets just the id, not these entries.
  const { list, status, load } = useLeaveAccrualsHistoryByUser(id);
  // the link back on the page of a request that the user opens here: by default, it leads to this history
  const back = useReturnTo({ noUrl: `/users/${id}/accruals-history`, noTitle: t(`${texts}.goBackButtonAccrualsHistory`) });
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  return (
    <ListFrame
      title={t(`${texts}.pageTitle`)}
      subtitle={<GoBackButton text={t(`${texts}.goBackTitle`, { name: item?.name ?? "" })} />}
      count={list.length}
      records={{ status }}
      isTransparent={isPhone}
      maxWidth="2lg"
      tools={() => <ActionsMenu items={listTools({ list: { load, status }, reload: t(`${texts}.tooltip.reloadList`) })} color="white" />}
    >
      <LeaveAccrualHistoryBox id={id} backTo={back.to} backToTitle={back.title} />
    </ListFrame>
  );
}
