/*
 * Loads the balance changes of one employee and shows them as a table, or as cards on a phone.
 * Both views get the same list, status, reload and link properties, and differ only in how they
 * lay out an entry. The description of an entry decides its colour and its text in either view. A
 * server event about the same employee loads the list again, so an open history follows changes
 * made elsewhere.
 */
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { NoteIcon } from "#kit/dictionary/NoteIcon.tsx";
import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { CardList, type CardListEntry } from "#kit/list/CardList.tsx";
import { ChipText } from "#kit/list/ChipText.tsx";
import type { CommonTableColumn } from "#kit/list/columns.ts";
import { CommonTable } from "#kit/list/CommonTable.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import { dayOf, mediumDate, parseDate } from "#kit/text/dates.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { useCompanyZone } from "#features/settings/public.ts";
import { leaveAccrualHistoryColors, leaveIconOf } from "../icons.ts";
import { useLeaveRequestUrl } from "../requests/canOpen.ts";
import { changeSum, signed, writeDays } from "./amounts.ts";
import { useLeaveAccrualsHistoryByUser, type HistoryEntry } from "./lists.ts";

const texts = "leave:components.leaveAccrualHistoryBox.columnTitle";
const actionTexts = "leave:constants.accrualsHistoryDescription";

/**
 * The description is a key into both this colour map and the translated texts, so a new kind of
 * change needs an entry in each.
 */
const colorOf = ({ description }: HistoryEntry) => leaveAccrualHistoryColors[description];

/**
 * A change without an author is labelled with the text for automatic changes. The policy and its
 * type may also be missing, which leaves the name empty.
 */
function PolicyAndAuthor({ entry: { policy, changedBy } }: { entry: HistoryEntry }) {
  const { t } = useTranslation("leave");
  return (
    <span className="flex min-w-0 items-center gap-3">
      <ActionIcon icon={leaveIconOf(policy?.type)} />
      <span className="min-w-0 leading-4">
        <OverflowText className="font-semibold text-ink">{policy?.type?.name}</OverflowText>
        <OverflowText variant="caption" className="block text-muted">
          {changedBy?.name ?? t(`${actionTexts}.auto`)}
        </OverflowText>
      </span>
    </span>
  );
}

/**
 * The text takes its colour from a CSS variable built from the colour name: "green" would give
 * --green-text. A colour added to the map therefore needs a variable of that form.
 */
function Action({ entry }: { entry: HistoryEntry }) {
  const { t } = useTranslation("leave");
  return (
    <span className="flex items-center gap-2">
      <span style={{ color: `var(--${colorOf(entry)}-text)` }}>{t(`${actionTexts}.${entry.description}`)}</span>
      <NoteIcon note={entry.note} />
    </span>
  );
}

/** Shows the effective date of a change: the entered one, or the date of the entry in the company's time zone. */
const Day = ({ entry: { changeDate, createdAt }, timezone }: { entry: HistoryEntry; timezone: string }) => (
  <DateText value={changeDate ?? dayOf(parseDate(createdAt)!, timezone)} format={mediumDate} />
);

/**
 * The columns are memoized and rebuilt only when the language function or the time zone changes.
 * The zone has to stay among the dependencies, or the dates would keep using the old one.
 */
function useColumns(timezone: string) {
  const { t } = useTranslation("leave");
  return useMemo((): CommonTableColumn<HistoryEntry>[] => {
    // The three amount columns share their width and alignment. For a balance that went from 10 to
    // 8 they read "10", "-2" and "8".
    const amountColumn = (title: string, content: (entry: HistoryEntry) => string): CommonTableColumn<HistoryEntry> => ({
      title: t(`${texts}.${title}`),
      type: "text",
      width: "92px",
      className: "text-center tabular-nums",
      content,
    });
    return [
      {
        title: t(`${texts}.policy`),
        type: "text",
        width: "3fr",
        noTypography: true,
        // Gives the line of the row the same colour as the action text.
        line: (entry) => ({ color: colorOf(entry) }),
        content: (entry) => <PolicyAndAuthor entry={entry} />,
      },
      { title: t(`${texts}.description`), type: "text", width: "2fr", content: (entry) => <Action entry={entry} /> },
      amountColumn("before", ({ prevBalance }) => writeDays(prevBalance)),
      amountColumn("change", ({ change }) => signed(change)),
      amountColumn("balance", ({ balance }) => writeDays(balance)),
      {
        title: t(`${texts}.created`),
        type: "text",
        width: { md: "1fr" },
        className: "text-right",
        content: (entry) => <Day entry={entry} timezone={timezone} />,
      },
    ];
  }, [t, timezone]);
}

/**
 * The two back properties travel with each link as navigation state, under the names returnTo and
 * returnToTitle.
 */
type HistoryBoxProps = { id: Id; backTo?: string; backToTitle?: string };

/** Shows the history of an employee's balances with reasons and authors. */
export function LeaveAccrualHistoryBox({ id, backTo, backToTitle }: HistoryBoxProps) {
  const { t } = useTranslation("leave");
  const { list, status, load } = useLeaveAccrualsHistoryByUser(id);
  useServerEvents({
    // the service reports a changed balance as a change of the employee
    "users:common.update"(event) {
      // Events arrive for other employees too, so the id is compared before loading. The promise
      // is dropped on purpose, as nothing here waits for it.
      if (eventRecordId(event) === id) void load();
    },
  });
  const urlOf = useLeaveRequestUrl();
  const timezone = useCompanyZone();
  // Below the "sm" breakpoint the cards replace the table.
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const columns = useColumns(timezone);

  // The phone view folds the three amount columns into one sum: a previous balance of 10, a change
  // of -2 and a balance of 8 give "10 - 2 =" followed by a bold 8.
  const card = (entry: HistoryEntry): CardListEntry => ({
    name: entry.policy?.type?.name,
    icon: <ActionIcon icon={leaveIconOf(entry.policy?.type)} />,
    statusElement: <ChipText bgColor={colorOf(entry)} label={t(`${actionTexts}.${entry.description}`)} />,
    line: { color: colorOf(entry) },
    content: (
      <>
        <span className="tabular-nums">
          {changeSum(entry)} <b className="font-semibold">{writeDays(entry.balance)}</b>
        </span>
        <span className="block text-xs text-muted">
          <Day entry={entry} timezone={timezone} />
        </span>
        {entry.note && <MarkdownViewer text={entry.note} />}
      </>
    ),
  });
  const listProps = {
    list,
    status,
    onReload: load,
    // Entries that didn't come from a leave request have no request id, so undefined is passed for
    // them.
    url: (entry: HistoryEntry) => urlOf(entry.request?.id, { userId: id }),
    state: { returnTo: backTo, returnToTitle: backToTitle },
  };
  return isPhone ? (
    <CardList {...listProps} configurator={card} />
  ) : (
    <CommonTable {...listProps} columns={columns} regionLabel={t("leave:components.policyAssignedInfoBox.tooltip.history")} />
  );
}
