/*
 * Defines the table columns for each view of the candidate list. `columnsOf` builds the name and
 * vacancy columns, which both views share, and adds the phone number for "contacts" or the status
 * and update time for "main". Titles are translation keys, not finished texts. Cells get the whole
 * candidate and pick the values they need.
 */
import { useTranslation } from "react-i18next";
import { candidateSections } from "#common/permissions/candidateSections.ts";
import { keysToRead } from "#common/permissions/recordSections.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { StatusText } from "#kit/list/StatusText.tsx";
import { ChipList } from "#kit/list/ChipList.tsx";
import { statusWidth, type CommonTableColumn } from "#kit/list/columns.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { updatedColumn } from "#kit/section/usualColumns.tsx";
import { candidateStatusStyles } from "../statusStyles.ts";
import type { CandidateEntry } from "../store.ts";
import type { CandidatesListView } from "../vocabulary.ts";
import { HiringCell } from "./HiringCell.tsx";

/** `title` is a translation key. */
type Column = Omit<CommonTableColumn<CandidateEntry>, "title"> & { title: string };

/**
 * The `!!` matters: with an empty tag list, `tags?.length` is 0, and React would print that 0 in
 * the cell. `min-w-0` lets the text block shrink below its content's width, so long names can be
 * cut off.
 */
const Person = ({ of: { name, email, avatar, tags }, showTags }: { of: CandidateEntry; showTags: boolean }) => (
  <div className="flex min-w-0 items-center gap-3">
    <InitialsAvatar text={name} fileId={avatar} />
    <div className="min-w-0 flex-1">
      <OverflowText component="span" className="block font-semibold text-ink">
        {name}
      </OverflowText>
      {email && (
        <OverflowText component="span" variant="caption" className="block text-muted">
          {email}
        </OverflowText>
      )}
      {showTags && !!tags?.length && <ChipList list={tags} isResizing />}
    </div>
  </div>
);

/**
 * The status serves as a key twice, for the style and for the text, so a new status needs an entry
 * in `candidateStatusStyles` and a translation.
 */
function Status({ status }: CandidateEntry) {
  const { t } = useTranslation("candidates");
  return <StatusText {...candidateStatusStyles[status]}>{t(`candidates:pages.list.columnText.status.${status}`)}</StatusText>;
}

/** Returns the columns of a view, starting with the name. */
export function columnsOf(view: CandidatesListView, showTags: boolean): Column[] {
  const person: Column = {
    title: "name",
    name: "name",
    type: "text",
    width: "1.6fr",
    className: "py-1",
    noTypography: true,
    // The same style map colours the mobile card, so a candidate's line matches in both layouts.
    line: ({ status }) => candidateStatusStyles[status],
    content: (item) => (
      // as wide as the column, so that all the remaining space can show tags
      <div className={showTags ? "w-screen max-w-full" : ""}>
        <Person of={item} showTags={showTags} />
      </div>
    ),
  };
  // The permission keys are derived from the section definition for `linkedVacancies`, so they
  // follow changes there and need no second list here.
  const vacancy: Column = {
    title: "vacancy",
    type: "text",
    width: { md: "1.4fr" },
    noTypography: true,
    needs: keysToRead(candidateSections, "linkedVacancies"),
    content: (item) => <HiringCell of={item} />,
  };
  // This view has no column for the update time, although switching to it sorts by `updated_at`.
  // An empty phone number is shown as a dash.
  if (view === "contacts")
    return [person, { title: "phone", type: "text", width: { md: "1fr" }, content: ({ phone }) => phone || "-" }, vacancy];
  return [
    person,
    vacancy,
    { title: "status", name: "status", type: "text", width: { xl: statusWidth }, content: (item) => <Status {...item} /> },
    updatedColumn({ "2xl": "0.8fr" }),
  ];
}
