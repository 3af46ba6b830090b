/*
 * Sorts the leave requests of the profile and shows them in one of two layouts: a headless table
 * in a frame from the "md" breakpoint up, and cards below it. Both layouts read the same sorted
 * list, but the table takes its styles from a hook and the cards take theirs from the map by
 * status. An empty list gives a placeholder in the table layout, whereas the card list receives it
 * as it is.
 */
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { leaveAmountOf, leaveIconOf, leaveRequestStatusStyles, useLeaveRequestStyle } from "#features/leave/public.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { CardList } from "#kit/list/CardList.tsx";
import { ChipText } from "#kit/list/ChipText.tsx";
import type { CommonTableColumn } from "#kit/list/columns.ts";
import { CommonTable } from "#kit/list/CommonTable.tsx";
import { NoDataPlaceholder } from "#kit/list/NoDataPlaceholder.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import { DurationText } from "#kit/text/DurationText.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { mediumDate } from "#kit/text/dates.ts";
import type { Profile } from "../hooks.ts";
import { returnToProfile } from "../returnToProfile.ts";
import { TabSurface } from "./TabCard.tsx";

type Request = NonNullable<Profile["leaveRequests"]>[number];

/**
 * Prints a request with equal dates as one line, and otherwise puts the end date on a second line.
 * The raw values are compared, not the formatted text.
 */
function Dates({ startDate, endDate }: Request) {
  return (
    <span className="block leading-4">
      <DateText value={startDate} format={mediumDate} />
      {endDate !== startDate && (
        <>
          <br />
          <DateText value={endDate} format={mediumDate} />
        </>
      )}
    </span>
  );
}

/** Lists the user's leave requests, newest first. */
export function RequestsTab({ item: { leaveRequests } }: { item: Profile }) {
  const { t } = useTranslation("leave.requests");
  const isNarrow = useMediaQuery((theme: Theme) => theme.breakpoints.down("md"));
  const styleOf = useLeaveRequestStyle();
  // `toSorted` returns a copy, so the array held in the profile record keeps its order. The
  // operands are swapped to put later dates first, and they are compared as text: "2024-03-01"
  // comes before "2024-02-10". A missing list becomes an empty one.
  const list = useMemo(() => (leaveRequests ?? []).toSorted((one, other) => other.startDate.localeCompare(one.startDate)), [leaveRequests]);
  // The columns depend only on the translation and style functions. Requests reach the cells as
  // arguments, so a changed list needs no new columns.
  const columns = useMemo((): CommonTableColumn<Request>[] => {
    const status = (request: Request) => t(`leave.requests:components.status.${request.status}`);
    return [
      {
        type: "text",
        width: { xs: "1fr" },
        noTypography: true,
        // A request without a policy or type still gets a row, with an undefined name. The amount
        // is left out if `daysCount` is 0; the cards below show it regardless.
        content: (request) => (
          <span className="flex min-w-0 items-center gap-3">
            <ActionIcon icon={leaveIconOf(request.policy?.type)} color={styleOf(request).color} title={status(request)} />
            <span className="min-w-0 leading-4">
              <OverflowText className="font-semibold text-ink">{request.policy?.type?.name}</OverflowText>
              {request.daysCount > 0 && (
                <span className="text-xs text-muted">
                  <DurationText {...leaveAmountOf(request)} disableFloor />
                </span>
              )}
            </span>
          </span>
        ),
      },
      { type: "text", width: { md: "25%" }, noTypography: true, content: (request) => <Dates {...request} /> },
      {
        type: "text",
        width: "60px",
        noTypography: true,
        // Spreads the whole style, while the first column takes only its colour. `title` comes
        // last so that it wins over one in the style.
        content: (request) => (
          <span className="flex">
            <ActionIcon {...styleOf(request)} title={status(request)} />
          </span>
        ),
      },
    ];
  }, [t, styleOf]);

  // This branch has to stay below the hooks, since crossing the breakpoint must not change how
  // many of them run.
  if (!isNarrow)
    return (
      <TabSurface>
        {list.length ? (
          <CommonTable isHeadless list={list} columns={columns} url={({ id }) => `/leave/${id}`} state={returnToProfile} />
        ) : (
          <NoDataPlaceholder />
        )}
      </TabSurface>
    );
  return (
    <CardList
      list={list}
      configurator={(request) => {
        // unlike `styleOf`, without the separate colour of requests that wait for the user's decision
        const style = leaveRequestStatusStyles[request.status];
        return {
          name: request.policy?.type?.name,
          icon: <ActionIcon icon={leaveIconOf(request.policy?.type)} color={style.color} />,
          statusElement: <ChipText bgColor={style.color} label={t(`leave.requests:components.status.${request.status}`)} />,
          line: style,
          content: (
            <span className="text-xs text-muted">
              <DurationText {...leaveAmountOf(request)} disableFloor />
              <br />
              <DateText value={request.startDate} format={mediumDate} /> - <DateText value={request.endDate} format={mediumDate} />
            </span>
          ),
        };
      }}
    />
  );
}
