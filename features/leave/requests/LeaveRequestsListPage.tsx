/*
 * Shows leave requests as table columns and as cards, with filters, commands and tools around
 * them. The page reads the records and a style function from hooks, and `columnsFor` and `cardFor`
 * turn that function into the two layouts. Both layouts share the avatar, name and dates
 * components, so a change to one of these appears in both. The store entry `leaveRequests`
 * supplies the list, the texts and the base URL, which keeps these parts on the same section.
 */
import { PersonProhibitedRegular } from "@fluentui/react-icons";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { InitialsAvatar } from "#features/files/public.ts";
import { statusWidth } from "#kit/list/columns.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { CardAddress } from "#kit/list/CardAddress.tsx";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { listTools } from "#kit/list/listTools.tsx";
import { CardDetails } from "#kit/section/CardDetails.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { SectionList, type RecordColumn } from "#kit/section/SectionList.tsx";
import { listTexts } from "#kit/section/translationKeys.ts";
import { updatedColumn } from "#kit/section/usualColumns.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { LeaveTypeName } from "../LeaveType.tsx";
import { leaveRequests, type LeaveRequestEntry } from "../store.ts";
import { RequestDates } from "./RequestDates.tsx";
import { RequestStatus, useLeaveRequestStyle } from "./RequestStatus.tsx";
import { lacksApprovers } from "./steps.ts";
import { useRequestCommands } from "./useRequestCommands.tsx";

/**
 * Used by the table and the cards. The icon beside the name comes from `lacksApprovers`, and its
 * title is the only explanation of it, so the text must stay understandable on its own.
 */
function Name(request: LeaveRequestEntry) {
  const { t } = useTranslation("leave");
  return (
    <span className="flex min-w-0 items-center gap-1.5">
      <OverflowText component="span" className="leading-4 font-semibold text-ink">
        {request.user?.name}
      </OverflowText>
      {lacksApprovers(request) && (
        <ActionIcon icon={PersonProhibitedRegular} color="red" title={t("leave.requests:pages.list.noResponsibleUsers")} />
      )}
    </span>
  );
}

/**
 * The user can be absent from a request; the avatar then gets neither a text nor a file id.
 */
const Avatar = ({ user }: LeaveRequestEntry) => <InitialsAvatar text={user?.name} fileId={user?.avatar} />;

const Employee = (request: LeaveRequestEntry) => (
  <span className="flex min-w-0 items-center gap-2.5">
    <Avatar {...request} />
    <span className="min-w-0">
      <Name {...request} />
      {request.user?.position && <OverflowText className="text-xs text-muted">{request.user.position.name}</OverflowText>}
    </span>
  </span>
);

/**
 * Built by a function because the edge colour depends on the signed-in user, which only a hook
 * inside the page can read.
 */
const columnsFor = (styleOf: RecordColumn<LeaveRequestEntry>["line"]): RecordColumn<LeaveRequestEntry>[] => [
  {
    title: "user",
    name: "user",
    type: "text",
    width: { xs: "1fr", md: "30fr" },
    className: "py-1",
    noTypography: true,
    // colours the edge of the row by the request's status
    line: styleOf,
    // Rendered as an element and not called as a function, so that the hook in `Name` belongs to
    // its own component and not to the list that calls `content`.
    content: (request) => <Employee {...request} />,
  },
  {
    title: "policyType",
    name: "policy",
    type: "text",
    width: { xl: "18fr" },
    // Both the policy and its type are optional, so the name component must cope with an undefined
    // type.
    content: ({ policy }) => <LeaveTypeName type={policy?.type} />,
  },
  { title: "status", name: "status", type: "text", width: { lg: statusWidth }, content: (request) => <RequestStatus {...request} /> },
  {
    title: "dates",
    name: "dates",
    type: "text",
    width: { md: "22fr" },
    className: "py-1",
    noTypography: true,
    // The spread turns the record's fields into props; `RequestDates` uses the dates, `value` and
    // `daysCount`.
    content: (request) => <RequestDates {...request} />,
  },
  updatedColumn({ "2xl": "15fr" }),
];

/**
 * Lists on a card what the table shows in its own columns: policy type, status and last change. A
 * request without an update date shows its creation date instead.
 */
function Details({ policy, status, updatedAt, createdAt }: LeaveRequestEntry) {
  const { t } = useTranslation("leave");
  const details = { policyType: policy?.type?.name, status: t(`leave.requests:components.status.${status}`) };
  return <CardDetails of="leave.requests" details={details} date={updatedAt || createdAt} />;
}

/**
 * Takes the style function once and returns a function that is called with a request. `styleOf`
 * may be undefined by its type, in which case the card has no coloured line.
 */
const cardFor =
  (styleOf: RecordColumn<LeaveRequestEntry>["line"]) =>
  (request: LeaveRequestEntry): CardListEntry => ({
    icon: <Avatar {...request} />,
    name: <Name {...request} />,
    line: styleOf?.(request),
    content: (
      <>
        <CardAddress>{request.user?.email}</CardAddress>
        <span className="text-xs">
          <RequestDates {...request} />
        </span>
        <Details {...request} />
      </>
    ),
  });

/**
 * Created once at module level, so renders pass the same panel. The import sits inside a function,
 * so the filter module is not requested until that function runs.
 */
const filters = filterPanel(leaveRequests, () => import("./LeaveRequestsFilters.tsx"));

/** Lists leave requests: the user's own, those waiting for their decision, and with permission all others. */
export function LeaveRequestsListPage() {
  const { t } = useTranslation("leave");
  const records = leaveRequests.hooks.useList();
  const text = listTexts(leaveRequests);
  // This function keeps its identity until the user's id or approval permission changes. The two
  // `useMemo` calls below rely on that; with a new function on each render they would rebuild the
  // columns and cards every time.
  const styleOf = useLeaveRequestStyle();
  return (
    <SectionList
      of={leaveRequests}
      records={records}
      columns={useMemo(() => columnsFor(styleOf), [styleOf])}
      card={useMemo(() => cardFor(styleOf), [styleOf])}
      commandsOf={useRequestCommands("list")}
      url={({ id }) => `${leaveRequests.url}/${id}`}
      filters={filters}
      tools={(onFilter) =>
        // "Add" needs no permission, since everybody can request leave
        listTools({
          list: records,
          filter: t(text.toggleFilter),
          reload: t(text.reload),
          add: t(text.add),
          onFilter,
          addUrl: `${leaveRequests.url}/new`,
        })
      }
    />
  );
}
